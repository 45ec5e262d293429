#pragma once

#include <QIODevice>
#include <QImage>
#include <QMediaPlayer>
#include <QVideoSink>

#include <memory>

namespace OlvexApp {

/// Plays a video on another thread than the game's, since the media library blocks whenever its source does.
/// All times are in seconds.
class FilmReel : public QObject
{
    Q_OBJECT

public:
    struct Release
    {
        void operator()(FilmReel* reel) const { reel->deleteLater(); }
    };
    /// Releasing it doesn't wait for the thread.
    using Owner = std::unique_ptr<FilmReel, Release>;

    /// All videos share a thread, so a source that blocks must give up by itself, or no other one is played.
    static Owner Make(std::unique_ptr<QIODevice> film, bool isMuted);

    // From any thread:
    /// Connect the signals first: the first one may come at once.
    void Load();
    void SetPaused(bool paused);
    void MoveTo(double time);

signals:
    void prepared(double length, bool canMove);
    void shown(const QImage& picture);
    void progressed(double time);
    /// The picture at the time of `MoveTo` has been shown. After the last picture, `ended` comes instead.
    void arrived();
    void ended();
    void failed(const QString& reason);

private:
    FilmReel(std::unique_ptr<QIODevice> film, bool isMuted) : m_Film(std::move(film)), m_IsMuted(isMuted) {}

    void Open();
    void FollowStatus(QMediaPlayer::MediaStatus status);
    void GoToTarget();
    void Show(const QVideoFrame& frame);
    bool IsAtTarget(const QVideoFrame& frame) const;

    const std::unique_ptr<QIODevice> m_Film;
    const bool m_IsMuted;
    std::unique_ptr<QVideoSink> m_Sink;
    std::unique_ptr<QMediaPlayer> m_Player;
    bool m_IsPrepared = false;
    // In microseconds.
    static constexpr qint64 Nowhere = -1;
    qint64 m_Target = Nowhere;
    qint64 m_ShownTime = 0;
};

}
