"""Short sounds of hands, wood, brass, paper and water; the musical ones share the music's key, d minor."""

import numpy as np

from sounds.score import (CONCERTINA, FIDDLE, FLUTE, GLOCKENSPIEL, HARP, HORN, MARIMBA, MUSIC_BOX, STRINGS, TIMPANI,
                          WOODBLOCK, notes)
from sounds.shape import curve, glide, mix, noise, room, struck, time


def wood(pitch, seconds=0.25):
    return struck([(pitch, 1, 0.03), (2.4 * pitch, 0.6, 0.016), (4.9 * pitch, 0.25, 0.007)], seconds)


def brass(pitch, ring=0.05, seconds=0.4):
    return struck([(pitch, 0.7, ring), (1.52 * pitch, 0.6, 0.8 * ring), (2.31 * pitch, 1, 0.6 * ring),
                   (3.73 * pitch, 0.5, 0.35 * ring)], seconds)


def brush(seconds, low, high, seed, *points):
    """Something that rubs: its strength follows the points."""
    return noise(seconds, low, high, seed) * curve(seconds, *points)


def click():
    return room(mix(0.3, (0, 1, wood(640)), (0, 0.25, brush(0.02, 2000, 7000, 1, (0, 1), (0.02, 0)))), 0.15, 0.08)


def click_back():
    return room(mix(0.3, (0, 1, wood(430)), (0, 0.2, brush(0.02, 1500, 5000, 2, (0, 1), (0.02, 0)))), 0.15, 0.08)


def pick_up():
    cloth = brush(0.25, 1200, 5200, 3, (0, 0), (0.06, 1), (0.25, 0))
    return mix(1.6, (0, 0.02, cloth), (0.03, 1, notes((0, "d5", 74), (0.07, "a5", 84), program=HARP)))


def drop():
    return room(mix(0.5, (0, 1, wood(135, 0.4)), (0, 0.4, wood(310)), (0.07, 0.3, wood(150))), 0.25, 0.12)


def wrong():
    low = notes((0, "f3", 78), (0.13, "e3", 70), program=MARIMBA)
    return mix(1.2, (0, 1, low), (0, 0.04, wood(210)))


def lock_opens():
    key = brush(0.3, 1800, 6500, 4, (0, 0), (0.05, 0.5), (0.12, 0.1), (0.2, 0.6), (0.3, 0))
    return room(mix(1.0, (0, 0.5, key), (0.16, 0.5, brass(1250, 0.02)), (0.31, 0.7, brass(980, 0.03)),
                    (0.46, 1, brass(520, 0.05)), (0.46, 1.3, wood(170)), (0.5, 0.5, brass(1480, 0.09))), 0.5, 0.2)


def lock_closes():
    return room(mix(0.6, (0, 0.6, brass(1180, 0.02)), (0.09, 1, brass(450, 0.035)), (0.09, 1.2, wood(150))), 0.4, 0.16)


def rubbing_wood(seconds, seed, *points):
    """A board that sticks and slips on another, many times a second."""
    jumps = np.interp(time(seconds), np.linspace(0, seconds, 9), np.random.default_rng(seed).uniform(28, 75, 9))
    slips = (np.cumsum(jumps) / 44100) % 1
    return noise(seconds, 180, 1500, seed, tilt=-3) * (0.35 + np.minimum(1, 12 * slips) * np.exp(-5 * slips)) * curve(seconds, *points)


def drawer():
    slide = rubbing_wood(0.62, 5, (0, 0), (0.05, 0.8), (0.4, 1), (0.6, 0.7), (0.62, 0))
    return room(mix(1.0, (0, 1, slide), (0.6, 1.2, wood(115, 0.4)), (0.61, 0.6, wood(260)), (0.63, 0.12, brass(900))),
                0.35, 0.15)


def door():
    seconds = 1.3
    wander = np.interp(time(seconds), [0, 0.2, 0.45, 0.7, 1.0, 1.3], [95, 150, 128, 205, 240, 180])
    creak = glide(wander, [1, 0.7, 0.8, 0.5, 0.55, 0.35, 0.3, 0.2, 0.16, 0.1]) * (0.75 + 0.25 * noise(seconds, 15, 60, 6))
    creak *= curve(seconds, (0, 0), (0.1, 0.6), (0.35, 0.25), (0.6, 0.8), (0.95, 0.5), (1.3, 0))
    return room(mix(2.2, (0, 0.5, brass(760, 0.03)), (0.05, 0.5, wood(240)), (0.18, 0.16, creak),
                    (0.18, 0.15, rubbing_wood(seconds, 7, (0, 0), (0.5, 1), (1.3, 0))),
                    (1.55, 1.3, wood(82, 0.5)), (1.56, 0.5, wood(190))), 0.7, 0.3)


def hint_is_ready():
    return notes((0, "d5", 52), (0.11, "f5", 58), (0.22, "a5", 64), (0.33, "e6", 72), program=MUSIC_BOX, wet=0.7)


def music_box():
    """Wound up, it plays a birthday waltz until its spring has run down."""
    tune = [(0, "f5"), (1, "g5"), (1.5, "a5"), (2, "c6"), (3, "a5"), (4, "g5"), (4.5, "a5"), (5, "g5"), (6, "f5"),
            (7, "d5"), (8, "f5"), (9, "g5"), (10, "a5"), (10.5, "g5"), (11, "f5"), (12.2, "c6"), (13.6, "f5")]
    bass = [(0, "f3"), (3, "d4"), (6, "bb3"), (9, "c4"), (12.2, "f3")]
    chords = [(1, "c4"), (2, "a4"), (4, "f4"), (5, "a4"), (7, "f4"), (8, "d4"), (10, "e4"), (11, "bb4")]
    played = [(1.5 + 0.36 * at, name, loud) for part, loud in ((tune, 82), (bass, 56), (chords, 44)) for at, name in part]
    winding = [(0.2 * turn, 0.05, brass(1500, 0.02)) for turn in range(7)]
    return mix(9, (0, 1, notes(*played, program=MUSIC_BOX, wet=0.7)), *winding)


def square(players):
    """Four bars of the music box's waltz, by the first so many of five who play it in a square."""
    drum = [(3 * bar + beat, *played) for bar in range(4) for beat, *played in ((0, "f2", 96, TIMPANI), (1, "c6", 66, WOODBLOCK), (2, "c6", 56, WOODBLOCK))]
    horn = [(at, name, 92, HORN) for at, name in ((0, "f3"), (2, "c3"), (3, "d3"), (5, "a2"), (6, "bb2"), (8, "c3"), (9, "f3"))]
    fiddle = [(at, name, 78, FIDDLE) for at, name in ((0, "c5"), (1.5, "c5"), (3, "d5"), (5, "c5"), (6, "bb4"), (8, "c5"), (9, "a4"), (10.5, "c5"))]
    bellows = [(at + beat, name, 84, CONCERTINA) for at, chord in ((0, ("a3", "c4")), (3, ("a3", "f4")), (6, ("f3", "d4")), (9, ("a3", "f4")))
               for beat in (1, 2) for name in chord]
    flute = [(at, name, 100, FLUTE) for at, name in ((0, "f5"), (1, "g5"), (1.5, "a5"), (2, "c6"), (3, "a5"), (4, "g5"), (4.5, "a5"), (5, "g5"), (6, "f5"),
                                                     (7, "d5"), (8, "f5"), (8.5, "g5"), (9, "a5"), (9.5, "g5"), (10, "f5"))]
    lengths = {TIMPANI: 1, WOODBLOCK: 0.2, HORN: 0.5, FIDDLE: 0.42, CONCERTINA: 0.2, FLUTE: 0.3}
    return notes(*((0.31 * at, name, loud, player) for part in (drum, horn, fiddle, bellows, flute)[:players] for at, name, loud, player in part),
                 lengths=lengths, wet=0.5)


def tine(name):
    """One of the comb's teeth."""
    return notes((0, name, 92), program=MUSIC_BOX, wet=0.5)


def hint():
    run = ["d4", "f4", "a4", "c5", "d5", "f5", "a5", "c6", "d6", "a6"]
    return notes(*((0.045 * i, name, 56 + 3 * i) for i, name in enumerate(run)), program=HARP, wet=0.7)


def found():
    return notes((0, "a5", 62), (0.08, "d6", 76), program=GLOCKENSPIEL, wet=0.6)


def win():
    rise = [(0, "c4", 82), (0.16, "f4", 86), (0.32, "a4", 92), (0.62, "c5", 100), (0.62, "a4", 84), (0.62, "f4", 84)]
    warm = [(0.6, name, 84) for name in ("f3", "c4", "a4", "f5")]
    glitter = [(0.62 + 0.07 * i, name, 62) for i, name in enumerate(("f5", "a5", "c6", "f6", "a6"))]
    return notes(*((*note, HORN) for note in rise), *((*note, STRINGS) for note in warm),
                 *((*note, HARP) for note in glitter), (0.6, "f2", 92, TIMPANI), (0.98, "c7", 54, GLOCKENSPIEL), wet=0.7)


def reward():
    return notes((0, "f5", 70), (0.1, "a5", 72), (0.2, "c6", 76), (0.38, "f6", 84), (0.38, "a4", 66, HARP),
                 (0.38, "f4", 66, HARP), program=GLOCKENSPIEL, wet=0.6)


def new_task():
    return notes((0, "a4", 74, HARP), (0.14, "e5", 70, HARP), (0.28, "d5", 56), program=MUSIC_BOX, wet=0.6)


def counter():
    return room(mix(0.25, (0, 1, brass(1700, 0.012, 0.1)), (0.012, 0.7, wood(900, 0.1))), 0.15, 0.06)


def coins():
    chance = np.random.default_rng(11)
    falls = [(0.03 * i + chance.uniform(0, 0.05) + 0.0022 * i * i, chance.uniform(0.4, 1) * 0.93 ** i,
              brass(chance.uniform(2300, 3900), chance.uniform(0.05, 0.11), 0.5)) for i in range(14)]
    return room(mix(1.4, *falls), 0.3, 0.12)


def breaks():
    """Crockery on floorboards: one blow, then the pieces, of which the last one spins for a while."""
    chance = np.random.default_rng(12)
    pieces = [(0.02 + 0.035 * i + chance.uniform(0, 0.04), chance.uniform(0.5, 1) * 0.88 ** i,
               struck([(pitch, 1, 0.03), (2.76 * pitch, 0.5, 0.015)], 0.3)) for i, pitch in enumerate(chance.uniform(1900, 4600, 12))]
    spins = [(0.62 + 0.4 * (1 - 0.86 ** i), 0.22 * 0.92 ** i, struck([(2350, 1, 0.02), (6100, 0.4, 0.01)], 0.2)) for i in range(14)]
    return room(mix(1.5, (0, 1.2, wood(180)), (0, 0.5, brush(0.12, 2500, 9000, 13, (0, 1), (0.12, 0))), *pieces, *spins), 0.3, 0.14)


def page():
    turn = brush(0.55, 900, 7500, 12, (0, 0), (0.05, 0.5), (0.14, 0.16), (0.3, 0.8), (0.36, 1), (0.42, 0.25), (0.55, 0))
    crackle = noise(0.55, 25, 170, 13)
    return room(mix(0.6, (0, 1, turn * (0.6 + 0.4 * np.abs(crackle)))), 0.15, 0.07)


def paper_opens():
    rustle = brush(0.5, 1300, 8000, 14, (0, 0), (0.04, 0.8), (0.1, 0.2), (0.17, 0.9), (0.25, 0.2), (0.33, 0.6), (0.5, 0))
    return room(rustle * (0.4 + 0.6 * np.abs(noise(0.5, 40, 250, 15))), 0.15, 0.07)


def paper_closes():
    return paper_opens()[::-1][int(0.2 * 44100):]


def straw_step():
    """Somebody stuffed with straw treads on a field."""
    straw = brush(0.16, 1400, 6500, 16, (0, 0), (0.02, 1), (0.06, 0.35), (0.09, 0.6), (0.16, 0))
    return mix(0.16, (0, 1, straw), (0, 0.5, brush(0.05, 90, 320, 17, (0, 0), (0.006, 1), (0.05, 0))))


def sweep(seconds, begin, end, seed):
    """Air that is moved: a band of noise on its way up or down."""
    steps = 24
    length = 2.2 * seconds / steps
    window = np.sin(np.pi * time(length) / length) ** 2
    bands = [(i * seconds / steps, 1, window * noise(length, f * 0.75, f * 1.33, seed + i) * np.sin(np.pi * (i + 0.5) / steps))
             for i, f in enumerate(np.geomspace(begin, end, steps))]
    return mix(seconds + length, *bands)


def slides_open():
    return mix(0.6, (0, 1, sweep(0.28, 420, 1500, 20)), (0.27, 0.35, wood(330)))


def slides_shut():
    return mix(0.6, (0, 1, sweep(0.26, 1400, 380, 50)), (0.25, 0.4, wood(250)))


def clockwork():
    """A toy that runs, eight ticks long; it is played over and over."""
    return mix(0.64, *[(0.08 * i, 1 if i % 2 else 0.7, brass(1350 if i % 2 else 1120, 0.012, 0.08)) for i in range(8)],
               *[(0.08 * i, 0.5, wood(420, 0.08)) for i in range(8)])


def comes_near():
    return room(sweep(0.42, 260, 1150, 80), 0.4, 0.2)


def goes_away():
    return room(sweep(0.42, 1050, 230, 110), 0.4, 0.2)


def bell(pitch):
    """A ship's bell: the tones of a cast bell, beating a little, under a hard stroke."""
    tones = [(0.5, 0.30, 2.6), (1.0, 1.00, 1.7), (1.003, 0.50, 1.5), (1.19, 0.45, 1.2), (1.5, 0.25, 0.8),
             (2.0, 0.75, 0.75), (2.007, 0.30, 0.6), (2.52, 0.28, 0.45), (3.01, 0.30, 0.32), (4.16, 0.22, 0.18), (5.43, 0.14, 0.1)]
    stroke = struck([(ratio * pitch, loud, fade) for ratio, loud, fade in tones], 4.0)
    return room(mix(4.0, (0, 1, stroke), (0, 0.15, wood(1900, 0.05))), 1.2, 0.25)


def frying_pan():
    """Iron that was never meant to ring, struck with a spoon: much stroke, little tone, and soon over."""
    tones = [(311, 1, 0.22), (498, 0.8, 0.17), (742, 0.7, 0.14), (1130, 0.5, 0.09), (1710, 0.4, 0.06), (2590, 0.25, 0.04)]
    return room(mix(1.0, (0, 1, struck(tones, 1.0)), (0, 0.6, wood(620, 0.07))), 0.6, 0.15)


def bell_sat_on():
    """A ship's bell with a gull on it: the stroke, and hardly a tone."""
    tones = [(349, 1, 0.09), (415, 0.6, 0.07), (698, 0.7, 0.06), (1050, 0.3, 0.04)]
    return room(mix(0.8, (0, 1, struck(tones, 0.8)), (0, 0.9, wood(380, 0.09)), (0.02, 0.3, wood(240, 0.08))), 0.5, 0.12)


def for_the_living(pitches):
    """Four ship's bells and a frying pan, one after another, three times over; clips/lighthouse/bells_ring moves them."""
    rounds = [(1.2, 0.6, 0.8), (4.7, 0.5, 1), (7.8, 0.5, 0.9)]
    strokes = [(start + i * apart, gain, bell(pitch) if pitch else frying_pan()) for start, apart, gain in rounds for i, pitch in enumerate(pitches)]
    return mix(14.0, *strokes)


def bubble(pitch, seconds):
    t = time(seconds)
    return glide(pitch * (1 + 1.4 * t / seconds * t / seconds)) * np.exp(-5 * t / seconds) * np.minimum(1, t / 0.002)


def bubbles(seconds, count, seed, low=280, high=1700):
    chance = np.random.default_rng(seed)
    return [(chance.uniform(0, seconds), chance.uniform(0.1, 1) ** 2, bubble(pitch, 22 / pitch + chance.uniform(0.01, 0.03)))
            for pitch in np.exp(chance.uniform(np.log(low), np.log(high), count))]


def water():
    flow = brush(1.7, 350, 3200, 30, (0, 0), (0.12, 1), (0.9, 0.6), (1.7, 0))
    return room(mix(2.0, (0, 0.25, flow), *((at, 0.5 * gain, drop) for at, gain, drop in bubbles(1.4, 90, 31))), 0.5, 0.15)


def splash():
    burst = brush(0.7, 300, 5200, 32, (0, 0), (0.015, 1), (0.12, 0.45), (0.7, 0))
    drops = [(0.1 + at, 0.5 * gain, drop) for at, gain, drop in bubbles(0.7, 36, 33)]
    return room(mix(1.2, (0, 0.8, burst), (0.02, 0.9, bubble(170, 0.2)), *drops), 0.5, 0.15)


def gull(seed, pitch=1050):
    """One cry: up, held, and down, rough at the top."""
    chance = np.random.default_rng(seed)
    seconds = chance.uniform(0.32, 0.5)
    contour = pitch * curve(seconds, (0, 0.72), (0.06, 1.22), (0.16, 1.3), (0.7 * seconds, 1.02), (seconds, 0.74))
    rough = 1 + 0.012 * noise(seconds, 60, 140, seed)
    cry = glide(contour * rough, [0.5, 1, 0.75, 0.45, 0.28, 0.14, 0.07])
    return cry * curve(seconds, (0, 0), (0.04, 0.8), (0.15, 1), (0.7 * seconds, 0.6), (seconds, 0))


def gulls():
    cries = [(0, 0.5, gull(40, 980)), (0.55, 0.9, gull(41, 1080)), (1.0, 1, gull(42, 1100)), (1.42, 0.85, gull(43, 1060)),
             (1.85, 0.6, gull(44, 1000)), (2.3, 0.35, gull(45, 930))]
    return room(mix(3.0, *cries), 1.6, 0.6)


def logo():
    tones = ["d4", "a4", "d5", "e5", "f5", "a5", "d6"]
    return notes(*((0.13 * i, name, 62 + 3 * i) for i, name in enumerate(tones)), (1.0, "d3", 76), (1.0, "a3", 66),
                 (1.02, "d6", 60, GLOCKENSPIEL), program=HARP, wet=0.8)


def swazzle(*syllables):
    """The reed in a puppet player's mouth: (second, length, first pitch, last pitch) of each syllable."""
    parts = []
    for at, length, first, last in syllables:
        pitch = curve(length, (0, first), (length, last)) * (1 + 0.02 * np.sin(2 * np.pi * 23 * time(length)))
        mouth = curve(length, (0, 0), (0.2 * length, 1), (0.7 * length, 0.8), (length, 0))
        parts.append((at, 1, glide(pitch, [0.5, 1, 0.8, 0.3, 0.5, 0.35, 0.12, 0.1]) * mouth))
    return room(mix(syllables[-1][0] + syllables[-1][1] + 0.05, *parts), 0.25, 0.1)


def sentences(lengths):
    """Syllables for the reed: so many in each sentence, which rises in its middle and falls at its end."""
    at, syllables = 0, []
    for sentence, length in enumerate(lengths):
        for i in range(length):
            pitch = 430 + 90 * np.sin(np.pi * (i + 1) / length) + 23 * ((i * 7 + sentence * 5) % 5)
            long = 0.2 if i == length - 1 else 0.09 + 0.015 * ((i * 3 + sentence) % 4)
            syllables.append((at, long, pitch, pitch * (0.8 if i == length - 1 else 1.12)))
            at += long + 0.045
        at += 0.28
    return syllables


def tube_voice(*lengths, depth=3.4):
    """Somebody at the other end of a long brass pipe."""
    parts, end = [], 0
    for at, length, first, last in sentences(lengths):
        at, length = 1.25 * at, 1.4 * length
        pitch = curve(length, (0, first / depth), (length, last / depth)) * (1 + 0.01 * np.sin(2 * np.pi * 6 * time(length)))
        vowel = [0.3, 0.7, 1, 0.9, 0.5, 0.3, 0.12] if int(first) % 2 else [0.6, 1, 0.55, 0.25, 0.4, 0.5, 0.2]
        mouth = curve(length, (0, 0), (0.15 * length, 1), (0.7 * length, 0.75), (length, 0))
        parts.append((at, 1, glide(pitch, vowel) * mouth))
        end = at + length
    return room(mix(end + 0.1, *parts), 0.5, 0.5, low=350, high=1500)


def crackle(seconds, seed):
    """The air between two wireless sets: a hiss, and sparks in it."""
    return 0.3 * noise(seconds, 900, 5000, seed) + noise(seconds, 1800, 7000, seed + 1) * (noise(seconds, 3, 14, seed + 2) > 0.42)


def by_wireless(voice, seed):
    """A voice as it comes out of Tobias' box."""
    seconds = len(voice) / 44100 + 0.25
    return mix(seconds, (0.1, 1, voice), (0, 0.09 * np.abs(voice).max(), crackle(seconds, seed)))


def cuckoo():
    """The one in Odile's clock: two small bellows, a third apart."""
    return hoots((0, 0.22, 740), (0.34, 0.34, 587.3))


def wireless_rings():
    """Two short buzzes, and then nothing but air for a while."""
    strokes = [(at + 0.045 * i, 1, struck([(1180, 1, 0.05), (2470, 0.6, 0.03), (3920, 0.25, 0.02)], 0.3))
               for at in (0, 0.62) for i in range(9)]
    return mix(11, *strokes, (0, 0.02, crackle(11, 31)))


def wireless_opens():
    """A switch, and valves that grow warm."""
    hum = glide(curve(0.9, (0, 70), (0.5, 100), (0.9, 100)), [1, 0.5, 0.3]) * curve(0.9, (0, 0), (0.4, 0.4), (0.9, 0))
    return mix(1.0, (0, 1, wood(520)), (0.02, 0.5, brass(1250, 0.03)), (0.05, 0.3, hum),
               (0.1, 0.3, crackle(0.8, 32) * curve(0.8, (0, 0), (0.2, 1), (0.8, 0))))


def wireless_closes():
    return mix(0.5, (0, 0.2, crackle(0.12, 33)), (0.1, 1, wood(380)), (0.1, 0.4, brass(900, 0.03)))


def shutter():
    """A lens that opens and shuts, and a little wheel that winds on."""
    clicks = [(0.3 + 0.045 * i, 0.25, wood(1900 - 40 * i, 0.1)) for i in range(9)]
    return room(mix(0.9, (0, 1, brass(1500, 0.012)), (0.09, 1, wood(700)), (0.09, 0.6, brass(1100, 0.015)), *clicks), 0.2, 0.1)


def under_ink(*lengths):
    """Speech that comes up in bubbles."""
    words = [(1.15 * at, 1, bubble(0.85 * first - 60, 0.11 + 0.5 * length)) for at, length, first, _ in sentences(lengths)]
    return room(mix(words[-1][0] + 0.35, *words), 0.3, 0.15)


def hoots(*played):
    """Owls who can sing: (second, length, pitch) of each hoo."""
    parts = []
    for at, length, pitch in played:
        way = curve(length, (0, 0.9 * pitch), (0.09, pitch), (0.7 * length, pitch), (length, 0.96 * pitch))
        beak = curve(length, (0, 0), (0.07, 1), (0.6 * length, 0.8), (length, 0))
        breath = 0.05 * noise(length, pitch, 4 * pitch, int(pitch))
        parts.append((at, 1, (glide(way * (1 + 0.006 * np.sin(2 * np.pi * 5 * time(length))), [1, 0.16, 0.1]) + breath[:len(way)]) * beak))
    return room(mix(max(at + length for at, length, _ in played) + 0.1, *parts), 0.3, 0.5)


def owls_sing(*tune):
    """One after another, and all together in the end."""
    last = 0.36 * len(tune)
    return hoots(*((0.36 * i, 0.4, pitch) for i, pitch in enumerate(tune)), *((last + 0.04 * i, 1.3, pitch) for i, pitch in enumerate((261.6, 349.2, 440.0, 523.3))))
