/*
 * Spoils one answer of the server or one stored file at a time, and checks that the game works at
 * the second try at the latest. Play goes through the whole start, from the services over texts
 * and login to the bundles, and throws when a step fails. ReadsACode does the same for the
 * scanner. BeginAnew empties the device between the cases, so that each meets only its own damage.
 * The fixture learns the versioned paths of the manifest and the sounds from the requests of a
 * first undisturbed run.
 */
#include "Account/UserProfile.h"
#include "ApplicationPaths.h"
#include "Bundles/AssetBundleDownloadManager.h"
#include "Bundles/AssetBundleDownloadProgressReporter.h"
#include "Media/Pictures/Printed/CardBack.h"
#include "Networking/RestAPI/Cards.h"
#include "Resources/ResourceFactories.h"
#include "Scanning/Tesseract.h"
#include "ServerTest.h"
#include "StartedApp.h"
#include "Storage/UserPref.h"
#include "Storage/WholeFile.h"
#include "Texts/Localization.h"

#include <QBuffer>
#include <QDir>

#include <private/qzipwriter_p.h>

using namespace testing;

namespace OlvexApp {

static const QString Code = QStringLiteral("ABCDEFGHKL");
// Catalogue and Texts are whole request paths. Folder and Archive are media addresses, which
// PutMedia takes as they are and requests need "/media/" before.
static const QString Catalogue = QStringLiteral("/api/v1/cards/info");
static const QString Texts = QStringLiteral("/media/localization/fa.csv");
static const QString Folder = QStringLiteral("AssetBundles/Android/");
static const QString Archive = QStringLiteral("other/tessdata.zip");

/// Whatever the device has cached, and however it was damaged since: the game works when the server's answers
/// are right. What can't be used is deleted, together with everything that would bring it back, such as the
/// list that named it. So the second try downloads it again.
class CacheRecoveryTest : public ServerTest
{
protected:
    CacheRecoveryTest()
    {
        UserSession::SetAuthorization("");
        BeginAnew();
        // This first login only finds out a card that the player can be given. Play then logs in
        // again and loads the player together with that card.
        const auto player = ResultOf(UserProfile::LoginAndLoadUser());
        m_Card = player->Cards().begin()->first;
        Server.Give({.UserId = player->Id(), .PrintedCards = {m_Card}});
        m_Archive = Server.Send("GET", "/media/" + Archive).Body;
        Play();
        // The names contain versions, so they are read from what the client has requested. The
        // slash and the underscore keep the request for the manifest's name from matching as well.
        for (const SeenRequest& request : Server.Requests()) {
            if (request.Path.contains("/manifest_")) m_Manifest = request.Path;
            if (request.Path.contains("/sounds_")) m_Sounds = request.Path;
        }
    }
    // The services have to end here, last first, before the vector that holds them is destroyed.
    ~CacheRecoveryTest() override { Quit(); }

    /// Deletes everything that is cached, as if the player had another phone.
    void BeginAnew()
    {
        // Comes before the deletion, so that no running service still works with the files or
        // writes them anew.
        Quit();
        for (const QString& folder :
             {ApplicationPaths::Data() + "/rs_cache", ApplicationPaths::Data() + "/tessdata",
              ApplicationPaths::Data() + "/file_storage", ApplicationPaths::Cache() + "/bundles"})
            QDir(folder).removeRecursively();
        QFile::remove(ApplicationPaths::Data() + "/tessdata.zip");
        // Removes device-wide entries such as "BundleManifest_CachedJson". The preferences of the
        // player stay, which the test relies on.
        Storage::UserPref::DeleteAll(Storage::WHOLE_DEVICE, "BundleManifest");
        Server.Reset();
    }

    /// Loads everything from the start of the program to the home screen. Throws the errors that the player
    /// would see.
    void Play()
    {
        // Every run starts from new services, so it has to read what the device has stored instead
        // of what an earlier run left in memory.
        Quit();
        m_Services = AutoloadList::Of<Localization, TranslationResourceFactory, ResourceManager,
                                      AssetBundleDownloadManager>()
                         .Start();
        Finish(ResourceManager::Instance()->PrepareChecksums());
        Finish(Localization::Instance()->LoadTranslations());
        Finish(UserProfile::LoginAndLoadUser());
        AssetBundleDownloadProgressReporter reporter;
        Finish(reporter.HandleDownload({}));
        // The download alone doesn't show that the rules can be read. Errors in them come up here.
        AssetBundleDownloadManager::Instance()->GetRedeemAssetBundle();
    }

    /// Loads the scanner, and reads the code of a printed card with it.
    bool ReadsACode()
    {
        // The data are prepared only when they aren't ready, so a second call in the same run goes
        // straight to the engine.
        if (!Tesseract::IsReady()) Finish(Tesseract::PrepareData({}));
        const auto engine = Finish(Tesseract::Create("eng"));
        const QImage back =
            QImage::fromData(Server.Send("GET", "/media/printed-codes/" + Code + ".png").Body);
        // Pixels per unit of the printed card. If the picture were 800 pixels wide and the card
        // 400 units, a band that begins at 30 would begin at pixel 60.
        const double unit = back.width() / LocalServer::PrintedBack::Size.width();
        const QRectF& band = LocalServer::PrintedBack::Band;
        const QImage seen =
            back.copy(QRect(0, int(band.top() * unit), back.width(), int(band.height() * unit)))
                .convertToFormat(QImage::Format_RGBA8888);
        // A pixel of this format has four bytes, so the rows have no padding and width times
        // height words cover the picture without gaps.
        const auto* const bits = reinterpret_cast<const std::uint32_t*>(seen.constBits());
        const auto words =
            engine->Recognize({bits, bits + seen.width() * seen.height()}, seen.width(), seen.height());
        return words && words->contains(Code);
    }

    // The body passes through a QString, so this suits text only. Binary content goes through
    // PutMedia.
    void AnswerOnce(const QString& path, const QByteArray& body)
    {
        Server.Plan({.Path = path, .Body = QString::fromUtf8(body)});
    }

    /// Changes the code of the player's card, so that the catalogue lacks it.
    QByteArray WithoutTheCard(QByteArray catalogue) const
    {
        // Only the last character changes: "X24A0001" would become "X24A000X". The length stays
        // the same and the JSON stays valid, so the catalogue looks right until the card is looked
        // up.
        return catalogue.replace(m_Card.toUtf8(), m_Card.toUtf8().replace(m_Card.size() - 1, 1, "X"));
    }
    static void Damage(const QString& path, qsizetype place)
    {
        QByteArray content = WholeFile::Read(path);
        // Eight bytes replace eight, so the file keeps its size as long as the place lies at least
        // eight bytes before its end.
        content.replace(place, 8, "rubbish!");
        WholeFile::Write(path, content);
    }
    static QByteArray Zip(const QString& file, const QByteArray& content)
    {
        QBuffer archive;
        QZipWriter writer(&archive);
        writer.addFile(file, content);
        // Closing writes the directory of the archive, without which no reader would find the file
        // in it. So it has to come before the data are taken.
        writer.close();
        return archive.data();
    }

    QString m_Card;
    QString m_Manifest;
    QString m_Sounds;
    QByteArray m_Archive;

private:
    /// Lets game time run fast, so that failed downloads are soon tried again.
    template <class T>
    static T Finish(Task<T> task)
    {
        // Measured in real time, while the steps below move game time. A task that never ends
        // can't hang the test for longer than a minute.
        const QDeadlineTimer patience(60'000);
        while (!task.IsDone() && !patience.hasExpired()) {
            Frames::Step(0.02);
            QCoreApplication::processEvents(QEventLoop::AllEvents, 2);
        }
        return task.Result();
    }

    void Quit()
    {
        // The logout comes while the services still exist. They are then destroyed one by one from
        // the end, so a service never outlives one that was started before it. Calling this again
        // without a player or services does no harm.
        if (UserProfile::Current()) UserProfile::Current()->Logout(ELogoutFlags::None);
        App::OnEachSecond.RaiseEach(1);
        while (!m_Services.empty()) m_Services.pop_back();
    }

    std::vector<std::unique_ptr<IAutoload>> m_Services;
};

TEST_F(CacheRecoveryTest, TheSecondTryPlaysAtTheLatest)
{
    const QString data = ApplicationPaths::Data();
    const QString trained = data + "/tessdata/eng.traineddata";
    const QByteArray catalogue = Storage::LoadFile(Storage::FILE_CACHED_PHYSICAL_CARDS);
    // Has to succeed first, since it also puts the trained data on the device, from which the next
    // line takes a good copy.
    ASSERT_TRUE(ReadsACode());
    const QByteArray goodData = WholeFile::Read(trained);
    const QByteArray oldManifest =
        R"({"bundles":[{"bundleName":"sounds","hash":"0123456789abcdef0123456789abcdef","sizeBytes":9}]})";
    const auto answer = [this](const QString& path, const QByteArray& body) {
        // The lambdas copy their arguments, since the references would be dangling by the time the
        // case runs.
        return [=, this] { AnswerOnce(path, body); };
    };
    const auto serve = [this](const QString& address, const QByteArray& content) {
        return [=, this] { Server.PutMedia(address, content); };
    };
    /// First loads everything without errors, and then damages it.
    const auto later = [this](const std::function<void()>& damage) {
        return [=, this] {
            Play();
            damage();
        };
    };
    // Drops "/media/" from the request path, which leaves "AssetBundles/Android/sounds_" and the
    // hash, the form that PutMedia takes.
    const QString sounds = m_Sounds.section('/', 2);

    const struct
    {
        const char* Name;
        // Runs on an empty device before the first try. It either prepares a wrong answer or, with
        // later, loads everything properly and then damages the stored copy.
        std::function<void()> Spoil;
        /// Only these rows try the scanner, since that takes long.
        bool IsOfScanner = false;
    } cases[]{
        {"rubbish for the catalogue", answer(Catalogue, "<html>")},
        {"an old catalogue", answer(Catalogue, WithoutTheCard(catalogue))},
        {"a catalogue without cards", answer(Catalogue, R"({"players": [], "coaches": []})")},
        {"a damaged catalogue", later([&] {
             // Changes the stored copy in the same way as the old catalogue above, but after a
             // download that was right.
             const QString file = data + "/file_storage/cards.json";
             WholeFile::Write(file, WithoutTheCard(WholeFile::Read(file)));
         })},
        {"rubbish for the manifest", answer(m_Manifest, "<html>")},
        {"an old manifest", answer(m_Manifest, oldManifest)},
        {"a manifest without bundles", answer(m_Manifest, R"({"bundles": []})")},
        {"a manifest that mixes up its bundles",
         [&] {
             auto manifest = JsonHelper::DeserializeUTF8<BundleManifest>(Server.Send("GET", m_Manifest).Body);
             const auto named = [&](const char* name) {
                 return std::ranges::find(*manifest.Bundles, name, &BundleManifestEntry::BundleName);
             };
             const QByteArray music =
                 Server.Send("GET", "/media/" + Folder + named("musics")->FileName()).Body;
             // The redeems now carry the hash of the music, and the server has the music under
             // that name. The content fits its hash, so the mistake shows only when the rules are
             // read.
             named("redeems")->Hash = named("musics")->Hash;
             Server.PutMedia(Folder + named("redeems")->FileName(), music);
             AnswerOnce(m_Manifest, JsonHelper::SerializeUTF8(manifest));
         }},
        {"a damaged manifest", later([&] {
             Storage::UserPref::SetString(Storage::WHOLE_DEVICE, "BundleManifest_CachedJson", oldManifest);
         })},
        {"rubbish for a bundle", serve(sounds, "<html>")},
        {"another bundle", serve(sounds, m_Archive)},
        {"a damaged bundle",
         later([&] { Damage(ApplicationPaths::Cache() + "/bundles/" + m_Sounds.section('/', -1), 100); })},
        {"rubbish for the trained data", serve(Archive, "<html>"), true},
        {"trained data of which there is half",
         serve(Archive, Zip("tessdata/eng.traineddata", goodData.first(goodData.size() / 2))), true},
        {"an archive without trained data", serve(Archive, Zip("other", goodData)), true},
        {"damaged trained data", later([&] { ReadsACode(), Damage(trained, 40); }), true},
        {"trained data that have ended the program",
         later([&] { ReadsACode(), WholeFile::Write(trained + ".trial", {}); }), true},
        {"rubbish for the texts", answer(Texts, R"({"error": "busy"})")},
        {"other texts", answer(Texts, "name,club\nSara,Zorvik\n")},
        {"damaged texts", later([&] { Damage(data + "/rs_cache/5483898454506181830", 100); })},
    };
    const int player = UserProfile::Current()->PrefsId();
    // Stands for what belongs to the player. Recovery may delete caches, but this has to survive
    // all cases.
    Storage::UserPref::SetString(player, Storage::PATCH_NOTE_CONTENT, "Not read yet.");
    const QByteArray soundsBefore = Server.Send("GET", m_Sounds).Body;
    for (const auto& [name, spoil, isOfScanner] : cases) {
        SCOPED_TRACE(name);
        // Has to come before the damage, since it resets the server and would drop an answer that
        // was just planned.
        BeginAnew();
        spoil();
        try {
            Play();
            if (isOfScanner) ReadsACode();
        } catch (const Exception&) {
            // The first try may fail. The player sees an error, and tries again.
        }
        // Drops wrong answers that are still planned. The cases may also have replaced the sounds
        // and the archive, so the right contents are put back for the second try.
        Server.Reset();
        Server.PutMedia(sounds, soundsBefore);
        Server.PutMedia(Archive, m_Archive);
        EXPECT_NO_THROW(Play());
        // The one printed card from the constructor. It is missing here if the catalogue in use
        // doesn't know it.
        EXPECT_EQ(UserProfile::Current()->Album().size(), 1u);
        EXPECT_NO_THROW(Assets::Read("Bundles/sounds/Goal.ogg"));
        EXPECT_TRUE(AssetBundleDownloadManager::Instance()->GetRedeemAssetBundle());
        EXPECT_EQ(Localization::Instance()->GetText("lbl_ok"), "باشه");
        EXPECT_TRUE(!isOfScanner || ReadsACode());
        EXPECT_EQ(Storage::UserPref::GetString(player, Storage::PATCH_NOTE_CONTENT), "Not read yet.");
    }
}

}
