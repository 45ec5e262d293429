/*
 * Sends stereo samples through a chain of filters and keeps a running sum of their energy, from
 * which the loudness of any stretch follows by one subtraction. The constructor chooses the
 * filters, Add feeds them, and the loudness methods only read the sums. Samples must be added in
 * the order of time, because each filter remembers earlier ones for each side.
 */
#include "LoudnessMeter.h"

#include <cmath>
#include <numbers>

namespace OlvexApp {

LoudnessMeter::LoudnessMeter(ELoudspeaker loudspeaker)
    // ITU-R BS.1770: one filter for the effect of the head, one because ears are less sensitive to bass.
    : m_Filters{
          {{1.53512485958697, -2.69169618940638, 1.19839281085285}, {-1.69065929318241, 0.73248077421585}},
          {{1, -2, 1}, {-1.99004745483398, 0.99007225036621}}}
{
    if (loudspeaker == Headphones) return;
    // Both together fall by 24 dB for each octave.
    for (const double quality : {0.5412, 1.3066}) m_Filters.push_back(HighPass(500, quality));
}

LoudnessMeter::Filter LoudnessMeter::HighPass(double frequency, double quality)
{
    const double turn = 2 * std::numbers::pi * frequency / Rate;
    const double width = std::sin(turn) / (2 * quality);
    const double scale = 1 + width;
    const double high = (1 + std::cos(turn)) / 2 / scale;
    return {{high, -2 * high, high}, {-2 * std::cos(turn) / scale, (1 - width) / scale}};
}

double LoudnessMeter::Filter::Pass(double sample, int side)
{
    auto& [first, second] = Delayed[side];
    const double passed = Over[0] * sample + first;
    // Needs the old value of second, so the two lines can't change places.
    first = Over[1] * sample - Under[0] * passed + second;
    second = Over[2] * sample - Under[1] * passed;
    return passed;
}

void LoudnessMeter::Add(std::span<const float> stereo)
{
    for (std::size_t i = 0; i < stereo.size(); i += 2) {
        double energy = m_Energy.back();
        for (int side = 0; side < 2; ++side) {
            double sample = double(stereo[i + std::size_t(side)]);
            for (Filter& filter : m_Filters) sample = filter.Pass(sample, side);
            energy += sample * sample;
        }
        m_Energy.push_back(energy);
    }
}

double LoudnessMeter::LoudnessOf(std::size_t from, std::size_t count) const
{
    // There is one more sum than samples, so a stretch may reach up to the last sample; beyond it,
    // at() throws. The count must be above 0.
    const double power = (m_Energy.at(from + count) - m_Energy.at(from)) / double(count);
    // Digital silence has a power of 0, which has no logarithm.
    return 10 * std::log10(power + 1e-10) - 0.691;
}

double LoudnessMeter::Loudness(double from, double to) const
{
    const auto start = std::size_t(std::lround(from * Rate));
    return LoudnessOf(start, std::size_t(std::lround(to * Rate)) - start);
}

double LoudnessMeter::Loudness() const
{
    constexpr std::size_t window = 2 * Rate / 5;
    // Remains the result for fewer than 19,200 samples, which is one window, and for digital
    // silence, which computes to -100.691.
    double loudest = -100;
    for (std::size_t start = 0; start + window < m_Energy.size(); start += Rate / 1000)
        loudest = std::max(loudest, LoudnessOf(start, window));
    return loudest;
}

}
