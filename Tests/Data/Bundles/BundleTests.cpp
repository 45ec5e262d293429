/*
 * Runs the download of asset bundles against the test server and checks what is requested, what is
 * stored on the device and which progress is reported. A test calls Start for a fresh client,
 * Publish to name a manifest, and Load for the run itself, and then compares Downloads with what
 * it expects. Publish has to follow Start, since Start resets the server. The cached files outlast
 * Start, so a second Start in a test acts like a restart on the same device. The last test needs
 * no server and checks how an animation is chosen for a card.
 */
#include "ApplicationPaths.h"
#include "Bundles/AssetBundleDownloadManager.h"
#include "Bundles/AssetBundleDownloadProgressReporter.h"
#include "Cards/OtherCards.h"
#include "Cards/RoleCards.h"
#include "EnumNames.h"
#include "Realtime/HubTest.h"
#include "Storage/UserPref.h"
#include "Storage/WholeFile.h"

#include <QCryptographicHash>
#include <QDir>

using namespace testing;

namespace OlvexApp {

/// Each test begins without cached bundles, and may start the client several times.
class BundleTest : public HubTest
{
protected:
    BundleTest() { Cache().removeRecursively(); }

    static QDir Cache() { return ApplicationPaths::Cache() + "/bundles"; }

    // Finds the stored file whatever its version is. The underscore in the pattern keeps "redeems"
    // from matching the files of bundles such as "redeems-magictwin". Without a match the name is
    // empty, and the result is the path of the folder.
    static QString FileOf(const QString& bundle)
    {
        return Cache().filePath(Cache().entryList({bundle + "_*"}, QDir::Files).value(0));
    }

    void Start()
    {
        // The old manager is gone before the next one is constructed, so there are never two at
        // once.
        Manager.reset();
        Manager.emplace();
        Server.Reset();
    }

    // Only begins the run. The caller finishes it with ResultOf, or keeps the task to watch it or
    // to see it fail. The first callback keeps the latest share of the work, the second the latest
    // byte counts.
    Task<> Load()
    {
        return Reporter.HandleDownload({this, [this](const QString&, float part) { Part = part; }},
                                       {this, [this](std::int64_t downloaded, std::int64_t total) {
                                            Downloaded = downloaded;
                                            Total = total;
                                        }});
    }

    /// The names of the downloaded files, without their versions.
    QStringList Downloads()
    {
        QStringList names;
        // Keeps the order of the requests. "/media/AssetBundles/Android/sounds_0123" becomes
        // "sounds", and "manifest_2.json" becomes "manifest". A name without an underscore, such
        // as "1.json", stays whole, which lets a test tell manifests apart.
        for (const SeenRequest& request : Server.Requests())
            if (request.Path.startsWith("/media/AssetBundles/Android/"))
                names += request.Path.section('/', -1).section('_', 0, 0);
        return names;
    }

    // The version of a bundle is the first half of its SHA-256: 16 of 32 bytes, written as 32
    // hexadecimal digits.
    static QString HashOf(const QByteArray& content)
    {
        return QCryptographicHash::hash(content, QCryptographicHash::Sha256).toHex().first(32);
    }

    /// Lets the server name this manifest from now on.
    void Publish(const QByteArray& manifest, const QString& name)
    {
        Server.PutMedia("AssetBundles/Android/" + name, manifest);
        Server.Plan({.Path = "/api/v1/server/asset-bundle-manifest",
                     .Times = 10,
                     .Status = 200,
                     .Body = QStringLiteral(R"({"manifestFileName":"%1"})").arg(name)});
    }

    // Optional, so that Start can destroy the manager and construct another within one test.
    std::optional<AssetBundleDownloadManager> Manager;
    AssetBundleDownloadProgressReporter Reporter;
    float Part = 0;
    std::int64_t Downloaded = 0;
    std::int64_t Total = 0;
};

TEST_F(BundleTest, FetchesEachBundleOnceAndThenOnlyWhatHasChanged)
{
    Start();
    ResultOf(Load());
    // The first download is the manifest, and the bundles follow it.
    const QStringList bundles = Downloads().sliced(1);
    EXPECT_THAT(bundles, IsSupersetOf({"musics", "redeems", "sounds"}));
    EXPECT_EQ(Part, 1);
    EXPECT_EQ(Downloaded, Total);
    std::int64_t size = 0;
    // The reported total has to equal the bytes that really lie on the device.
    for (const QString& bundle : bundles) size += QFileInfo(FileOf(bundle)).size();
    EXPECT_EQ(Total, size);
    EXPECT_TRUE(Manager->IsReady());
    EXPECT_FALSE(Assets::Read("Bundles/sounds/Goal.ogg").isEmpty());
    const auto rules = Manager->GetRedeemAssetBundle();
    EXPECT_EQ(rules->GetMultiCardAnimationName(EMultiRedeemSubType::MagicTwin), "MagicTwin");
    // An animation that the rules name needs both an enum value and a bundle of its own:
    // "MagicTwin" belongs to "redeems-magictwin".
    for (const QString& animation : rules->GetAllRedeemAnimationNames()) {
        EXPECT_TRUE(EnumValue<RedeemAssetBundle::RedeemAnimationType>(animation)) << qPrintable(animation);
        EXPECT_TRUE(bundles.contains("redeems-" + animation.toLower())) << qPrintable(animation);
    }

    Start();
    ResultOf(Load());
    // Not even the manifest is requested again, since the server still names the one that the
    // device has.
    EXPECT_THAT(Downloads(), IsEmpty());
    EXPECT_EQ(Part, 1);

    // The server has a new version of one bundle.
    const QString old = FileOf("sounds");
    // One more byte gives another hash, and so another file name at the server and on the device.
    const QByteArray sounds = WholeFile::Read(old) + "!";
    Start();
    Server.PutMedia("AssetBundles/Android/sounds_" + HashOf(sounds), sounds);
    BundleManifest manifest{{{{"sounds", HashOf(sounds), sounds.size()}}}};
    // These two keep their hashes, so the new manifest must not cause another download of them.
    for (const QString bundle : {"musics", "redeems"}) {
        const QByteArray content = WholeFile::Read(FileOf(bundle));
        manifest.Bundles->push_back({bundle, HashOf(content), content.size()});
    }
    Publish(JsonHelper::SerializeUTF8(manifest), "manifest_2.json");
    ResultOf(Load());
    EXPECT_THAT(Downloads(), ElementsAre("manifest", "sounds"));
    EXPECT_FALSE(QFile::exists(old));
    EXPECT_EQ(WholeFile::Read(FileOf("sounds")), sounds);

    // The device's copy is damaged.
    QByteArray damaged = sounds;
    // Four bytes replace four, so the size stays right and only the content can give the damage
    // away.
    damaged.replace(100, 4, "oops");
    WholeFile::Write(FileOf("sounds"), damaged);
    Start();
    Publish(JsonHelper::SerializeUTF8(manifest), "manifest_2.json");
    ResultOf(Load());
    // The manifest's name hasn't changed since the last run, so the damaged bundle alone is
    // fetched.
    EXPECT_THAT(Downloads(), ElementsAre("sounds"));
    EXPECT_EQ(WholeFile::Read(FileOf("sounds")), sounds);
}

TEST_F(BundleTest, GivesUpABundleThatStandsStillThreeTimes)
{
    Start();
    ResultOf(Load());
    const QString sounds = FileOf("sounds");
    // Leaves a single bundle to download, so each further request is another try for it.
    QFile::remove(sounds);
    Start();
    Server.Plan({.Path = "/media/AssetBundles/Android/" + QFileInfo(sounds).fileName(),
                 .Times = 3,
                 .DelayMilliseconds = 60'000});

    const auto run = Load();
    // Each round is one try. It is still alive after 9.9 seconds without data and is given up by
    // 10.1. The next try follows after a pause of 1 second, then of 2, and after the third the run
    // fails at once.
    for (const double pause : {1, 2, 0}) {
        // Counted before the wait, so that the clock moves on only when the server has seen the
        // new try.
        const std::size_t tries = std::size_t(Downloads().size());
        WaitUntil([&] { return std::size_t(Downloads().size()) == tries + 1; });
        Clock.Pass(9.9);
        Frames::Step(0);
        EXPECT_FALSE(run.IsDone());
        Clock.Pass(0.2);
        Frames::Step(0);
        Frames::Step(pause);
    }
    EXPECT_EQ(FailureOf<Exception>(run).Message(),
              "[AssetBundleDownloadProgressReporter] Failed to download bundle: sounds");
    EXPECT_FALSE(Manager->IsReady());

    // The next run fetches the manifest again, since the bundle may have another name by then.
    Server.Reset();
    ResultOf(Load());
    EXPECT_THAT(Downloads(), ElementsAre("manifest", "sounds"));
}

TEST_F(BundleTest, EndsWithTheLogin)
{
    Start();
    // Holds the answers back, so that the run is still under way when the player logs out.
    Server.Pause();
    const auto run = Load();
    UserSession::Current()->Logout(ELogoutFlags::None);
    Server.Resume();
    FailureOf<OperationCancelledException>(run);
}

TEST_F(BundleTest, KeepsNoManifestThatIsNone)
{
    const struct
    {
        const char* Manifest;
        const char* Failure;
    } cases[]{
        {R"({"bundle":[]})", "Manifest was empty or malformed."},
        {"<html>", "Manifest parse error"},
        {"", "Manifest parse error"},
        {R"({"bundles":[{"bundleName":"x","hash":"beef","sizeBytes":1}]})", "Failed to download bundle: x"},
        {R"({"bundles":[{"bundleName":"missing","hash":"0123456789abcdef0123456789abcdef","sizeBytes":9}]})",
         "Failed to download bundle: missing"},
        {R"({"bundles":[{"bundleName":"damaged","hash":"0123456789abcdef0123456789abcdef","sizeBytes":9}]})",
         "Failed to download bundle: damaged"},
        {R"({"bundles":[{"bundleName":"busy","hash":"0123456789abcdef0123456789abcdef","sizeBytes":9}]})",
         "Failed to download bundle: busy"},
    };
    Server.PutMedia("AssetBundles/Android/damaged_0123456789abcdef0123456789abcdef", "qres ends here");
    Server.PutMedia("AssetBundles/Android/busy_0123456789abcdef0123456789abcdef", R"({"error":"busy"})");
    for (const auto& [manifest, failure] : cases) {
        SCOPED_TRACE(manifest);
        Start();
        // All cases share one name. If the device kept a bad manifest, the next case would not
        // download its own and would end with the failure of the case before.
        Publish(manifest, "manifest_3.json");
        const auto run = Load();
        PlayUntil([&] { return run.IsDone(); });
        EXPECT_THAT(FailureOf<Exception>(run).Message().toStdString(), HasSubstr(failure));
        Server.PutMedia("AssetBundles/Android/manifest_3.json", R"({"bundles":[]})");
    }
}

TEST_F(BundleTest, UsesItsOwnWhereTheServerHasThemForOtherClientsOnly)
{
    Start();
    ResultOf(Load());
    const QByteArray builtIn = WholeFile::Read(FileOf("redeems"));
    // Still valid rules, but with another animation for the twins, so the result shows whether the
    // server's rules or the client's own are in use.
    const QByteArray newer =
        QByteArray(builtIn).replace(R"("Item2": "MagicTwin")", R"("Item2": "Signature")");
    // Breaks the JSON. The hash is later taken from this damaged content, so the download itself
    // matches its manifest, and only reading the rules can fail.
    const QByteArray damaged = QByteArray(builtIn).replace("{\n", "?\n");
    const QString foreign(32, 'F');
    // Stands for a bundle that this client can't use: 3 MiB of zeros under a hash that isn't
    // theirs. It is requested once per manifest, but its size counts neither in Downloaded nor in
    // Total.
    Server.PutMedia("AssetBundles/Android/sounds_" + foreign, QByteArray(3 << 20, '\0'));

    const struct
    {
        QByteArray Rules;
        QStringList Downloads;
        const char* Animation;
    } cases[]{
        {newer, {"1.json", "sounds", "redeems"}, "Signature"},
        {newer, {}, "Signature"},
        {damaged, {"2.json", "sounds", "redeems"}, "MagicTwin"},
    };
    // The server has no bundles yet at the player's last login.
    Start();
    Publish(R"({"bundles":[]})", "0.json");
    ResultOf(Load());
    // Forgets the requests but keeps the manager, so the first case runs in a client that has just
    // loaded an empty manifest. The later cases begin with the Start at the end of the loop.
    Server.Reset();
    for (const auto& [rules, downloads, animation] : cases) {
        // Some servers write hashes in capital letters.
        const QString hash = HashOf(rules).toUpper();
        Server.PutMedia("AssetBundles/Android/redeems_" + hash, rules);
        const BundleManifest manifest{{{{"sounds", foreign, 3 << 20}, {"redeems", hash, rules.size()}}}};
        // The name depends on the rules, so the second case names the same manifest as the first
        // and expects no downloads at all, not even another try for the sounds.
        Publish(JsonHelper::SerializeUTF8(manifest), rules == newer ? "1.json" : "2.json");
        ResultOf(Load());
        EXPECT_EQ(Downloads(), downloads);
        EXPECT_EQ(Downloaded, rules.size());
        EXPECT_EQ(Total, rules.size());
        EXPECT_EQ(Part, 1);
        EXPECT_NO_THROW(Assets::Read("Bundles/sounds/Goal.ogg"));
        EXPECT_EQ(Manager->GetRedeemAssetBundle()->GetMultiCardAnimationName(EMultiRedeemSubType::MagicTwin),
                  animation);
        Start();
    }
}

TEST_F(BundleTest, PutsNothingBesideTheBundles)
{
    Start();
    ResultOf(Load());
    // By its name, the bundle's file would be outside of the bundles' folder. Such a file exists on the
    // device.
    const QString name =
        QStringLiteral("../../%1/bundles/sounds").arg(QDir(ApplicationPaths::Cache()).dirName());
    // With this hash the path leads back to the stored sounds. If the cache is "/x/cache",
    // "/x/cache/bundles/../../cache/bundles/sounds_" and the hash name that very file. So a null
    // bundle shows that the name was refused, not that the file was lacking.
    const QString hash = FileOf("sounds").section('_', -1);
    Start();
    Publish(JsonHelper::SerializeUTF8(BundleManifest{{{{name, hash, 1}}}}), "manifest_4.json");
    ResultOf(Load());
    EXPECT_TRUE(Manager->GetBundle(name).isNull());
}

TEST(RedeemAssetBundleTest, TakesTheFirstRuleThatHolds)
{
    using Kind = RedeemAssetBundle::ECardType;
    RedeemAssetBundle rules;
    // Without rules, the two defaults remain: "VanillaBasic" for single cards and "Club" for
    // several.
    EXPECT_THAT(rules.GetAllRedeemAnimationNames(), ElementsAre("VanillaBasic", "Club"));
    EXPECT_EQ(rules.GetMultiCardAnimationName(EMultiRedeemSubType::League), "Club");

    rules.SingleCardToRedeemAnimationRelations = {
        {.Variation = ECardVariation::Prime, .RedeemAnimationName = "Prime"},
        {.CardType = Kind::RoleCard, .RedeemAnimationName = "Captain"},
        {.MatchRarity = true, .Rarity = ECardRarity::Premium, .RedeemAnimationName = "Club"},
    };
    rules.MultiRedeemAnimationRelations = {{EMultiRedeemSubType::League, "League"}};
    const auto animationOf = [&](Card&& card, const char* code) {
        card.Id = code;
        return rules.GetSingleCardAnimationName(card);
    };
    BoosterCard prime;
    prime.Variation = ECardVariation::Prime;
    EXPECT_EQ(animationOf(std::move(prime), "X24A0001"), "Prime");
    EXPECT_EQ(animationOf(CoachCard(), "X24A0002"), "Captain");
    EXPECT_EQ(animationOf(PlayerCard(), "X24A0003"), "Captain");
    EXPECT_EQ(animationOf(StaffCard(), "X24A0004"), "VanillaBasic");
    // The rules are tried in their order. This card is neither Prime nor a role card, so the third
    // rule, for Premium cards, decides. The staff card above fits none and gets the default.
    EXPECT_EQ(animationOf(JournalCard(), "X24P0005"), "Club");
    EXPECT_EQ(rules.GetMultiCardAnimationName(EMultiRedeemSubType::League), "League");
    // The defaults come first and then the names in the order of the rules. "Club" is also named
    // by a rule but is listed once.
    EXPECT_THAT(rules.GetAllRedeemAnimationNames(),
                ElementsAre("VanillaBasic", "Club", "Prime", "Captain", "League"));
}

}
