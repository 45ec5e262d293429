#pragma once

namespace OlvexApp {

/// How member names are written. On reading, every letter case is accepted.
enum class JsonNaming : char
{
    AsDeclared,       // UserID, URLValue
    CamelCase,        // userID, urlValue
    FirstLetterLower, // userID, uRLValue
    SnakeCase         // user_id, url_value
};

enum class JsonDates : char
{
    Ticks,  // 638712345678901234
    Iso8601 // "2025-01-06T10:16:07.8901234Z"
};

/// How JSON is written. The forms that the client uses are in JsonHelper.
struct JsonOptions
{
    JsonNaming Naming = JsonNaming::AsDeclared;
    JsonDates Dates = JsonDates::Ticks;
    bool Indented = false;
    bool OmitNull = false;
};

}
