#pragma once

#include "Animator.h"

namespace OlvexApp {

/// Base of every full-screen screen. Its template is named after its class, HomeMenuTemplate.qml for
/// `HomeMenu`, and sets its properties:
///
///     class HomeMenu : public Menu, public MenuAccess<HomeMenu>
///
/// The `UIManager` makes at most one of each type, names the object after it, and shows and hides it.
class Menu : public Component
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("A template makes a menu of its own class.")
    Q_PROPERTY(bool deleteMenuStack MEMBER DeleteMenuStack)
    Q_PROPERTY(bool persistInMemory MEMBER PersistInMemory)
    Q_PROPERTY(bool survivesDetours MEMBER SurvivesDetours)
    Q_PROPERTY(OlvexApp::Menu::EMenuBackBehaviour backBehaviour MEMBER BackBehaviour)
    Q_PROPERTY(double popDelay MEMBER PopDelay)
    Q_PROPERTY(int virtualLocation MEMBER VirtualLocation)
    Q_PROPERTY(OlvexApp::Animator* transitionAnimator MEMBER TransitionAnimator)
    Q_PROPERTY(bool noGenericTransitionAnim MEMBER NoGenericTransitionAnim)
    Q_PROPERTY(double disableDelay MEMBER DisableDelay)
    Q_PROPERTY(QString introAfter MEMBER IntroAfter)
    Q_PROPERTY(QStringList opensNext MEMBER OpensNext)
    Q_PROPERTY(bool showsBackground MEMBER ShowsBackground)
    Q_PROPERTY(bool showsEconomyBar MEMBER ShowsEconomyBar)
    Q_PROPERTY(bool showsNavigationBar MEMBER ShowsNavigationBar)
    Q_PROPERTY(bool vipMode MEMBER VipMode)
    Q_PROPERTY(bool aboveLoginBackground MEMBER AboveLoginBackground)

public:
    enum class EMenuBackBehaviour
    {
        DoNothing,
        PopMenu,
        RequestQuit,
        Custom,
        PopMenuWithDelay
    };
    Q_ENUM(EMenuBackBehaviour)

    explicit Menu(QQuickItem* parent = nullptr) : Component(parent) { setFlag(ItemIsFocusScope); }

    /// Another menu takes over from this one.
    virtual void OnLostFocus() {}
    /// The menu's back button, or the device's back key while no popup was open, was pressed. Closes the
    /// `InnerWindow` that lies on top of the menu, or goes back.
    void BackPressed();
    /// For a menu that is shown without a transition, since the last one fades out by itself.
    void FadeIn();

    /// Drops every menu below this one when it has entered.
    bool DeleteMenuStack = false;
    /// Keeps the menu, hidden, when another one opens. Otherwise each opening makes a new one.
    bool PersistInMemory = true;
    /// Keeps the menu also when the player goes from here to the shop, and then home. For menus on which
    /// something may still wait for the server: a new menu wouldn't know of it, and let the player do it
    /// again.
    bool SurvivesDetours = false;

    EMenuBackBehaviour BackBehaviour = EMenuBackBehaviour::DoNothing;
    /// In seconds, for `PopMenuWithDelay`.
    double PopDelay = 0.35;

    /// The menu's place in an imaginary row of menus. One with a larger number slides in from the right, one
    /// with a smaller number from the left.
    int VirtualLocation = 0;
    /// Plays the triggers "Enter" and "Exit", each also with "_Left" and "_Right", and "Intro". Without one
    /// the menu grows and shrinks.
    Animator* TransitionAnimator = nullptr;
    /// Without an animator: no growing and shrinking either.
    bool NoGenericTransitionAnim = false;
    /// For how many seconds the menu stays after its exit.
    double DisableDelay = 0;
    /// The menu after which this one enters with the trigger "Intro".
    QString IntroAfter;

    /// Menus, popups and files of other templates that may be wanted while this is the current menu,
    /// likeliest first. They are prewarmed, so each costs memory: `Scripts/measure-openings` tells whether it
    /// is worth it.
    QStringList OpensNext;

    /// What the player sees beside the menu.
    bool ShowsBackground = true;
    bool ShowsEconomyBar = true;
    bool ShowsNavigationBar = true;
    bool VipMode = false;

    /// For menus that are shown during the login, or later must not be covered by the login background.
    bool AboveLoginBackground = false;

protected:
    /// Does what `BackBehaviour` says.
    virtual void GoBack();

private:
    /// The back key's work for `Custom`.
    virtual void OnBackPressedCustomCode() {}
};

using EMenuBackBehaviour = Menu::EMenuBackBehaviour;

}
