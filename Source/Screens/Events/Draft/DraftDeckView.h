#pragma once

#include "Collection/Lists/DigitalCardCollectionView.h"
#include "Events/DraftEventViewModel.h"
#include "Manager/InnerWindow.h"

#include <QVariant>

namespace OlvexApp {

/// The cards of a draft's deck in rows of three, by their attributes.
class DraftDeckView : public InnerWindow
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::DigitalCardCollectionView* deckView MEMBER m_DeckView)
    /// For each attribute, how many cards have it.
    Q_PROPERTY(QVariantList attributeCounts MEMBER m_AttributeCounts NOTIFY changed)

public:
    /// Nothing happens without any cards.
    void OpenDeckView(const DraftEventViewModel& model);

    /// The goalkeeper first, and each attribute in rows of its own. Empty cells fill them.
    static std::vector<int> CellsOf(const std::vector<int>& cards);

signals:
    void changed();

protected:
    void OnCreated() override;

private:
    void OnDeckViewItemClicked(DigitalCardItem* card);

    DigitalCardCollectionView* m_DeckView = nullptr;
    std::vector<int> m_Cards;
    QVariantList m_AttributeCounts;
};

}
