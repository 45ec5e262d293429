/*
 * Converts decimals from and to the text of a JSON number, without a detour through `double`.
 */
#include "Decimal.h"

#include "JsonReader.h"
#include "JsonWriter.h"

namespace OlvexApp {

void ReadJson(JsonReader& reader, Decimal& value)
{
    const std::string number(reader.ReadNumber());
    try {
        value.assign(number);
    } catch (const std::runtime_error&) {
        // Infinity sends a text that can't be parsed into the same failure as an overflow.
        value = std::numeric_limits<Decimal>::infinity();
    }
    if (!boost::multiprecision::isfinite(value)) reader.Fail(QStringLiteral("the number is out of range"));
}

void WriteJson(JsonWriter& writer, const Decimal& value)
{
    writer.WriteRaw(value.str(std::numeric_limits<Decimal>::digits10).c_str());
}

}
