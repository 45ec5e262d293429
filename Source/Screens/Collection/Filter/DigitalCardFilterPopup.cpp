/*
 * Moves a filter into the popup's controls and reads a new one back. Open hands the current filter
 * and a callback to Setup, which fills the controls; from then on they alone hold the player's
 * choices. Uses of the controls are counted as buffered events, which the base class flushes when
 * the popup is disabled.
 */
#include "Collection/Filter/DigitalCardFilterPopup.h"

#include "Analytics/Analytics.h"
#include "Cards/Card.h"
#include "EnumNames.h"
#include "Manager/UIManager.h"

namespace OlvexApp {

void DigitalCardFilterPopup::Open(const DigitalCardFilter& filter, ApplyFilter applyFilter)
{
    if (auto* const popup = UIManager::Instance()->OpenPopup<DigitalCardFilterPopup>())
        popup->Setup(filter, std::move(applyFilter));
}

static void Count(const QString& event) { Analytics::DesignEventBuffered("Menu:Deck:" + event); }

void DigitalCardFilterPopup::Setup(const DigitalCardFilter& filter, ApplyFilter applyFilter)
{
    Report("Opened");
    m_ApplyFilter = std::move(applyFilter);
    FilterToUI(filter);

    m_NameInput->OnEndEdit.Add([](QString) { Count("Filter:Searched"); });
    m_RarityOptionGroup->OnOptionClicked.Add(
        [](int option) { Count("FilterOption:Rarity:" + EnumName(ECardRarity(option))); });
    m_PAOptionGroup->OnOptionClicked.Add([](int option) {
        // The option's number is a bit position, while the enum holds flags: option 2 becomes 1 <<
        // 2, which is 4.
        Count("FilterOption:PersonalAttribute:" + EnumName(EPersonalAttrib(1 << option)));
    });
    m_EnergyOptionGroup->OnOptionClicked.Add(
        [](int option) { Count("FilterOption:Energy:" + QString::number(option + 1)); });
}

// Reset uses this too, so it has to set each control that UIToFilter reads; one left out would
// keep its old choice.
void DigitalCardFilterPopup::FilterToUI(const DigitalCardFilter& filter)
{
    m_NameInput->SetText(filter.Name());
    m_RarityOptionGroup->SetSelected(filter.RarityMask);
    m_PAOptionGroup->SetSelected(filter.PersonalAttribMask);
    m_EnergyOptionGroup->SetSelected(filter.EnergyMask);
}

DigitalCardFilter DigitalCardFilterPopup::UIToFilter() const
{
    DigitalCardFilter filter;
    filter.SetName(m_NameInput->Text());
    filter.RarityMask = m_RarityOptionGroup->Selected();
    filter.PersonalAttribMask = m_PAOptionGroup->Selected();
    filter.EnergyMask = m_EnergyOptionGroup->Selected();
    return filter;
}

}
