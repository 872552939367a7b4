"""From notes to sound: a small way of writing music down, played by FluidSynth."""

import random
import struct
import subprocess
import tempfile
import wave
from pathlib import Path

import numpy as np

SOUNDFONT = "/usr/share/sounds/sf2/FluidR3_GM.sf2"
STEPS = {"c": 0, "d": 2, "e": 4, "f": 5, "g": 7, "a": 9, "b": 11}

CELESTA, GLOCKENSPIEL, MUSIC_BOX, VIBRAPHONE, MARIMBA, BELLS = 8, 9, 10, 11, 12, 14
FIDDLE, CELLO, PIZZICATO, HARP, TIMPANI, STRINGS, SLOW_STRINGS, WOODBLOCK = 40, 42, 45, 46, 47, 48, 49, 115
HORN, OBOE, BASSOON, CLARINET, FLUTE = 60, 68, 70, 71, 73
CONCERTINA, GUITAR, GLASS = 23, 24, 98


def pitch(name):
    """'bb4' is the b flat above middle c, 'c#5' the c sharp above that."""
    return 12 * (int(name[-1]) + 1) + STEPS[name[0].lower()] + name.count("#", 1) - name[1:].count("b")


class Chord:
    """'Gm7/D': its tones from the root up, and the one in the bass."""

    KINDS = {"": (0, 4, 7), "m": (0, 3, 7), "7": (0, 4, 7, 10), "m7": (0, 3, 7, 10), "maj7": (0, 4, 7, 11),
             "dim": (0, 3, 6), "sus": (0, 5, 7), "add9": (0, 4, 7, 14), "m7b5": (0, 3, 6, 10)}

    def __init__(self, name):
        tones, _, bass = name.partition("/")
        length = 2 if len(tones) > 1 and tones[1] in "b#" else 1
        root = pitch(tones[:length] + "0") % 12
        self.tones = [(root + step) % 12 for step in self.KINDS[tones[length:]]]
        self.bass = pitch(bass + "0") % 12 if bass else root

    def near(self, middle):
        """Its tones, each as near as can be to a pitch: neighbouring chords move little."""
        return sorted(middle - 6 + (tone - middle + 6) % 12 for tone in self.tones)

    def bass_from(self, lowest):
        return lowest + (self.bass - lowest) % 12


class Piece:
    """Notes are placed in counts (the smallest written value); `bar` of them make a bar."""

    def __init__(self, bar, seconds_per_count, seed=1):
        self.bar, self.seconds_per_count = bar, seconds_per_count
        self.notes, self.controls, self.channels = [], [], {}
        self.slow_from = None
        self.random = random.Random(seed)

    def voice(self, program, volume=100, side=0.0):
        """A player: a program of the sound font at its own place on the stage."""
        channel = len(self.channels) + (len(self.channels) >= 9)  # the tenth is for drums
        self.channels[channel] = (program, volume, round(64 + 60 * side))
        return channel

    def note(self, channel, start, length, key, loud):
        self.notes.append((start, length, key, loud, channel))

    def line(self, channel, first_bar, text, loud=80, swell=14, legato=0.98):
        """'d5:3 -:1 e5:2 | f5:6': tones with their counts. Every bar must come out even. Each phrase of
        four bars grows towards its middle."""
        bars = [bar.split() for bar in text.split("|")]
        for number, bar in enumerate(bars):
            at = 0
            for word in bar:
                name, _, counts = word.partition(":")
                counts = float(counts)
                if name != "-":
                    arch = 1 - abs((number % 4 + at / self.bar) / 2 - 1)
                    accent = 5 if at == 0 else 0
                    self.note(channel, (first_bar + number) * self.bar + at, counts * legato, pitch(name),
                              loud + swell * arch + accent)
                at += counts
            assert abs(at - self.bar) < 1e-6, f"bar {first_bar + number} has {at} counts: {' '.join(bar)}"

    def breathe(self, channel, first_bar, bars, low, high):
        """A held sound that swells and fades over a phrase."""
        for step in range(bars * 8 + 1):
            arch = np.sin(np.pi * step / (bars * 8))
            self.controls.append(((first_bar + step / 8) * self.bar, 11, round(low + (high - low) * arch), channel))

    def seconds(self, count):
        """Towards the end the music slows down."""
        late = max(0, count - self.slow_from) if self.slow_from is not None else 0
        return (count + late * late / (8 * self.bar)) * self.seconds_per_count

    def midi(self):
        ticks = 960  # a second
        events = []
        for channel, (program, volume, side) in self.channels.items():
            for control, value in ((7, volume), (10, side), (11, 127), (91, 60)):
                events.append((0, 0, bytes([0xB0 | channel, control, value])))
            events.append((0, 1, bytes([0xC0 | channel, program])))
        for at, control, value, channel in self.controls:
            events.append((round(self.seconds(at) * ticks), 2, bytes([0xB0 | channel, control, value])))
        for start, length, key, loud, channel in self.notes:
            late = self.random.uniform(0, 0.012)  # nobody plays like a clock
            loud = max(1, min(127, round(loud + self.random.uniform(-4, 4))))
            begin, end = self.seconds(start) + late, self.seconds(start + length) + late
            events.append((round(begin * ticks), 4, bytes([0x90 | channel, key, loud])))
            events.append((round(end * ticks), 3, bytes([0x80 | channel, key, 0])))
        track, now = b"", 0
        for at, _, message in sorted(events):
            track += number(at - now) + message
            now = at
        track += b"\x00\xff\x2f\x00"
        return b"MThd" + struct.pack(">IHHH", 6, 0, 1, ticks // 2) + b"MTrk" + struct.pack(">I", len(track)) + track

    def play(self, gain=0.5, hall=0.75, wet=0.5):
        """Stereo samples, with the hall's last echo."""
        with tempfile.TemporaryDirectory() as folder:
            midi, sound = Path(folder, "piece.mid"), Path(folder, "piece.wav")
            midi.write_bytes(self.midi())
            subprocess.run(["fluidsynth", "-niq", "-r", "44100", "-g", str(gain), "-o", "synth.chorus.active=0",
                            "-o", f"synth.reverb.room-size={hall}", "-o", f"synth.reverb.level={wet}",
                            "-o", "synth.reverb.damp=0.3", "-o", "synth.polyphony=512",
                            "-F", sound, SOUNDFONT, midi], check=True, stdout=subprocess.DEVNULL)
            with wave.open(str(sound)) as file:
                samples = np.frombuffer(file.readframes(file.getnframes()), "<i2")
        return samples.reshape(-1, 2) / 32768


def number(value):
    """MIDI's numbers: seven bits a byte, the last one without the high bit."""
    data = bytes([value & 0x7F])
    while value := value >> 7:
        data = bytes([0x80 | value & 0x7F]) + data
    return data


def notes(*played, program=CELESTA, wet=0.4, lengths=()):
    """A few tones for an effect: (second, name, loudness) or (second, name, loudness, program). `lengths` says how long
    some programs hold them."""
    piece, voices = Piece(bar=4, seconds_per_count=1), {}
    for start, name, loud, *own in played:
        sound = own[0] if own else program
        if sound not in voices:
            voices[sound] = piece.voice(sound)
        piece.note(voices[sound], start, dict(lengths).get(sound, 1.5), pitch(name), loud)
    return piece.play(wet=wet).mean(axis=1)
