#pragma once

#include "DateTime.h"
#include "Http/HttpAnswer.h"

#include <QStringList>

namespace LocalServer {

/// The files below the media root. A file in the data folder goes before one that is built into the server,
/// then come the bundles, and then the pictures and voices that the server creates itself.
class MediaLibrary
{
public:
    explicit MediaLibrary(const QString& folder);

    /// The file at an address such as "avatars/captain.png". Throws an `HttpRefusal` if there is none.
    HttpAnswer Find(const QString& address) const;

    /// The list by which clients know what to fetch again: the time, then a line "address:hash" for each
    /// file.
    QByteArray Checksums(OlvexApp::DateTime time) const;

private:
    QStringList m_Folders;
};

}
