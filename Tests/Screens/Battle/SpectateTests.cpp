/*
 * Checks how a recorded match is watched: stepping through it, skipping in fast mode, and opening
 * it from a file. Record builds a match from a list of steps and saves it; Recorded loads such a
 * file again, so the menu is given what has been through saving and loading. Watch opens the menu
 * with that match and waits until the intro lets the viewer step. The tests then follow the menu's
 * position as text.
 */
#include "ApplicationPaths.h"
#include "Battle/BattleTest.h"
#include "Battle/MatchSpectate.h"
#include "Battle/Spectate/BattleSpectateMenu.h"
#include "Battle/Spectate/SpectatePopup.h"
#include "PictureTest.h"

#include <QTemporaryDir>

using namespace testing;

namespace OlvexApp {

/// Saves a recorded match that consists of these steps.
static void Record(std::vector<EMatchRecordType> steps, const QString& file)
{
    MatchSpectate match;
    match.Start = std::make_shared<MatchSpectate::Board>();
    match.Start->PlayerReconnectDtoA.PlayerId = 1;
    match.Start->PlayerReconnectDtoB.PlayerId = 2;
    match.End = std::make_shared<MatchEnd>();
    // The lists are optional members. Emplacing them gives push_back a list to add to, and a
    // record without steps still has its lists, though empty.
    match.StateChanged.emplace();
    match.GoalScored.emplace();
    match.SkillFlip.emplace();
    match.Feedbacks.emplace();
    match.AbilityTriggers.emplace();
    // Steps of these three kinds get an entry in their own list, in the order in which they occur.
    // The order across the kinds is kept by match.Record alone.
    for (const EMatchRecordType step : steps) {
        if (step == EMatchRecordType::StateChanged) match.StateChanged->push_back(match.Start);
        if (step == EMatchRecordType::GoalScored)
            match.GoalScored->push_back(std::make_shared<MatchGoalScored>(true));
        if (step == EMatchRecordType::SkillFlip)
            match.SkillFlip->push_back(std::make_shared<MatchSkillFlip>());
    }
    // The steps are moved away only now, as the loop above still reads them.
    match.Record = std::move(steps);
    match.Save(file);
}

static std::shared_ptr<MatchSpectate> Recorded(std::vector<EMatchRecordType> steps)
{
    // The folder is deleted with its file on return, after Load has made the result.
    const QTemporaryDir folder;
    Record(std::move(steps), folder.filePath("match.json"));
    return MatchSpectate::Load(folder.filePath("match.json"));
}

class SpectateTest : public BattleTest
{
protected:
    void Watch(std::vector<EMatchRecordType> steps)
    {
        m_Menu = BattleSpectateMenu::Open(Recorded(std::move(steps)));
        EXPECT_FALSE(CanStep()) << "first comes the intro";
        PlayUntil([this] { return CanStep(); });
    }
    bool CanStep() const { return Button("nextButton")->IsInteractable(); }
    BaseButton* Button(const char* name) const { return m_Menu->property(name).value<BaseButton*>(); }
    std::string Place() const { return m_Menu->property("nodeIndex").toString().toStdString(); }

    BattleSpectateMenu* m_Menu = nullptr;
};

TEST_F(SpectateTest, ShowsTheGoalsOfARecord)
{
    Watch({EMatchRecordType::GoalScored, EMatchRecordType::SkillFlip});
    // The count is two more than the steps: 2 steps make 4 here, and 3 steps make 5 in the next
    // test.
    EXPECT_EQ(Place(), "0 / 4");
    EXPECT_FALSE(m_Menu->property("board").value<BattleView*>()->UI->SurrenderButton->isVisible());
    Button("nextButton")->Press();
    EXPECT_EQ(Place(), "1 / 4");
    EXPECT_FALSE(CanStep());
    // The goal runs by itself once entered: stepping is blocked at 1 and possible again at 2,
    // without another press.
    PlayUntil([this] { return CanStep(); });
    EXPECT_EQ(Place(), "2 / 4");
    Button("nextButton")->Press();
    EXPECT_EQ(Place(), "3 / 4");
    // Place 3 of 4 is the last, since counting starts at 0.
    EXPECT_FALSE(CanStep());

    m_Menu->BackPressed();
    Answer(DialogPopup::Yes);
    EXPECT_EQ(Menu(), "HomeMenu");
}

TEST_F(SpectateTest, GoesFastFromStateToState)
{
    Watch({EMatchRecordType::SkillFlip, EMatchRecordType::StateChanged, EMatchRecordType::SkillFlip});
    m_Menu->setProperty("fastMode", true);
    Button("nextButton")->Press();
    // Fast mode skips the flip at 1 and stops at the state change, 2. From there the next stop is
    // the end, 4, past the flip at 3.
    EXPECT_EQ(Place(), "2 / 5");
    Button("prevButton")->Press();
    EXPECT_EQ(Place(), "0 / 5");
    Button("nextButton")->Press();
    Button("nextButton")->Press();
    EXPECT_EQ(Place(), "4 / 5");
}

TEST_F(SpectateTest, OpensARecordFromItsFile)
{
    QDir folder(ApplicationPaths::Data());
    folder.mkdir("spectate");
    folder.cd("spectate");
    Record({}, folder.filePath("match.json"));
    QFile broken(folder.filePath("broken.json"));
    ASSERT_TRUE(broken.open(QIODevice::WriteOnly) && broken.write("{") == 1);
    // Closing writes the buffered bracket to the disk before the popup reads the file.
    broken.close();

    const auto choose = [](const char* file) {
        // The popup is opened anew for each choice, because even a file that can't be read closes
        // it.
        const QQuickItem* const list = SpectatePopup::Open()->property("content").value<QQuickItem*>();
        for (QQuickItem* const row : list->childItems())
            if (row->property("text") == file) return static_cast<BaseButton*>(row)->Press();
        ADD_FAILURE() << file << " isn't there";
    };
    choose("broken.json");
    EXPECT_EQ(Menu(), "HomeMenu");
    EXPECT_FALSE(UIManager::Instance()->IsPopupOpen<SpectatePopup>());
    choose("match.json");
    EXPECT_EQ(Menu(), "BattleSpectateMenu");
    folder.removeRecursively();
}

TEST_P(PictureTest, Spectate)
{
    OpenHome();
    BattleSpectateMenu::Open(Recorded({EMatchRecordType::GoalScored}));
    Draw("spectate", 6);
}

}
