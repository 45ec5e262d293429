/*
 * Plays a mix by letting the system's sink pull samples from it on a separate thread. The owner's
 * calls choose a device or a pause state and are passed to the output object as queued calls, so
 * the sink and its timer are touched only on that thread. Reads go from the sink through the
 * output to the mix, which delivers floats that become 16-bit stereo. When muted or without a
 * device, a timer does the reading and drops the result.
 */
#include "Sound/Speaker.h"

#include "Sound/AudioMix.h"

#include <QAudioDevice>
#include <QAudioSink>
#include <QTimer>

#include <cmath>
#include <optional>

namespace OlvexApp {

/// Lives on the speaker's thread. The device reads it like a file without an end.
class Speaker::Output : public QIODevice
{
public:
    explicit Output(AudioMix& mix) : m_Mix(mix), m_Timer(this)
    {
        open(ReadOnly);
        // Reads one interval's worth and drops it: at 48000 Hz and 100 ms, 4800 frames of 4 bytes,
        // or 19200 bytes.
        connect(&m_Timer, &QTimer::timeout, this, [this] { read(Bytes(m_Timer.interval())); });
    }

    void Open(const QAudioDevice& device);
    void SetPaused(bool paused);

    bool isSequential() const override { return true; }
    // A constant second of data, so that the sink doesn't take the source for drained.
    qint64 bytesAvailable() const override { return Bytes(1000); }

protected:
    qint64 readData(char* data, qint64 size) override;
    qint64 writeData(const char*, qint64) override { return -1; }

private:
    void StartSink(const QAudioDevice& device);

    using Sample = qint16;
    static constexpr int FrameSize = 2 * sizeof(Sample);

    // Dividing before the frame size is applied keeps frames whole: 60 ms at 44100 Hz are 2646
    // frames, or 10584 bytes.
    qint64 Bytes(int milliseconds) const { return qint64(m_SampleRate) * milliseconds / 1000 * FrameSize; }

    AudioMix& m_Mix;
    std::vector<float> m_Samples;
    int m_SampleRate = 48000;
    std::optional<QAudioSink> m_Sink;
    /// Reads the mix in place of a missing device, so that clips end.
    QTimer m_Timer;
    bool m_IsPaused = false;
};

void Speaker::Output::Open(const QAudioDevice& device)
{
    // The old sink and the timer both end first, because the mix may have only one reader.
    m_Sink.reset();
    m_Timer.stop();
    m_Timer.setInterval(100);
    if (!device.isNull()) StartSink(device);
    // This also starts the timer if there is no sink, and carries a pause over to a new device.
    SetPaused(m_IsPaused);
}

void Speaker::Output::StartSink(const QAudioDevice& device)
{
    QAudioFormat format = device.preferredFormat();
    format.setChannelCount(2);
    format.setSampleFormat(QAudioFormat::Int16);
    // Must be set before Bytes() is used below, and before the sink starts to read at this rate.
    m_SampleRate = format.sampleRate();
    m_Sink.emplace(device, format);
    // The size only takes effect if it is set before start().
    m_Sink->setBufferSize(Bytes(60));
    m_Sink->start(this);
}

void Speaker::Output::SetPaused(bool paused)
{
    m_IsPaused = paused;
    if (m_Sink) {
        paused ? m_Sink->suspend() : m_Sink->resume();
    } else {
        paused ? m_Timer.stop() : m_Timer.start();
    }
}

qint64 Speaker::Output::readData(char* data, qint64 size)
{
    const qint64 frames = size / FrameSize;
    m_Samples.resize(std::size_t(2 * frames));
    m_Mix.Read(m_Samples, m_SampleRate);
    auto* const samples = reinterpret_cast<Sample*>(data);
    // Full scale maps to the 16-bit range: 1.0 becomes 32767, and -1.0 becomes -32767.
    std::ranges::transform(m_Samples, samples,
                           [](float sample) { return Sample(std::lrint(sample * 32767)); });
    return frames * FrameSize;
}

Speaker::Speaker(AudioMix& mix, bool muted) : m_UsesDevice(!muted), m_Output(new Output(mix))
{
    m_FadeOut.setSingleShot(true);
    m_FadeOut.setInterval(200);
    m_FadeOut.callOnTimeout([this] { SetUsesDevice(false); });
    // The timer is a child of the output, so it moves to the thread with it.
    m_Output->moveToThread(&m_Thread);
    QObject::connect(&m_Thread, &QThread::finished, m_Output, &QObject::deleteLater);
    QObject::connect(&m_Devices, &QMediaDevices::audioOutputsChanged, [this] { Open(); });
    m_Thread.start(QThread::TimeCriticalPriority);
    Open();
}

Speaker::~Speaker()
{
    // After the wait nothing reads the mix any more, so its owner may then destroy it.
    m_Thread.quit();
    m_Thread.wait();
}

void Speaker::Open()
{
    // A null device makes the output fall back to its timer.
    const auto device = m_UsesDevice ? QMediaDevices::defaultAudioOutput() : QAudioDevice();
    QMetaObject::invokeMethod(m_Output, [output = m_Output, device] { output->Open(device); });
}

void Speaker::SetUsesDevice(bool usesDevice)
{
    if (std::exchange(m_UsesDevice, usesDevice) != usesDevice) Open();
}

void Speaker::SetMuted(bool muted)
{
    // The device stays open for another 200 ms. Unmuting within that time stops the timer, and
    // nothing is reopened.
    if (muted) return m_FadeOut.start();
    m_FadeOut.stop();
    SetUsesDevice(true);
}

void Speaker::SetPaused(bool paused)
{
    QMetaObject::invokeMethod(m_Output, [output = m_Output, paused] { output->SetPaused(paused); });
}

}
