#pragma once

#include "Events/Draft/DraftOption.h"
#include "Events/DraftEventViewModel.h"
#include "Motion/InProgressAnimationHandler.h"
#include "Widgets/PageSelector.h"

#include <QVariant>

namespace OlvexApp {

/// Where the player picks a deck in ten steps: first single cards, then buckets, each with three cards. Each
/// pick is saved at once. The last one sends the deck to the server.
class DraftingArea : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// "Loading", "SingleCard" and "CardBucket".
    Q_PROPERTY(OlvexApp::PageSelector* deckDraftState MEMBER m_DeckDraftState)
    Q_PROPERTY(QQmlListProperty<OlvexApp::DraftDeckSingleCardOption> singleCardOptions READ SingleCardOptions
                   CONSTANT)
    Q_PROPERTY(
        QQmlListProperty<OlvexApp::DraftDeckBucketCardsOption> bucketOptions READ BucketOptions CONSTANT)
    Q_PROPERTY(
        OlvexApp::InProgressAnimationHandler* inProgressAnimationHandler MEMBER m_InProgressAnimationHandler)
    /// The unfinished deck is still being loaded from the server.
    Q_PROPERTY(bool loading MEMBER m_IsLoading NOTIFY changed)
    /// From 1 to 10. The title shows it to the player.
    Q_PROPERTY(int step MEMBER m_Step NOTIFY changed)
    Q_PROPERTY(QString title MEMBER m_Title NOTIFY changed)
    /// What this step asks for.
    Q_PROPERTY(QString header MEMBER m_Header NOTIFY changed)
    Q_PROPERTY(int cardCount MEMBER m_CardCount NOTIFY changed)
    /// The three attributes that the deck has most of, each with its `attribute` and the `count` of its
    /// cards.
    Q_PROPERTY(QVariantList attributes MEMBER m_Attributes NOTIFY changed)
    /// For each energy from 1 on, how far its bar is filled. They grow when cards land in the deck.
    Q_PROPERTY(QVariantList energyBars MEMBER m_EnergyBars NOTIFY barsChanged)

public:
    /// The server has the deck now.
    Event<> OnSubmitted;
    /// The server has refused the deck, and the player starts again.
    Event<> OnRejected;
    /// The player wants to see the whole deck.
    Event<> OnDeckWanted;

    bool IsSubmitting() const { return m_IsSubmitting; }
    /// Shows the pending choice. Returns false while the deck is still being loaded from the server.
    bool UpdateDraftingState(const std::shared_ptr<DraftEventViewModel>& model);
    /// Shows the pending choice again if the server has sent another deck since the last time.
    void FollowDeck();
    Q_INVOKABLE void OpenDeck() { OnDeckWanted.Raise(); }

signals:
    void changed();
    void barsChanged();
    /// The option was taken: it flies into the deck, and the others leave.
    void taken(QQuickItem* option);
    /// The next options are there.
    void dealt();

protected:
    void OnEnabled() override;

private:
    QQmlListProperty<DraftDeckSingleCardOption> SingleCardOptions() { return {this, &m_SingleCardOptions}; }
    QQmlListProperty<DraftDeckBucketCardsOption> BucketOptions() { return {this, &m_BucketOptions}; }

    bool IsDrafting() const;
    void UpdateDraftDeckSummary(const std::vector<int>& cards);
    void GrowBars(std::vector<double> goals);
    void ShowSingleCards();
    void ShowBuckets();
    void FillBucket(int place);
    void OnLifted(DraftOption* lifted);
    void OnSingleCardSelect(int card);
    void OnSingleCardDetails(int card);
    void OnBucketSelected(int bucketId);
    void OnBucketDetails(int bucketId, int cardId);
    void EndPick(QQuickItem* option);

    Task<> SubmitDraftingDeck();
    void RestartDraft();

    std::shared_ptr<DraftEventViewModel> m_VM;
    std::shared_ptr<DraftingDeck> m_ShownDeck;
    PageSelector* m_DeckDraftState = nullptr;
    QList<DraftDeckSingleCardOption*> m_SingleCardOptions;
    QList<DraftDeckBucketCardsOption*> m_BucketOptions;
    InProgressAnimationHandler* m_InProgressAnimationHandler = nullptr;
    bool m_IsLoading = false;
    int m_Step = 1;
    QString m_Title;
    QString m_Header;
    int m_CardCount = 0;
    QVariantList m_Attributes;
    QVariantList m_EnergyBars;
    Tween m_Growth;
    /// True while what the player has taken flies into the deck, until the next choice is shown.
    bool m_IsTaking = false;
    bool m_IsSubmitting = false;
};

}
