/*
 * Builds the picture addresses of role cards and checks the posts of player cards. Both addresses
 * go through `AddressOf`, with only the folder differing.
 */
#include "Cards/RoleCards.h"

#include "EnumNames.h"
#include "Exceptions.h"

#include <QSet>

namespace OlvexApp {

/// The pictures of 2023 have no folder for their year, and no year in their names.
static QString AddressOf(const QString& folder, const QString& code)
{
    // If the year is 23, "A23017" in `figures` gives "figures/A017.png"; if it is 24, "A24017"
    // gives "figures/2024/A24017.png".
    const int year = Card::ParseCardYear(code);
    return year == 23 ? QStringLiteral("%1/%2.png").arg(folder, QString(code).remove(1, 2))
                      : QStringLiteral("%1/20%2/%3.png").arg(folder).arg(year).arg(code);
}

QString RoleCard::FindThumbnailAddr() const { return AddressOf(QStringLiteral("thumbnails"), Id); }

const QString& RoleCard::FigureImageAddr() const
{
    if (m_FigureImageAddr.isNull()) m_FigureImageAddr = AddressOf(QStringLiteral("figures"), Id);
    return m_FigureImageAddr;
}

void PlayerCard::OnDeserialized()
{
    RoleCard::OnDeserialized();
    if (PostName.isNull())
        throw InvalidOperationException(QStringLiteral("The player card '%1' has no \"post\".").arg(Id));
    // Thousands of cards share four texts.
    thread_local QSet<QString> posts;
    // `insert` returns the equal text already in the set, if there is one, so the cards share its
    // buffer. Each thread has its own set and needs no lock.
    PostName = *posts.insert(PostName);
}

EPlayerPost PlayerCard::Post() const
{
    for (const EnumMember& post : EnumMembers<EPlayerPost>())
        if (PostName == QLatin1String(post.Name)) return EPlayerPost(post.Value);
    throw InvalidOperationException(
        QStringLiteral("The player card '%1' has the post '%2'.").arg(Id, PostName));
}

}
