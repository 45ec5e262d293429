/*
 * Turns a sort order into two selected options and back. Open hands the current order and a
 * callback to Setup. When the player confirms, the options are read back and go to that callback,
 * while a reset only selects the default options.
 */
#include "Collection/Filter/DigitalCardSortPopup.h"

#include "Analytics/Analytics.h"
#include "EnumNames.h"
#include "Manager/UIManager.h"

namespace OlvexApp {

void DigitalCardSortPopup::Open(DigitalCardSort sort, ApplySort applySort)
{
    if (auto* const popup = UIManager::Instance()->OpenPopup<DigitalCardSortPopup>())
        popup->Setup(sort, std::move(applySort));
}

template <class E>
static void Count(int option)
{
    // The option's number is cast to the enum, so option 1 of the order group is counted as
    // Ascending.
    Analytics::DesignEventBuffered("Menu:Deck:SortOption:" + EnumName(E(option)));
}

void DigitalCardSortPopup::Setup(DigitalCardSort sort, ApplySort applySort)
{
    Report("Opened");
    m_ApplySort = std::move(applySort);
    m_SortOrderOptionGroup->OnOptionClicked.Add(&Count<ESortOrder>);
    m_SortByOptionGroup->OnOptionClicked.Add(&Count<EDigitalCardSortBy>);
    DataToUI(sort);
}

void DigitalCardSortPopup::DataToUI(DigitalCardSort sort)
{
    // Options are selected by number: ObtainDate is option 0, Defense option 4.
    m_SortOrderOptionGroup->SetSelected(int(sort.SortOrder));
    m_SortByOptionGroup->SetSelected(int(sort.SortBy));
}

DigitalCardSort DigitalCardSortPopup::UIToData() const
{
    return {ESortOrder(m_SortOrderOptionGroup->Selected()),
            EDigitalCardSortBy(m_SortByOptionGroup->Selected())};
}

}
