#pragma once

#include "Animator.h"
#include "Cards/PackFace.h"
#include "Collection/Lists/DigitalCardCollectionView.h"
#include "Economy/CardPacksClaimDTO.h"
#include "Manager/Popup.h"
#include "Motion/Tween.h"
#include "Resources/ResourceRegion.h"
#include "Sound/MusicInterruption.h"
#include "Sound/SoundAssetBundle.h"
#include "Task.h"
#include "Widgets/SimpleRewardView.h"

#include <optional>

namespace OlvexApp {

/// Opens card packs. The pack appears while the server's answer is on its way. Then the player sees one card
/// after the other, the rarest last, and in the end all of them together.
class CardSetOpeningPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::PackFace pack MEMBER m_Pack NOTIFY packChanged)
    /// The `EDigitalCardRarity` of the next card, which colours the light in the pack. -1 before the answer.
    Q_PROPERTY(int nextRarity MEMBER m_NextRarity NOTIFY nextRarityChanged)

    // The opening
    Q_PROPERTY(QQuickItem* openingAnimationRoot MEMBER m_OpeningAnimationRoot)
    /// Has the triggers "Enter_Pack", "Open_Card" and "Exit", and two numbers from 0 to 2: `level`, the
    /// pack's value within its tier, and `states`, how spectacular the next card's entrance is.
    Q_PROPERTY(OlvexApp::Animator* packAnimator MEMBER m_PackAnimator)
    /// Is shown only when the answer is late. Its animator ends with "TTC_Outro".
    Q_PROPERTY(QQuickItem* waitingSign MEMBER m_WaitingSign)
    Q_PROPERTY(OlvexApp::Animator* responseWaitingAnimator MEMBER m_ResponseWaitingAnimator)
    Q_PROPERTY(bool isLastCard READ IsLastCard NOTIFY cardRevealed)
    Q_PROPERTY(OlvexApp::BaseButton* nextCardButton MEMBER m_NextCardButton)
    Q_PROPERTY(OlvexApp::BaseButton* skipButton MEMBER m_SkipButton)
    Q_PROPERTY(OlvexApp::DigitalCardItem* revealingCard MEMBER m_RevealingCard)
    /// The same card. It is shown instead when `states` is 2.
    Q_PROPERTY(OlvexApp::DigitalCardItem* revealingCardLast MEMBER m_RevealingCardLast)

    // All cards together
    Q_PROPERTY(QQuickItem* collectionViewRoot MEMBER m_CollectionViewRoot)
    /// Plays "Open" and "Close".
    Q_PROPERTY(OlvexApp::Animator* collectionAnimator MEMBER m_CollectionAnimator)
    Q_PROPERTY(OlvexApp::DigitalCardCollectionView* collectionView MEMBER m_CollectionView)
    /// Is shown when there are more cards than fit.
    Q_PROPERTY(QQuickItem* collectionSeparator MEMBER m_CollectionSeparator)
    Q_PROPERTY(OlvexApp::SimpleRewardView* refundGold MEMBER m_RefundGold)
    Q_PROPERTY(OlvexApp::SimpleRewardView* refundToken MEMBER m_RefundToken)
    Q_PROPERTY(int cardCount READ CardCount NOTIFY answered)
    Q_PROPERTY(int experience READ Experience NOTIFY answered)
    Q_PROPERTY(OlvexApp::BaseButton* continueButton MEMBER m_ContinueButton)

public:
    /// Ends when the popup is gone. An answer that fails closes it.
    static Task<> OpenAsync(CardSetDtoExtended cardSet, Task<CardPacksClaimDTO> answer);

    /// For the animation, when a pack begins to fall.
    Q_INVOKABLE void PlayOpeningSound() const { Play(&CardSetOpeningPopupSounds::OpeningSound); }

    BaseButton* SkipButton() const { return m_SkipButton; }

signals:
    void packChanged();
    void nextRarityChanged();
    void answered();
    void cardRevealed();

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    int CardCount() const { return int(m_Result.Cards.size()); }
    bool IsLastCard() const { return m_CardIndex == m_Result.Cards.size(); }
    int Experience() const { return m_Result.Experience; }

    Task<> UpdateView(CardSetDtoExtended cardSet, Task<CardPacksClaimDTO> answer);
    Task<> WaitFor(Task<CardPacksClaimDTO> answer);
    Task<> Prepare(Task<CardPacksClaimDTO> answer);
    Task<> LoadFigures();

    void Reveal();
    void ShowNextCard(int states);
    void SetRevealingCard(const CardAllocationData& card);
    void ShowNextRarity();
    void GoOn(BaseButton*);

    Task<> FillCollection();
    void ShowCollection();
    void Leave(BaseButton*);
    void Play(SharedSound CardSetOpeningPopupSounds::*sound) const;

    PackFace m_Pack;
    int m_NextRarity = -1;
    QQuickItem* m_OpeningAnimationRoot = nullptr;
    Animator* m_PackAnimator = nullptr;
    QQuickItem* m_WaitingSign = nullptr;
    Animator* m_ResponseWaitingAnimator = nullptr;
    BaseButton* m_NextCardButton = nullptr;
    BaseButton* m_SkipButton = nullptr;
    DigitalCardItem* m_RevealingCard = nullptr;
    DigitalCardItem* m_RevealingCardLast = nullptr;
    QQuickItem* m_CollectionViewRoot = nullptr;
    Animator* m_CollectionAnimator = nullptr;
    DigitalCardCollectionView* m_CollectionView = nullptr;
    QQuickItem* m_CollectionSeparator = nullptr;
    SimpleRewardView* m_RefundGold = nullptr;
    SimpleRewardView* m_RefundToken = nullptr;
    BaseButton* m_ContinueButton = nullptr;

    CardPacksClaimDTO m_Result;
    std::size_t m_CardIndex = 0;
    /// Each tier has sounds of its own.
    int m_SoundIndex = 0;
    Tween m_Tween;
    ResourceRegion m_Pictures;
    /// The music is off until the player sees all cards together.
    std::optional<MusicInterruption> m_MusicInterruption;
    TaskSource<> m_Finish;
};

}
