#pragma once

#include "Event.h"
#include "Manager/Popup.h"

namespace OlvexApp {

/// Base of the windows in which players prove who they are.
class RegisterPopup : public Popup
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    using Popup::Popup;

    Event<> OnSucceed;
    /// The player gave up.
    Event<> OnUserClosed;
};

}
