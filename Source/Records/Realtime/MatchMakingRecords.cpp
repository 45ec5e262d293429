/*
 * Turns three matchmaking records into JSON text. All go through the same serializer with the same
 * indented options.
 */
#include "Realtime/MatchMakingRecords.h"

#include "JsonHelper.h"

namespace OlvexApp {

using JsonHelper::DefaultOptionsIndented;
using JsonHelper::Serialize;

QString BattleStreamState::ToString() const { return Serialize(*this, DefaultOptionsIndented); }
QString MatchMakeRequestResult::ToString() const { return Serialize(*this, DefaultOptionsIndented); }
QString MatchOverviewEvent::ToString() const { return Serialize(*this, DefaultOptionsIndented); }

}
