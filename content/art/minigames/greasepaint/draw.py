"""A make-up table: a mirror with bulbs round it, an actor without a face of his own yet, and a poster with the one he needs."""
from puppets import *

R.seed('greasepaint')


class Actor(Puppet):
    """Whoever he is, he isn't yet."""

    iris = MOSS
    brow, brow_w = '#b98a5e', 4

    def behind(self):
        return g(''.join(circ(x * 64, -6, 15, ball(self.wood), 19) for x in (-1, 1)), filter=rim(2, 6, 0.8, 0.4))

    def hat(self):  # two hairs, well looked after
        return path('M-4 -82Q-16 -106 -30 -102M5 -82Q10 -112 28 -108', stroke=UMBER, stroke_width=3.4, stroke_linecap='round')


class Powdered(Actor):
    wood, cheeks = '#f6efdf', '#e59a8c'


K = 1.7
LOOKS = {
    'brows': ''.join(path(f'M{x * 6} -36Q{x * 24} -66 {x * 60} -52Q{x * 30} -50 {x * 8} -28Z', INK) + path(f'M{x * 50} -16L{x * 62} -24M{x * 49} -8L{x * 63} -8', stroke=INK, stroke_width=3.4, stroke_linecap='round') for x in (-1, 1)),
    'moustache': g(''.join(path(f'M0 30Q{x * 26} 20 {x * 46} 36Q{x * 66} 50 {x * 78} 26Q{x * 96} 40 {x * 78} 54Q{x * 40} 70 0 42Z', lin(tone(RUST, 0.1), tone(UMBER, 0.05))) for x in (-1, 1)), filter=rim(1.6, 5, 0.7, 0.4)),
    'nose': circ(0, 16, 25, ball(RUST)) + circ(-9, 7, 6, '#fff2da', opacity=0.8),
    'hat': g(path('M-116 -50Q-88 -70 -60 -66Q-60 -126 0 -128Q60 -126 60 -66Q92 -72 116 -48Q60 -26 0 -52Q-60 -26 -116 -50Z', lin(tone(PLUM, 0.25), PLUM, tone(PLUM, -0.4))) + path('M-61 -72Q0 -50 61 -72V-86Q0 -66 -61 -86Z', BRASS), filter=rim(2, 7, 0.8, 0.4))
    + g(path('M44 -82Q110 -160 60 -196Q120 -190 118 -130Q112 -92 50 -74Z', lin('#fffaf0', FOAM, TIDE)) + path('M48 -78Q96 -120 92 -176', stroke=tone(TIDE, -0.2), stroke_width=2.4), filter=rim(1.4, 5, 0.6, 0.3)),
}
for name, who in (('head', Actor()), ('powder', Powdered())):
    save_piece(f'minigames/greasepaint/{name}', 300, 400, move(who.head('calm'), 0, 40, K))
for name, look in LOOKS.items():
    save_piece(f'minigames/greasepaint/{name}', 460, 640 if name == 'hat' else 400, move(look, 0, 40, K))
burst = [(R.uniform(0.8, 1.1) * r * math.cos(a * 0.35), r * math.sin(a * 0.35)) for a in range(18) for r in ((92, 58)[a % 2],)]
drops = ''.join(circ(R.uniform(-120, 120), R.uniform(-90, 90), R.uniform(3, 8), '#ffffff', opacity=0.85) for _ in range(26))
save_piece('minigames/greasepaint/sneeze', 280, 230, blob(burst, rad((0, '#ffffff', 0.95), (0.7, FOAM, 0.9), (1, MIST, 0.75))) + drops)

# The mirror: oval, with bulbs, and the actor's shoulders in it.
glass_ = circ(0, 0, 168, rad((0, mix(TIDE, FOAM, 0.35)), (0.7, mix(TIDE, HARBOUR, 0.5)), (1, HARBOUR)), 232)
robe = clip(
    path('M-190 250Q-170 150 -60 138L0 170L60 138Q170 150 190 250Z', lin(tone(PAPER, 0.1), tone(PAPER, -0.25)))
    + path('M-60 138L0 196L60 138L40 128L0 166L-40 128Z', RUST),
    'M-168 0A168 232 0 1 0 168 0A168 232 0 1 0 -168 0Z'
)
bulbs = ''.join(
    move(
        (halo(36, LAMP, 0.75) + circ(0, 0, 13, rad((0, '#fffdf0'), (0.6, LAMP), (1, AMBER)))),
        190 * math.cos(a * math.tau / 16), 254 * math.sin(a * math.tau / 16)
    )
    for a in range(16)
)
rim_ring = circ(0, 6, 212, '#04121a', 276, opacity=0.45, filter=blur(9))
rim_ring += circ(0, 0, 210, lin(tone(RUST, 0.1), tone(RUST, -0.45), a=50), 274)
rim_ring += circ(0, 0, 173, tone(BRASS, -0.1), 237)
save_piece('minigames/greasepaint/mirror', 520, 620, rim_ring + glass_ + robe + bulbs)

# Tools.
puff = circ(0, 26, 44, lin(tone(TIDE, 0.3), tone(TIDE, -0.3)), 20)
puff += rect(-44, 8, 88, 20, lin(tone(TIDE, 0.3), TIDE, tone(TIDE, -0.4), a=0)) + circ(0, 6, 44, tone(TIDE, 0.4), 18)
puff += circ(0, -6, 36, rad((0, '#ffffff'), (1, '#f0d9cf')), 26)
puff += path('M-10 -28Q0 -46 10 -28', stroke=RUST, stroke_width=7)
pencil_ = move(
    rect(-9, -46, 18, 78, lin(tone(PLUM, 0.4), PLUM, tone(PLUM, -0.4), a=0), 3)
    + poly([(-9, 32), (9, 32), (0, 54)], HONEY) + poly([(-3, 46), (3, 46), (0, 55)], INK)
    + rect(-9, -50, 18, 10, metal(), 3),
    0, 0, 1, 32
)
ball_ = circ(0, 0, 36, ball(RUST)) + circ(-12, -12, 9, '#fff2da', opacity=0.8) + path('M-35 4Q-60 20 -44 40M35 4Q60 20 44 40', stroke=PAPER, stroke_width=2.4)
perfume = rect(-30, -14, 60, 58, lin(tone(LEAF, 0.45), LEAF, tone(LEAF, -0.3), a=0), 14)
perfume += rect(-11, -30, 22, 18, metal(), 3) + circ(40, -26, 16, ball(PLUM))
perfume += path('M11 -24H26', stroke=BRASS, stroke_width=5) + move(drawing('blossom', 36), 0, 15)
for name, body in (
    ('tool_powder', puff), ('tool_brows', pencil_), ('tool_nose', ball_), ('tool_perfume', perfume),
    ('tool_moustache', move(LOOKS['moustache'], 0, -24, 0.55)), ('tool_hat', move(LOOKS['hat'], -6, 62, 0.5))
):
    save_piece(f'minigames/greasepaint/{name}', 120, 130, body)

# A drawer of the make-up case, seen from above, with what is in it on its label.
for name, what in (('paints', 'brush'), ('hair', 'hat')):
    d = shade_flat(132, 156, 10, 0.6, 8)
    d += rect(-64, -76, 128, 150, lin(tone(RUST, 0.15), RUST, tone(RUST, -0.35), a=50), 10)
    d += rect(-56, -68, 112, 134, 'none', 6, stroke=BRASS, stroke_width=2.4)
    icon = move(drawing('paintbrush', 70), 0, -18) if what == 'brush' else move(drawing('top-hat', 70), 0, -18)
    save_piece(f'minigames/greasepaint/{name}', 150, 180, d + icon + circ(0, 46, 15, ball(BRASS)))

# The poster: what he has to look like by eight o'clock.
full = Powdered().head('calm') + LOOKS['brows'] + LOOKS['moustache'] + LOOKS['nose'] + LOOKS['hat']
poster = shade_flat(200, 250, 3, 0.5, 5) + rect(-98, -122, 196, 244, lin('#f5e5c0', PAPER, tone(PAPER, -0.2), a=60), 2)
poster += rect(-88, -112, 176, 224, tone(TIDE, -0.25), 2) + circ(0, 20, 82, AMBER, opacity=0.75)
poster += move(full, -4, 36, 0.78)
poster += ''.join(move(sign('star', LAMP, 20), x, 94) for x in (-60, -20, 20, 60)) + move(pin(RUST), 0, -112)
save_piece('minigames/greasepaint/poster', 230, 310, move(poster, 0, 0, 1, -4))

save_piece('minigames/greasepaint/exhibit', 150, 170, move(rim_ring + glass_ + robe + bulbs, 0, 0, 0.28))
save_piece('minigames/greasepaint/exhibit_face', 110, 170, move(full, -2, 16, 0.42))
tick = path('M-9 0L-3 8L10 -9', stroke=tone(LEAF, -0.3), stroke_width=5, stroke_linecap='round', stroke_linejoin='round')
save_piece(
    'minigames/greasepaint/used', 46, 46,
    shade_round(18, 0.5) + circ(0, 0, 19, lin(PAPER, tone(PAPER, -0.2)), stroke=tone(LEAF, -0.4), stroke_width=2) + tick
)
