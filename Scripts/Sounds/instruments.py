"""The instruments of the game's sounds: strings, drums, a whistle, a stadium full of people."""
import numpy as np

RATE = 32000
NOISE = np.random.default_rng()


def begin(name):
    """Each sound has noise of its own, so that it stays as it is when others change."""
    NOISE.bit_generator.state = np.random.default_rng(list(name.encode())).bit_generator.state


NOTES = {name: step for step, name in enumerate("C C# D D# E F F# G G# A A# B".split())}


def pitch(note):
    """The frequency of a note such as "F#5"."""
    return 440 * 2 ** ((NOTES[note[:-1]] - 9) / 12 + int(note[-1]) - 4)


def moments(seconds):
    return np.arange(int(seconds * RATE)) / RATE


def mix(*parts):
    """Adds up sounds that begin at different times: (seconds, loudness, sound)."""
    whole = np.zeros(max(int(start * RATE) + len(sound) for start, _, sound in parts))
    for start, loudness, sound in parts:
        begin = int(start * RATE)
        whole[begin : begin + len(sound)] += loudness * sound
    return whole


def string(note, seconds=1.6, brightness=1.0):
    """A struck string, as of a small dulcimer: the high tones die first."""
    t = moments(seconds)
    frequency = pitch(note)
    tones = range(1, 1 + min(12, int(9000 / frequency)))
    sound = sum(
        k ** -(2.2 - brightness) * np.exp(-t * (2.2 + 1.7 * k)) * np.sin(2 * np.pi * frequency * k * (1 + 3e-4 * k * k) * t)
        for k in tones
    )
    return sound * np.minimum(1, t / 0.002) * np.minimum(1, (seconds - t) / 0.05)


def band(sound, low, high):
    """Keeps the tones from low to high, with soft borders."""
    frequencies = np.fft.rfftfreq(len(sound), 1 / RATE) + 1e-9
    keep = 1 / (1 + (low / frequencies) ** 4) / (1 + (frequencies / high) ** 4)
    return np.fft.irfft(np.fft.rfft(sound) * keep, len(sound))


def noise(seconds, low, high):
    sound = band(NOISE.standard_normal(int(seconds * RATE)), low, high)
    return sound / np.abs(sound).max()


def room(sound, seconds=1.2, share=0.25, loops=False):
    """Adds the echo of a hall. That of a loop's end is heard at its beginning."""
    t = moments(seconds)
    echo = band(NOISE.standard_normal(len(t)), 300, 4000) * np.exp(-t * 6 / seconds)
    echo /= np.sqrt((echo**2).sum())
    length = len(sound) if loops else len(sound) + len(echo)
    wet = np.fft.irfft(np.fft.rfft(sound, length) * np.fft.rfft(echo, length), length)
    return (1 - share) * np.resize(np.pad(sound, (0, length - len(sound))), length) + share * wet


def swipe(seconds=0.28, rises=True):
    t = moments(seconds) / seconds
    steps = [noise(seconds, low, 2 * low) * np.exp(-(((t - place) / 0.22) ** 2))
             for place, low in zip((0.25, 0.5, 0.75), (700, 1300, 2400) if rises else (2400, 1300, 700))]
    return sum(steps) * np.sin(np.pi * t) ** 0.7


def melody(notes, gap, **touch):
    return mix(*((i * gap, 1, string(note, **touch)) for i, note in enumerate(notes)))


def whistle(seconds):
    """Two pipes a little out of tune, and a pea that dances in them."""
    t = moments(seconds)
    pea = 1 - 0.45 * (1 + np.sin(2 * np.pi * 38 * t + 2 * np.sin(2 * np.pi * 5 * t))) / 2
    pipes = sum(np.sin(2 * np.pi * np.cumsum(f * (1 + 0.006 * pea)) / RATE) for f in (2750, 2890))
    breath = noise(seconds, 2300, 3600)
    return (pipes / 2 + 0.12 * breath) * pea * np.minimum(1, t / 0.015) * np.minimum(1, (seconds - t) / 0.04)


def crowd(seconds):
    """A full stadium: a roar of many vowels that swells and never stands still."""
    t = moments(seconds)
    sound = np.zeros(len(t))
    for low, high, loudness in ((250, 500, 0.8), (550, 950, 1), (1100, 1900, 0.55), (2200, 3600, 0.2)):
        flutter = 1 + 0.35 * band(NOISE.standard_normal(len(t)), 0.5, 4) * 60
        sound += loudness * noise(seconds, low, high) * np.clip(flutter, 0.4, 1.8)
    return sound


def kick():
    """A boot against a ball."""
    t = moments(0.3)
    ball = np.sin(2 * np.pi * np.cumsum(210 + 420 * np.exp(-t * 45)) / RATE) * np.exp(-t * 17)
    return ball + 0.5 * noise(0.3, 900, 3500) * np.exp(-t * 75)


def pad(notes, seconds):
    """Soft voices behind everything else. They come and go with their neighbours."""
    t = moments(seconds + 2)
    sound = np.zeros(len(t))
    for note in notes:
        for detune in (0.997, 1, 1.003):
            f = pitch(note) * detune
            sound += np.sin(2 * np.pi * f * t + 6 * detune) + 0.3 * np.sin(4 * np.pi * f * t)
    return sound / len(notes) * np.clip(t / 2, 0, 1) * np.clip((seconds + 2 - t) / 2, 0, 1)


def drum(frequency=330, seconds=0.35):
    """A frame drum, touched rather than beaten."""
    t = moments(seconds)
    skin = np.sin(2 * np.pi * np.cumsum(frequency * (0.6 + 0.4 * np.exp(-t * 30))) / RATE) * np.exp(-t * 16)
    return skin + 0.15 * noise(seconds, 2500, 7000) * np.exp(-t * 40)
