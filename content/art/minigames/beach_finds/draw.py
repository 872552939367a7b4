"""A case of cushions with labels, and what the tide has brought."""
from corners import *
from places import places

R.seed('beach_finds')

FINDS = {  # its drawing, size, turn
    'feather': ('feather', 92, 20), 'key': ('old-key', 84, -20), 'anchor': ('anchor', 84, 12), 'shell': ('spiral-shell', 84, -10),
    'boot': ('hiking-boot', 88, 8), 'coin': ('coin', 66, 0), 'pawn': ('chess-pawn', 84, 20), 'thread': ('thread', 80, -14),
    'bell': ('bell', 80, 14), 'gear': ('gear', 80, 10), 'spoon': ('spoon', 88, 24), 'die': ('game-die', 70, -12),
}  # fmt: skip


def cushion(c):
    d = 'M-84 -46Q0 -60 84 -46Q96 -50 92 -38Q80 0 92 38Q96 50 84 46Q0 58 -84 46Q-96 50 -92 38Q-80 0 -92 -38Q-96 -50 -84 -46Z'
    s = g(path(d, '#04121a', transform='translate(4 9)'), opacity=0.45, filter=blur(4))
    s += path(d, rad((0, tone(c, 0.1)), (0.5, tone(c, 0.22)), (1, tone(c, -0.35)), c=(0.45, 0.42), r=0.7), stroke=tone(c, 0.4), stroke_width=2)
    s += circ(4, 6, 40, tone(c, -0.5), 20, opacity=0.3)
    return s + ''.join(circ(x, y, 5, ball(BRASS)) for x in (-88, 88) for y in (-44, 44))


def label():
    return (
        shade_flat(264, 78, 3, 0.4, 3) + rect(-132, -39, 264, 78, lin(tone(PAPER, 0.4), PAPER, a=50), 3)
        + ''.join(circ(x, -34, 2.8, ball(RUST)) for x in (-127, 127))
    )


tray_ = wooden(1112, 428, 'felt', HONEY)
for k, (x, y) in enumerate(places('mg_beach_finds', 'cushion_?', around='tray')):
    tray_ += move(cushion((PLUM, RUST, TIDE, BRASS)[(k + k // 4) % 4]), x, y) + move(label(), x, y + 95)
save_piece('minigames/beach_finds/tray', 1232, 520, tray_)

for good, name, c in ((True, 'right', LEAF), (False, 'wrong', RUST)):
    s = rect(-86, -46, 172, 92, 'none', 20, stroke=c, stroke_width=14, filter=blur(6))
    s += rect(-86, -46, 172, 92, 'none', 20, stroke=tone(c, 0.4), stroke_width=3.5)
    s += move(circ(0, 0, 14, tone(c, -0.2), stroke=PAPER, stroke_width=2) + sign('tick' if good else 'cross', PAPER, 17), 80, -42)
    save_piece(f'minigames/beach_finds/{name}', 200, 150, s)

for name, (what, size, turn) in FINDS.items():
    save_piece(f'minigames/beach_finds/{name}', 110, 110, drawing(what, size, turn))

# What the tide leaves: a line of weed, foam and small stones.
weed = ''.join(circ(R.uniform(-510, 510), R.gauss(34, 16), R.uniform(2, 7), vary(mix(SLATE, PAPER, 0.4), 0.2), R.uniform(2, 4.5)) for _ in range(90))
weed += ''.join(leaf(R.uniform(-500, 500), R.gauss(40, 10), R.uniform(16, 40), R.uniform(-30, 210), vary(MOSS, 0.15), 0.2) for _ in range(60))
foam = [(-520 + i * 40, 62 + R.uniform(-9, 9)) for i in range(27)]
save_piece('minigames/beach_finds/rope', 1060, 170, line(foam, FOAM, 7, opacity=0.5) + line([(x, y + 7) for x, y in foam], FOAM, 2.5, opacity=0.6) + weed)

mill = ''
for i, c in enumerate((RUST, PAPER, TIDE, PAPER)):
    mill += g(
        path('M0 0L0 -56Q30 -50 34 -20Z', c, stroke=tone(c, -0.4), stroke_width=1.2)
        + path('M0 0L0 -56L12 -24Z', tone(c, -0.25)),
        transform=f'rotate({i * 90})'
    )
# a rowing boat from above, which drifts round as long as it has no anchor
hull = 'M0 -56Q27 -22 25 14Q22 44 12 54H-12Q-22 44 -25 14Q-27 -22 0 -56Z'
boat = shade_round(32) + path(hull, lin(tone(RUST, 0.35), RUST, tone(RUST, -0.4), a=0), stroke=tone(RUST, -0.6), stroke_width=2)
boat += g(path(hull, tone(RUST, -0.55)) + path('M0 -56V54M-11 -40V54M11 -40V54', stroke=tone(RUST, -0.3), stroke_width=2), transform='scale(0.8)')
boat += ''.join(rect(-w, y, 2 * w, 9, lin(tone(PAPER, 0), tone(PAPER, -0.3)), 2) for y, w in ((-20, 18), (8, 21), (32, 17)))
boat += ''.join(
    g(
        path('M14 4L52 -12', stroke=tone(PAPER, -0.25), stroke_width=4, stroke_linecap='round')
        + path('M46 -14L62 -20L60 -11L48 -7Z', tone(PAPER, -0.15)),
        transform=f'scale({x} 1)'
    )
    for x in (1, -1)
)
save_piece('minigames/beach_finds/boat', 130, 130, boat)
save_piece('minigames/beach_finds/mill', 130, 130, mill + circ(0, 0, 7, even(BRASS)))
save_piece('minigames/beach_finds/exhibit', 200, 130, g(cushion(PLUM), transform='scale(.9 .42)'))

save_piece('minigames/beach_finds/crab', 150, 120, drawing('crab', 108))  # it has been waiting for a spoon
