/*
 * Reads a JSON array of booleans into a `std::vector<bool>`, where null gives an empty list.
 */
#include "Battle/MatchStart.h"

#include "JsonConversions.h"

namespace OlvexApp {

void ReadJson(JsonReader& reader, std::vector<bool>& list)
{
    list.clear();
    if (reader.ReadNull()) return;
    for (reader.BeginArray(); reader.NextElement();) {
        bool element = false;
        ReadJson(reader, element);
        list.push_back(element);
    }
}

}
