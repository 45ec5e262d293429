#pragma once

#include "Manager/Popup.h"
#include "Motion/InProgressAnimationHandler.h"
#include "Widgets/InputField.h"
#include "Widgets/UIAvatarSelection.h"

namespace OlvexApp {

/// Asks a newcomer for a name and an avatar.
class NewUserPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BaseButton* confirmButton MEMBER m_ConfirmButton)
    Q_PROPERTY(OlvexApp::InputField* usernameField MEMBER m_UsernameField)
    Q_PROPERTY(OlvexApp::UIAvatarSelection* avatarSelection MEMBER m_AvatarSelection)
    Q_PROPERTY(OlvexApp::InProgressAnimationHandler* progress MEMBER m_Progress)

public:
    static NewUserPopup* Open();

    Event<> OnSaved;

protected:
    void OnCreated() override;

private:
    Task<> Confirm(BaseButton*);
    /// False when the avatar was refused.
    Task<bool> Save(QString name);
    void Leave(bool isSaved);

    BaseButton* m_ConfirmButton = nullptr;
    InputField* m_UsernameField = nullptr;
    UIAvatarSelection* m_AvatarSelection = nullptr;
    InProgressAnimationHandler* m_Progress = nullptr;
};

}
