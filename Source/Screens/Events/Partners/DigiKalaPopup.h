#pragma once

#include "Events/Partners/PartnerSites.h"
#include "Manager/UIManager.h"

namespace OlvexApp {

/// Shows the way to the partner's shop.
class DigiKalaPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT

public:
    static void Open() { UIManager::Instance()->OpenPopup<DigiKalaPopup>(); }

    Q_INVOKABLE void OpenDigiKalaURL() { PartnerSites::OpenDigiKala(); }
};

}
