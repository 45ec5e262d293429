#pragma once

#include <QByteArray>
#include <QString>

#include <memory>

namespace OlvexApp {

/// Makes the objects of one type from the files of the media server.
class IResourceFactory
{
public:
    virtual ~IResourceFactory() = default;

    /// Runs on another thread. Throws when the bytes are not a whole file of the type.
    virtual std::shared_ptr<const void> CreateObject(const QString& name, const QByteArray& bytes) const = 0;
};

}
