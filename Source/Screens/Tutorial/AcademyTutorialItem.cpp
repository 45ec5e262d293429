/*
 * Fills a row with its scenario's translated name, and passes clicks on together with that
 * scenario.
 */
#include "Tutorial/AcademyTutorialItem.h"

#include "Texts/StringHelper.h"

namespace OlvexApp {

void AcademyTutorialItem::Init(const TutorialScenario* scenario, Handler<const TutorialScenario*> onClick)
{
    m_Title = StringHelper::Translate(scenario->Name);
    OnClick.Add({this, [=](BaseButton*) { onClick(scenario); }});
    emit changed();
}

}
