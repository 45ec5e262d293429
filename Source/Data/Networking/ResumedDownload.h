#pragma once

#include "Handler.h"
#include "Networking/WebRequest.h"

#include <stop_token>

namespace OlvexApp {

/// Fetches a public file into a place on the device. What has come stays there when the line breaks, and the
/// next try asks only for the rest. The progress, from 0 to 1, is that of the whole file.
///
/// The answer's status tells whether the file is complete. A cancelled download throws
/// `OperationCancelledException`.
Task<WebAnswer> ResumedDownload(QString url, QString path, Handler<float> onProgress, std::stop_token ct);

}
