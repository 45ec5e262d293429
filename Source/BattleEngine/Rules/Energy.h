#pragma once

#include <algorithm>

namespace BattleEngine {

/// What a player can spend. There is no upper bound.
class Energy
{
public:
    explicit Energy(int amount) : m_Amount(amount) {}

    int Amount() const { return m_Amount; }
    bool CanPay(int amount) const { return m_Amount >= amount; }

    void Charge(int amount) { m_Amount += amount; }

    /// Takes `amount`, or all that is left. Returns how much it took.
    int Discharge(int amount)
    {
        const int before = m_Amount;
        m_Amount = std::max(0, m_Amount - amount);
        return before - m_Amount;
    }

private:
    int m_Amount;
};

}
