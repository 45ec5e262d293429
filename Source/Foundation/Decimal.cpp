#include "Decimal.h"

#include "JsonReader.h"
#include "JsonWriter.h"

namespace OlvexApp {

void ReadJson(JsonReader& reader, Decimal& value) { value = Decimal(std::string(reader.ReadNumber())); }

void WriteJson(JsonWriter& writer, const Decimal& value)
{
    writer.WriteRaw(value.str(std::numeric_limits<Decimal>::digits10).c_str());
}

}
