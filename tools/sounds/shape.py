"""Making and shaping sound: arrays of samples from -1 to 1, one column for mono, two for stereo."""

import numpy as np

RATE = 44100


def time(seconds):
    return np.arange(int(seconds * RATE)) / RATE


def noise(seconds, low, high, seed, tilt=0.0):
    """Noise between two frequencies, softly cut. It repeats without a seam. Tilt: decibels an octave."""
    count = int(seconds * RATE)
    frequencies = np.maximum(np.fft.rfftfreq(count, 1 / RATE), 1)
    octaves_outside = np.maximum(0, np.maximum(np.log2(low / frequencies), np.log2(frequencies / high)))
    gain = 10 ** ((-18 * octaves_outside + tilt * np.log2(frequencies / low)) / 20)
    spectrum = gain * np.exp(2j * np.pi * np.random.default_rng(seed).random(len(frequencies)))
    sound = np.fft.irfft(spectrum, count)
    return sound / np.abs(sound).max()


def struck(partials, seconds, attack=0.0008):
    """A body that was hit: (frequency, loudness, seconds until it has faded to a third) for each tone."""
    t = time(seconds)
    sound = sum(loud * np.exp(-t / fade) * np.sin(2 * np.pi * f * t + i) for i, (f, loud, fade) in enumerate(partials))
    return sound * np.minimum(1, t / attack) * np.minimum(1, (seconds - t) / 0.01)


def curve(seconds, *points):
    """Straight lines through (second, value)."""
    return np.interp(time(seconds), [p[0] for p in points], [p[1] for p in points])


def glide(frequency, loudness=(1.0,)):
    """A tone whose frequency is given for every sample, with its harmonics."""
    phase = 2 * np.pi * np.cumsum(frequency) / RATE
    return sum(loud * np.sin((n + 1) * phase) for n, loud in enumerate(loudness))


def mix(seconds, *parts, wraps=False):
    """Lays (second, gain, sound) over each other. What wraps goes on at the beginning: for loops."""
    count = int(seconds * RATE)
    stereo = any(sound.ndim == 2 for _, _, sound in parts)
    mixed = np.zeros((count, 2) if stereo else count)
    for start, gain, sound in parts:
        if stereo and sound.ndim == 1:
            sound = np.repeat(sound[:, None], 2, axis=1)
        places = int(start * RATE) + np.arange(len(sound))
        if wraps:
            np.add.at(mixed, places % count, gain * sound)
        else:
            inside = places < count
            mixed[places[inside]] += gain * sound[inside]
    return mixed


def pan(sound, side):
    """From -1, left, to 1, right."""
    angle = (side + 1) * np.pi / 4
    return np.stack([np.cos(angle) * sound, np.sin(angle) * sound], axis=1) * np.sqrt(2)


def room(sound, seconds, wet, seed=7, low=200, high=5000):
    """The same sound in a room that rings for so long."""
    echo = noise(seconds * 1.5, low, high, seed) * np.exp(-3.5 * time(seconds * 1.5) / seconds)
    echo *= wet / np.sqrt((echo ** 2).sum())
    total = len(sound) + len(echo)
    size = 1 << (total - 1).bit_length()

    def ring(channel):
        return np.fft.irfft(np.fft.rfft(channel, size) * np.fft.rfft(echo, size), size)[:total]

    ringing = ring(sound) if sound.ndim == 1 else np.stack([ring(sound[:, 0]), ring(sound[:, 1])], axis=1)
    ringing[:len(sound)] += sound
    return ringing


def loudness(sound, window):
    """Of the loudest stretch, as decibels under full, without what only big loudspeakers give."""
    mono = sound if sound.ndim == 1 else sound.mean(axis=1)
    spectrum = np.fft.rfft(mono)
    frequencies = np.fft.rfftfreq(len(mono), 1 / RATE)
    heard = np.fft.irfft(spectrum / np.sqrt(1 + (150 / np.maximum(frequencies, 1)) ** 4), len(mono))
    size = min(len(heard), int(window * RATE))
    sums = np.cumsum(np.concatenate([[0], heard ** 2]))
    return 10 * np.log10((sums[size:] - sums[:-size]).max() / size + 1e-12)


def level(sound, decibels, window):
    """Brings the loudest stretch to this loudness; peaks that would come too near to full are rounded."""
    sound = sound * 10 ** ((decibels - loudness(sound, window)) / 20)
    knee, ceiling = 0.5, 0.8
    over = np.maximum(0, np.abs(sound) - knee)
    return np.sign(sound) * (np.minimum(np.abs(sound), knee) + (ceiling - knee) * np.tanh(over / (ceiling - knee)))


def trim(sound):
    """Without the silence at its end, which fades out instead of being cut."""
    size = np.abs(sound) if sound.ndim == 1 else np.abs(sound).max(axis=1)
    end = np.nonzero(size > 0.0015 * size.max())[0][-1] + 1
    fade = min(end, int(0.03 * RATE))
    sound = sound[:end].copy()
    ramp = np.linspace(1, 0, fade)
    sound[-fade:] *= ramp if sound.ndim == 1 else ramp[:, None]
    return sound


def from_quietest(loop):
    """The same loop, begun where it is quietest: there the seam that packing leaves can't be heard."""
    count, window = len(loop), int(0.05 * RATE)
    strength = (loop ** 2).sum(axis=1) + 4000 * (np.diff(loop, axis=0, append=loop[:1]) ** 2).sum(axis=1)
    sums = np.cumsum(np.concatenate([[0], strength, strength[:window]]))
    begin = np.argmin(sums[window:window + count] - sums[:count])
    return np.roll(loop, -(begin + window // 2), axis=0)
