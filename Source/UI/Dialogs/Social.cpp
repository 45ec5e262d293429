/*
 * Shares a text, a picture or the screen through the system's share sheet, or copies it to the
 * clipboard if no sheet opens. A picture travels as a file: `Send` has it written in the
 * background, waits a short time for it, and goes on without it if it doesn't come.
 */
#include "Dialogs/Social.h"

#include "App.h"
#include "ApplicationPaths.h"
#include "Dialogs/DialogPopup.h"
#include "FrameWait.h"
#include "Frames.h"
#include "InBackground.h"
#include "Log.h"
#include "Manager/UIManager.h"
#include "ShareSheet.h"
#include "Storage/WholeFile.h"
#include "Texts/StringHelper.h"

#include <QBuffer>
#include <QClipboard>
#include <QDir>
#include <QGuiApplication>
#include <QMimeData>
#include <QQuickWindow>

namespace OlvexApp {

void Social::ShareScreen() { FireAndForget(ShareScreen({}, QStringLiteral("share_img.png"))); }

// Takes its texts by value, as the coroutine can outlive the call: references to the caller's
// temporaries would dangle after the first wait.
Task<> Social::ShareScreen(QString text, QString image_filename)
{
    co_await EndOfFrame();
    QQuickWindow* const window = UIManager::Instance()->window();
    const QImage screen = window->grabWindow();
    // The grab may have taken changes that the screen hasn't shown yet.
    window->update();
    co_await Share(text, screen, image_filename);
}

static void Copy(const QString& text, const QImage& picture)
{
    // The clipboard takes ownership, so nothing is deleted here. With both a text and a picture,
    // the message speaks of the picture.
    auto* const content = new QMimeData;
    if (!text.isEmpty()) content->setText(text);
    if (!picture.isNull()) content->setImageData(picture);
    QGuiApplication::clipboard()->setMimeData(content);
    const QString what = picture.isNull() ? QStringLiteral("invitation") : QStringLiteral("picture");
    DialogPopup::Info(StringHelper::Translate(QStringLiteral("title_%1_copied").arg(what)),
                      StringHelper::Translate(QStringLiteral("msg_%1_copied").arg(what)));
}

/// The file appears only once it is complete.
static Task<> Write(QImage image, QString path)
{
    // The fastest compression. The file is a fifth larger than usual, but ready four times sooner: a slow
    // phone wouldn't finish in time otherwise.
    constexpr int quality = 80;
    co_await InBackground([=] {
        QBuffer file;
        image.save(&file, "PNG", quality);
        WholeFile::Write(path, file.data());
    });
}

/// Ends with the `UIManager`, without which it can't show the player a message.
static Task<> Send([[maybe_unused]] UIManager& owner, QString text, QImage image, QString image_filename)
{
    const QString extension = QStringLiteral(".png");
    if (!image_filename.endsWith(extension)) image_filename += extension;
    const QString path = QDir(ApplicationPaths::Data()).filePath(image_filename);
    // A file left from an earlier share would end the wait below at once, and the old picture
    // could be sent.
    QFile::remove(path);
    FireAndForget(Write(image, path));
    const bool isWritten = co_await Social::WaitOnFileExist(path, 2);
    if (!isWritten)
        Log::Warning(QStringLiteral("Share without image cause failed to write screen image file to disk."));

    App::SignalStartingBackgroundActivity();
    if (OpenShareSheet(text, isWritten ? path : QString())) co_return;
    // With neither a picture nor a text there is nothing to copy, and the clipboard keeps what it
    // has.
    if (isWritten || !text.isEmpty()) Copy(text, isWritten ? image : QImage());
}

Task<> Social::Share(QString text, QImage image, QString image_filename)
{
    return Send(*UIManager::Instance(), text, image, image_filename);
}

void Social::Share(const QString& text)
{
    App::SignalStartingBackgroundActivity();
    if (!OpenShareSheet(text)) Copy(text, {});
}

Task<bool> Social::WaitOnFileExist(QString path, double timeout)
{
    // The file is looked for before the time is checked, so one that appears in the last frame
    // still counts. With a timeout of 2 and frames of 0.5, the wait gives up at 2.5.
    for (double time = 0; !QFileInfo(path).isFile(); time += Frames::UnscaledDeltaTime()) {
        if (time > timeout) co_return false;
        co_await NextFrame();
    }
    co_return true;
}

}
