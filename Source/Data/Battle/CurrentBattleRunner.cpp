#include "Battle/CurrentBattleRunner.h"

namespace OlvexApp {

void CurrentBattleRunner::Dispose()
{
    EndLife();
    if (m_Runner) m_Runner->Dispose();
}

Task<std::shared_ptr<BattleRunnerChannel>> CurrentBattleRunner::GetOrCreateRunner(QString address)
{
    if (IsGone()) throw OperationCancelledException();
    if (m_Runner && m_Runner->Address() != address) {
        Log::Warning(QStringLiteral("Battle channel disconnecting and changing from %1 to %2")
                         .arg(m_Runner->Address(), address));
        m_Runner->Dispose();
        m_Runner.reset();
    }
    if (!m_Runner) m_Runner = std::make_shared<BattleRunnerChannel>(address);

    const auto runner = m_Runner;
    // A connection that has just come back would drop the request for the battle's state.
    if (runner->HasLostConnection()) co_await runner->Connect();
    co_return runner;
}

}
