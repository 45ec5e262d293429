"""The music that goes round and round behind the menus."""
from Sounds.instruments import *

CHORDS = {
    "D": ("D4", "F#4", "A4", "E5"),
    "Bm": ("B3", "D4", "F#4", "A4"),
    "G": ("G3", "B3", "D4", "F#4"),
    "Em": ("E3", "G3", "B3", "D4"),
    "F#m": ("F#3", "A3", "C#4", "E4"),
    "A": ("A3", "E4", "G4", "B4"),
    "A7": ("A3", "C#4", "G4", "B4"),
}


class Loop:
    """A piece for two loudspeakers. What rings on after its end belongs to its beginning."""

    def __init__(self, seconds):
        self.sides = np.zeros((2, int(seconds * RATE)))

    def add(self, start, loudness, sound, place):
        where = (int(start * RATE) + np.arange(len(sound))) % self.sides.shape[1]
        for side, share in enumerate((1 - place, 1 + place)):
            np.add.at(self.sides[side], where, loudness * share * sound)

    def played(self, beat):
        """In a hall. The file begins in the rest before the first note, where nobody hears a seam."""
        return np.stack([np.roll(room(side, 2.4, 0.35, loops=True), int(beat * RATE)) for side in self.sides])


def theme():
    """Sixteen quiet bars that go round and round: a tune, and its answer over other chords."""
    bar = 2.8
    beat = bar / 8
    chords = [CHORDS[name] for name in "D Bm G A D Bm G A Bm G Em F#m D G Em A".split()]
    figures = [
        ("A5", None, "F#5", "E5", None, "F#5", None, "D5"),
        ("D5", None, "F#5", None, "A5", None, "B5", "A5"),
        ("B5", None, "A5", "G5", None, "F#5", "G5", None),
        ("E5", None, None, "G5", "F#5", None, "E5", None),
        ("F#5", None, "A5", None, "D6", None, "C#6", "A5"),
        ("B5", None, None, "A5", "F#5", None, "D5", None),
        ("G5", None, "B5", None, "A5", "G5", None, "F#5"),
        ("E5", None, "A5", None, None, None, None, None),
        ("D6", None, None, "A5", None, "B5", None, "A5"),
        ("F#5", None, "B5", None, None, "A5", "F#5", None),
        ("G5", None, None, "D6", None, "B5", None, "G5"),
        ("E6", None, "C#6", None, "B5", None, "A5", None),
        ("F#6", None, None, "E6", None, "D6", None, "A5"),
        ("B5", None, "D6", None, None, "F#5", None, "A5"),
        ("B5", None, "G5", None, "D5", None, "E5", "G5"),
        ("A5", None, None, "E5", None, None, None, None),
    ]
    music = Loop(16 * bar)
    for i in range(16):
        music.add(i * bar, 0.075, pad(chords[i], bar), 0)
        for step, note in enumerate(figures[i]):
            start = i * bar + step * beat + NOISE.normal(0, 0.006)
            if note:
                music.add(start, NOISE.uniform(0.16, 0.22), string(note, 2.2, 0.7), 0.35 * np.sin(step + i))
            if i >= 8 and step in (0, 3, 6):
                music.add(start, 0.1 if step else 0.16, drum(), -0.2)
    return music.played(beat)


def vip():
    """Twelve warm bars for those who have arrived: seventh chords, a brushed drum, much room."""
    bar = 3.2
    beat = bar / 8
    chords = [CHORDS[name] for name in "G F#m Em A7".split()]
    figures = [
        (None, "F#5", None, "D5", None, "B4", "D5", None),
        ("E5", None, None, "C#5", "A4", None, None, None),
        (None, "G5", "F#5", None, "E5", None, "B4", None),
        ("C#5", None, "E5", None, "G5", None, "F#5", "E5"),
    ]
    music = Loop(12 * bar)
    for i in range(12):
        music.add(i * bar, 0.07, pad(chords[i % 4], bar), 0)
        music.add(i * bar, 0.12, string(chords[i % 4][0], 2.4, 0.3), -0.1)
        for step, note in enumerate(figures[i % 4]):
            start = i * bar + step * beat + (0.06 if step % 2 else 0) + NOISE.normal(0, 0.006)
            if note: music.add(start, NOISE.uniform(0.13, 0.19), string(note, 2.4, 0.5), 0.4 * np.cos(step + i))
            brush = noise(0.18, 2500, 6500) * np.exp(-moments(0.18) * (14 if step % 4 == 2 else 30))
            music.add(start, 0.045, brush, 0.25)
    return music.played(beat)
