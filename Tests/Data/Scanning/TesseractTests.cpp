/*
 * Checks how the data for reading text gets from the server to a usable engine: download,
 * resumption, unpacking, then recognition. The fixture removes the unpacked folder, the archive
 * and the partial download around each test, so a test builds the state it needs by writing one of
 * these files or by calling `Prepare`. Faults are planned on the fixture's own server before the
 * call that shall meet them. `ExpectToRead` then proves that the data on disk really loads.
 */
#include "Scanning/Tesseract.h"

#include "ApplicationPaths.h"
#include "LogLines.h"
#include "Networking/RemoteAddress.h"
#include "Networking/ResumedDownload.h"
#include "ServerTest.h"
#include "Storage/WholeFile.h"

#include <QDir>
#include <QProcess>
#include <QThread>

using namespace testing;

namespace OlvexApp {

class TesseractTest : public ServerTest
{
protected:
    // Cleans up at the start as well, because a run that was killed never reached its destructor.
    TesseractTest() { Forget(); }
    ~TesseractTest() override { Forget(); }

    void Forget() const
    {
        QDir(Folder + "/tessdata").removeRecursively();
        QFile::remove(Zip);
        QFile::remove(Part);
    }

    bool Prepare(std::stop_token ct = {})
    {
        // Waits for the end of the preparation. The shares pile up over several calls until a test
        // clears them.
        return ResultOf(Tesseract::PrepareData([this](float share) { m_Shares.push_back(share); }, ct));
    }

    /// The "Range" header of each request, or a null text.
    std::vector<QString> Ranges()
    {
        std::vector<QString> ranges;
        for (const SeenRequest& request : Server.Requests(Path)) {
            const QString* const range = request.Headers.Find("range");
            ranges.push_back(range ? *range : QString());
        }
        return ranges;
    }

    // The constructor throws if the data can't be loaded, so creating an engine is already the
    // check.
    static void ExpectToRead() { EXPECT_FALSE(Tesseract("eng").Disposed()); }

    const QString Folder = ApplicationPaths::Data();
    const QString Zip = Folder + "/tessdata.zip";
    const QString Part = Zip + ".d";
    const QString Path = "/media/other/tessdata.zip";

    std::vector<float> m_Shares;
};

TEST_F(TesseractTest, KeepsTheWordsOfWhichItIsSure)
{
    struct Reading
    {
        const char* Text;
        std::vector<int> Confidences;
        QStringList Words;
    };
    // The limit lies between 59 and 60: FAINT is dropped, SURE stays. Blank lines make no words, a
    // surplus confidence is ignored, and a word without a confidence counts as unsure.
    const Reading readings[]{
        {"FAINT  SURE\n\nCLEAR\n", {59, 60, 95}, {"SURE", "CLEAR"}},
        {"ONE", {90, 90}, {"ONE"}},
        {"ONE TWO", {90}, {"ONE"}},
        {"", {}, {}},
    };
    for (const Reading& reading : readings)
        EXPECT_EQ(Tesseract::SureWords(reading.Text, reading.Confidences), reading.Words) << reading.Text;
}

TEST_F(TesseractTest, FetchesExactlyWhatIsMissing)
{
    constexpr unsigned sent = 1'000'000;
    Server.Plan({.Path = Path, .BreakAfter = sent});
    EXPECT_FALSE(Prepare());
    EXPECT_EQ(QFileInfo(Part).size(), sent);
    const float broken = m_Shares.back();
    EXPECT_GT(broken, 0);
    EXPECT_LT(broken, 1);

    Server.Plan({.Path = Path, .Status = 500, .Body = "Sorry."});
    const LogLines log;
    EXPECT_FALSE(Prepare());
    EXPECT_THAT(
        log.Get().join('\n').toStdString(),
        ContainsRegex("\\[tesseract\\] data download failed: .*, ProtocolError 500 .*[Cc]ontent-[Ll]ength"));
    // The body of the error must not be appended to the part, or the archive would be spoiled
    // after the next resumption.
    EXPECT_EQ(QFileInfo(Part).size(), sent);

    m_Shares.clear();
    EXPECT_TRUE(Prepare());
    // The first request has no range, and a null text equals "". The failed second one added no
    // bytes, so the third asks from the same place.
    EXPECT_THAT(Ranges(), ElementsAre("", "bytes=1000000-", "bytes=1000000-"));
    // Progress goes on from the bytes that are already there instead of falling back to zero.
    EXPECT_GE(m_Shares.front(), broken);
    EXPECT_FALSE(QFile::exists(Part));
    ExpectToRead();
}

TEST_F(TesseractTest, BeginsAnewWhenThereIsNoRest)
{
    ASSERT_TRUE(Prepare());
    const QByteArray archive = WholeFile::Read(Zip);
    // A part as long as the archive, or longer, leaves no byte to ask for, and an empty one has
    // nothing to continue. All three must end in the same archive.
    for (const QByteArray& part : {archive, archive + "more", QByteArray()}) {
        Forget();
        WholeFile::Write(Part, part);
        EXPECT_TRUE(Prepare());
        EXPECT_EQ(WholeFile::Read(Zip), archive);
    }
    // A server that ignores ranges sends the whole file.
    WholeFile::Write(Part, "half");
    Server.Plan({.Path = Path, .Status = 200, .Body = "whole"});
    // Runs the download alone, since the text "whole" is no archive that could be unpacked.
    // Appending it to the part would give "halfwhole".
    ResultOf(ResumedDownload(RemoteAddress::Media() + "other/tessdata.zip", Part, {}, {}));
    EXPECT_EQ(WholeFile::Read(Part), "whole");
}

TEST_F(TesseractTest, KeepsWhatHasComeWhenThePlayerCancels)
{
    WholeFile::Write(Part, "PK");
    // The delay keeps the answer away until the stop has been requested.
    Server.Plan({.Path = Path, .DelayMilliseconds = 2000});
    std::stop_source stop;
    const auto preparing = Tesseract::PrepareData({}, stop.get_token());
    stop.request_stop();
    const LogLines log;
    EXPECT_FALSE(ResultOf(preparing));
    // Cancelling gives false like a failure, but it is the player's wish and so leaves no line in
    // the log.
    EXPECT_THAT(log.Get(), IsEmpty());
    EXPECT_EQ(WholeFile::Read(Part), "PK");
}

TEST_F(TesseractTest, FetchesADamagedArchiveAgain)
{
    ASSERT_TRUE(Prepare());
    const QByteArray whole = WholeFile::Read(Zip);
    QByteArray swapped = whole;
    // Reversing 100 bytes keeps the size, so the length alone can't reveal this damage.
    std::reverse(swapped.begin() + 500'000, swapped.begin() + 500'100);
    for (const QByteArray& archive : {swapped, whole.first(whole.size() / 2), QByteArray("<html>")}) {
        Forget();
        WholeFile::Write(Zip, archive);
        // The first call meets the damaged archive and throws. The second one succeeds only if it
        // doesn't rely on that archive again.
        EXPECT_THROW(Prepare(), Exception);
        EXPECT_FALSE(Tesseract::IsReady());
        EXPECT_TRUE(Prepare());
        ExpectToRead();
    }
}

/// Runs in a process of its own, which the next test kills: it unpacks the archive again and again.
class UnpackingGame : public WaitingTest
{};

// The prefix keeps this endless loop out of normal runs. It starts only with the flag that the
// next test passes.
TEST_F(UnpackingGame, DISABLED_NeverEnds)
{
    // Has to come before the unpacking, which shall happen in the folder of the waiting test.
    qputenv("OLVEX_DATA", qgetenv("DATA_OF_KILLED_GAME"));
    for (;;) {
        ResultOf(Tesseract::UnzipData());
        QFile::remove(ApplicationPaths::Data() + "/tessdata/eng.traineddata");
    }
}

TEST_F(TesseractTest, ReadsAfterTheGameWasKilledWhileItUnpacked)
{
    ASSERT_TRUE(Prepare());
    for (const int milliseconds : {0, 10, 40}) {
        // The folder must be gone first, as its return is the sign that the other process has
        // begun to unpack.
        QDir(Folder + "/tessdata").removeRecursively();
        QProcess game;
        QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
        environment.insert("DATA_OF_KILLED_GAME", Folder);
        game.setProcessEnvironment(environment);
        game.start(QCoreApplication::applicationFilePath(),
                   {"--gtest_also_run_disabled_tests", "--gtest_filter=UnpackingGame.*"});
        WaitUntil([this] { return QDir(Folder + "/tessdata").exists(); });
        // The different pauses let the kill hit different stages of the unpacking.
        QThread::msleep(milliseconds);
        game.kill();
        // Only when the process is gone can it no longer write into the folder that is prepared
        // next.
        game.waitForFinished();
        EXPECT_TRUE(Prepare());
        ExpectToRead();
    }
}

TEST_F(TesseractTest, ThrowsWithoutDataAndAfterItsEnd)
{
    try {
        Tesseract("eng");
        // Reached only if the constructor didn't throw.
        ADD_FAILURE();
    } catch (const Exception& failure) {
        EXPECT_EQ(failure.Message(), "Failed to init tesseract-1");
    }
    ASSERT_TRUE(Prepare());
    Tesseract engine("eng");
    // A blank picture of 100 by 20 pixels has no words, which is an empty list and no error.
    const Tesseract::Pixels white(100 * 20, 0xffffffff);
    EXPECT_EQ(engine.Recognize(white, 100, 20), QStringList());
    engine.Dispose();
    // Disposing twice is allowed, but reading afterwards throws.
    engine.Dispose();
    EXPECT_TRUE(engine.Disposed());
    EXPECT_THROW(engine.Recognize(white, 100, 20), InvalidOperationException);
}

}
