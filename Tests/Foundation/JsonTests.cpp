/*
 * Writes records to JSON and reads them back, comparing exact text, values and error messages. The
 * types in Records say through Boost.Describe which members take part; JsonNames fixes a member's
 * name, JsonFamily lets a pointer to a base carry its kind, and the options choose naming, dates,
 * nulls and layout. ErrorOf turns a JsonException into its message, so an empty string means that
 * the text was accepted.
 */
#include "Decimal.h"
#include "JsonHelper.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <gmock/gmock.h>

namespace Records {

using namespace OlvexApp;

// The values count from 0: the map test reads the key "1" as Gem, and 77 serves as a value without
// a name.
BOOST_DEFINE_ENUM_CLASS(Resource, NotSet, Gem, Gold)

struct Account
{
    int UserID = 0;
    QString Name = "nobody";
    static constexpr JsonName JsonNames[] = {{"Name", "fullName"}};
};
BOOST_DESCRIBE_STRUCT(Account, (), (UserID, Name))

struct Wallet : Account
{
    std::int64_t URLValue = 0;
    Decimal Rate;
    float Share = 0;
    TimeSpan Left{};
    DateTime Since;
    std::optional<int> Tokens;
    std::vector<Account> Friends;
    OrderedMap<Resource, int> Amounts;
    std::shared_ptr<Wallet> Parent;
    Resource Favourite{};
    QUuid Id;
    RawJson Payload;
    JsonValue Extra;
    // Missing from the description below, so a clone comes back with 0 here.
    int NotDescribed = 0;
};
// Members are written in this order, after those of Account.
BOOST_DESCRIBE_STRUCT(Wallet, (Account),
                      (URLValue, Rate, Share, Left, Since, Tokens, Friends, Amounts, Parent, Favourite, Id,
                       Payload, Extra))

struct Shape
{
    int Id = 0;
    virtual ~Shape() = default;
};
BOOST_DESCRIBE_STRUCT(Shape, (), (Id))

struct Circle : Shape
{
    double Radius = 0;
};
BOOST_DESCRIBE_STRUCT(Circle, (Shape), (Radius))

struct Square : Shape
{
    int Side = 0;
};
BOOST_DESCRIBE_STRUCT(Square, (Shape), (Side))

struct Drawing
{
    std::vector<std::shared_ptr<const Shape>> Shapes;
    int Count = -1;
    // Runs after reading; Count is not described itself, so -1 would show that the call did not
    // come.
    void OnDeserialized() { Count = Shapes.size(); }
};
BOOST_DESCRIBE_STRUCT(Drawing, (), (Shapes))

}

// A Shape behind a pointer is written with "$shape" first, and that name picks the type to create
// when reading. A kind must be listed here, or writing it throws.
template <>
struct OlvexApp::JsonFamily<Records::Shape>
{
    static constexpr const char* Discriminator = "$shape";
    static constexpr JsonKind<Records::Shape> Kinds[] = {
        JsonKind<Records::Shape>::Of<Records::Circle>("circle"),
        JsonKind<Records::Shape>::Of<Records::Square>("square")};
};

namespace OlvexApp {

using namespace Records;
using testing::HasSubstr;
using testing::StartsWith;

static constexpr JsonOptions HubOptions{.Naming = JsonNaming::FirstLetterLower, .Dates = JsonDates::Iso8601};

template <class T>
static std::string ErrorOf(QByteArrayView json)
{
    try {
        FromJson<T>(json, {});
    } catch (const JsonException& error) {
        return error.what();
    }
    return "";
}

TEST(Json, ARecordKeepsItsOrderAndItsExactNumbers)
{
    Wallet wallet;
    wallet.UserID = 7;
    wallet.URLValue = 638712345678901234;
    wallet.Rate = Decimal("0.29");
    wallet.Share = 0.1f;
    wallet.Left = std::chrono::seconds(1);
    wallet.Since = DateTimeFromTicks(638712345678901234);
    wallet.Friends = {{8, "\"علی\"\n"}, {9, QString()}};
    wallet.Amounts = {{Resource::Gold, 2}, {Resource::Gem, 1}};
    wallet.Favourite = Resource(77);
    const QByteArray json = JsonHelper::SerializeUTF8(wallet);
    // The float is written as its short text 0.1, one second as 10000000 ticks of 100 ns, the
    // unnamed 77 as a number, and a null QString as null.
    EXPECT_EQ(json,
              R"({"userID":7,"fullName":"nobody","urlValue":638712345678901234,"rate":0.29,"share":0.1,)"
              R"("left":10000000,"since":638712345678901234,"tokens":null,)"
              R"("friends":[{"userID":8,"fullName":"\"علی\"\n"},{"userID":9,"fullName":null}],)"
              R"("amounts":{"Gold":2,"Gem":1},"parent":null,"favourite":77,)"
              R"("id":"00000000-0000-0000-0000-000000000000","payload":null,"extra":null})");

    // The second text is in capitals, which names of members and enum values must survive; null
    // and the line break escape are put back because JSON knows them in lower case only.
    for (const QByteArray& text : {json, json.toUpper().replace("NULL", "null").replace("\\N", "\\n")}) {
        const auto copy = FromJson<Wallet>(text, {});
        EXPECT_EQ(copy.UserID, 7);
        EXPECT_EQ(copy.URLValue, 638712345678901234);
        EXPECT_EQ(copy.Rate, Decimal("0.29"));
        EXPECT_EQ(copy.Share, 0.1f);
        EXPECT_EQ(copy.Left, std::chrono::seconds(1));
        EXPECT_EQ(copy.Since, wallet.Since);
        EXPECT_EQ(copy.Friends[0].Name, wallet.Friends[0].Name);
        EXPECT_TRUE(copy.Friends[1].Name.isNull());
        EXPECT_EQ(copy.Amounts, wallet.Amounts);
        EXPECT_EQ(copy.Favourite, Resource(77));
    }
}

TEST(Json, WhatIsNotInTheTextKeepsItsFirstValue)
{
    // The unknown member is skipped with all it holds, so 1e999 is no error although it fits no
    // double. The name userId finds UserID despite its case.
    const auto wallet =
        FromJson<Wallet>(R"( { "unknown" : [1e999, {"a\u0062":"\u00e9"}] , "userId" : -0 } )", {});
    EXPECT_EQ(wallet.Name, "nobody");
    EXPECT_EQ(FromJson<int>("5", {}), 5);
    EXPECT_EQ(FromJson<Resource>("\"gold\"", {}), Resource::Gold);
    EXPECT_EQ(FromJson<QString>(R"("a\/\ud83d\ude00")", {}), QString::fromUtf8("a/😀"));
    EXPECT_EQ(FromJson<std::shared_ptr<Wallet>>("null", {}), nullptr);
}

TEST(Json, AMapLeavesOutWhatOnlyNewerVersionsKnow)
{
    // Silver and 77 name no Resource, so their entries go, nested value included, while the key
    // "1" becomes Gem. As a plain value 77 stays.
    const auto wallet =
        FromJson<Wallet>(R"({"amounts":{"Silver":{"a":[1]},"Gold":2,"77":3,"1":4},"favourite":77})", {});
    EXPECT_EQ(wallet.Amounts, (OrderedMap<Resource, int>{{Resource::Gold, 2}, {Resource::Gem, 4}}));
    EXPECT_EQ(wallet.Favourite, Resource(77));
}

TEST(Json, TheOptionsChooseNamesDatesAndNulls)
{
    Wallet wallet;
    wallet.Since = DateTimeFromTicks(638712345678901200);
    wallet.Id = QUuid("{0a1b2c3d-0000-4000-8000-00000000000f}");
    const QByteArray hub = ToJson(wallet, HubOptions);
    // This naming lowers one letter, URLValue to uRLValue, where the default one lowers the whole
    // URL to urlValue.
    EXPECT_THAT(hub.toStdString(), HasSubstr(R"("uRLValue":0,)"));
    // The last seven digits of the ticks, 8901200, are the fraction of the second; its zeros at
    // the end are dropped.
    EXPECT_THAT(hub.toStdString(), HasSubstr(R"("since":"2024-12-31T09:36:07.89012Z","tokens":null)"));
    EXPECT_THAT(hub.toStdString(), HasSubstr(R"("id":"0a1b2c3d-0000-4000-8000-00000000000f")"));
    EXPECT_EQ(FromJson<Wallet>(hub, HubOptions).Since, wallet.Since);
    EXPECT_EQ(FromJson<Wallet>(hub, HubOptions).Id, wallet.Id);

    EXPECT_EQ(ToJson(Account{1, {}}, {}), R"({"UserID":1,"fullName":null})");
    EXPECT_EQ(ToJson(Account{1, {}}, JsonHelper::DefaultOptionsWhenWritingNull), R"({"userID":1})");
    // A name fixed by JsonNames is not turned into snake case.
    EXPECT_EQ(ToJson(Account{1, {}}, JsonHelper::DefaultOptionsSnakeCase),
              "{\n  \"user_id\": 1,\n  \"fullName\": null\n}");
    EXPECT_EQ(FromJson<Account>(R"({"user_id":1})", JsonHelper::DefaultOptionsSnakeCase).UserID, 1);
}

TEST(Json, DatesAreReadWithFractionAndOffset)
{
    const auto read = [](const char* text) { return TicksOf(FromJson<DateTime>(text, HubOptions)); };
    EXPECT_EQ(read("\"0001-01-01T00:00:00Z\""), 0);
    EXPECT_EQ(read("\"0001-01-01T03:30:00.0000001+03:30\""), 1);
    // The offset is subtracted: half a second plus 30 minutes is 1800.5 s, or 18,005,000,000
    // ticks.
    EXPECT_EQ(read("\"0001-01-01T00:00:00.5-00:30\""), 18'005'000'000);
    EXPECT_EQ(read("\"9999-12-31T23:59:59.9999999\""), TicksOf(MaxDateTime));
    EXPECT_EQ(read("17"), 17);
    // Among these are a 29 February outside a leap year, hour 24, eight fraction digits, a moment
    // that the offset moves before tick 0, and a number one past the last tick.
    for (const char* text :
         {"\"\"", "\"2025-02-29T00:00:00Z\"", "\"2025-01-01T24:00:00Z\"", "\"0001-01-01T00:00:00+01:00\"",
          "\"2025-01-01T00:00:00.12345678Z\"", "-1", "3155378976000000000", "null"})
        EXPECT_THROW(read(text), JsonException) << text;
}

TEST(Json, AValueThatDoesNotFitNamesItsMember)
{
    // The path uses the names as the text spells them and leaves out list indexes, so a bad ID in
    // a friend of the parent gives parent.friends.userID. The number 2147483648 is one more than
    // an int holds.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"userID":"7"})", "userID"},
        {R"({"UserID":null})", "UserID"},
        {R"({"userID":7.0})", "userID"},
        {R"({"userID":2147483648})", "userID"},
        {R"({"userID":07})", "userID"},
        {R"({"fullName":5})", "fullName"},
        {R"({"parent":{"friends":[{"userID":true}]}})", "parent.friends.userID"},
        {R"({"friends":[null]})", "friends"},
        {R"({"id":"0a1b2c3d"})", "id"},
        {R"({"amounts":{"Gold":"1"}})", "amounts.Gold"},
        {R"({"favourite":"Silver"})", "favourite"},
        {R"({"left":1e3})", "left"},
        {R"({"rate":.5})", "rate"},
    };
    for (const auto& [json, member] : cases)
        EXPECT_THAT(ErrorOf<Wallet>(json), StartsWith("JSON member \"" + std::string(member) + "\": "))
            << json;
}

TEST(Json, BrokenTextIsRefusedAlsoWhereNobodyReadsIt)
{
    const QByteArray whole = R"({"x":{"a":[1,-2.5e+3,true,null],"b":"\u00e9"},"userID":1,"payload":[{}]})";
    EXPECT_EQ(ErrorOf<Wallet>(whole), "");
    // Each text cut short, from empty to one byte missing, must fail, though x is not a member of
    // Wallet.
    for (int length = 0; length < whole.size(); ++length)
        EXPECT_NE(ErrorOf<Wallet>(whole.first(length)), "") << length;

    for (const char* value : {"nulx",        "nul",      "truee",        "+1",         "01",
                              "1.",          "1e",       "--1",          "'a'",        "\"\\q\"",
                              "\"\\u12g4\"", "\"\xff\"", "\"\xc0\xaf\"", "\"\n\"",     "\"a\"b",
                              "\"a\":1",     "1 2",      "[1,]",         "[,1]",       "[1}",
                              "{1:2}",       "{\"a\"}",  "{\"a\":}",     "{\"a\":1,}", "",
                              "1]",          "}",        "NaN",          "/**/1",      "{\"a\":\"b\":1}}"}) {
        // The same broken value is tried where it is skipped, where it is kept as raw text and
        // where it is parsed.
        const QByteArray json(value);
        EXPECT_NE(ErrorOf<Wallet>("{\"x\":" + json + "}"), "") << value;
        EXPECT_NE(ErrorOf<Wallet>("{\"payload\":" + json + "}"), "") << value;
        EXPECT_NE(ErrorOf<JsonValue>(json), "") << value;
    }
    for (const char* text : {"", " ", "{}{}", "{} x", "{},{}", "{}]", "[", "]"})
        EXPECT_NE(ErrorOf<Wallet>(text), "") << text;
}

TEST(Json, SixtyFourLevelsAreTheMost)
{
    const auto nested = [](int levels) { return QByteArray(levels, '[') + QByteArray(levels, ']'); };
    const auto value = FromJson<JsonValue>(nested(64), {});
    EXPECT_EQ(ToJson(value, {}), nested(64));
    EXPECT_THAT(ErrorOf<JsonValue>(nested(65)), HasSubstr("64 levels"));
    // The object is a level too, so 63 arrays inside it reach 64.
    EXPECT_EQ(ErrorOf<Wallet>("{\"x\":" + nested(63) + "}"), "");
    EXPECT_THAT(ErrorOf<Wallet>("{\"x\":" + nested(64) + "}"), HasSubstr("64 levels"));
    EXPECT_NE(ErrorOf<JsonValue>(QByteArray(100'000, '[')), "");

    auto wallet = std::make_shared<Wallet>();
    // Each round makes the old wallet the parent of a new one; 64 rounds make 65 levels, one too
    // many.
    for (int level = 1; level < 65; ++level) {
        auto child = std::make_shared<Wallet>();
        child->Parent = std::exchange(wallet, child);
    }
    EXPECT_THROW(ToJson(wallet, {}), JsonException);
}

TEST(Json, ARecordThatRefersBackToItselfEndsInNull)
{
    const auto wallet = std::make_shared<Wallet>();
    wallet->Parent = std::make_shared<Wallet>();
    wallet->Parent->Parent = wallet;
    // Writing puts null where wallet would come again inside itself, so the copy ends one parent
    // down. Pointer and reference must behave alike.
    for (const auto& copy : {*JsonHelper::Clone(wallet), JsonHelper::Clone(*wallet)}) {
        ASSERT_TRUE(copy.Parent);
        EXPECT_FALSE(copy.Parent->Parent);
    }
    // Opens the ring, or the two shared pointers would keep each other's wallets alive.
    wallet->Parent->Parent = nullptr;

    const auto shape = std::make_shared<Circle>();
    // Twice side by side is no ring, so the shape is written in full both times.
    EXPECT_EQ(ToJson(Drawing{{shape, shape}}, {}),
              R"({"Shapes":[{"$shape":"circle","Id":0,"Radius":0},{"$shape":"circle","Id":0,"Radius":0}]})");
}

TEST(Json, AFamilyTravelsWithTheNameOfItsKind)
{
    auto square = std::make_shared<Square>();
    square->Id = 3;
    square->Side = 4;
    const QByteArray json = ToJson(Drawing{{square}}, JsonHelper::DefaultOptions);
    EXPECT_EQ(json, R"({"shapes":[{"$shape":"square","id":3,"side":4}]})");
    const auto drawing = FromJson<Drawing>(json, {});
    EXPECT_EQ(drawing.Count, 1);
    const auto* copy = dynamic_cast<const Square*>(drawing.Shapes[0].get());
    ASSERT_TRUE(copy);
    EXPECT_EQ(copy->Id, 3);
    EXPECT_EQ(copy->Side, 4);

    const Shape& shape = *square;
    // Through a reference the members of Square are written, but no kind.
    EXPECT_EQ(ToJson(shape, {}), R"({"Id":3,"Side":4})");
    EXPECT_THAT(ErrorOf<Drawing>(R"({"Shapes":[{"id":3}]})"), HasSubstr("$shape"));
    EXPECT_THAT(ErrorOf<Drawing>(R"({"Shapes":[{"$shape":"line"}]})"), HasSubstr("line"));
    EXPECT_THAT(ErrorOf<Drawing>(R"({"Shapes":[null]})"), HasSubstr("Shapes"));
    EXPECT_THROW(ToJson(Drawing{{std::make_shared<Shape>()}}, {}), JsonException);
}

TEST(Json, UnreadValuesKeepTheirDigitsAndOrder)
{
    const QByteArray json = R"({"b":[12345678901234567890123.10,1E2,true,"\u0641"],"a":{"c":null}})";
    auto value = FromJson<JsonValue>(json, {});
    // Numbers keep their spelling: as a double the long one would lose digits and its last 0, and
    // 1E2 could come back as 100. The escape alone changes, into its letter.
    EXPECT_EQ(ToJson(value, {}), QByteArray(json).replace("\\u0641", "ف"));
    (*value.As<JsonValue::Object>())["a"] = FromJson<JsonValue>("7", {});
    EXPECT_THAT(ToJson(value, {}).toStdString(), HasSubstr(R"(],"a":7})"));

    const auto wallet = FromJson<Wallet>(R"({"payload": {"userID" : 5 } , "tokens":1})", {});
    // Spaces inside the raw value stay, those around it go.
    EXPECT_EQ(wallet.Payload.Text(), R"({"userID" : 5 })");
    EXPECT_EQ(FromJson<Account>(wallet.Payload, {}).UserID, 5);
    EXPECT_EQ(FromJson<Wallet>(ToJson(wallet, {}), {}).Payload, wallet.Payload);
    EXPECT_EQ(FromJson<std::optional<int>>(RawJson(), {}), std::nullopt);
}

TEST(Json, ARecordConvertsIntoAnotherOfLikeShape)
{
    Wallet wallet;
    wallet.UserID = 5;
    wallet.NotDescribed = 1;
    EXPECT_EQ((JsonHelper::CloneConvert<Wallet, Account>(wallet).UserID), 5);
    EXPECT_EQ(JsonHelper::Clone(wallet).NotDescribed, 0);
}

TEST(Json, TextsForPeople)
{
    // The comma and the escaped quote inside the quoted name do not count as structure; 'x' shows
    // that the input need not be strict JSON.
    EXPECT_EQ(JsonHelper::Prettify(R"({"a, \"b": [1, 'x']})", "  "),
              "\n{\n  \"a, \\\"b\" : \n  [\n    1,\n    'x'\n  ]\n}");
    const auto a = FromJson<JsonValue>(R"({"a":1,"b":2})", {});
    const auto b = FromJson<JsonValue>(R"({"a":1})", {});
    EXPECT_EQ(JsonHelper::DiffJsonObjects(a, a), "");
    EXPECT_EQ(JsonHelper::DiffJsonObjects(a, b).count("<color=red>"), 3);
}

TEST(Json, TooSmallANumberIsNothing)
{
    // 1e-50 fits a double but not a float; too small gives 0, while too large throws.
    for (const char* number : {"1e-400", "-3.5E-9999", "1e-50"})
        EXPECT_EQ(FromJson<float>(number, {}), 0) << number;
    EXPECT_EQ(FromJson<double>("0." + QByteArray(400, '0') + '1', {}), 0);
    EXPECT_THROW(FromJson<double>("1e400", {}), JsonException);
    EXPECT_THROW(FromJson<double>(QByteArray(400, '9'), {}), JsonException);
}

}
