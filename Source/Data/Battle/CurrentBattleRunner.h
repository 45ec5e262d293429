#pragma once

#include "Battle/BattleRunnerChannel.h"

namespace OlvexApp {

/// The battle channel of one login, which owns it. It stays for as long as the battles are led at the same
/// address, and ends with its owner.
class CurrentBattleRunner : public Mortal
{
public:
    ~CurrentBattleRunner() { Dispose(); }
    void Dispose();

    /// None before the first battle.
    const std::shared_ptr<BattleRunnerChannel>& Get() const { return m_Runner; }

    void Set(std::shared_ptr<BattleRunnerChannel> runner) { m_Runner = std::move(runner); }

    /// Ends with a connected channel, or fails with the connection's error.
    Task<std::shared_ptr<BattleRunnerChannel>> GetOrCreateRunner(QString address);

private:
    std::shared_ptr<BattleRunnerChannel> m_Runner;
};

}
