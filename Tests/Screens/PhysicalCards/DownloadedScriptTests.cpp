/*
 * Puts scripts where a game could fetch them, on the media server and inside a downloaded bundle,
 * and checks that the QML engine runs neither. The fixture builds a real resource bundle with Qt's
 * rcc, publishes it with a matching manifest and lets the game download it before a test begins. A
 * script that ran would write a line to the log, so the tests search the log for it and also try
 * the ways in which QML can load code. The interceptor is tried alone with a cache folder that
 * can't be used.
 */
#include "Bundles/AssetBundleDownloadManager.h"
#include "DownloadedCodeBlocker.h"
#include "LogLines.h"
#include "Networking/RemoteAddress.h"
#include "PhysicalCards/Redeem/RedeemPopup.h"
#include "PhysicalCards/RedeemTest.h"
#include "RestAPI/AssetBundleRecords.h"

#include <QCryptographicHash>
#include <QLibraryInfo>
#include <QProcess>
#include <QTemporaryDir>

using namespace testing;

namespace OlvexApp {

/// Somebody has put scripts onto the media server, alone and in the bundle of another reveal.
class DownloadedScriptTest : public RedeemTest
{
protected:
    // The files are written before the list of the bundle is made, since Write() collects their
    // names. Evil.qrc is written last and so isn't part of its own bundle.
    DownloadedScriptTest()
    {
        Write("Evil.qml", "import QtQuick\nItem { Component.onCompleted: console.error('It runs.') }");
        Write("Evil.js", "console.error('It runs.')");
        Write("qmldir", "Evil 1.0 Evil.qml");
        // The description of the reveal names a script on the server as its template.
        Write("Evil.json", R"({"Template": ")" + (Net + "Evil.qml").toUtf8() + R"("})");
        QByteArray list = "<RCC><qresource>";
        for (const QString& file : m_Files) list += "<file>" + file.toUtf8() + "</file>";
        Write("Evil.qrc", list + "</qresource></RCC>");
        QProcess compiler;
        compiler.setWorkingDirectory(m_Folder.path());
        // Without an output file, rcc writes the bundle to its standard output, which is read
        // below after it has finished.
        compiler.start(QLibraryInfo::path(QLibraryInfo::LibraryExecutablesPath) + "/rcc",
                       {"--binary", "--format-version", "1", "--no-compress", "Evil.qrc"});
        compiler.waitForFinished();
        Publish(compiler.readAllStandardOutput());
    }

    // The two places from which the scripts could be loaded: directly from the server, and from
    // the bundle after its download.
    const QString Net = RemoteAddress::Media();
    const QString Bundle = QStringLiteral("qrc:/Assets/Bundles/redeems-evil/");

private:
    // Each file goes to the folder, where rcc finds it, and to the server under the same name.
    void Write(const QString& name, const QByteArray& content)
    {
        QFile file(m_Folder.filePath(name));
        file.open(QIODevice::WriteOnly);
        file.write(content);
        Server.PutMedia(name, content);
        m_Files += name;
    }

    void Publish(const QByteArray& bundle)
    {
        // The same 32 digits stand in the manifest and in the bundle's name on the server, so the
        // download finds the file that the manifest promises.
        const QString hash = QCryptographicHash::hash(bundle, QCryptographicHash::Sha256).toHex().first(32);
        const BundleManifest manifest{{{{"redeems-evil", hash, bundle.size()}}}};
        Server.PutMedia("AssetBundles/Android/redeems-evil_" + hash, bundle);
        Server.PutMedia("AssetBundles/Android/evil.json", JsonHelper::SerializeUTF8(manifest));
        // The manifest's name must be planned before the download, which begins by asking for it.
        Server.Plan(
            {.Path = "/api/v1/server/asset-bundle-manifest", .Body = R"({"manifestFileName": "evil.json"})"});
        AssetBundleDownloadProgressReporter reporter;
        ResultOf(reporter.HandleDownload({}));
    }

    const QTemporaryDir m_Folder;
    QStringList m_Files;
};

TEST_F(DownloadedScriptTest, NobodyCanRunIt)
{
    // Compiles a small document and returns the number of its errors. The wait is needed because
    // imports may load in the background.
    const auto errorsOf = [](const QString& document) {
        QQmlComponent component(&StartedGame::Engine());
        component.setData("import QtQuick\n" + document.toUtf8(), {});
        WaitUntil([&] { return !component.isLoading(); });
        return component.errors().size();
    };
    QQuickItem* const root = StartedGame::Window().contentItem();
    const LogLines log;
    // A plain document has no errors, so the errors below come from the imports and not from the
    // test's own setup.
    EXPECT_EQ(errorsOf("Item {}"), 0);
    for (const QString& place : {Bundle, Net}) {
        SCOPED_TRACE(place.toStdString());
        EXPECT_THROW(Instantiate(QUrl(place + "Evil.qml"), root), InvalidOperationException);
        EXPECT_GT(errorsOf("import '" + place + "'\nEvil {}"), 0);
        EXPECT_GT(errorsOf("import '" + place + "Evil.js' as Evil\nItem {}"), 0);

        // A Loader reports a failure through its status and throws nothing, so it needs a check of
        // its own.
        QQmlComponent component(&StartedGame::Engine());
        component.setData("import QtQuick\nLoader { source: '" + place.toUtf8() + "Evil.qml' }", {});
        QQuickItem* const loader = Instantiate(&component, root);
        // The values of Loader.Loading and Loader.Error in QML.
        constexpr int loading = 2, error = 3;
        WaitUntil([&] { return loader->property("status").toInt() != loading; });
        EXPECT_EQ(loader->property("status").toInt(), error);
        Destroy(loader);
    }
    EXPECT_THAT(log.Get().filter("It runs."), IsEmpty());
    // The scripts weren't even fetched from the server: they are refused before a request is sent.
    for (const char* const file : {"Evil.qml", "Evil.js", "qmldir"})
        EXPECT_THAT(Server.Requests(QStringLiteral("/media/") + file), IsEmpty()) << file;
}

// Opens the reveal whose description names the script. The reveal must still play to its end and
// succeed, without the script.
TEST_F(DownloadedScriptTest, ARevealComesWithItsLookAlone)
{
    const LogLines log;
    const auto& card = m_Player->Cards().begin()->second;
    const Task<bool> end = RedeemPopup::Open(SingleCardRedeem{card}, "Evil");
    Watch();
    EXPECT_TRUE(ResultOf(end));
    EXPECT_THAT(log.Get().filter("It runs."), IsEmpty());
}

TEST(DownloadedCodeBlockerTest, LetsTheGameRunOnADeviceThatKeepsNothing)
{
    const QByteArray folder = qgetenv("OLVEX_CACHE");
    // No folder can be made below /proc, so the cache can't be written.
    qputenv("OLVEX_CACHE", "/proc/none");
    const QUrl module = QUrl::fromLocalFile(QCoreApplication::applicationFilePath());
    // The address comes back unchanged, so the game's own modules still load without a cache.
    EXPECT_EQ(DownloadedCodeBlocker().intercept(module, QQmlAbstractUrlInterceptor::QmldirFile), module);
    // Puts the earlier value back, as the environment is shared with the tests that follow.
    qputenv("OLVEX_CACHE", folder);
}

}
