#pragma once

namespace OlvexApp {

/// The shop, for the plus beside the gold.
class IShopMenu
{
public:
    /// They stand at its top.
    virtual void ScrollToGemPacks() = 0;

protected:
    ~IShopMenu() = default;
};

}
