"""A rainy day: wet things on a rail, each with its ticket, over two tubs that stand on drawings."""
from corners import *
from places import objects, places

R.seed('rainy_day')

TUBS = ('anchor', 'star')
THINGS = [('scarf', 116, 0), ('gloves', 112, 180), ('coat', 122, 0), ('socks', 112, 0), ('teddy-bear', 122, 0), ('t-shirt', 118, 0)]


def drawing_sheet(w, h, turn):
    """What Lorenz drew and doesn't want to get wet."""
    s = rect(-w / 2, -h / 2, w, h, lin(tone(PAPER, 0.3), PAPER, tone(PAPER, -0.2), a=55), 2, filter=rim(1.5, 3))
    s += pencil([(-w * 0.36, 0), (-w * 0.1, -h * 0.2), (w * 0.16, h * 0.1), (w * 0.38, -h * 0.12)], TIDE, 2)
    return move(s, 0, 0, 1, turn)


# ---- the board: a rail above, a shelf with the tubs below

board = wooden(940, 570, 'dark')
board += pipe([(-420, -262), (420, -262)], 9, BRASS)
board += rect(-470, 254, 940, 31, lin(tone(HONEY, 0.1), WALNUT)) + fibres(-470, 256, 940, 26, HONEY)
for x, _ in places('mg_rainy_day', 'tub_?', around='board'):
    board += cast(x, 262, 150, 14)
save_piece('minigames/rainy_day/board', 1060, 690, board)
save_piece('minigames/rainy_day/sheet', 290, 70, drawing_sheet(256, 34, 2))

# ---- the tubs: glass over water, with a mark for every measure

STEP = 24
for i, what in enumerate(TUBS):
    s = shade_flat(170, 214, 12, 0.5, 7) + rect(-84, -110, 168, 214, mix(NIGHT, INK, 0.4), 12)
    save_piece(f'minigames/rainy_day/tub_{i + 1}', 220, 250, s)
    s = rect(-84, -110, 168, 214, 'none', 12, stroke=lin((0, FOAM, 0.8), (1, MIST, 0.35), a=30), stroke_width=6)
    s += rect(-66, -96, 14, 180, FOAM, 7, opacity=0.16) + rect(-92, 88, 184, 20, metal(BRASS), 5) + rect(-92, -118, 184, 12, metal(BRASS), 5)
    for n in range(1, 9):
        y = 90 - STEP * n
        s += rect(44, y - 1.5, 34, 3, LAMP if n < 8 else AMBER, 1)
    s += rect(-78, 90 - STEP * 8 - 2, 156, 4, RUST, 2)
    s += move(disc(27, PAPER, what), -28, 52)
    save_piece(f'minigames/rainy_day/glass_{i + 1}', 220, 250, s)
save_piece('minigames/rainy_day/water', 150, 192, rect(-78, -96, 156, 192, lin((0, tone(TIDE, 0.2), 0.95), (1, HARBOUR, 0.95))))

# ---- what hangs on the rail


def amount(n):
    """As many lines as the water will rise, or sink."""
    if not n:
        return circ(0, 0, 3.5, UMBER, opacity=0.5)
    far = abs(n) * 5 + 5
    lines = ''.join(rect(-12, -far + 12 + i * 10, 24, 6.5, HARBOUR if n > 0 else RUST, 2.5) for i in range(abs(n)))
    return g(lines + path(f'M-14 {9 - far}L0 {-far - 2}L14 {9 - far}Z', HARBOUR if n > 0 else RUST), transform=f'scale(1 {1 if n > 0 else -1})')


def ticket(amounts):
    s = shade_flat(116, 102, 8, 0.4, 3)
    s += rect(-58, -51, 116, 102, lin(tone(PAPER, 0.25), PAPER, tone(PAPER, -0.16), a=55), 8)
    for x, what, n in zip((-27, 27), TUBS, amounts):
        s += move(sign(what, UMBER, 25), x, -34) + move(amount(n), x, 14, 1.1)
    return s + threads([[(0, -42), (0, 42)]], HONEY, 1.5, opacity=0.6)


(stage,) = (part for thing in objects('mg_rainy_day', 'stage') for part in thing['components'] if '_buttons' in part)
for i, (button_, (what, size, turn)) in enumerate(zip(stage['_buttons'], THINGS)):
    s = path('M0 -100V-116Q0 -128 10 -128Q19 -128 18 -118', stroke=metal(), stroke_width=4, stroke_linecap='round')
    s += line([(0, 0), (0, 60)], tone(HONEY, 0.3), 2.5) + move(drawing(what, size, turn), 0, -42)
    wet_end = -1 if button_['Relations'][0] > 0 else 1
    s += ''.join(move(sign('drop', MIST, 17), wet_end * x, y) for x, y in ((44, -4), (52, -26)))
    save_piece(f'minigames/rainy_day/thing_{i + 1}', 124, 270, s + move(ticket(button_['Relations']), 0, 80))

# ---- what has stayed dry, hung up in place of it all


def hung_up(picture):
    s = shade_flat(272, 226, 2, 0.5, 8)
    s += rect(-136, -113, 272, 226, lin(tone(PAPER, 0.34), PAPER, tone(PAPER, -0.14), a=55), 3, filter=rim(1.5, 3))
    pegs = ''.join(rect(x - 6, -140, 12, 40, lin(tone(HONEY, 0.2), WALNUT, a=0), 4) for x in (-96, 96))
    return move(s + picture + pegs, 0, 10)


def rain(count, far):
    drops = ((R.uniform(-124, 112), R.uniform(-104, far)) for _ in range(count))
    return ''.join(pencil([(x + 7, y), (x, y + 17)], TIDE, 2) for x, y in drops)


ship = rain(26, -20) + move(drawing('sailboat', 150, -6), 0, -8)
ship += ''.join(pencil([(x - 124, 62 + y + 5 * math.sin(x / 14)) for x in range(0, 250, 8)], HARBOUR, 3) for y in (0, 13, 27))
cat = rain(30, 60) + move(drawing('umbrella', 160, 0), 4, -26) + move(drawing('black-cat', 96, 0), -4, 52)
cat += pencil([(-92, 98), (-40, 103), (30, 99), (96, 102)], UMBER, 3)
for i, picture in enumerate((ship, cat)):
    save_piece(f'minigames/rainy_day/drawing_{i + 1}', 320, 290, hung_up(picture))

# ---- too much

puddle = [(310 * math.cos(a) * R.uniform(0.82, 1), 92 * math.sin(a) * R.uniform(0.8, 1)) for a in [k * math.tau / 14 for k in range(14)]]
s = move(blob(puddle, lin((0, tone(TIDE, 0.25), 0.95), (1, HARBOUR, 0.95)), filter=rim(2, 5)), 0, 70)
s += move(drawing_sheet(220, 140, -8), -80, 40) + move(drawing_sheet(200, 130, 11), 90, 56)
s += ''.join(circ(x, y, r, TIDE, opacity=0.45) for x, y, r in ((-120, 30, 34), (-30, 66, 26), (70, 40, 38), (136, 78, 24)))
s += ''.join(
    move(sign('drop', c, z), x, y, 1, t)
    for x, y, z, t, c in (
        (-200, -60, 60, -30, MIST), (-90, -120, 78, -12, TIDE), (20, -150, 92, 4, MIST), (130, -112, 70, 16, TIDE),
        (226, -50, 56, 34, MIST)
    )
)
save_piece('minigames/rainy_day/runs_over', 700, 420, s)

# ---- in its room

s = cast(0, 100, 110, 12) + ''.join(rect(x - 5, -92, 10, 190, lin(tone(HONEY, 0.1), WALNUT, a=0), 3) for x in (-98, 98))
s += pipe([(-108, -90), (108, -90)], 5, BRASS)
for x in (-48, 48):
    s += rect(x - 34, 52, 68, 46, lin(tone(TIDE, 0.2), HARBOUR), 5) + rect(x - 37, 48, 74, 8, metal(BRASS), 3) + rect(x - 37, 92, 74, 8, metal(BRASS), 3)
save_piece('minigames/rainy_day/exhibit', 240, 220, s)
