/*
 * Converts a time to and from whole ticks, with 0 and the ticks of MaxDateTime as the bounds for
 * reading.
 */
#include "Events/ExternalLink.h"

#include "JsonConversions.h"

namespace OlvexApp {

void ReadJson(JsonReader& reader, TicksDateTime& value)
{
    value = DateTimeFromTicks(reader.ReadInteger(0, TicksOf(MaxDateTime)));
}

void WriteJson(JsonWriter& writer, const TicksDateTime& value) { writer.WriteInteger(TicksOf(value)); }

}
