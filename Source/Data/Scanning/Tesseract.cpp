/*
 * Wraps the handle of a Tesseract engine, from its creation to its release, and turns pictures
 * into lists of words. `Create` builds an engine on a background thread between `BeginTrial` and
 * `EndTrial`, and `RecognizeAsync` runs `Recognize` there too. The shared lock guards
 * initialising, recognition and release, and also the list of confidences that all engines fill.
 */
#include "Scanning/Tesseract.h"

#include "ApplicationPaths.h"
#include "InBackground.h"
#include "Scanning/TesseractLibrary.h"

#include <QFile>
#include <QRegularExpression>
#include <QScopeGuard>
#include <QThreadPool>

namespace OlvexApp {

std::vector<int> Tesseract::s_ConfidenceList = [] {
    std::vector<int> list;
    list.reserve(128);
    return list;
}();

Tesseract::Tesseract(const QString& lang)
{
    const TesseractLibrary& library = TesseractLibrary::Get();
    const QByteArray dataPath = QFile::encodeName(ApplicationPaths::Data() + "/tessdata/");
    m_Handle = library.Create();
    int code = 0;
    {
        const std::lock_guard lock(s_SyncRoot);
        if (!m_Handle) throw Exception("Failed to create tesseract instance.");
        code = library.Init3(m_Handle, dataPath.constData(), lang.toUtf8().constData());
    }
    if (code == 0) return;
    // The destructor doesn't run when a constructor throws, so the handle is released here. The
    // lock's scope had to end first: `Dispose` takes the same mutex and would wait for ever.
    Dispose();
    ForgetData();
    throw Exception(QStringLiteral("Failed to init tesseract%1").arg(code));
}

Tesseract::~Tesseract() { Dispose(); }

void Tesseract::Dispose()
{
    if (Disposed()) return;
    const TesseractLibrary& library = TesseractLibrary::Get();
    const std::lock_guard lock(s_SyncRoot);
    library.End(m_Handle);
    library.Delete(m_Handle);
    m_Handle = nullptr;
}

Task<std::shared_ptr<Tesseract>> Tesseract::Create(QString lang)
{
    const auto make = [lang] {
        const auto endInBackground = [](Tesseract* engine) {
            // At the program's end, nothing runs in the background any more.
            QThreadPool* const pool = QThreadPool::globalInstance();
            pool ? pool->start([engine] { delete engine; }) : delete engine;
        };
        // All engines share one mark file. Without this lock, a second trial would take the first
        // one's mark for the sign of a crash.
        static std::mutex trials;
        const std::lock_guard lock(trials);
        BeginTrial();
        // Also runs when the constructor throws, so that only a crash leaves the mark behind.
        const auto end = qScopeGuard(&Tesseract::EndTrial);
        return std::shared_ptr<Tesseract>(new Tesseract(lang), endInBackground);
    };
    return InBackground(make);
}

Task<Tesseract::Words> Tesseract::RecognizeAsync(std::shared_ptr<const Pixels> img, int w, int h)
{
    // The captured pointers keep the engine and the pixels alive until the work is done.
    return InBackground([self = shared_from_this(), img, w, h] { return self->Recognize(*img, w, h); });
}

Tesseract::Words Tesseract::Recognize(const Pixels& img, int w, int h)
{
    const TesseractLibrary& library = TesseractLibrary::Get();
    const std::lock_guard lock(s_SyncRoot);
    // Checked under the lock, since `Dispose` may have run while this call waited.
    if (Disposed()) throw InvalidOperationException("The engine is released.");
    library.WorkAlone();
    constexpr int bytesPerPixel = sizeof(Pixels::value_type);
    library.SetImage(m_Handle, img.data(), w, h, bytesPerPixel, bytesPerPixel * w);
    if (library.Recognize(m_Handle, nullptr) != 0) return {};

    s_ConfidenceList.clear();
    int* const confidences = library.AllWordConfidences(m_Handle);
    // The library ends the array with -1.
    for (const int* next = confidences; next && *next != -1; ++next) s_ConfidenceList.push_back(*next);
    library.DeleteIntArray(confidences);
    char* const text = library.GetUTF8Text(m_Handle);
    if (!text) return {};
    const QString decoded = QString::fromUtf8(text);
    library.Clear(m_Handle);
    library.DeleteText(text);
    return SureWords(decoded, s_ConfidenceList);
}

QStringList Tesseract::SureWords(const QString& text, std::span<const int> confidences)
{
    // Empty parts are skipped, or a blank line would shift the words against their confidences.
    static const QRegularExpression splitWords(QStringLiteral("[ \n]"));
    const QStringList words = text.split(splitWords, Qt::SkipEmptyParts);
    QStringList sure;
    // The counts may differ, and what has no partner is dropped: "AB CD EF" with 91 and 42 gives
    // only "AB".
    for (std::size_t i = 0; i < std::min(confidences.size(), std::size_t(words.size())); ++i)
        if (confidences[i] >= MIN_CONFIDENCE) sure += words[qsizetype(i)];
    return sure;
}

}
