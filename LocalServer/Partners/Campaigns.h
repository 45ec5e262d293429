#pragma once

#include "Events/PromotionEventDto.h"
#include "Http/HttpAnswer.h"

namespace LocalServer {

/// What the partners offer players now, and the web pages it leads to.
OlvexApp::ActivePromotionEventsRes CampaignsAt(OlvexApp::DateTime time, const QString& partnerPage,
                                               const QString& codesPage);

/// The partners' page, with a code that links an account.
HttpAnswer PartnerPage(const QString& code);

}
