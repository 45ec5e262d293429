#include "Tutorial/Scenario/LessonCards.h"

#include "Account/UserProfile.h"
#include "Settings/Assets.h"

namespace OlvexApp {

namespace {

/// Cards without names and clubs.
struct LessonParts
{
    std::vector<DigitalCard> Own;
    std::vector<DigitalCard> Opponents;
};
BOOST_DESCRIBE_STRUCT(LessonParts, (), (Own, Opponents))

}

LessonCards::LessonCards(const UserProfile& player) : m_Catalogue(player.DigitalCards())
{
    std::vector<std::shared_ptr<const DigitalCard>> free;
    for (const auto& [id, card] : m_Catalogue) free.push_back(card);
    std::set<int> owned;
    for (const auto& card : player.Library()) owned.insert(card->Id);

    const auto fill = [&](DigitalCard part, bool isOwn) {
        const auto fitness = [&](const auto& card) {
            return std::tuple(isOwn && owned.contains(card->Id), card->Id == part.Id, card->Post == part.Post,
                              card->Rarity() == part.Rarity());
        };
        const auto fittest = std::ranges::max_element(free, {}, fitness);
        int& id = m_Ids[part.Id] = part.Id;
        if (fittest != free.end()) {
            const DigitalCard& card = **fittest;
            part.Id = id = card.Id;
            part.Name = card.Name;
            part.NameUnaccent = card.NameUnaccent;
            part.Flag = card.Flag;
            part.Club = card.Club;
            part.League = card.League;
            free.erase(fittest);
        }
        m_Catalogue[id] = std::make_shared<const DigitalCard>(std::move(part));
    };
    const auto parts = Assets::ReadSettings<LessonParts>("LessonCards.json");
    for (const DigitalCard& part : parts.Own) fill(part, true);
    for (const DigitalCard& part : parts.Opponents) fill(part, false);
}

}
