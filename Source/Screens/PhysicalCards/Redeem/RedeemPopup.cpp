/*
 * Celebrates a redeemed card or pack with an animated show. Opening begins the popup's task, finds
 * the name of a show and lets BeginShow load its assets, build it from the template and start its
 * sound. From then on, messages drive the popup: those of the show reveal the cards of a pack and
 * the area for the final tap, and those of the skip cover speed the show up and slow it down
 * again. The tap plays the outros and closes the popup.
 */
#include "PhysicalCards/Redeem/RedeemPopup.h"

#include "Account/UserProfile.h"
#include "Bundles/AssetBundleDownloadManager.h"
#include "DeferredCall.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "Sound/BundleSound.h"

namespace OlvexApp {

/// How fast the show runs while it is skipped.
static constexpr double SkipSpeed = 100'000;

// Leave passes this as the name of a state, PlayOutro as a trigger, hence the different places
// among the arguments.
static const QString Outro = QStringLiteral("Outro");

// Opening

template <class Show>
Task<bool> RedeemPopup::OpenFor(Show show)
{
    auto* const popup = UIManager::Instance()->OpenPopup<RedeemPopup>();
    if (!popup) return NoCelebration();
    // Has to come before the show: without assets, BeginShow closes the popup at once, and the
    // caller's task must exist by then.
    const Task<bool> end = popup->Begin();
    show(popup);
    return end;
}

Task<bool> RedeemPopup::Open(SingleCardRedeem redeemed, const QString& forceAnimation)
{
    return OpenFor([&](RedeemPopup* popup) { popup->ShowCard(std::move(redeemed.Card), forceAnimation); });
}

Task<bool> RedeemPopup::Open(const MultiPackRedeem& redeemed)
{
    return OpenFor([&](RedeemPopup* popup) { popup->ShowPack(redeemed); });
}

void RedeemPopup::OnCreated()
{
    SetActive(m_SkipButton, false);
    SetActive(m_SkipCover, false);
    SetActive(m_UserTap, false);
    SetActive(m_PhysicalMulti, false);
    m_SkipButton->OnClick.Add({this, &RedeemPopup::Skip});
    m_SkipMessages->OnMessage.Add({this, &RedeemPopup::OnSkipMessage});
    m_UserTap->OnClick.Add({this, &RedeemPopup::Leave});
    m_IdleSound = BundleSound(&SoundAssetBundle::RedeemPopupSounds, &RedeemPopupSounds::IdleLoopSound);
}

void RedeemPopup::OnDestroyed()
{
    if (m_IdleSound) m_IdleSound->Stop();
    // m_Assets is null if no show was found, and a show may come without a sound of its own.
    if (m_Assets && m_Assets->Sound) m_Assets->Sound->Stop();
    CelebrationPopup::OnDestroyed();
}

// The show

void RedeemPopup::ShowCard(std::shared_ptr<const Card> card, QString animation)
{
    const auto rules = AssetBundleDownloadManager::Instance()->GetRedeemAssetBundle();
    // A name from the caller goes first. If there are no rules either, the name stays empty, and
    // BeginShow closes the popup.
    if (animation.isEmpty() && rules) animation = rules->GetSingleCardAnimationName(*card);
    if (BeginShow(animation)) m_Show->ShowCard(std::move(card));
}

void RedeemPopup::ShowPack(const MultiPackRedeem& pack)
{
    const auto rules = AssetBundleDownloadManager::Instance()->GetRedeemAssetBundle();
    const QString animation = rules ? rules->GetMultiCardAnimationName(pack.SubType) : QString();
    // This kind of pack is shown as one card, so its inner cards aren't listed. If the rules gave
    // no name, ShowCard looks for one that fits the card.
    if (pack.SubType == EMultiRedeemSubType::MagicTwin) return ShowCard(pack.PackCard, animation);
    if (!BeginShow(animation)) return;

    for (const auto& card : pack.InnerCards) m_InnerCards += card->PhysicalFrontImageAddr();
    if (m_InnerCards.size() > MostInnerCards) {
        Log::Warning(QStringLiteral("[RedeemPopup] Pack %1 has %2 cards, of which %3 are shown.")
                         .arg(pack.PackId)
                         .arg(m_InnerCards.size())
                         .arg(MostInnerCards));
        // Of 12 cards the first 9 remain. The cut comes after the warning, which needs the full
        // number.
        m_InnerCards.resize(MostInnerCards);
    }
    // They appear at the end of the show, so they needn't make its first frame late.
    DeferredCall::SkipFrames(this, 1, {this, &RedeemPopup::innerCardsChanged});
}

// After false the popup is already closing and m_Show is still null, so callers must not go on
// with the show.
bool RedeemPopup::BeginShow(const QString& animation)
{
    m_Assets = animation.isEmpty() ? nullptr : RedeemFeedbackAssets::Load(animation);
    if (!m_Assets) {
        Log::Warning("no feedback assets for -> " + animation);
        Close();
        return false;
    }
    SetSkippable(animation);
    m_Show = Instantiate<RedeemFeedbackItem>(m_ShowTemplate, m_Stage);
    m_Show->SetLook(m_Assets->Look);
    m_Show->Messages()->OnMessage.Add({this, &RedeemPopup::OnShowMessage});
    PlaySounds();
    return true;
}

void RedeemPopup::PlaySounds()
{
    // Without a sound of its own, the show starts with the idle loop. Otherwise the loop waits for
    // the animation, and the handle lets Skip call off that wait.
    if (!m_Assets->Sound) return PlayIdleSound();
    m_Assets->Sound->Play();
    m_IdleSoundWait =
        DeferredCall::WaitForAnimation(this, m_Show->GetAnimator(), {this, &RedeemPopup::PlayIdleSound});
}

void RedeemPopup::PlayIdleSound()
{
    if (m_IdleSound) m_IdleSound->Play();
}

void RedeemPopup::OnShowMessage(const QString& message)
{
    if (message == QLatin1String("DisplayMultiCard")) SetActive(m_PhysicalMulti, true);
    if (message != QLatin1String("Finished")) return;
    // A show that ends before the skip delay is over would otherwise get its skip button
    // afterwards.
    m_SkipButtonWait.Stop();
    SetActive(m_SkipButton, false);
    SetActive(m_UserTap, true);
}

// Skipping

/// Each player has to see a show once, and may skip it from then on.
void RedeemPopup::SetSkippable(const QString& animation)
{
    const int player = UserSession::Current() ? UserSession::Current()->IntExternalId() : 0;
    const QString key = "redeem-skippable-" + animation;
    // The mark is set as the first show begins, not when it ends, so a show that was broken off
    // counts as well. It is kept per player and animation; without a session, the player is 0.
    if (!Storage::UserPref::GetBool(player, key)) {
        Storage::UserPref::SetBool(player, key, true);
        return;
    }
    m_SkipButtonWait =
        DeferredCall::Delayed(this, m_SkipDelay, {this, [this] { SetActive(m_SkipButton, true); }});
}

void RedeemPopup::Skip(BaseButton*)
{
    SetActive(m_SkipButton, false);
    SetActive(m_SkipCover, true);
    // In this case PlaySounds has already started the idle loop, and there is nothing to change.
    if (!m_Assets->Sound) return;
    m_Assets->Sound->Stop();
    // The loop starts right below, so the pending wait must not start it a second time.
    m_IdleSoundWait.Stop();
    PlayIdleSound();
}

void RedeemPopup::OnSkipMessage(const QString& message)
{
    if (message == QLatin1String("SkipMid")) m_Show->GetAnimator()->SetSpeed(SkipSpeed);
    if (message != QLatin1String("SkipEnd")) return;
    // The same animator plays the outro later, which would flash by at the skipping speed.
    m_Show->GetAnimator()->SetSpeed(1);
    SetActive(m_SkipCover, false);
}

// The player goes on

void RedeemPopup::Leave(BaseButton*)
{
    // A second tap during the outro would start it again.
    m_UserTap->SetInteractable(false);
    if (m_Show->NoOutroAnimation) return Close();
    // When the cards of a pack are on the screen, they leave first, and the outro of the show
    // follows.
    if (!m_PhysicalMulti->isVisible()) return PlayOutro();
    DeferredCall::WaitForAnimation(this, m_PhysicalMultiAnimator, {this, &RedeemPopup::PlayOutro}, Outro, {},
                                   0.5);
}

void RedeemPopup::PlayOutro()
{
    DeferredCall::WaitForAnimation(this, m_Show->GetAnimator(), {this, &RedeemPopup::Close}, {}, Outro);
}

}
