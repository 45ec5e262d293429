/*
 * Compares a hash of the current news with the one stored for this player, and shows the mark
 * while they differ. A click on the surrounding button stores the current hash, which settles it
 * until the list changes.
 */
#include "Home/News/NewsBadge.h"

#include "Account/UserProfile.h"
#include "Manager/RedrawOnSync.h"
#include "Scene.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

static const QString SeenKey = QStringLiteral("badge.news");

int NewsBadge::HashNews(const std::vector<std::shared_ptr<News>>& news)
{
    // FNV-1a over the four bytes of each id, lowest byte first. Order counts too, and an edited
    // text under the same id goes unnoticed.
    std::uint32_t hash = 2166136261;
    for (const auto& item : news)
        for (int shift = 0; shift < 32; shift += 8)
            hash = (hash ^ (std::uint32_t(item->Id) >> shift & 0xff)) * 16777619;
    return int(hash);
}

bool NewsBadge::HasUnread()
{
    const auto player = UserProfile::Current();
    return player && Storage::UserPref::GetInt(player->PrefsId(), SeenKey) != HashNews(player->News);
}

void NewsBadge::OnCreated()
{
    RedrawOnSync(this, &NewsBadge::Draw);
    // Only the nearest button around the badge, or the badge itself, gets the handler.
    for (QQuickItem* item = this; item; item = item->parentItem()) {
        auto* const button = qobject_cast<BaseButton*>(item);
        if (!button) continue;
        button->OnClick.Add({this, [this](BaseButton*) { MarkRead(); }});
        return;
    }
}

void NewsBadge::Draw() { SetActive(m_Visual, HasUnread()); }

void NewsBadge::MarkRead()
{
    const auto player = UserProfile::Current();
    if (player) Storage::UserPref::SetInt(player->PrefsId(), SeenKey, HashNews(player->News));
    SetActive(m_Visual, false);
}

}
