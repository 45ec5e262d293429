#pragma once

#include "Media/Pictures/Look.h"

namespace LocalServer {

/// The face of a club's footballer, by the places of both in `Squads()`.
const Look& FaceOf(int squad, int place);

}
