"""The prize stall: four who have set their hearts on something, and the small change of a fair that pays for it.

Where everything is stands in the scene ho_prizes.
"""
from folk import person
from rooms import *

R.seed('prizes_search')

CHANGE = {
    'boy': ['coin', 'chestnut', 'marble'], 'girl': ['candy', 'ring', 'cherries'],
    'sailor': ['admission-tickets', 'spiral-shell', 'old-key'], 'lady': ['four-leaf-clover', 'feather', 'gem-stone'],
}  # fmt: skip
PRIZES = {'boy': 'kite', 'girl': 'teddy-bear', 'sailor': 'sailboat', 'lady': 'carousel-horse'}
BIG = 1.5


def small(what):
    return circ(0, 0, 36, ball(TIDE)) + circ(-12, -14, 9, '#ffffff', 7, opacity=0.6) if what == 'marble' else drawing(what, 84)


for who, things in CHANGE.items():
    for what in things:
        save_piece(f'prizes_search/{what.replace("-", "_")}', 100, 100, small(what))
    save_piece(f'prizes_search/{who}_prize', 110, 110, drawing(PRIZES[who], 92))
    wish = path('M-52 -40Q-52 -62 0 -62Q52 -62 52 -40Q52 -12 14 -8L2 14L-4 -8Q-52 -10 -52 -40Z', lin('#fffdf0', PAPER), stroke=tone(HONEY, -0.3), stroke_width=2)
    save_piece(f'prizes_search/{who}', 230, 320, move(person(who), 0, 140, BIG) + move(wish + move(drawing(PRIZES[who], 46), 0, -36), 56, -84))
    save_piece(f'prizes_search/{who}_glad', 230, 320, move(person(who), 0, 140, BIG) + move(drawing(PRIZES[who], 84), 46, 62))


def awning():
    s = ''
    for i in range(18):
        c = (RUST, PAPER, TIDE, PAPER)[i % 4]
        s += path(f'M{i * 78 - 20} -10H{i * 78 + 58}V92Q{i * 78 + 19} 126 {i * 78 - 20} 92Z', lin(tone(c, 0.12), tone(c, -0.3)))
    return s + ''.join(glow(x, 124, 42, AMBER, 0.6) + circ(x, 124, 8, ball((LAMP, RUST, LEAF)[i % 3])) for i, x in enumerate(range(20, 1366, 78)))


def shelf_of_prizes(x, y, w, things, size=70):
    s = rect(x, y, w, 11, lin(tone(WALNUT, 0.5), tone(WALNUT, -0.4)), 2)
    step = w / len(things)
    return s + ''.join(move(drawing(what, size, stands=True), x + (i + 0.5) * step, y - size * 0.48) for i, what in enumerate(things))


def room():
    s = shell(mix(NIGHT, PLUM, 0.5), 'stripes', None, 'boards', HONEY, 'plain', back=(40, 10, 1326, 470))
    s += shelf_of_prizes(90, 236, 540, ['nesting-dolls', 'robot', 'drum', 'yo-yo', 'parrot', 'trumpet', 'top-hat'])
    s += shelf_of_prizes(736, 236, 540, ['joker', 'rabbit-face', 'violin', 'crown', 'duck', 'umbrella', 'bell'])
    s += shelf_of_prizes(90, 352, 540, ['snail', 'jack-o-lantern', 'amphora', 'telescope', 'puzzle-piece', 'balloon', 'hedgehog'])
    s += shelf_of_prizes(736, 352, 540, ['octopus', 'bouquet', 'mantelpiece-clock', 'lobster', 'candle', 'turtle', 'basket'])
    return s + awning() + glow(683, 250, 640, AMBER, 0.22, 300)


front = crate(28, 640, 150, 60, 0.16, HONEY) + crate(612, 644, 150, 56, 0.16, RUST) + crate(1190, 640, 150, 60, 0.16, TIDE)
save('prizes_search/background', 1366, 768, room())
save('prizes_search/front', 1366, 768, front)

# ---------- how it is met: an empty hook, and what hangs on it
hook = rect(-60, -62, 120, 14, lin(tone(HONEY, 0.3), tone(HONEY, -0.3)), 4) + path('M0 -50V-34Q0 -22 10 -24', stroke=metal(), stroke_width=6, stroke_linecap='round')
tag = path('M-22 6L0 -10L22 6V40H-22Z', lin(PAPER, tone(PAPER, -0.2)), stroke=tone(HONEY, -0.4), stroke_width=2) + write('3', 0, 24, 26, RUST)
save_piece('prizes_search/exhibit', 140, 150, hook + move(tag, 4, -8))
save_piece('prizes_search/exhibit_awake', 140, 170, hook + move(drawing('teddy-bear', 96), 4, 26))
