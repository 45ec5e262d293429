/*
 * Keeps each credential in a file of its own in the application's data folder, so that it outlasts
 * a restart.
 */
#pragma once

#include "Account/ICredentialStore.h"
#include "ApplicationPaths.h"

#include <QFile>

namespace OlvexApp {

/// Stands in for the device's protected storage.
class CredentialFile : public ICredentialStore
{
public:
    Task<QString> Read(QString key) override
    {
        QFile file(PathOf(key));
        // A key that was never written reads as empty and is no error.
        co_return file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readAll()) : QString("");
    }
    Task<> Write(QString key, QString value) override
    {
        QFile file(PathOf(key));
        // Opening for writing empties the file, so a shorter value leaves nothing of the old one
        // behind.
        if (!file.open(QIODevice::WriteOnly)) throw Exception(file.errorString());
        file.write(value.toUtf8());
        co_return;
    }

private:
    static QString PathOf(const QString& key) { return ApplicationPaths::Data() + "/secret-" + key; }
};

}
