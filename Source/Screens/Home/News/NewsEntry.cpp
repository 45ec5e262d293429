/*
 * Turns a click on the row into `Chosen` with the news that the row shows at that moment.
 */
#include "Home/News/NewsEntry.h"

namespace OlvexApp {

void NewsEntry::OnCreated()
{
    BaseButton::OnCreated();
    OnClick.Add({this, [this](BaseButton*) { Chosen.Raise(m_News); }});
}

void NewsEntry::Show(std::shared_ptr<const News> news)
{
    m_News = std::move(news);
    m_Thumbnail->SetAddress(m_News->Thumb);
    emit changed();
}

}
