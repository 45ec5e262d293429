/*
 * Gathers the keys under which texts are looked up in the translation tables, as constants and as
 * functions that put a number or a name into a key. `StringHelper::Translate` and
 * `TranslateTemplate` take them. Nothing checks a key at compile time: one that the table lacks is
 * shown to the player as it stands, unless the caller gives a fallback. So a string here and its
 * row in the tables must change together, while a constant may be renamed freely. The constants
 * are `inline`, so all source files share one object for each.
 */
#pragma once

#include "EnumNames.h"

#include <QString>

/// The localisation ids that several screens share.
namespace OlvexApp::StringIds {

using namespace Qt::StringLiterals;

namespace Params {

// These are not ids but names of placeholders, to be paired with values for `TranslateTemplate`.
// The braces are part of the name: the closing one keeps {NUM} from matching inside {NUM1}, so the
// order of filling doesn't matter between them.
inline const QString Number = u"{NUM}"_s;
inline const QString Number1 = u"{NUM1}"_s;
inline const QString Number2 = u"{NUM2}"_s;
inline const QString Value = u"{VALUE}"_s;
inline const QString Type = u"{TYPE}"_s;

}

namespace Error {

inline const QString UnknownError = u"err_unknown"_s;
inline const QString AssetBundleDownloadFailContent = u"asset_bundle_download_fail_content"_s;

}

namespace GeneralTime {

// Not a whole id: `TranslateTimeSpanWithNames` appends the letters of the units that it shows,
// largest first. With its default of two parts, the tables need the endings "dh", "hm", "ms" and
// "s". Other numbers of parts need further rows, such as "dhm" for three.
inline const QString BaseKey = u"general_duration_"_s;
// The four letters serve twice: in lower case as the ending of the id, in upper case as the
// placeholder, here {D}. Changing one changes both.
inline const QString Day = u"d"_s;
inline const QString Hour = u"h"_s;
inline const QString Minute = u"m"_s;
inline const QString Second = u"s"_s;
// Used only for spans of a day or more. The template gets {DAY}, the number of days, and {TIME}, a
// clock such as "05:03:09". Shorter spans show the clock alone, without a template.
inline const QString DaysAndTime = u"general_duration_days_time"_s;
// Gets the same two placeholders as `DaysAndTime`, so both rows must use these names.
inline const QString DaysAndTimeShort = u"general_duration_days_time_short"_s;

}

namespace CardSetPurchasePopup {

inline const QString InfoExpContent = u"lbl_cardset_info_exp_content"_s;
inline const QString InfoRarityContent = u"lbl_cardset_info_rarity_content"_s;
inline const QString InsufficientBalanceDialogueTitle = u"cardset_insufficient_balance_dialogue_title"_s;
inline const QString InsufficientBalanceDialogueContent = u"cardset_insufficient_balance_dialogue_content"_s;

}

namespace DeckBuilder::LibraryCardAction {

inline const QString DeckIsNotSelected = u"msg_deck_select"_s;
inline const QString HasGoalKeeper = u"msg_deck_has_goalkeeper"_s;
inline const QString ReplaceGoalKeeper = u"msg_deck_replace_goalkeeper"_s;
inline const QString AlreadyInDeck = u"msg_deck_already_exist"_s;
inline const QString DeckIsFull = u"msg_deck_is_full"_s;
// Narrower than `DeckIsFull`, although the id itself says only "player".
inline const QString NonGoalKeeperDeckIsFull = u"msg_deck_player_is_full"_s;

}

namespace Battle {

inline const QString BattleHasNoRewardPromptTitle = u"battle_has_no_reward_prompt_title"_s;
inline const QString BattleHasNoRewardPromptContent = u"battle_has_no_reward_prompt_content"_s;
// Ids in this group share no prefix, so a search of the tables for "battle_" doesn't find them
// all.
inline const QString SkillFlipUndefended = u"lbl_undefended"_s;
inline const QString SkillFlipAttackerHasNoBall = u"battle_skillflip_attacker_has_no_ball"_s;
inline const QString BattleResetStateFailed = u"msg_resyncmatch_failed"_s;

}

namespace Lottery {

inline const QString CountDownFinished = u"lottery_count_down_finished"_s;
inline const QString WaitingForStart = u"lbl_wait_for_lottery"_s;
inline const QString WaitingForStartFilimoNotConnected = u"lottery_wait_for_start_filimo_not_connected"_s;
inline const QString WaitingForStartFilimoConnected = u"lottery_wait_for_start_filimo_connected"_s;
inline const QString WaitingForStartFilimoExpired = u"lottery_wait_for_start_filimo_expired"_s;
inline const QString RunningFilimoNotConnected = u"lottery_running_filimo_not_connected"_s;
inline const QString RunningFilimoExpired = u"lottery_running_filimo_expired"_s;
inline const QString YourChance = u"lottery_your_chance"_s;
inline const QString YourChancePlusGhost = u"lottery_your_chance_plus_ghost"_s;

}

namespace CrossLink {

inline const QString FilimoLinkSubmitButtonSent = u"link_filimo_submit_button_sent"_s;
inline const QString DigiKalaLinkSubmitButtonSent = u"link_digikala_submit_button_sent"_s;

}

namespace Device {

inline const QString CameraPermissionTitle = u"permission_camera_title"_s;
inline const QString CameraPermissionContent = u"permission_camera_content"_s;
inline const QString ArNotSupportedTitle = u"ar_not_supported_title"_s;
inline const QString ArNotSupportedContent = u"ar_not_supported_content"_s;
inline const QString ArNeedsInstallTitle = u"ar_needs_install_title"_s;
inline const QString ArNeedsInstallContent = u"ar_needs_install_content"_s;
inline const QString ArInstallingTitle = u"ar_installing_title"_s;
inline const QString ArInstallingContent = u"ar_installing_content"_s;

}

namespace Draft {

inline const QString DraftDeckSummaryTitle = u"draft_deck_summary_title"_s;
// This id is also the beginning of the next one. Search for the whole key when changing either;
// the same holds for `LostCount`, the captions and the timer labels below.
inline const QString PlayCount = u"draft_play_count"_s;
inline const QString PlayCountMaxed = u"draft_play_count_maxed"_s;
inline const QString LostCount = u"draft_lost_count"_s;
inline const QString LostCountMaxed = u"draft_lost_count_maxed"_s;
inline const QString UserRank = u"draft_user_rank"_s;
inline const QString UserScore = u"draft_user_score"_s;
inline const QString DraftingSelectOlvexCardHeader = u"draft_drafting_select_olvex_card_header"_s;
inline const QString DraftingSelectPremiumCardHeader = u"draft_drafting_select_premium_card_header"_s;
inline const QString DraftingSelectGkCardHeader = u"draft_drafting_select_gk_card_header"_s;
inline const QString DraftingSelectBucketHeader = u"draft_drafting_select_bucket_header"_s;
inline const QString RewardInfoItemTitle = u"draft_reward_info_item_header"_s;
inline const QString RewardInfoItemTitleSingleRank = u"draft_reward_info_item_header_single_rank"_s;
inline const QString ActiveStateCaption = u"draft_active_state_caption"_s;
inline const QString ActiveStateCaptionRoundMaxed = u"draft_active_state_caption_round_maxed"_s;
inline const QString ActiveStateCaptionLostMaxed = u"draft_active_state_caption_lost_maxed"_s;
inline const QString HomeButtonNotifResult = u"draft_home_notif_result"_s;
inline const QString HomeButtonNotifDrafting = u"draft_home_notif_drafting"_s;
inline const QString HomeButtonNotifInQueue = u"draft_home_notif_queue"_s;
inline const QString DraftDraftingRejectedTitle = u"draft_drafting_rejected_title"_s;
inline const QString DraftDraftingRejectedContent = u"draft_drafting_rejected_content"_s;
inline const QString DraftNotStartedDialogueTitle = u"draft_not_started_dialogue_title"_s;
inline const QString DraftNotStartedDialogueContent = u"draft_not_started_dialogue_content"_s;
inline const QString TimerLabelPreStart = u"draft_timer_label_pre_start"_s;
inline const QString TimerLabelRunning = u"draft_timer_label"_s;

}

namespace Offer {

inline const QString FinalPrice = u"offer_item_price_final"_s;
inline const QString PriceDiscount = u"offer_item_price_discount"_s;
inline const QString RemainingRewardCount = u"offer_item_remaining_reward_count"_s;

}

namespace Tutorial {

// Within this namespace, the name hides the function `CardPackName(tier, set)` further down. This
// one is a fixed id and takes no numbers.
inline const QString CardPackName = u"tutorial_card_set_pack_name"_s;
inline const QString CardPackDesc = u"tutorial_card_set_desc"_s;

}

namespace RewardPage {

inline const QString DefaultTitle = u"rewards_page_title"_s;
inline const QString ClaimProgress = u"rewards_page_claim_progress"_s;

}

namespace OlvexShow {

inline const QString SubscriptionExpired = u"olvexshow_menu_user_state_sub"_s;
inline const QString ActiveSub = u"olvexshow_menu_user_state_active"_s;
inline const QString UseRank = u"olvexshow_event_user_rank"_s;
inline const QString ButtonNotifOShowResult = u"olvexshow_button_notif_oshow_result"_s;
inline const QString ButtonNotifLotteryResult = u"olvexshow_button_notif_lottery_result"_s;
// The id ends in "start" where the constant says `New`, as does that of `ButtonNotifDraftNew`.
inline const QString ButtonNotifLotteryNew = u"olvexshow_button_notif_lottery_start"_s;
inline const QString ButtonNotifDraftResult = u"olvexshow_button_notif_draft_result"_s;
inline const QString ButtonNotifDraftNew = u"olvexshow_button_notif_draft_start"_s;
inline const QString WonPopupDesc = u"olvexshow_won_popup_desc"_s;
inline const QString FanSideHallenq = u"olvexshow_fan_hallenq_count"_s;
inline const QString FanSideZorvik = u"olvexshow_fan_zorvik_count"_s;
inline const QString FanCount = u"olvexshow_fan_count"_s;
// These two ids begin with "link_filimo", like the one in `CrossLink`, and not with "olvexshow"
// like the others here.
inline const QString FilimoLinkedTitle = u"link_filimo_success_title"_s;
inline const QString FilimoLinkedContent = u"link_filimo_success_content"_s;

}

namespace Vip {

inline const QString VipLevelName = u"vip_level_name"_s;

}

namespace DigitalCard {

inline const QString FormationTargetTeam = u"digicard_formation_target_team"_s;
inline const QString FormationTargetEnemy = u"digicard_formation_target_enemy"_s;
inline const QString PaDescription = u"digicard_pa_desc"_s;

}

inline const QString ClaimCountTemplate = u"lbl_claim_count"_s;
inline const QString FriendsInviteMessage = u"friends_invite_message"_s;
inline const QString WalletMismatch = u"wallet_mismatch"_s;
inline const QString UnlockAtLevel = u"unlock_at_level"_s;
inline const QString UnknownBattleScorerName = u"tut_unknown_battle_scorer_name"_s;
inline const QString GeneralLeveNumber = u"general_level_num"_s;
inline const QString NotEnoughResourcesTitle = u"not_enough_resources_title"_s;
inline const QString NotEnoughResourcesContent = u"not_enough_resources_content"_s;

// Ids that carry a number or a name.

QString ArenaName(int level);
// Tier 1 and set 12 give "card_pack_name_tier_01_pack_12": the set is the number after "pack".
QString CardPackName(int tier, int set);
// Takes the same numbers as `CardPackName`, so each pack needs a row for both ids.
QString CardPackDescription(int tier, int set);

namespace Detail {

// Does the work for the template below. As it takes a plain string, its body can stay in the
// source file. It puts the resource in lower case and pads the number to two digits.
QString ShopProductName(const QString& resource, int number);

}

// Accepts any enumeration that `EnumName` can name. If that gives "Gold", number 3 leads to
// "shop_product_name_gold_03". The name becomes part of the id, so renaming a value of the
// enumeration can call for a new row in the tables.
template <class ResourceType>
QString ShopProductName(ResourceType resource, int number)
{
    return Detail::ShopProductName(EnumName(resource), number);
}

namespace Gallery {

// Works like `ShopProductName`, but lowers the case here: a rarity named "Rare" gives
// "gallery_bookmark_rare". Each rarity that is passed in needs its own row.
template <class CardRarity>
QString GetRarityLocalizationKey(CardRarity rarity)
{
    return u"gallery_bookmark_"_s + EnumName(rarity).toLower();
}

}

}
