"""A sky full of people behind a smoked pane. Its clear panes have a hat each, and belong to whoever wears it."""
from corners import *
from folk import FOLK, hat, person
from places import places

R.seed('sky_faces')
WHO = ('girl', 'captain', 'baker', 'sailor', 'lady', 'lamplighter')
WINDOWS = places('mg_sky_faces', 'window_?', around='pane')
PANE = 54


def round_(r, x=0.0, y=0.0):
    return f'M{x - r:.1f} {y:.1f}A{r} {r} 0 1 1 {x + r:.1f} {y:.1f}A{r} {r} 0 1 1 {x - r:.1f} {y:.1f}Z'


# ---------- the sky
sky = rect(-720, -380, 1440, 760, lin(INK, NIGHT, HARBOUR, mix(TIDE, PLUM, 0.4), a=70))
milky = [(-760, 260), (-380, 60), (0, 40), (380, -160), (760, -240)]
sky += line(milky, MIST, 150, opacity=0.12, filter=blur(30)) + line(milky, LAMP, 60, opacity=0.1, filter=blur(18))
for _ in range(420):
    sky += circ(R.uniform(-715, 715), R.uniform(-375, 375), R.uniform(0.7, 2.4), R.choice([FOAM, LAMP, MIST]), opacity=R.uniform(0.4, 1))
for _ in range(16):
    x, y, size = R.uniform(-680, 680), R.uniform(-340, 340), R.uniform(14, 26)
    sky += glow(x, y, size * 1.6, LAMP, 0.5) + move(sign('star', LAMP, size), x, y)
for _ in range(12):
    x, y, w = R.uniform(-700, 700), R.uniform(-350, 350), R.uniform(60, 110)
    sky += ''.join(
        circ(x + u * w, y + v * 14, w * r, mix(MIST, HARBOUR, 0.45), w * r * 0.4, opacity=0.55)
        for u, v, r in ((-0.5, 0, 0.4), (0, -1, 0.55), (0.5, 0, 0.4))
    )
save_piece('minigames/sky_faces/sky', 1440, 760, sky)
far = [('sky', 820, 400, sky)]

def face(who, r, light=0.0):
    c = mix(mix(FOLK[who][2], PAPER, 0.35), AMBER, light)
    return clip(circ(0, 0, r, rad((0, tone(c, 0.5)), (1, tone(c, -0.3)))) + move(person(who), 0, r * 2.98, r / 45), round_(r))


for who in WHO:
    save_piece(f'minigames/sky_faces/{who}', 130, 130, halo(64, FOAM, 0.5) + face(who, 46) + circ(0, 0, 46, 'none', stroke=FOAM, stroke_width=3))
    home = halo(74, AMBER, 0.8) + face(who, PANE, 0.6) + circ(0, 0, PANE, 'none', stroke=metal(), stroke_width=6)
    save_piece(f'minigames/sky_faces/{who}_home', 150, 150, home)
    far.append((who, 150, 150, home))

# ---------- the pane in its frame
w, h = 820, 400
board = path(f'M{-w / 2} {-h / 2}h{w}v{h}h{-w}Z' + ''.join(round_(PANE, x, y) for x, y in WINDOWS), mix(INK, NIGHT, 0.5), fill_rule='evenodd', opacity=0.5)
board += poly([(-w / 2, -h / 2), (-120, -h / 2), (-330, h / 2), (-w / 2, h / 2)], lin((0, '#e8fff4', 0.1), (1, '#e8fff4', 0), a=30))
board += bars(w, h, 34, mix(PLUM, WALNUT, 0.5)) + path(f'M{-w / 2} {-h / 2}h{w}v{h}h{-w}Z', stroke=metal(), stroke_width=7)
for (x, y), who in zip(WINDOWS, WHO):
    board += circ(x, y, PANE, 'none', stroke=tone(BRASS, -0.6), stroke_width=11) + circ(x, y, PANE, 'none', stroke=metal(), stroke_width=7)
    board += move(disc(31, PAPER), x + 44, y + 44) + move(hat(who), x + 44, y + 44 + 84, 0.62)
save_piece('minigames/sky_faces/board', 1000, 560, board)
far.append(('board', 1000, 560, board))

# ---------- seen from afar, in the room
for name, w, h, body in far:
    save_piece(f'minigames/sky_faces/far/{name}', w * 0.2, h * 0.2, move(body, 0, 0, 0.2))

tail = poly([(-58, 26), (70, -46), (-38, 40)], lin((0, LAMP, 0.9), (1, LAMP, 0), a=-30))
tail += poly([(-56, 20), (84, -20), (-44, 38)], lin((0, LAMP, 0.6), (1, LAMP, 0), a=-18))
save_piece('minigames/sky_faces/comet', 170, 110, tail + circ(-50, 30, 22, rad((0, LAMP, 0.9), (1, LAMP, 0))) + move(sign('star', '#fff6d8', 30), -50, 30))
