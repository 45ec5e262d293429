#pragma once

#include "Animator.h"
#include "Sound/Sound.h"

namespace OlvexApp {

/// Base of every window above the menus. Its template is named after its class, DialogPopupTemplate.qml for
/// `DialogPopup`. A class has its own static `Open`, which gets a new instance from
/// `UIManager::OpenPopup` and sets it up.
///
/// The sides of a tablet are darkened, unless the template has a property `fillsScreen` that is true.
class Popup : public Component
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("A template makes a popup of its own class.")
    Q_PROPERTY(bool clearPopupStack MEMBER ClearPopupStack)
    Q_PROPERTY(bool mustBeAnswered MEMBER MustBeAnswered)
    Q_PROPERTY(bool mustBeRead MEMBER MustBeRead)
    Q_PROPERTY(OlvexApp::Animator* transitionAnimator MEMBER TransitionAnimator)
    Q_PROPERTY(OlvexApp::Sound* openSound MEMBER OpenSound)
    Q_PROPERTY(OlvexApp::Sound* closeSound MEMBER CloseSound)

public:
    explicit Popup(QQuickItem* parent = nullptr) : Component(parent) { setFlag(ItemIsFocusScope); }

    Q_INVOKABLE virtual void Close();
    /// The back key was pressed while this was the top popup. Most popups ignore it.
    virtual void BackPressed() {}

    /// Closes every other popup when this one opens.
    bool ClearPopupStack = false;
    /// Stays above everything that opens later, until its own `Close` or a logout.
    bool MustBeAnswered = false;
    /// Nothing opens above it by itself, not even a friend's challenge: a match would close it for good.
    bool MustBeRead = false;
    /// Plays the trigger "Exit" when the popup closes. Meanwhile, the player still sees it, but can't touch
    /// it any more. Without one, it is gone at once.
    Animator* TransitionAnimator = nullptr;
    Sound* OpenSound = nullptr;
    Sound* CloseSound = nullptr;

protected:
    void OnStarted() override;
    void OnDestroyed() override;
};

}
