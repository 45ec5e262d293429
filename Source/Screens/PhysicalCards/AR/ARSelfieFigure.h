#pragma once

#include "Component.h"
#include "Widgets/RemotePicture.h"

namespace OlvexApp {

/// Shows the footballer of the AR viewer's last card in its `RemotePicture`. Without a card, the fallback
/// stays.
class ARSelfieFigure : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void OnCreated() override { m_Image = static_cast<RemotePicture*>(Host()); }
    void OnEnabled() override;
    void OnDisabled() override { m_Image->SetAddress({}); }

private:
    RemotePicture* m_Image = nullptr;
};

}
