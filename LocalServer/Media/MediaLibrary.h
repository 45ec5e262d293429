#pragma once

#include "DateTime.h"
#include "Http/HttpAnswer.h"

#include <QStringList>

namespace LocalServer {

/// The files below the media root. What lies in the data folder comes first, then what the server brings
/// along, then bundles, then what it draws and speaks itself.
class MediaLibrary
{
public:
    explicit MediaLibrary(const QString& folder);

    /// The file at an address such as "avatars/captain.png". Refuses an address that has none.
    HttpAnswer Find(const QString& address) const;

    /// The list by which clients know what to fetch again: the time, then a line "address:hash" for each
    /// file.
    QByteArray Checksums(OlvexApp::DateTime time) const;

private:
    QStringList m_Folders;
};

}
