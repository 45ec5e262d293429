#pragma once

#include "Messages/MessageBox.h"
#include "Task.h"

#include <stop_token>

/// The player's message box.
namespace OlvexApp::RestAPI::Messenger {

Task<std::vector<OverviewItem>> Overview(std::stop_token ct = {});
/// Messages between the two ids.
Task<std::shared_ptr<CategorizedMessage>> Range(int minId, int maxId, int count, EMessageContentType type,
                                                std::stop_token ct = {});

}
