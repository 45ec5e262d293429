#include "Scenery/FilmReel.h"

#include <QAudioDevice>
#include <QAudioOutput>
#include <QCoreApplication>
#include <QMediaDevices>
#include <QThread>
#include <QTimer>
#include <QVideoFrame>

namespace OlvexApp {

/// The thread of all videos. It ends with the program, after the last screen.
static QThread* VideoThread()
{
    static QThread* thread = nullptr;
    if (thread) return thread;
    thread = new QThread;
    thread->start();
    qAddPostRoutine([] {
        thread->quit();
        thread->wait();
        delete std::exchange(thread, nullptr);
    });
    return thread;
}

FilmReel::Owner FilmReel::Make(std::unique_ptr<QIODevice> film, bool isMuted)
{
    Owner reel(new FilmReel(std::move(film), isMuted));
    reel->m_Film->moveToThread(VideoThread());
    reel->moveToThread(VideoThread());
    return reel;
}

void FilmReel::Load() { QMetaObject::invokeMethod(this, &FilmReel::Open); }

void FilmReel::Open()
{
    m_Sink = std::make_unique<QVideoSink>();
    // Queued, since the decoder would wait until each picture is converted, and the video would be too slow.
    connect(m_Sink.get(), &QVideoSink::videoFrameChanged, this, &FilmReel::Show, Qt::QueuedConnection);
    m_Player = std::make_unique<QMediaPlayer>();
    m_Player->setVideoSink(m_Sink.get());
    // Without an audio device, the library would crash.
    if (!m_IsMuted && !QMediaDevices::defaultAudioOutput().isNull())
        m_Player->setAudioOutput(new QAudioOutput(m_Player.get()));
    connect(m_Player.get(), &QMediaPlayer::mediaStatusChanged, this, &FilmReel::FollowStatus);
    connect(m_Player.get(), &QMediaPlayer::positionChanged, this,
            [this](qint64 time) { emit progressed(double(time) / 1000); });
    m_Player->setSourceDevice(m_Film.get());
}

void FilmReel::FollowStatus(QMediaPlayer::MediaStatus status)
{
    switch (status) {
    case QMediaPlayer::LoadedMedia:
        // This status comes again when the video restarts.
        if (std::exchange(m_IsPrepared, true)) break;
        if (m_Player->hasVideo())
            emit prepared(double(m_Player->duration()) / 1000, m_Player->isSeekable());
        else
            emit failed(QStringLiteral("There is nothing to see in this file."));
        break;
    case QMediaPlayer::InvalidMedia: emit failed(m_Player->errorString()); break;
    case QMediaPlayer::EndOfMedia:
        m_Target = Nowhere;
        emit ended();
        break;
    default: break;
    }
}

void FilmReel::SetPaused(bool paused)
{
    QMetaObject::invokeMethod(this, [=, this] { paused ? m_Player->pause() : m_Player->play(); });
}

void FilmReel::MoveTo(double time)
{
    QMetaObject::invokeMethod(this, [=, this] {
        m_Target = qint64(time * 1'000'000);
        GoToTarget();
    });
}

/// In videos with few pictures, the library sometimes hangs. Only a restart helps. It waits for slow phones:
/// they may need almost three seconds for the first picture, and a restart would begin it anew.
void FilmReel::GoToTarget()
{
    const qint64 target = m_Target;
    if (target == Nowhere) return;
    m_Player->setPosition(target / 1000);
    constexpr auto patience = std::chrono::seconds(3);
    QTimer::singleShot(patience, this, [=, this] {
        if (m_Target != target) return;
        const bool isPlaying = m_Player->playbackState() == QMediaPlayer::PlayingState;
        m_Player->stop();
        isPlaying ? m_Player->play() : m_Player->pause();
        GoToTarget();
    });
}

/// True for the picture that is visible at the target time, and for later ones, since a picture may last for
/// seconds. After a jump back, pictures of the earlier position may still arrive: they are later than the
/// last one that was shown.
bool FilmReel::IsAtTarget(const QVideoFrame& frame) const
{
    // Not every device tells the time of a picture.
    if (frame.startTime() < 0) return true;
    constexpr qint64 tolerance = 200'000;
    const qint64 end = std::max(frame.startTime() + tolerance, frame.endTime());
    return end > m_Target && (m_Target >= m_ShownTime || frame.startTime() <= m_ShownTime);
}

void FilmReel::Show(const QVideoFrame& frame)
{
    if (!frame.isValid()) return;
    const bool isMoving = m_Target != Nowhere;
    // Leaves out a picture if the next one is there already.
    const bool isLate = m_Sink->videoFrame().startTime() > frame.startTime();
    if (isMoving ? !IsAtTarget(frame) : isLate) return;
    m_ShownTime = frame.startTime();
    m_Target = Nowhere;
    emit shown(frame.toImage());
    if (isMoving) emit arrived();
}

}
