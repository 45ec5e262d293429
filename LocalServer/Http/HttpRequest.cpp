#include "Http/HttpRequest.h"

namespace LocalServer {

QByteArray HttpRequest::Header(QByteArrayView name) const
{
    for (const auto& [key, value] : Headers)
        if (key.compare(name, Qt::CaseInsensitive) == 0) return value;
    return {};
}

}
