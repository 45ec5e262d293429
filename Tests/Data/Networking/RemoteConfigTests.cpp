/*
 * Loads settings from a planned server answer and checks the values, feature flags and links that
 * RemoteConfig then gives out. Load plans the answer and waits for the fetch, after which the
 * getters read what is now in force. The fixture also counts the events that tell of a finished
 * load.
 */
#include "Networking/RemoteConfig.h"

#include "EventHub.h"
#include "IRemoteConfig.h"
#include "Networking/RestAPI/Server.h"
#include "ServerTest.h"
#include "Texts/Localization.h"

#include <QLocale>

using namespace testing;

namespace OlvexApp {

namespace {

class RemoteConfigTest : public ServerTest
{
protected:
    RemoteConfigTest() { EventHub<RemoteConfigLoadedEvent>::Subscribe({this, &RemoteConfigTest::OnLoaded}); }
    ~RemoteConfigTest() override
    {
        // Names the same object and method as the subscription, which must not outlive the fixture
        // it points to.
        EventHub<RemoteConfigLoadedEvent>::Unsubscribe({this, &RemoteConfigTest::OnLoaded});
    }

    void Load(const QString& answer)
    {
        Server.Plan({.Path = "/api/v1/server/config", .Body = answer});
        ResultOf(RemoteConfig::Load());
    }
    void OnLoaded(const RemoteConfigLoadedEvent&) { ++Loads; }

    const std::vector<std::unique_ptr<IAutoload>> Services = AutoloadList::Of<Localization>().Start();
    int Loads = 0;
};

using Flags = RemoteConfig::FeatureFlag;

}

TEST_F(RemoteConfigTest, ReadsValuesOrWhatThePlaceOfUseBrings)
{
    const QLocale before;
    // German writes decimals with a comma, so this shows that "0.5" is read the same under any
    // default locale.
    QLocale::setDefault(QLocale(QLocale::German));
    Load(R"({"items": {"int": " 25 ", "float": "0.5", "word": "yes", "empty": "",
                       "rgb": "#102030", "rgba": "#10203040", "name": "gold"}})");
    EXPECT_EQ(RemoteConfig::GetInt("int", 1), 25);
    EXPECT_EQ(RemoteConfig::GetInt("word", 1), 1);
    EXPECT_EQ(RemoteConfig::GetInt("Int", 1), 1);
    EXPECT_EQ(RemoteConfig::GetFloat("float", 1), 0.5f);
    EXPECT_EQ(RemoteConfig::GetFloat("word", 1), 1);
    EXPECT_EQ(RemoteConfig::GetString("empty", "fallback"), "");
    EXPECT_EQ(RemoteConfig::GetString("missing", "fallback"), "fallback");
    EXPECT_EQ(RemoteConfig::GetColor("rgb", Qt::red), QColor(16, 32, 48));
    // Alpha comes last here, while Qt itself reads eight digits as #AARRGGBB: 10, 20, 30 and 40
    // become 16, 32, 48 and alpha 64.
    EXPECT_EQ(RemoteConfig::GetColor("rgba", Qt::red), QColor(16, 32, 48, 64));
    EXPECT_EQ(RemoteConfig::GetColor("name", Qt::red), QColor(255, 215, 0));
    EXPECT_EQ(RemoteConfig::GetColor("word", Qt::red), QColor(Qt::red));
    EXPECT_EQ(IRemoteConfig::Current->GetFloat("float", 1), 0.5);
    QLocale::setDefault(before);
}

TEST_F(RemoteConfigTest, TurnsFeaturesOnAndOff)
{
    // The offer is off despite its "1" because the shop is off. In the second load the shop is on,
    // and so is the offer.
    Load(R"({"items": {"feature.offer": "1", "feature.shop": "0", "feature.lottery": "true"}})");
    EXPECT_FALSE(Flags::IsOfferEnabled());
    EXPECT_FALSE(Flags::IsLotteryEnabled());

    Load(R"({"items": {"feature.offer": "1", "feature.shop": "yes", "feature.draft": "2"}})");
    EXPECT_TRUE(Flags::IsShopEnabled());
    EXPECT_TRUE(Flags::IsOfferEnabled());
    EXPECT_FALSE(Flags::IsDraftEnabled());
}

TEST_F(RemoteConfigTest, HasAllFeaturesAndLinksOfTheServerBuiltIn)
{
    const auto settings = ResultOf(RestAPI::Server::Config())->Items;
    // Broken JSON leaves only the built-in values, which are then compared with the server's.
    Load("{");
    for (const auto& [key, value] : settings) {
        if (key.startsWith("feature.")) EXPECT_EQ(RemoteConfig::GetString(key), value) << key.toStdString();
        if (key.startsWith("link-")) EXPECT_NE(RemoteConfig::GetLink(key), "") << key.toStdString();
    }
}

TEST_F(RemoteConfigTest, FallsBackToItsOwnValuesWhenTheServerHasNoneToRead)
{
    Load(R"({"items": {"only": "here"}})");
    for (const char* answer : {R"({"items": {"battle.deck-size": 20}})", "{"}) {
        Load(answer);
        EXPECT_TRUE(RemoteConfig::GetString("only").isNull());
        // The first answer brings the 20 itself, while the second can't be parsed and leaves it to
        // the built-in value.
        EXPECT_EQ(RemoteConfig::GetInt("battle.deck-size", 0), 20);
    }
    Server.Stop();
    ResultOf(RemoteConfig::Load());
    EXPECT_TRUE(RemoteConfig::IsLoaded());
    // One load before the loop, two in it and one without a server: a failed load raises the event
    // too.
    EXPECT_EQ(Loads, 4);
}

}
