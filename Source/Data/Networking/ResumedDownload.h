#pragma once

#include "Handler.h"
#include "Networking/WebRequest.h"

#include <stop_token>

namespace OlvexApp {

/// Downloads a public file to `path`. A request ends after `HttpRequest::Timeout` seconds, even while bytes
/// still come. What has come by then, or before the connection breaks, stays there, and the next call fetches
/// only the rest. The progress, from 0 to 1, is that of the whole file.
///
/// The answer's status tells whether the file is complete. A cancelled download throws
/// `OperationCancelledException`.
Task<WebAnswer> ResumedDownload(QString url, QString path, Handler<float> onProgress, std::stop_token ct);

}
