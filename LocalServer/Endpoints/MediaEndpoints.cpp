#include "Endpoints/Endpoints.h"

#include <QMimeDatabase>

namespace LocalServer {

void AddMediaEndpoints(Router& router, Game& game)
{
    static const QByteArray root = "/media/";
    router.Get(root, [&](const HttpRequest& request) {
        const QString address = request.Path().sliced(root.size());
        const QMimeType type = QMimeDatabase().mimeTypeForFile(address, QMimeDatabase::MatchExtension);
        HttpAnswer answer = game.Media.Find(address);
        answer.ContentType = type.name().toUtf8();
        return answer;
    });
}

}
