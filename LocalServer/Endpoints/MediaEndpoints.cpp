#include "Endpoints/Endpoints.h"

#include <QMimeDatabase>

namespace LocalServer {

void AddMediaEndpoints(Router& router, Game& game)
{
    static const QByteArray root = "/media/";
    router.Get(root, [&](const HttpRequest& request) {
        const QString address = request.Path().sliced(root.size());
        const QMimeType type = QMimeDatabase().mimeTypeForFile(address, QMimeDatabase::MatchExtension);
        return HttpAnswer{.Body = game.Media.Read(address), .ContentType = type.name().toUtf8()};
    });
}

}
