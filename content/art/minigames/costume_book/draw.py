"""A picture book of plays from which the props were cut out, though everybody on its pages goes on as if they were there."""
from puppets import *

R.seed('costume_book')
W, H = 520, 430


def who(name, look, x, y, k=0.62, turn=0):
    return move(COMPANY[name].whole(look), x, y, k, turn)


def page(sky, ground_, body, low=130):
    """One scene in ink and wash."""
    s = rect(-W / 2, -H / 2, W, H, lin(tone(sky, 0.35), sky))
    s += blob(
        [(-W / 2 - 20, low), (-120, low - 12), (60, low + 8), (W / 2 + 20, low - 6), (W / 2 + 20, H), (-W / 2 - 20, H)],
        lin(tone(ground_, 0.1), tone(ground_, -0.3))
    )
    return clip(s + body, f'M{-W / 2} {-H / 2}H{W / 2}V{H / 2}H{-W / 2}Z') + rect(-W / 2, -H / 2, W, H, 'none', 3, stroke=tone(UMBER, 0.1), stroke_width=3)


def on_page(body):
    return clip(body, f'M{2 - W / 2} {2 - H / 2}H{W / 2 - 2}V{H / 2 - 2}H{2 - W / 2}Z')


def shadow_under(x, y, r):
    return circ(x, y, r, '#04121a', r * 0.2, opacity=0.4, filter=blur(4))


roofs = ''.join(
    rect(x, 130 - h, 74, h + 90, tone(MIST, -0.1 - i % 2 * 0.15))
    + poly([(x - 8, 132 - h), (x + 37, 90 - h), (x + 82, 132 - h)], tone(RUST, -0.1 * (i % 3)))
    for i, (x, h) in enumerate(((-260, 30), (-176, 6), (-90, 36), (0, 0), (92, 28), (178, 8)))
)
rain = threads(
    [
        [(x, y), (x - 6, y + 26)]
        for x in range(-250, 262, 22)
        for y in range(-210, 150, 44) if not (-76 < x < 92 and y > -70)
    ],
    '#dff1f4', 2.4, opacity=0.8
)
puddles = ''.join(circ(x, y, r, mix(TIDE, FOAM, 0.3), r * 0.22, opacity=0.8) for x, y, r in ((-180, 166, 54), (180, 176, 60)))
table = rect(40, 54, 170, 16, lin(tone(WALNUT, 0.4), WALNUT), 5) + rect(62, 68, 13, 106, WALNUT)
table += rect(176, 68, 13, 106, WALNUT) + move(drawing('teapot', 72), 158, 20)
table += move(drawing('teacup-without-handle', 44), 84, 34)
shelf_ = rect(60, -170, 170, 350, lin(tone(WALNUT, 0.2), tone(WALNUT, -0.3), a=0), 4)
shelf_ += ''.join(rect(72, y, 146, 72, tone(WALNUT, -0.55)) for y in (-156, -72, 12, 96))
shelf_ += move(drawing('jar', 54), 104, -116) + move(drawing('cookie', 40), 168, -104)
shelf_ += move(drawing('books', 62), 144, -32) + move(drawing('books', 62), 120, 52)
shelf_ += move(drawing('mouse', 44), 160, 144)
quay = rect(-260, 92, 250, 140, lin(tone(SLATE, 0.2), tone(SLATE, -0.3)))
quay += threads(
    [[(-260, 128), (-10, 128)], [(-260, 164), (-10, 164)], [(-180, 94), (-180, 128)], [(-90, 128), (-90, 164)]],
    tone(SLATE, -0.5), 3
)
iron = ''.join(
    move(drawing(k, size), x, y, 1, a)
    for k, size, x, y, a in (
        ('old-key', 54, 214, -70, 20), ('spoon', 58, 222, 26, -30), ('scissors', 56, 210, 106, 60),
        ('coin', 38, 150, -124, 0), ('nut-and-bolt', 48, 140, 164, 10), ('bell', 50, 66, -160, -30)
    )
)
pull = threads(
    [
        [(x, y), (x + (76 - x) * 0.28, y + (32 - y) * 0.28)]
        for x, y in ((184, -52), (190, 26), (182, 90), (138, -98), (128, 136), (64, -126))
    ],
    PAPER, 3
)
rings = ''.join(circ(100, 160, r, 'none', r * 0.28, stroke=FOAM, stroke_width=3, opacity=0.7) for r in (22, 48, 78))
stick = path('M30 -40V128Q30 146 17 146Q6 146 6 134', stroke='#6f5d55', stroke_width=8, stroke_linecap='round')


def held(name, size, turn=0, upto=99, **a):
    """A prop as it lies on its page; what is below `upto` its owner has kept."""
    return clip(move(drawing(name, size, **a), 0, 0, 1, turn), f'M-99 -99H99V{upto}H-99Z')


PAGES = {
    # what was cut out, where it was, the rest of the picture, and who goes on before the gap
    'balloon': (held('balloon', 170), 100, -106, page(mix(TIDE, MIST, 0.5), SLATE, roofs, 176),
                who('rumble', 'glad', -12, 74, 0.56) + path('M57 -34Q66 0 52 62', stroke='#8f8d92', stroke_width=5, stroke_linecap='round')),
    'umbrella': (held('umbrella', 184, upto=30), 30, -66, page(mix(SLATE, HARBOUR, 0.4), MOSS, puddles + rain, 130),
                 stick + who('berta', 'calm', -30, 150, 0.45)),
    'chair': (held('chair', 170), -96, 104, page(mix(HONEY, PAPER, 0.5), RUST, shadow_under(-96, 184, 74) + table, 150),
              who('admiral', 'speaks', -96, 48, 0.56)),
    'ladder': (held('ladder', 176), -70, 102, page(mix(PLUM, PAPER, 0.6), WALNUT, shadow_under(-60, 186, 60) + shelf_, 168),
               who('tam', 'glad', -50, -20, 0.5)),
    'fishing-pole': (held('fishing-pole', 172, flip=True), 28, -52, page(mix(AMBER, PAPER, 0.45), TIDE, rings + quay + move(drawing('cat', 92, flip=True), -206, 58), 120),
                     who('dumble', 'sad', -82, 28, 0.6)),
    'magnet': (held('magnet', 130, -90), 36, 56, page(mix(MOSS, PAPER, 0.5), HONEY, pull + iron, 150), who('snap', 'glad', -100, 80, 0.66)),
}
# Somebody was careful with the scissors, and cut as much round each; only the paper behind it shows.
edge = [(R.uniform(84, 98) * math.cos(a * 0.5236), R.uniform(84, 98) * math.sin(a * 0.5236)) for a in range(12)]
for name, (prop, x, y, body, front) in PAGES.items():
    gap = poly(edge, lin(tone(PAPER, 0.25), PAPER), stroke=tone(PAPER, -0.4), stroke_width=2)
    save_piece(f'minigames/costume_book/page_{name}', 540, 450, body + on_page(move(gap, x, y) + front))
    save_piece(f'minigames/costume_book/whole_{name}', 540, 450, body + on_page(move(prop, x, y) + front))
    save_piece(f'minigames/costume_book/act_{name}', 324, 280, move(move(prop, x, y) + front, 0, 0, 0.6))  # for the last bow
    save_piece(
        f'minigames/costume_book/{name}', 216, 216,
        poly([(u, v + 4) for u, v in edge], '#04121a', opacity=0.4, filter=blur(4))
        + poly(edge, lin(tone(PAPER, 0.3), tone(PAPER, 0.05)), stroke=tone(PAPER, -0.3), stroke_width=1.6)
        + drawing(name, 134)
    )

# When nothing is missing any more, all come before the footlights.
stage = rect(-W / 2, -H / 2, W, H, rad((0, '#ffe6ac', 0.55), (1, '#ffe6ac', 0), c=(0.5, 0.6), r=0.6))
stage += ''.join(circ(x, 196, 15, rad((0, '#fff3c8', 1), (0.5, AMBER, 0.8), (1, AMBER, 0)), 11) for x in range(-225, 226, 50))
save_piece('minigames/costume_book/bow', 540, 450, page(mix(PLUM, HARBOUR, 0.4), HONEY, stage, 100))

cover = shade_flat(640, 560, 12, 0.7, 12)
cover += rect(-316, -276, 632, 552, lin(tone(PLUM, 0.1), PLUM, tone(PLUM, -0.4), a=50), 12)
cover += ''.join(
    rect(-298 + i * 2, -258 + i * 2, 596 - i * 2, 520 - i * 3, tone(PAPER, -0.2 + i * 0.08), 4)
    for i in range(4)
)
cover += rect(-290, -252, 584, 508, lin('#fbf0d4', PAPER, a=30), 4) + rect(-290, -252, 40, 508, lin((0, UMBER, 0.4), (1, UMBER, 0), a=0))
save_piece('minigames/costume_book/book', 680, 600, cover)
for i, c in enumerate((RUST, AMBER, MOSS, TIDE, HONEY, PLUM)):
    ribbon = path('M-44 -30H34L46 0L34 30H-44Z', lin(tone(c, 0.25), c, tone(c, -0.25)))
    save_piece(
        f'minigames/costume_book/tab_{i + 1}', 104, 74,
        g(ribbon, filter=rim(1.4, 4, 0.6, 0.35))
        + move(sign(('sun', 'wave', 'star', 'moon', 'fish', 'light')[i], ink_on(c), 30), -4, 0)
    )
save_piece('minigames/costume_book/exhibit', 170, 150, move(cover + PAGES['umbrella'][3] + PAGES['umbrella'][4], 0, 0, 0.25))
save_piece('minigames/costume_book/exhibit_prop', 70, 70, drawing('umbrella', 54))
