#pragma once

#include "Account/UserProfileDouble.h"

#include <QVariantMap>

namespace OlvexApp {

class TutorialUI;

/// What the steps of a running scenario share.
struct TutorialGameContext
{
    OlvexApp::TutorialUI* TutorialUI = nullptr;
    /// The copy of the player that the scenario may change. The last scenario has none: it plays with the
    /// real one.
    std::unique_ptr<UserProfile::UserProfileDouble> ProfileDouble;
    /// What one step leaves for another.
    QVariantMap Bag;
};

}
