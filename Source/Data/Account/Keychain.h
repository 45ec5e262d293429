/*
 * Implements the credential store with QtKeychain jobs that are awaited as tasks.
 */
#pragma once

#include "Account/ICredentialStore.h"

namespace OlvexApp {

/// The device's protected storage.
class Keychain : public ICredentialStore
{
public:
    Task<QString> Read(QString key) override;
    Task<> Write(QString key, QString value) override;
};

}
