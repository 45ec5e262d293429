#include "Home/News/NewsEntry.h"

namespace OlvexApp {

void NewsEntry::Init(std::shared_ptr<const News> news, Handler<std::shared_ptr<const News>> expand)
{
    m_News = std::move(news);
    m_Thumbnail->SetAddress(m_News->Thumb);
    OnClick.Add({this, [this, expand](BaseButton*) { expand(m_News); }});
    emit changed();
}

}
