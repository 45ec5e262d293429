#pragma once

#include "Networking/JsonBody.h"

/// Logs requests and answers for developers, if the settings say so, but never the secrets in them.
namespace OlvexApp::HttpLog {

void Request(const QString& prefix, const QString& method, const QString& url, const JsonBody& body);
void Response(const QString& prefix, const QString& method, const QString& url, const QByteArray& answer,
              qint64 milliseconds);

/// Hides tokens and codes in the body of a request to this address, or of its answer.
QString WithoutSecrets(const QString& url, const QString& text);

}
