"""How loud a sound is for people, who hear low tones worse than high ones."""
import numpy as np

# ITU-R BS.1770: a head in the sound's way, and ears that are weak in the bass, at 48,000 samples a second.
FILTERS = (
    ((1.53512485958697, -2.69169618940638, 1.19839281085285), (1, -1.69065929318241, 0.73248077421585)),
    ((1, -2, 1), (1, -1.99004745483398, 0.99007225036621)),
)


def loudness(channels, rate):
    """Of the loudest 0.4 seconds, in LUFS. One channel is heard on both sides."""
    length = channels.shape[1] + rate
    step = np.exp(-2j * np.pi * np.fft.rfftfreq(length, 1 / rate) / 48000)
    ear = np.prod([np.polyval(over[::-1], step) / np.polyval(under[::-1], step) for over, under in FILTERS], axis=0)
    power = (np.fft.irfft(np.fft.rfft(channels, length) * ear, length) ** 2).sum(axis=0) * (2 / len(channels))
    window = int(0.4 * rate)
    sums = np.concatenate([[0], np.cumsum(power)])
    return 10 * np.log10((sums[window:] - sums[:-window]).max() / window) - 0.691
