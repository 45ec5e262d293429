#pragma once

#include "Database.h"
#include "Economy/PlayerEconomy.h"
#include "Events/ExternalLink.h"

namespace LocalServer {

using OlvexApp::Database;

/// The codes by which players link their accounts with the partner for video streaming. A code is for one
/// account, and must be used within 30 days. The link then lasts 30 days.
class PartnerCodes
{
public:
    explicit PartnerCodes(const Database& database);

    QString New(OlvexApp::DateTime now) const;

    /// Why the player can't use this code, if so.
    std::optional<OlvexApp::CrossLinkErrorReason> FaultOf(const PlayerEconomy& economy,
                                                          const QString& code) const;
    void Link(PlayerEconomy& economy, const QString& code) const;

private:
    const Database& m_Database;
};

}
