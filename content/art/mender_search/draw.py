"""The mender's tables: twelve things, each with a piece out of it, and the pieces.

Each broken thing has a whole twin close behind it, so that the gap is filled with the right colour. A piece is cut from the whole picture, so that it fits. Where everything lies stands in the scene ho_mender.
"""
from hiding import *
from places import places
from rooms import *

R.seed('mender_search')

THINGS = ['teapot', 'amphora', 'mantelpiece-clock', 'nesting-dolls', 'violin', 'teddy-bear', 'bell', 'crown', 'umbrella', 'kite', 'drum', 'ringed-planet']
# where each broke: middle and reach of the piece, from the middle of the thing
BREAKS = [(34, 6, 30), (-30, -14, 30), (30, -26, 30), (26, 22, 30), (-24, 26, 30), (28, 34, 30), (-22, 14, 30), (2, 14, 28), (-34, -6, 32), (-4, -18, 28), (24, 10, 32), (-28, 14, 30)]
COLOURS = [(RUST, 0.4), (WALNUT, 0.5), (WALNUT, 0.4), (PLUM, 0.4), (WALNUT, 0.6), (HONEY, 0.6), (BRASS, 0.6), (BRASS, 0.4), (TIDE, 0.5), (RUST, 0.2), (RUST, 0.4), (HONEY, 0.5)]
SIZE = 150
HUNG = ['violin', 'kite', 'ringed-planet']


def jagged(x, y, r):
    points = [(x + r * R.uniform(0.72, 1.28) * math.cos(i * math.tau / 9), y + r * R.uniform(0.72, 1.28) * math.sin(i * math.tau / 9)) for i in range(9)]
    return 'M' + 'L'.join(f'{px:.1f} {py:.1f}' for px, py in points) + 'Z'


def twins(table, *names):
    """Of the things that broke on one of the tables; each stands on the side of the break."""
    s = ''
    for what in names:
        i = THINGS.index(what)
        (x, y), side = places('ho_mender', what.replace('-', '_'))[0], 1 if BREAKS[i][0] > 0 else -1
        for far, size in ((1.1, 146), (-1.5, 132)):
            low = 0 if what in HUNG else 0.44 * (SIZE - size)
            s = move(lurking(what, size, 0, *COLOURS[i], stands=what not in HUNG), 683 + x - 1366 * (table - 1) + side * far * 48, 384 + y + low) + s
    return s


for what, (x, y, r), colour in zip(THINGS, BREAKS, COLOURS):
    name, crack = what.replace('-', '_'), jagged(x, y, r)
    whole = lurking(what, SIZE, 0, *colour, stands=what not in HUNG)
    rest = define(f'<clipPath id="ID"><path clip-rule="evenodd" d="M-120 -120H120V120H-120Z{crack}"/></clipPath>')
    broken = g(whole, clip_path=f'url(#{rest})')
    save_piece(f'mender_search/{name}', 190, 190, g(broken, filter=filt(edge(-2.4, -2.4, 0.8, '#1c1410', 0.7, 'cut') + merge('SourceGraphic', 'cut'))))
    save_piece(f'mender_search/{name}_whole', 190, 190, whole)
    save(f'mender_search/{name}_piece', 96, 96, clip(whole, crack), (x - 48, y - 48, 96, 96))
save_piece('mender_search/asleep', 210, 110, cat_asleep(0, 44, 1.25))
save_piece('mender_search/awake', 210, 170, cat(0, 80, 1.5))
save_piece('mender_search/gauge', 150, 26, rect(-70, -8, 140, 16, lin(LAMP, AMBER, RUST, a=0), 8))
save_piece('mender_search/gauge_back', 160, 30, rect(-76, -12, 152, 24, lin(tone(WALNUT, -0.3), tone(WALNUT, -0.6)), 12, stroke=BRASS, stroke_width=2.4))


# ---------- one room, and three tables in it
BENCH = 462  # where things stand


def shelf(x, y, w, *on):
    """On the wall; each thing on it with its place."""
    board = rect(x, y, w, 12, lin(tone(HONEY, 0.35), HONEY, tone(HONEY, -0.45)), 2) + rect(x + 6, y + 12, w - 12, 14, lin((0, '#04121a', 0.4), (1, '#04121a', 0)))
    return ''.join(move(body, x + u, y + 2) for u, body in on) + board + ''.join(path(f'M{u} {y + 12}V{y + 38}L{u + 24} {y + 12}Z', tone(HONEY, -0.45)) for u in (x + 18, x + w - 42))


def stands(what, size, turn=0):
    """A whole thing, among those that broke."""
    return move(lurking(what, size, turn, HONEY, 0.25, stands=True), 0, -size * 0.44)


def room():
    s = shell(mix(PAPER, MOSS, 0.35), 'leaves', None, 'boards', WALNUT, 'beams', back=(-40, 40, 1406, 430))
    s += move(window(230, 180, columns=4), 683, 150)
    s += ''.join(move(hanging_lamp(34, True, MOSS, 120), x, 0) + glow(x, 200, 420, AMBER, 0.32, 300) for x in (420, 946))
    s += ''.join(move(crate(0, 0, w, h, 0.2, c), x, y) for x, y, w, h, c in ((150, 632, 170, 74, UMBER), (1010, 628, 190, 80, mix(HONEY, WALNUT, 0.5))))
    s += move(drawing('luggage', 92, stands=True), 440, 590) + move(books(0, 0, 120, 44), 168, 574)
    top = [(-10, 428), (1376, 428), (1376, 472), (-10, 472)]
    s += poly(top, lin(tone(HONEY, -0.2), tone(HONEY, 0.3))) + ''.join(line([(x, 430), (x + 18 * (x - 683) / 683, 470)], tone(HONEY, -0.3), 1.4, False, opacity=0.5) for x in range(60, 1366, 174))
    s += rect(-10, 472, 1400, 22, lin(tone(HONEY, 0.5), HONEY, tone(HONEY, -0.4))) + rect(-10, 494, 1400, 30, lin(tone(HONEY, -0.35), tone(HONEY, -0.6))) + rect(-10, 524, 1400, 30, lin((0, '#04121a', 0.5), (1, '#04121a', 0)))
    return s + ''.join(rect(x, 524, 34, 120, tube(tone(HONEY, -0.3))) for x in (92, 1240))


def tools(x, y, *names):
    rail = rect(x, y, 60 * len(names) + 20, 10, lin(tone(WALNUT, 0.5), tone(WALNUT, -0.3)), 4)
    return rail + ''.join(circ(x + 40 + i * 60, y + 5, 3, BRASS) + move(drawing(w, 58, R.uniform(-10, 10)), x + 40 + i * 60, y + 40) for i, w in enumerate(names))


def shavings(x, y, n=9):
    return ''.join(path('M-9 2Q-4 -9 4 -3Q9 3 2 5', stroke=vary(tone(HONEY, 0.35), 0.2), stroke_width=3, stroke_linecap='round', transform=f'translate({x + R.uniform(-50, 50):.0f} {y + R.uniform(-5, 5):.0f}) rotate({R.uniform(0, 360):.0f})') for _ in range(n))


def gluepot(x, y):
    return move(pot(0, 0, 44, 36, RUST) + rect(-2, -74, 5, 46, tube(HONEY), 2, transform='rotate(14)') + rect(-5, -84, 11, 14, PAPER, 3, transform='rotate(14)'), x, y)


save('mender_search/room', 1366, 768, room())
behind = {
    1: lambda: shelf(96, 252, 370, (260, jar(0, 0, 42, 66, RUST)), (296, books(0, 0, 62, 62)))
    + shelf(906, 172, 330, (46, jar(0, 0, 44, 64, RUST)), (112, stands('rabbit', 80)), (190, stands('alarm-clock', 76)), (266, stands('yarn', 62)))
    + twins(1, 'teapot', 'teddy-bear', 'umbrella', 'kite')
    + ''.join(move(stands(w, size), x, BENCH) for w, x, size in (('basket', 176, 122), ('pot-of-food', 268, 84), ('top-hat', 590, 104), ('hot-beverage', 690, 70), ('closed-umbrella', 764, 96), ('bucket', 1060, 104), ('spiral-shell', 1180, 84)))
    + line([(1082, 184), (1078, 250)], PAPER, 2, False),
    2: lambda: tools(96, 80, 'hammer', 'wrench', 'screwdriver', 'paintbrush', 'scissors') + twins(2, 'violin', 'bell', 'drum') + shelf(900, 252, 340, (40, stands('honey-pot', 78)), (204, stands('oil-drum', 84)), (284, jar(0, 0, 46, 70, MOSS))) + twins(2, 'amphora')
    + ''.join(move(stands(w, size), x, BENCH) for w, x, size in (('guitar', 196, 150), ('teacup-without-handle', 470, 76), ('trumpet', 586, 104), ('bellhop-bell', 712, 80), ('crystal-ball', 800, 90), ('lollipop', 1060, 96), ('potted-plant', 1176, 116)))
    + circ(346, 162, 5, ball(BRASS)),
    3: lambda: shelf(96, 252, 370, (224, stands('hourglass-done', 80)), (290, books(0, 0, 66, 62))) + shelf(960, 330, 270, (60, stands('abacus', 90)), (150, stands('game-die', 60)), (220, jar(0, 0, 42, 64, PLUM)))
    + twins(3, 'mantelpiece-clock', 'nesting-dolls', 'crown', 'ringed-planet')
    + ''.join(move(stands(w, size), x, BENCH) for w, x, size in (('telescope', 190, 132), ('chess-pawn', 306, 96), ('top-hat', 570, 104), ('locked-with-key', 690, 76), ('performing-arts', 944, 104), ('snail', 1066, 84), ('sailboat', 1180, 120)))
    + line([(888, 40), (888, 172)], PAPER, 2, False),
}
before = {
    1: lambda: gluepot(500, 470) + shavings(400, 464) + shavings(800, 462, 12) + move(drawing('thread', 52), 966, 444),
    2: lambda: gluepot(1000, 472) + shavings(430, 464) + shavings(860, 463, 7) + move(drawing('paintbrush', 58, 60), 650, 452),
    3: lambda: gluepot(250, 472) + shavings(490, 464) + shavings(900, 463, 10) + move(drawing('magnet', 50, 30), 640, 450),
}
for i in behind:
    save(f'mender_search/table_{i}', 1366, 560, behind[i]())
    save(f'mender_search/before_{i}', 1200, 120, before[i](), (83, 386, 1200, 120))

# The end: somebody has moved over to where it is warm, and everything is whole.
save_piece('mender_search/ending', 260, 210, glow(0, 0, 120, LAMP, 0.5, mode='normal') + cast(0, 66, 70, 10) + cat(0, 66, 1.5))

# ---------- how it is met: a doll without its arm, and whole
save_piece('mender_search/exhibit', 150, 150, g(drawing('teddy-bear', 120), clip_path='url(#' + define('<clipPath id="ID"><path clip-rule="evenodd" d="M-90 -90H90V90H-90ZM20 -14L66 -8L60 26L24 20Z"/></clipPath>') + ')'))
save_piece('mender_search/exhibit_awake', 150, 150, drawing('teddy-bear', 120) + path('M22 -10L30 22', stroke=RUST, stroke_width=3, stroke_dasharray='5 3'))
