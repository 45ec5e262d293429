#pragma once

#include "MatchRule.h"
#include "Mishaps.h"

#include <QHash>
#include <QSet>

namespace OlvexApp {

/// What must always hold, whatever a player does and whatever happens.
class HouseRules
{
public:
    HouseRules(QQuickWindow& window, ServerControl& server, const Mishaps& mishaps);
    ~HouseRules();

    /// Call it once a frame.
    void Check();

    /// Reports a broken rule. Ignored while the server sends fuzzed values, which may be to blame.
    void Break(const QString& rule);
    /// The next logout is no fault.
    void AllowLogout() { m_MayLogOut = true; }
    /// The first rule that was broken, or none.
    const QString& Broken() const { return m_Broken; }

private:
    static void OnLog(QtMsgType type, const QMessageLogContext&, const QString& line);
    void Judge(QtMsgType type, const QString& line);
    void BreakInAnyCase(const QString& rule);
    bool IsTroubled() const;

    void CheckTexts();
    void CheckButtons();
    void CheckThatSomethingReacts();
    void CheckNumbers();
    void CheckWhatIsLeftBehind();
    bool IsAtHomeAndQuiet() const;

    static inline HouseRules* s_Current = nullptr;

    QQuickWindow& m_Window;
    ServerControl& m_Server;
    const Mishaps& m_Mishaps;
    MatchRule m_Match;
    QString m_Broken;
    double m_NextLook = 0;
    /// When the texts on the screen last changed, and when there was last something to touch.
    double m_LastChange = 0;
    double m_LastTouchable = 0;
    QString m_Seen;
    /// Since when the home screen has been open without popups, and without calls that wait for an answer.
    double m_QuietSince = 0;
    bool m_WasHome = false;
    struct Population
    {
        int Count = 0;
        /// How many times in a row it has grown.
        int Rises = 0;
    };
    /// How many objects of each class there were when the player was last on the home screen. The first key
    /// is the list of menus that were in memory: only visits with the same menus can be compared.
    std::map<QByteArray, std::map<QByteArray, Population>> m_AtHome;
    bool m_MayLogOut = true;
};

}
