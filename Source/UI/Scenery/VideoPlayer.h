#pragma once

#include "Component.h"
#include "Event.h"

#include <QImage>
#include <QMediaPlayer>
#include <QVideoSink>

#include <memory>
#include <mutex>

namespace OlvexApp {

/// Shows a film among the assets, without its sound, as large as it takes to fill the item. A film that can't
/// be shown is over at once.
///
///     VideoPlayer { anchors.fill: parent; clip: "Splash.mp4" }
class VideoPlayer : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString clip MEMBER m_Clip)

public:
    explicit VideoPlayer(QQuickItem* parent = nullptr);
    ~VideoPlayer() override;

    void Play();
    void Stop();
    /// It has ended, or it never will.
    bool IsOver() const;

    /// The first picture is about to be shown.
    Event<> OnPrepared;

protected:
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData* data) override;

private:
    void FollowStatus(QMediaPlayer::MediaStatus status);
    void Show(const QVideoFrame& frame);
    QRectF Cut(QSizeF picture) const;

    QString m_Clip;
    // The media library takes its time to load: it waits for the first film.
    std::unique_ptr<QVideoSink> m_Sink;
    std::unique_ptr<QMediaPlayer> m_Player;
    bool m_IsOver = true;
    /// In real time; a decoder that hangs must not hold up the game.
    double m_LatestEnd = 0;
    /// The player's thread brings it.
    std::mutex m_Lock;
    QImage m_Picture;
};

}
