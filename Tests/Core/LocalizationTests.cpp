/*
 * Loads translation tables from a fake server and checks which text wins: the server's, the
 * built-in one, the caller's fallback or the id itself. TableServer serves the tables that a test
 * sets and records the addresses asked for and the languages saved. Its Load never suspends, so
 * LoadTranslations is done when it returns and no frames are needed.
 */
#include "EventHub.h"
#include "LogLines.h"
#include "Settings/GlobalData.h"
#include "Texts/ITranslationStore.h"
#include "Texts/Localization.h"

#include <gmock/gmock.h>

#include <QScopedValueRollback>

using namespace testing;

namespace OlvexApp {

/// A media server with the tables that a test gives it.
class TableServer : public ITranslationStore
{
public:
    TableServer() { Current = this; }
    ~TableServer() override { Current = nullptr; }

    Task<std::shared_ptr<const Translation>> Load(QString address) override
    {
        // Noted before the check, so that refused addresses are listed too.
        Asked += address;
        // Thrown inside a coroutine, this reaches the caller when it awaits the task.
        if (!Tables.contains(address)) throw Exception(QStringLiteral("404"));
        co_return std::make_shared<Translation>(Tables[address]);
    }

    void SaveLanguage(ELanguage language) override { Saved.push_back(language); }

    QHash<QString, QHash<QString, QString>> Tables;
    QStringList Asked;
    std::vector<ELanguage> Saved;
};

class LocalizationTest : public Test
{
protected:
    // Comes before Texts because members are made in order and destroyed in reverse: the store is
    // in place as long as Texts exists.
    TableServer Server;
    Localization Texts;
};

TEST_F(LocalizationTest, KnowsNoTextBeforeItsTables)
{
    EXPECT_FALSE(Texts.CheckAvailability(ELanguage::Persian));
    EXPECT_EQ(Texts.GetText("lbl_yes"), "lbl_yes");
    EXPECT_EQ(Texts.GetText("lbl_yes", "Yes"), "Yes");
    EXPECT_EQ(Texts.GetText({}), "");
    // A null id gives an empty but non-null text before loading, and a null one after it, as the
    // test below shows.
    EXPECT_FALSE(Texts.GetText({}).isNull());
}

TEST_F(LocalizationTest, ShowsTheTablesOfTheServer)
{
    Server.Tables = {{"localization/fa.csv", {{"lbl_yes", "بله"}, {"lbl_none", ""}}},
                     {"localization/ar.csv", {{"lbl_yes", "نعم"}}}};
    EXPECT_TRUE(Texts.LoadTranslations().IsDone());
    EXPECT_THAT(Server.Asked, ElementsAre("localization/fa.csv", "localization/ar.csv"));
    EXPECT_EQ(Texts.GetText("lbl_yes"), "بله");
    EXPECT_EQ(Texts.GetText("lbl_yes", {}, ELanguage::Arabic), "نعم");
    // An empty text in a table counts as a translation, so the fallback isn't used.
    EXPECT_EQ(Texts.GetText("lbl_none", "fallback"), "");
    EXPECT_EQ(Texts.GetText("lbl_no"), "نه") << "The server's table lacks this one.";
    EXPECT_EQ(Texts.GetText("lbl_unheard_of"), "lbl_unheard_of");
    EXPECT_EQ(Texts.GetText("lbl_unheard_of", "fallback"), "fallback");
    EXPECT_TRUE(Texts.GetText({}).isNull());
}

TEST_F(LocalizationTest, OneMissingTableBringsBackBothBuiltInOnes)
{
    // The Persian table could be loaded, but without the Arabic one it is dropped as well: lbl_yes
    // has its built-in text and not the server's.
    Server.Tables = {{"localization/fa.csv", {{"lbl_yes", "بله"}}}};
    const LogLines log;
    EXPECT_TRUE(Texts.LoadTranslations().IsDone());
    EXPECT_THAT(log.Get(), ElementsAre("Failed to download translation files, using fallback file\n404"));
    EXPECT_EQ(Texts.GetText("lbl_yes"), "آره");
    EXPECT_EQ(Texts.GetText("lbl_yes", {}, ELanguage::Arabic), "نعم");
}

TEST_F(LocalizationTest, TheBuiltInTablesCanBeForced)
{
    // Puts the shared setting back when the test ends, however it ends.
    const QScopedValueRollback forced(GlobalData::Get().ForceUseFallbackLocalization, true);
    EXPECT_TRUE(Texts.LoadTranslations().IsDone());
    EXPECT_THAT(Server.Asked, IsEmpty());
    EXPECT_EQ(Texts.GetText("lbl_yes"), "آره");
}

TEST_F(LocalizationTest, ANewLanguageIsSavedAndAnnouncedOnce)
{
    std::vector<ELanguage> heard;
    // Kept in a variable because Unsubscribe needs the same handler that was subscribed.
    const EventHub<LanguageChanged>::Handler listener = [&](const LanguageChanged& event) {
        heard.push_back(event.Language);
    };
    EventHub<LanguageChanged>::Subscribe(listener);
    // Persian is already the language, so this changes nothing, and neither does the second
    // Arabic. One change is left to be announced and saved.
    Texts.SetLanguage(ELanguage::Persian);
    Texts.SetLanguage(ELanguage::Arabic);
    Texts.SetLanguage(ELanguage::Arabic);
    EventHub<LanguageChanged>::Unsubscribe(listener);
    EXPECT_THAT(heard, ElementsAre(ELanguage::Arabic));
    EXPECT_EQ(Server.Saved, heard);
}

}
