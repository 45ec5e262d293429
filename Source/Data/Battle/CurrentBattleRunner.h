#pragma once

#include "Battle/BattleRunnerChannel.h"

namespace OlvexApp {

/// Holds the battle channel of one login. The channel is reused as long as the battles have the same address.
class CurrentBattleRunner : public Mortal
{
public:
    ~CurrentBattleRunner() { Dispose(); }
    void Dispose();

    /// Null before the first battle.
    const std::shared_ptr<BattleRunnerChannel>& Get() const { return m_Runner; }

    void Set(std::shared_ptr<BattleRunnerChannel> runner) { m_Runner = std::move(runner); }

    /// Returns a connected channel, or throws the connection's error.
    Task<std::shared_ptr<BattleRunnerChannel>> GetOrCreateRunner(QString address);

private:
    std::shared_ptr<BattleRunnerChannel> m_Runner;
};

}
