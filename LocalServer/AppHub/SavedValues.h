#pragma once

#include "Database.h"

#include <optional>

namespace LocalServer {

using OlvexApp::Database;

/// Small texts that clients keep here, so that they follow a player to other devices.
class SavedValues
{
public:
    explicit SavedValues(const Database& database);

    void Save(int accountId, const QString& key, const QString& value) const;
    std::optional<QString> Load(int accountId, const QString& key) const;

private:
    const Database& m_Database;
};

}
