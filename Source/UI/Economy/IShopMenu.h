#pragma once

namespace OlvexApp {

/// The shop, for the plus beside the gold.
class IShopMenu
{
public:
    /// The gem packs are at the top of the shop.
    virtual void ScrollToGemPacks() = 0;

protected:
    ~IShopMenu() = default;
};

}
