#pragma once

namespace OlvexApp {

/// What the economy bar uses of the shop, which the plus beside the gold opens.
class IShopMenu
{
public:
    /// The gem packs are at the top of the shop.
    virtual void ScrollToGemPacks() = 0;

protected:
    ~IShopMenu() = default;
};

}
