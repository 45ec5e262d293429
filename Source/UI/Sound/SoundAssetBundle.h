#pragma once

#include "Sound/Sound.h"

#include <boost/describe/class.hpp>

#include <memory>
#include <vector>

namespace OlvexApp {

using SharedSound = std::shared_ptr<Sound>;

struct TutorialSounds
{
    SharedSound HighlightFocusSound;
    SharedSound HighlightMoveSound;
    SharedSound HighlightOutlineSound;
    SharedSound HighlightArrowSound;
    SharedSound DialogueOpenSound;
    SharedSound GroundSectionsOpenSound;
    SharedSound GroundSectionsArrowsSound;
    SharedSound GroundSectionsCloseSound;
    SharedSound IntroOpenSound;
    SharedSound IntroCompareSound;
    SharedSound IntroCloseSound;
};
BOOST_DESCRIBE_STRUCT(TutorialSounds, (),
                      (HighlightFocusSound, HighlightMoveSound, HighlightOutlineSound, HighlightArrowSound,
                       DialogueOpenSound, GroundSectionsOpenSound, GroundSectionsArrowsSound,
                       GroundSectionsCloseSound, IntroOpenSound, IntroCompareSound, IntroCloseSound))

struct BattleSlotSounds
{
    SharedSound CardSnapSound;
    SharedSound CardDropSound;
    SharedSound CardSwapSound;
};
BOOST_DESCRIBE_STRUCT(BattleSlotSounds, (), (CardSnapSound, CardDropSound, CardSwapSound))

struct BattleEndPopupSounds
{
    SharedSound WinSound;
    SharedSound LoseSound;
};
BOOST_DESCRIBE_STRUCT(BattleEndPopupSounds, (), (WinSound, LoseSound))

struct BattleBallSounds
{
    SharedSound GoalSound;
    SharedSound BooingSound;
    SharedSound HitGroundSound;
};
BOOST_DESCRIBE_STRUCT(BattleBallSounds, (), (GoalSound, BooingSound, HitGroundSound))

struct BattleSkillFlipPopupSounds
{
    SharedSound FlipSound;
    SharedSound CheeringSound;
    SharedSound BooingSound;
    SharedSound AcceptSound;
    SharedSound RejectSound;
};
BOOST_DESCRIBE_STRUCT(BattleSkillFlipPopupSounds, (),
                      (FlipSound, CheeringSound, BooingSound, AcceptSound, RejectSound))

struct BattleViewSounds
{
    SharedSound StadiumSound;
    SharedSound EndWhistle;
    SharedSound FoulWhistle;
    SharedSound FailedAbilitySound;
};
BOOST_DESCRIBE_STRUCT(BattleViewSounds, (), (StadiumSound, EndWhistle, FoulWhistle, FailedAbilitySound))

struct EconomyBarSounds
{
    SharedSound GemPurchasedSound;
    SharedSound ProgressSound;
};
BOOST_DESCRIBE_STRUCT(EconomyBarSounds, (), (GemPurchasedSound, ProgressSound))

struct ARCardOverlaySounds
{
    SharedSound VoiceSound;
};
BOOST_DESCRIBE_STRUCT(ARCardOverlaySounds, (), (VoiceSound))

struct CardSetOpeningPopupSounds
{
    SharedSound OpeningSound;
    SharedSound FlipSound;
    SharedSound SweepSound;
};
BOOST_DESCRIBE_STRUCT(CardSetOpeningPopupSounds, (), (OpeningSound, FlipSound, SweepSound))

struct ArenaLevelUpPopupSounds
{
    SharedSound NewArenaSound;
    SharedSound ProgressSound;
};
BOOST_DESCRIBE_STRUCT(ArenaLevelUpPopupSounds, (), (NewArenaSound, ProgressSound))

struct DailyRewardViewSounds
{
    SharedSound ClaimSound;
};
BOOST_DESCRIBE_STRUCT(DailyRewardViewSounds, (), (ClaimSound))

struct GalleryMenuSounds
{
    SharedSound BookOpenSound;
    SharedSound PageSound;
    SharedSound ManyPageSound;
};
BOOST_DESCRIBE_STRUCT(GalleryMenuSounds, (), (BookOpenSound, PageSound, ManyPageSound))

struct MatchMakingMenuSounds
{
    SharedSound MatchFoundSound;
};
BOOST_DESCRIBE_STRUCT(MatchMakingMenuSounds, (), (MatchFoundSound))

struct CodeScanPopupSounds
{
    SharedSound BeepSound;
};
BOOST_DESCRIBE_STRUCT(CodeScanPopupSounds, (), (BeepSound))

struct ShopMenuSounds
{
    SharedSound PurchaseSuccess;
};
BOOST_DESCRIBE_STRUCT(ShopMenuSounds, (), (PurchaseSuccess))

struct RedeemPopupSounds
{
    SharedSound IdleLoopSound;
};
BOOST_DESCRIBE_STRUCT(RedeemPopupSounds, (), (IdleLoopSound))

/// What the screens sound like. Each takes its own set.
struct SoundAssetBundle
{
    SharedSound GenericClick;
    OlvexApp::TutorialSounds TutorialSounds;
    OlvexApp::BattleSlotSounds BattleSlotSounds;
    OlvexApp::BattleEndPopupSounds BattleEndPopupSounds;
    OlvexApp::BattleBallSounds BattleBallSounds;
    OlvexApp::BattleSkillFlipPopupSounds BattleSkillFlipPopupSounds;
    OlvexApp::BattleViewSounds BattleViewSounds;
    OlvexApp::EconomyBarSounds EconomyBarSounds;
    OlvexApp::ARCardOverlaySounds ARCardOverlaySounds;
    OlvexApp::CardSetOpeningPopupSounds CardSetOpeningPopupSounds;
    OlvexApp::ArenaLevelUpPopupSounds ArenaLevelUpPopupSounds;
    OlvexApp::DailyRewardViewSounds DailyRewardViewSounds;
    OlvexApp::GalleryMenuSounds GalleryMenuSounds;
    OlvexApp::MatchMakingMenuSounds MatchMakingMenuSounds;
    OlvexApp::CodeScanPopupSounds CodeScanPopupSounds;
    OlvexApp::ShopMenuSounds ShopMenuSounds;
    OlvexApp::RedeemPopupSounds RedeemPopupSounds;

    std::vector<SharedSound> AllSounds() const;
};
BOOST_DESCRIBE_STRUCT(SoundAssetBundle, (),
                      (GenericClick, TutorialSounds, BattleSlotSounds, BattleEndPopupSounds, BattleBallSounds,
                       BattleSkillFlipPopupSounds, BattleViewSounds, EconomyBarSounds, ARCardOverlaySounds,
                       CardSetOpeningPopupSounds, ArenaLevelUpPopupSounds, DailyRewardViewSounds,
                       GalleryMenuSounds, MatchMakingMenuSounds, CodeScanPopupSounds, ShopMenuSounds,
                       RedeemPopupSounds))

}
