"""A dark floor where everything looks at you, until there is light."""
from corners import *
from places import cells
from things import flat

R.seed('dark_attic')
# Each thing with its turn, and where its eyes seem to be.
THINGS = {
    'teapot': (0, 4, -4), 'umbrella': (20, 2, -14), 'teddy-bear': (0, 0, -18), 'socks': (0, 0, -12), 'top-hat': (0, 0, 2), 'hiking-boot': (0, -4, -10),
    'trumpet': (-20, 0, 0), 'alarm-clock': (0, 0, 2), 'yarn': (0, 0, -4), 'bucket': (0, 0, 6), 'gloves': (0, 0, 0), 'old-key': (40, 10, -12),
}  # fmt: skip
shadow = filt(f'<feColorMatrix values="{as_colour(tone(INK, -0.2), "0 0 0 1 0")}"/>')


def planks(c):
    s = ''
    for i in range(3):
        k = vary(c, 0.07)
        s += rect(-54, -54 + i * 36, 108, 35, lin(tone(k, 0.1), k, tone(k, -0.12))) + fibres(-54, -54 + i * 36, 108, 35, k)
    return s + ''.join(circ(x, y, 2, tone(c, -0.6)) for x in (-47, 47) for y in (-36, 0, 36))


def eyes(x, y, i):
    far, r = (13, 7.5) if i % 2 else (11, 6)
    s = ''
    for k in (-1, 1):
        s += circ(x + k * far, y, r * 2.2, rad((0, AMBER, 0.45), (1, AMBER, 0)))
        s += circ(x + k * far, y, r, LAMP, r * (0.75 if i % 3 else 1.1))
        s += circ(x + k * far + 1.5, y + 0.5, 2.4, INK, r * 0.62)
    if i % 3 == 0:
        s += path(f'M{x - 16} {y + 15}l5 6 5 -6 6 6 5 -6 5 6 5 -6', stroke=LAMP, stroke_width=2.4, stroke_linejoin='round', opacity=0.8)
    return s


for i, (name, (turn, x, y)) in enumerate(THINGS.items()):
    key = name.replace('-', '_')
    save_piece(
        f'minigames/dark_attic/{key}', 112, 112,
        planks(tone(HONEY, 0.1)) + rect(-54, -54, 108, 108, rad((0, LAMP, 0.4), (1, AMBER, 0.05)))
        + drawing(name, 76, turn)
    )
    looms = g(flat(name), transform=f'rotate({turn}) scale(2.7) translate(-16 -16)', filter=shadow)
    save_piece(f'minigames/dark_attic/{key}_dark', 112, 112, planks(mix(HARBOUR, NIGHT, 0.45)) + looms + eyes(x, y, i))

board = wooden(1000, 500, 'dark', mix(WALNUT, NIGHT, 0.25))
for sign_, x, y in cells('mg_dark_attic', 'floor'):
    x -= 74
    if sign_ != '.':
        continue
    board += rect(x - 55, y - 55, 110, 110, tone(INK, -0.3))
    board += ''.join(rect(x - 55, y + k, 110, 13, lin(tone(WALNUT, -0.35), tone(WALNUT, -0.7))) for k in (-30, 18))
    board += threads(
        [[(x - 54, y - 54 + k), (x - 54 + k * 0.4, y - 54 + k * 0.4), (x - 54 + k, y - 54)] for k in (14, 26, 38)]
        + [[(x - 54, y - 54), (x - 18, y - 18)]],
        FOAM, 1, opacity=0.35
    )
board += move(
    rect(-62, -238, 124, 476, lin(tone(WALNUT, 0.15), tone(WALNUT, -0.2), a=0), 12)
    + ''.join(rect(-56, y, 112, 9, lin(tone(HONEY, 0.3), tone(HONEY, -0.3)), 2) for y in (-134, -10, 114, 232)),
    420, 0
)
save_piece('minigames/dark_attic/board', 1110, 620, board + sunk(1000, 500, 0, 8))

lamp_ = halo(54, AMBER, 0.85) + path('M-17 30L-21 44H21L17 30Z', metal()) + rect(-19, 24, 38, 9, metal(), 3)
lamp_ += path('M-15 25Q-30 0 -13 -22H13Q30 0 15 25Z', rad((0, '#fffdf0'), (0.5, LAMP, 0.95), (1, AMBER, 0.75)))
lamp_ += path('M1 -8C4 0 10 5 8 13Q6 20 0 20Q-8 19 -7 12Q-6 6 -3 4Q-2 -3 1 -8Z', '#fffdf0')
lamp_ += path('M-15 -22L-8 -33H8L15 -22Z', metal()) + path('M-17 -20Q-34 -52 0 -54Q34 -52 17 -20', stroke=tone(BRASS, -0.2), stroke_width=3.4)
save_piece('minigames/dark_attic/lamp', 110, 120, lamp_)

box = lambda body: shade_flat(116, 116, 6) + rect(-58, -58, 116, 116, tone(WALNUT, -0.3), 5) + body
save_piece(
    'minigames/dark_attic/exhibit', 140, 140,
    box(
        planks(mix(HARBOUR, NIGHT, 0.45)) + g(flat('teapot'), transform='scale(2.7) translate(-16 -16)', filter=shadow)
        + eyes(4, -4, 0)
    )
)
save_piece('minigames/dark_attic/exhibit_awake', 140, 140, box(planks(tone(HONEY, 0.1)) + drawing('teapot', 76)))
