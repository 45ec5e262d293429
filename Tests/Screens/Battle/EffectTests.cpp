/*
 * Shows the effects of abilities on the board of a joined match, and checks that they arrive and
 * then remove themselves. The effects hang below the board's TweenOwner, so its number of children
 * before and after tells whether one has stayed.
 */
#include "Battle/BattleTest.h"
#include "Battle/Effects/AbilityEffect.h"
#include "Battle/Effects/AbilityTriggerFeedbackLib.h"
#include "Battle/Effects/BattleTargetedAbilityFeedback.h"
#include "Battle/Effects/TargetedAbilityVFX.h"
#include "EnumNames.h"

using namespace testing;
using namespace BattleEngine;

namespace OlvexApp {

class EffectTest : public BattleTest
{
protected:
    EffectTest() { JoinMatch(); }

    static AbilityEffect* Show(const AbilityFeedback& feedback)
    {
        return AbilityEffect::Make(feedback, *SlotAt(SlotId::ACF1)->Spot(), Board().TweenOwner);
    }
    static auto PartsOnTheBoard() { return Board().TweenOwner->childItems().size(); }
};

TEST_F(EffectTest, EachAbilityIsSeenAndGoesAgain)
{
    std::vector<std::pair<QString, AbilityFeedback>> feedbacks;
    // Goes through the enums themselves, so a newly added member is tested without a change here.
    for (const auto& [name, value] : EnumMembers<TriggerType>())
        feedbacks.emplace_back(name, AbilityTriggerFeedbackLib::SelectTriggerVfx(TriggerType(value)));
    for (const auto& [name, value] : EnumMembers<FunctionType>())
        feedbacks.emplace_back(name, AbilityTriggerFeedbackLib::SelectFunctionVfx(FunctionType(value)));
    const auto before = PartsOnTheBoard();
    for (const auto& [name, feedback] : feedbacks) {
        SCOPED_TRACE(name.toStdString());
        ASSERT_TRUE(feedback.Sound && !feedback.Template.isEmpty());
        AbilityEffect* const effect = Show(feedback);
        int arrivals = 0;
        const auto parts = effect->Feedbacks();
        for (BattleTargetedAbilityFeedback* const part : parts) {
            part->OnFinished.Add([&] { ++arrivals; });
            // Three targets, but each part is expected to report its end only once.
            part->MoveToTargetMultiple({{1, 1, 0}, {2, 2, 0}, {3, 3, 0}});
        }
        for (int i = 0; i < 16; ++i) Frames::Step(0.05);
        EXPECT_EQ(arrivals, int(parts.size())) << "only the parts themselves tell";
        for (int i = 0; i < 20; ++i) Frames::Step(0.05);
        // After 0.8 and another 1 second, the effect must have removed itself.
        EXPECT_EQ(PartsOnTheBoard(), before);
    }
}

TEST_F(EffectTest, APartThatIsHiddenArrivesAsWell)
{
    QQmlComponent hidden(&StartedGame::Engine());
    hidden.setData(R"(
        import Olvex.Screens
        AbilityEffect {
            BattleTargetedAbilityFeedback { visible: false; duration: 0.1; targetVfxTemplate: Impact {} }
        })",
                   {});
    auto* const effect = Instantiate<AbilityEffect>(&hidden, Board().TweenOwner);
    const auto before = effect->childItems().size();
    // The part takes 0.1 seconds and is given 0.25. Its impact then shows up as one more child of
    // the effect.
    effect->Feedbacks().front()->MoveToTarget({1, 1, 0});
    for (int i = 0; i < 5; ++i) Frames::Step(0.05);
    EXPECT_EQ(effect->childItems().size(), before + 1);
}

TEST_F(EffectTest, ARecalledCardFliesForASecond)
{
    const auto before = PartsOnTheBoard();
    TargetedAbilityVFX::Play(Board().RecalledCard, Board().TweenOwner, {0, 0, 0}, {4, 2, 0});
    // The newest child stands last, so this is the flight that has just begun.
    auto* const flight = static_cast<TargetedAbilityVFX*>(Board().TweenOwner->childItems().back());
    const auto* const card = flight->property("ball").value<Place*>();
    for (int i = 0; i < 10; ++i) Frames::Step(0.05);
    // Halfway, after 0.5 seconds, the card has left the plane of its start and target, which both
    // have a z of 0.
    EXPECT_LT(card->Position().z(), -2) << "towards the player";
    // One step more than the second needs, so that rounding can't leave the card short of its
    // target.
    for (int i = 0; i < 11; ++i) Frames::Step(0.05);
    EXPECT_EQ(card->Position(), QVector3D(4, 2, 0));
    for (int i = 0; i < 10; ++i) Frames::Step(0.05);
    EXPECT_EQ(PartsOnTheBoard(), before);
}

}
