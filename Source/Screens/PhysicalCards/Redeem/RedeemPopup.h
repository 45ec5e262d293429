#pragma once

#include "PhysicalCards/Redeem/RedeemFeedbackItem.h"
#include "Progression/Roads/CelebrationPopup.h"
#include "RestAPI/CardsRecords.h"
#include "Widgets/BaseButton.h"

#include <QQmlComponent>

namespace OlvexApp {

struct SingleCardRedeem
{
    std::shared_ptr<const OlvexApp::Card> Card;
};

struct MultiPackRedeem
{
    std::shared_ptr<const MultiCard> PackCard{};
    QString PackId{};
    EMultiRedeemSubType SubType{};
    std::vector<std::shared_ptr<const Card>> InnerCards{};
    /// What its cards have in common: the name of their club, league or variation. May be empty.
    QString Payload{};
};

/// Shows what a code was worth. Each kind of card and pack has a show of its own, which is a bundle.
/// The player may skip it from the second time on, and leaves with a tap when it is over.
class RedeemPopup : public CelebrationPopup
{
    Q_OBJECT
    QML_ELEMENT
    /// The parent of the show, and the show's template, which gets the look of the card's kind.
    Q_PROPERTY(QQuickItem* stage MEMBER m_Stage)
    Q_PROPERTY(QQmlComponent* showTemplate MEMBER m_ShowTemplate)
    Q_PROPERTY(OlvexApp::BaseButton* skipButton MEMBER m_SkipButton)
    /// Covers the screen while the show runs to its end very fast. Sends "SkipMid" when that may begin, and
    /// "SkipEnd" when it is over.
    Q_PROPERTY(QQuickItem* skipCover MEMBER m_SkipCover)
    Q_PROPERTY(OlvexApp::MessageCallback* skipMessages MEMBER m_SkipMessages)
    /// In seconds, until the skip button comes.
    Q_PROPERTY(double skipDelay MEMBER m_SkipDelay CONSTANT)
    /// Covers the whole screen as soon as the player may go on.
    Q_PROPERTY(OlvexApp::BaseButton* userTap MEMBER m_UserTap)
    /// The cards of a pack. Its animator has a state "Outro".
    Q_PROPERTY(QQuickItem* physicalMulti MEMBER m_PhysicalMulti)
    Q_PROPERTY(OlvexApp::Animator* physicalMultiAnimator MEMBER m_PhysicalMultiAnimator)
    /// The addresses of these cards' pictures, below the media root.
    Q_PROPERTY(QStringList innerCards MEMBER m_InnerCards NOTIFY innerCardsChanged)

public:
    /// How many cards of a pack have room on the screen.
    static constexpr int MostInnerCards = 9;

    /// Both end when the popup is gone: with true when it was closed, and with false when the game has
    /// cleared it away. `forceAnimation` chooses a show by name.
    static Task<bool> Open(SingleCardRedeem redeemed, const QString& forceAnimation = {});
    static Task<bool> Open(const MultiPackRedeem& redeemed);

    BaseButton* SkipButton() const { return m_SkipButton; }
    BaseButton* UserTap() const { return m_UserTap; }

signals:
    void innerCardsChanged();

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    template <class Show>
    static Task<bool> OpenFor(Show show);

    void ShowCard(std::shared_ptr<const Card> card, QString animation);
    void ShowPack(const MultiPackRedeem& pack);
    bool BeginShow(const QString& animation);
    void PlaySounds();
    void PlayIdleSound();

    void SetSkippable(const QString& animation);
    void Skip(BaseButton*);
    void OnSkipMessage(const QString& message);
    void OnShowMessage(const QString& message);

    void Leave(BaseButton*);
    void PlayOutro();

    QQuickItem* m_Stage = nullptr;
    QQmlComponent* m_ShowTemplate = nullptr;
    BaseButton* m_SkipButton = nullptr;
    QQuickItem* m_SkipCover = nullptr;
    MessageCallback* m_SkipMessages = nullptr;
    double m_SkipDelay = 0.6;
    BaseButton* m_UserTap = nullptr;
    QQuickItem* m_PhysicalMulti = nullptr;
    Animator* m_PhysicalMultiAnimator = nullptr;
    QStringList m_InnerCards;

    std::shared_ptr<const RedeemFeedbackAssets> m_Assets;
    RedeemFeedbackItem* m_Show = nullptr;
    SharedSound m_IdleSound;
    RoutineHandle m_IdleSoundWait;
    RoutineHandle m_SkipButtonWait;
};

}
