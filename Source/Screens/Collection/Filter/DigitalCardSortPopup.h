#pragma once

#include "Collection/Filter/CardChoicePopup.h"
#include "Collection/Filter/DigitalCardSort.h"
#include "Widgets/OptionGroup.h"

namespace OlvexApp {

/// Asks for the order of a list of cards. Each group has one option for each value of its enum, in the same
/// order.
class DigitalCardSortPopup : public CardChoicePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::OptionGroup* sortOrderOptionGroup MEMBER m_SortOrderOptionGroup)
    Q_PROPERTY(OlvexApp::OptionGroup* sortByOptionGroup MEMBER m_SortByOptionGroup)

public:
    using ApplySort = Handler<DigitalCardSort>;

    explicit DigitalCardSortPopup(QQuickItem* parent = nullptr) : CardChoicePopup("Sort", parent) {}

    /// The callback gets what the player has confirmed.
    static void Open(DigitalCardSort sort, ApplySort applySort);

protected:
    void Apply() override { m_ApplySort(UIToData()); }
    void Reset() override { DataToUI(DigitalCardSort::Default); }

private:
    void Setup(DigitalCardSort sort, ApplySort applySort);
    void DataToUI(DigitalCardSort sort);
    DigitalCardSort UIToData() const;

    OptionGroup* m_SortOrderOptionGroup = nullptr;
    OptionGroup* m_SortByOptionGroup = nullptr;
    ApplySort m_ApplySort;
};

}
