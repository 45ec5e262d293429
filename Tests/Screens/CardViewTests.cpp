/*
 * Checks how cards and their texts look: numbers and their colors, the mark of an exhausted card,
 * pictures, and icons inside text. The card tests spawn QML views from one shared card record,
 * change their state, step frames and read properties back. Two tests look at drawn pixels
 * instead. The icon tests walk through the members of enums, so a new member without a readable
 * icon fails here.
 */
#include "Battle/BattleSettings.h"
#include "Cards/AbilityDescription.h"
#include "Cards/CardIcons.h"
#include "Cards/DigitalCardView.h"
#include "Cards/IconTags.h"
#include "Cards/TaggedText.h"
#include "EnumNames.h"
#include "GameTest.h"
#include "LoadingPictures.h"
#include "SceneSearch.h"
#include "Texts/Localization.h"
#include "Widgets/RemotePicture.h"

#include <QImageReader>
#include <QPainter>
#include <QQmlFile>

using namespace BattleEngine;
using namespace testing;

namespace OlvexApp {

class CardViewTest : public GameTest
{
protected:
    // Attack 5 and defense 4 are the values against which later changes count as raised or
    // lowered. A test that needs another base sets it in `m_Info` before it spawns a view.
    CardViewTest()
    {
        Open("");
        m_Info->DigitalCardId = 7;
        m_Info->AttackValue = 5;
        m_Info->DefenseValue = 4;
        m_Info->FootballerMetaDataDto = {.DisplayName = "Libero", .CardRarity = CardRarity::Premium};
    }

    // `file` completes the resource name, so "Ground" loads GroundCardView.qml. The view is placed
    // under the overlay root.
    DigitalCardView* Spawn(const char* file)
    {
        const QUrl address(QStringLiteral("qrc:/qt/qml/Olvex/UI/%1CardView.qml").arg(file));
        return DigitalCardView::Spawn(nullptr, m_Info, address, UIManager::Instance()->OverlayRoot);
    }

    // Pass(0.3) takes three steps, but Pass(1) takes eleven, because ten tenths add up to slightly
    // less than 1 in doubles.
    static void Pass(double seconds)
    {
        for (double time = 0; time < seconds; time += 0.1) Frames::Step(0.1);
    }

    std::shared_ptr<CardInfoDto> m_Info = std::make_shared<CardInfoDto>();
};

static std::string TextOf(const QQuickItem* item)
{
    return item->property("originalText").toString().toStdString();
}
static QColor ColorOf(const QQuickItem* item) { return item->property("color").value<QColor>(); }

TEST_F(CardViewTest, ColorsNumbersByWhatABattleMadeOfThem)
{
    const BattleSettings& settings = BattleSettings::Get();
    DigitalCardView* const card = Spawn("Ground");
    const QQuickItem* const attack = card->GetAttackStatText();
    const QQuickItem* const defense = card->GetDefenseStatObj();
    const auto expect = [](const QQuickItem* number, const char* text, const QString& color) {
        EXPECT_EQ(TextOf(number), text);
        EXPECT_EQ(ColorOf(number), QColor(color));
    };
    expect(attack, "5", settings.WhiteColor);
    card->UpdateAttackOrDefenseStat(12, true);
    expect(attack, "12", settings.GreenColor);
    expect(defense, "4", settings.WhiteColor);
    // Both numbers are now one below the record's 5 and 4, hence red.
    card->UpdateStats(4, 3);
    expect(attack, "4", settings.RedColor);
    expect(defense, "3", settings.RedColor);
    // An empty value leaves its number alone, so defense stays 3 and red. With the last flag set,
    // the 4 is shown in white although the record says 5.
    card->UpdateStats(4, {}, {}, true);
    expect(attack, "4", settings.WhiteColor);
    expect(defense, "3", settings.RedColor);
    card->SetData(nullptr, m_Info);
    expect(defense, "4", settings.WhiteColor);
}

/// How many times green begins anew in the picture, from its top to its foot.
static int GreenParts(const QImage& picture)
{
    // A row is green when one of its pixels has green more than 40 above both red and blue, so
    // white and grey do not count. Shapes side by side share their rows and count as one part, as
    // the two digits of 11 do.
    int parts = 0;
    bool wasGreen = false;
    for (int y = 0; y < picture.height(); ++y) {
        bool isGreen = false;
        for (int x = 0; x < picture.width(); ++x) {
            const QColor color = picture.pixelColor(x, y);
            isGreen |= color.green() - std::max(color.red(), color.blue()) > 40;
        }
        parts += isGreen && !wasGreen;
        wasGreen = isGreen;
    }
    return parts;
}

TEST_F(CardViewTest, KeepsARaisedNumberApartFromItsArrow)
{
    StartedGame::Window().resize(1080, 1920);
    StartedGame::Window().contentItem()->setSize({1080, 1920});
    // With a base of 1, the values 7, 4 and 11 are all raised, so each is drawn in green.
    m_Info->AttackValue = 1;
    for (const char* const file : {"Ground", "Hand", "Inspect"}) {
        DigitalCardView* const card = Spawn(file);
        const QQuickItem* const number = card->GetAttackStatText()->parentItem();
        for (const int attack : {7, 4, 11}) {
            card->UpdateAttackOrDefenseStat(attack, true);
            Frames::Step(0);
            WaitUntil([=] { return !IsLoading(card); });
            const QRect place = number->mapRectToScene(number->boundingRect()).toRect();
            // Number and arrow make two parts only if a row without green lies between them. If
            // they touched, the count would be 1.
            EXPECT_EQ(GreenParts(StartedGame::Window().grabWindow().copy(place)), 2) << file << ' ' << attack;
        }
        Destroy(card);
    }
}

TEST_F(CardViewTest, KeepsTheMarkOfACardThatIsExhaustedAgain)
{
    DigitalCardView* const card = Spawn("Ground");
    const QQuickItem* const mark = card->property("exhaustedMark").value<Component*>()->Host();
    const auto strength = [&] { return mark->property("strength").toDouble(); };
    EXPECT_FALSE(mark->isVisible());
    card->SetExhausted(true);
    Pass(1);
    EXPECT_EQ(strength(), 1);

    card->SetExhausted(false);
    Pass(0.3);
    const double faded = strength();
    EXPECT_THAT(faded, AllOf(Gt(0), Lt(1)));
    card->SetExhausted(true);
    // A step of zero seconds lets the view update without moving the fade on, so the strength must
    // still be about what it was.
    Frames::Step(0);
    EXPECT_NEAR(strength(), faded, 0.01) << "it comes back from where it is";
    Pass(2);
    EXPECT_TRUE(mark->isVisible());
    EXPECT_EQ(strength(), 1);

    card->SetExhausted(false);
    Pass(2);
    EXPECT_FALSE(mark->isVisible());
}

TEST_F(CardViewTest, RecoversWhileNobodySeesIt)
{
    DigitalCardView* const card = Spawn("Ground");
    const QQuickItem* const mark = card->property("exhaustedMark").value<Component*>()->Host();
    // The card is hidden either shortly after its recovery begins or before it. In both cases the
    // mark must be gone as soon as the card is shown again, with no further step that could finish
    // the fade.
    for (const bool isHiddenFirst : {false, true}) {
        card->SetExhausted(true);
        Pass(1);
        if (isHiddenFirst) SetActive(card, false);
        card->SetExhausted(false);
        Frames::Step(0.1);
        SetActive(card, false);
        Pass(1);
        SetActive(card, true);
        EXPECT_FALSE(mark->isVisible());
    }
}

TEST_F(CardViewTest, DrawsACardThatTheCatalogueLacks)
{
    for (const char* const file : {"Ground", "Hand", "Inspect"}) {
        DigitalCardView* const card = Spawn(file);
        EXPECT_EQ(card->objectName(), "[7] Libero");
        EXPECT_EQ(card->property("cardFrame").value<QQuickItem*>()->property("rarity"), 2);
        EXPECT_EQ(TextOf(card->GetDefenseStatObj()), "4");
        auto* const figure = FindComponent<RemotePicture>(card);
        EXPECT_EQ(figure->Address(), "digital-figures/7.png");
        // Loading has to end even though no picture is found, and the source then stays empty.
        WaitUntil([&] { return !figure->IsLoading(); });
        EXPECT_TRUE(figure->source().isEmpty());
    }
}

TEST_F(CardViewTest, KeepsTheLookOfItsSide)
{
    DigitalCardView* const card = Spawn("Ground");
    card->setProperty("showsStatAsAssist", true);
    card->SetState(DigitalCardView::EState::Attacker);
    EXPECT_EQ(TextOf(card->GetAttackStatText()), "+5");
    EXPECT_EQ(TextOf(card->GetDefenseStatObj()), "4");
    // The plus sign belongs to the attacker's state and goes with it, while `side` keeps the value
    // it got there.
    const QVariant look = card->property("side");
    card->SetState(DigitalCardView::EState::Normal);
    EXPECT_EQ(card->property("side"), look);
    EXPECT_EQ(TextOf(card->GetAttackStatText()), "5");
}

// The URL is turned into a path that the image reader can open. canRead then checks for a
// supported format without decoding the whole picture.
static bool IsDrawn(const QUrl& icon) { return QImageReader(QQmlFile::urlToLocalFileOrQrc(icon)).canRead(); }

// `E` cannot be deduced from `find`, so callers have to name it. A member called "None" needs no
// icon.
template <class E, class Find>
static void ExpectIcons(Find find)
{
    for (const EnumMember& member : EnumMembers<E>())
        EXPECT_TRUE(QString(member.Name) == "None" || IsDrawn(find(E(member.Value)))) << member.Name;
}

TEST(CardIcons, AreThereForEverythingThatCardsCanDo)
{
    const auto find = [](auto value) { return CardIcons::Of(value); };
    ExpectIcons<TraitType>(find);
    ExpectIcons<PersonalAttribute>(find);
    ExpectIcons<MyTeamRelative>([](auto mates) { return CardIcons::Of({true, {}, mates, {}}); });
    ExpectIcons<EnemyTeamRelative>([](auto enemies) { return CardIcons::Of({false, {}, {}, enemies}); });
    ExpectIcons<Positional>([](auto place) { return CardIcons::Of({true, place, {}, {}}); });
    ExpectIcons<Positional>([](auto place) { return CardIcons::Of({false, place, {}, {}}); });
    EXPECT_TRUE(CardIcons::Of(PersonalAttribute::None).isEmpty());
    EXPECT_TRUE(CardIcons::Of(AbilityTargetingDto()).isEmpty());
}

TEST(IconTags, TakeTheirBracketsWithThem)
{
    using Pieces = std::vector<IconTags::Piece>;
    const QUrl stun = CardIcons::OfTag("fn-Stun");
    const QUrl time = CardIcons::OfTag("gn-Time");
    // Brackets turned outwards right around a tag go with it, while those of ")2(" stay. Words and
    // icons alternate, and the words at both ends are kept even when empty.
    EXPECT_EQ(IconTags::Split(")<sprite name=fn-Stun>( <b>)2( )<sprite name=gn-Time>("),
              (Pieces{{""}, {{}, stun}, {" <b>)2( "}, {{}, time}, {""}}));
    // Here only one bracket touches the tag, and it stays. The name may also stand in quotes.
    EXPECT_EQ(IconTags::Split("(2)<sprite name=\"fn-Stun\">"), (Pieces{{"(2)"}, {{}, stun}, {""}}));
    EXPECT_EQ(IconTags::Split("1 < 2"), Pieces{{"1 < 2"}});
}

/// Tries all texts that the game has about cards.
TEST_F(CardViewTest, FindsTheIconOfEveryTag)
{
    using namespace AbilityDescription;
    ResultOf(Localization::Instance()->LoadTranslations());
    QStringList texts;
    for (const char* const name :
         {"Attack", "Defense", "Fast", "PhaseFast", "Energy", "PA", "SkillFlip", "Time"})
        texts += GetIconTag("gn", name);
    const auto describe = [&](TriggerType trigger, FunctionType function, const AbilityTargetingDto& target) {
        texts += ResolveAbility(1, {{trigger, 1}, {function, target, 2, 3}});
    };
    // Each enum is tried on its own while the other parts are held fixed: triggers with Stun,
    // functions with OnUse, places with Exhaust for both teams.
    for (const EnumMember& trigger : EnumMembers<TriggerType>())
        describe(TriggerType(trigger.Value), FunctionType::Stun, {});
    for (const EnumMember& function : EnumMembers<FunctionType>())
        describe(TriggerType::OnUse, FunctionType(function.Value), {true, Positional::All, {}, {}});
    for (const EnumMember& place : EnumMembers<Positional>())
        for (const bool isOwn : {true, false})
            describe(TriggerType::OnUse, FunctionType::Exhaust, {isOwn, Positional(place.Value), {}, {}});
    for (const EnumMember& trait : EnumMembers<TraitType>().subspan(1))
        texts += ResolveTrait(TraitType(trait.Value), 3);
    for (const EnumMember& attribute : EnumMembers<PersonalAttribute>().subspan(1))
        texts += ResolvePaDesc(PersonalAttribute(attribute.Value), 3);
    // "$$" and "^^" stand for brackets in these texts. They are replaced before the split, so that
    // Split meets the brackets next to the tags.
    texts.replaceInStrings("$$", ")").replaceInStrings("^^", "(");

    for (const QString& text : texts) {
        EXPECT_TRUE(text.contains("<sprite"));
        for (const auto& [words, icon] : IconTags::Split(text)) {
            EXPECT_FALSE(words.contains("<sprite")) << words.toStdString();
            EXPECT_TRUE(icon.isEmpty() || IsDrawn(icon)) << icon.toString().toStdString();
        }
    }
}

/// Red letters on both sides of a blue icon.
TEST_F(CardViewTest, DrawsAnIconWhereTheTextHasIt)
{
    QQmlComponent text(&StartedGame::Engine());
    text.setData("import Olvex.UI\nIconText { width: 400; color: '#ff0000'; sharpness: 1; pixelsPerUnit: 1 }",
                 {});
    auto* const item = Instantiate<TaggedText>(&text, UIManager::Instance()->OverlayRoot);
    item->SetText("پاس ۲ و ۳ )<sprite name=gn-Defense>( دفاع");
    QImage picture(400, int(item->height()), QImage::Format_RGB32);
    picture.fill(Qt::black);
    QPainter painter(&picture);
    item->paint(&painter);

    std::vector<int> letters, icon;
    // Columns are scanned from left to right, so both lists are sorted, and their front and back
    // are the leftmost and rightmost columns. The checks below rely on that order. The thresholds
    // leave out pixels where a color fades into the black ground.
    for (int x = 0; x < picture.width(); ++x) {
        for (int y = 0; y < picture.height(); ++y) {
            const QColor color = picture.pixelColor(x, y);
            if (color.red() > 200 && color.blue() < 50) letters.push_back(x);
            if (color.blue() > 200 && color.red() < 150) icon.push_back(x);
        }
    }
    // Reading the front or back of an empty list is undefined, so the test stops here if either
    // color is absent.
    ASSERT_FALSE(letters.empty() || icon.empty());
    const auto isCovered = [&](int x) { return x >= icon.front() && x <= icon.back(); };
    EXPECT_TRUE(std::ranges::none_of(letters, isCovered));
    EXPECT_TRUE(letters.front() < icon.front() && icon.back() < letters.back());
}

}
