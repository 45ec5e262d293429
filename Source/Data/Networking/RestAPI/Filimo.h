#pragma once

#include "Events/ExternalLink.h"
#include "Task.h"

#include <stop_token>

/// The partner for video streaming.
namespace OlvexApp::RestAPI::Filimo {

Task<std::shared_ptr<ExternalLinkItem>> Link(QString code, std::stop_token ct = {});

}
