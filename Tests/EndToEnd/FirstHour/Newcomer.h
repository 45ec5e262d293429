#pragma once

#include "Clocks.h"
#include "HourDiary.h"
#include "Progress.h"
#include "Tutorial/Debutant.h"

namespace OlvexApp {

/// Somebody who has never seen the game: follows the coach, plays, takes whatever waits, opens packs, and
/// believes that rare cards are the best. Thinks and reads as long as people do, while game time runs as fast
/// as it can.
class Newcomer : private Debutant
{
public:
    explicit Newcomer(ServerControl& server) : m_Clocks(server) {}

    /// Plays from the first screen into the first real match.
    void Learn();
    /// Plays the match to its end, and leaves its result.
    void PlayMatch();
    /// Takes rewards, opens packs and improves the deck, until only the next match is left to do.
    void LookAround();
    void StartMatch();

private:
    void Frame();
    void Pass(double seconds);
    template <class Condition>
    void PassUntil(Condition condition);
    /// Waits until no screen has moved or opened for a while.
    void Settle();

    void Note(const QString& news) { m_Diary.Note(news); }
    void Look();
    void Tap(const QQuickItem* item);
    void GoBack();
    void SwipeUp();
    void BringIntoSight(const BaseButton* pack);
    void Write(const QString& text);

    /// Each is false when there is nothing of the kind to do.
    bool DoNext();
    bool Answer();
    bool TakeReward();
    bool TakeGift();
    bool ImproveDeck();
    bool GoSomewhere();

    void Exchange(int out, int in);

    Clocks m_Clocks;
    HourDiary m_Diary;
    Progress m_Known;
    /// The pack that the newcomer has chosen on the home screen, or none.
    const BaseButton* m_Pack = nullptr;
    QRandomGenerator m_Random{1};
};

}
