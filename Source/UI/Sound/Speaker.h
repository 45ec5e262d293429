#pragma once

#include <QMediaDevices>
#include <QThread>
#include <QTimer>

namespace OlvexApp {

class AudioMix;

/// Plays a mix on the system's default audio device, also when that changes, from a thread of its own.
/// Without any device the mix is still read, so that clips end.
class Speaker
{
public:
    /// The mix must outlive the speaker.
    Speaker(AudioMix& mix, bool muted);
    ~Speaker();

    /// While muted, it uses no device. Tell it before the mix gets audible again, or the next sound is lost.
    void SetMuted(bool muted);

    /// While paused, the mix stands still.
    void SetPaused(bool paused);

private:
    class Output;

    void Open();
    void SetUsesDevice(bool usesDevice);

    bool m_UsesDevice;
    /// Until the mix has faded out. Closing the device earlier would click.
    QTimer m_FadeOut;
    QMediaDevices m_Devices;
    QThread m_Thread;
    Output* m_Output;
};

}
