#pragma once

#include "Cards/DigitalCard.h"

#include <QHash>

namespace OlvexApp {

class UserProfile;

/// The cards of the lessons. LessonCards.json gives their strengths, of which the coach speaks. Each takes
/// its id, name, club and picture from a card of the server; if possible, from one that the player owns.
class LessonCards
{
public:
    explicit LessonCards(const UserProfile& player);

    /// The id on this player's server of a card in LessonCards.json.
    int IdOf(int lessonCard) const { return m_Ids.value(lessonCard, lessonCard); }
    /// The server's catalogue, in which these cards replace those that lend them their names.
    const DigitalCard::Catalogue& Catalogue() const { return m_Catalogue; }

private:
    DigitalCard::Catalogue m_Catalogue;
    QHash<int, int> m_Ids;
};

}
