#pragma once

#include "Manager/Menu.h"

#include <QPointer>

namespace OlvexApp {

/// The transition from one menu to another. Both move at the same time, and neither waits for the other.
class MenuChange : public Mortal
{
public:
    /// `prev` may be null. `announce` is called once, when the `DisableDelay` of `prev` is over.
    MenuChange(Menu* prev, Menu* next, Handler<Menu*, Menu*> announce);

    void Play(bool animate);
    /// Skips the rest of the transition.
    void End();
    /// True while the next menu's own animator plays its entrance.
    bool IsEntering() const { return m_Entrance.IsRunning(); }

private:
    void Animate();
    void Move(Menu* menu, const QString& trigger, double fromScale, double toScale, Handler<> moved);
    Routine BlockInput();
    void OnPrevMenuExited();
    void OnNextMenuEntered();
    void Announce();
    void DismissPrev();
    /// Null once the previous menu is being destroyed.
    Menu* Prev() const;

    QPointer<Menu> m_Prev;
    Menu* m_Next;
    Handler<Menu*, Menu*> m_Announce;
    RoutineHandle m_Entrance;
    bool m_IsPrevDismissed = false;
};

}
