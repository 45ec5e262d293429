#pragma once

#include "Events/ExternalLink.h"
#include "Task.h"

#include <stop_token>

/// The partner that shows films.
namespace OlvexApp::RestAPI::Filimo {

Task<std::shared_ptr<ExternalLinkItem>> Link(QString code, std::stop_token ct = {});

}
