/*
 * Checks the cell that shows a card: what it displays for known and unknown cards, how its shades
 * and badges combine, how it follows a bound model, and how it looks inside larger items. The
 * fixture puts a small catalogue in place of the global one and creates a cell from QML. Tests
 * change the cell or its model and compare the brightness and the marks as one short text. The
 * picture test at the end draws a menu of cells in different states.
 */
#include "Cards/DigitalCardItem.h"
#include "PictureTest.h"
#include "SceneSearch.h"
#include "Texts/RtlText.h"

using namespace BattleEngine;
using namespace testing;

namespace OlvexApp {

using enum DigitalCardItemViewModel::EFlag;

class CardCellTest : public GameTest
{
protected:
    CardCellTest()
    {
        Open("");
        const auto catalogue = std::make_shared<DigitalCard::Catalogue>();
        // The attack tells the two cards apart: 10 for card 1 and 20 for card 2.
        for (const int id : {1, 2})
            (*catalogue)[id] = std::make_shared<DigitalCard>(
                DigitalCard{.Id = id, .Name = "Libero", .Attack = 10 * id, .Club = "simorgh"});
        DigitalCard::CurrentCatalogue = catalogue;
        QQmlComponent cell(&StartedGame::Engine());
        cell.setData("import Olvex.UI\nCardCell {}", {});
        m_Cell = Instantiate<DigitalCardItem>(&cell, UIManager::Instance()->OverlayRoot);
    }
    // The catalogue is global and would otherwise stay for the tests that follow.
    ~CardCellTest() override { DigitalCard::CurrentCatalogue = nullptr; }

    /// The cell's brightness, from 0 to 1, and its visible marks.
    std::string Looks() const
    {
        // The overlay lies on the card as a shade, so an alpha of 0.64 leaves 0.36 and no shade
        // leaves 1. Two digits hide the rounding of the colour.
        const float light = 1 - m_Cell->property("overlay").value<QColor>().alphaF();
        std::string looks = QString::number(double(light), 'g', 2).toStdString();
        for (const char* const mark : {"$Obtained", "recentBadge", "seenBadge"}) {
            if (FindByName(m_Cell, QString::fromLatin1(mark))->isVisible()) looks += std::string(" ") + mark;
        }
        return looks;
    }
    int Attack() const { return m_Cell->property("attack").toInt(); }
    QString Figure() const { return FindComponent<RemotePicture>(m_Cell)->Address(); }

    DigitalCardItem* m_Cell;
};

TEST_F(CardCellTest, ShowsTheCardThatItWasLastGiven)
{
    EXPECT_EQ(m_Cell->CardID(), -1);
    // 23 differs from the 20 in the catalogue, so the test can see which of the two is shown.
    const CardInfoDto boosted{.DigitalCardId = 2, .AttackValue = 23};
    m_Cell->SetCard(1);
    EXPECT_EQ(Attack(), 10);
    m_Cell->SetCard(2, true, &boosted);
    // An id of -1 changes nothing: the cell keeps card 2 with its boosted attack.
    m_Cell->SetCard(-1);
    EXPECT_EQ(m_Cell->CardID(), 2);
    EXPECT_EQ(Attack(), 23);
    EXPECT_EQ(m_Cell->objectName(), "[2] Libero");
    EXPECT_EQ(Figure(), "digital-figures-mini/2.png");
}

TEST_F(CardCellTest, ShowsNoNumbersOfACardThatNobodyKnows)
{
    m_Cell->SetCard(1);
    m_Cell->SetCard(99);
    // The figure of card 1 must not stay behind on a card that isn't in the catalogue.
    EXPECT_EQ(Figure(), "");
    EXPECT_FALSE(m_Cell->GetPersonalAttribTransform()->parentItem()->isVisible());

    // With an info of its own, the same unknown card has numbers again, and its picture is
    // addressed by the id alone.
    const CardInfoDto info{.DigitalCardId = 99, .AttackValue = 7};
    m_Cell->SetCard(99, false, &info);
    EXPECT_EQ(Attack(), 7);
    EXPECT_EQ(Figure(), "digital-figures-mini/99.png");
}

TEST_F(CardCellTest, GetsItsFirstColorsBack)
{
    m_Cell->SetObtained(true);
    EXPECT_EQ(Looks(), "0.4 $Obtained");
    m_Cell->SetDarkOverlay(true);
    // The second call must not take the darkened colours for the first ones, or switching the
    // overlay off would bring those back.
    m_Cell->SetDarkOverlay(true);
    EXPECT_EQ(Looks(), "0.36 $Obtained");
    m_Cell->SetDarkOverlay(false);
    // Switching the overlay off leads to full light and not to the 0.4 from before, while the mark
    // stays.
    EXPECT_EQ(Looks(), "1 $Obtained");
}

TEST_F(CardCellTest, FollowsTheModelThatItIsBoundTo)
{
    std::vector<int> clicked;
    const auto click = [&](DigitalCardItemViewModel& model) { clicked.push_back(model.CardID); };
    const auto first = std::make_shared<DigitalCardItemViewModel>(1, click);
    const auto second = std::make_shared<DigitalCardItemViewModel>(2, click);
    m_Cell->Bind(first);
    // Set after binding, so the cell has to hear of the change.
    first->Set(Recent, true);
    EXPECT_EQ(Looks(), "1 recentBadge");

    // Set before binding, so the cell has to read the state that it finds.
    second->Set(DarkOverlay, true);
    m_Cell->Bind(second);
    EXPECT_EQ(m_Cell->CardID(), 2);
    EXPECT_EQ(Looks(), "0.36");
    first->Set(NotSeen, true);
    EXPECT_EQ(Looks(), "0.36") << "it has left the first one";

    second->Set(Hidden, true);
    // A change to a hidden model isn't drawn yet. The cell keeps 0.36 and catches up once the
    // model is shown again.
    second->Set(DarkOverlay, false);
    EXPECT_EQ(Looks(), "0.36");
    second->Set(Hidden, false);
    EXPECT_EQ(Looks(), "1");

    m_Cell->Button()->Press();
    EXPECT_EQ(clicked, std::vector{2});
    // The model outlives the cell here. A handler left in Changed would call into a cell that is
    // gone.
    Destroy(m_Cell);
    EXPECT_TRUE(second->Changed.IsEmpty());
}

TEST_F(CardCellTest, KeepsTheFootballersOfTheLibraryInTheLight)
{
    StartedGame::Window().resize(1080, 1920);
    // The content item is sized along with the window, so that a point in the scene is the same
    // pixel in the grabbed picture.
    StartedGame::Window().contentItem()->setSize({1080, 1920});
    QQmlComponent place(&StartedGame::Engine());
    place.setData("import Olvex.Screens\nLibraryCard { width: 300; height: 420 }", {});
    QQuickItem* const card = Instantiate(&place, UIManager::Instance()->OverlayRoot);
    auto* const cell = FindComponent<DigitalCardItem>(card);
    cell->SetCard(1);
    const auto colorAt = [&](double x, double y) {
        // A frame has to pass and the pictures have to be loaded first, or the colour of an
        // unfinished card would be read.
        Frames::Step(0);
        WaitUntil([=] { return !IsLoading(card); });
        return StartedGame::Window().grabWindow().pixelColor(card->mapToScene({x, y}).toPoint());
    };
    // Two points of the 300 by 420 card: one on the footballer, who must keep his colour, and one
    // on the ground beside him, which must darken.
    const QColor face = colorAt(150, 150), ground = colorAt(262, 200);
    cell->SetDarkOverlay(true);
    EXPECT_EQ(colorAt(150, 150), face);
    EXPECT_LT(colorAt(262, 200).value(), ground.value()) << "it is in the deck";
}

TEST_F(CardCellTest, ShowsLongNamesWholeInTheDeck)
{
    QQmlComponent strip(&StartedGame::Engine());
    strip.setData("import Olvex.Screens\nDeckStrip { width: implicitWidth }", {});
    auto* const cell = Instantiate<DigitalCardItem>(&strip, UIManager::Instance()->OverlayRoot);
    for (const QString name : {"Leo Rahmani", "Leo Papastathopoulos"}) {
        const auto card = std::make_shared<DigitalCard>(DigitalCard{.Id = 3, .Name = name});
        // Both names use id 3, so each gets a catalogue of its own.
        DigitalCard::CurrentCatalogue =
            std::make_shared<DigitalCard::Catalogue>(DigitalCard::Catalogue{{3, card}});
        cell->SetCard(3);

        const auto texts = cell->findChildren<RtlText*>();
        const auto text = std::ranges::find(texts, name, &RtlText::OriginalText);
        ASSERT_NE(text, texts.end());
        EXPECT_FALSE((*text)->truncated());
        EXPECT_LE((*text)->contentWidth(), (*text)->width()) << "it would lie on the energy";
    }
}

TEST_P(PictureTest, CardCells)
{
    OpenHome();
    auto* const menu = UIManager::Instance()->SetMenu("CardCellsMenu", false);
    auto card = DigitalCard::CurrentCatalogue->begin();
    int index = 0;
    for (QQuickItem* const place : menu->property("cells").value<QQuickItem*>()->childItems()) {
        auto* const cell = FindComponent<DigitalCardItem>(place);
        // Places without a cell are passed over and don't count in the index.
        if (!cell) continue;
        cell->SetCard(card->first);
        // Steps on by 7 cards for variety, so the catalogue has to hold more than 7 for each cell.
        std::advance(card, 7);
        cell->SetRecentBadge(index == 1);
        cell->SetSeenBadge(index == 2);
        if (index == 4) cell->SetDarkOverlay(true);
        if (index == 5) cell->SetObtained(true);
        if (index == 6) cell->SetCard(-7);
        // The iterator has already moved on, so this cell ends up with the card of the next place,
        // with a long name and two-digit values.
        if (index == 7) {
            CardInfoDto info = CardFace::InfoOf(*card->second);
            info.FootballerMetaDataDto.DisplayName = "عبدالرضا جهانبخش‌نیا";
            info.AttackValue = info.DefenseValue = 12;
            info.TraitTypes = TraitType::Fast;
            cell->SetCard(card->first, false, &info);
        }
        ++index;
    }
    Take("card-cells");
}

}
