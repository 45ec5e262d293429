#pragma once

#include "Bundles/AssetBundleDownloadProgressReporter.h"
#include "Frames.h"
#include "Sound/SoundManager.h"

#include <QCoreApplication>

#include <span>

namespace OlvexApp {

/// Measures how loud a sound is for people, in LUFS.
class LoudnessMeter
{
public:
    /// Samples for each second.
    static constexpr int Rate = 48'000;
    enum ELoudspeaker
    {
        Headphones,
        /// Plays next to nothing below 500 Hz.
        Phone
    };

    explicit LoudnessMeter(ELoudspeaker loudspeaker = Headphones);

    /// Left, right, left, right.
    void Add(std::span<const float> stereo);
    double Seconds() const { return double(m_Energy.size() - 1) / Rate; }

    double Loudness(double from, double to) const;
    /// Of the loudest 0.4 seconds.
    double Loudness() const;

private:
    /// A digital filter of second order.
    struct Filter
    {
        // The coefficients above and below the fraction line of its formula. The first one below is 1.
        double Over[3];
        double Under[2];
        double Delayed[2][2]{};

        double Pass(double sample, int side);
    };
    static Filter HighPass(double frequency, double quality);

    double LoudnessOf(std::size_t from, std::size_t count) const;

    std::vector<Filter> m_Filters;
    /// The sum up to each sample.
    std::vector<double> m_Energy{0};
};

/// Tests that listen call this first, since most sounds come with the bundles.
inline Task<> DownloadSounds()
{
    AssetBundleDownloadProgressReporter reporter;
    const Task<> download = reporter.HandleDownload({});
    co_await download;
}

/// Runs the game, and records what it plays, except the music.
class SoundProbe
{
public:
    SoundProbe()
    {
        SoundManager::Instance()->InitMusicSources({});
        SoundManager::Instance()->SetSpeakerOn(false);
        // Skips 20 seconds, in which older sounds end.
        Take(20);
    }
    ~SoundProbe() { SoundManager::Instance()->SetSpeakerOn(true); }
    SoundProbe(const SoundProbe&) = delete;
    SoundProbe& operator=(const SoundProbe&) = delete;

    void Watch(double seconds)
    {
        for (const double end = m_Meter.Seconds() + seconds - 1e-6; m_Meter.Seconds() < end;) Step();
    }

    /// Waits until something has happened, and returns how much louder the game is then than just before, in
    /// decibels.
    template <class Condition>
    double RiseWhen(Condition hasHappened)
    {
        constexpr double span = 0.1;
        const double start = m_Meter.Seconds();
        do {
            if (m_Meter.Seconds() > start + 10) throw Exception("It doesn't happen.");
            Step();
        } while (!hasHappened());
        const double moment = m_Meter.Seconds() - StepLength;
        Watch(span - StepLength);
        return m_Meter.Loudness(moment, moment + span) - m_Meter.Loudness(moment - span, moment);
    }

    /// The loudness of the last `seconds`.
    double Loudness(double seconds) const
    {
        return m_Meter.Loudness(m_Meter.Seconds() - seconds, m_Meter.Seconds());
    }

    /// The highest sample. Above 1, a device would distort the sound.
    float Peak() const { return m_Peak; }

private:
    static constexpr double StepLength = 0.01;

    static std::vector<float> Take(double seconds)
    {
        std::vector<float> samples(2 * std::size_t(std::lround(seconds * LoudnessMeter::Rate)));
        SoundManager::Instance()->Mix().Read(samples, LoudnessMeter::Rate);
        return samples;
    }

    void Step()
    {
        Frames::Step(StepLength);
        QCoreApplication::processEvents();
        const auto samples = Take(StepLength);
        m_Meter.Add(samples);
        for (const float sample : samples) m_Peak = std::max(m_Peak, std::abs(sample));
    }

    LoudnessMeter m_Meter;
    float m_Peak = 0;
};

}
