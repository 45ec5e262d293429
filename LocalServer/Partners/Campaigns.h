#pragma once

#include "Events/PromotionEventDto.h"

namespace LocalServer {

/// What the partners offer players now. All of it leads to one page.
OlvexApp::ActivePromotionEventsRes CampaignsAt(OlvexApp::DateTime time, const QString& link);

/// The partners' page, with a code that links an account.
QByteArray PartnerPage(const QString& code);

}
