/*
 * Shows one card, or an empty place, and lets the player take the card out. Init sets the content
 * anew on each redraw, and Take asks the owner for leave before it starts the animation and
 * reports the click. The animator's state is the only record of whether the card is out.
 */
#include "Collection/Album/GalleryCardSlot.h"

#include "Badges/BadgeManager.h"
#include "Press.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"

namespace OlvexApp {

void GalleryCardSlot::OnCreated() { OnClick.Add({this, &GalleryCardSlot::Take}); }

void GalleryCardSlot::Init(std::shared_ptr<const OlvexApp::Card> card, int num, State state, bool isNewCard,
                           std::function<bool()> canHandleClickRequest,
                           Handler<GalleryCardSlot*> clickHandler)
{
    // A finger that has pressed one card must not tap another.
    if (card != Card) Press::Forget(this);
    Card = std::move(card);
    m_CanHandleClickRequest = std::move(canHandleClickRequest);
    m_ClickHandler = std::move(clickHandler);

    const bool isOwned = state == State::CardOwned;
    SetInteractable(Card != nullptr);
    m_StateGroup->SetPage(int(state), false);
    // An owned state needs a card, as it is read here without a check.
    m_Thumbnail = isOwned ? Card->ThumbnailAddr() : QString();
    m_Number = Card ? num : 0;
    m_IsNew = isOwned && isNewCard && BadgeManager::Check(BADGE_SCOPE, Card->Id);
    emit changed();
}

bool GalleryCardSlot::IsCardOut() const
{
    // "Out" counts even after its animation has ended, "In" only until its time reaches 1.
    const QString state = m_Animator->CurrentState();
    return state == QLatin1String("Out") ||
           (state == QLatin1String("In") && m_Animator->NormalizedTime() < 1);
}

QUrl GalleryCardSlot::FallbackThumbnail() { return Assets::Url(GlobalData::Get().Sprites.FallbackThumbnail); }

void GalleryCardSlot::Take(BaseButton*)
{
    // A refused click changes nothing, so the badge stays for the next try.
    if (!m_CanHandleClickRequest()) return;
    if (std::exchange(m_IsNew, false)) {
        BadgeManager::Remove(BADGE_SCOPE, Card->Id);
        emit changed();
    }
    m_Animator->SetTrigger(QStringLiteral("Out"));
    m_ClickHandler(this);
}

}
