"""The game's music. One tune runs through all of it: it climbs with the tide and never quite arrives."""

from sounds.score import (BASSOON, BELLS, CELESTA, CELLO, CLARINET, CONCERTINA, FLUTE, GLASS, GUITAR, HARP, HORN, MARIMBA, MUSIC_BOX, OBOE,
                          PIZZICATO, SLOW_STRINGS, STRINGS, TIMPANI, VIBRAPHONE, WOODBLOCK, Chord, Piece)


def waves(piece, channel, first_bar, chords, loud, pattern=(0, 1, 2, 3, 2, 1), middle=57):
    """Broken chords that rise and fall in every bar."""
    for number, name in enumerate(chords.split()):
        chord = Chord(name)
        tones = [chord.bass_from(38)] + chord.near(middle)
        tones += [tones[1] + 12]
        step = piece.bar / len(pattern)
        for place, tone in enumerate(pattern):
            begin = (first_bar + number) * piece.bar + place * step
            piece.note(channel, begin, 2.5 * step, tones[tone], loud + (8 if place == 0 else 0) + 2 * tone)


def pads(piece, channel, first_bar, chords, loud, middle=60):
    """Held chords; a tone that stays is not struck again."""
    names = chords.split()
    held = {}
    for number, name in enumerate(names + [None]):
        tones = Chord(name).near(middle) if name else []
        for tone in [t for t in held if t not in tones]:
            begin = held.pop(tone)
            piece.note(channel, begin * piece.bar, (first_bar + number - begin) * piece.bar * 0.99, tone, loud)
        for tone in tones:
            held.setdefault(tone, first_bar + number)


def basses(piece, channel, first_bar, chords, loud, lowest=36):
    for number, name in enumerate(chords.split()):
        piece.note(channel, (first_bar + number) * piece.bar, piece.bar * 0.95, Chord(name).bass_from(lowest), loud)


TUNE = ("a4:3 d5:2 e5:1 | f5:3 e5:2 d5:1 | d5:2 c5:1 bb4:3 | c5:3 a4:3 | "
        "bb4:3 d5:2 g5:1 | f5:3 e5:1 d5:2 | e5:3 f5:1 e5:1 d5:1 | c#5:5 -:1")
TUNE_CHORDS = "Dm Dm/C Bb F/A Gm Dm/F Em7b5 A7"
ANSWER = ("a4:3 d5:2 e5:1 | g5:3 e5:2 c5:1 | f5:3 d5:2 bb4:1 | c5:2 f5:1 a5:3 | "
          "bb5:3 a5:2 g5:1 | a5:2 g5:1 e5:2 c#5:1 | d5:6 | -:6")
ANSWER_CHORDS = "Dm C Bb F/A Gm A7 Dm Dm"
OPEN_SEA = ("c5:3 a4:2 c5:1 | g5:4 f5:1 e5:1 | f5:3 d5:2 a4:1 | bb4:3 d5:3 | "
            "d5:2 c5:1 bb4:3 | e5:3 g5:3 | a5:4 g5:1 f5:1 | e5:3 c#5:3 | "
            "d5:3 f5:2 bb5:1 | g5:3 e5:3 | a5:3 e5:2 c5:1 | f5:3 d5:3 | "
            "bb5:3 a5:1 g5:2 | f5:3 e5:1 d5:2 | e5:4 f5:1 g5:1 | a5:5 -:1")
OPEN_SEA_CHORDS = "F C/E Dm Bb Gm7 C F A7 Bb C Am Dm Gm Dm/A Em7b5 A7"


def the_tide_clock():
    """The main theme: a music box, the tune on the oboe, the open sea, and the tune again by everybody."""
    piece = Piece(bar=6, seconds_per_count=0.305, seed=3)
    harp, box = piece.voice(HARP, 103, -0.35), piece.voice(MUSIC_BOX, 106, 0.3)
    strings, cello = piece.voice(SLOW_STRINGS, 84, -0.1), piece.voice(CELLO, 90, 0.25)
    oboe, flute, horn = piece.voice(OBOE, 75, 0.1), piece.voice(FLUTE, 78, -0.2), piece.voice(HORN, 71, -0.3)
    violins, drum, bell = piece.voice(STRINGS, 97, -0.25), piece.voice(TIMPANI, 118, 0.2), piece.voice(BELLS, 92, 0.4)

    piece.line(box, 0, "a5:3 d6:2 e6:1 | f6:3 e6:2 d6:1 | d6:2 c6:1 bb5:3 | a5:6", loud=58)
    waves(piece, harp, 2, "Bb A7", 42)

    tune, answer, sea, again, end = 4, 12, 20, 36, 44
    waves(piece, harp, tune, TUNE_CHORDS, 50)
    piece.line(oboe, tune, TUNE, loud=70)
    basses(piece, cello, tune, TUNE_CHORDS, 48)

    waves(piece, harp, answer, ANSWER_CHORDS, 54)
    pads(piece, strings, answer, ANSWER_CHORDS, 58)
    piece.breathe(strings, answer, 8, 62, 104)
    piece.line(flute, answer, ANSWER, loud=76)
    basses(piece, cello, answer, ANSWER_CHORDS, 56)
    piece.line(box, answer + 6, "a5:1 d6:1 f6:1 e6:1 d6:1 a5:1 | f5:1 a5:1 d6:1 a5:3", loud=50)

    waves(piece, harp, sea, OPEN_SEA_CHORDS, 58, middle=60)
    pads(piece, strings, sea, OPEN_SEA_CHORDS, 66)
    piece.breathe(strings, sea, 8, 70, 112)
    piece.breathe(strings, sea + 8, 8, 78, 124)
    piece.line(violins, sea, OPEN_SEA, loud=72, swell=20)
    piece.line(horn, sea + 8, "bb3:6 | c4:6 | c4:3 e4:3 | d4:3 f4:3 | g4:6 | f4:3 a4:3 | g4:6 | e4:3 g4:3", loud=58)
    basses(piece, cello, sea, OPEN_SEA_CHORDS, 64)
    for stroke in range(6):
        piece.note(drum, (sea + 15) * 6 + stroke, 1, 45, 34 + 8 * stroke)

    waves(piece, harp, again, ANSWER_CHORDS, 62)
    pads(piece, strings, again, ANSWER_CHORDS, 68)
    piece.breathe(strings, again, 8, 84, 122)
    piece.line(violins, again, ANSWER, loud=84, swell=16)
    piece.line(horn, again, "d4:6 | e4:3 g4:3 | f4:6 | a4:3 c5:3 | bb4:6 | a4:3 g4:3 | f4:6 | -:6", loud=60)
    basses(piece, cello, again, ANSWER_CHORDS, 72)
    piece.note(drum, again * 6, 3, 38, 66)
    piece.note(bell, again * 6, 12, 62, 60)

    piece.line(box, end, "a5:3 d6:2 e6:1 | d6:3 bb5:3 | e6:3 c#6:3 | d6:6", loud=54)
    waves(piece, harp, end, "Dm Gm/D A7 Dm", 44)
    pads(piece, strings, end, "Dm Gm/D A7 Dm", 48)
    piece.breathe(strings, end, 4, 40, 70)
    piece.slow_from = (end + 1) * 6
    return piece.play(gain=0.45)


def lamplight():
    """Calm places: a slow three-four among leaves and lamps."""
    piece = Piece(bar=3, seconds_per_count=0.66, seed=5)
    harp, strings, cello = piece.voice(HARP, 107, -0.3), piece.voice(SLOW_STRINGS, 90), piece.voice(CELLO, 114, 0.3)
    clarinet, flute = piece.voice(CLARINET, 70, 0.15), piece.voice(FLUTE, 80, -0.15)
    glow, box = piece.voice(VIBRAPHONE, 124, 0.35), piece.voice(CELESTA, 120, -0.35)
    rocking = (0, 1, 2, 3, 2, 1)

    first, second, middle, last = 2, 10, 18, 26
    opening, closing = "Fmaj7 Dm7 Bbmaj7 C7 Am Dm7 Gm7 C7", "Fmaj7 Dm7 Bbmaj7 C7 Dm Gm7 C7 F"
    under_glass = "Bb F/A Gm F Bb Am Gm C7"
    asks = ("a4:2 c5:1 | f5:2 e5:1 | d5:2 f5:1 | e5:1 d5:1 c5:1 | "
            "c5:2 e5:1 | d5:1.5 c5:0.5 a4:1 | bb4:2 a4:1 | g4:3")
    answers = ("a4:2 c5:1 | f5:2 a5:1 | g5:1 f5:1 d5:1 | e5:2 g5:1 | "
               "f5:1.5 e5:0.5 d5:1 | bb4:1 d5:1 f5:1 | e5:1 d5:1 e5:1 | f5:3")

    waves(piece, harp, 0, "Fmaj7 Bbmaj7", 40, rocking)
    for begin, chords, loud in ((first, opening, 46), (second, closing, 50), (middle, under_glass, 50), (last, closing, 46)):
        waves(piece, harp, begin, chords, loud, rocking)
        basses(piece, cello, begin, chords, loud - 4)
    for begin, chords, most in ((second, closing, 96), (middle, under_glass, 112), (last, closing, 92)):
        pads(piece, strings, begin, chords, 58)
        piece.breathe(strings, begin, 8, 54, most)
    piece.line(clarinet, first, asks, loud=62)
    piece.line(clarinet, second, answers, loud=68)
    piece.line(flute, middle, "d5:2 c5:1 | c5:1 a4:2 | bb4:1 d5:1 g5:1 | f5:3 | "
                              "f5:1 bb5:2 | a5:1 e5:2 | d5:1 g5:1 bb5:1 | g5:2 e5:1", loud=68)
    piece.line(box, middle + 3, "c6:1 a5:1 f5:1", loud=46)
    piece.line(glow, last, answers, loud=74)
    piece.line(box, last + 7, "c6:1 a5:1 f5:1 | c6:3", loud=44)
    waves(piece, harp, last + 8, "Fmaj7 F", 38, rocking)
    piece.slow_from = (last + 6) * 3
    return piece.play(gain=0.5)


def lost_and_found():
    """Searching: on tiptoe, with a clock that never stops."""
    piece = Piece(bar=8, seconds_per_count=0.32, seed=8)
    pluck, wood = piece.voice(PIZZICATO, 124, -0.2), piece.voice(MARIMBA, 124, 0.3)
    clock, box = piece.voice(WOODBLOCK, 122, 0.45), piece.voice(CELESTA, 98, -0.4)
    clarinet, bassoon, flute = piece.voice(CLARINET, 70, 0.1), piece.voice(BASSOON, 80, 0.25), piece.voice(FLUTE, 70, -0.1)
    strings = piece.voice(SLOW_STRINGS, 94)

    steps, daylight = "Dm Dm Gm/D Dm Bb Gm Em7b5 A7", "F C Gm Dm Bb C Dm A7"
    sneaks = ("-:2 a4:1 d5:1 e5:1 f5:2 -:1 | e5:1 d5:1 c#5:1 d5:1 a4:3 -:1 | "
              "-:2 bb4:1 d5:1 f5:1 g5:2 -:1 | f5:1 e5:1 d5:1 e5:1 f5:3 -:1 | "
              "-:2 d5:1 f5:1 bb5:2 a5:2 | g5:2 f5:1 d5:1 bb4:3 -:1 | "
              "e5:2 g5:1 bb5:1 a5:1 g5:1 f5:1 e5:1 | c#5:2 e5:2 a4:3 -:1")
    low = sneaks.replace("4:", "3:").replace("5:", "4:")
    finds = ("a5:3 g5:1 f5:2 c5:2 | e5:3 f5:1 g5:3 -:1 | bb5:3 a5:1 g5:2 d5:2 | f5:3 e5:1 d5:3 -:1 | "
             "d5:2 f5:2 bb5:3 a5:1 | g5:2 c5:2 e5:3 g5:1 | f5:2 e5:2 d5:2 a4:2 | c#5:3 d5:1 e5:3 -:1")

    bars = f"Dm Dm {steps} {steps} {daylight} Dm Dm".split()
    for number, name in enumerate(bars):
        chord, at = Chord(name), number * 8
        bass, tones = chord.bass_from(38), chord.near(62)
        for count, key, loud in ((0, bass, 66), (2, tones[1], 48), (3, tones[2], 52), (4, bass + 12, 56), (6, tones[1], 48), (7, tones[0], 44)):
            piece.note(pluck, at + count, 0.9, key, loud)
        if number >= 10:
            for count, key in ((1, tones[0]), (2.5, tones[2]), (5, tones[1]), (6.5, tones[2])):
                piece.note(wood, at + count, 0.9, key + 12, 60)
        for count in range(0, 8, 2):
            piece.note(clock, at + count, 0.5, 79 if count % 4 else 74, 70)
    piece.line(clarinet, 2, sneaks, loud=66, legato=0.85)
    piece.line(bassoon, 10, low, loud=72, legato=0.8)
    piece.line(box, 13, "-:4 a5:1 d6:1 f6:1 e6:1 | d6:8", loud=48)
    piece.line(box, 17, "-:4 e6:1 c#6:1 a5:1 g5:1", loud=48)
    piece.line(flute, 18, finds, loud=68)
    pads(piece, strings, 10, f"{steps} {daylight}", 50)
    piece.breathe(strings, 10, 8, 44, 84)
    piece.breathe(strings, 18, 8, 64, 108)
    piece.line(box, 26, "a5:1 d6:1 e6:1 f6:1 e6:1 d6:1 a5:2 | d6:8", loud=50)
    piece.slow_from = 26 * 8
    return piece.play(gain=0.5, hall=0.6, wet=0.4)


def the_harbour_master():
    """An old man and his concertina: a shanty that remembers the tune."""
    piece = Piece(bar=6, seconds_per_count=0.25, seed=11)
    concertina, guitar = piece.voice(CONCERTINA, 74, 0.15), piece.voice(GUITAR, 112, -0.3)
    cello, whistle = piece.voice(CELLO, 92, 0.3), piece.voice(FLUTE, 70, -0.15)
    strings, box = piece.voice(SLOW_STRINGS, 78), piece.voice(MUSIC_BOX, 96, 0.4)
    strum = (0, 2, 3, 1, 2, 3)

    verse_chords, chorus_chords = "F Bb F C F Bb C7 F", "Dm Am Bb F Gm Dm Gm C7"
    memory_chords = "Dm Dm/C Bb F/A Gm C7 F F"
    verse = ("c5:2 f5:1 a5:2 g5:1 | f5:2 d5:1 bb4:3 | c5:2 f5:1 a5:2 f5:1 | g5:5 -:1 | "
             "c5:2 f5:1 a5:2 g5:1 | f5:2 d5:1 bb4:2 d5:1 | c5:2 e5:1 g5:2 e5:1 | f5:5 -:1")
    chorus = ("a5:3 f5:2 d5:1 | e5:3 c5:3 | d5:2 f5:1 bb5:2 a5:1 | a5:3 f5:3 | "
              "g5:2 bb5:1 a5:2 g5:1 | f5:3 d5:3 | bb4:2 d5:1 g5:2 f5:1 | e5:5 -:1")
    memory = ("a4:3 d5:2 e5:1 | f5:3 e5:2 d5:1 | d5:2 c5:1 bb4:3 | c5:3 a4:3 | "
              "bb4:2 d5:1 g5:3 | g5:2 bb5:1 g5:2 e5:1 | f5:5 -:1 | -:6")

    first, second, again, remembers, last = 2, 10, 18, 26, 34
    waves(piece, guitar, 0, "F C7", 46, strum)
    for begin, chords, loud in ((first, verse_chords, 52), (second, chorus_chords, 56), (again, verse_chords, 56),
                                (remembers, memory_chords, 46), (last, verse_chords, 52)):
        waves(piece, guitar, begin, chords, loud, strum)
        basses(piece, cello, begin, chords, loud - 2)
    piece.line(concertina, first, verse, loud=62, legato=0.92)
    piece.line(concertina, second, chorus, loud=66, legato=0.95)
    piece.line(whistle, again, verse, loud=70, legato=0.9)
    pads(piece, strings, again, verse_chords, 54)
    piece.breathe(strings, again, 8, 56, 100)
    piece.line(box, remembers, memory, loud=56)
    pads(piece, strings, remembers, memory_chords, 50)
    piece.breathe(strings, remembers, 8, 50, 92)
    piece.line(concertina, last, verse, loud=58, legato=0.95)
    waves(piece, guitar, last + 8, "F", 40, strum)
    piece.slow_from = (last + 6) * 6
    return piece.play(gain=0.5, hall=0.5, wet=0.3)


def deep_water():
    """Below the cliff: drops fall, something large breathes, and far out somebody knows the tune."""
    piece = Piece(bar=4, seconds_per_count=0.78, seed=13)
    glass, drops = piece.voice(GLASS, 70, -0.3), piece.voice(CELESTA, 104, 0.4)
    strings, cello = piece.voice(SLOW_STRINGS, 92), piece.voice(CELLO, 108, 0.2)
    horn, flute = piece.voice(HORN, 84, -0.15), piece.voice(FLUTE, 66, 0.15)

    calls, answers, breath = "Dm Dm C Dm Gm C7 F A7", "Dm Bb C F Gm Dm A7 Dm", "Bb F/A Gm Dm Bb C Dm Dm"
    first, second, between, last = 2, 10, 18, 26
    pads(piece, strings, 0, f"Dm Dm {calls} {answers} {breath} {calls} Dm", 56, middle=54)
    for begin, most in ((first, 92), (second, 108), (between, 116), (last, 90)):
        piece.breathe(strings, begin, 4, 46, most)
        piece.breathe(strings, begin + 4, 4, 46, most)
    basses(piece, cello, 0, f"Dm Dm {calls} {answers} {breath} {calls} Dm", 50)

    piece.line(horn, first, "a3:4 | d4:4 | e4:2 g4:2 | f4:4 | bb3:2 d4:2 | e4:4 | c4:2 a3:2 | c#4:3 -:1", loud=54)
    piece.line(flute, second, "a4:2 f4:2 | d4:4 | e4:2 g4:2 | a4:4 | bb4:2 g4:2 | f4:2 d4:2 | e4:4 | d4:3 -:1", loud=60)
    piece.line(horn, last, "a3:4 | d4:4 | e4:2 g4:2 | f4:4 | bb3:2 d4:2 | e4:4 | c4:2 a3:2 | c#4:3 -:1", loud=50)
    waves(piece, glass, between, breath, 44, (0, 2, 3, 4), middle=69)
    for number, name in enumerate(f"Dm Dm {calls} {answers} {breath} {calls}".split()):
        tones = Chord(name).near(86)
        for count in sorted(piece.random.sample((0.5, 1.25, 2, 2.75, 3.5), 2 if number % 4 else 1)):
            piece.note(drops, number * 4 + count, 1.5, piece.random.choice(tones), piece.random.randint(30, 52))
    piece.slow_from = (last + 7) * 4
    return piece.play(gain=0.5, hall=0.95, wet=0.75)


def the_cat_minds_the_shop():
    """She walks along the shelves, on purpose, and touches everything once."""
    piece = Piece(bar=8, seconds_per_count=0.235, seed=17)
    paws, wood = piece.voice(PIZZICATO, 122, -0.15), piece.voice(MARIMBA, 108, 0.3)
    clarinet, bassoon = piece.voice(CLARINET, 78, 0.1), piece.voice(BASSOON, 86, -0.3)
    flute, bell = piece.voice(FLUTE, 74, -0.1), piece.voice(CELESTA, 100, 0.4)
    strings = piece.voice(SLOW_STRINGS, 88)

    along, daylight = "Dm A7 Dm A7 Gm Dm A7 Dm", "F C7 F F Bb F C7 A7"
    walks = ("-:1 a4:1 d5:2 c#5:1 d5:1 f5:2 | e5:3 c#5:1 a4:4 | -:1 a4:1 d5:2 c#5:1 d5:1 a5:2 | g5:3 e5:1 c#5:4 | "
             "-:1 d5:1 g5:2 f#5:1 g5:1 bb5:2 | a5:3 f5:1 d5:4 | c#5:1 d5:1 e5:1 f5:1 g5:1 e5:1 c#5:2 | d5:5 -:3")
    purrs = walks.replace("4:", "2:").replace("5:", "3:")
    window = ("c5:2 f5:2 a5:3 g5:1 | g5:2 e5:2 c5:3 -:1 | a4:2 c5:2 f5:3 e5:1 | f5:6 -:2 | "
              "d5:2 f5:2 bb5:3 a5:1 | a5:2 f5:2 c5:3 -:1 | bb4:1 c5:1 e5:1 g5:1 bb5:2 g5:2 | a5:4 c#5:2 e5:2")
    bars = f"Dm A7 {along} {along} {daylight} {along} Dm Dm".split()
    for number, name in enumerate(bars):
        chord, at = Chord(name), number * 8
        bass, tones = chord.bass_from(38), chord.near(62)
        for count, key, loud in ((0, bass, 72), (3, bass + 7, 54), (4, bass + 12, 60), (6, bass + 7, 54)):
            piece.note(paws, at + count, 0.9, key, loud)
        for count in (2, 5, 7) if number % 2 else (2, 5):
            piece.note(wood, at + count, 0.8, tones[count % 3] + 12, 52)
    first, second, middle, last = 2, 10, 18, 26
    piece.line(clarinet, first, walks, loud=70, legato=0.86)
    piece.line(bassoon, second, purrs, loud=78, legato=0.8)
    piece.line(bell, second + 3, "-:4 e6:1 c#6:1 a5:2", loud=50)
    piece.line(bell, second + 7, "-:4 a5:1 d6:1 f6:2", loud=50)
    piece.line(flute, middle, window, loud=72)
    pads(piece, strings, middle, f"{daylight} {along}", 56)
    piece.breathe(strings, middle, 8, 56, 104)
    piece.breathe(strings, last, 8, 50, 90)
    piece.line(clarinet, last, walks, loud=74, legato=0.88)
    piece.line(bell, last + 8, "d6:1 a5:1 f5:1 a5:1 d6:4 | -:4 d5:4", loud=52)
    piece.slow_from = (last + 7) * 8
    return piece.play(gain=0.5, hall=0.5, wet=0.3)


def late_for_supper():
    """Everybody is home, the soup is too hot, and nobody minds."""
    piece = Piece(bar=6, seconds_per_count=0.215, seed=19)
    guitar, cello = piece.voice(GUITAR, 112, -0.3), piece.voice(CELLO, 94, 0.3)
    concertina, whistle = piece.voice(CONCERTINA, 74, 0.15), piece.voice(FLUTE, 74, -0.15)
    violins, strings = piece.voice(STRINGS, 88, -0.25), piece.voice(SLOW_STRINGS, 80)
    box = piece.voice(MUSIC_BOX, 100, 0.4)
    strum = (0, 2, 3, 1, 2, 3)

    home_chords, table_chords = "G D Em C G Em D7 G", "C G D7 G C G A7 D7"
    home = ("d5:2 g5:1 b5:2 a5:1 | a5:2 f#5:1 d5:3 | e5:2 g5:1 b5:2 g5:1 | e5:3 c5:2 e5:1 | "
            "d5:2 g5:1 b5:2 a5:1 | b5:2 a5:1 g5:3 | a5:2 g5:1 f#5:2 a5:1 | g5:5 -:1")
    table = ("c6:3 b5:2 a5:1 | b5:3 g5:3 | a5:2 b5:1 c6:2 a5:1 | b5:5 -:1 | "
             "e5:2 g5:1 c6:3 | b5:2 a5:1 g5:3 | a5:2 g5:1 e5:2 c#5:1 | d5:3 f#5:3")
    begins = {"box": 2, "first": 10, "table": 18, "again": 26, "soup": 34, "last": 42}
    waves(piece, guitar, 0, "G D7", 44, strum)
    for name, begin in begins.items():
        chords = table_chords if name in ("table", "soup") else home_chords
        waves(piece, guitar, begin, chords, 46 if name == "box" else 56, strum)
        if name != "box":
            basses(piece, cello, begin, chords, 56)
    piece.line(box, begins["box"], home, loud=58)
    piece.line(concertina, begins["first"], home, loud=66, legato=0.92)
    piece.line(whistle, begins["table"], table, loud=72, legato=0.9)
    piece.line(concertina, begins["again"], home, loud=66, legato=0.92)
    piece.line(whistle, begins["again"], home, loud=62, legato=0.9)
    piece.line(violins, begins["soup"], table, loud=80, swell=18)
    for begin, chords, most in ((begins["table"], table_chords, 96), (begins["soup"], table_chords, 112), (begins["last"], home_chords, 116)):
        pads(piece, strings, begin, chords, 58)
        piece.breathe(strings, begin, 8, 60, most)
    piece.line(violins, begins["last"], home, loud=82, swell=18)
    piece.line(whistle, begins["last"], home, loud=66, legato=0.9)
    piece.line(box, begins["last"] + 8, "d6:2 b5:1 g5:3 | g5:6", loud=54)
    waves(piece, guitar, begins["last"] + 8, "G G", 40, strum)
    piece.slow_from = (begins["last"] + 6) * 6
    return piece.play(gain=0.48, hall=0.5, wet=0.3)


def whoever_wakes_them():
    """What Lorenz hummed while he built things for the dark."""
    piece = Piece(bar=3, seconds_per_count=0.7, seed=23)
    box, harp = piece.voice(MUSIC_BOX, 108, 0.2), piece.voice(HARP, 100, -0.35)
    strings, cello = piece.voice(SLOW_STRINGS, 90), piece.voice(CELLO, 106, 0.3)
    oboe, glow = piece.voice(OBOE, 70, -0.1), piece.voice(VIBRAPHONE, 116, 0.4)
    rocking = (0, 1, 2, 3, 2, 1)

    hums_chords, asks_chords = "F Dm Bb C F/A Bb C7 F", "Dm Am Bb F Gm F/A Gm C7"
    hums = "c5:2 a4:1 | f5:3 | d5:2 f5:1 | e5:2 c5:1 | a5:2 f5:1 | g5:1 f5:1 d5:1 | e5:2 g5:1 | f5:3"
    asks = "f5:2 a5:1 | e5:2 c5:1 | d5:1 f5:1 bb5:1 | a5:3 | bb5:2 g5:1 | a5:2 f5:1 | g5:1 f5:1 d5:1 | e5:2 c5:1"
    first, second, middle, last = 2, 10, 18, 26
    waves(piece, harp, 0, "F C7", 36, rocking)
    for begin, chords, loud in ((first, hums_chords, 38), (second, hums_chords, 44), (middle, asks_chords, 46), (last, hums_chords, 42)):
        waves(piece, harp, begin, chords, loud, rocking)
    piece.line(box, first, hums, loud=62)
    piece.line(oboe, second, hums, loud=62)
    piece.line(glow, middle, asks, loud=74)
    piece.line(oboe, middle + 4, "d5:3 | c5:3 | bb4:3 | g4:3", loud=52)
    piece.line(box, last, hums, loud=60)
    for begin, chords, most in ((second, hums_chords, 92), (middle, asks_chords, 112), (last, hums_chords, 96)):
        pads(piece, strings, begin, chords, 56)
        piece.breathe(strings, begin, 8, 50, most)
        basses(piece, cello, begin, chords, 44)
    piece.line(box, last + 8, "c6:1 a5:1 f5:1 | f5:3", loud=46)
    waves(piece, harp, last + 8, "F F", 34, rocking)
    piece.slow_from = (last + 6) * 3
    return piece.play(gain=0.5, hall=0.8, wet=0.5)


def home_with_the_tide():
    """For the film in which it comes back: the tune climbs as always, and this once it arrives."""
    piece = Piece(bar=6, seconds_per_count=0.305, seed=29)
    harp, box = piece.voice(HARP, 104, -0.35), piece.voice(MUSIC_BOX, 106, 0.3)
    strings, cello = piece.voice(SLOW_STRINGS, 88, -0.1), piece.voice(CELLO, 94, 0.25)
    oboe, flute, horn = piece.voice(OBOE, 75, 0.1), piece.voice(FLUTE, 80, -0.2), piece.voice(HORN, 76, -0.3)
    violins, drum, bell = piece.voice(STRINGS, 100, -0.25), piece.voice(TIMPANI, 112, 0.2), piece.voice(BELLS, 92, 0.4)
    guitar, concertina = piece.voice(GUITAR, 108, -0.3), piece.voice(CONCERTINA, 70, 0.15)

    sea, boat, steps, arms, cheek, socks = 0, 4, 7, 10, 13, 16
    waves(piece, harp, sea, "Dm Bb F C", 46)
    pads(piece, strings, sea, "Dm Bb F C", 60)
    piece.breathe(strings, sea, 4, 40, 112)
    piece.line(horn, sea, "d4:6 | f4:6 | a4:6 | g4:3 e4:3", loud=52, swell=20)
    piece.line(box, sea + 1, "a5:3 d6:2 e6:1 | f6:3 e6:2 d6:1", loud=50)

    waves(piece, harp, boat, "Dm Dm/C Bb", 50)
    piece.line(oboe, boat, "a4:3 d5:2 e5:1 | f5:3 e5:2 d5:1 | d5:2 c5:1 bb4:3", loud=72)
    basses(piece, cello, boat, "Dm Dm/C Bb", 50)

    running = (0, 2, 1, 3, 2, 3)
    waves(piece, harp, steps, "Gm C7 A7", 60, running, middle=60)
    pads(piece, strings, steps, "Gm C7 A7", 68)
    piece.breathe(strings, steps, 6, 70, 124)  # still growing when they meet
    piece.line(violins, steps, "bb4:1 d5:1 g5:1 bb4:1 d5:1 g5:1 | c5:1 e5:1 g5:1 bb5:2 a5:1 | a5:2 b5:1 c#6:3", loud=70, swell=26)
    basses(piece, cello, steps, "Gm C7 A7", 64)
    for stroke in range(6):
        piece.note(drum, (steps + 2) * 6 + stroke, 1, 45, 32 + 8 * stroke)

    waves(piece, harp, arms, "D D/F# G", 64, middle=62)
    pads(piece, strings, arms, "D D/F# G", 74)
    piece.line(violins, arms, "a5:3 d6:2 e6:1 | f#6:3 e6:2 d6:1 | d6:2 b5:1 g5:3", loud=88, swell=14)
    piece.line(horn, arms, "f#4:6 | a4:6 | b4:3 d5:3", loud=66)
    basses(piece, cello, arms, "D D/F# G", 76)
    piece.note(drum, arms * 6, 3, 38, 62)
    piece.note(bell, arms * 6, 12, 62, 58)

    waves(piece, harp, cheek, "D/F# Em7 A7", 46)
    pads(piece, strings, cheek, "D/F# Em7 A7", 54)
    piece.breathe(strings, cheek, 3, 96, 70)
    piece.line(flute, cheek, "a5:3 f#5:3 | g5:2 a5:1 b5:3 | a5:3 e5:3", loud=66)
    basses(piece, cello, cheek, "D/F# Em7 A7", 50)

    at_home = "D Bm G A7 D"
    waves(piece, guitar, socks, at_home, 54, (0, 2, 3, 1, 2, 3))
    pads(piece, strings, socks, at_home, 50)
    piece.breathe(strings, socks, 5, 70, 96)
    piece.line(concertina, socks, "a4:3 d5:2 e5:1 | f#5:3 e5:2 d5:1 | b4:2 d5:1 g5:3 | f#5:2 e5:1 c#5:3 | d5:6", loud=66, legato=0.92)
    basses(piece, cello, socks, at_home, 54)
    piece.line(box, socks + 4, "a5:1 d6:1 f#6:1 a6:3 | d6:6", loud=52)
    piece.slow_from = (socks + 3) * 6
    return piece.play(gain=0.45)
