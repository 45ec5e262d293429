#include "Endpoints/Endpoints.h"

#include <QMimeDatabase>

namespace LocalServer {

void AddMediaEndpoints(Router& router, Game& game)
{
    router.Get("/media/", [&](const HttpRequest& request) {
        const QString address = request.Path().mid(sizeof("/media"));
        const QMimeType type = QMimeDatabase().mimeTypeForFile(address, QMimeDatabase::MatchExtension);
        return HttpAnswer{.Body = game.Media.Read(address), .ContentType = type.name().toUtf8()};
    });
}

}
