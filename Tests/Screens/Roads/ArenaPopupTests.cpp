/*
 * Checks the celebration of a new arena and the boxes that list what an arena pays. MakeRoad
 * supplies a small road with round numbers, on which the popup counts trophies frame by frame
 * while the test reads its properties. TextsOf reads the rows of a reward box, both in the info
 * popup and in the road's own row, so the two can be compared for the same rewards.
 */
#include "Progression/Roads/ArenaInfoPopup.h"
#include "Progression/Roads/ArenaLevelUpPopup.h"
#include "Progression/Roads/TrophyRoadArenaView.h"
#include "Roads/RoadTest.h"
#include "Sound/SoundManager.h"

using namespace testing;

namespace OlvexApp {

class ArenaPopupTest : public RoadTest
{
protected:
    /// Arenas begin at 0, 100 and 300.
    static std::shared_ptr<RoadDTO<TrophyLevelDTO>> MakeRoad(int bonus)
    {
        const auto road = std::make_shared<RoadDTO<TrophyLevelDTO>>();
        for (const int start : {0, 100, 300}) {
            const auto arena = road->Levels.emplace_back(std::make_shared<TrophyLevelDTO>());
            // The arena is already in the list, so numbering begins at 1.
            arena->No = int(road->Levels.size());
            arena->StartScore = start;
            arena->EndScore = start == 0 ? 100 : start == 100 ? 300 : 10'000;
        }
        // Only the second arena, from 100 to 300, gives a bonus on entering.
        road->Levels[1]->EntranceBonusScore = bonus;
        return road;
    }

    static QStringList TextsOf(const QQuickItem* popup, const char* box)
    {
        QStringList texts;
        const auto* const info = popup->property(box).value<RoadLevelRewardBoostInfo*>();
        // Tells a hidden box from a visible one without rows.
        if (!info->isVisible()) return {"hidden"};
        for (const QVariant& row : info->property("rows").toList()) texts << row.toMap()["text"].toString();
        return texts;
    }
    static QString InAMinute(const char* value)
    {
        return Translate("club_fund_value").replace("{VALUE}", value);
    }
};

TEST_F(ArenaPopupTest, CountsIntoTheNewArenaAndThroughItsBonus)
{
    m_Player->Economy->TrophyRoad = MakeRoad(20);
    const Task<bool> celebration = ArenaLevelUpPopup::Open({85, 115});
    auto* const popup = Popup<ArenaLevelUpPopup>();
    const auto number = [&](const char* name) { return popup->property(name).toDouble(); };
    // 85 of the first arena's 100 trophies.
    EXPECT_DOUBLE_EQ(number("currentProgress"), 0.85);

    int arrivals = 0;
    const auto count = [&] {
        const bool hasArrived = popup->property("hasArrived").toBool();
        EXPECT_EQ(hasArrived, number("trophies") >= 100);
        Frames::Step(1 / 60.);
        // Counts a change in either direction, so a single arrival also means that the popup never
        // fell back.
        arrivals += hasArrived != popup->property("hasArrived").toBool();
    };
    for (int i = 0; i < 100; ++i) count();
    // The match's own answer comes meanwhile.
    m_Player->Economy->TrophyRoad = MakeRoad(20);
    double first = 0;
    for (int i = 0; i < 600; ++i) {
        count();
        // Notes the trophies at the moment the new arena's bar first moves, which may not be
        // before the match's 115 are reached.
        if (number("nextProgress") > 0 && first == 0) first = number("trophies");
    }
    EXPECT_EQ(arrivals, 1);
    EXPECT_GE(first, 115) << "the bonus is counted on from there";
    // 115 from the match and 20 as the bonus. In the arena from 100 to 300, that is 35 of 200, or
    // 0.175.
    EXPECT_EQ(number("trophies"), 135);
    EXPECT_DOUBLE_EQ(number("nextProgress"), 0.175);
    popup->Close();
    EXPECT_TRUE(ResultOf(celebration));
}

TEST_F(ArenaPopupTest, EndsWithItsMusicWhenItIsClearedAway)
{
    m_Player->Economy->TrophyRoad = MakeRoad(0);
    const Task<bool> celebration = ArenaLevelUpPopup::Open({85, 115});
    StepFor(1);
    UIManager::Instance()->ClearPopupStack();
    // False tells whoever waits that the celebration was cleared away; Close gives true.
    EXPECT_FALSE(ResultOf(celebration));
    EXPECT_EQ(SoundManager::Instance()->CurrentSoloMusicLine(), SoundManager::GeneralMusic);
}

TEST_F(ArenaPopupTest, TellsWhatAnArenaPaysToThisPlayer)
{
    using enum EResourceType;
    // The player is one level short of this token, so its 300 must not be listed.
    m_Player->Economy->Settings->TokenAUnlockLevel = 3;
    m_Player->Economy->LevelRoad->UserLevel = 2;
    const OrderedMap<EResourceType, int> battle{{Gold, 100}, {TokenA, 300}};
    // Zeros at the end are dropped, 2.567 is rounded to 2.57, and a reward of 0 gets no row.
    ArenaInfoPopup::Open(2, {{Gold, Decimal("3.000")}, {Gem, Decimal("2.567")}, {TokenB, 0}}, battle, true);
    EXPECT_EQ(TextsOf(Popup<ArenaInfoPopup>(), "battleRewardInfo"), QStringList{"100"});
    EXPECT_EQ(TextsOf(Popup<ArenaInfoPopup>(), "idleRewardInfo"),
              (QStringList{InAMinute("3"), InAMinute("2.57")}));
    UIManager::Instance()->ClearPopupStack();
    ArenaInfoPopup::Open(2, {}, battle, false);
    EXPECT_EQ(TextsOf(Popup<ArenaInfoPopup>(), "idleRewardInfo"), QStringList{"hidden"});
    UIManager::Instance()->ClearPopupStack();

    // On the road itself, the box shows only the gold.
    QQmlComponent rowTemplate(&StartedGame::Engine());
    rowTemplate.setData("import Olvex.Screens\nArenaRow { width: 1000 }", {});
    auto* const row = Instantiate<TrophyRoadArenaView>(&rowTemplate, StartedGame::Window().contentItem());
    const auto* const box = row->property("battleRewardInfo").value<QQuickItem*>();
    const auto arena = std::make_shared<TrophyLevelDTO>();
    arena->No = 2;
    arena->Battle = battle;
    row->UpdateView(2, arena, 1);
    EXPECT_EQ(TextsOf(row, "battleRewardInfo"), QStringList{"100"});
    // A token the player can't have yet doesn't count as more.
    EXPECT_FALSE(box->property("hasMore").toBool());

    // At this level the token is unlocked. The row still shows only the gold, though it comes
    // last, and hints at the rest; the popup lists the four of them.
    m_Player->Economy->LevelRoad->UserLevel = 20;
    arena->Battle = {{TokenA, 1}, {TokenB, 2}, {Gem, 3}, {Gold, 4}};
    row->UpdateView(2, arena, 1);
    EXPECT_EQ(TextsOf(row, "battleRewardInfo"), QStringList{"4"});
    EXPECT_TRUE(box->property("hasMore").toBool());
    ArenaInfoPopup::Open(2, {}, arena->Battle, false);
    EXPECT_EQ(TextsOf(Popup<ArenaInfoPopup>(), "battleRewardInfo").size(), 4);
    Destroy(row);
}

}
