"""What the game's screens sound like. One family: struck strings for what succeeds, air for what moves, paper for cards,
and the stadium behind all of it."""
from Sounds.instruments import *


# Menus

def click():
    t = moments(0.09)
    body = np.sin(2 * np.pi * np.cumsum(620 + 700 * np.exp(-t * 90)) / RATE) * np.exp(-t * 55)
    return mix((0, 1, body), (0, 0.25, noise(0.012, 1500, 6000) * np.linspace(1, 0, int(0.012 * RATE)) ** 2))


def swiped():
    """What moves has been touched: the finger is answered at once."""
    return mix((0, 0.5, click()), (0, 1, swipe()))


def opened():
    return room(mix((0, 0.35, swipe()), (0.05, 1, melody(("A5", "D6"), 0.07, seconds=0.7))), 0.5, 0.2)


def closed():
    return room(mix((0, 0.3, swipe(rises=False)), (0, 0.8, melody(("D6", "A5"), 0.06, seconds=0.5))), 0.4, 0.15)


def error():
    return room(melody(("F5", "E5"), 0.14, seconds=0.7, brightness=0.6), 0.4, 0.15)


def success():
    return room(melody(("D5", "F#5", "A5", "D6", "F#6"), 0.075, seconds=1.4), 1, 0.25)


def kick_off():
    """The sound of the opening film, in which the ball is struck after 0.95 seconds."""
    t = moments(3.6)
    cheer = np.interp(t, (0, 0.5, 0.95, 1.6, 3.6), (0, 0.25, 0.3, 1, 0)) ** 1.3
    return room(mix((0, 0.6, crowd(3.6) * cheer), (0.2, 0.3, whistle(0.5)), (0.95, 0.9, kick())), 1.2, 0.25)


# Cards and paper

def paper(seconds=0.16, low=1800):
    """A card or a page that is moved through the air."""
    t = moments(seconds) / seconds
    return noise(seconds, low, 3 * low) * np.sin(np.pi * t**0.6) ** 2


def slap(weight=1.0):
    """A card that lands on grass."""
    t = moments(0.22)
    thump = np.sin(2 * np.pi * np.cumsum(450 + 260 * np.exp(-t * 60)) / RATE) * np.exp(-t * 26)
    return weight * thump + 0.6 * noise(0.22, 1200, 5000) * np.exp(-t * 90)


def card_snap():
    """A card finds its place, like a magnet."""
    return click() * np.exp(-moments(0.09) * 60)


def card_landing():
    return room(mix((0, 1, slap()), (0.03, 0.2, paper(0.12))), 0.3, 0.12)


def card_drop():
    return room(mix((0, 0.4, paper(0.12)), (0.09, 1, slap())), 0.3, 0.12)


def card_swap():
    return room(mix((0, 0.5, paper(0.14, 1500)), (0.1, 0.5, paper(0.14, 2300)), (0.2, 1, slap(0.8))), 0.3, 0.12)


def full_team():
    """The last card completes a deck: it lands, and the stand welcomes the team."""
    return room(mix((0, 0.8, slap()), (0.1, 0.8, fanfare(("A4", "D5", "F#5", ("D5", "F#5", "A5")), 0.09, 1)), (0.25, 0.35, cheer(2, 0.3))), 1, 0.2)


def flip(note="A5"):
    """A card that shows its face."""
    return room(mix((0, 0.7, paper(0.13)), (0.09, 0.5, slap(0.5)), (0.1, 0.45, string(note, 0.7))), 0.4, 0.18)


def book_open():
    t = moments(0.5)
    grip = np.clip(np.sin(2 * np.pi * 23 * t), 0, 1) ** 2
    creak = band(NOISE.standard_normal(len(t)), 350, 900) * grip * np.exp(-((t - 0.2) / 0.12) ** 2)
    return room(mix((0, 0.5, slap(0.9)), (0.1, 0.35, creak / np.abs(creak).max()), (0.3, 0.6, paper(0.5, 1300)), (0.76, 0.3, slap(0.4))), 0.5, 0.18)


def page():
    return room(mix((0, 0.8, paper(0.5, 1400)), (0.5, 0.25, slap(0.3))), 0.25, 0.1)


def many_pages():
    return room(mix(*((0.055 * i, 0.5 + 0.05 * i, paper(0.16, 1300 + 120 * i)) for i in range(8)), (0.5, 0.4, slap(0.5))), 0.3, 0.12)


# What the player earns

def coin(note="B6"):
    """A coin that hits another: two tones that no string has."""
    t = moments(0.5)
    f = pitch(note)
    ring = np.sin(2 * np.pi * f * t) + 0.6 * np.sin(2 * np.pi * 1.51 * f * t) * np.exp(-t * 9)
    high = 0.5 * np.sin(2 * np.pi * 2.76 * f * t) * np.exp(-t * 30) + 0.35 * np.sin(2 * np.pi * 5.4 * f * t) * np.exp(-t * 70)
    return (ring * np.exp(-t * 10) + high) * np.minimum(1, t / 0.001)


def coins():
    return room(mix(*((0.055 * i, 0.9 - 0.08 * i, coin(note)) for i, note in enumerate(("B5", "E6", "B5", "F#6", "E6")))), 0.5, 0.15)


def experience():
    """A number runs, up or down."""
    return room(melody(("A5",) * 7, 0.07, seconds=0.07, brightness=0.8), 0.3, 0.08)


def sparkle(notes=("D6", "F#6", "A6", "C#7", "E7"), gap=0.05):
    return room(melody(notes, gap, seconds=0.9, brightness=0.4), 1, 0.35)


def claim():
    return room(mix((0, 0.6, coins()), (0.05, 0.7, melody(("D5", "A5", "D6"), 0.08, seconds=1))), 0.7, 0.2)


def purchase():
    return room(mix((0, 0.9, slap(0.6)), (0.06, 0.6, coin("E6")), (0.14, 0.8, coin("B6")), (0.2, 0.6, success()[: int(1.6 * RATE)])), 0.6, 0.15)


def fanfare(notes, gap=0.13, last=1.8):
    """Brass, from far behind the stands."""
    def horn(note, seconds):
        t = moments(seconds)
        # No two players are in tune, and none trembles in step with another.
        f = pitch(note) * (1 + NOISE.normal(0, 0.0015) + 0.004 * np.sin(2 * np.pi * 5.5 * t + NOISE.uniform(0, 6)) * np.minimum(1, t / 0.4))
        phase = 2 * np.pi * np.cumsum(f) / RATE
        breath = np.minimum(1, t / 0.03) * (1 - t / seconds) ** 0.5
        # The high tones die first.
        return sum(np.sin(k * phase) / k * breath ** (1 + k / 3) for k in range(1, 9))

    ends = [(i * gap, 0.5, horn(note, gap * 1.1)) for i, note in enumerate(notes[:-1])]
    chord = [((len(notes) - 1) * gap, 0.35, horn(note, last)) for note in notes[-1]]
    return mix(*ends, *chord)


# The stadium

def cheer(seconds=2.6, rise=0.35):
    """Many throats, upwards, each with a vowel of its own, and the whole stand behind them."""
    t = moments(seconds)
    shape = np.interp(t, (0, rise, seconds * 0.55, seconds), (0.05, 1, 0.8, 0)) ** 1.2
    people = np.zeros(len(t))
    for _ in range(24):
        start = NOISE.uniform(0, rise)
        f = NOISE.uniform(250, 480) * np.interp(t - start, (0, 0.4, seconds), (0.8, 1.1, 0.95)) * (1 + 0.01 * np.sin(2 * np.pi * NOISE.uniform(4, 7) * t))
        people += throat(f, NOISE.uniform(750, 1050)) * np.clip((t - start) / 0.12, 0, 1)
    return (1.4 * people / np.abs(people).max() + 0.5 * crowd(seconds)) * shape + 0.12 * whistle(seconds) * np.exp(-((t - rise - 0.5) / 0.25) ** 2)


def throat(frequency, vowel):
    """One voice that sings the vowel whose tones are loudest around so many hertz."""
    phase = 2 * np.pi * np.cumsum(frequency) / RATE + NOISE.uniform(0, 6)
    sung = lambda tone: np.exp(-(((tone - vowel) / 260) ** 2)) + 0.35 * np.exp(-(((tone - 1.9 * vowel) / 400) ** 2))
    return sum(np.sin(k * phase) * sung(k * frequency) for k in range(1, 9))


def boo(seconds=1.8):
    """Many throats, one vowel, downwards."""
    t = moments(seconds)
    sound = np.zeros(len(t))
    for _ in range(26):
        f = NOISE.uniform(250, 420) * (1.04 - 0.12 * t / seconds) * (1 + 0.01 * np.sin(2 * np.pi * NOISE.uniform(4, 7) * t))
        start = NOISE.uniform(0, 0.25)
        sound += throat(f, 700) * np.clip((t - start) / 0.18, 0, 1)
    return (sound / np.abs(sound).max() + 0.25 * crowd(seconds) / 3) * np.clip((seconds - t) / 0.7, 0, 1)


def shot():
    """The ball flies for a second, the stand holds its breath, and the net bulges."""
    t = moments(1)
    breath = crowd(1) * np.interp(t, (0, 0.15, 0.6, 0.85, 1), (0, 0.3, 0.5, 0, 0))
    t = moments(0.5)
    net = noise(0.5, 1200, 4500) * np.exp(-t * 8) + 0.8 * np.sin(2 * np.pi * np.cumsum(500 + 300 * np.exp(-t * 50)) / RATE) * np.exp(-t * 22)
    return mix((0, 0.8, kick()), (0, 0.5, breath), (1, 1, net))


def goal():
    return room(mix((0, 1, shot()), (1.02, 0.75, cheer(3.4, 0.3)), (1.3, 0.35, fanfare(("D5", "F#5", ("A5", "D6"))))), 1.2, 0.2)


def goal_against():
    return room(mix((0, 1, shot()), (1.1, 0.7, boo(2.2))), 1, 0.2)


def bounce(tuning=1.0):
    """The ball on the grass. `tuning` is a factor for the frequency of its thud."""
    t = moments(0.16)
    ball = np.sin(2 * np.pi * tuning * np.cumsum(450 + 260 * np.exp(-t * 70)) / RATE) * np.exp(-t * 32)
    return ball + 0.25 * noise(0.16, 900, 3000) * np.exp(-t * 80)


def end_whistle():
    return room(mix((0, 1.1, whistle(0.18)), (0.26, 1, whistle(0.18)), (0.52, 1, whistle(0.6))), 0.6, 0.2)


def shout():
    """Somebody in the stand has something to say to his team."""
    t = moments(NOISE.uniform(0.5, 0.9))
    share = t / t[-1]
    lift = NOISE.uniform(0.15, 0.5) * np.sin(np.pi * share**0.6)
    return throat(NOISE.uniform(260, 380) * (1 + lift), NOISE.uniform(650, 950)) * np.sin(np.pi * share**0.7)


def clap():
    """A block of the stand claps, never quite together."""
    hand = lambda: noise(0.03, NOISE.uniform(900, 1300), 3200) * np.exp(-moments(0.03) * 130)
    return mix(*((NOISE.uniform(0, 0.035), NOISE.uniform(0.5, 1), hand()) for _ in range(14)))


def stadium():
    """Twenty seconds before the next attack, round and round."""
    seconds, fade = 20, 2
    sound = crowd(seconds + fade)
    # Its end passes into its beginning.
    inwards = np.sqrt(np.linspace(0, 1, fade * RATE))
    loop = sound[: seconds * RATE]
    loop[: fade * RATE] = loop[: fade * RATE] * inwards + sound[seconds * RATE :] * inwards[::-1]
    # Whole waves, for the same reason.
    wave = 2 * np.pi * moments(seconds) / seconds
    loop *= 10 ** ((2.2 * np.sin(wave) + 1.5 * np.sin(3 * wave + 1)) / 20)
    claps = ((start + 0.42 * beat, 3, clap()) for start in (2.5, 5.02, 13.5) for beat in (0, 1, 2, 2.5, 3))
    voices = ((start + NOISE.uniform(0, 1.2), NOISE.uniform(0.3, 0.6), shout()) for start in (0.5, 4.5, 8, 9.2, 11, 15.8, 17.5))
    return room(loop + mix(*claps, *voices, (0, 0, loop)), 1.5, 0.3, loops=True)


def win(notes, *people):
    """The notes begin after so many seconds."""
    return room(mix((notes, 0.9, fanfare(("D5", "D5", "F#5", "A5", "F#5", ("D5", "A5", "D6")), 0.15, 2)), people), 1.4, 0.22)


def lose(notes):
    murmur = crowd(2.6) * np.sin(np.pi * moments(2.6) / 2.6)
    return room(mix((notes, 0.8, melody(("A5", "G5", "F5", "D5"), 0.3, seconds=1.6, brightness=0.5)), (0, 0.65, murmur)), 1.4, 0.3)


# A draw of lots

def snare(seconds=0.16):
    """A short stroke, whose wires rattle on."""
    t = moments(seconds)
    return drum(800, seconds) * np.exp(-t * 20) + 0.7 * noise(seconds, 1300, 6500) * np.exp(-t * 34)


def drum_roll():
    """Four seconds of suspense that swell twice, round and round. Two hands, one stronger than the other."""
    seconds, strokes = 4, 92
    roll = np.zeros(seconds * RATE)
    for i in range(strokes):
        share = (i + NOISE.normal(0, 0.13) + 0.12 * (i % 2)) / strokes
        strength = (0.8 + 0.2 * np.sin(4 * np.pi * share)) * NOISE.uniform(0.65, 1) * (0.8 if i % 2 else 1)
        stroke = snare()
        np.add.at(roll, (int(share * len(roll)) + np.arange(len(stroke))) % len(roll), strength * stroke)
    return room(roll, 0.8, 0.2, loops=True)


def drawn(notes=("D5", "A5")):
    """A name comes out of the drum."""
    return room(mix((0, 1, snare(0.3)), (0, 0.6, drum(260)), (0.03, 0.7, melody(notes, 0.06, seconds=1.1))), 0.9, 0.25)


# A duel

def accept():
    return room(melody(("E5", "B5"), 0.07, seconds=0.6), 0.4, 0.15)


def reject():
    return room(melody(("D#5", "A4"), 0.09, seconds=0.5, brightness=0.4), 0.3, 0.12)


def failed_ability():
    t = moments(0.5)
    fizz = noise(0.5, 700, 2500) * np.exp(-t * 9)
    slide = np.sin(2 * np.pi * np.cumsum(620 - 520 * t) / RATE) * np.exp(-t * 6)
    return room(0.5 * fizz + slide, 0.4, 0.15)


# Abilities. What they do is heard when it arrives, some 0.35 seconds after it has left its card.

def ability():
    """A card awakes."""
    return room(mix((0, 0.5, string("A6", 0.3, 0.3)), (0.05, 0.35, string("D7", 0.3, 0.2))), 0.2, 0.12)


def ability_energy():
    t = moments(0.3)
    crackle = noise(0.3, 2200, 7000) * (NOISE.uniform(0, 1, len(t)) < 0.02 + 0.1 * t) * (t / 0.3)
    return room(mix((0, 0.5, band(crackle, 1500, 8000)), (0.33, 0.8, coin("E6"))), 0.25, 0.12)


def ability_boost():
    """Air, and three steps upwards."""
    return room(mix((0.05, 0.3, swipe(0.3)), *((0.34 + 0.05 * i, 0.7, string(note, 0.4, 0.7)) for i, note in enumerate(("D5", "A5", "D6")))), 0.3, 0.15)


def ability_cold():
    """Breath that freezes: glassy tones, downwards."""
    t = moments(0.5)
    breath = noise(0.5, 3000, 7000) * np.sin(np.pi * t / 0.5) ** 2
    return room(mix((0.12, 0.3, breath), *((0.33 + 0.045 * i, 0.5, string(note, 0.35, 0.1)) for i, note in enumerate(("E7", "C7", "G#6")))), 0.4, 0.25)


def ability_fresh():
    return room(mix((0.1, 0.3, swipe(0.35)), *((0.34 + 0.04 * i, 0.5, string(note, 0.4, 0.2)) for i, note in enumerate(("A6", "C#7", "E7")))), 0.3, 0.2)


def ability_cards():
    return room(mix((0.05, 0.4, paper(0.14, 1500)), (0.3, 0.7, paper(0.12, 2200)), (0.38, 0.6, paper(0.1, 2600)), (0.42, 0.35, slap(0.5))), 0.2, 0.12)


def ability_stun():
    return room(mix((0, 0.3, swipe(0.24)), (0.22, 1, slap(1.1)), (0.22, 0.4, whistle(0.16)), (0.24, 0.3, string("F4", 0.4, 0.8))), 0.25, 0.12)


# Packs, from the plain one to the precious one

def pack_open(tier):
    """It lands after 0.34 seconds, is torn from 0.58 to 0.92, and its last note comes when it is open, after 1.2."""
    t = moments(0.34) / 0.34
    fall = noise(0.34, 700, 2000) * t**2 * np.clip(8 * (1 - t), 0, 1)
    rip = mix((0, 0.5, noise(0.02, 1500, 5000)), *((0.02 * i, 0.45 + 0.03 * i, paper(0.08, 1600 + 100 * i)) for i in range(15)))
    notes = (("D5", "A5", "D6"), ("D5", "F#5", "A5", "D6"), ("D5", "F#5", "A5", "C#6", "E6", "A6"))[tier]
    light = [(0, 0.8, melody(notes, 0.28 / (len(notes) - 1), seconds=1.4))]
    if tier > 0: light.append((0.2, 0.4, sparkle()))
    if tier > 1: light.append((0.12, 0.45, fanfare(("A4", ("D5", "F#5", "A5")), 0.16, 1.4)))
    pack = mix((0, 0.08, fall), (0.34, 1, slap()), (0.58, 0.8, rip))
    return mix((0, 1, room(pack, 0.4, 0.12)), (0.92, 1, room(mix(*light), 1.1, 0.25)))


def rise(seconds):
    """The way to a great card. It stops for a moment before the card is there."""
    t = moments(seconds - 0.12)
    share = t / t[-1]
    tone = np.sin(2 * np.pi * np.cumsum(440 * 2 ** (1.5 * share)) / RATE) * (1 + 0.5 * np.sin(2 * np.pi * np.cumsum(8 + 16 * share) / RATE))
    return (0.3 * noise(len(t) / RATE, 900, 5000) + 0.3 * tone) * share**2 * np.clip((t[-1] - t) / 0.02, 0, 1)


def strike(greatness):
    """A great card shows its face: a drum and a bell, and for the greatest one the whole stand."""
    parts = [(0, 1, drum(800, 0.5)), (0, 0.5, noise(0.02, 1500, 6000)), (0, 0.6, melody(("D5", "A5", "D6"), 0.012, seconds=1.8)), (0.1, 0.35, sparkle())]
    if greatness > 1: parts += [(0, 0.4, fanfare((("D5", "F#5", "A5", "D6"),), last=1.6)), (0.1, 0.4, cheer(2.8, 0.3))]
    return room(mix(*parts), 1.2, 0.22)


def sweep(tier):
    return room(mix((0, 0.8, swipe(0.4)), *((0.06 + 0.05 * i, 0.25 + 0.1 * tier, string(note, 0.6, 0.5)) for i, note in enumerate(("D6", "F#6", "A6")[: tier + 1]))), 0.5, 0.2)


# The coach and the camera

def swell(note):
    return mix((0, 0.4, swipe(0.3)), (0.2, 0.8, string(note, 0.9)))


def tap(note):
    return room(mix((0, 0.6, drum(480, 0.2)), (0.02, 0.7, string(note, 0.5))), 0.3, 0.12)


def versus():
    return room(mix((0, 1, drum(500)), (0.02, 0.6, string("D5", 1)), (0.28, 1, drum(600)), (0.3, 0.6, string("A5", 1))), 0.9, 0.22)


def intro():
    return room(mix((0, 0.5, swipe(0.5)), (0.35, 1, drum(800, 0.5)), (0.36, 0.5, fanfare(("D4", ("D4", "A4", "D5")), 0.1, 1.2)), (0.2, 0.35, cheer(2.4, 0.5))), 1.2, 0.22)


def arena():
    return room(mix((0, 0.9, fanfare(("A4", "D5", "F#5", ("D5", "F#5", "A5", "D6")), 0.17, 2.2)), (0.5, 0.4, sparkle()), (0.4, 0.45, cheer(3.4, 0.6))), 1.6, 0.25)


def climb():
    """The trophies are counted, upwards."""
    return room(mix(*((0.06 * i, 0.5 + 0.03 * i, string(note, 0.4)) for i, note in enumerate("D5 E5 F#5 G5 A5 B5 C#6 D6".split()))), 0.5, 0.15)


def match_found():
    return room(mix((0, 0.9, whistle(0.45)), (0.35, 1, drum(500, 0.5)), (0.5, 1, drum(620, 0.5)), (0.4, 0.6, cheer(2.6, 0.4)), (0.5, 0.5, melody(("D5", "A5", "D6"), 0.09, seconds=1.2))), 1, 0.2)


def beep():
    t = moments(0.16)
    return np.sin(2 * np.pi * pitch("A6") * t) * np.clip(np.minimum(t / 0.004, (0.16 - t) / 0.02), 0, 1)


def call():
    """An announcer's gong before a footballer speaks."""
    return room(melody(("A5", "F#5"), 0.22, seconds=1.2, brightness=0.3), 0.9, 0.3)


def reveal(length, swells, notes, moment):
    """A redeemed card waits for its moment, 1.7 seconds before the end. There is a beat whenever its light grows."""
    turn = length - 1.7
    t = moments(turn - 0.3)
    parts = [(0, 0.6, swipe(0.5)), (0.3, 0.3, noise(turn - 0.3, 500, 3000) * (t / t[-1]) ** 3)]
    for i in range(swells):
        beat = 0.55 + (i + 0.5) / (swells + 0.5) * (turn - 0.55)
        parts += [(beat - 0.04, 0.6 + 0.15 * i, drum(330 + 70 * i, 0.4)), (beat, 0.4, string(notes[i % len(notes)], 1.3, 0.6))]
    parts += [(turn, 0.8, flip(notes[-1])), (turn + 0.45, 0.9, slap()), (turn + 0.47, 0.8, moment)]
    return room(mix(*parts), 1.2, 0.25)


def autograph():
    """A pen that hurries over paper."""
    return mix(*((0.09 * i, 0.5, paper(0.1, 1500 + 400 * (i % 3))) for i in range(6)), (0.1, 0.8, melody(("A5", "B5", "D6", "F#6"), 0.1, seconds=1.6)))


def wonder():
    """A revealed card glitters, round and round."""
    seconds = 8
    length = seconds * RATE
    sound = np.zeros(length)
    for i in range(32):
        note = string(NOISE.choice(["D6", "E6", "F#6", "A6", "B6", "D7"]), 1.6, 0.3) * NOISE.uniform(0.15, 0.5)
        np.add.at(sound, (int((i + NOISE.uniform(0, 0.7)) * length / 32) + np.arange(len(note))) % length, note)
    t = moments(seconds)
    # Whole waves in the loop, so that it has no seam.
    for f in (293.625, 440.0, 587.25):
        sound += 0.08 * np.sin(2 * np.pi * f * t) * (1 + 0.4 * np.sin(2 * np.pi * t / seconds * 2))
    return room(sound, 2, 0.4, loops=True)
