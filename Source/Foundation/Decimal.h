#pragma once

#include <boost/multiprecision/cpp_dec_float.hpp>

namespace OlvexApp {

class JsonReader;
class JsonWriter;

/// Exact decimal fractions with the 28 digits that the server's numbers have.
using Decimal =
    boost::multiprecision::number<boost::multiprecision::cpp_dec_float<28>, boost::multiprecision::et_off>;

void ReadJson(JsonReader& reader, Decimal& value);
void WriteJson(JsonWriter& writer, const Decimal& value);

}
