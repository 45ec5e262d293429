/*
 * Merges the cards of LessonCards.json into a copy of the player's catalogue. Each lesson card
 * looks for the most similar lender, takes over its identity and replaces it under its id. `m_Ids`
 * remembers which id each lesson card has received.
 */
#include "Tutorial/Scenario/LessonCards.h"

#include "Account/UserProfile.h"
#include "Settings/Assets.h"

namespace OlvexApp {

namespace {

struct LessonTeams
{
    std::vector<DigitalCard> Own;
    std::vector<DigitalCard> Opponents;
};
BOOST_DESCRIBE_STRUCT(LessonTeams, (), (Own, Opponents))

}

LessonCards::LessonCards(const UserProfile& player) : m_Catalogue(player.DigitalCards())
{
    std::set<int> owned;
    for (const auto& card : player.Library()) owned.insert(card->Id);
    std::vector<std::shared_ptr<const DigitalCard>> lenders;
    for (const auto& [id, card] : m_Catalogue) lenders.push_back(card);

    const auto add = [&](DigitalCard card, bool isOwn) {
        // Tuples compare from left to right: a card that the player owns beats one with the right
        // post, which beats one with the same id, and rarity decides last. Ownership doesn't count
        // for opponents.
        const auto likeness = [&](const auto& lender) {
            return std::tuple(isOwn && owned.contains(lender->Id), lender->Post == card.Post,
                              lender->Id == card.Id, lender->Rarity() == card.Rarity());
        };
        // Kept as the key of `m_Ids`, because `card.Id` is overwritten below.
        const int lessonCard = card.Id;
        const auto best = std::ranges::max_element(lenders, {}, likeness);
        if (best == lenders.end()) {
            // Its own id may belong to another card.
            while (m_Catalogue.contains(card.Id)) ++card.Id;
        } else {
            const DigitalCard& lender = **best;
            card.Id = lender.Id;
            card.Name = lender.Name;
            card.NameUnaccent = lender.NameUnaccent;
            card.Flag = lender.Flag;
            card.Club = lender.Club;
            card.League = lender.League;
            // Each lender serves once. Otherwise two lesson cards would share an id, and the later
            // would replace the earlier.
            lenders.erase(best);
        }
        m_Ids[lessonCard] = card.Id;
        m_Catalogue[card.Id] = std::make_shared<const DigitalCard>(std::move(card));
    };
    const auto teams = Assets::ReadSettings<LessonTeams>("LessonCards.json");
    // The player's team chooses first, before opponents can use up the cards that the player owns.
    for (const DigitalCard& card : teams.Own) add(card, true);
    for (const DigitalCard& card : teams.Opponents) add(card, false);
}

}
