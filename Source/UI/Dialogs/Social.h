#pragma once

#include "Task.h"

#include <QImage>

namespace OlvexApp {

/// Shares texts and pictures through other apps. Where the system can't do that, they are copied to the
/// clipboard, and the player is told so.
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
