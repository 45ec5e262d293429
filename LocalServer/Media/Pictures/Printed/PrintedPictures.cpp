/*
 * Builds a table from picture addresses to sizes and drawing functions, without painting anything
 * yet. `Album` goes through the catalogue once and makes a `CardFront` for each printed card. From
 * there, `AddRole` adds what cards of a club have in addition, and `AddSides` enters the front,
 * the back and the thumbnail. The functions run later and keep references to cards and clubs, so
 * these have to live as long as the table.
 */
#include "Media/Pictures/Printed/PrintedPictures.h"

#include "Catalogue/Catalogue.h"
#include "Catalogue/Printed/PrintedCards.h"
#include "Catalogue/Printed/PrintedCodes.h"
#include "Media/Pictures/Footballer.h"
#include "Media/Pictures/Outline.h"
#include "Media/Pictures/Printed/CardBack.h"
#include "Media/Pictures/Printed/CardFront.h"
#include "Media/Pictures/Printed/Flag.h"
#include "Media/Pictures/Printed/Stadium.h"
#include "Media/Pictures/Printed/Things.h"

using namespace OlvexApp;

namespace LocalServer {

/// Cuts the corners round, which `CardFront` doesn't. Leaves out the kind, since a thumbnail is so small that
/// the name needs its place, too.
static void DrawThumbnail(QPainter& painter, CardFront front)
{
    // `front` is a copy, so the full-size picture keeps its kind.
    front.Kind.clear();
    QPainterPath card;
    card.addRoundedRect(QRectF(0, 0, 100, 140), 7, 7);
    Within(painter, card, [&] { front.Draw(painter); });
}

static QString PostOf(const PlayerCard& card)
{
    switch (card.Post()) {
    case EPlayerPost::Forward: return QStringLiteral("مهاجم");
    case EPlayerPost::Defender: return QStringLiteral("مدافع");
    case EPlayerPost::Midfielder: return QStringLiteral("هافبک");
    case EPlayerPost::Goalkeeper: return QStringLiteral("دروازه‌بان");
    }
    // An unknown post gives an empty kind, and the name then fills the whole plate.
    return {};
}

/// The footballer who poses with players who have no card yet. He wears the game's own shirt.
static void DrawHost(QPainter& painter)
{
    DrawFootballer(
        painter,
        {.Club = &Club::Game(),
         .Look = {.Skin = ESkin::Wheat, .Hair = EHair::Quiff, .Eyes = EEyes::Happy, .Mouth = EMouth::Laugh},
         .Pose = EPose::ThumbUp});
}

namespace {

class Album
{
public:
    Album()
    {
        const RestAPI::Cards::InfoResp& cards = Catalogue::PrintedCards();
        for (const auto& card : *cards.Players) Add(*card);
        for (const auto& card : *cards.Coaches)
            AddOfficial(*card, QStringLiteral("مربی"), EOutfit::Coach, card->Scores.Overall);
        // Staff have no score here, so the default of 0 leaves out the badge.
        for (const auto& card : cards.Staffs) AddOfficial(*card, card->JobTitle, EOutfit::Staff);
        for (const auto& card : cards.Stadiums) Add(*card);
        for (const auto& card : cards.Referees) Add(*card);
        AddThings(cards.Journals, QStringLiteral("رسانه"), Things::Journals);
        AddThings(cards.Boosters, QStringLiteral("تقویتی"), Things::Boosters);
        for (const Catalogue::PrintedCode& code : Catalogue::PrintedCodes())
            if (code.Worth.Type == ERedeemType::Multi) AddTwins(code.Worth);
        // Scripts/make-built-in-pictures puts these two into the client.
        Pictures["viewer/back.jpg"] = {{500, 700}, &DrawCommonBack};
        Pictures["viewer/host.png"] = {{500, 700}, &DrawHost};
    }

    std::map<QString, PrintedPicture> Pictures;

private:
    // Fills in what all cards have. The rest keeps its defaults: no club, score or series, and
    // upright. `DrawFigure` is still empty and must be set before the front is drawn, since
    // calling an empty function throws an exception.
    static CardFront FrontOf(const Card& card, const QString& kind)
    {
        return {.Name = card.Name, .Year = card.Year(), .Rarity = card.Rarity(), .Kind = kind};
    }

    /// The footballer as on the battle card.
    static Person PersonFor(const QString& footballer)
    {
        // `footballer` must be exactly the name of a card in `Catalogue::Cards()`, since the
        // result of the search is used directly.
        return Person::OnCard(std::ranges::find(Catalogue::Cards(), footballer, &DigitalCard::Name)->Id);
    }

    void Add(const PlayerCard& card)
    {
        CardFront front = FrontOf(card, PostOf(card));
        Person person = PersonFor(card.Name);
        // Changes just the figure's shirt. The crest on the card is still that of the player's
        // club, which `AddRole` sets.
        if (card.Variation == ECardVariation::WorldCup) person.Club = &Club::National();
        front.DrawFigure = [person](QPainter& painter) { DrawFootballer(painter, person); };
        front.Score = card.Scores.Overall;
        front.Series = Series::Of(card.Variation);
        AddRole(card, front);
    }

    void AddOfficial(const RoleCard& card, const QString& kind, EOutfit outfit, int score = 0)
    {
        CardFront front = FrontOf(card, kind);
        const Person person = Person::Official(card.Name, Club::Named(card.Club), outfit);
        front.DrawFigure = [person](QPainter& painter) { DrawFootballer(painter, person); };
        front.Score = score;
        front.Series = Series::Of(card.Variation);
        AddRole(card, front);
    }

    void Add(const StadiumCard& card)
    {
        CardFront front = FrontOf(card, QStringLiteral("ورزشگاه"));
        const Club& club = Club::Named(card.Club);
        // Refers to the club itself and not to the local name, so it stays valid after this method
        // returns, as long as the club exists.
        front.DrawFigure = [&club](QPainter& painter) { DrawStadium(painter, club); };
        front.Series = Series::Of(card.Variation);
        AddRole(card, front);
    }

    void Add(const RefereeCard& card)
    {
        CardFront front = FrontOf(card, QStringLiteral("داور"));
        const Person person = Person::Official(card.Name, Club::Referees(), EOutfit::Referee);
        front.DrawFigure = [person](QPainter& painter) { DrawFootballer(painter, person); };
        // Goes straight to `AddSides`, so a referee's card has no crest, and no separate pictures
        // of figure and flag.
        AddSides(card, front);
    }

    template <class Cards, std::size_t Count>
    void AddThings(const Cards& cards, const QString& kind, const std::array<Things::Thing, Count>& things)
    {
        // If there are more cards than drawings, the drawings start again: with nine of them, the
        // tenth card gets the first one.
        for (std::size_t i = 0; i < cards.size(); ++i) {
            CardFront front = FrontOf(*cards[i], kind);
            front.DrawFigure = [draw = things[i % Count]](QPainter& painter) {
                // The things are drawn around their own middle. This puts it at (50, 64) of the
                // figure's area, a little above the centre.
                painter.translate(50, 64);
                painter.scale(1.2, 1.2);
                draw(painter);
            };
            AddSides(*cards[i], front);
        }
    }

    /// Some packs are a card themselves, which shows both footballers.
    void AddTwins(const RestAPI::Cards::RedeemResp& pack)
    {
        if (pack.SubType != EMultiRedeemSubType::MagicTwin) return;
        const auto card = std::make_shared<MultiCard>(pack.CardId);
        // The first code of a pack has already made its pictures. A second card would only replace
        // them.
        if (Pictures.contains(card->PhysicalFrontImageAddr())) return;
        // The function for the back keeps a reference to the card, so it must outlive this method.
        // The pointer also keeps the card at its address when the vector grows.
        m_Packs.push_back(card);
        // `More` must not be empty, and its first and last entries must be printed cards, since
        // both results are used directly.
        const QString left = Catalogue::FindPrintedCard(pack.More.front())->Name;
        const QString right = Catalogue::FindPrintedCard(pack.More.back())->Name;
        // Takes the first word of each name, so "A B" and "C D" become "A و C".
        card->Name = left.section(' ', 0, 0) + QStringLiteral(" و ") + right.section(' ', 0, 0);
        card->Description = QStringLiteral(
            "یه کارت، دو تا بازیکن؛ چشم‌بسته هم همدیگه رو پیدا "
            "می‌کنن.");

        CardFront front = FrontOf(*card, QStringLiteral("دو بازیکن"));
        front.DrawFigure = [twins = std::array{PersonFor(left), PersonFor(right)}](QPainter& painter) {
            painter.translate(-16, 16);
            painter.scale(0.82, 0.82);
            for (const Person& twin : twins) {
                painter.save();
                DrawFootballer(painter, twin);
                painter.restore();
                // Counts in the scaled units and adds to the first position: the second player
                // starts at about (28.3, 22.6), to the right of the first and a little lower, and
                // covers him where they overlap.
                painter.translate(54, 8);
            }
        };
        front.Series = &Series::Twins();
        AddSides(*card, front);
    }

    /// A card of a club also has pictures of its figure and its flag.
    void AddRole(const RoleCard& card, CardFront& front)
    {
        front.Club = &Club::Named(card.Club);
        front.IsWide = card.IsWide();
        // `front` has to be complete by now, since the pictures get copies of it.
        AddSides(card, front);
        Pictures[card.FigureImageAddr()] = {{500, 700}, front.DrawFigure};
        // Three pixels for each unit of the flag, which is 100 by 66.
        Pictures[card.FlagImageAddr()] = {{300, 198}, &DrawFlag};
    }

    void AddSides(const Card& card, CardFront front)
    {
        Pictures[card.PhysicalFrontImageAddr()] =
            Side(front.IsWide, [front](QPainter& painter) { front.Draw(painter); });
        Pictures[card.PhysicalBackImageAddr()] =
            Side(front.IsWide,
                 [&card, isWide = front.IsWide](QPainter& painter) { DrawCardBack(painter, card, isWide); });
        // Thumbnails are upright even for wide cards. This comes after both sides, which have
        // already copied the old value.
        front.IsWide = false;
        Pictures[card.ThumbnailAddr()] = {{300, 420},
                                          [front](QPainter& painter) { DrawThumbnail(painter, front); }};
    }

    /// Expects `draw` to draw a wide side 140 wide, and scales it to 100 like all pictures.
    template <class Draw>
    static PrintedPicture Side(bool isWide, Draw draw)
    {
        // Both shapes get 7.5 pixels for each unit of the card. A wide side has 10.5 pixels for
        // each unit of the picture, and the scale of 100 / 140 brings that back to 7.5.
        if (!isWide) return {{750, 1050}, draw};
        return {{1050, 750}, [draw](QPainter& painter) {
                    painter.scale(100 / 140.0, 100 / 140.0);
                    draw(painter);
                }};
    }

    /// The functions in `Pictures` refer to these cards.
    std::vector<std::shared_ptr<const Card>> m_Packs;
};

}

const std::map<QString, PrintedPicture>& PrintedPictures()
{
    // Built at the first call and kept until the program ends, so the returned reference stays
    // valid. Later changes to the catalogue don't add pictures.
    static const Album album;
    return album.Pictures;
}

}
