"""Places that go on sounding: loops without a seam, in stereo."""

import numpy as np

from sounds.effects import bell, brass, bubbles, gull, rubbing_wood, wood
from sounds.score import HARP, MUSIC_BOX, SLOW_STRINGS, notes
from sounds.shape import curve, glide, mix, noise, pan, room, time


def wide(seconds, low, high, seed, tilt=0.0):
    """Noise that comes from everywhere."""
    return np.stack([noise(seconds, low, high, seed, tilt), noise(seconds, low, high, seed + 1000, tilt)], axis=1)


def swell(seconds, times, low, high, phase=0.0):
    """Rises and falls so many times in the loop."""
    wave = 0.5 + 0.5 * np.sin(2 * np.pi * (times * time(seconds) / seconds + phase))
    return (low + (high - low) * wave)[:, None]


def harbour():
    length = 26
    sea = wide(length, 120, 700, 60, tilt=-3) * swell(length, 4, 0.25, 0.6)
    foam = wide(length, 900, 4200, 62, tilt=-3) * swell(length, 4, 0.02, 0.16, phase=-0.12) * swell(length, 7, 0.5, 1)
    parts = [(0, 1, sea), (0, 1, foam)]
    for at, side in ((2, -0.6), (7.5, 0.5), (13, -0.3), (19, 0.7)):  # against the quay
        lap = mix(2, *bubbles(1.2, 26, int(at * 10), 180, 700))
        parts.append((at, 0.10, pan(room(lap, 0.5, 0.2), side)))
    for at, gain, pitch, side in ((4.2, 1, 1010, 0.6), (4.8, 0.8, 980, 0.62), (5.3, 0.6, 930, 0.65),
                                  (15.4, 0.5, 1150, -0.7), (15.9, 0.6, 1180, -0.68), (22.6, 0.5, 900, 0.1)):
        parts.append((at, 0.045 * gain, pan(room(gull(int(at * 10), pitch), 2.4, 1.1, low=500, high=2600), side)))
    for at, side in ((10, -0.5), (21, -0.45)):  # a boat pulls at its rope
        parts.append((at, 0.08, pan(rubbing_wood(1.1, int(at), (0, 0), (0.5, 1), (1.1, 0)), side)))
    return mix(length, *parts, wraps=True)


def wind():
    length = 20
    body = wide(length, 90, 420, 70, tilt=-2) * swell(length, 3, 0.3, 0.7) * swell(length, 5, 0.7, 1)
    parts = [(0, 1, body)]
    for number, (pitch, times, phase) in enumerate(((430, 2, 0.1), (560, 3, 0.55), (720, 4, 0.3), (910, 5, 0.8))):
        whistle = wide(length, 0.94 * pitch, 1.06 * pitch, 72 + number)
        parts.append((0, 0.22 / (1 + number), whistle * swell(length, times, 0, 1, phase) ** 2))
    return mix(length, *parts, wraps=True)


def workshop():
    """Clocks that have never agreed: each has its own pace, and the loop is a whole number of them all."""
    length = 12
    parts = [(0, 0.012, wide(length, 80, 500, 80, tilt=-3))]
    for ticks, gain, pitch, side, seed in ((12, 1.0, 610, -0.4, 1), (20, 0.45, 1150, 0.5, 2), (60, 0.14, 2600, 0.15, 3),
                                           (16, 0.3, 880, 0.8, 4)):
        offset = 0.137 * seed
        for tick in range(ticks):
            tone = pitch * (1 if tick % 2 else 1.13)
            stroke = mix(0.3, (0, 0.7, wood(tone)), (0.004, 0.3, brass(2.2 * tone, 0.012, 0.2)))
            parts.append((offset + tick * length / ticks, 0.3 * gain, pan(stroke, side)))
    dry = mix(length, *parts, wraps=True)
    return mix(length, (0, 1, room(dry, 0.6, 0.25)), wraps=True)


def lighthouse():
    """The lamp hums, its lens turns on the old bearing, and outside there is the night."""
    length = 18
    t = time(length)
    hum = sum(loud * np.sin(2 * np.pi * round(f * length) / length * t) * (1 + 0.25 * np.sin(2 * np.pi * n * t / length + n))
              for n, (f, loud) in enumerate(((55, 0.6), (110, 1), (110.22, 0.5), (165, 0.35), (220, 0.4), (330, 0.14), (440, 0.07)), 1))
    turning = wide(length, 60, 260, 90, tilt=-2) * swell(length, 3, 0.25, 0.8)
    night = wide(length, 300, 900, 92, tilt=-5) * swell(length, 2, 0.1, 0.4)
    parts = [(0, 0.10, hum), (0, 0.35, turning), (0, 0.25, night)]
    parts += [(at, 0.03, pan(room(brass(340, 0.2, 0.8), 1.5, 0.8), 0.4)) for at in (1.5, 7.5, 13.5)]
    return mix(length, *parts, wraps=True)


def intro():
    """With the film before the menu: the sea, the quay, and a clock that ticks its last."""
    length = 6
    sea = harbour()[:length * 44100] * curve(length, (0, 0), (0.6, 1), (3.4, 0.8), (4.4, 0.15), (6, 0))[:, None]
    tune = notes((0.5, "a4", 66), (1.1, "d5", 72), (1.5, "e5", 72), (1.9, "f5", 80), (2.6, "e5", 72), (3.0, "d5", 70),
                 (0.5, "d3", 60), (1.9, "bb2", 64), (3.0, "g2", 60), (4.1, "a5", 60, MUSIC_BOX), (4.6, "d6", 66, MUSIC_BOX),
                 *((at, name, 74, SLOW_STRINGS) for at, name in ((1.9, "d4"), (1.9, "f4"), (3.2, "bb3"), (3.2, "g4"))),
                 program=HARP, wet=0.7)
    ticks = [(at, 0.3, pan(mix(0.3, (0, 1, wood(610 if number % 2 else 690))), 0.1))
             for number, at in enumerate((3.9, 4.4, 4.9))]
    whole = mix(length, (0, 0.5, sea), (0, 2.2, tune), *ticks, (1.9, 0.05, pan(bell(587.3), -0.4)))
    return whole * curve(length, (0, 1), (5.6, 1), (6, 0))[:, None]
