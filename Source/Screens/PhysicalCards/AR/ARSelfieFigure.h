#pragma once

#include "Component.h"
#include "Widgets/RemotePicture.h"

namespace OlvexApp {

/// Makes a picture the footballer of the last card that the AR viewer saw. Without a card, the picture's
/// fallback stays.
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
