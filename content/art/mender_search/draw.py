"""The mender's tables: twelve things, each with a piece out of it, and the pieces.

A piece is cut from the whole picture, so that it fits. Where everything lies stands in the scene ho_mender.
"""
from rooms import *

R.seed('mender_search')

THINGS = ['teapot', 'amphora', 'mantelpiece-clock', 'nesting-dolls', 'violin', 'teddy-bear', 'bell', 'crown', 'umbrella', 'kite', 'drum', 'ringed-planet']
# where each broke: middle and reach of the piece, from the middle of the thing
BREAKS = [(34, 6, 30), (-30, -14, 30), (30, -26, 30), (26, 22, 30), (-24, 26, 30), (28, 34, 30), (-22, 14, 30), (2, 14, 28), (-34, -6, 32), (-4, -18, 28), (24, 10, 32), (-28, 14, 30)]
SIZE = 150


def jagged(x, y, r):
    points = [(x + r * R.uniform(0.72, 1.28) * math.cos(i * math.tau / 9), y + r * R.uniform(0.72, 1.28) * math.sin(i * math.tau / 9)) for i in range(9)]
    return 'M' + 'L'.join(f'{px:.1f} {py:.1f}' for px, py in points) + 'Z'


for what, (x, y, r) in zip(THINGS, BREAKS):
    name, crack = what.replace('-', '_'), jagged(x, y, r)
    whole = drawing(what, SIZE)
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
def room():
    s = shell(mix(PAPER, MOSS, 0.35), 'leaves', None, 'boards', WALNUT, 'beams', back=(-40, 40, 1406, 430))
    for x in (300, 1066):
        s += move(window(180, 190, columns=3), x, 176)
    s += move(rect(0, 0, 260, 14, lin(tone(HONEY, 0.2), tone(HONEY, -0.3)), 3), 553, 118) + ''.join(move(drawing(w, 62, 6), 584 + i * 50, 164) for i, w in enumerate(('scissors', 'paintbrush', 'hammer', 'thread', 'screwdriver')))
    s += move(hanging_lamp(60, True, MOSS, 150), 683, 0) + glow(683, 260, 560, AMBER, 0.34, 300)
    s += rect(-10, 470, 1400, 34, lin(tone(HONEY, 0.4), tone(HONEY, 0.1))) + rect(-10, 504, 1400, 20, lin(tone(HONEY, -0.1), tone(HONEY, -0.5))) + rect(-10, 524, 1400, 16, '#04121a', opacity=0.35)
    return s + ''.join(rect(x, 524, 34, 130, tube(tone(HONEY, -0.25))) for x in (90, 660, 1230))


save('mender_search/room', 1366, 768, room())
clutter = {
    1: lambda: move(jar(0, 0, 54, 70, TIDE), -560, 96) + move(books(0, 0, 120, 60), 430, 96),
    2: lambda: move(globe(34), -590, 96) + move(jar(0, 0, 44, 60, RUST), 560, 96) + move(drawing('carpentry-saw', 100, -20), -20, 176),
    3: lambda: move(books(0, 0, 90, 70), -600, 96) + move(drawing('magnet', 70, 12), 180, 170) + move(jar(0, 0, 60, 76, HONEY), 590, 96),
}
for i, things in clutter.items():
    save_piece(f'mender_search/table_{i}', 1300, 420, things())

# ---------- how it is met: a doll without its arm, and whole
save_piece('mender_search/exhibit', 150, 150, g(drawing('teddy-bear', 120), clip_path='url(#' + define('<clipPath id="ID"><path clip-rule="evenodd" d="M-90 -90H90V90H-90ZM20 -14L66 -8L60 26L24 20Z"/></clipPath>') + ')'))
save_piece('mender_search/exhibit_awake', 150, 150, drawing('teddy-bear', 120) + path('M22 -10L30 22', stroke=RUST, stroke_width=3, stroke_dasharray='5 3'))
