/*
 * Plays the opening of packs as one flow. UpdateView starts Prepare, which stores the server's
 * answer in m_Result, and meanwhile lets the pack enter. Reveal then builds a tween that pauses
 * after each card until GoOn resumes it, while FillCollection adds the cells of the final view
 * during those pauses. The end of the tween, or a skip, leads to ShowCollection, and Leave closes
 * the popup. m_CardIndex is shared by the steps and points to the next card that is not yet
 * revealed.
 */
#include "Collection/Packs/CardSetOpeningPopup.h"

#include "Collection/Packs/CardSets.h"
#include "FrameWait.h"
#include "Frames.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "Sound/SoundManager.h"
#include "Sprite.h"

namespace OlvexApp {

/// In real seconds. The waiting sign stays at least so long, so that the player understands it.
static constexpr double ShortestWait = 2.5;
/// The last cards of a pack appear with `states` 0, 1 and 2, all cards before them with 0.
static constexpr int LastCards = 3;

Task<> CardSetOpeningPopup::OpenAsync(CardSetDtoExtended cardSet, Task<CardPacksClaimDTO> answer)
{
    auto* const popup = UIManager::Instance()->OpenPopup<CardSetOpeningPopup>();
    if (!popup) return {};
    FireAndForget(popup->UpdateView(std::move(cardSet), std::move(answer)));
    return popup->m_Finish.GetTask();
}

void CardSetOpeningPopup::OnCreated()
{
    m_NextCardButton->OnClick.Add({this, &CardSetOpeningPopup::GoOn});
    // Destroying the tween runs its destroy action, ShowCollection, so a skip ends in the same
    // place as the last card.
    m_SkipButton->OnClick.Add({this, [this](BaseButton*) { m_Tween.Destroy(); }});
    m_ContinueButton->OnClick.Add({this, &CardSetOpeningPopup::Leave});
    m_CollectionView->OnItemClicked.Add(&CardSets::Inspect);
    m_NextCardButton->SetInteractable(false);
    SetActive(m_SkipButton, false);
    SetActive(m_WaitingSign, false);
    SetActive(m_CollectionViewRoot, false);
    SetActive(m_CollectionSeparator, false);
    m_MusicInterruption.emplace();
    // No card waits for its sound.
    for (Sound* const sound : findChildren<Sound*>()) FireAndForget(sound->Preload());
}

void CardSetOpeningPopup::OnDestroyed()
{
    Popup::OnDestroyed();
    m_MusicInterruption.reset();
    // Set here and not in Leave, so that the caller of OpenAsync also goes on when a failed answer
    // closes the popup.
    m_Finish.SetResult();
}

void CardSetOpeningPopup::Play(SharedSound CardSetOpeningPopupSounds::*sound) const
{
    const auto sounds = SoundManager::Instance()->GetSoundAssetBundle();
    if (!sounds) return;
    if (const SharedSound& one = sounds->CardSetOpeningPopupSounds.*sound)
        SoundManager::Instance()->Play(one.get(), m_SoundIndex);
}

// Until the answer is there

Task<> CardSetOpeningPopup::UpdateView(CardSetDtoExtended cardSet, Task<CardPacksClaimDTO> answer)
{
    CardSets::Report(cardSet, false, "Opened");
    // There are three sets of sounds, so a tier index of 5 uses the last one, 2.
    m_SoundIndex = std::clamp(cardSet.TierIndex, 0, 2);
    m_Pack = PackFace::Of(cardSet);
    emit packChanged();
    // Started before the animation and awaited after it, so that the pictures can load while the
    // pack enters.
    const Task<> preparation = Prepare(answer);

    m_PackAnimator->SetParameter("level", cardSet.SetIndex);
    m_PackAnimator->SetTrigger(QStringLiteral("Enter_Pack"));
    // The state is checked along with the time, because right after the trigger the animator may
    // still report the time of the state before.
    co_await FrameUntil([this] {
        return m_PackAnimator->CurrentState() == QLatin1String("Enter") &&
               m_PackAnimator->NormalizedTime() >= 0.99;
    });
    if (!answer.IsDone()) co_await WaitFor(answer);
    // `UserEconomy` waits for the same answer, and tells the player.
    if (answer.IsFailed()) {
        Close();
        co_return;
    }
    // Reveal reads m_Result, which Prepare fills. The answer being done doesn't mean that Prepare
    // has already gone on.
    co_await preparation;
    Reveal();
    co_await FillCollection();
}

Task<> CardSetOpeningPopup::WaitFor(Task<CardPacksClaimDTO> answer)
{
    SetActive(m_WaitingSign, true);
    const double start = Frames::RealTime();
    co_await FrameUntil([=] { return answer.IsDone(); });
    if (answer.IsFailed()) co_return;
    // Fills up the shortest wait: an answer after 1 s leaves 1.5 s to go. After 4 s the rest is
    // negative, and nothing is left to wait for.
    co_await FrameSeconds(start + ShortestWait - Frames::RealTime(), FrameClock::Real);
    m_ResponseWaitingAnimator->Play(QStringLiteral("TTC_Outro"));
}

Task<> CardSetOpeningPopup::Prepare(Task<CardPacksClaimDTO> answer)
{
    co_await FrameUntil([=] { return answer.IsDone(); });
    if (answer.IsFailed()) co_return;
    // Must come first, since the picture list, the next rarity and the properties behind
    // `answered` all read m_Result.
    m_Result = answer.Result();
    FireAndForget(LoadFigures());
    ShowNextRarity();
    emit answered();
}

/// Loads one picture at a time, so that even on a slow connection the first card has its face in time. Until
/// the large picture is there, a card shows the small one.
Task<> CardSetOpeningPopup::LoadFigures()
{
    QStringList small, large;
    for (const CardAllocationData& card : m_Result.Cards) {
        if (const auto known = DigitalCard::Get(card.CardId)) {
            small.push_back(known->FigureMiniImageAddr());
            large.push_back(known->FigureImageAddr());
        } else {
            Log::Warning(QStringLiteral("[CardSetOpeningPopup] Nobody knows card %1.").arg(card.CardId));
        }
    }
    // All small pictures go before the first large one: for two cards, small 1, small 2, large 1,
    // large 2.
    const QStringList figures = small + large;
    for (const QString& figure : figures) co_await m_Pictures.Load<Sprite>(figure)->WaitLoading();
}

// One card after the other

void CardSetOpeningPopup::Reveal()
{
    const int cardsPerPack = m_Result.CardsPerPack;
    // Whole packs only: 10 cards at 5 per pack make 2 packs. Cards beyond the last whole pack
    // would appear just in the collection. With no whole pack the collection opens at once.
    const int packs = cardsPerPack > 0 ? int(m_Result.Cards.size()) / cardsPerPack : 0;
    if (packs == 0) return ShowCollection();
    SetActive(m_SkipButton, true);
    m_Tween = Tween::Create().SetDependency(this);
    for (int pack = 0; pack < packs; ++pack) {
        if (pack > 0) m_Tween.TriggerAnimator(m_PackAnimator, QStringLiteral("Enter_Pack"));
        for (int card = 0; card < cardsPerPack; ++card) {
            // For 5 cards, card + 3 - 5 runs from -2 to 2, which gives the states 0, 0, 0, 1 and
            // 2. A pack of 2 cards gives 1 and 2.
            const int states = std::max(0, card + LastCards - cardsPerPack);
            // These steps are only queued here. Each ShowNextCard takes its card from m_CardIndex
            // when the tween reaches it, which is why the queue carries just `states`. The button
            // is enabled right before the pause, because its click is what resumes the tween.
            m_Tween.Call({this, [=, this] { ShowNextCard(states); }})
                .TriggerAnimator(m_PackAnimator, QStringLiteral("Open_Card"))
                .Call({this, [this] { m_NextCardButton->SetInteractable(true); }})
                .Pause()
                .Call({this, [this] { Play(&CardSetOpeningPopupSounds::SweepSound); }})
                .TriggerAnimator(m_PackAnimator, QStringLiteral("Exit"));
        }
    }
    m_Tween.SetDestroyAction({this, &CardSetOpeningPopup::ShowCollection}).Play();
}

void CardSetOpeningPopup::ShowNextCard(int states)
{
    Play(&CardSetOpeningPopupSounds::FlipSound);
    m_PackAnimator->SetParameter("states", states);
    SetRevealingCard(m_Result.Cards[m_CardIndex]);
    // Moves on before the signal, since isLastCard compares the index with the number of cards:
    // with 5 cards it becomes true at 5, while the fifth is on show.
    ++m_CardIndex;
    emit cardRevealed();
    if (IsLastCard()) SetActive(m_SkipButton, false);
}

void CardSetOpeningPopup::SetRevealingCard(const CardAllocationData& card)
{
    for (DigitalCardItem* const cell : {m_RevealingCard, m_RevealingCardLast}) {
        cell->SetCard(card.CardId);
        cell->SetObtained(card.Refunded);
        cell->SetRecentBadge(!card.Refunded);
    }
}

void CardSetOpeningPopup::ShowNextRarity()
{
    // GoOn also calls this after the last card, when the index is past the end. The last colour
    // then stays.
    if (m_CardIndex >= m_Result.Cards.size()) return;
    const auto card = DigitalCard::Get(m_Result.Cards[m_CardIndex].CardId);
    m_NextRarity = card ? int(card->Rarity()) : 0;
    emit nextRarityChanged();
}

void CardSetOpeningPopup::GoOn(BaseButton*)
{
    // Disabled until the next card has opened, so that a second tap can't resume the tween again.
    // The rarity is set before the tween goes on, so the light has its new colour when the next
    // card comes out.
    m_NextCardButton->SetInteractable(false);
    ShowNextRarity();
    m_Tween.SetPaused(false);
}

// All of them

/// Adds one cell per frame, and only while no card moves, so that no frame is late.
Task<> CardSetOpeningPopup::FillCollection()
{
    for (const CardAllocationData& card : m_Result.Cards) {
        // Without a tween, after a skip or the last card, there is no animation to disturb and the
        // rest is added frame by frame.
        co_await FrameUntil([this] { return !m_Tween || m_Tween.Paused(); });
        DigitalCardItem* const cell = m_CollectionView->Add(card.CardId);
        cell->SetObtained(card.Refunded);
        cell->SetRecentBadge(!card.Refunded);
        co_await NextFrame();
    }
    // The heights are compared only when the view is visible and has had one more frame to lay out
    // its cells.
    co_await FrameUntil([this] { return m_CollectionViewRoot->isVisible(); });
    co_await NextFrame();
    const ScrollView* const view = m_CollectionView->ScrollRect();
    SetActive(m_CollectionSeparator, view->Content()->height() >= view->height());
}

void CardSetOpeningPopup::ShowCollection()
{
    m_MusicInterruption.reset();
    m_RefundGold->Init(EResourceType::Gold, m_Result.RefundedGold);
    SetActive(m_RefundGold, m_Result.RefundedGold != 0);
    if (m_Result.RefundedToken != 0) m_RefundToken->Init(m_Result.TokenType, m_Result.RefundedToken);
    SetActive(m_RefundToken, m_Result.RefundedToken != 0);

    SetActive(m_OpeningAnimationRoot, false);
    SetActive(m_CollectionViewRoot, true);
    m_CollectionAnimator->SetTrigger(QStringLiteral("Open"));
    Tween::Create()
        .SetDependency(this)
        .TweenScrollViewVertical(m_CollectionView->ScrollRect(), {0, 1})
        .Play();
}

void CardSetOpeningPopup::Leave(BaseButton*)
{
    // Blocks input to the collection while it closes, so no card can be tapped during the
    // animation.
    m_CollectionViewRoot->setEnabled(false);
    Tween::Create()
        .SetDependency(this)
        .TriggerAnimator(m_CollectionAnimator, QStringLiteral("Close"))
        .SetDestroyAction({this, [this] { Close(); }})
        .Play();
}

}
