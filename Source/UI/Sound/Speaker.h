#pragma once

#include <QMediaDevices>
#include <QThread>

namespace OlvexApp {

class AudioMix;

/// Plays a mix on the device's loudspeaker, from a thread of its own, and follows the player from one device
/// to another. Without any device the mix is played all the same, and nobody hears it.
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
