#include "Scenery/VideoPlayer.h"

#include "Frames.h"
#include "Log.h"
#include "Settings/Assets.h"

#include <QQuickWindow>
#include <QSGImageNode>
#include <QVideoFrame>

namespace OlvexApp {

VideoPlayer::VideoPlayer(QQuickItem* parent) : Component(parent) { setFlag(ItemHasContents); }

VideoPlayer::~VideoPlayer() { Stop(); }

void VideoPlayer::Play()
{
    constexpr double patience = 3;
    m_IsOver = false;
    m_LatestEnd = Frames::RealTime() + patience;
    m_Sink = std::make_unique<QVideoSink>();
    // The player's own thread turns its frames into pictures, so that ours has time for the game's.
    connect(m_Sink.get(), &QVideoSink::videoFrameChanged, this, &VideoPlayer::Show, Qt::DirectConnection);
    m_Player = std::make_unique<QMediaPlayer>();
    m_Player->setVideoSink(m_Sink.get());
    connect(m_Player.get(), &QMediaPlayer::mediaStatusChanged, this, &VideoPlayer::FollowStatus);
    m_Player->setSource(Assets::Url(m_Clip));
    m_Player->play();
}

void VideoPlayer::Stop()
{
    m_IsOver = true;
    m_Player.reset();
}

bool VideoPlayer::IsOver() const { return m_IsOver || Frames::RealTime() > m_LatestEnd; }

void VideoPlayer::FollowStatus(QMediaPlayer::MediaStatus status)
{
    switch (status) {
    case QMediaPlayer::LoadedMedia:
        m_LatestEnd += double(m_Player->duration()) / 1000;
        OnPrepared.RaiseEach();
        break;
    case QMediaPlayer::InvalidMedia:
        Log::Warning(QStringLiteral("[VideoPlayer] %1: %2").arg(m_Clip, m_Player->errorString()));
        [[fallthrough]];
    case QMediaPlayer::EndOfMedia: m_IsOver = true; break;
    default: break;
    }
}

void VideoPlayer::Show(const QVideoFrame& frame)
{
    QImage picture = frame.toImage();
    {
        const std::lock_guard lock(m_Lock);
        m_Picture = std::move(picture);
    }
    QMetaObject::invokeMethod(this, &QQuickItem::update, Qt::QueuedConnection);
}

QSGNode* VideoPlayer::updatePaintNode(QSGNode* node, UpdatePaintNodeData*)
{
    const std::lock_guard lock(m_Lock);
    if (m_Picture.isNull()) return node;
    auto* const shown = node ? static_cast<QSGImageNode*>(node) : window()->createImageNode();
    shown->setOwnsTexture(true);
    shown->setTexture(window()->createTextureFromImage(m_Picture, QQuickWindow::TextureIsOpaque));
    shown->setFiltering(QSGTexture::Linear);
    shown->setRect(boundingRect());
    shown->setSourceRect(Cut(m_Picture.size()));
    return shown;
}

/// The middle of the picture, in the item's shape.
QRectF VideoPlayer::Cut(QSizeF picture) const
{
    QRectF cut({}, size().scaled(picture, Qt::KeepAspectRatio));
    cut.moveCenter(QRectF({}, picture).center());
    return cut;
}

}
