"""The last scene: a moon, a lighthouse, a boat and the sea, each on its own rope, and the company that wants to bow."""
from painted import model_ship
from puppets import *

R.seed('last_scene')

WIDE, HIGH, LEDGE = 1010, 550, 210
STAGE = HIGH - LEDGE

sky = rect(-WIDE / 2, -HIGH / 2, WIDE, STAGE, lin(NIGHT, HARBOUR, mix(TIDE, PLUM, 0.45), mix(AMBER, PLUM, 0.35)))
sky += ''.join(move(sign('star', LAMP, R.uniform(5, 15)), R.uniform(-480, 480), R.uniform(-260, -60), 1, R.uniform(-20, 20)) for _ in range(34))
for x, y, w in ((-300, -96, 150), (210, -130, 190), (20, -70, 120)):
    puffs = ''.join(circ(x + k * w * 0.32, y - (2 - abs(k)) * 9, w * 0.26, tone(PLUM, 0.12), w * (0.17 - 0.03 * abs(k))) for k in (-2, -1, 0, 1, 2))
    sky += g(puffs, opacity=0.75)
sky += threads([[(x, -HIGH / 2), (x, -HIGH / 2 + STAGE)] for x in range(-440, 500, 126)], INK, 1.5, opacity=0.22)  # canvas, in strips
def chalked(d, x, y, size=1.0):
    """Where something belongs that isn't there yet."""
    return move(
        path(
            d, 'none', stroke=PAPER, stroke_width=3 / size, stroke_dasharray=f'{9 / size:.1f} {8 / size:.1f}',
            stroke_linecap='round', opacity=0.4
        ),
        x, y, size
    )


sky += chalked('M-62 0a62 62 0 1 0 124 0a62 62 0 1 0 -124 0', -190, -161) + chalked('M-34 130L-22 -70L-18 -112L0 -142L18 -112L22 -70L34 130', 262, -89, 0.86)
sky += chalked('M-58 -42L60 -46Q52 -18 34 -14H-36Q-52 -20 -58 -42ZM-26 -44V-126Q14 -84 4 -52M14 -46V-142Q54 -88 44 -52', 20, 29, 1.6)
sky += chalked('M-420 24' + 'q20 -28 40 0t40 0' * 4 + 'M160 24' + 'q20 -28 40 0t40 0' * 3, 0, 0)
ledge = rect(-WIDE / 2, HIGH / 2 - LEDGE, WIDE, LEDGE, lin(tone(RUST, -0.28), tone(RUST, -0.62)))
ledge += threads(
    [[(x, HIGH / 2 - LEDGE + 8), (x * 1.03, HIGH / 2)] for x in range(-468, 480, 104)], tone(RUST, -0.78), 2
)
ledge += rect(-WIDE / 2, HIGH / 2 - LEDGE - 7, WIDE, 16, lin(tone(BRASS, 0.45), BRASS, tone(BRASS, -0.45)))
save_piece('minigames/last_scene/board', 1200, 740, gilded(WIDE, HIGH, 'velvet') + sky + ledge)

front = move(curtain(128, STAGE, RUST), -WIDE / 2, -STAGE / 2)
front += move(curtain(128, STAGE, RUST, True), WIDE / 2, -STAGE / 2)
front += move(valance(WIDE, 62, RUST, 9), -WIDE / 2, -STAGE / 2)
save_piece('minigames/last_scene/curtain', WIDE, STAGE, front)


def flat(s):
    """Painted and sawn out, with the light on its edge."""
    return g(s, filter=rim(2.4, 7, 0.85, 0.45))


face = path(
    'M-26 -12Q-18 -22 -10 -12M12 -12Q20 -22 28 -12', stroke=tone(BRASS, -0.5), stroke_width=5, stroke_linecap='round'
)
face += path('M-22 16Q2 38 28 14', stroke=tone(BRASS, -0.5), stroke_width=5, stroke_linecap='round')
moon = glow(0, 0, 110, LAMP, 0.5)
moon += flat(
    circ(0, 0, 62, rad((0, '#fffbe4'), (0.6, LAMP), (1, AMBER)))
    + ''.join(
        circ(x, y, r, tone(AMBER, -0.06), opacity=0.5)
        for x, y, r in ((-36, 20, 9), (34, -34, 7), (8, 44, 8), (-14, -44, 6))
    )
)
moon += face
save_piece('minigames/last_scene/moon', 240, 240, moon)

tower = poly([(-34, 130), (-22, -70), (22, -70), (34, 130)], lin(tone(PAPER, 0.2), PAPER, tone(PAPER, -0.4), a=0))
tower += clip(''.join(rect(-40, y, 80, 34, lin(tone(RUST, 0.2), RUST, tone(RUST, -0.4), a=0)) for y in (-40, 30, 100)), 'M-34 130L-22 -70H22L34 130Z')
rock = path(smooth([(-120, 176), (-104, 138), (-56, 120), (-10, 112), (50, 118), (96, 142), (120, 176)]), lin(tone(SLATE, 0.2), tone(SLATE, -0.4)))
tower += rect(-30, -80, 60, 12, metal(), 3) + rect(-17, -112, 34, 34, rad((0, '#fffbe8'), (1, AMBER)), 3)
tower += path('M-25 -110L0 -142L25 -110Z', lin(tone(RUST, 0.1), tone(RUST, -0.3)))
tower += rect(-8, 92, 16, 28, tone(WALNUT, -0.3), 8)
beam = poly([(0, -95), (-230, -150), (-230, -50)], lin((0, LAMP, 0), (1, LAMP, 0.6), a=0))
save_piece('minigames/last_scene/light', 480, 360, move(beam + flat(rock + tower) + halo(40, LAMP, 0.8).replace('cy="0"', 'cy="-95"'), 0, 0))

save_piece('minigames/last_scene/boat', 260, 250, flat(move(model_ship(210), 0, 112)))


def waves(c, high, turn):
    d, x = f'M-640 {high}V0', -640
    while x < 640:
        d += f'Q{x + 22} -4 {x + 34} -26Q{x + 44} -40 {x + 58} -34Q{x + 44} -26 {x + 50} -10Q{x + 58} 0 {x + 80} 0'
        x += 80
    return g(flat(path(d + f'V{high}Z', lin(tone(c, 0.3), c, tone(c, -0.35)))), transform=f'scale({turn} 1)')


sea = move(waves(tone(TIDE, -0.12), 120, 1), 30, -20) + move(waves(TIDE, 100, -1), 0, 22)
save_piece('minigames/last_scene/sea', 1240, 160, sea)

# A handle and its locks lie on it.
save_piece(
    'minigames/last_scene/place', 220, 200,
    rect(-106, -95, 212, 190, tone(RUST, -0.72), 14, opacity=0.75)
    + rect(-106, -95, 212, 190, 'none', 14, stroke=tone(BRASS, -0.25), stroke_width=3)
)

SIGNED = {'moon': 'moon', 'light': 'light', 'boat': 'boat', 'sea': 'wave'}
for name, what in SIGNED.items():
    save_piece(f'minigames/last_scene/handle_{name}', 112, 112, disc(44, PAPER, what))
    for shut in (True, False):
        c = BRASS if shut else SLATE
        y = -24 if shut else -36
        bow = path(
            f'M-17 -4V{y}Q-17 {y - 20} 0 {y - 20}Q17 {y - 20} 17 {y}V{-4 if shut else y + 8}',
            stroke=lin(tone(SLATE, 0.5), SLATE, tone(SLATE, -0.4), a=0), stroke_width=9
        )
        body = rect(-29, -8, 58, 50, lin(tone(c, 0.45), c, tone(c, -0.35)), 9) + move(sign(what, INK, 36), 0, 17)
        save_piece(
            f'minigames/last_scene/lock_{name}{"" if shut else "_open"}', 84, 124,
            g(bow + body, filter=rim(1.6, 5, 0.8, 0.45), opacity=1 if shut else 0.55)
        )

for name in ('pim', 'fennimore', 'dumble', 'tam', 'berta', 'ombroso', 'rumble'):
    for look in ('calm', 'asleep'):
        back = rect(-62, -80, 124, 160, rad((0, tone(TIDE, 0.3)), (1, HARBOUR), r=0.8), 9) if look == 'calm' else rect(-62, -80, 124, 160, tone(NIGHT, 0.05), 9)
        head = clip(back + move(COMPANY[name].head(look), 0, 22, 0.62), 'M-54 -72H54Q62 -72 62 -64V64Q62 72 54 72H-54Q-62 72 -62 64V-64Q-62 -72 -54 -72Z')
        save_piece(f'minigames/last_scene/{name}{"" if look == "calm" else "_asleep"}', 140, 176, tile(132, 164, PAPER, r=11) + head)

model = cast(0, 92, 92, 12, 0.7) + rect(-70, 56, 140, 36, lin(tone(WALNUT, 0.1), tone(WALNUT, -0.4)), 4)
model += g(
    rect(-92, -92, 184, 150, lin(tone(HONEY, 0.3), HONEY, tone(HONEY, -0.4)), 6)
    + rect(-80, -80, 160, 122, lin(NIGHT, HARBOUR, mix(AMBER, PLUM, 0.35))),
    filter=rim(2, 7, 0.8, 0.4)
)
model += path('M-104 -90Q-50 -100 0 -132Q50 -100 104 -90Z', lin(tone(RUST, 0.2), tone(RUST, -0.3)))
model += circ(0, -134, 8, ball(BRASS))
model += ''.join(move(sign('star', LAMP, 9), x, y) for x, y in ((-46, -50), (-10, -58), (30, -40), (54, -62)))
save_piece('minigames/last_scene/model', 230, 250, move(model, 0, 20))
for name, drawn in (
    ('open', move(curtain(26, 122, RUST), -80, 0) + move(curtain(26, 122, RUST, True), 80, 0)),
    ('closed', move(velvet(160, 122, RUST, 8), -80, 0))
):
    save_piece(f'minigames/last_scene/model_{name}', 170, 130, move(drawn + move(valance(160, 22, RUST, 7), -80, 0), 0, -61))
little_sea = ''.join(
    path(
        f'M-76 {y + 30}V{y}' + ''.join(f'q9 -{9 + k} 19 0' for _ in range(8)) + f'V{y + 30}Z',
        lin(tone(c, 0.2), tone(c, -0.3))
    )
    for k, y, c in ((0, -12, tone(TIDE, -0.15)), (2, 0, TIDE))
)
save_piece('minigames/last_scene/model_sea', 160, 60, little_sea)
