/*
 * Opens the tutorial's overlay without a scenario and drives its parts directly: the hand that
 * shows where to tap, the dialogue box, the highlighter and the search for elements. The first
 * three get settings with items placed on the overlay and are then checked by position. The last
 * test opens popups and a menu in turn and looks up elements in them.
 */
#include "Collection/Inspect/DigitalCardInspectPopup.h"
#include "Collection/Packs/CardSetPurchasePopup.h"
#include "LogLines.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "Tutorial/TutorialTest.h"

#include <QRegularExpression>

using namespace testing;

namespace OlvexApp {

/// The overlay without a lesson.
class CoachTest : public TutorialTest
{
protected:
    ~CoachTest() override { Destroy(&Coach); }

    TutorialUI& Coach = *TutorialUI::Open(QUrl("qrc:/qt/qml/Olvex/Screens/TutorialUITemplate.qml"));
};

TEST_F(CoachTest, PointsAtWhatHasTakenTheTargetsPlace)
{
    const auto spot = [this](double y) {
        auto* const item = new QQuickItem(&Coach);
        item->setPosition({500, y});
        return item;
    };
    const auto hand = [this] { return Coach.InteractionGuide->property("handRoot").value<QQuickItem*>(); };
    GuideSetting tap;
    tap.Target.Transform = spot(600);
    Coach.InteractionGuide->ShowGuide(tap);
    PlayFor(0.1);
    EXPECT_EQ(hand()->position(), QPointF(500, 600));
    // The guide isn't shown again for the new target; between the two positions there is only a
    // tap at the old place and a second of play.
    tap.Target.Transform = spot(1200);
    Tap(Coach.mapToScene({500, 600}));
    PlayFor(1);
    EXPECT_EQ(hand()->position(), QPointF(500, 1200));
}

TEST_F(CoachTest, StandsInTheMiddleUnlessHeSpeaksOfSomething)
{
    QQuickItem above(&Coach);
    above.setY(500);
    DialogueSetting about, general;
    about.Target = &above;
    const auto middle = [this] {
        const auto* const box = Coach.Dialogue->property("small").value<QQuickItem*>();
        return box->y() + box->height() / 2;
    };
    Coach.Dialogue->ShowDialogue(about);
    // The item has no height, so its middle is its y of 500.
    EXPECT_DOUBLE_EQ(middle(), 500);
    Coach.Dialogue->ShowDialogue(general);
    EXPECT_DOUBLE_EQ(middle(), Coach.height() / 2);
}

TEST_F(CoachTest, PointsAtMovedThingsThoughTheWindowIsStillDragged)
{
    QQuickItem target(&Coach);
    target.setSize({200, 100});
    OutlineItem outline;
    outline.Target = &target;
    HighlightSetting setting;
    setting.OutlineItems = {&outline};
    // In the same frame.
    Coach.Highlighter->UpdateHighlight(setting);
    // The target moves after the highlight was set and before a frame has passed, so the outline
    // must end at x = 300, not at the 0 it started from.
    target.setX(300);
    Coach.Highlighter->Refresh();
    PlayFor(0.5);
    const auto* const line = FindComponent<CanvasRectOutline>(&Coach);
    EXPECT_EQ(QPolygonF(line->Points()).boundingRect(), QRectF(300, 0, 200, 100));
}

TEST_F(CoachTest, FindsWhatHeSpeaksOf)
{
    using enum FindElementArgs::FindElementType;
    FindElementArgs args;
    // Clears the popups when it is done, so a popup that the next call looks into must be opened
    // right before it.
    const auto expect = [&](std::initializer_list<FindElementArgs::FindElementType> types) {
        PlayFor(0.5);
        for (const auto type : types) {
            args.ElementType = type;
            const QQuickItem* const element = args.Find();
            EXPECT_TRUE(element && element->width() > 0) << int(type);
        }
        UIManager::Instance()->ClearPopupStack();
    };
    expect({HomeBattleButton, HomeIdleRewardIndicator, AcademyButton, NavButton});
    IdleRewardPopup::Open();
    expect({IdleRewardRateGroup, IdleRewardRewardItem, IdleRewardClaimButton, IdleRewardTimeBar});
    const std::vector<int> deck = m_Player->ActiveDeckPreset()->Cards;
    // The deck must hold at least one card that isn't a goalkeeper, or there is nothing to
    // dereference.
    const int card =
        *std::ranges::find_if_not(deck, [](int id) { return DigitalCard::Get(id)->IsGoalKeeper(); });
    DigitalCardInspectPopup::OpenSimple(card);
    expect({MenuInspectCardAttribute});
    CardSetPurchasePopup::Open(m_Player->Economy->CardSets.front()->Id, false);
    expect({CardPackPurchaseButton});
    UIManager::Instance()->SetMenu("NewDeckBuilderMenu", false);
    args.DeckCardId = card;
    expect({MenuDeckCard});

    const LogLines log;
    args.ElementType = HierarchyPath;
    args.TransformPath = "Nowhere";
    EXPECT_FALSE(args.Find());
    args.TransformNthChild = 3;
    EXPECT_FALSE(args.Find());
    // Each failed search logs one line, the second with the child's number appended as :#3.
    EXPECT_EQ(log.Get().filter(QRegularExpression("path: CurrentMenu:Nowhere(:#3)?$")).size(), 2);
}

}
