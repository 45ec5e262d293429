#pragma once

/// The partners' own pages, in the device's browser.
namespace OlvexApp::PartnerSites {

/// The player may stay away longer than usual.
void OpenFilimo();
void OpenDigiKala();

}
