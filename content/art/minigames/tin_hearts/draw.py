"""Tin toys with an open chest, and their hearts: a rivet for every foot and every eye."""
from corners import *
from places import places

R.seed('tin_hearts')

TOYS = [  # eyes, feet, colour, its body, what it has on its head
    (1, 1, BRASS, 'bell', 'spring'),
    (2, 4, TIDE, 'box', 'ears'),
    (3, 1, MOSS, 'egg', 'tuft'),
    (2, 6, PLUM, 'box', 'spring'),
    (1, 2, HARBOUR, 'egg', 'ears'),
    (4, 5, HONEY, 'bell', 'tuft'),
    (2, 3, SLATE, 'bell', 'ears'),
    (3, 4, mix(TIDE, MOSS, 0.5), 'egg', 'spring'),
]
BODIES = {
    'box': 'M-66 -66Q-66 -80 -52 -80H52Q66 -80 66 -66V62Q66 70 56 70H-56Q-66 70 -66 62Z',
    'egg': 'M0 -88C46 -88 74 -28 72 22Q68 70 0 70Q-68 70 -72 22C-74 -28 -46 -88 0 -88Z',
    'bell': 'M0 -88Q48 -86 52 -40Q54 24 76 56Q76 70 62 70H-62Q-76 70 -76 56Q-54 24 -52 -40Q-48 -86 0 -88Z',
}
HEART = 'M0 40C-58 6 -46 -38 -20 -36Q-5 -34 0 -17Q5 -34 20 -36C46 -38 58 6 0 40Z'
ROWS = {1: [1], 2: [2], 3: [2, 1], 4: [3, 1], 5: [3, 2], 6: [3, 2, 1]}  # of feet


def on_head(what, c):
    if what == 'ears':
        return ''.join(
            g(
                path(
                    'M24 -70L58 -108L56 -52Z', lin(tone(c, 0.3), tone(c, -0.3)), stroke=tone(c, -0.55), stroke_width=1.4
                ),
                transform=f'scale({s} 1)'
            )
            for s in (-1, 1)
        )
    if what == 'spring':
        return path('M0 -80q-14 -5 0 -8q14 -3 0 -8q-14 -4 0 -8', stroke=metal(), stroke_width=3.4) + circ(0, -108, 8, ball(RUST))
    return ''.join(leaf(0, -80, 34, a, tone(RUST, 0.15), 0.4) for a in (-120, -90, -60))


def toy(eyes, feet, c, body, head):
    s = cast(0, 90, 84, 11, 0.75)
    for i in range(feet):
        x = (i - (feet - 1) / 2) * min(34, 132 / feet)
        w = min(13, 52 / feet)
        s += rect(x - 3, 62, 6, 22, tube(SLATE))
        s += path(
            f'M{x - w} 92Q{x - w} 78 {x} 78Q{x + w} 78 {x + w} 92Z', ball(tone(RUST, -0.05)), stroke=tone(RUST, -0.6),
            stroke_width=1.2
        )
    s += move(circ(0, 0, 10, 'none', stroke=metal(), stroke_width=6) + rect(-22, -4, 14, 8, metal()), 84, 6)  # its key
    s += on_head(head, c) + path(BODIES[body], lin(tone(c, 0.42), tone(c, 0.05), tone(c, -0.42), a=25), stroke=tone(c, -0.55), stroke_width=2)
    s += path('M-44 -52Q-36 -76 -10 -78', stroke='#fff6dc', stroke_width=5, stroke_linecap='round', opacity=0.4)
    for i in range(eyes):
        x = (i - (eyes - 1) / 2) * (25 if eyes > 2 else 34)
        r = 10.5 if eyes > 2 else 13
        s += circ(x, -54, r, '#fff6e0', stroke=tone(c, -0.6), stroke_width=1.8) + circ(x + 2, -52, r * 0.46, INK) + circ(x, -55, r * 0.16, '#fff')
    for x, y in ((-54, 56), (54, 56)):
        s += put(screw(3.2), x, y)
    hole = path(HEART, lin(INK, NIGHT, a=60), transform='scale(1.1)', stroke=lin(tone(c, -0.7), tone(c, 0.6), a=60), stroke_width=3)
    return s + move(hole, 0, 10)


def heart(eyes, feet):
    """Its rivets look at one, or shine like a polished boot: nobody has to add them up."""
    s = g(path(HEART, '#04121a'), transform='translate(3 6)', opacity=0.45, filter=blur(3))
    s += path(HEART, rad((0, tone(RUST, 0.5)), (0.55, RUST), (1, tone(RUST, -0.42)), c=(0.36, 0.28), r=0.8), stroke=tone(RUST, -0.6), stroke_width=1.6)
    for i in range(eyes):
        x = (i - (eyes - 1) / 2) * 16.5
        s += circ(x + 0.8, -14.6, 7.4, tone(RUST, -0.7), opacity=0.7) + circ(x, -16, 7, '#fff6e0') + circ(x + 0.8, -15.2, 3.2, INK)
    for j, n in enumerate(ROWS[feet]):
        for i in range(n):
            x, y = (i - (n - 1) / 2) * 15, 1 + j * 12.5
            s += circ(x + 0.8, y + 1.6, 5.4, tone(RUST, -0.7), opacity=0.7) + circ(x, y, 5, ball(LAMP))
    return s


shelf_ = ''
for i, (x, y) in enumerate(places('mg_tin_hearts', 'slot_?', around='shelf')):
    if i % 4 == 0:
        shelf_ += rect(-500, y + 84, 1000, 14, '#04121a', opacity=0.45)
        shelf_ += rect(-508, y + 76, 1016, 18, lin(tone(WALNUT, 0.4), WALNUT, tone(WALNUT, -0.4)), 3)
        shelf_ += fibres(-506, y + 78, 1012, 14, WALNUT)
    shelf_ += move(toy(*TOYS[i]), x, y - 10)
save_piece('minigames/tin_hearts/shelf', 1100, 620, shelf_)
for i, (eyes, feet, *_) in enumerate(TOYS, 1):
    save_piece(f'minigames/tin_hearts/heart_{i}', 104, 104, heart(eyes, feet))
save_piece('minigames/tin_hearts/light', 130, 130, path(HEART, stroke=AMBER, stroke_width=12, filter=blur(5)) + path(HEART, stroke=LAMP, stroke_width=3.5))
save_piece('minigames/tin_hearts/toy', 220, 230, toy(*TOYS[1]) + move(heart(2, 4), 0, 10))
save_piece('minigames/tin_hearts/other_toy', 220, 230, toy(*TOYS[7]) + move(heart(3, 4), 0, 10))
