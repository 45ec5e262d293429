#pragma once

#include "Event.h"

#include <bitset>

namespace OlvexApp {

/// The state of one card in a long list. The list has only a few cells, and binds each cell to one model
/// after the other.
class DigitalCardItemViewModel
{
public:
    enum EFlag
    {
        DarkOverlay,
        Obtained,
        Recent,
        NotSeen,
        /// The card isn't on the screen, so no cell follows its changes.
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
