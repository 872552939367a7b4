"""A duel with the dark: signs of light that are the outlines of things, laid over each other.

SIGNS says what each is made of; the scene ho_signs has the same things, and where they are.
"""
from frames import wooden
from rooms import *
from things import flat

R.seed('signs_search')

SIGNS = [['fish', 'key'], ['umbrella', 'candle'], ['teapot', 'star'], ['violin', 'bell'], ['anchor', 'crown', 'feather'], ['kite', 'snail', 'full-moon']]
DECOYS = ['lobster', 'drum', 'carrot', 'hammer', 'bouquet', 'owl']
LAST = [['hourglass-done', 'alarm-clock', 'watch'], ['red-apple', 'cherries', 'lemon'], ['frog', 'turtle', 'duck']]


def outline(what, c, thick=1.6, soft=0.0):
    """Only its edge, as chalk that glows."""
    steps = f'<feMorphology in="SourceAlpha" operator="dilate" radius="{thick}" result="wide"/><feComposite in="wide" in2="SourceAlpha" operator="out"/>'
    steps += (f'<feGaussianBlur stdDeviation="{soft}"/>' if soft else '') + f'<feColorMatrix values="{as_colour(c, "0 0 0 1 0")}"/>'
    return g(flat(what), transform='scale(3) translate(-16 -16)', filter=filt(steps))


for sign_ in SIGNS:
    for what in sign_:
        name = what.replace('-', '_')
        save_piece(f'signs_search/{name}', 116, 116, drawing(what, 92))
        save_piece(f'signs_search/{name}_light', 140, 140, glow(0, 0, 66, LAMP, 0.8, mode='normal') + outline(what, LAMP, 1.2))
        save_piece(f'signs_search/{name}_line', 120, 120, outline(what, MIST, 0.9))
        save_piece(f'signs_search/{name}_lit', 120, 120, outline(what, AMBER, 1.4, 0.8) + outline(what, LAMP, 0.9))
for what in DECOYS + [thing for task in LAST for thing in task]:
    save_piece(f'signs_search/{what.replace("-", "_")}', 116, 116, drawing(what, 92))


def room():
    s = shell(mix(INK, HARBOUR, 0.42), 'stone', None, 'flags', mix(SLATE, NIGHT, 0.6), 'plain', back=(60, 20, 1306, 540))
    for x, y, w in ((96, 320, 330), (940, 320, 330), (150, 470, 300), (916, 470, 300), (480, 470, 400)):
        s += rect(x, y, w, 12, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.6)), 2) + ''.join(path(f'M{u} {y + 12}V{y + 34}L{u + 20} {y + 12}Z', tone(WALNUT, -0.5)) for u in (x + 20, x + w - 44))
    chalk_ = [(R.uniform(120, 1240), R.uniform(40, 300)) for _ in range(12)]
    s += ''.join(g(move(sign(R.choice(['star', 'moon', 'eye', 'sun', 'drop']), MIST, R.uniform(22, 44)), x, y, 1, R.uniform(-20, 20)), opacity=0.16) for x, y in chalk_)
    frame_ = circ(683, 210, 134, lin(INK, NIGHT)) + circ(683, 210, 134, 'none', stroke=tone(BRASS, -0.3), stroke_width=7) + circ(683, 210, 124, 'none', stroke=BRASS, stroke_width=1.6, stroke_dasharray='4 9')
    return s + frame_ + glow(683, 210, 260, TIDE, 0.3)


save('signs_search/background', 1366, 768, room())
wick = rect(-8, -6, 16, 36, lin(PAPER, tone(PAPER, -0.35), a=0), 3)
save_piece('signs_search/candle_heart', 50, 90, move(wick, 0, 4) + flame_at(0, -4, 1.2))
dark = circ(0, 0, 20, rad((0, mix(PLUM, INK, 0.4)), (1, INK))) + circ(-7, -3, 3.4, LAMP) + circ(7, -3, 3.4, LAMP) + path('M-7 8Q0 12 7 8', stroke=LAMP, stroke_width=2)
save_piece('signs_search/dark_heart', 56, 56, dark)
save_piece('signs_search/clock', 160, 70, rect(-74, -28, 148, 56, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.5)), 12, stroke=BRASS, stroke_width=3))

# ---------- how it is met: a slate that is dark, and one that glows
board_ = wooden(104, 84, 'slate', WALNUT)
save_piece('signs_search/exhibit', 190, 170, move(board_, 0, 0, 0.8))
save_piece('signs_search/exhibit_awake', 190, 170, move(board_, 0, 0, 0.8) + g(outline('fish', LAMP, 1.2) + outline('key', AMBER, 1.2), transform='scale(.62)'))
