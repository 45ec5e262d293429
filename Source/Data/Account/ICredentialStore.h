#pragma once

#include "Task.h"

#include <QString>

namespace OlvexApp {

/// Where the device keeps secrets.
class ICredentialStore
{
public:
    virtual ~ICredentialStore() = default;
    /// Empty for a key that was never written. Throws when the store can't be read.
    virtual Task<QString> Read(QString key) = 0;
    virtual Task<> Write(QString key, QString value) = 0;
};

}
