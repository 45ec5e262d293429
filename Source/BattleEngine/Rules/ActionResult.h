/*
 * Result records for the actions of a player. Each adds what its action yields to a shared success
 * flag and error text, and is made by its own factories, which keep flag, text and extra value
 * consistent.
 */
#pragma once

#include "Contracts/CardInfoDto.h"

#include <QString>

#include <optional>

namespace BattleEngine {

/// The rules' answer to an action of a player: done, or refused with the reason.
struct ActionResult
{
    bool Success = false;
    QString ErrorString;

    QString ErrorMessage() const
    {
        // Only a null string gets the substitute text. An empty but non-null string is returned as
        // it is. A success has a null string too, so check Success first.
        return ErrorString.isNull() ? QStringLiteral("No Error Message") : ErrorString;
    }
};

struct DeployCardActionResult : ActionResult
{
    SharedCardInfo CardInfoDto;

    static DeployCardActionResult Failed(QString errorMessage)
    {
        // The inner braces fill the ActionResult base, and the value after them is the added
        // member. A refusal carries no card.
        return {{false, std::move(errorMessage)}, nullptr};
    }
    static DeployCardActionResult Successful(SharedCardInfo cardInfoDto)
    {
        return {{true, {}}, std::move(cardInfoDto)};
    }
};

struct PassTheBallActionResult : ActionResult
{
    /// Present when the pass ended the turn as well.
    std::optional<int> EndedTurnNumber;

    static PassTheBallActionResult Failed(QString errorMessage)
    {
        return {{false, std::move(errorMessage)}, {}};
    }
    static PassTheBallActionResult Successful() { return {{true, {}}, {}}; }
    // The turn number is the only difference from a plain success, so callers test EndedTurnNumber
    // to learn whether the turn is over.
    static PassTheBallActionResult SuccessfulWithEndTurn(int endedTurnNumber)
    {
        return {{true, {}}, endedTurnNumber};
    }
};

struct MoveCardActionResult : ActionResult
{
    // Absent after a refusal. On success it holds a value even when false, so test the value and
    // not just its presence.
    std::optional<bool> IsSwap;

    static MoveCardActionResult Failed(QString errorMessage)
    {
        return {{false, std::move(errorMessage)}, {}};
    }
    static MoveCardActionResult Successful(bool isSwap) { return {{true, {}}, isSwap}; }
};

struct UseCardActionResult : ActionResult
{
    static UseCardActionResult Failed(QString errorMessage) { return {{false, std::move(errorMessage)}}; }
    static UseCardActionResult Successful() { return {{true, {}}}; }
};

}
