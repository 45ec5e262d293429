#pragma once

#include "Contracts/AbilityDto.h"
#include "RichText.h"

#include <memory>

namespace BattleEngine {

struct FootballerMetaDataDto
{
    QString DisplayName{};
    int ClubId = 0;
    int LeagueId = 0;
    int NationalTeamId = 0;
    BattleEngine::CardRarity CardRarity{};

    void OnDeserialized() { OlvexApp::RichText::MakePlain(DisplayName); }
};
BOOST_DESCRIBE_STRUCT(FootballerMetaDataDto, (), (DisplayName, ClubId, LeagueId, NationalTeamId, CardRarity))

/// What is printed on a card: it never changes during a battle.
struct CardInfoDto
{
    /// The id in the card catalogue.
    int DigitalCardId = 0;
    BattleEngine::PersonalAttribute PersonalAttribute{};
    int DeployEnergyCost = 0;
    int AttackValue = 0;
    int DefenseValue = 0;
    int AssistValue = 0;
    TraitType TraitTypes{};
    BattleEngine::FootballerMetaDataDto FootballerMetaDataDto{};
    std::optional<BattleEngine::AbilityDto> AbilityDto{};

    QString ToString() const;
};
BOOST_DESCRIBE_STRUCT(CardInfoDto, (),
                      (DigitalCardId, PersonalAttribute, DeployEnergyCost, AttackValue, DefenseValue,
                       AssistValue, TraitTypes, FootballerMetaDataDto, AbilityDto))

/// Shared by every record and card that shows it; null while the card is hidden from the viewer.
using SharedCardInfo = std::shared_ptr<const CardInfoDto>;

}
