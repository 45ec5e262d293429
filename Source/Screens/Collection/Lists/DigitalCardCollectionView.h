#pragma once

#include "Cards/DigitalCardItem.h"
#include "Collection/Lists/CardListButtons.h"
#include "Lists/CollectionView.h"
#include "Widgets/ScrollView.h"

namespace OlvexApp {

/// A short list of cards with an object for each: a deck, or what came out of a pack. It may have empty
/// places, which `DigitalCardItem::NoCard` stands for.
class DigitalCardCollectionView : public CollectionView<DigitalCardItem>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlComponent* itemTemplate MEMBER m_ItemTemplate)
    Q_PROPERTY(QQmlComponent* nullTemplate MEMBER m_NullTemplate)
    Q_PROPERTY(OlvexApp::CardListButtons* buttons MEMBER m_Buttons)

public:
    Event<DigitalCardItem*> OnItemClicked;

    DigitalCardItem* Add(int card);
    DigitalCardItem* Insert(int card, int index);
    /// The first of the card's cells. Throws without one.
    DigitalCardItem* GetItem(int id) const;

    /// Cards that the filter leaves out stay in the list, hidden.
    const DigitalCardFilter& Filter() const { return m_Filter; }
    void SetFilter(const DigitalCardFilter& filter);
    DigitalCardSort Sort() const { return m_Sort; }
    void SetSort(DigitalCardSort sort);

    OlvexApp::ScrollView* ScrollRect();

protected:
    void OnCreated() override;

private:
    QQmlComponent* TemplateOf(int card) const;
    DigitalCardItem* SetUp(DigitalCardItem* cell, int card);
    void FollowScrolling(BaseButton* backToTop);

    QQmlComponent* m_ItemTemplate = nullptr;
    QQmlComponent* m_NullTemplate = nullptr;
    CardListButtons* m_Buttons = nullptr;
    DigitalCardFilter m_Filter;
    DigitalCardSort m_Sort;
    /// The cells in the order in which they were added. Some may have left the list.
    std::vector<DigitalCardItem*> m_Added;
};

}
