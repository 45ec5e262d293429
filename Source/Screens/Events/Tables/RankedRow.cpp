#include "Events/Tables/RankedRow.h"

#include "Account/UserProfile.h"
#include "EventHub.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"

namespace OlvexApp {

static constexpr int Nobody = -1;

/// The player's own avatar may change while the table is shown.
void RankedRow::OnCreated()
{
    EventHub<AvatarChangedEvent>::Subscribe({this, [this](const auto&) { UpdateAvatar(); }});
}

void RankedRow::UpdateAvatar()
{
    const auto player = UserProfile::Current();
    std::shared_ptr<Avatar> avatar;
    if (player && m_UserId == player->Id()) {
        avatar = player->ActiveAvatar;
    } else if (player && !m_IsEmpty) {
        const auto found = std::ranges::find(player->Avatars, m_AvatarId, &Avatar::Id);
        if (found != player->Avatars.end()) avatar = *found;
    }
    m_Avatar = avatar ? avatar->ImageAddr() : QString();
    emit changed();
}

QUrl RankedRow::UnknownAvatar() { return Assets::Url(GlobalData::Get().Sprites.FallbackAvatar); }

void RankedRow::Show(int userId, const QString& name, const QString& result, int rank, int avatarId)
{
    const auto player = UserProfile::Current();
    const bool isSelf = player && userId == player->Id();
    m_UserId = userId;
    m_AvatarId = avatarId;
    m_IsEmpty = userId == Nobody;
    m_Rank = rank;
    m_Look = rank == 1 ? "First" : rank == 2 ? "Second" : rank == 3 ? "Third" : "Normal";
    if (isSelf) m_Look += "Self";
    m_Name = m_IsEmpty ? QString() : name;
    m_Result = m_IsEmpty ? QString() : result;
    UpdateAvatar();
    SetShift(0);
    setZ(0);
}

void RankedRow::SetShift(double shift)
{
    if (std::exchange(m_Shift, shift) != shift) emit shiftChanged();
}

}
