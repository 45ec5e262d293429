#include "Battle/BattleTest.h"
#include "Battle/Duel/BattleSkillFlipPopup.h"
#include "Battle/MadeUpDuel.h"
#include "PictureTest.h"

using namespace testing;

namespace OlvexApp {

class BattleScene : public BattlePlayer
{
public:
    using BattlePlayer::BattlePlayer;

    /// Both sides have played for some rounds.
    void PlayTurns(int count)
    {
        JoinMatch();
        for (int turn = 0; turn < count; ++turn) {
            PlayUntil([] { return Board().IsMyTurn(); });
            Settle();
            while (Board().IsMyTurn() && Act()) {
            }
            EndTurn();
            PlayUntil([] { return !Board().IsMyTurn(); });
        }
        PlayUntil([] { return Board().IsMyTurn() && !Board().IsFastTurn; });
        Settle();
    }

    void HoldACard()
    {
        for (const BattleCard* const card : Board().SelfHand->Cards()) {
            const auto places = Me()->GetDeployableSlotIds(card->InstanceId);
            if (places.empty()) continue;
            Press(PlaceInHand(card->InstanceId));
            MoveTo(PlaceOf(SlotAt(places.front())));
            return;
        }
    }

    void LookAt(bool self)
    {
        for (BattleSlot* const slot : Board().Ground->Slots(self)) {
            if (slot->Card()) return Tap(PlaceOf(slot));
        }
    }
};

TEST_P(PictureTest, Battle)
{
    OpenHome();
    BattleScene player;
    player.PlayTurns(4);
    Take("battle");
    player.HoldACard();
    Take("battle-drag");
    player.LetGo();
    BattleScene::Settle();
    player.LookAt(true);
    Take("battle-inspect");
}

TEST_P(PictureTest, Duel)
{
    OpenHome();
    BattleScene player;
    player.PlayTurns(3);
    BattleView* const board = BattleMenu::Instance()->BattleView();
    BattleSkillFlipPopup::Open(MadeUpDuel::LostAttack(), board,
                               {board->GroundCards(true), board->GroundCards(false)}, {});
    for (const char* const moment : {"clash", "goalkeeper", "draw", "force", "verdict"}) {
        // Its cards lie on one another.
        Draw(QStringLiteral("duel-") + moment);
    }
}

}
