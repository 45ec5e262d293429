/*
 * Declares the popup that edits a card filter. The base class owns the confirm and reset buttons'
 * flow and calls Apply and Reset here, which work on the controls through the two conversion
 * methods. The filter given to Open is never changed, as the result is a new one.
 */
#pragma once

#include "Collection/Filter/CardChoicePopup.h"
#include "Collection/Filter/DigitalCardFilter.h"
#include "Widgets/InputField.h"
#include "Widgets/OptionGroup.h"

namespace OlvexApp {

/// Asks which cards a list shall show. Its groups have an option for each bit of the filter's masks.
class DigitalCardFilterPopup : public CardChoicePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::InputField* nameInput MEMBER m_NameInput)
    Q_PROPERTY(OlvexApp::OptionGroup* rarityOptionGroup MEMBER m_RarityOptionGroup)
    Q_PROPERTY(OlvexApp::OptionGroup* paOptionGroup MEMBER m_PAOptionGroup)
    Q_PROPERTY(OlvexApp::OptionGroup* energyOptionGroup MEMBER m_EnergyOptionGroup)

public:
    using ApplyFilter = Handler<DigitalCardFilter>;

    explicit DigitalCardFilterPopup(QQuickItem* parent = nullptr) : CardChoicePopup("Filter", parent) {}

    /// The callback gets what the player has confirmed.
    static void Open(const DigitalCardFilter& filter, ApplyFilter applyFilter);

protected:
    void Apply() override { m_ApplyFilter(UIToFilter()); }
    // Changes only the controls; the list gets the default filter once the player confirms.
    void Reset() override { FilterToUI(DigitalCardFilter::Default); }

private:
    void Setup(const DigitalCardFilter& filter, ApplyFilter applyFilter);
    void FilterToUI(const DigitalCardFilter& filter);
    DigitalCardFilter UIToFilter() const;

    InputField* m_NameInput = nullptr;
    OptionGroup* m_RarityOptionGroup = nullptr;
    OptionGroup* m_PAOptionGroup = nullptr;
    OptionGroup* m_EnergyOptionGroup = nullptr;
    // Stored by Setup and called by Apply, so the popup has to be opened through Open.
    ApplyFilter m_ApplyFilter;
};

}
