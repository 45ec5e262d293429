#pragma once

#include "Collection/Deck/DeckStatistics.h"
#include "Collection/Lists/DigitalCardCollectionView.h"
#include "Decks/DeckPreset.h"

namespace OlvexApp {

/// The panel beside the library. Shows at a glance what the deck has and what it lacks.
class DeckInfoPanel : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString deckName MEMBER m_DeckName NOTIFY changed)
    Q_PROPERTY(bool isEmpty MEMBER m_IsEmpty NOTIFY changed)
    Q_PROPERTY(bool hasGoalKeeper MEMBER m_HasGoalKeeper NOTIFY changed)
    Q_PROPERTY(int playerCount MEMBER m_PlayerCount NOTIFY changed)
    /// How many players a complete deck has beside its goalkeeper.
    Q_PROPERTY(int playerPlaces MEMBER m_PlayerPlaces NOTIFY changed)
    Q_PROPERTY(OlvexApp::DeckStatistics statistics READ Statistics NOTIFY changed)

    Q_PROPERTY(QList<QColor> attributeColors READ AttributeColors CONSTANT)

    // Objects of the template
    Q_PROPERTY(OlvexApp::DigitalCardCollectionView* goalKeeperStack MEMBER m_GoalKeeperStack)
    /// One for each attribute, in the order of the `EPersonalAttrib` bits.
    Q_PROPERTY(QQmlListProperty<OlvexApp::DigitalCardCollectionView> attributeStacks READ StackList CONSTANT)
    Q_PROPERTY(OlvexApp::ScrollView* scrollView MEMBER m_ScrollView)
    Q_PROPERTY(OlvexApp::BaseButton* maximizeButton MEMBER m_MaximizeButton)

public:
    /// Cards that came into the deck lately are marked.
    void Show(const DeckPreset& deck, const std::vector<int>& recentCards);
    /// Scrolls to a card that has just been added, and highlights it.
    void ScrollToNewCard(int card);

    DigitalCardCollectionView* GoalKeeperStack() const { return m_GoalKeeperStack; }
    const QList<DigitalCardCollectionView*>& AttributeStacks() const { return m_AttributeStacks; }
    OlvexApp::ScrollView* ScrollView() const { return m_ScrollView; }
    BaseButton* MaximizeButton() const { return m_MaximizeButton; }

signals:
    void changed();

private:
    const DeckStatistics& Statistics() const { return m_Statistics; }
    static QList<QColor> AttributeColors() { return DeckStatistics::AttributeColors(); }
    QQmlListProperty<DigitalCardCollectionView> StackList() { return {this, &m_AttributeStacks}; }

    QString m_DeckName;
    bool m_IsEmpty = true;
    bool m_HasGoalKeeper = false;
    int m_PlayerCount = 0;
    int m_PlayerPlaces = 0;
    DeckStatistics m_Statistics;
    DigitalCardCollectionView* m_GoalKeeperStack = nullptr;
    QList<DigitalCardCollectionView*> m_AttributeStacks;
    OlvexApp::ScrollView* m_ScrollView = nullptr;
    BaseButton* m_MaximizeButton = nullptr;
};

}
