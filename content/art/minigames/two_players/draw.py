"""Costumes for two: somebody is the front, somebody else the back. They were hung up in halves, and not by friends."""
from corners import *

R.seed('two_players')
SIZE = 190
BEASTS = [('horse', 'fish'), ('rabbit', 'snail'), ('elephant', 'rooster'), ('cat', 'dog')]


def half(what, is_front):
    """One end of a costume, with the seam where the other one is buttoned on."""
    side = -1 if is_front else 1
    outline = f'M0 -110H{side * 120}V110H0Z'
    return clip(drawing(what, SIZE), outline) + ''.join(circ(side * 7, y, 4, ball(BRASS)) for y in (-28, 0, 28))


for front, back in BEASTS:
    for what, is_front in ((front, True), (back, False)):
        save_piece(f'minigames/two_players/{what}', 110, 200, move(half(what, is_front), 50 if is_front else -50, 0))
    save_piece(f'minigames/two_players/{front}_{back}', 220, 200, half(front, True) + half(back, False))

# A dummy of wire for each, a label that hangs with its face to the wall, and its other side.
wire_ = circ(0, 92, 108, lin(tone(WALNUT, 0.3), tone(WALNUT, -0.35)), 16)
wire_ += ''.join(rect(x - 4, 40, 8, 52, metal()) for x in (-46, 46))
wire_ += circ(0, 0, 92, 'none', 48, stroke=tone(BRASS, -0.1), stroke_width=4, opacity=0.8)
wire_ += ''.join(
    circ(x, 0, 16, 'none', 46, stroke=tone(BRASS, -0.2), stroke_width=2.6, opacity=0.7)
    for x in (-46, 0, 46)
)
wire_ += path('M0 -84V84', stroke=PAPER, stroke_width=3, stroke_dasharray='7 7', opacity=0.8)
save_piece('minigames/two_players/stand', 240, 230, wire_)
for name, c in (('label_back', HONEY), ('label', PAPER)):
    l = shade_flat(246, 62, 8, 0.5, 4)
    l += path('M-122 0L-100 -32H122V32H-100Z', lin(tone(c, 0.25), c, tone(c, -0.15), a=40)) + circ(-100, 0, 7, INK)
    l += path('M-100 0Q-112 -30 -90 -46', stroke=RUST, stroke_width=3)
    save_piece(
        f'minigames/two_players/{name}', 264, 100,
        l
        + (
            path(
                'M-30 8A28 20 0 1 1 28 12M14 6L30 14L38 -2', stroke=UMBER, stroke_width=5, stroke_linecap='round'
            ) if c == HONEY else ''
        )
    )
save_piece('minigames/two_players/spot', 300, 260, halo(140, LAMP, 0.5))

wall = shade_flat(800, 560, 10, 0.7, 12) + rect(-394, -274, 788, 548, lin(tone(WALNUT, 0.25), tone(WALNUT, -0.35)), 12)
wall += rect(-374, -254, 748, 508, lin(mix(PLUM, NIGHT, 0.3), mix(HARBOUR, PLUM, 0.5)), 5)
wall += ''.join(rect(x, -254, 12, 508, tone(PLUM, 0.2), opacity=0.18) for x in range(-370, 370, 44))
wall += rect(-374, -6, 748, 14, lin(tone(WALNUT, 0.5), WALNUT, tone(WALNUT, -0.4)))
wall += rect(-374, 244, 748, 12, lin(tone(WALNUT, 0.5), WALNUT))
save_piece('minigames/two_players/wall', 830, 600, wall)
save_piece('minigames/two_players/exhibit', 150, 130, move(half('elephant', True) + half('rooster', False), 0, 0, 0.62))
