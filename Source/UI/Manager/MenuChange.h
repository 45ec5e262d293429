#pragma once

#include "Manager/Menu.h"

#include <QPointer>

namespace OlvexApp {

/// One menu gives way to another. They move on their own, neither waits for the other.
class MenuChange : public Mortal
{
public:
    /// There may be no previous menu. `announce` is called once, when its `DisableDelay` is over.
    MenuChange(Menu* prev, Menu* next, Handler<Menu*, Menu*> announce);

    void Play(bool animate);
    /// What is still under way is over at once.
    void End();
    /// Only an entrance that the menu's own animator plays.
    bool IsEntering() const { return m_Entrance.IsRunning(); }

private:
    void Animate();
    void Move(Menu* menu, const QString& trigger, double fromScale, double toScale, Handler<> moved);
    Routine BlockInput();
    void OnPrevMenuExited();
    void OnNextMenuEntered();
    void Announce();
    void DismissPrev();
    /// None once it is gone.
    Menu* Prev() const;

    QPointer<Menu> m_Prev;
    Menu* m_Next;
    Handler<Menu*, Menu*> m_Announce;
    RoutineHandle m_Entrance;
    bool m_IsPrevDismissed = false;
};

}
