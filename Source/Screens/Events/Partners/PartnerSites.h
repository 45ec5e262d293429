#pragma once

/// The partners' own pages, in the device's browser.
namespace OlvexApp::PartnerSites {

/// The player may stay there longer than usual before being logged out.
void OpenFilimo();
void OpenDigiKala();

}
