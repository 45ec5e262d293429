#pragma once

#include "Component.h"
#include "Event.h"

#include <QUrl>

namespace OlvexApp {

/// An animation of a few pictures, each of which fades into the next:
///
///     SDFAnimation {
///         id: film
///         frames: ["Flame1.svg", "Flame2.svg", "Flame3.svg"]
///         Image { source: film.first }
///         Image { source: film.second; opacity: film.blend }
///     }
class SDFAnimation : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QUrl> frames MEMBER m_Frames NOTIFY frameChanged)
    Q_PROPERTY(double currentFrame READ CurrentFrame WRITE SetCurrentFrame NOTIFY frameChanged)
    Q_PROPERTY(double framePerSeconds MEMBER m_FramePerSeconds)
    Q_PROPERTY(bool autoPlay MEMBER m_AutoPlay)
    Q_PROPERTY(bool loop MEMBER m_Loop)

    Q_PROPERTY(QUrl first READ First NOTIFY frameChanged)
    Q_PROPERTY(QUrl second READ Second NOTIFY frameChanged)
    /// The opacity of the second picture.
    Q_PROPERTY(double blend READ Blend NOTIFY frameChanged)

public:
    /// An animation in the template has called `CallAnimationEvent` with this name.
    Event<const QString&> OnAnimationEvent;
    Q_INVOKABLE void CallAnimationEvent(const QString& name) { OnAnimationEvent.RaiseEach(name); }

    /// Plays from the first frame. `endframe` is called at each end.
    void Play(bool loop, Handler<> endframe = {});

    int FrameCount() const { return int(m_Frames.size()); }
    double CurrentFrame() const { return m_CurrentFrame; }
    void SetCurrentFrame(double frame);

signals:
    void frameChanged();

protected:
    void OnEnabled() override;

private:
    Routine PlayFrames(bool loop, Handler<> endframe);
    /// The current frame, for `First`, `Second` and `Blend`. Since nothing follows the last picture, the
    /// frame of the last picture counts as 0 again.
    double Time() const;
    QUrl First() const { return m_Frames.value(int(Time())); }
    QUrl Second() const { return m_Frames.value(int(Time()) + 1); }
    double Blend() const { return Time() - int(Time()); }

    QList<QUrl> m_Frames;
    double m_CurrentFrame = 0;
    double m_FramePerSeconds = 30;
    bool m_AutoPlay = false;
    bool m_Loop = false;
    RoutineHandle m_Routine;
};

}
