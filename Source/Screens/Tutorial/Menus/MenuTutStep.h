#pragma once

#include "Account/UserProfileDouble.h"
#include "Tutorial/Scenario/TutorialStep.h"

namespace OlvexApp {

class BaseButton;
class HomeMenu;
class NavigationBar;
class ShopMenu;

/// A step on the real menus, which show a copy of the player during the scenario. Most steps do the same in
/// `Play` and `Perform`: they override `Act`, which ends at once. A step that waits for the player or only
/// shows something overrides `Play`.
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

    /// Returns the object. If it is null, throws, which ends the step.
    template <class T>
    static T& Need(T* object)
    {
        if (!object) throw NothingThereException(NothingOf(T::staticMetaObject));
        return *object;
    }
    // The current menu. If it has another class, the step ends.
    static HomeMenu& HomeMenuInstance();
    static ShopMenu& ShopMenuInstance();
    static NavigationBar& Nav();

    static UserProfile::UserProfileDouble& Copy();
    static UserEconomy& Economy() { return *Copy().Clone->Economy; }
    /// The pack that only the tutorial sells. No server knows it.
    static CardSetDtoExtended TutorialPack();

    /// Removes the button's click handlers, and returns it.
    static BaseButton& RemoveHandlers(BaseButton& button);
    static void RemoveHandlersWithin(QQuickItem* object);
    /// The next tap on the button completes the step.
    void WaitForClickOn(BaseButton& button);
    /// False while the scenario skips to a checkpoint: menus then open without animation.
    static bool IsAnimated();
    /// Blocks all input, so that the player can't leave when a popup closes. The scenario ends this with a
    /// `BlockAllInteractionTutStep`.
    static void BlockAllInteraction();

private:
    static QString NothingOf(const QMetaObject& type);
    void OnClicked(BaseButton* button);
};

}
