"""A letter without a word on it. Over the light its watermark comes out."""
from frames import plate, sunk
from places import places
from scraps import *

R.seed('blank_letter')
W, H = 380, 470


def watermark():
    """Drawn in paler paper, with a darker edge: a ship that comes home, by the moon and the lighthouse."""
    s = ''.join(f'M{-W / 2 + d} {-H / 2 + d}H{W / 2 - d}V{H / 2 - d}H{-W / 2 + d}Z' for d in (16, 25))
    s += 'M-120 -176a34 34 0 1 0 30 48a28 28 0 0 1 -30 -48Z'  # moon
    s += ''.join(f'M{x} {y}q12 -14 22 -1q12 -13 24 1' for x, y in ((58, -178), (104, -150), (26, -140)))  # gulls
    s += 'M-84 70H92L70 112H-58ZM-2 70V-118M-10 -106Q-92 -30 -86 56H-10ZM8 -96Q84 -24 80 56H8ZM-2 -118L30 -108L-2 -98Z'  # ship
    s += 'M118 112V30L124 -28H148L154 30V112M120 -28H152M126 -28V-52H146V-28M122 -52L136 -70L150 -52ZM119 20H153M118 62H154'  # light
    for row in range(4):
        y = 126 + row * 22
        s += f'M{-158 + (row % 2) * 14} {y}' + 'q11 -13 22 0t22 0' * 6
    s += 'M-142 -60l10 -4l4 -10l4 10l10 4l-10 4l-4 10l-4 -10ZM-60 -150l7 -3l3 -7l3 7l7 3l-7 3l-3 7l-3 -7ZM-150 30l7 -3l3 -7l3 7l7 3l-7 3l-3 7l-3 -7Z'
    a = dict(stroke_linejoin='round', stroke_linecap='round')
    return path(s, stroke='#b87c3a', stroke_width=8, opacity=0.7, **a) + path(s, stroke='#fffdf0', stroke_width=4.4, **a)


def sheet(lit):
    grain_ = grain(0.012, 0.016, 0.1, 0.1, 5, '#7a4a20')
    s = rect(-W / 2, -H / 2, W, H, lin(tone(PAPER, 0.3), tone(PAPER, 0.05), tone(PAPER, -0.12), a=60), filter=grain_)
    folds = crease(-W / 2, 0, W / 2, 0, 0.7) + crease(0, -H / 2, 0, H / 2, 0.5)
    if not lit:
        return s + folds
    return (
        rect(-W / 2, -H / 2, W, H, rad((0, '#fff3c8'), (0.6, '#ffe3a0'), (1, '#f4c878'), r=0.75))
        + threads(
            [[(-W / 2, y), (0, y + R.uniform(-2, 2)), (W / 2, y)] for y in range(-230, 235, 9)], '#e0b064', 1,
            opacity=0.35
        )
        + g(folds, opacity=0.5) + watermark()
    )


table = plate(W + 70, H + 50, 'dark', BRASS)
table += rect(
    -W / 2 - 35, -H / 2 - 25, W + 70, H + 50,
    rad((0, '#fffbe2'), (0.45, '#ffeab0'), (0.8, '#f2bf6a'), (1, '#a8682e'), r=0.72)
)
table += sunk(W + 70, H + 50, 0, 9)
table += rect(-W / 2, -H / 2, W, H, 'none', stroke='#c08a48', stroke_width=2, stroke_dasharray='10 8', opacity=0.6)
save_piece('minigames/blank_letter/light', W + 150, H + 130, table)
plain, shining = sheet(False), sheet(True)
for i, (place, outline) in enumerate(tear(places('mg_blank_letter', 'place_?', around='light'), W, H, 1.6), 1):
    save_piece(f'minigames/blank_letter/scrap_{i}', 220, 220, scrap(plain, place, outline, thick=3))
    save_piece(
        f'minigames/blank_letter/scrap_{i}_lit', 220, 220,
        move(
            path(f'M{pts(outline)}Z', '#fffbe8', stroke='#fffbe8', stroke_width=3) + clip(shining, f'M{pts(outline)}Z'),
            -place[0], -place[1]
        )
    )
save_piece('minigames/blank_letter/letter', W + 20, H + 20, shining + rect(-W / 2, -H / 2, W, H, '#fff3c8', opacity=0.35))

pegs = ''.join(rect(x - 5, -H / 2 - 16, 10, 44, lin(tone(HONEY, 0.3), tone(HONEY, -0.3), a=0), 2) for x in (-110, 110))
for lit, name in ((plain, 'exhibit'), (shining, 'exhibit_lit')):
    save_piece(f'minigames/blank_letter/{name}', 112, 140, g(lit + pegs, transform='scale(.26)'))
