#pragma once

#include "Component.h"
#include "Widgets/RemotePicture.h"

namespace OlvexApp {

/// Belongs in a `RemotePicture`, and shows there the footballer of the card that the AR viewer has scanned
/// last. Without a card, the picture's fallback is shown.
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
