#pragma once

#include "Account/UserProfileDouble.h"
#include "Tutorial/Scenario/TutorialStep.h"

namespace OlvexApp {

class BaseButton;
class HomeMenu;
class NavigationBar;
class ShopMenu;

/// A step on the real menus, which show a copy of the player meanwhile. What it changes or opens is there at
/// once, played or performed. A step that waits for the player or only shows something overrides `Play`.
class MenuTutStep : public TutorialStep
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    void Perform() override
    {
        Act();
        Completed = true;
    }

protected:
    virtual void Act() {}

    /// What the step can't do without: it ends when there is none.
    template <class T>
    static T& Need(T* object)
    {
        if (!object) throw NothingThereException(NothingOf(T::staticMetaObject));
        return *object;
    }
    // The current menu, as far as it is the one.
    static HomeMenu& HomeMenuInstance();
    static ShopMenu& ShopMenuInstance();
    static NavigationBar& Nav();

    static UserProfile::UserProfileDouble& Copy();
    static UserEconomy& Economy() { return *Copy().Clone->Economy; }
    /// The copy's first pack in the dress of the one that only the tutorial sells.
    static CardSetDtoExtended TutorialPack();

    /// A button whose taps mean nothing to its screen any more.
    static BaseButton& Strip(BaseButton& button);
    static void StripAll(QQuickItem* object);
    /// The next tap on the button completes the step.
    void WaitForClickOn(BaseButton& button);
    /// Nobody sees how a menu comes in on the way to a checkpoint.
    static bool IsAnimated();
    /// Behind a popup that closes the player would get away. The coach unblocks the screen when he goes on.
    static void BlockAllInteraction();

private:
    static QString NothingOf(const QMetaObject& type);
    void OnClicked(BaseButton* button);
};

}
