/*
 * Carries a Summary through JSON as plain text, so the original value is not restored.
 */
#include "Contracts/Summary.h"

#include "JsonConversions.h"

namespace BattleEngine {

void ReadJson(OlvexApp::JsonReader& reader, Summary& summary)
{
    QString text;
    ReadJson(reader, text);
    // The text itself becomes the value kept.
    summary = text.isNull() ? Summary() : Summary(std::move(text));
}

void WriteJson(OlvexApp::JsonWriter& writer, const Summary& summary)
{
    const QString text = summary.ToString();
    WriteJson(writer, text.isNull() ? QString("") : text);
}

}
