#include "ShareSheet.h"

#ifdef Q_OS_ANDROID
#include <QCoreApplication>
#include <QJniObject>
#endif

namespace OlvexApp {

bool ShareText(const QString& text)
{
#ifdef Q_OS_ANDROID
    const auto javaText = [](const QString& string) { return QJniObject::fromString(string); };
    const QJniObject message("android/content/Intent", "(Ljava/lang/String;)V",
                             javaText("android.intent.action.SEND").object<jstring>());
    message.callObjectMethod("setType", "(Ljava/lang/String;)Landroid/content/Intent;",
                             javaText("text/plain").object<jstring>());
    message.callObjectMethod(
        "putExtra", "(Ljava/lang/String;Ljava/lang/String;)Landroid/content/Intent;",
        javaText("android.intent.extra.TEXT").object<jstring>(), javaText(text).object<jstring>());
    const QJniObject sheet = QJniObject::callStaticObjectMethod(
        "android/content/Intent", "createChooser",
        "(Landroid/content/Intent;Ljava/lang/CharSequence;)Landroid/content/Intent;", message.object(),
        nullptr);
    const QJniObject activity = QNativeInterface::QAndroidApplication::context();
    activity.callMethod<void>("startActivity", "(Landroid/content/Intent;)V", sheet.object());
    return true;
#else
    Q_UNUSED(text)
    return false;
#endif
}

}
