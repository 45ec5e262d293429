#pragma once

#include "Manager/UIManager.h"
#include "Scene.h"

#include <ranges>

namespace OlvexApp {

/// The second base of every menu class: its one instance and the usual way to open it. A menu that needs
/// data names their types, and has an operation `Init` that takes them:
///
///     class LotteryMenu : public Menu, public MenuAccess<LotteryMenu, int>
template <class T, class... TData>
class MenuAccess
{
public:
    /// The menu, shown or hidden, or null.
    static T* Instance()
    {
        // A menu that was left may still exist when the next one of its class opens.
        for (MenuAccess* const access : s_All | std::views::reverse) {
            T* const menu = static_cast<T*>(access);
            if (!IsPrewarmed(menu)) return menu->IsGone() ? nullptr : menu;
        }
        return nullptr;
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
    MenuAccess() { s_All.push_back(this); }
    ~MenuAccess() { std::erase(s_All, this); }

private:
    static inline std::vector<MenuAccess*> s_All;
};

}
