#pragma once

#include <QQuickImageProvider>
#include <QThread>

namespace OlvexApp {

/// Loads empty pictures in the background. Each is named by the time in milliseconds that it takes.
class SlowPictures : public QQuickImageProvider
{
public:
    SlowPictures() : QQuickImageProvider(Image, ForceAsynchronousImageLoading) {}

    QImage requestImage(const QString& milliseconds, QSize*, const QSize&) override
    {
        QThread::msleep(milliseconds.toULong());
        return {1, 1, QImage::Format_RGB32};
    }
};

}
