#include "Events/Tables/RankedRow.h"

#include "Account/UserProfile.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"

namespace OlvexApp {

static constexpr int Nobody = -1;

static QString AvatarOf(const UserProfile& player, bool isSelf, int avatarId)
{
    const auto found =
        std::ranges::find(player.Avatars, avatarId, [](const auto& avatar) { return avatar->Id; });
    const auto avatar = isSelf ? player.ActiveAvatar : found != player.Avatars.end() ? *found : nullptr;
    return avatar ? avatar->ImageAddr() : QString();
}

QUrl RankedRow::UnknownAvatar() { return Assets::Url(GlobalData::Get().Sprites.FallbackAvatar); }

void RankedRow::Show(int userId, const QString& name, const QString& result, int rank, int avatarId)
{
    const auto player = UserProfile::Current();
    const bool isSelf = player && userId == player->Id();
    m_IsEmpty = userId == Nobody;
    m_Rank = rank;
    m_Look = rank == 1 ? "First" : rank == 2 ? "Second" : rank == 3 ? "Third" : "Normal";
    if (isSelf) m_Look += "Self";
    m_Name = m_IsEmpty ? QString() : name;
    m_Result = m_IsEmpty ? QString() : result;
    m_Avatar = m_IsEmpty || !player ? QString() : AvatarOf(*player, isSelf, avatarId);
    emit changed();
    SetShift(0);
    setZ(0);
}

void RankedRow::SetShift(double shift)
{
    if (std::exchange(m_Shift, shift) != shift) emit shiftChanged();
}

}
