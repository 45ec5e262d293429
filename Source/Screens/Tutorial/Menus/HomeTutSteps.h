#pragma once

#include "Tutorial/Menus/MenuTutStep.h"

/// Steps with the home screen, the menus and popups that it opens, and the navigation bar.
namespace OlvexApp {

class OpenHomeMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool skipAnimation MEMBER SkipAnimation)

public:
    bool SkipAnimation = false;

protected:
    void Act() override;
};

/// Prepares the home screen for a lesson: one pack replaces all others, and the navigation bar opens nothing.
class SetupMenuForTutorialMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT
    /// Also hides what newcomers don't need yet.
    Q_PROPERTY(bool beginner MEMBER Beginner)

public:
    bool Beginner = false;

protected:
    void Act() override;

private:
    static void ShowTutorialCardSet(HomeMenu& home);
};

class RestoreNormalNavBarMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void Act() override;
};

class WaitForMenuChangeFinishTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Play() override { CompleteAfter(WaitForMenu()); }
};

class CloseMenusExceptCurrentMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void Act() override;
};

// These steps wait for a tap on a button, and remove its usual click handlers first. The tabs of the
// navigation bar keep theirs.

class WaitForHomeCardPackClickTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Play() override;
};

class WaitForBattleButtonMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Play() override;
};

class WaitForDeckNavButtonMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT
    /// 0 shop, 1 deck, 2 home, 3 album.
    Q_PROPERTY(int navButtonIndex MEMBER NavButtonIndex)

public:
    void Play() override;

    int NavButtonIndex = 0;
};

class WaitForButtonClickMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::WaitForButtonClickMenuTutStep::ButtonType type MEMBER Type)
    /// For a `NavButton`.
    Q_PROPERTY(OlvexApp::WaitForButtonClickMenuTutStep::NavButtonType navType MEMBER NavType)

public:
    enum class ButtonType
    {
        BattleButton,
        NavButton,
        HomeIdleReward,
        /// In the open chest.
        IdleRewardClaim
    };
    Q_ENUM(ButtonType)

    enum class NavButtonType
    {
        Shop,
        Deck,
        Home,
        Gallery
    };
    Q_ENUM(NavButtonType)

    void Play() override;

    ButtonType Type{};
    NavButtonType NavType{};

private:
    BaseButton& FindButton() const;
};

/// Waits until the player begins a match, also by key or with a second finger, or taps anywhere else. The
/// button keeps its handlers.
class WaitForMatchOrClickMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Play() override;
};

// What the home screen opens

class OpenIdleRewardPopupMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT
    /// Closes it instead.
    Q_PROPERTY(bool close MEMBER Close)

public:
    void Play() override;

    bool Close = false;
};

/// Asks for the player's name and avatar. When they are saved, the step ends, and all interaction is blocked.
class OpenNewUserPopupMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Play() override;
};

/// Shows the search for an opponent and the animation when one is found, without asking the server.
class OpenMatchMakeMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT
    /// How many seconds the search takes.
    Q_PROPERTY(double triggerOutroDelay MEMBER TriggerOutroDelay)

public:
    void Play() override;

    double TriggerOutroDelay = 2;
};

/// Offers the player to skip the next lessons, if the `TutorialManager` has `showSkipOffers`.
class ShowSkipOfferDialogueMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString messageStringId MEMBER MessageStringId)

public:
    void Play() override;

    QString MessageStringId;
};

}
