/*
 * Connects the buttons of a list with the popups for its filter and order. A choice is only raised
 * as an event. The stored values change when the list calls ShowFilter or ShowSort, and they are
 * what the popups open with the next time.
 */
#include "Collection/Lists/CardListButtons.h"

#include "Collection/Filter/DigitalCardFilterPopup.h"
#include "Collection/Filter/DigitalCardSortPopup.h"
#include "Scene.h"

namespace OlvexApp {

void CardListButtons::OnCreated()
{
    if (m_FilterButton) m_FilterButton->OnClick.Add({this, &CardListButtons::OpenFilter});
    if (m_SortButton) m_SortButton->OnClick.Add({this, &CardListButtons::OpenSort});
}

void CardListButtons::OpenFilter(BaseButton*)
{
    const auto choose = [this](const DigitalCardFilter& filter) { OnFilterChosen.Raise(filter); };
    DigitalCardFilterPopup::Open(m_Filter, {this, choose});
}

void CardListButtons::OpenSort(BaseButton*)
{
    const auto choose = [this](DigitalCardSort sort) { OnSortChosen.Raise(sort); };
    DigitalCardSortPopup::Open(m_Sort, {this, choose});
}

void CardListButtons::ShowFilter(const DigitalCardFilter& filter)
{
    m_Filter = filter;
    emit changed();
}

void CardListButtons::ShowSort(DigitalCardSort sort)
{
    m_Sort = sort;
    emit changed();
}

BaseButton* CardListButtons::BackToTopButton() const
{
    // The lists ask for the button when they are created and hide it right after. From then on the
    // result is null until scrolling shows the button again.
    return m_BackToTopButton && IsActiveSelf(m_BackToTopButton) ? m_BackToTopButton : nullptr;
}

}
