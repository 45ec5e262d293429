#pragma once

#include "Collection/Deck/DeckStatistics.h"
#include "Collection/Lists/DigitalCardCollectionView.h"
#include "Decks/DeckPreset.h"

namespace OlvexApp {

/// All places of a deck, the goalkeeper's first and the empty ones last.
class DeckPage : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString deckName MEMBER m_DeckName NOTIFY changed)
    /// How many cards have each attribute.
    Q_PROPERTY(QList<int> attributeCounts MEMBER m_AttributeCounts NOTIFY changed)
    Q_PROPERTY(QList<QColor> attributeColors READ AttributeColors CONSTANT)
    Q_PROPERTY(bool isIncomplete MEMBER m_IsIncomplete NOTIFY changed)
    Q_PROPERTY(OlvexApp::DigitalCardCollectionView* collectionView MEMBER m_CollectionView)
    Q_PROPERTY(OlvexApp::BaseButton* backButton MEMBER m_BackButton)
    Q_PROPERTY(OlvexApp::BaseButton* clearButton MEMBER m_ClearButton)

public:
    static QString NameOf(const DeckPreset& deck);

    /// Puts one more card into its place, or makes room for it. False if all are there. `Show` does the rest,
    /// so a page that is hidden opens faster after this.
    bool PlaceNextCard(const DeckPreset& deck);
    /// `recentCards` get the badge of new cards.
    void Show(const DeckPreset& deck, const std::vector<int>& recentCards);

    DigitalCardCollectionView* CollectionView() const { return m_CollectionView; }
    BaseButton* BackButton() const { return m_BackButton; }
    BaseButton* ClearButton() const { return m_ClearButton; }

signals:
    void changed();

private:
    static QList<QColor> AttributeColors() { return DeckStatistics::AttributeColors(); }
    static std::vector<int> GetReorderedArray(const DeckPreset& deck);

    QString m_DeckName;
    QList<int> m_AttributeCounts;
    bool m_IsIncomplete = true;
    DigitalCardCollectionView* m_CollectionView = nullptr;
    BaseButton* m_BackButton = nullptr;
    BaseButton* m_ClearButton = nullptr;
};

}
