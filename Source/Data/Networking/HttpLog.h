#pragma once

#include "Networking/JsonBody.h"

/// The traffic as developers want to read it. Only their builds log it, when the settings say so, and never
/// with the secrets in it.
namespace OlvexApp::HttpLog {

void Request(const QString& prefix, const QString& method, const QString& url, const JsonBody& body);
void Response(const QString& prefix, const QString& method, const QString& url, const QByteArray& answer,
              qint64 milliseconds);

/// Hides what signs a player in, wherever it stands in a body of this address.
QString WithoutSecrets(const QString& url, const QString& text);

}
