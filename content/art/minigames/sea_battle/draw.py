"""A sea battle in miniature: a flagship with four decks, paper ships, and tin men who wait beside the water."""
from corners import *

R.seed('sea_battle')
CELL = 104
RED, GOLD = RUST, AMBER

board = move(wooden(748, 432, 'dark', WALNUT), -90, 0) + move(tray(236, 366, 1, 1, 'felt', HONEY), 425, 0)
board += rect(-464, -216, 748, 432, lin(tone(TIDE, 0.1), mix(TIDE, HARBOUR, 0.6), a=60), opacity=0.9)
for i in range(34):
    x, y = R.uniform(-440, 230), R.uniform(-196, 200)
    board += path(f'M{x:.0f} {y:.0f}q7 -6 14 0t14 0', stroke=FOAM, stroke_width=2, opacity=0.22)
deck = [(-90, -156 + CELL * i) for i in range(4)]
x, top, foot = deck[0][0], deck[0][1] - 48, deck[-1][1] + 46
hull = f'M{x} {top - 8}C{x + 46} {top + 44} {x + 50} {top + 90} {x + 48} {foot - 30}Q{x + 30} {foot + 12} {x} {foot + 10}Q{x - 30} {foot + 12} {x - 48} {foot - 30}C{x - 50} {top + 90} {x - 46} {top + 44} {x} {top - 8}Z'
board += move(path(hull, '#04121a', opacity=0.4), 6, 9)
board += path(hull, lin(tone(HONEY, 0.2), WALNUT, a=30), stroke=lin(tone(RUST, 0.2), tone(RUST, -0.3)), stroke_width=7)
board += clip(threads([[(x + k, top), (x + k, foot)] for k in range(-44, 46, 11)], tone(WALNUT, -0.5), 1.4, opacity=0.6), hull)
save_piece('minigames/sea_battle/board', 1200, 560, board)
save_piece('minigames/sea_battle/deck', 104, 104, may_go(34))
save_piece('minigames/sea_battle/water', 104, 104, circ(0, 0, 40, tone(TIDE, 0.3), opacity=0.25) + may_go(36))

ship = path('M-40 2H40L26 30H-26Z', lin(tone(PAPER, 0.3), PAPER, tone(PAPER, -0.25), a=40))
ship += poly([(0, -40), (24, 2), (-24, 2)], lin(tone(PAPER, 0.4), tone(PAPER, -0.2), a=20))
ship += path('M0 -40V2', stroke=tone(PAPER, -0.4), stroke_width=1.4) + move(sign('cross', RUST, 18), 0, -10)
save_piece('minigames/sea_battle/enemy', 96, 96, circ(0, 26, 42, '#04121a', 12, opacity=0.35) + ship + circ(0, 24, 20, ball(tone(PLUM, -0.2))))
sunk_ = circ(0, 4, 42, lin(tone(TIDE, 0.1), HARBOUR), 34) + circ(0, 4, 32, 'none', 25, stroke=FOAM, stroke_width=2, opacity=0.6)
save_piece(
    'minigames/sea_battle/sunk', 100, 100,
    sunk_ + move(poly([(0, -20), (13, 6), (-10, 6)], lin(PAPER, tone(PAPER, -0.4))), 0, 0, 1.1, 24)
    + move(sign('tick', LAMP, 26), 8, 16)
)

barrel = path('M-24 -12H20Q26 -12 26 -3T20 6H-24Q-32 4 -32 -3T-24 -12Z', lin(tone(SLATE, 0.35), SLATE, tone(SLATE, -0.5), a=0)) + rect(18, -14, 7, 22, metal(), 2) + rect(-8, -13, 5, 20, metal(), 1)
cannon_ = move(barrel, 3, -2, 1, -8) + circ(-6, 12, 13, tone(WALNUT, -0.2)) + circ(-6, 12, 9, HONEY) + ''.join(line([(-6, 12), (-6 + 10 * math.cos(a), 12 + 10 * math.sin(a))], tone(WALNUT, -0.2), 2.6) for a in (0.4, 1.45, 2.5, 3.55, 4.6, 5.65)) + circ(-6, 12, 3, BRASS)
UNITS = {
    'cannon': (cannon_, mix(RUST, PAPER, 0.25), 2), 'rowers': (drawing('canoe', 58), TIDE, 1),
    'diver': (drawing('blowfish', 56), HARBOUR, 2), 'drummer': (drawing('drum', 52), HONEY, 0)
}


def man(name):
    thing, c, hits = UNITS[name]
    badge = move(disc(15, PAPER, str(hits) if hits else '+1', UMBER), 28, -28)
    return disc(42, c) + thing + badge


for name in UNITS:
    save_piece(f'minigames/sea_battle/{name}', 100, 100, man(name))


def cover(shape, right):
    """What a piece covers; where it may not stand, the area is crossed out."""
    c, hatch = (GOLD, '') if right else (RED, 'x')
    stroke = dict(stroke=tone(c, 0.3), stroke_width=4, stroke_dasharray=None if right else '9 8')
    if shape == 'line':
        s = rect(-144, -29, 288, 58, c, 16, opacity=0.32) + rect(-144, -29, 288, 58, 'none', 16, **stroke)
        marks = [(x * CELL, 0) for x in (-1, 0, 1)]
    else:
        r = {'near': 114, 'round': 154, 'drum': 102}[shape]
        s = circ(0, 0, r, c, opacity=0.3) + circ(0, 0, r - 3, 'none', **stroke)
        marks = [(-72, 0), (72, 0), (0, 72), (0, -72)]
    return s + (''.join(move(sign('cross', tone(RED, 0.4), 22), u, v) for u, v in marks) if hatch else '')


for shape, w, h in (('line', 292, 62), ('near', 232, 232), ('drum', 208, 208), ('round', 312, 312)):
    save_piece(f'minigames/sea_battle/{shape}_right', w, h, cover(shape, True))
    save_piece(f'minigames/sea_battle/{shape}_wrong', w, h, cover(shape, False))

round_way = path('M-13 -5A14 14 0 1 1 -6 12', stroke=LAMP, stroke_width=5, stroke_linecap='round') + poly([(-21, -8), (-5, -10), (-12, 5)], LAMP)
turn = button(31, HARBOUR) + g(round_way, transform='translate(0 -2) scale(-1 1)')
save_piece('minigames/sea_battle/turn', 72, 72, turn)
save_piece('minigames/sea_battle/ask', 88, 88, button(38, MOSS, '?'))
save_piece('minigames/sea_battle/close', 88, 88, button(34, RUST, 'cross'))

save_piece('minigames/sea_battle/braver', 50, 50, glow(0, 0, 24, AMBER, 0.8) + disc(16, AMBER, '+1', UMBER))
bubble = path('M-34 -24H34Q40 -24 40 -16V8Q40 16 32 16H-8L-26 28L-22 16H-32Q-40 16 -40 8V-16Q-40 -24 -34 -24Z', '#fffdf2', stroke=UMBER, stroke_width=2)
save_piece('minigames/sea_battle/taunt', 84, 60, bubble + write('Ha!', 0, -4, 28, RUST))

# The rules, without a word: who covers what, and where each may stand. The drum is heard wherever its ring touches.
RULES = {
    'cannon': (-170, -100, [(1, 0), (2, 0), (3, 0)], 'ship'), 'rowers': (170, -100, [(1, 0), (-1, 0), (0, 1), (0, -1)], 'ship sea'),
    'diver': (-170, 100, [(u, v) for u in (-1, 0, 1) for v in (-1, 0, 1) if u or v], 'sea'), 'drummer': (150, 100, [], 'ship')
}
for number, names in ((1, ('cannon', 'rowers', 'diver')), (2, tuple(RULES))):
    sheet = wooden(680, 420, 'paper', WALNUT)
    for name in names:
        x, y, cells, where = RULES[name]
        if number == 1 and name == 'diver':
            x = 0
        left = x - (126 if name == 'cannon' else 40)
        sheet += ''.join(rect(left + u * 58 - 27, y - v * 58 - 27, 54, 54, AMBER, 8, opacity=0.65) for u, v in cells)
        if name == 'drummer':
            sheet += circ(left, y, 60, AMBER, opacity=0.45) + circ(left, y, 59, 'none', stroke=tone(AMBER, -0.2), stroke_width=3)
            sheet += rect(left + 42, y - 70, 110, 36, AMBER, 9, opacity=0.5) + rect(left + 42, y - 70, 110, 36, 'none', 9, stroke=tone(AMBER, -0.2), stroke_width=3)
            sheet += move(disc(16, AMBER, '+1', UMBER), left + 98, y - 52)
        sheet += move(man(name), left, y, 0.68)
        if name == 'cannon':
            sheet += move(turn, left, y + 62, 0.66)
        for k, place in enumerate(where.split()):
            sheet += move(
                rect(-22, -22, 44, 44, HONEY if place == 'ship' else TIDE, 8)
                + sign('anchor' if place == 'ship' else 'wave', LAMP, 32),
                x + (138 if name == 'drummer' else 118), y + (22 if name == 'drummer' else -26 if ' ' in where else 0) + k * 52
            )
    save_piece(f'minigames/sea_battle/rules_{number}', 800, 540, sheet)

flag = line([(-12, 40), (-12, -38)], WALNUT, 5, False)
flag += path(
    'M-10 -38Q6 -46 20 -36T32 -34V-4Q20 4 6 -6T-10 -6Z', lin('#fffdf2', tone(PAPER, 0.2)), stroke=SLATE,
    stroke_width=1.6
)
save_piece('minigames/sea_battle/flag', 70, 90, flag)
