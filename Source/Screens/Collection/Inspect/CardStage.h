#pragma once

#include "Cards/DigitalCardItem.h"
#include "Collection/Inspect/DigitalCardInfoUI.h"
#include "Resources/ResourceRegion.h"

namespace OlvexApp {

/// Shows one card enlarged, with its description, and buttons to the next and the previous card.
class CardStage : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::DigitalCardItem* cardItem MEMBER m_CardItem)
    /// Shows the previous card while it slides out.
    Q_PROPERTY(OlvexApp::DigitalCardItem* leavingCardItem MEMBER m_LeavingCardItem)
    Q_PROPERTY(OlvexApp::DigitalCardInfoUI* digitalCardInfoUI MEMBER m_DigitalCardInfoUI)
    Q_PROPERTY(OlvexApp::BaseButton* backdrop MEMBER m_Backdrop)
    Q_PROPERTY(OlvexApp::BaseButton* nextButton MEMBER m_NextButton)
    Q_PROPERTY(OlvexApp::BaseButton* prevButton MEMBER m_PrevButton)
    /// The rectangle of the tapped card, out of which the enlarged one grows. Empty if there is none.
    Q_PROPERTY(QRectF origin MEMBER m_Origin NOTIFY originChanged)

public:
    /// The player wants the next card (1) or the previous one (-1). The handler has to show it.
    Event<int> OnBrowse;

    void GrowFrom(const QQuickItem* tappedCard);
    /// An unknown card is shown without its values and description. `NoCard` leaves the stage empty.
    void ShowCard(int id, bool isRecent = false);
    /// Hides the button to the previous card at the start of the list, and the other one at its end.
    void UpdateItemIndex(int index, int count);
    /// Preloads the pictures of these cards, and releases those of the last call.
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
