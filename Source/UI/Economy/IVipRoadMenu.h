#pragma once

namespace OlvexApp {

/// What the economy bar uses of the VIP screen: a click on the VIP level opens one of the two pages.
class IVipRoadMenu
{
public:
    virtual void OpenRoadPage() = 0;
    virtual void OpenRedeemPage() = 0;
    virtual bool IsRedeemPage() const = 0;

protected:
    ~IVipRoadMenu() = default;
};

}
