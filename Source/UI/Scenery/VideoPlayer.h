#pragma once

#include "Component.h"
#include "Event.h"
#include "Scenery/FilmReel.h"

namespace OlvexApp {

/// Shows a film with its sound. It rests on its last picture, and a film that is played once more begins
/// anew. While the game is out of sight, it stands still. All times are in seconds.
class VideoPlayer : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// The middle of the picture fills the item. Otherwise all of it fits in.
    Q_PROPERTY(bool cropped MEMBER m_IsCropped)
    Q_PROPERTY(bool looping MEMBER m_IsLooping)

public:
    explicit VideoPlayer(QQuickItem* parent = nullptr);

    /// Loads a film, which begins to play when it is told to.
    void Prepare(std::unique_ptr<QIODevice> film);
    /// Gives the film back.
    void Stop() { m_Reel.reset(); }
    Event<> OnPrepared;
    /// The film can't be shown, or not to its end.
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
    /// The picture at the new time is there. Behind the last one, the film has ended instead.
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
    /// On its way to another time.
    bool m_IsMoving = false;
    bool m_HasEnded = false;
};

}
