/*
 * Creates the view of a printed card from a template, puts it under a parent place and signals
 * when the card or its direction changes. `Spawn` uses `m_Place` before it assigns the card, so
 * the template must have set the place by then.
 */
#include "Collection/Album/Viewer/PhysicalCardView.h"

#include "Cards/RoleCards.h"
#include "Scene.h"
#include "Settings/GlobalData.h"

namespace OlvexApp {

PhysicalCardView* PhysicalCardView::Spawn(std::shared_ptr<const OlvexApp::Card> card, Place* parent,
                                          World* world)
{
    const GlobalData::TemplatesData& templates = GlobalData::Get().Templates;
    // Both conditions must hold: a premium card with the year 24 gets the normal template, and so
    // does a card of the year 23 that isn't premium.
    const bool isLegacy = card->HasRarity(ECardRarity::Premium) && card->Year() == 23;
    auto* const view = Instantiate<PhysicalCardView>(
        isLegacy ? templates.PhysicalCardPremiumLegecy : templates.PhysicalCard, world);
    view->m_Place->SetWithin(parent);
    view->m_Place->Rest();
    view->SetCard(std::move(card));
    return view;
}

void PhysicalCardView::SetCard(std::shared_ptr<const OlvexApp::Card> card)
{
    Card = std::move(card);
    emit cardChanged();
}

bool PhysicalCardView::IsWide() const
{
    const auto* const role = dynamic_cast<const RoleCard*>(Card.get());
    // The cast gives null for no card and for any card that isn't a `RoleCard`, so both count as
    // not wide.
    return role && role->IsWide();
}

void PhysicalCardView::KeepSecret()
{
    m_IsSecret = true;
    emit cardChanged();
}

void PhysicalCardView::SetPlace(Place* place)
{
    m_Place = place;
    // `facing` is computed from the place when it is read, so each move has to be passed on as
    // `turned`.
    connect(place, &Place::moved, this, &PhysicalCardView::turned);
    emit turned();
}

QVector3D PhysicalCardView::Facing() const
{
    return m_Place ? m_Place->Rotation().rotatedVector({0, 0, -1}) : QVector3D(0, 0, -1);
}

}
