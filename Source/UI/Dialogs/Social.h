#pragma once

#include "Task.h"

#include <QImage>

namespace OlvexApp {

/// Hands texts and pictures to other apps, for a friend. Where the system can't, they are copied, and the
/// player hears of it.
class Social
{
public:
    /// Sends what is on the screen at the end of this frame.
    static void ShareScreen();
    static Task<> ShareScreen(QString text, QString image_filename);

    /// A picture that can't be written is left out.
    static Task<> Share(QString text, QImage image, QString image_filename);
    static void Share(const QString& text);

    /// In real seconds.
    static Task<bool> WaitOnFileExist(QString path, double timeout);
};

}
