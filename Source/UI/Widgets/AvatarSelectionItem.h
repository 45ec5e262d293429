#pragma once

#include "Widgets/BaseButton.h"
#include "Widgets/RemotePicture.h"

namespace OlvexApp {

/// One picture of a `UIAvatarSelection`.
class AvatarSelectionItem : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::RemotePicture* avatarImage MEMBER AvatarImage)
    Q_PROPERTY(QQuickItem* selectedBG MEMBER SelectedBG)

public:
    RemotePicture* AvatarImage = nullptr;
    /// Marks the chosen picture.
    QQuickItem* SelectedBG = nullptr;
};

}
