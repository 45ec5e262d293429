#pragma once

namespace OlvexApp {

/// The VIP screen, for the crown in the economy bar.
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
