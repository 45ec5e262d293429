#pragma once

#include "Component.h"
#include "Event.h"
#include "Scenery/FilmReel.h"

namespace OlvexApp {

/// Plays a video with its sound. At the end, the last picture stays, and `Play` starts from the beginning.
/// While the game is in the background, the video pauses. All times are in seconds.
class VideoPlayer : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// If true, the middle of the picture fills the item. Otherwise the whole picture fits into it.
    Q_PROPERTY(bool cropped MEMBER m_IsCropped)
    Q_PROPERTY(bool looping MEMBER m_IsLooping)

public:
    explicit VideoPlayer(QQuickItem* parent = nullptr);

    /// Loads a video, without playing it yet.
    void Prepare(std::unique_ptr<QIODevice> film);
    /// Releases the video.
    void Stop() { m_Reel.reset(); }
    Event<> OnPrepared;
    /// The video can't be shown, or not to its end.
    Event<QString> OnError;
    Event<> OnEnded;

    void Play();
    void Pause();
    bool IsPaused() const { return m_IsPaused; }
    bool IsLooping() const { return m_IsLooping; }
    void SetLooping(bool looping) { m_IsLooping = looping; }

    double Length() const { return m_Length; }
    double Time() const { return m_Time; }
    bool CanSetTime() const { return m_CanSetTime; }
    void SetTime(double time);
    /// The picture at the new time has been shown. After the last picture, `OnEnded` is raised instead.
    Event<> OnSeekCompleted;

protected:
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData* data) override;

private:
    void FollowGame(bool isInSight);
    void Drive();
    void End();
    void Show(const QImage& picture);

    bool m_IsCropped = false;
    bool m_IsLooping = false;
    FilmReel::Owner m_Reel;
    QImage m_Picture;
    double m_Length = 0;
    double m_Time = 0;
    bool m_CanSetTime = false;
    bool m_IsPaused = true;
    bool m_IsInSight = true;
    /// Still moving to the time of `SetTime`.
    bool m_IsMoving = false;
    bool m_HasEnded = false;
};

}
