#pragma once

#include <bit>
#include <cstdint>

namespace BattleEngine {

/// Some of the seven slots of one side, by their slot numbers. Walking the set visits the forwards, then the
/// backs, then the goalkeeper, each row from left to right: the order in which every rule takes them.
class SlotSet
{
public:
    class Iterator
    {
    public:
        constexpr explicit Iterator(std::uint8_t rest) : m_Rest(rest) {}
        constexpr int operator*() const { return std::countr_zero(m_Rest); }
        constexpr Iterator& operator++()
        {
            m_Rest &= m_Rest - 1;
            return *this;
        }
        constexpr bool operator==(const Iterator&) const = default;

    private:
        std::uint8_t m_Rest;
    };

    constexpr SlotSet() = default;

    static constexpr SlotSet Of(int slotNumber) { return SlotSet(1u << slotNumber); }

    constexpr bool IsEmpty() const { return m_Slots == 0; }
    constexpr bool Contains(int slotNumber) const { return m_Slots >> slotNumber & 1; }

    constexpr Iterator begin() const { return Iterator(m_Slots); }
    constexpr Iterator end() const { return Iterator(0); }

    constexpr SlotSet operator|(SlotSet other) const { return SlotSet(m_Slots | other.m_Slots); }
    constexpr SlotSet operator&(SlotSet other) const { return SlotSet(m_Slots & other.m_Slots); }
    constexpr SlotSet operator-(SlotSet other) const { return SlotSet(m_Slots & ~other.m_Slots); }
    constexpr bool operator==(const SlotSet&) const = default;

private:
    constexpr explicit SlotSet(unsigned bits) : m_Slots(static_cast<std::uint8_t>(bits)) {}

    std::uint8_t m_Slots = 0;
};

}
