/*
 * Plays a video through a FilmReel, which works on another thread and answers by signals. Calls
 * change the state here first and are then passed to the reel, while its signals bring back
 * length, time, pictures and the end. The last picture is kept, and updatePaintNode turns it into
 * a texture.
 */
#include "Scenery/VideoPlayer.h"

#include "App.h"
#include "Sound/SoundManager.h"

#include <QQuickWindow>
#include <QSGImageNode>

namespace OlvexApp {

VideoPlayer::VideoPlayer(QQuickItem* parent) : Component(parent)
{
    setFlag(ItemHasContents);
    App::OnPause.Add({this, [this] { FollowGame(false); }});
    App::OnResume.Add({this, [this] { FollowGame(true); }});
}

void VideoPlayer::Prepare(std::unique_ptr<QIODevice> film)
{
    m_Length = m_Time = 0;
    m_IsPaused = true;
    m_CanSetTime = m_IsMoving = m_HasEnded = false;
    m_Reel = FilmReel::Make(std::move(film), SoundManager::SfxMuted());
    const auto prepare = [this](double length, bool canMove) {
        m_Length = length;
        m_CanSetTime = canMove;
        OnPrepared.RaiseEach();
    };
    const auto progress = [this](double time) {
        // During a jump, the reel may still report the old position, which would overwrite the
        // time that was asked for. After the end, it would undo the final time.
        if (!m_IsMoving && !m_HasEnded) m_Time = time;
    };
    const auto arrive = [this] {
        m_IsMoving = false;
        OnSeekCompleted.RaiseEach();
    };
    connect(m_Reel.get(), &FilmReel::prepared, this, prepare);
    connect(m_Reel.get(), &FilmReel::shown, this, &VideoPlayer::Show);
    connect(m_Reel.get(), &FilmReel::progressed, this, progress);
    connect(m_Reel.get(), &FilmReel::arrived, this, arrive);
    connect(m_Reel.get(), &FilmReel::ended, this, &VideoPlayer::End);
    connect(m_Reel.get(), &FilmReel::failed, this, [this](QString reason) { OnError.RaiseEach(reason); });
    m_Reel->Load();
}

void VideoPlayer::FollowGame(bool isInSight)
{
    // Kept apart from m_IsPaused, so that a video paused by Pause stays paused when the game
    // returns.
    m_IsInSight = isInSight;
    Drive();
}

void VideoPlayer::Drive()
{
    if (m_Reel) m_Reel->SetPaused(m_IsPaused || !m_IsInSight);
}

void VideoPlayer::Play()
{
    // Must come before Drive, so that the reel has its new target before it plays on.
    if (m_HasEnded) SetTime(0);
    m_IsPaused = false;
    Drive();
}

void VideoPlayer::Pause()
{
    m_IsPaused = true;
    Drive();
}

void VideoPlayer::SetTime(double time)
{
    if (!m_Reel) return;
    m_HasEnded = false;
    m_IsMoving = true;
    m_Time = time;
    m_Reel->MoveTo(time);
}

void VideoPlayer::End()
{
    // A jump behind the last picture ends here without an arrival, and would otherwise count as
    // under way.
    m_IsMoving = false;
    m_IsPaused = m_HasEnded = true;
    // Some videos don't tell how long they are.
    m_Time = std::max(m_Time, m_Length);
    // Restarts before the event, so handlers find a looping video playing already, at time 0.
    if (m_IsLooping) Play();
    OnEnded.RaiseEach();
}

void VideoPlayer::Show(const QImage& picture)
{
    m_Picture = picture;
    update();
}

static QRectF Centred(QSizeF size, const QRectF& frame)
{
    QRectF centred({}, size);
    centred.moveCenter(frame.center());
    return centred;
}

QSGNode* VideoPlayer::updatePaintNode(QSGNode* node, UpdatePaintNodeData*)
{
    if (m_Picture.isNull()) return node;
    auto* const shown = node ? static_cast<QSGImageNode*>(node) : window()->createImageNode();
    // Lets the node delete the old texture when it gets a new one. Otherwise each picture would
    // leave one behind.
    shown->setOwnsTexture(true);
    shown->setTexture(window()->createTextureFromImage(m_Picture, QQuickWindow::TextureIsOpaque));
    shown->setFiltering(QSGTexture::Linear);
    const QRectF item = boundingRect();
    const QRectF picture(m_Picture.rect());
    const auto fit = [](const QRectF& inner, const QRectF& outer) {
        return Centred(inner.size().scaled(outer.size(), Qt::KeepAspectRatio), outer);
    };
    shown->setRect(m_IsCropped ? item : fit(picture, item));
    // Cropping cuts the picture, not the item: for a square item and a picture of 200 by 100, the
    // source is the middle 100 by 100. Uncropped, that picture would fill the item's width and
    // half its height.
    shown->setSourceRect(m_IsCropped ? fit(item, picture) : picture);
    return shown;
}

}
