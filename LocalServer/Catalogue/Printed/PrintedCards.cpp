/*
 * Builds the catalogue of printed cards once and serves it as objects, as JSON and by code.
 * ClubCards adds the cards of one club, combining its squad with its page of texts, while CardsOf
 * makes the cards that belong to no club from their lists of pages. PrintedCards runs both and
 * then gives each card its video. The JSON and the index by code are derived from that catalogue
 * on first use and kept as well. Codes are the keys of the index, so each group and place must
 * stay unique.
 */
#include "Catalogue/Printed/PrintedCards.h"

#include "Catalogue/Printed/ClubPages.h"
#include "Catalogue/Printed/OtherPages.h"
#include "Catalogue/Squads.h"
#include "JsonHelper.h"

#include <QHash>

using namespace OlvexApp;

namespace LocalServer::Catalogue {

// Year 23, a rarity of value 1, group 2 and place 11 give X23A0211. The rarity picks a letter by
// its value, which must be 0 to 3. Group and place are padded to two digits, which keeps the codes
// equally long.
QString PrintedCardCode(int year, ECardRarity rarity, int group, int place)
{
    return QStringLiteral("X%1%2%3%4")
        .arg(year)
        .arg(QLatin1Char("BAPW"[int(rarity)]))
        .arg(group, 2, 10, QLatin1Char('0'))
        .arg(place, 2, 10, QLatin1Char('0'));
}

/// The cards of a group came out in different years.
static int YearOf(int number) { return 23 + number % 3; }

// Changes after every three numbers, while YearOf changes with each, so the first nine numbers get
// nine different pairs of year and rarity. Number 4 gives the value 1, and number 9 starts again
// at 0.
static ECardRarity RarityOf(int number) { return ECardRarity(number / 3 % 3); }

// Sets what all kinds of cards have in common. The caller fills in the rest.
template <class Kind>
static std::shared_ptr<Kind> CardOf(const QString& code, const QString& name, const QString& description)
{
    const auto card = std::make_shared<Kind>();
    card->Id = code;
    card->Name = name;
    card->Description = description;
    return card;
}

// Clubs, whose groups count from 1

namespace {

// Adds the cards of one club to a catalogue that it only refers to. The group is the position of
// the squad plus one, as in the club numbers of battle cards.
class ClubCards
{
public:
    ClubCards(int group, RestAPI::Cards::InfoResp& catalogue)
        : m_Group(group),
          m_Squad(Squads()[group - 1]),
          m_Page(PageOf(m_Squad.Club)),
          m_Catalogue(catalogue)
    {}

    // Places keep the codes of a club apart: 1 to 8 for the squad, 11 to 13 for coach, staff and
    // stadium, 21 for the national team and 31 and 32 for the special cards. The star therefore
    // appears four times.
    void Add() const
    {
        const int year = YearOf(m_Group);
        for (std::size_t i = 0; i < m_Page.Footballers.size(); ++i) {
            const Footballer& footballer = m_Squad.Footballers[i];
            // Battle rarities are one higher than the printed ones, hence the 1 taken off.
            AddFootballer(footballer, {year, ECardRarity(int(footballer.Rarity) - 1), int(i) + 1},
                          m_Page.Footballers[i]);
        }
        const Footballer& star = m_Squad.Footballers.back();
        AddFootballer(star, {23, ECardRarity::WorldCup, 21}, m_Page.WorldCup, ECardVariation::WorldCup);
        for (int i = 0; const SpecialPage& special : m_Page.Specials) {
            // The two special cards come out in years 24 and 25, at places 31 and 32.
            AddFootballer(star, {24 + i, ECardRarity::Premium, 31 + i}, special.Description,
                          special.Variation);
            ++i;
        }
        AddCoach({year, ECardRarity::Advanced, 11});
        AddStaff({year, ECardRarity::Basic, 12});
        AddStadium({year, ECardRarity::Basic, 13});
    }

private:
    struct Print
    {
        int Year;
        ECardRarity Rarity;
        int Place;
    };

    template <class Kind>
    std::shared_ptr<Kind> ClubCard(const Print& print, const QString& name, const QString& description) const
    {
        const auto card =
            CardOf<Kind>(PrintedCardCode(print.Year, print.Rarity, m_Group, print.Place), name, description);
        card->Flag = "ir";
        card->Club = m_Squad.Club;
        card->League = m_Squad.League;
        // If the star's special card is signed, so are the cards of the club's coach, staff and stadium.
        const ECardVariation special = m_Page.Specials.front().Variation;
        if (special == ECardVariation::Signature) card->Variation = special;
        return card;
    }

    // The footballer must be a reference into the squad itself, not a copy, because its address
    // tells its position and so its shirt number. All cards of the star, the last in the squad,
    // thus show the number 10.
    void AddFootballer(const Footballer& footballer, const Print& print, const QString& description,
                       ECardVariation variation = ECardVariation::None) const
    {
        static constexpr std::array shirtNumbers{1, 4, 5, 8, 6, 11, 9, 10};
        const auto card = ClubCard<PlayerCard>(print, footballer.Name, description);
        // Replaces whatever ClubCard has set, so a signed special card does not make the club's
        // other footballer cards signed. This must stay after the call of ClubCard.
        card->Variation = variation;
        card->PostName = EnumName(footballer.Post);
        card->ShirtNumber = shirtNumbers[&footballer - m_Squad.Footballers.data()];
        card->Scores = ScoresOf(footballer);
        m_Catalogue.Players->push_back(card);
    }

    /// Out of 100, from the much smaller numbers of a battle.
    static PlayerCardScores ScoresOf(const Footballer& footballer)
    {
        const auto [attack, defense, assist] = footballer.Strength;
        const bool isKeeper = footballer.Post == EDigitalCardPost::Goalkeeper;
        const int classes = int(footballer.Rarity);
        return {.Attack = 35 + 7 * attack,
                .Defense = (isKeeper ? 60 : 35) + 7 * defense,
                .Control = 60 + 10 * assist,
                .Overall = 55 + 8 * classes + attack + defense + assist};
    }

    void AddCoach(const Print& print) const
    {
        const CoachPage& page = m_Page.Coach;
        const auto card = ClubCard<CoachCard>(print, page.Name, page.Description);
        card->Tactic = page.Tactic;
        card->SpecialAbility = page.SpecialAbility;
        card->Formation = page.Formation;
        const auto [leadership, strategy, motivation] = page.Scores;
        // The last score is the average, rounded down: 80, 85 and 91 give 85.
        card->Scores = {leadership, strategy, motivation, (leadership + strategy + motivation) / 3};
        m_Catalogue.Coaches->push_back(card);
    }

    void AddStaff(const Print& print) const
    {
        const StaffPage& page = m_Page.Staff;
        const auto card = ClubCard<StaffCard>(print, page.Name, page.Description);
        card->JobTitle = page.JobTitle;
        card->Scores = {page.Scores.Vision, page.Scores.Organization, page.Scores.Budgeting};
        m_Catalogue.Staffs.push_back(card);
    }

    void AddStadium(const Print& print) const
    {
        const StadiumPage& page = m_Page.Stadium;
        const auto card = ClubCard<StadiumCard>(print, page.Name, page.Description);
        card->Scores = {page.Capacity, page.Opened};
        m_Catalogue.Stadiums.push_back(card);
    }

    // The order of these members matters: the page is looked up by the club of the squad, which
    // must be set before it.
    int m_Group;
    const Squad& m_Squad;
    const ClubPage& m_Page;
    RestAPI::Cards::InfoResp& m_Catalogue;
};

}

// All others

template <class Kind, class Page>
static std::vector<std::shared_ptr<Kind>> CardsOf(int group, std::span<const Page> pages,
                                                  void (*complete)(Kind& card, const Page& page))
{
    std::vector<std::shared_ptr<Kind>> cards;
    for (const Page& page : pages) {
        const int number = int(cards.size());
        cards.push_back(CardOf<Kind>(PrintedCardCode(YearOf(number), RarityOf(number), group, number + 1),
                                     page.Name, page.Description));
        complete(*cards.back(), page);
    }
    return cards;
}

// The averages are written as text in the pages and become decimals here.
static void Complete(RefereeCard& card, const RefereePage& page)
{
    card.Flag = "ir";
    card.Scores = {Decimal(page.RedCards), Decimal(page.YellowCards), Decimal(page.Penalties),
                   page.Decisiveness};
}

// Journals have nothing to add, but CardsOf calls a function for every kind.
static void Complete(JournalCard&, const JournalPage&) {}

static void Complete(BoosterCard& card, const BoosterPage& page) { card.Scores = {page.UseCount}; }

// True if the card is of one of the kinds or derived from one. A cast of a pointer gives null for
// other kinds instead of throwing.
template <class... Kinds>
static bool IsAnyOf(const Card& card)
{
    return (dynamic_cast<const Kinds*>(&card) || ...);
}

/// The name of the video that suits the card.
static QString FilmOf(const Card& card)
{
    if (const auto* const player = dynamic_cast<const PlayerCard*>(&card)) {
        if (player->Post() == EPlayerPost::Goalkeeper) return QStringLiteral("save");
        return player->Post() == EPlayerPost::Defender ? QStringLiteral("tackle") : QStringLiteral("goal");
    }
    if (IsAnyOf<CoachCard, StaffCard>(card)) return QStringLiteral("talk");
    if (IsAnyOf<RefereeCard>(card)) return QStringLiteral("tackle");
    // Journals and stadiums are left over here and get the film of the stadium, as would any new
    // kind of card.
    return IsAnyOf<BoosterCard>(card) ? QStringLiteral("goal") : QStringLiteral("stadium");
}

const RestAPI::Cards::InfoResp& PrintedCards()
{
    static const RestAPI::Cards::InfoResp catalogue = [] {
        RestAPI::Cards::InfoResp cards;
        // These two lists are optional and must exist before ClubCards adds to them.
        cards.Players.emplace();
        cards.Coaches.emplace();
        for (int group = 1; group <= int(Squads().size()); ++group) ClubCards(group, cards).Add();
        // Clubs take the groups from 1 upwards, so there may be at most 20 of them before their
        // groups meet these.
        cards.Referees = CardsOf<RefereeCard>(21, RefereePages(), &Complete);
        cards.Journals = CardsOf<JournalCard>(22, JournalPages(), &Complete);
        cards.Boosters = CardsOf<BoosterCard>(23, BoosterPages(), &Complete);
        // Comes last, when all lists are filled. The pointers share the cards with the catalogue,
        // so the links set here appear in it.
        for (const std::shared_ptr<Card>& card : cards.GetAllCards())
            card->VideoLink = "video/" + FilmOf(*card) + ".mp4";
        return cards;
    }();
    return catalogue;
}

const QByteArray& PrintedCardsJson()
{
    // Serialised once, which is enough because the catalogue is constant after it is built.
    static const QByteArray json = JsonHelper::SerializeUTF8(PrintedCards());
    return json;
}

const Card* FindPrintedCard(const QString& code)
{
    static const QHash<QString, std::shared_ptr<Card>> cards = [] {
        QHash<QString, std::shared_ptr<Card>> byCode;
        for (const std::shared_ptr<Card>& card : PrintedCards().GetAllCards()) byCode[card->Id] = card;
        return byCode;
    }();
    // An unknown code gives an empty pointer and so null. A card that is found stays valid after
    // the temporary copy is gone, because the static index shares its ownership.
    return cards.value(code).get();
}

}
