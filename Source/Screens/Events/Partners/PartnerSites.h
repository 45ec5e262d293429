#pragma once

/// The partners' own pages, in the device's browser.
namespace OlvexApp::PartnerSites {

/// Unlike at the shop, the player may stay there longer than usual before being logged out.
void OpenFilimo();
/// The partner's shop.
void OpenDigiKala();

}
