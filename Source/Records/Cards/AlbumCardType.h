#pragma once

#include "Cards/Card.h"

namespace OlvexApp::StringIds::Gallery {

/// The text that tells players what kind of card this is. Null counts as a player's card.
QString GetAlbumCardTypeId(const Card* card);

}
