#pragma once

#include "Cards/DigitalCard.h"

#include <QHash>

namespace OlvexApp {

class UserProfile;

/// The cards of the lessons. The coach speaks of their strengths, so these are part of the game. Everything else
/// on a card is that of one of the server's cards, which takes its part; if possible, one that the player owns.
class LessonCards
{
public:
    explicit LessonCards(const UserProfile& player);

    /// The id of the card that takes the part of this one in LessonCards.json.
    int IdOf(int part) const { return m_Ids.value(part, part); }
    /// The server's cards, with the strengths that the lessons need.
    const DigitalCard::Catalogue& Catalogue() const { return m_Catalogue; }

private:
    DigitalCard::Catalogue m_Catalogue;
    QHash<int, int> m_Ids;
};

}
