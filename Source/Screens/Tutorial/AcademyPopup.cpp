/*
 * Makes a row for each scenario when the popup starts, and gives it a handler that returns its
 * scenario on a click. The click closes the popup and asks for the replay.
 */
#include "Tutorial/AcademyPopup.h"

#include "Analytics/Analytics.h"
#include "CollectionHelper.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "Tutorial/AcademyTutorialItem.h"
#include "TutorialFlags.h"

namespace OlvexApp {

AcademyPopup* AcademyPopup::Open() { return UIManager::Instance()->OpenPopup<AcademyPopup>(); }

void AcademyPopup::OnStarted()
{
    Popup::OnStarted();
    for (const TutorialScenario* const scenario : m_Scenarios)
        Instantiate<AcademyTutorialItem>(m_ItemTemplate, m_Container)
            ->Init(scenario, {this, &AcademyPopup::OnItemClicked});
    Analytics::DesignEvent("Home:Academy:Opened");
}

void AcademyPopup::OnItemClicked(const TutorialScenario* scenario)
{
    Close();
    // The callback may be unset; then the click still closes the popup and is reported.
    if (TutorialFlags::ReplayScenario) TutorialFlags::ReplayScenario(scenario->Name);
    // The index starts at 0, the reported parts at 1.
    const int number = CollectionHelper::IndexOf(m_Scenarios, scenario) + 1;
    Analytics::DesignEvent(QStringLiteral("Menu:Home:Academy:Part %1").arg(number));
}

}
