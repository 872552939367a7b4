"""A duel with the dark: signs of light that are the outlines of things, laid over each other.

SIGNS says what each is made of; the scene ho_signs has the same things, and where they are.
"""
from frames import wooden
from rooms import *
from hiding import *

R.seed('signs_search')

SIGNS = [['fish', 'key'], ['umbrella', 'candle'], ['teapot', 'star'], ['violin', 'bell'], ['anchor', 'crown', 'feather'], ['kite', 'snail', 'full-moon']]
DECOYS = ['lobster', 'drum', 'carrot', 'hammer', 'bouquet', 'owl']
SHADES = {  # each shelf has a colour, so that nothing stands out on it
    tone(BRASS, -0.22): 'crown bell star full-moon hourglass-done lemon candle key',
    HONEY: 'violin snail feather hammer owl turtle',
    TIDE: 'anchor umbrella fish drum duck watch',
    RUST: 'teapot kite lobster carrot bouquet alarm-clock cherries red-apple frog',
}
LAST = [['hourglass-done', 'alarm-clock', 'watch'], ['red-apple', 'cherries', 'lemon'], ['frog', 'turtle', 'duck']]
SEEN_AS = {
    'key': 'old-key, of iron', 'umbrella': 'umbrella, inside out', 'bell': 'bell, with a handle',
    'kite': 'kite, like a swallow', 'owl': 'owl, asleep', 'drum': 'drum, torn', 'hourglass-done': 'hourglass-done, on its side',
}  # fmt: skip


def on_shelf(what):
    c = next(c for c, things in SHADES.items() if what in things.split())
    return lurking(SEEN_AS.get(what, what), 92, 0, mix(c, HARBOUR, 0.15), 0.5 if c != RUST else 0.3, side=0.5)


def outline(what, c, thick=1.6, soft=0.0):
    """Only its edge, as chalk that glows."""
    steps = f'<feMorphology in="SourceAlpha" operator="dilate" radius="{thick}" result="wide"/><feComposite in="wide" in2="SourceAlpha" operator="out"/>'
    steps += (f'<feGaussianBlur stdDeviation="{soft}"/>' if soft else '') + f'<feColorMatrix values="{as_colour(c, "0 0 0 1 0")}"/>'
    return g(look(SEEN_AS.get(what, what)), transform='scale(3) translate(-16 -16)', filter=filt(steps))


for sign_ in SIGNS:
    for what in sign_:
        name = what.replace('-', '_')
        save_piece(f'signs_search/{name}', 116, 116, on_shelf(what))
        save_piece(f'signs_search/{name}_light', 140, 140, glow(0, 0, 66, LAMP, 0.8, mode='normal') + outline(what, LAMP, 1.2))
        save_piece(f'signs_search/{name}_line', 120, 120, outline(what, MIST, 0.9))
        save_piece(f'signs_search/{name}_lit', 120, 120, outline(what, AMBER, 1.4, 0.8) + outline(what, LAMP, 0.9))
for what in DECOYS + [thing for task in LAST for thing in task]:
    save_piece(f'signs_search/{what.replace("-", "_")}', 116, 116, on_shelf(what))


def case(w, others, *rows):
    """Two deep shelves over drawers, open and full: what the duel needs stands before the rest, on -197 and -47."""
    c = mix(WALNUT, NIGHT, 0.25)
    s = cast(6, 0, w * 0.56, 14, 0.8) + rect(-w / 2, -354, w, 354, lin(tone(c, 0.15), c, tone(c, -0.4), a=15), 4)
    s += rect(-w / 2 + 14, -336, w - 28, 290, mix(INK, c, 0.2))
    for y, kinds in zip((-197, -47), rows):
        s += g(move(curios(w - 44, 92, kinds), -w / 2 + 22, y - 10), opacity=0.42) + rect(-w / 2 + 14, y - 138, w - 28, 54, lin((0, INK, 0.8), (1, INK, 0)))
        s += poly([(-w / 2 + 22, y - 14), (w / 2 - 22, y - 14), (w / 2 - 10, y), (-w / 2 + 10, y)], tone(c, -0.15))
        s += rect(-w / 2 + 8, y, w - 16, 10, lin(tone(c, 0.5), tone(c, -0.3)), 2)
        s += rect(-w / 2 + 26, y - 44, w - 52, 34, lin(tone(c, 0.2), tone(c, -0.3)), 3)
        s += ''.join(rect(-w / 2 + 26 + i * (w - 52) / 5, y - 44, 2, 34, tone(c, -0.5)) for i in range(1, 5))
        s += ''.join(
            move(
                lurking(what, 74, turn, mix(shade, HARBOUR, 0.2), 0.6, side=0.5), -w / 2 + 62 + i * 49,
                y - 36 - (34 if i % 2 == 0 else 0)
            )
            for i, what, turn, shade in others.pop(0)
        )
    s += rect(-w / 2 - 10, -364, w + 20, 18, lin(tone(c, 0.5), c, tone(c, -0.4)), 3) + rect(-w / 2 - 6, -8, w + 12, 10, lin(tone(c, 0.1), tone(c, -0.5)), 2)
    return (
        s
        + ''.join(
            panelled(-w / 2 + 10 + i * (w - 20) / 3 + 3, -34, (w - 20) / 3 - 6, 24, c, 4)
            + knob(-w / 2 + 10 + (i + 0.5) * (w - 20) / 3, -22, 3)
            for i in range(3)
        )
    )


def magic_circle():
    """Chalked on the floor."""
    rings = ''.join(
        circ(0, 0, r, 'none', r * 0.17, stroke=MIST, stroke_width=w, **more)
        for r, w, more in ((330, 3, {}), (306, 1.6, {'stroke_dasharray': '10 8'}), (200, 2.4, {}))
    )
    signs = ''.join(g(move(sign(SIGNS_[i % 5], MIST, 34), 253 * math.cos(i * math.tau / 10), 43 * math.sin(i * math.tau / 10)), opacity=1) for i in range(10))
    return g(rings + signs, opacity=0.34)


SIGNS_ = ['star', 'moon', 'eye', 'sun', 'drop']


def room():
    s = shell(mix(INK, HARBOUR, 0.42), 'stone', None, 'flags', mix(SLATE, NIGHT, 0.6), 'plain', back=(60, 20, 1306, 540))
    s += ''.join(
        g(move(sign(R.choice(SIGNS_), MIST, R.uniform(26, 46)), x, y, 1, R.uniform(-20, 20)), opacity=0.2)
        for x, y in ((150, 80), (474, 150), (486, 300), (884, 142), (890, 306), (1222, 84), (210, 140), (1150, 146))
    )
    s += move(magic_circle(), 683, 606)
    s += move(
        case(
            372, [[(2, 'trophy, upset', 0, BRASS), (5, 'honey-pot', 0, BRASS)], [(2, 'amphora', 0, WALNUT)]],
            'books jar box bust', 'books jar globe jar'
        ),
        262, 556
    )
    s += move(
        case(
            372,
            [
                [(2, 'top-hat, crushed', 0, TIDE), (5, 'gem-stone', 0, TIDE)],
                [(0, 'mushroom, picked', 0, RUST), (5, 'magnet', 30, RUST)]
            ],
            'jar books shell gem', 'books box jar marble'
        ),
        1104, 556
    )
    s += move(table(400, 92, mix(WALNUT, NIGHT, 0.2), PLUM), 683, 574)
    s += company(
        [
            ('books', 622, 432, 80, 0, PLUM, 0.5), ('scroll', 796, 434, 76, 10, PLUM, 0.5),
            ('wine-glass', 850, 430, 72, 0, PLUM, 0.5), ('bone', 516, 452, 66, 14, PLUM, 0.3)
        ]
    )
    frame_ = circ(683, 210, 134, lin(INK, NIGHT))
    frame_ += circ(683, 210, 134, 'none', stroke=tone(BRASS, -0.3), stroke_width=7)
    frame_ += circ(683, 210, 124, 'none', stroke=BRASS, stroke_width=1.6, stroke_dasharray='4 9')
    return s + frame_ + glow(683, 210, 300, TIDE, 0.34) + glow(683, 520, 420, TIDE, 0.2, 160)


save('signs_search/background', 1366, 768, room())
wick = rect(-8, -6, 16, 36, lin(PAPER, tone(PAPER, -0.35), a=0), 3)
save_piece('signs_search/candle_heart', 90, 90, move(wick, 0, 4) + flame_at(0, -4, 1.2))
dark = circ(0, 0, 20, rad((0, mix(PLUM, INK, 0.4)), (1, INK))) + circ(-7, -3, 3.4, LAMP) + circ(7, -3, 3.4, LAMP)
dark += path('M-7 8Q0 12 7 8', stroke=LAMP, stroke_width=2)
save_piece('signs_search/dark_heart', 56, 56, dark)
save_piece('signs_search/clock', 160, 70, rect(-74, -28, 148, 56, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.5)), 12, stroke=BRASS, stroke_width=3))

# The end: it was only a small dark, and now it has a candle, too.
small_dark = circ(0, 20, 56, rad((0, mix(PLUM, INK, 0.25)), (1, INK)))
small_dark += ''.join(circ(x, 8, 9, LAMP) + circ(x + 2, 9, 4, INK) for x in (-19, 19))
small_dark += path('M-18 30Q0 48 18 30', stroke=LAMP, stroke_width=4, stroke_linecap='round')
small_dark += move(rect(-8, -6, 16, 42, lin(PAPER, tone(PAPER, -0.35), a=0), 3) + flame_at(0, -6, 1.4), 58, 34) + circ(52, 50, 12, mix(PLUM, INK, 0.3))
save_piece('signs_search/ending', 320, 300, glow(40, 10, 116, AMBER, 0.8, mode='normal') + small_dark)

# ---------- how it is met: a slate that is dark, and one that glows
board_ = wooden(104, 84, 'slate', WALNUT)
save_piece('signs_search/exhibit', 190, 170, move(board_, 0, 0, 0.8))
save_piece('signs_search/exhibit_awake', 190, 170, move(board_, 0, 0, 0.8) + g(outline('fish', LAMP, 1.2) + outline('key', AMBER, 1.2), transform='scale(.62)'))
