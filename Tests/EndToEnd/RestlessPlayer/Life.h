#pragma once

#include "Desktop.h"
#include "FrameProfiler.h"
#include "FuzzedValues.h"
#include "HouseRules.h"
#include "NewLoginCheck.h"
#include "RestlessPlayer.h"

#include <optional>

class QQmlEngine;

namespace OlvexApp {

/// One start of the program, from its first frame to its last.
class Life : public QObject
{
public:
    enum class EEnd
    {
        /// The player has played long enough.
        Finished = 0,
        /// The game was closed or killed, and will be started again.
        Closed = Mishaps::Killed,
        RuleBroken = 71
    };

    Life(QQmlEngine& engine, ServerControl& server, quint32 seed, double seconds, const QString& picture);
    ~Life() override;

    EEnd End() const { return m_End; }

private:
    void NextFrame();
    void Frame();
    void CollectGarbage();
    void WaitForServer() const;
    void EndWith(EEnd end, const QString& fault = {});

    QRandomGenerator m_Random;
    ServerControl& m_Server;
    const double m_Length;
    const QString m_PictureFile;
    GameWindow m_Window;
    FrameProfiler m_Profiler;
    /// Exists while the game itself works, so that the profiler doesn't count the test's own work.
    std::optional<FrameProfiler::Work> m_Work;
    std::optional<Clocks> m_Clocks;
    std::optional<Mishaps> m_Mishaps;
    std::optional<FuzzedValues> m_FuzzedValues;
    std::optional<HouseRules> m_Rules;
    std::optional<RestlessPlayer> m_Player;
    std::optional<Desktop> m_Desktop;
    std::optional<NewLoginCheck> m_NewLoginCheck;
    QQuickItem* m_Scene = nullptr;
    EEnd m_End = EEnd::Closed;
};

}
