/*
 * Describes current and past lotteries. LotteryModel pairs a status with the details, progress and
 * chances of one lottery, while LotteryHistoryItem keeps a finished one with its winners and is
 * also the content of the archive messages in the message box.
 */
#pragma once

#include "JsonRecord.h"
#include "RichText.h"

#include <boost/describe.hpp>

#include <QString>

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace OlvexApp {

enum class LotteryType
{
    Normal = 0,
    CrossPromotionFilimo = 1
};
BOOST_DESCRIBE_ENUM(LotteryType, Normal, CrossPromotionFilimo)

struct LotteryModel
{
    enum class EStatus
    {
        None = -1,
        InTheQueue = 0,
        Active = 1,
        Finished = 2
    };
    BOOST_DESCRIBE_NESTED_ENUM(EStatus, None, InTheQueue, Active, Finished)

    struct InfoModel
    {
        int Id = 0;
        LotteryType Type{};
        QString Title{};
        QString Desc{};
        QString Summary{};
        QString Banner{};
        /// Seconds until the next draw.
        std::optional<std::int64_t> Next{};
        // No value and 0 are different things here, so test before reading.
        std::optional<int> ProgressCurrent{};
        std::optional<int> Chance{};
        /// The progress that makes one chance.
        std::optional<int> ProgressTotal{};
        // What a subscription at the partner would add.
        int GhostChance = 0;
        int GhostProgressCurrent = 0;

        void OnDeserialized() { RichText::MakePlain(Title, Desc, Summary); }
    };

    // Starts as InTheQueue, not None: empty braces give 0, and None is -1.
    EStatus Status{};
    // Null until the data brings the details.
    std::shared_ptr<InfoModel> Info;
};
BOOST_DESCRIBE_STRUCT(LotteryModel::InfoModel, (),
                      (Id, Type, Title, Desc, Summary, Banner, Next, ProgressCurrent, Chance, ProgressTotal,
                       GhostChance, GhostProgressCurrent))
BOOST_DESCRIBE_STRUCT(LotteryModel, (), (Status, Info))

/// A lottery that is over.
struct LotteryHistoryItem
{
    struct Winner
    {
        std::optional<int> Id;
        QString UserName;
        QString RealName{};
        QString Prize;

        static constexpr JsonName JsonNames[] = {{"UserName", "user"}, {"RealName", "name"}};

        // An empty RealName stays empty here, unlike in EventWinnerItemDto, so code that shows it
        // needs its own fallback.
        void OnDeserialized() { RichText::MakePlain(Prize); }
    };

    int Id = 0;
    LotteryType Type{};
    QString Title;
    QString Thumb;
    int Participants = 0;
    QString StartedText;
    QString EndedText{};
    /// The player has seen the winners.
    bool IsSeen = false;
    QString ArchiveTime;
    std::vector<std::shared_ptr<Winner>> Winners{};

    // Leaves the winners alone, as each Winner has its own hook for the prize.
    void OnDeserialized() { RichText::MakePlain(Title, StartedText, EndedText); }
};
// A nested struct needs its own description, separate from that of the struct around it.
BOOST_DESCRIBE_STRUCT(LotteryHistoryItem::Winner, (), (Id, UserName, RealName, Prize))
BOOST_DESCRIBE_STRUCT(LotteryHistoryItem, (),
                      (Id, Type, Title, Thumb, Participants, StartedText, EndedText, IsSeen, ArchiveTime,
                       Winners))

}
