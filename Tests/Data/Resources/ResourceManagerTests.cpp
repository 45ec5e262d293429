/*
 * Runs the resource manager with a real cache directory and a local media server, to see what is
 * downloaded, what comes from the cache and how resources are shared and released. Media are put
 * on the server before the client starts, since the start fetches the list of checksums against
 * which cached files are judged. A test then loads resources, compares the results with the
 * requests the server saw, and may start the client again over the same cache.
 */
#include "Resources/ResourceManager.h"

#include "App.h"
#include "ApplicationPaths.h"
#include "Resources/AudioClip.h"
#include "Resources/ResourceFactories.h"
#include "Resources/ResourceRegion.h"
#include "ServerTest.h"
#include "Settings/Assets.h"
#include "Sprite.h"
#include "Storage/WholeFile.h"
#include "Texts/Localization.h"

#include <QBuffer>
#include <QDir>
#include <QThreadPool>

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

/// Each test begins with an empty cache, and may start the client several times.
class ResourceManagerTest : public ServerTest
{
protected:
    ResourceManagerTest() { CacheDirectory().removeRecursively(); }
    ~ResourceManagerTest() override { Quit(); }

    void Start()
    {
        // The old client must finish its writes before the new one reads the cache. Reset then
        // clears the requests, so that Downloads counts from this start; the media remain.
        Quit();
        Server.Reset();
        StartServices();
    }

    void StartServices()
    {
        // Quit takes the services down from the back, in the reverse of this order, so the manager
        // goes before the factories.
        m_Services = AutoloadList::Of<Localization, AudioClipResourceFactory, SpriteResourceFactory,
                                      Texture2DResourceFactory, TranslationResourceFactory, ResourceManager>()
                         .Start();
        ResultOf(ResourceManager::Instance()->PrepareChecksums());
    }

    void Quit()
    {
        // While a list of checksums is being written in the background, no newer one is.
        QThreadPool::globalInstance()->waitForDone();
        // The order matters: first the write in the background ends, then what it posted to this
        // thread is delivered, and then the tick of a second finds no write under way and can save
        // the newest list.
        QCoreApplication::sendPostedEvents();
        App::OnEachSecond.RaiseEach(1);
        while (!m_Services.empty()) m_Services.pop_back();
    }

    static QDir CacheDirectory() { return ApplicationPaths::Data() + "/rs_cache"; }

    static std::shared_ptr<Resource<Sprite>> Load(const QString& addr)
    {
        const auto resource = ResourceManager::Instance()->Load<Sprite>(addr);
        WaitUntil([&] { return resource->State() != EResourceState::Loading; });
        return resource;
    }

    /// The table with all texts of the game. `rows` at its end replace some of them.
    static QByteArray TextsWith(const QByteArray& rows) { return Assets::Read("Localization/fa.csv") + rows; }

    static QColor ColorOf(const QString& addr)
    {
        const auto sprite = Load(addr)->Object();
        // An invalid color equals no real one, so a missing picture fails the comparison instead
        // of crashing.
        return sprite ? sprite->Pixels.pixelColor(0, 0) : QColor();
    }

    static QByteArray Picture(QColor color, const char* format = "png")
    {
        QImage image(64, 64, QImage::Format_RGB32);
        image.fill(color);
        QBuffer file;
        image.save(&file, format);
        return file.data();
    }

    /// The addresses below the media root that were requested since the start.
    std::vector<QString> Downloads()
    {
        // The prefix "/media/" has 7 characters, so "/media/a.png" becomes "a.png".
        std::vector<QString> addresses;
        for (const SeenRequest& request : Server.Requests())
            if (request.Path.startsWith("/media/")) addresses.push_back(request.Path.mid(7));
        return addresses;
    }

private:
    std::vector<std::unique_ptr<IAutoload>> m_Services;
};

TEST_F(ResourceManagerTest, DownloadsAfterAStartOnlyWhatChanged)
{
    for (const char* addr : {"a.png", "b.png", "c.png"}) Server.PutMedia(addr, Picture(Qt::red));
    Start();
    for (const char* addr : {"a.png", "b.png", "c.png"}) EXPECT_EQ(ColorOf(addr), QColor(Qt::red));
    EXPECT_THAT(Downloads(), ElementsAre("a.png", "b.png", "c.png"));

    Server.PutMedia("b.png", Picture(Qt::blue));
    // This start fetches a list in which b.png has another checksum. Its cached copy no longer
    // counts, while the other two are shown without a request.
    Start();
    EXPECT_TRUE(ResourceManager::Instance()->IsAssetInCache("a.png"));
    EXPECT_FALSE(ResourceManager::Instance()->IsAssetInCache("b.png"));
    EXPECT_EQ(ColorOf("a.png"), QColor(Qt::red));
    EXPECT_EQ(ColorOf("b.png"), QColor(Qt::blue));
    EXPECT_EQ(ColorOf("c.png"), QColor(Qt::red));
    EXPECT_THAT(Downloads(), ElementsAre("b.png"));
}

TEST_F(ResourceManagerTest, ShowsWhatItHasWhenTheServerIsAway)
{
    Server.PutMedia("a.png", Picture(Qt::red));
    Start();
    ColorOf("a.png");

    Quit();
    Server.Stop();
    // Start would reset the server, which has to stay away here.
    StartServices();
    // The copy in the cache is enough for a.png, but b.png was never loaded before and has none.
    EXPECT_EQ(ColorOf("a.png"), QColor(Qt::red));
    EXPECT_EQ(Load("b.png")->State(), EResourceState::Failed);
}

TEST_F(ResourceManagerTest, FetchesADamagedFileAgain)
{
    Server.PutMedia("a.png", Picture(Qt::red));
    Server.PutMedia("b.jpg", Picture(Qt::blue, "jpg"));
    Start();
    ColorOf("a.png");
    ColorOf("b.jpg");

    for (const QFileInfo& file : CacheDirectory().entryInfoList(QDir::Files)) {
        // Cuts off the last 20 bytes but spares the list, which still has the old checksums. The
        // damage can thus be found in the files alone.
        if (file.fileName() != "checksums.txt") QFile::resize(file.filePath(), file.size() - 20);
    }
    Start();
    EXPECT_EQ(ColorOf("a.png"), QColor(Qt::red));
    // JPEG loses a little precision, so the blue may be off by 2.
    EXPECT_NEAR(ColorOf("b.jpg").blue(), 255, 2);
    EXPECT_THAT(Downloads(), ElementsAre("a.png", "b.jpg"));

    // One more start shows that the repaired files were saved: nothing is requested.
    Start();
    ColorOf("a.png");
    ColorOf("b.jpg");
    EXPECT_THAT(Downloads(), IsEmpty());
}

TEST_F(ResourceManagerTest, TriesAgainWhereThatMayHelp)
{
    struct Case
    {
        const char* What;
        PlannedAnswer Answer;
        EResourceState State;
        std::size_t Downloads;
    };
    // A broken connection is tried three times in all: two breaks leave the third request to
    // succeed, while nine outlast the attempts. A refusal or a wrong content is an answer, and
    // asking again would not change it, so one request is enough.
    const Case cases[]{
        {"a connection that breaks twice", {.Times = 2, .BreakAfter = 10}, EResourceState::Ready, 3},
        {"a connection that always breaks", {.Times = 9, .BreakAfter = 10}, EResourceState::Failed, 3},
        {"a refusal", {.Status = 503}, EResourceState::Failed, 1},
        {"something else in place of the picture", {.Body = "<html>"}, EResourceState::Failed, 1},
    };
    Server.PutMedia("a.png", Picture(Qt::red));
    for (const Case& test : cases) {
        SCOPED_TRACE(test.What);
        Start();
        PlannedAnswer answer = test.Answer;
        answer.Path = "/media/a.png";
        Server.Plan(answer);
        EXPECT_EQ(Load("a.png")->State(), test.State);
        EXPECT_EQ(Downloads().size(), test.Downloads);
        // What failed to load must not stay in the cache, where it would pass for the picture
        // later.
        EXPECT_EQ(ResourceManager::Instance()->IsAssetInCache("a.png"), test.State == EResourceState::Ready);

        // The next case must download the picture again instead of finding this one's copy.
        CacheDirectory().removeRecursively();
    }
}

TEST_F(ResourceManagerTest, SharesAResourceUntilItsLastUserLeaves)
{
    Server.PutMedia("a.png", Picture(Qt::red));
    Start();
    std::vector<std::string> calls;
    const auto load = [&](const char* user) {
        return ResourceManager::Instance()->Load<Sprite>(
            "a.png", [&calls, user](Resource<Sprite>&) { calls.push_back(user); });
    };

    Server.Plan({.Path = "/media/a.png", .Status = 404});
    const auto resource = load("first");
    WaitUntil([&] { return resource->State() == EResourceState::Failed; });

    // The first `Load` isn't unloaded yet, so its callback is called again when the second one succeeds.
    EXPECT_EQ(load("second"), resource);
    EXPECT_EQ(load("third"), resource);
    WaitUntil([&] { return resource->State() == EResourceState::Ready; });
    // The resource is ready, so this callback is called at once; the check follows without a wait.
    load("late");
    EXPECT_THAT(calls, ElementsAre("first", "first", "second", "third", "late"));
    // Each of the four loads counts, also the first, which met the failure.
    EXPECT_EQ(resource->RefCount(), 4);
    // One request was answered with 404, and a single one served both the second and the third
    // user.
    EXPECT_EQ(Downloads().size(), 2);

    const auto sprite = resource->Object();
    // 4 - 3 leaves one user, so the sprite stays. The unload by address below takes the last, and
    // finds the resource although the letters are capitals.
    for (int user = 0; user < 3; ++user) resource->Unload();
    EXPECT_EQ(resource->Object(), sprite);
    ResourceManager::Instance()->Unload("A.PNG");
    EXPECT_EQ(resource->State(), EResourceState::Invalid);
    EXPECT_EQ(resource->Object(), nullptr);
    // One unload too many must leave the count at 0, not below.
    resource->Unload();
    EXPECT_EQ(resource->RefCount(), 0);
    // The test still holds the sprite, whose pixels must outlive the resource.
    EXPECT_EQ(sprite->Pixels.pixelColor(0, 0), QColor(Qt::red));
}

TEST_F(ResourceManagerTest, LoadsFiveAtATimeAndNothingThatNobodyWantsAnyMore)
{
    std::vector<QString> addresses;
    for (int i = 0; i < 8; ++i) {
        addresses.push_back(QStringLiteral("%1.png").arg(i));
        Server.PutMedia(addresses.back(), Picture(Qt::red));
    }
    Start();
    // Forgets the requests of the start, because the times below are read by position from the
    // whole list.
    Server.Reset();
    for (const QString& addr : addresses) Server.Plan({.Path = "/media/" + addr, .DelayMilliseconds = 500});

    ResourceRegion kept;
    std::optional<ResourceRegion> left(std::in_place);
    std::vector<std::shared_ptr<IResource>> resources;
    // Even numbers go to the region that is kept, odd ones to the region that is dropped at once.
    for (int i = 0; i < 8; ++i) resources.push_back((i % 2 ? *left : kept).Load<Sprite>(addresses[i]));
    left.reset();
    WaitUntil([&] {
        return std::ranges::none_of(resources,
                                    [](const auto& r) { return r->State() == EResourceState::Loading; });
    });
    for (int i = 0; i < 8; ++i)
        EXPECT_EQ(resources[i]->State(), i % 2 ? EResourceState::Invalid : EResourceState::Ready) << i;
    // 0 to 4 were under way when the region was dropped, so 1 and 3 were still requested. 5 and 7
    // were waiting and never go out, which leaves 6 as the sixth request.
    ASSERT_THAT(Downloads(), UnorderedElementsAre("0.png", "1.png", "2.png", "3.png", "4.png", "6.png"));

    const auto requests = Server.Requests();
    EXPECT_LT(requests[4].Time - requests[0].Time, 500ms);
    // Each answer takes 500 ms, so a sixth request that comes no sooner shows that it waited for a
    // free place.
    EXPECT_GE(requests[5].Time - requests[0].Time, 500ms);
}

TEST_F(ResourceManagerTest, BringsTheTextsOfTheGame)
{
    // In a quoted CSV field a comma is part of the text, and two quotes stand for one.
    Server.PutMedia("localization/fa.csv", TextsWith("greeting,\"سلام، \"\"کاپیتان\"\"\"\n"));
    Server.PutMedia("localization/ar.csv", TextsWith("greeting,مرحبا\n"));
    Start();
    Localization& texts = *Localization::Instance();
    ResultOf(texts.LoadTranslations());
    EXPECT_EQ(texts.GetText("greeting"), "سلام، \"کاپیتان\"");
    EXPECT_TRUE(CacheDirectory().exists("5483898454506181830"));

    // A repeated boot loads the newest texts.
    Server.PutMedia("localization/fa.csv", TextsWith("greeting,درود\n"));
    // Without a new start, fetching the list again is what makes the cached table outdated.
    ResultOf(ResourceManager::Instance()->PrepareChecksums());
    ResultOf(texts.LoadTranslations());
    EXPECT_EQ(texts.GetText("greeting"), "درود");
}

TEST_F(ResourceManagerTest, TakesNothingElseForTexts)
{
    const auto boot = [this](const QByteArray& persian, const QByteArray& arabic) {
        Server.PutMedia("localization/fa.csv", persian);
        Server.PutMedia("localization/ar.csv", arabic);
        Start();
        ResultOf(Localization::Instance()->LoadTranslations());
        return Localization::Instance()->GetText("lbl_ok");
    };
    const QByteArray table = "id,text\nlbl_ok,قبول\n";
    EXPECT_EQ(boot(table, table), "قبول");
    for (const char* page : {"<html>", "", R"({"error": "busy"})"}) {
        // The expected text isn't that of the table loaded by an earlier boot: a page neither
        // counts as texts nor brings the older table back. The list of checksums describes the
        // page itself, so a matching checksum proves nothing here.
        EXPECT_EQ(boot(page, table), "باشه") << page;
        // The same address gives the real table when the player has signed in to the network.
        Server.Plan({.Path = "/media/localization/fa.csv", .Times = 1, .Body = table});
        // Loads again without a new start, so the page must not have been kept as the answer for
        // this address.
        ResultOf(Localization::Instance()->LoadTranslations());
        EXPECT_EQ(Localization::Instance()->GetText("lbl_ok"), "قبول") << page;
    }
}

TEST_F(ResourceManagerTest, FetchesAnAlteredFileAgain)
{
    Server.PutMedia("localization/fa.csv", TextsWith("lbl_ok,قبول\n"));
    Server.PutMedia("localization/ar.csv", TextsWith(""));
    Start();
    ResultOf(Localization::Instance()->LoadTranslations());
    Start();
    // The altered word has as many bytes as the real one, so the size gives nothing away and the
    // checksum has to. The change comes after the start, so it must be noticed when the file is
    // loaded.
    WholeFile::Write(CacheDirectory().filePath("5483898454506181830"), TextsWith("lbl_ok,قبوز\n"));
    ResultOf(Localization::Instance()->LoadTranslations());
    EXPECT_EQ(Localization::Instance()->GetText("lbl_ok"), "قبول");
    EXPECT_THAT(Downloads(), ElementsAre("localization/fa.csv"));
}

}
