#pragma once

namespace OlvexApp {

/// The window that sells offers. The Screens library sets `Current`.
class IOfferPopup
{
public:
    static inline IOfferPopup* Current = nullptr;

    virtual ~IOfferPopup() = default;
    /// Shows all offers, starter packs first.
    virtual void Open() = 0;
};

}
