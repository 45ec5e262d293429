#include "ApplicationPaths.h"
#include "EnumNames.h"
#include "InBackground.h"
#include "Networking/RemoteAddress.h"
#include "Networking/ResumedDownload.h"
#include "Scanning/Tesseract.h"
#include "Scanning/ZipArchive.h"
#include "Storage/WholeFile.h"

#include <QFile>

namespace OlvexApp {

static const QString DataFile = QStringLiteral("tessdata/eng.traineddata");

static QString DataPath() { return ApplicationPaths::Data() + u'/' + DataFile; }
static QString ZipSavePath() { return ApplicationPaths::Data() + "/tessdata.zip"; }
static QString TrialPath() { return DataPath() + ".trial"; }

bool Tesseract::IsReady() { return QFile::exists(DataPath()); }

static void LogFailure(const WebAnswer& answer)
{
    QStringList headers;
    for (const auto& [name, value] : answer.Headers) headers += name + ": " + value;
    Log::Error(
        QStringLiteral("[tesseract] data download failed: %1, %2 %3 %4")
            .arg(answer.Error, EnumName(answer.Result), QString::number(answer.Status), headers.join(", ")));
}

static Task<bool> DownloadZip(Handler<float> onProgress, std::stop_token ct)
{
    const QString part = ZipSavePath() + ".d";
    const QString url = RemoteAddress::Media() + "other/tessdata.zip";
    WebAnswer answer;
    try {
        answer = co_await ResumedDownload(url, part, onProgress, ct);
    } catch (const OperationCancelledException&) {
        co_return false;
    }
    if (answer.Result != EWebRequestResult::Success) {
        LogFailure(answer);
        co_return false;
    }
    QFile file(part);
    if (!file.rename(ZipSavePath())) throw Exception(file.errorString());
    co_return true;
}

Task<bool> Tesseract::PrepareData(Handler<float> onProgress, std::stop_token ct)
{
    if (!QFile::exists(ZipSavePath()) && !co_await DownloadZip(onProgress, ct)) co_return false;
    co_await UnzipData();
    co_return true;
}

/// A damaged archive is deleted, so that the next try fetches it again.
static QByteArray ReadZip()
{
    try {
        return ZipArchive::Read(ZipSavePath(), DataFile);
    } catch (const Exception&) {
        QFile::remove(ZipSavePath());
        throw;
    }
}

Task<> Tesseract::UnzipData()
{
    if (IsReady()) co_return;
    // The file has its name only when it is whole: half of it would count as ready for ever.
    co_await InBackground([] { WholeFile::Write(DataPath(), ReadZip()); });
}

// Some broken data crash the program instead of making the engine fail. Data that were damaged on the device
// are replaced from the archive before the engine reads them. If the archive itself is broken, the program
// ends before `EndTrial` deletes the mark, and the next trial finds it.
void Tesseract::BeginTrial()
{
    if (!IsReady()) return;
    try {
        if (QFile::exists(TrialPath())) throw Exception("The trained data have ended the program.");
        const QByteArray data = ReadZip();
        if (WholeFile::Read(DataPath()) != data) WholeFile::Write(DataPath(), data);
    } catch (const Exception&) {
        ForgetData();
        throw;
    }
    // On a full disk the mark can't be written. The engine is started nevertheless.
    QFile(TrialPath()).open(QIODevice::WriteOnly);
}

void Tesseract::EndTrial() { QFile::remove(TrialPath()); }

void Tesseract::ForgetData()
{
    for (const QString& path : {DataPath(), ZipSavePath(), TrialPath()}) QFile::remove(path);
}

}
