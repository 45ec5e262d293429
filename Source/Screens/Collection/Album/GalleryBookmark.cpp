/*
 * Labels an album tab for all cards, a year or a rarity, and passes its clicks on with the tab
 * itself, so that one handler can serve many tabs.
 */
#include "Collection/Album/GalleryBookmark.h"

#include "Texts/Localization.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

void GalleryBookmark::Init(Handler<GalleryBookmark*> clickHandler)
{
    m_Name = Localization::Instance()->GetText(QStringLiteral("gallery_all_cards_title"));
    Listen(std::move(clickHandler));
}

void GalleryBookmark::Init(int year, Handler<GalleryBookmark*> clickHandler)
{
    // The year has two digits: 23 is kept as it is for comparisons with a card's year, and shown
    // as "2023".
    Year = year;
    m_Name = QStringLiteral("20%1").arg(year);
    setObjectName(m_Name);
    Listen(std::move(clickHandler));
}

void GalleryBookmark::Init(ECardRarity rarity, Handler<GalleryBookmark*> clickHandler)
{
    Rarity = rarity;
    setObjectName(EnumName(rarity));
    m_Name = Localization::Instance()->GetText(StringIds::Gallery::GetRarityLocalizationKey(rarity),
                                               EnumName(rarity));
    Listen(std::move(clickHandler));
}

void GalleryBookmark::Listen(Handler<GalleryBookmark*> clickHandler)
{
    OnClick.Add({this, [this, clickHandler](BaseButton*) { clickHandler(this); }});
    emit changed();
}

void GalleryBookmark::UpdateStates(int userCards, int totalCards)
{
    // 3 owned cards of 20 give "3/20".
    m_CardCount = QStringLiteral("%1/%2").arg(userCards).arg(totalCards);
    emit changed();
}

void GalleryBookmark::SetState(bool state)
{
    m_State = state;
    emit changed();
}

}
