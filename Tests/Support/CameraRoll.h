#pragma once

#include <QDir>
#include <QImage>
#include <QPainter>
#include <QSaveFile>
#include <QTemporaryDir>

namespace OlvexApp {

/// How a card is held before a camera.
struct CardHold
{
    QPointF Shift{};
    double Degrees = 0;
    /// 1 is sharp.
    double Blur = 1.5;
};

/// Replaces the game's camera: while this object exists, it sees these pictures, one after the other.
class CameraRoll
{
public:
    CameraRoll() { qputenv("OLVEX_CAMERA", m_Folder.path().toUtf8()); }
    ~CameraRoll() { qunsetenv("OLVEX_CAMERA"); }

    void Add(const QImage& picture)
    {
        QSaveFile file(m_Folder.filePath(QStringLiteral("%1.bmp").arg(m_Count++, 4, 10, QLatin1Char('0'))));
        file.open(QIODevice::WriteOnly);
        picture.save(&file, "BMP");
        file.commit();
    }
    /// Replaces the picture, if there is only one.
    void Replace(const QImage& picture)
    {
        m_Count = 0;
        Add(picture);
    }

    void Clear()
    {
        for (const QString& file : QDir(m_Folder.path()).entryList(QDir::Files))
            QFile::remove(m_Folder.filePath(file));
    }

    /// Adds the back of a printed card, with its code in the scanner's frame.
    void AddCard(const QImage& back, const CardHold& pose = {})
    {
        constexpr QSize size(1080, 1920);
        QImage picture(size, QImage::Format_RGB32);
        picture.fill(QColor(0x5A4632));
        QPainter painter(&picture);
        painter.setRenderHint(QPainter::SmoothPixmapTransform);
        painter.translate(QRectF({0, 0}, size).center() + pose.Shift);
        painter.rotate(pose.Degrees);
        // The middle of the code, as a part of the card's height.
        constexpr double middle = 76 / 140.;
        const double width = 0.9 * size.width();
        const double height = width * back.height() / back.width();
        painter.drawImage(QRectF(-width / 2, -middle * height, width, height), back);
        painter.end();
        const QImage blurred =
            picture.scaled(size / pose.Blur, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
        Add(blurred.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation));
    }

private:
    QTemporaryDir m_Folder;
    int m_Count = 0;
};

}
