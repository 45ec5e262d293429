/*
 * Builds an Android send intent over JNI, with a text, a picture or both, and hands it to the
 * system's chooser. A picture goes out as a content address together with the permission to read
 * it. On other systems the call does nothing and returns false.
 */
#include "ShareSheet.h"

#ifdef Q_OS_ANDROID
#include <QCoreApplication>
#include <QJniObject>
#endif

namespace OlvexApp {

#ifdef Q_OS_ANDROID

static QJniObject JavaText(const QString& text) { return QJniObject::fromString(text); }

/// Other apps can't read the game's files. Android gives them access by a special address.
static QJniObject AddressOf(const QString& file, const QJniObject& activity)
{
    const QJniObject java("java/io/File", "(Ljava/lang/String;)V", JavaText(file).object<jstring>());
    // Must equal the authority under which the app's manifest declares its file provider, or
    // `getUriForFile` fails. For the package `a.b` it is `a.b.qtprovider`.
    const QString authority =
        activity.callObjectMethod("getPackageName", "()Ljava/lang/String;").toString() + ".qtprovider";
    return QJniObject::callStaticObjectMethod(
        "androidx/core/content/FileProvider", "getUriForFile",
        "(Landroid/content/Context;Ljava/lang/String;Ljava/io/File;)Landroid/net/Uri;", activity.object(),
        JavaText(authority).object<jstring>(), java.object());
}

bool OpenShareSheet(const QString& text, const QString& picture)
{
    const QJniObject activity = QNativeInterface::QAndroidApplication::context();
    const QJniObject message("android/content/Intent", "(Ljava/lang/String;)V",
                             JavaText("android.intent.action.SEND").object<jstring>());
    // A picture decides the type even when there is a text too, which then travels along as an
    // extra.
    message.callObjectMethod("setType", "(Ljava/lang/String;)Landroid/content/Intent;",
                             JavaText(picture.isEmpty() ? "text/plain" : "image/png").object<jstring>());
    if (!text.isEmpty())
        message.callObjectMethod("putExtra", "(Ljava/lang/String;Ljava/lang/String;)Landroid/content/Intent;",
                                 JavaText("android.intent.extra.TEXT").object<jstring>(),
                                 JavaText(text).object<jstring>());
    if (!picture.isEmpty()) {
        // The receiving app can open the provider's address only if the intent grants it.
        constexpr jint mayRead = 1;
        message.callObjectMethod(
            "putExtra", "(Ljava/lang/String;Landroid/os/Parcelable;)Landroid/content/Intent;",
            JavaText("android.intent.extra.STREAM").object<jstring>(), AddressOf(picture, activity).object());
        message.callObjectMethod("addFlags", "(I)Landroid/content/Intent;", mayRead);
    }
    // The null stands for the chooser's title, which is thereby left to the system.
    const QJniObject sheet = QJniObject::callStaticObjectMethod(
        "android/content/Intent", "createChooser",
        "(Landroid/content/Intent;Ljava/lang/CharSequence;)Landroid/content/Intent;", message.object(),
        nullptr);
    activity.callMethod<void>("startActivity", "(Landroid/content/Intent;)V", sheet.object());
    // Says that the sheet was asked for, not that anything was sent.
    return true;
}

#else

bool OpenShareSheet(const QString&, const QString&) { return false; }

#endif

}
