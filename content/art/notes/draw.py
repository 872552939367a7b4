"""The papers of the first evening, as they are read, and how they lie about. What stands on them is text of the game."""
from frames import book
from papers import *

R.seed('notes')

# ---------- Odile's letter in the stove
save_piece('notes/stove_letter', 540, 640, paper(460, 560, folds='v hh', burnt='right bottom', seed=5))

# ---------- Tobias' log book
lines = ''.join(
    threads(
        [[(x - 190, y), (x, y + R.uniform(-0.6, 0.6)), (x + 190, y)] for y in range(-208, 270, 42)], WALNUT, 1.3,
        opacity=0.16
    )
    for x in (-225, 225)
)
corners = ''.join(move(path('M0 0H44L0 44Z', lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.4), a=45)), x, y, 1, r) for x, y, r in ((-474, -294, 0), (474, -294, 90), (474, 294, 180), (-474, 294, 270)))  # fmt: skip
worn = rect(-452, -268, 904, 536, PAPER, opacity=0.5, filter=grain(0.011, 0.014, 0.12, 0.1, 4, '#7a4a20'))
save_piece('notes/log_book', 1010, 660, book(900, 550, PLUM) + g(worn, style='mix-blend-mode:multiply') + corners + lines + stain(330, 170, 44, o=0.3))
tooth = path('M-9 -8Q-5 -13 0 -10Q5 -13 9 -8Q11 0 7 12Q4 14 3 4Q0 0 -3 4Q-4 14 -7 12Q-11 0 -9 -8Z', lin('#fffdf4', PAPER, tone(PAPER, -0.2), a=50), stroke=tone(PAPER, -0.4), stroke_width=1)  # fmt: skip
tape = rect(-30, -9, 60, 18, lin((0, '#fff4c8', 0.55), (1, '#d8b878', 0.5)), 1)
save_piece('notes/tooth', 90, 60, cast(2, 8, 16, 5, 0.35) + move(tooth, 0, 0, 1.5, 12) + move(tape, 0, -1, 1, -8))


def crayon(points, c, width=5):
    """A child's line, pressed hard."""
    return line(points, c, width, opacity=0.85, filter=rough(4, 0.25, 5))


kite = crayon([(0, -44), (30, 0), (0, 52), (-30, 0), (0, -44)], RUST) + crayon([(0, -44), (0, 52)], RUST, 3.5) + crayon([(-30, 0), (30, 0)], RUST, 3.5)
kite += crayon([(0, 52), (14, 74), (-6, 92), (16, 112), (4, 128)], HARBOUR, 4)
kite += ''.join(crayon([(x - 9, y - 5), (x + 9, y + 5)], AMBER, 5) for x, y in ((10, 72), (-2, 92), (14, 112)))
save_piece('notes/kite', 90, 200, move(kite, 0, -38, 0.95, 9))

# ---------- a page of the tide tables that was a boat: Finn has written on it
printed = ''
for column in range(4):
    for row in range(15):
        minutes = (142 + row * 49 + column * 372) % 1440
        printed += write(f'{minutes // 60}.{minutes % 60:02}', -176 + column * 118, -206 + row * 34, 17, SLATE, 'Vollkorn-Regular')
printed = g(printed + threads([[(x, -236), (x, 290)] for x in (-117, 1, 119)] + [[(-232, -236), (232, -236)]], SLATE, 1), opacity=0.3)
folded = crease(-240, 0, 240, 0, 1) + crease(0, -300, 0, 300, 0.7)
folded += ''.join(move(crease(-420, 0, 420, 0, 0.3, 12), 0, y, 1, r) for y, r in ((-60, 45), (-60, -45), (150, 24), (150, -24)))
# The sea got at the one word that matters.
word = [(-96 + i * 15, -32 + (18 if i % 2 else -18) + R.uniform(-5, 5)) for i in range(16)]
run = line(word, HARBOUR, 9, False, opacity=0.5, filter=blur(6.5)) + circ(18, -26, 150, HARBOUR, 40, opacity=0.2, filter=blur(16))
run += ''.join(
    line([(x, -20), (x + R.uniform(-4, 4), R.uniform(8, 50))], HARBOUR, R.uniform(3, 7), opacity=0.22, filter=blur(2.4))
    for x in range(-90, 130, 17)
)
save_piece(
    'notes/tide_table', 560, 680,
    paper(
        480, 600, mix(PAPER, FOAM, 0.35), torn='left', wet=[(20, -30, 150), (40, -10, 104), (-170, 240, 70)],
        on_it=printed + folded + run, seed=8
    )
)

# ---------- the slip in the music box, and how it peeps out
# Home comes the sailor: the way that he takes tells the order of the keys.
seen = {'wave': (-34, 44), 'moon': (150, 34), 'gull': (-148, -34), 'light': (66, -40)}
way = [
    (-196, 62), (-150, 30), (-96, 58), seen['wave'], (40, 20), (96, 60), seen['moon'], (204, -6), (160, -66), (40, -84),
    (-80, -72), seen['gull'], (-110, 8), (-40, -14), (10, -24), seen['light']
]
home = threads([way], RUST, 3, opacity=0.85, stroke_dasharray='8 7')
wave = ''.join(path(f'M-24 {y}Q-16 {y - 12} -8 {y}T8 {y}T24 {y}', 'none', stroke=HARBOUR, stroke_width=4.5, stroke_linecap='round') for y in (-7, 8))
moon = path('M5 -19A19 19 0 1 0 17 10A16 16 0 0 1 5 -19Z', HARBOUR)
gull_ = path('M-26 -2C-18 -15 -6 -13 0 2C6 -13 18 -15 26 -2', 'none', stroke=HARBOUR, stroke_width=5, stroke_linecap='round')
light = poly([(-8, 22), (-5, -12), (5, -12), (8, 22)], HARBOUR) + line([(-9, -18), (9, -18)], HARBOUR, 5)
light += threads(
    [[(13, -18), (27, -24)], [(13, -14), (27, -10)], [(-13, -18), (-27, -24)], [(-13, -14), (-27, -10)]], AMBER, 4
)
boat = poly([(-16, 2), (18, 2), (11, 12), (-10, 12)], RUST) + poly([(0, -22), (14, -2), (0, -2)], RUST, opacity=0.75)
for name, drawn in (('wave', wave), ('moon', moon), ('gull', gull_), ('light', light)):
    home += circ(*seen[name], 33, tone(PAPER, 0.25)) + move(drawn, *seen[name])
home += move(boat, -200, 62)
save_piece('notes/slip', 540, 440, paper(460, 360, tone(PAPER, 0.2), folds='v h', seed=11, on_it=home))
slip = poly([(-34, 18), (-28, -20), (33, -16), (36, 20)], lin('#fffaf0', PAPER, tone(PAPER, -0.25), a=60), filter=rim(1, 3, 0.6, 0.3))
save_piece(
    'notes/slip_small', 110, 70,
    cast(3, 20, 40, 7, 0.5) + slip + line([(-31, 0), (34, 2)], UMBER, 0.8, opacity=0.4)
    + threads([[(-20, -9), (20, -7)], [(-22, 9), (16, 11)]], UMBER, 1.4, opacity=0.5)
)


# ---------- what the cuckoo keeps: an envelope for Ines, and the letter in it
def envelope(isOpen):
    s = cast(5, 44, 76, 11, 0.45)
    if isOpen:
        s += poly([(-66, -38), (0, -82), (66, -38)], lin(tone(PAPER, -0.3), tone(PAPER, -0.1)), stroke=tone(PAPER, -0.4), stroke_width=1)
        s += poly([(-54, -36), (-50, -62), (52, -58), (54, -36)], lin('#fffaf0', tone(PAPER, 0.2)))
        s += threads([[(-36, -50), (36, -47)], [(-36, -42), (22, -40)]], UMBER, 1.2, opacity=0.45)
    s += rect(-66, -40, 132, 80, lin(tone(PAPER, 0.3), PAPER, tone(PAPER, -0.2), a=50), 2, filter=rim(1.2, 4, 0.6, 0.35))
    if isOpen:
        return (
            s + path('M-65 39L-8 -8Q0 -12 8 -8L65 39', stroke=tone(PAPER, -0.35), stroke_width=1.3)
            + path('M-65 -39L-14 -4M65 -39L14 -4', stroke=tone(PAPER, -0.3), stroke_width=1.2)
        )
    return s + write('Ines', 0, 2, 40, HARBOUR, 'hands/odile') + line([(-30, 22), (4, 19), (34, 23)], HARBOUR, 1.6, opacity=0.7)


save_piece('notes/envelope', 170, 130, move(envelope(False), 0, 4, 1, -5))
save_piece('notes/envelope_open', 170, 170, move(envelope(True), 0, 22, 1, -5))
ribbon = path('M-150 182Q-120 160 -96 186Q-80 204 -60 190', stroke=RUST, stroke_width=7, stroke_linecap='round', filter=rim(1, 2))
save_piece('notes/letter', 540, 640, paper(460, 560, tone(PAPER, 0.12), folds='hh', seed=2))

# ---------- the boat that the tide table was
hull = poly([(-44, -6), (0, 34), (44, -6), (30, 38), (-30, 38)], lin(tone(PAPER, 0.35), PAPER, tone(PAPER, -0.3), a=35))
sail = poly(
    [(-22, 14), (0, -42), (22, 14), (0, 34)], lin(tone(PAPER, 0.2), tone(PAPER, -0.02), tone(PAPER, -0.22), a=20)
)
sail += poly([(0, -42), (22, 14), (0, 34)], '#5a3a1c', opacity=0.16)
save_piece(
    'items/paper_boat', 100, 100,
    move(
        g(
            sail + hull + line([(-20, 22), (-8, 26)], HARBOUR, 3) + line([(6, 27), (22, 20)], RUST, 3),
            filter=rim(1.4, 4)
        ),
        0, 2, 1, -6
    )
)

# ---------- Lorenz answers on the paper on which he plans his machines
squares = threads([[(x, -210), (x, 210)] for x in range(-280, 290, 24)] + [[(-290, y), (290, y)] for y in range(-204, 210, 24)], TIDE, 1, opacity=0.26)
plan = circ(0, 0, 34, 'none', stroke=HARBOUR, stroke_width=1.4) + circ(0, 0, 6, 'none', stroke=HARBOUR, stroke_width=1.4)
plan += ''.join(
    path('M-5 -33L-4 -41H4L5 -33', stroke=HARBOUR, stroke_width=1.4, transform=f'rotate({i * 30})')
    for i in range(12)
)
plan += line([(-46, 0), (46, 0)], HARBOUR, 0.8) + line([(0, -46), (0, 46)], HARBOUR, 0.8)
save_piece(
    'notes/answer', 660, 500,
    paper(
        580, 420, mix(PAPER, '#fffaf0', 0.5), torn='left', folds='v', ruled=squares,
        on_it=g(move(plan, 228, 148) + move(plan, 184, 186, 0.55), opacity=0.5), seed=9
    )
)

# ---------- what comes out of a bottle: it was rolled up, and the sea has looked into it
rolled = ''.join(crease(-260, y, 260, y, o, broad) for y, o, broad in ((-122, 0.5, 34), (-44, 0.65, 38), (48, 0.7, 44), (132, 0.45, 38)))
save_piece(
    'notes/from_bottle', 600, 480,
    paper(
        520, 400, mix(PAPER, FOAM, 0.3), torn='top', wet=[(196, 140, 64), (210, 120, 38), (-214, -130, 46)],
        on_it=rolled, seed=6
    )
)

# ---------- Tobias' rules, pinned to the board of keys, and what Finn has put below them
save_piece(
    'notes/house_rules', 600, 520,
    paper(500, 420, tone(PAPER, 0.1), ruled=rules(500, 420, 44, WALNUT, 14, o=0.14), wet=[(168, -128, 46)], seed=12)
    + move(pin(RUST), 0, -188, 2)
)


# ---------- the cave, by Finn
def scribble(x, y, w, h, c, step=9, lean=0.5, o=0.55):
    """An area filled as children do it: to and fro, without lifting the crayon."""
    way = []
    for i in range(int(w / step)):
        at = x + i * step
        way.append((at + R.uniform(-3, 3) + (h * lean * 0.2 if i % 2 else 0), y + (0 if i % 2 else h) + R.uniform(-6, 6)))
    return line(way, c, step * 0.8, False, opacity=o, filter=rough(4, 0.25, 5))


def arch(r):
    return [(r * math.cos(math.radians(a)) + R.uniform(-3, 3), 100 - r * 0.98 * math.sin(math.radians(a)) + R.uniform(-3, 3)) for a in range(0, 181, 12)]


drawn = clip(scribble(-230, -130, 470, 250, SLATE, 10, o=0.7) + scribble(-220, -120, 460, 230, NIGHT, 13, -0.5, 0.5), smooth(arch(212)))
drawn += crayon(arch(216), SLATE, 15) + crayon(arch(246), MIST, 9)
eye = smooth([(-64, 0), (-30, -27), (0, -33), (30, -27), (64, 0), (30, 25), (0, 30), (-30, 25)])
drawn += move(
    path(eye, AMBER, filter=rough(5, 0.1))
    + path(smooth([(0, -28), (-12, 0), (0, 28), (12, 0)]), INK, filter=rough(3, 0.2))
    + crayon([(-66, 0), (-30, -29), (0, -35), (30, -29), (66, 0), (30, 27), (0, 32), (-30, 27), (-66, 0)], RUST, 5),
    -74, -26, 1.15
)
for y, c in ((112, TIDE), (140, HARBOUR), (168, TIDE), (196, HARBOUR)):
    drawn += crayon([(x, y + (9 if i % 2 else -9) + R.uniform(-2, 2)) for i, x in enumerate(range(-300, 310, 27))], c, 8)
drawn += move(
    scribble(-46, 4, 96, 22, RUST, 8) + crayon([(-56, 0), (56, 0), (36, 30), (-36, 30), (-56, 0)], RUST, 7)
    + poly([(2, -78), (2, -8), (46, -8)], FOAM, filter=rough(4, 0.2)) + crayon([(0, 0), (0, -82)], UMBER, 6),
    120, 76
)
drawn += move(
    circ(0, -24, 11, PAPER, stroke=UMBER, stroke_width=4) + crayon([(0, -12), (0, 12)], AMBER, 7)
    + crayon([(-16, -16), (0, -4), (18, -18)], AMBER, 5),
    88, 66
)
drawn += move(kite, 276, -120, 0.8, 20) + crayon([(262, -30), (210, 30), (108, 54)], HARBOUR, 2.5)
drawn += crayon([(-226, -124), (-204, -84), (-158, -56)], HARBOUR, 4) + crayon([(-176, -76), (-156, -55), (-184, -48)], HARBOUR, 4)
save_piece('notes/cave_by_finn', 760, 600, paper(680, 520, tone(PAPER, 0.3), folds='v', on_it=move(drawn, 0, 24), torn='left', seed=14))
