/*
 * The common part of the rows for friends, search results and requests. Init stores the player,
 * and the properties are derived from that record when they are read. Name, code and avatar share
 * one change signal, and the online status has its own, fed by Init and by status events. The row
 * also animates its face in and out, and can challenge the other player to a friendly match
 * through an optional button.
 */
#include "Social/FriendListItemBase.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "EventHub.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "Motion/Tween.h"
#include "Scene.h"
#include "Social/FriendsPopup.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

using EStatus = MatchMakeRequestResult::EMatchRequestStatus;

// Derived rows that override this must call it, or they miss changes of the online status.
void FriendListItemBase::OnCreated()
{
    EventHub<OnlineStatusChangedEvent>::Subscribe({this, &FriendListItemBase::OnlineStatusChanged});
}

void FriendListItemBase::Init(std::shared_ptr<FriendItem> item)
{
    // Compared before the old record is replaced. The first Init has no old record and so always
    // counts as a change.
    const bool looksTheSame = m_Friend && m_Friend->Name == item->Name && m_Friend->Avatar == item->Avatar &&
                              m_Friend->FriendCode == item->FriendCode;
    m_Friend = std::move(item);
    SetStatus(m_Friend->IsOnline);
    if (!looksTheSame) emit changed();
}

QString FriendListItemBase::FriendCode() const
{
    return StringHelper::Translate(QStringLiteral("lbl_fc"))
        .replace("{VALUE}", m_Friend ? m_Friend->FriendCode : QString());
}

QString FriendListItemBase::AvatarAddress() const
{
    const auto player = UserProfile::Current();
    if (!player || !m_Friend) return {};
    const auto isTheirs = [this](const auto& avatar) { return avatar->Id == m_Friend->Avatar; };
    const auto found = std::ranges::find_if(player->Avatars, isTheirs);
    // The friend record holds just an avatar id, so the image comes from the profile's list of
    // avatars. An unknown id gives an empty address.
    return found == player->Avatars.end() ? QString() : (*found)->ImageAddr();
}

void FriendListItemBase::OnlineStatusChanged(const OnlineStatusChangedEvent& event)
{
    // Each row receives the events of all players and picks out its own.
    if (m_Friend && m_Friend->UserId == event.UserId) SetStatus(event.IsOnline);
}

void FriendListItemBase::SetStatus(bool isOnline)
{
    if (std::exchange(m_IsOnline, isOnline) != isOnline) emit statusChanged();
}

// Movement

Animator* FriendListItemBase::GetAnimator()
{
    // Created on first use, so rows that are never animated don't need an animator.
    if (!m_Animator) m_Animator = Instantiate<Animator>(m_Motion, m_Face);
    return m_Animator;
}

void FriendListItemBase::AnimateEnter() { GetAnimator()->Play(QStringLiteral("Enter")); }

void FriendListItemBase::AnimateExit(const QString& state, Handler<> onComplete)
{
    setEnabled(false);
    // From here on SetInSight leaves the face alone, so that scrolling can't hide or show it in
    // the middle of the exit.
    m_IsLeaving = true;
    // A face that is out of sight gets no animator; the row then just shrinks.
    Tween::Create(0.3)
        .SetDependency(this)
        .PlayAnimator(IsActiveSelf(m_Face) ? GetAnimator() : nullptr, state)
        .TweenSizeDelta(this, QSizeF(width(), 0))
        .Call(onComplete)
        .Play();
}

void FriendListItemBase::SetInSight(bool isInSight)
{
    if (!m_IsLeaving && IsActiveSelf(m_Face) != isInSight) SetActive(m_Face, isInSight);
}

// A friendly match

static void FollowChallenge(int deck, const MatchMakeRequestResult& result)
{
    QString event;
    if (result.Status == EStatus::Success) event = QStringLiteral("Start");
    if (result.Status == EStatus::InvalidDeck) event = QStringLiteral("IncompleteDeck");
    if (result.Status == EStatus::Rejoin) event = QStringLiteral("Rejoin");
    // Any other status is neither reported nor closes the popup.
    if (event.isEmpty()) return;
    Analytics::DesignEvent(QStringLiteral("Matchmaking:Friendly:%1:%2").arg(event).arg(deck));
    // With an invalid deck the player stays in the friends popup, while a started or rejoined
    // match closes it.
    if (result.Status != EStatus::InvalidDeck) UIManager::Instance()->ClosePopup<FriendsPopup>();
}

void FriendListItemBase::SetBattleButton(BaseButton* button)
{
    m_BattleButton = button;
    if (button) button->OnClickThrottle.Add(this, &FriendListItemBase::Challenge);
}

Task<> FriendListItemBase::Challenge(BaseButton*)
{
    Analytics::DesignEvent("Menu:FriendList:FriendOptions:SendMatchmakeRequest");
    const auto player = UserProfile::Current();
    // Reported counting from 1, so deck id 0 appears as 1.
    const int deck = player->ActiveDeckPreset()->DeckId + 1;
    const int friendId = m_Friend->UserId;
    // This lambda and the next capture copies and not the row, so they don't depend on it while
    // the request runs.
    const MatchMakingMenu::MatchRequest request = [=] {
        return player->BattleMakerChannel->RequestFriendlyMatch(friendId);
    };
    const auto follow = [deck](const MatchMakeRequestResult& result) { FollowChallenge(deck, result); };
    co_await MatchMakingMenu::RequestMatch(request, follow, friendId);
}

}
