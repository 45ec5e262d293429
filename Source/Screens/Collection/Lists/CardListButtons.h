#pragma once

#include "Collection/Filter/DigitalCardFilter.h"
#include "Collection/Filter/DigitalCardSort.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// The filter, sort and back-to-top buttons of a card list. Each of them is optional.
class CardListButtons : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BaseButton* filterButton MEMBER m_FilterButton)
    Q_PROPERTY(OlvexApp::BaseButton* sortButton MEMBER m_SortButton)
    Q_PROPERTY(OlvexApp::BaseButton* backToTopButton MEMBER m_BackToTopButton)
    /// The list leaves cards out, or has another order than usual.
    Q_PROPERTY(bool isFilterModified READ IsFilterModified NOTIFY changed)
    Q_PROPERTY(bool isSortModified READ IsSortModified NOTIFY changed)

public:
    // The list applies what the player has chosen, and then has the buttons show it.
    Event<const DigitalCardFilter&> OnFilterChosen;
    Event<DigitalCardSort> OnSortChosen;

    void ShowFilter(const DigitalCardFilter& filter);
    void ShowSort(DigitalCardSort sort);

    /// The filter, sort and back-to-top buttons, for the tutorial.
    std::array<BaseButton*, 3> All() const { return {m_FilterButton, m_SortButton, m_BackToTopButton}; }
    /// Null if the list has no such button, or hides it.
    BaseButton* BackToTopButton() const;

signals:
    void changed();

protected:
    void OnCreated() override;

private:
    bool IsFilterModified() const { return !(m_Filter == DigitalCardFilter::Default); }
    bool IsSortModified() const { return m_Sort != DigitalCardSort::Default; }
    void OpenFilter(BaseButton*);
    void OpenSort(BaseButton*);

    BaseButton* m_FilterButton = nullptr;
    BaseButton* m_SortButton = nullptr;
    BaseButton* m_BackToTopButton = nullptr;
    DigitalCardFilter m_Filter = DigitalCardFilter::Default;
    DigitalCardSort m_Sort;
};

}
