#pragma once

#include "Manager/UIManager.h"

namespace OlvexApp {

/// The second base of every menu class: its one instance and the usual way to open it. A menu that needs
/// data names their types, and has an operation `Init` that takes them:
///
///     class LotteryMenu : public Menu, public MenuAccess<LotteryMenu, int>
template <class T, class... TData>
class MenuAccess
{
public:
    /// The menu, shown or hidden, or none.
    static T* Instance()
    {
        T* const menu = static_cast<T*>(s_Instance);
        return menu && !menu->IsGone() ? menu : nullptr;
    }

    /// Makes the menu the current one and hands it its data, also when it was current before. None when it
    /// has no template.
    static T* Open(TData... data, bool animate)
    {
        T* const menu = UIManager::Instance()->SetMenu<T>(animate);
        if constexpr (sizeof...(TData) > 0) {
            if (menu) menu->Init(std::move(data)...);
        }
        return menu;
    }

protected:
    MenuAccess() { s_Instance = this; }
    ~MenuAccess()
    {
        // A menu that was left may outlive the opening of the next one.
        if (s_Instance == this) s_Instance = nullptr;
    }

private:
    static inline MenuAccess* s_Instance = nullptr;
};

}
