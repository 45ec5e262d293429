#pragma once

#include "Cards/Card.h"

namespace OlvexApp::StringIds::Gallery {

/// The id of the text that names the card's kind, such as "Coach". Null counts as the card of a footballer.
QString GetAlbumCardTypeId(const Card* card);

}
