/*
 * Runs the VIP menu with its redeem, road and explanation pages. While enabled, it listens for
 * road updates and redeemed cards and plays its own music; disabling undoes this and announces a
 * visit in which something was redeemed. Road changes arrive through one handler, which Draw also
 * calls, and which decides whether the road should scroll when its page is next opened. The road
 * view stays empty until that page is first opened, so the handler has to cope with a view that
 * has no data.
 */
#include "Progression/Vip/VipRoadMenu.h"

#include "Analytics/Analytics.h"
#include "Cards/RoleCards.h"
#include "DeferredCall.h"
#include "Dispatcher.h"
#include "Economy/EconomyExtensions.h"
#include "Events/OutsideLinks.h"
#include "GameWindow.h"
#include "Manager/InteractionBlock.h"
#include "Manager/RedrawOnSync.h"
#include "Networking/RemoteConfig.h"
#include "Progression/Roads/RoadClaim.h"
#include "Random.h"
#include "Sound/SoundAssetBundle.h"
#include "Sound/SoundManager.h"

namespace OlvexApp {

static constexpr int VipMusic = 2;
static constexpr double MusicFade = 2;

void VipRoadMenu::OnCreated()
{
    m_VipRoadView->RewardClicked.Add({this, &VipRoadMenu::RewardClicked});
    m_PageGroup->ActiveStateChanged.Add({this, &VipRoadMenu::OnPageChanged});
    RedrawOnSync(this, &VipRoadMenu::Draw);
}

void VipRoadMenu::OnEnabled()
{
    EventHub<DataUpdatedEvent<VipRoad>>::Subscribe({this, &VipRoadMenu::OnVipRoadChange});
    EventHub<RedeemSucceedEvent>::Subscribe({this, &VipRoadMenu::OnRedeemSucceed});
    SoundManager::Instance()->PlayMusicSolo(VipMusic, MusicFade);
    Analytics::DesignEvent("Menu:Album:VIP:Opened");
    Draw();
    // While the menu begins to slide in.
    if (!m_Card3DView->Card3D()) DeferredCall::SkipFrames(this, 2, {this, &VipRoadMenu::ShowCard});
}

void VipRoadMenu::Draw()
{
    // After a logout there is no current profile, so the last one stays in use and the menu can
    // still read its economy and cards.
    if (const auto player = UserProfile::Current()) m_Player = player;
    OnVipRoadChange({m_Player->Economy->VipRoad});
}

void VipRoadMenu::OnDisabled()
{
    EventHub<DataUpdatedEvent<VipRoad>>::Unsubscribe({this, &VipRoadMenu::OnVipRoadChange});
    EventHub<RedeemSucceedEvent>::Unsubscribe({this, &VipRoadMenu::OnRedeemSucceed});
    SoundManager& sounds = *SoundManager::Instance();
    // The next screen may already have stopped the music.
    if (sounds.CurrentSoloMusicLine() != SoundManager::NoMusic)
        sounds.PlayMusicSolo(SoundManager::GeneralMusic, MusicFade);
    // The flag is cleared as it is read, so a later visit without a redeem doesn't publish the
    // event again.
    if (std::exchange(m_HadRedeem, false)) EventHub<VipRoadMenuClosedWithRedeem>::Publish({});
}

void VipRoadMenu::OnBackPressedCustomCode()
{
    // The player must stay while a code is being redeemed, to see what it brings.
    if (m_RedeemUI->IsRedeeming()) return;
    m_ExitAnimator->SetTrigger(QStringLiteral("Exit"));
    // Blocks taps during the exit animation.
    const auto block = std::make_shared<InteractionBlock>();
    // The lambda holds the block, so taps stay blocked until the delayed call has run and its
    // copies are gone.
    const auto leave = [this, block] {
        UIManager* const manager = UIManager::Instance();
        // The menu below is faded in only if this one was really popped.
        if (manager->PopMenu(this, false)) manager->CurrentMenu()->FadeIn();
        Analytics::DesignEvent("Menu:Album:VIP:Back Button");
    };
    DeferredCall::Delayed(this, m_ExitDelay, {this, leave});
}

// The pages

/// One of the newest premium cards, chosen at random, but never the very newest.
std::shared_ptr<const Card> VipRoadMenu::ChooseCard() const
{
    std::vector<std::shared_ptr<const Card>> cards;
    for (const auto& [code, card] : m_Player->Cards()) {
        // Cards of other kinds give a null pointer here and are passed over.
        const auto* const role = dynamic_cast<const RoleCard*>(card.get());
        if (role && role->HasRarity(ECardRarity::Premium)) cards.push_back(card);
    }
    // Highest id first, which puts the newest card at index 0.
    std::ranges::sort(cards, std::greater(), &Card::Id);
    const int count = std::min(int(cards.size()), 10);
    // The lower bound is included and the upper one isn't. With 25 cards the count is 10 and the
    // index runs from 1 to 9; with 2 cards it is 1. With fewer than 2 there is nothing besides the
    // newest, so no card is chosen.
    return count < 2 ? nullptr : cards[std::size_t(SharedRandom().bounded(1, count))];
}

void VipRoadMenu::ShowCard()
{
    const auto card = ChooseCard();
    if (!card) return;
    m_Card3DView->PlayEmbedded(card);
    GameWindow::AwaitPictures(m_Card3DView);
}

/// Fills the road before its page slides in.
void VipRoadMenu::OpenPage(int index)
{
    if (index == RoadPageIndex) m_VipRoadView->UpdateView(m_Player->Economy->VipRoad);
    m_TabTransition->GoToPage(index);
}

void VipRoadMenu::OnPageChanged(int pageIndex)
{
    if (pageIndex == AboutPageIndex) Analytics::DesignEvent("Menu:Album:VIP:Description:Opened");
    if (pageIndex == RoadPageIndex) {
        m_VipRoadView->UpdateView(m_Player->Economy->VipRoad);
        // Scrolls once for each time the flag was set, so going back and forth between pages keeps
        // the player's place on the road. The four frames let the view take in the data from the
        // line above first.
        if (std::exchange(m_AutoScroll, false))
            DeferredCall::SkipFrames(this, 4, {m_VipRoadView, &VipRoadView::ScrollToRewardOrScore});
        Analytics::DesignEvent("Menu:Album:VIP Roads:Opened");
    }
    const auto sounds = SoundManager::Instance()->GetSoundAssetBundle();
    // The first page reported after creation makes no click, because no page came before it. The
    // optional is tested for having a value, so page 0 counts as a previous page too.
    if (m_PreviousPageIndex && sounds && sounds->GenericClick) sounds->GenericClick->Play();
    m_PreviousPageIndex = pageIndex;
}

bool VipRoadMenu::HasShop() { return !RemoteConfig::GetString(QStringLiteral("link-olvexshop")).isEmpty(); }

void VipRoadMenu::OpenOlvexShop()
{
    Analytics::DesignEvent("Menu:Album:VIP:Description:Website button");
    OutsideLinks::Open(RemoteConfig::GetString(QStringLiteral("link-olvexshop")));
}

// The road

bool VipRoadMenu::HasClaimableReward() const
{
    return EconomyExtensions::HasClaimableReward(*m_Player->Economy->VipRoad);
}

void VipRoadMenu::OnVipRoadChange(const DataUpdatedEvent<VipRoad>& event)
{
    // Sent before the early return, because the mark for a waiting reward must also follow changes
    // while the road has not been opened.
    emit changed();
    const VipRoad shown = m_VipRoadView->Data();
    // Nothing has been drawn yet. OpenPage or OnPageChanged will fill the view, and its first
    // showing should scroll.
    if (!shown) {
        m_AutoScroll = true;
        return;
    }
    // Taken from the view before it is updated, to compare what the player last saw with the new
    // data.
    const int score = shown->UserCurrentScore;
    // A claimable reward beyond the score last shown. If that score was 100, a claimable reward at
    // 150 counts and one at 80 doesn't.
    const auto isAhead = [=](const auto& reward) {
        return reward->Status == ERewardStatus::Claimable && reward->Score > score;
    };
    // Once set, the flag stays set until the road page is opened, so an update without news
    // doesn't cancel an earlier one.
    if (event.Data->UserCurrentScore != score || std::ranges::any_of(event.Data->Rewards, isAhead))
        m_AutoScroll = true;
    m_VipRoadView->UpdateView(m_Player->Economy->VipRoad);
}

void VipRoadMenu::RewardClicked(RewardView* view)
{
    Dispatcher::Throttle(this, [this, view] { return Claim(view); });
}

Task<> VipRoadMenu::Claim(RewardView* view)
{
    // Copied before the wait; the level is worked out from it after the claim.
    const int score = view->Data()->Score;
    co_await ClaimTappedReward(ERoadType::Vip, view);
    // The claimed reward may have been the last one waiting, so the property has to be read again.
    emit changed();
    const int level = EconomyExtensions::GetRoadScoreLevel(*m_Player->Economy->VipRoad, score);
    Analytics::DesignEvent(QStringLiteral("Menu:Album:VIP Roads:%1:Claim Reward").arg(level));
}

}
