#pragma once

#include "RestAPI/CardsRecords.h"

#include <span>

/// The codes that players find on printed cards.
namespace LocalServer::Catalogue {

struct PrintedCode
{
    /// Ten capital letters, none of which a camera takes for another.
    QString Code;
    /// What the first player gets who redeems it.
    OlvexApp::RestAPI::Cards::RedeemResp Worth;
};

/// Codes that follow each other are worth different cards.
std::span<const PrintedCode> PrintedCodes();
/// None when no card has the code.
const PrintedCode* FindPrintedCode(const QString& code);

}
