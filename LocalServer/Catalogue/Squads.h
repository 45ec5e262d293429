#pragma once

#include "Cards/DigitalCard.h"

#include <array>
#include <span>

namespace LocalServer {

using OlvexApp::Ability, OlvexApp::DigitalCard, OlvexApp::EDigitalCardPost;

struct Footballer
{
    struct Strength
    {
        int Attack;
        int Defense;
        int Assist;
    };

    QString Name;
    EDigitalCardPost Post;
    BattleEngine::CardRarity Rarity;
    int Energy;
    LocalServer::Footballer::Strength Strength;
    BattleEngine::PersonalAttribute PersonalAttribute;
    BattleEngine::TraitType Trait;
    std::optional<LocalServer::Ability> Ability{};
};

/// A club's footballers: first the goalkeeper, last the star.
struct Squad
{
    QString Club;
    /// The club's Persian name, which players see. `Club` is its id.
    QString Nickname;
    QString League;
    std::array<Footballer, 8> Footballers;
};

/// All clubs of the game. Each has its own way to play. A row's place is its id, which players' games keep.
/// Add new ones at the end.
std::span<const Squad> Squads();

}
