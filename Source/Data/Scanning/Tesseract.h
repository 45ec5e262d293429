#pragma once

#include "Handler.h"
#include "Task.h"

#include <QStringList>

#include <cstdint>
#include <memory>
#include <mutex>
#include <span>
#include <stop_token>
#include <vector>

namespace OlvexApp {

/// Reads printed letters, with a library and trained data that the device needs first. All engines share one
/// lock: only one of them works at a time.
class Tesseract : public std::enable_shared_from_this<Tesseract>
{
public:
    /// In percent. Words with less confidence are ignored.
    static constexpr int MIN_CONFIDENCE = 60;
    static constexpr char LIB_NAME[] = "libtesseract.so";

    /// Row after row; the bytes of a pixel are red, green, blue and alpha.
    using Pixels = std::vector<std::uint32_t>;
    /// None when the engine could make nothing of the picture.
    using Words = std::optional<QStringList>;

    /// Throws without the library or the data for this language.
    explicit Tesseract(const QString& lang);
    ~Tesseract();
    Tesseract(const Tesseract&) = delete;
    Tesseract& operator=(const Tesseract&) = delete;

    /// Makes an engine in the background, and later destroys it there, since both take their time. Trained
    /// data that the engine refuses are deleted, so `PrepareData` fetches them again.
    static Task<std::shared_ptr<Tesseract>> Create(QString lang);

    /// The words that the engine is sure of. For an engine that `Create` has made.
    Task<Words> RecognizeAsync(std::shared_ptr<const Pixels> img, int w, int h);
    /// Throws when the engine is released.
    Words Recognize(const Pixels& img, int w, int h);

    /// Waits for a recognition in progress.
    void Dispose();
    bool Disposed() const { return !m_Handle; }

    /// The words of a text with enough confidence. `confidences` has the order of the words.
    static QStringList SureWords(const QString& text, std::span<const int> confidences);

    // The trained data

    static bool IsReady();
    /// Fetches what is missing, and goes on where the last try ended. False when the download fails or is
    /// cancelled; throws when the device can't keep what has come.
    static Task<bool> PrepareData(Handler<float> onProgress, std::stop_token ct = {});
    static Task<> UnzipData();

private:
    /// Call these before and after making an engine, which reads the data. If the program crashes in between,
    /// the next `BeginTrial` deletes the data and throws.
    static void BeginTrial();
    static void EndTrial();
    static void ForgetData();

    static inline std::mutex s_SyncRoot;
    static std::vector<int> s_ConfidenceList;

    void* m_Handle = nullptr;
};

}
