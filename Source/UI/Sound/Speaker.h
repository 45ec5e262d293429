#pragma once

#include <QMediaDevices>
#include <QThread>

namespace OlvexApp {

class AudioMix;

/// Plays a mix on the system's default audio device, also when that changes, from a thread of its own.
/// Without any device the mix is still read, so that clips end.
class Speaker
{
public:
    /// The mix must outlive the speaker.
    explicit Speaker(AudioMix& mix);
    ~Speaker();

    /// While paused, the mix stands still.
    void SetPaused(bool paused);

private:
    class Output;

    void Open();

    QMediaDevices m_Devices;
    QThread m_Thread;
    Output* m_Output;
};

}
