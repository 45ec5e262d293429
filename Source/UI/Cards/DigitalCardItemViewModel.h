#pragma once

#include "Event.h"

#include <bitset>

namespace OlvexApp {

/// One card of a long list, whose few cells show now this model and now that one.
class DigitalCardItemViewModel
{
public:
    enum EFlag
    {
        DarkOverlay,
        Obtained,
        Recent,
        NotSeen,
        /// Nobody sees it, so no cell follows its changes.
        Hidden,
        FlagCount
    };

    using Event = OlvexApp::Event<DigitalCardItemViewModel&>;

    explicit DigitalCardItemViewModel(int cardId, Event::Handler clickHandler = {}) : CardID(cardId)
    {
        if (clickHandler) Clicked.Add(std::move(clickHandler));
    }

    bool Is(EFlag flag) const { return m_Flags[flag]; }
    void Set(EFlag flag, bool value)
    {
        if (value == m_Flags[flag]) return;
        m_Flags[flag] = value;
        Changed.Raise(*this);
    }

    const int CardID;
    Event Changed;
    Event Clicked;

private:
    std::bitset<FlagCount> m_Flags;
};

}
