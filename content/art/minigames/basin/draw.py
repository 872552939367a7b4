"""A basin that is running full: three plans on its rim, and the valves at its bottom, between which pipes are laid."""
import json

from corners import *
from places import places

R.seed('basin')
SCENE = 'mg_basin'


def plans():
    """The pipes of each plan, as pairs of joints, as the scene has them."""
    tree = json.loads((ART.parent / 'scenes' / f'{SCENE}.json').read_text())
    pool = next(o for o in tree if o['name'] == 'game')['children'][0]
    return [[pair['PairIndexes'] for pair in board['Pairs']] for board in pool['components'][-1]['_boards']]


rim_ = ''
for i, pairs in enumerate(plans()):
    at = places(SCENE, f'plan_{i + 1}/joint_*', around='plans')
    x, y = places(SCENE, f'plan_{i + 1}', around='plans')[0]
    rim_ += move(plate(270, 200, 'dark', SLATE), x, y) + ''.join(circ(u, v, 5, MIST, opacity=0.55) for u, v in at)
    rim_ += ''.join(pencil([at[a], at[b]], FOAM, 5, False) for a, b in pairs)
save_piece('minigames/basin/plans', 1130, 280, rim_)

wall = rect(-360, -240, 720, 480, lin(mix(TIDE, NIGHT, 0.5), NIGHT), 24, opacity=0.75)
wall += rect(-360, -240, 720, 480, 'none', 24, stroke=lin(tone(SLATE, 0.2), tone(SLATE, -0.5)), stroke_width=12)
wall += ''.join(circ(R.uniform(-330, 330), R.uniform(-210, 210), R.uniform(2, 8), FOAM, opacity=0.18) for _ in range(34))
wall += ''.join(move(screw(9, SLATE), x, y) for x in (-342, 342) for y in (-222, 222))
save_piece('minigames/basin/wall', 760, 520, wall)

valve = shade_round(44) + circ(0, 0, 44, metal(SLATE)) + circ(0, 0, 37, tone(SLATE, -0.6)) + circ(0, 0, 31, ball(BRASS))
save_piece('minigames/basin/valve', 104, 104, valve + move(sign('cross', tone(BRASS, -0.6), 30), 0, 0))
save_piece('minigames/basin/joint', 34, 34, circ(0, 0, 13, metal()) + circ(0, 0, 7, tone(BRASS, -0.6)))


def tube_(w, h, c, more=''):
    body = rect(-w / 2, -h / 2 + 3, w, h, '#04121a', h / 2, opacity=0.35) + rect(-w / 2, -h / 2, w, h, lin(tone(c, 0.55), c, tone(c, -0.55)), h / 2)
    return body + more


def rings_(c, *at):
    return ''.join(rect(x, -18, 8, 36, metal(c), 3) for x in at)


# each plan is laid with pipes of its own: brass with two rings, copper with one, grey lead with three
for i, (c, at) in enumerate(((BRASS, (-24, 16)), (RUST, (-4,)), (mix(SLATE, PAPER, 0.3), (-26, -4, 18)))):
    save_piece(f'minigames/basin/pipe_{i + 1}', 80, 46, tube_(78, 30, c, rings_(c, *at)))
    save_piece(f'minigames/basin/focus_{i + 1}', 128, 128, chosen(50, c=tone(c, 0.35)))
save_piece('minigames/basin/pipe_right', 40, 22, tube_(38, 13, BRASS))
crack = path('M-9 -6L-3 2L2 -4L9 6', stroke=INK, stroke_width=2.6)
save_piece('minigames/basin/pipe_wrong', 40, 22, tube_(38, 13, RUST, crack))

save(
    'minigames/basin/water', 683, 250,
    rect(0, 6, 683, 244, lin((0, TIDE, 0.62), (1, NIGHT, 0.9)))
    + path('M0 8' + 'q9 -7 18 0t18 0' * 19, stroke=FOAM, stroke_width=3, opacity=0.7)
)
ledge = rect(0, 26, 683, 10, '#04121a', opacity=0.4) + stones(0, 2, 683, 24, 24, mix(SLATE, TIDE, 0.5))
save('minigames/basin/ledge', 683, 36, ledge + rect(0, 2, 683, 3, FOAM, opacity=0.25))
glass = rect(-28, -150, 56, 300, NIGHT, 28, opacity=0.7) + rect(-28, -150, 56, 300, 'none', 28, stroke=metal(), stroke_width=8)
save_piece('minigames/basin/air', 90, 340, glass)
bubbles = ''.join(circ(R.uniform(-13, 13), R.uniform(-125, 130), R.uniform(2, 6), '#fffdf0', opacity=0.6) for _ in range(18))
save_piece(
    'minigames/basin/air_fill', 90, 340,
    rect(-22, -144, 44, 288, lin(FOAM, MIST, a=0), 22) + bubbles
    + path('M-12 -120V60', stroke='#fffdf0', stroke_width=5, stroke_linecap='round', opacity=0.7)
)

save_piece('minigames/basin/duck', 130, 120, g(drawing('duck', 104), transform='scale(-1 1)'))
