#pragma once

#include "Cards/DigitalCardItem.h"
#include "Collection/Inspect/DigitalCardInfoUI.h"
#include "Resources/ResourceRegion.h"

namespace OlvexApp {

/// Where players look at cards in large, one after the other, and read what each can do.
class CardStage : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::DigitalCardItem* cardItem MEMBER m_CardItem)
    /// Shows the last card while it makes room for the next.
    Q_PROPERTY(OlvexApp::DigitalCardItem* leavingCardItem MEMBER m_LeavingCardItem)
    Q_PROPERTY(OlvexApp::DigitalCardInfoUI* digitalCardInfoUI MEMBER m_DigitalCardInfoUI)
    Q_PROPERTY(OlvexApp::BaseButton* backdrop MEMBER m_Backdrop)
    Q_PROPERTY(OlvexApp::BaseButton* nextButton MEMBER m_NextButton)
    Q_PROPERTY(OlvexApp::BaseButton* prevButton MEMBER m_PrevButton)
    /// The place out of which the first card grows. It may be empty.
    Q_PROPERTY(QRectF origin MEMBER m_Origin NOTIFY originChanged)

public:
    /// The player goes on by 1 or back by -1. Whoever listens shows the card.
    Event<int> OnBrowse;

    void GrowFrom(const QQuickItem* tappedCard);
    /// An unknown card has no numbers, and nothing is told of it. `NoCard` leaves the stage empty.
    void ShowCard(int id, bool isRecent = false);
    /// Which ways are open from a place in a list.
    void UpdateItemIndex(int index, int count);
    /// Loads pictures that will soon be looked at.
    void Prepare(const std::vector<int>& cards);

    DigitalCardItem* CardItem() const { return m_CardItem; }
    BaseButton* Backdrop() const { return m_Backdrop; }
    std::array<BaseButton*, 2> NavButtons() const { return {m_PrevButton, m_NextButton}; }

signals:
    void originChanged();
    void browsed(int step);

protected:
    void OnCreated() override;

private:
    void Browse(int step);

    DigitalCardItem* m_CardItem = nullptr;
    DigitalCardItem* m_LeavingCardItem = nullptr;
    DigitalCardInfoUI* m_DigitalCardInfoUI = nullptr;
    BaseButton* m_Backdrop = nullptr;
    BaseButton* m_NextButton = nullptr;
    BaseButton* m_PrevButton = nullptr;
    QRectF m_Origin;
    std::unique_ptr<ResourceRegion> m_Prepared;
};

}
