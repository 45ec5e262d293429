#include "Progression/Roads/ArenaLevelUpPopup.h"

#include "Account/UserProfile.h"
#include "Economy/EconomyExtensions.h"
#include "Economy/ResourceAnimationSettings.h"
#include "Layout/TransformHelper.h"
#include "Manager/UIManager.h"
#include "Motion/Tween.h"
#include "Progression/Roads/LevelName.h"
#include "Progression/Roads/Stadiums.h"
#include "Sound/SoundAssetBundle.h"
#include "Sound/SoundManager.h"

namespace OlvexApp {

Task<bool> ArenaLevelUpPopup::Open(Data data)
{
    auto* const popup = UIManager::Instance()->OpenPopup<ArenaLevelUpPopup>();
    return popup ? popup->Init(data) : NoCelebration();
}

/// Not stored, because the server's answers replace it, also while the popup is open.
static const RoadDTO<TrophyLevelDTO>& Road() { return *UserProfile::Current()->Economy->TrophyRoad; }

static std::shared_ptr<TrophyLevelDTO> ArenaOf(int trophies)
{
    return EconomyExtensions::GetRoadScoreLevelData(Road(), trophies);
}

double ArenaLevelUpPopup::CountDuration()
{
    return ResourceAnimationSettings::Singleton().resourceValueUpdateDuration;
}

Task<bool> ArenaLevelUpPopup::Init(Data data)
{
    const auto current = ArenaOf(data.CurrentTrophy), next = ArenaOf(data.NewTrophy);
    m_NewTrophy = data.NewTrophy;
    m_NextArena = next->No;
    m_EntranceBonus = next->EntranceBonusScore;
    m_CurrentStadium = Stadiums::Of(current->No);
    m_NextStadium = Stadiums::Of(next->No);
    m_NextArenaName = ArenaName(next->No);
    m_Bonus = QStringLiteral("+%1").arg(m_EntranceBonus);
    ShowCurrentProgress(data.CurrentTrophy);
    ShowImprovementsOf(current->No);
    m_Timeline->Play(m_EntranceBonus > 0 ? QStringLiteral("Bonus") : QStringLiteral("Normal"));
    return Begin();
}

void ArenaLevelUpPopup::ShowImprovementsOf(int arena)
{
    m_LevelName = LevelName(arena);
    emit changed();
}

static void Play(SharedSound ArenaLevelUpPopupSounds::*sound, int clip)
{
    const auto sounds = SoundManager::Instance()->GetSoundAssetBundle();
    if (sounds && sounds->ArenaLevelUpPopupSounds.*sound)
        (sounds->ArenaLevelUpPopupSounds.*sound)->Play(clip);
}

/// How much of the arena this score has completed, from 0 to 1.
static double ProgressOf(int score, const LevelDTO& arena)
{
    const bool isLast = arena.No == Road().Levels.back()->No;
    const int start = arena.StartScore, end = isLast ? Road().LastRoadScore() : arena.EndScore;
    if (score > end) return 1;
    return start == end ? 0 : std::clamp((score - start) / double(end - start), 0.0, 1.0);
}

void ArenaLevelUpPopup::ShowProgress(double& bar, int score)
{
    const auto arena = ArenaOf(score);
    m_Trophies = score;
    bar = ProgressOf(score, *arena);
    if (arena->No == m_NextArena && !std::exchange(m_HasArrived, true))
        Play(&ArenaLevelUpPopupSounds::NewArenaSound, 0);
    emit changed();
}

void ArenaLevelUpPopup::AnimateProgressForTrophyReward()
{
    Tween::Create(CountDuration())
        .SetDependency(this)
        .TweenProperty<int>(this, &ArenaLevelUpPopup::ShowCurrentProgress, m_Trophies, m_NewTrophy)
        .Play();
}

void ArenaLevelUpPopup::AnimateProgressForTrophyBonus()
{
    Play(&ArenaLevelUpPopupSounds::ProgressSound, 1);
    const auto count = [this] {
        Tween::Create(CountDuration())
            .SetDependency(this)
            .TweenProperty<int>(this, &ArenaLevelUpPopup::ShowNextProgress, m_Trophies,
                                m_NewTrophy + m_EntranceBonus)
            .Play();
    };
    FireAndForget(m_ResourceGatherEffect->Spawn(TransformHelper::WorldPosition(m_TrophySource),
                                                TransformHelper::WorldPosition(m_TrophyTarget),
                                                EScoreElement::Trophy, 1, {this, count}));
}

}
