"""Finn's toy chest. His grandfather has painted a place for every toy inside the lid, so that one sees what is out."""
from corners import *

R.seed('toy_chest')
CHEST = mix(TIDE, MIST, 0.25)

# ---------- what Finn has with him
tail = [(0, 62), (16, 78), (2, 92), (14, 108)]
KITE = ''.join(
    poly(p, k)
    for p, k in (
        ([(0, -76), (46, -12), (0, -12)], LEAF), ([(0, -76), (-46, -12), (0, -12)], RUST),
        ([(0, 62), (46, -12), (0, -12)], TIDE), ([(0, 62), (-46, -12), (0, -12)], AMBER)
    )
)
KITE += line(tail, PAPER, 5) + ''.join(move(leaf(0, 0, 16, 30, RUST, 0.45) + leaf(0, 0, 16, 210, RUST, 0.45), x, y) for x, y in ((13, 76), (6, 97)))
boot = path('M-22 -44H14V8Q16 18 36 20Q52 24 50 42H-22Z', lin(tone(AMBER, 0.2), AMBER, tone(AMBER, -0.35), a=40))
boot += rect(-25, -50, 42, 14, tone(AMBER, -0.2), 5) + rect(-24, 36, 76, 9, UMBER, 3)
BOOTS = move(boot, -20, -6, 0.94) + move(boot, 18, 8, 0.94)
TIN = rect(-54, -26, 108, 64, lin(tone(RUST, 0.25), RUST, tone(RUST, -0.35), a=20), 8)
TIN += rect(-59, -40, 118, 22, lin(tone(RUST, 0.35), tone(RUST, -0.15)), 7) + circ(0, 10, 21, PAPER)
TIN += circ(0, 10, 16, HONEY) + ''.join(circ(x, y, 2.8, UMBER) for x, y in ((-6, 5), (5, 3), (8, 13), (-3, 15), (1, 9)))
STRING = line([(20, 34), (44, 42), (52, 36)], PAPER, 6) + circ(0, 0, 39, rad((0, tone(PAPER, 0.3)), (0.7, PAPER), (1, tone(HONEY, 0.1)), c=(0.36, 0.3), r=0.75))
STRING += clip(
    threads(
        [[(-44, y), (0, y * 0.6 - 8), (44, y - 10)] for y in range(-40, 48, 8)]
        + [[(x, -44), (x * 0.5 + 6, 0), (x + 8, 44)] for x in range(-20, 30, 9)],
        tone(HONEY, -0.1), 2, opacity=0.7
    ),
    'M-39 0A39 39 0 0 1 39 0A39 39 0 0 1 -39 0Z'
)
OUT = {'kite': (KITE, 130, 220), 'boots': (BOOTS, 140, 120), 'biscuits': (TIN, 140, 110), 'string': (STRING, 120, 110)}


def painted_place(body):
    """The shape of a thing on the wood behind it, as over a workbench."""
    spread = '<feMorphology in="SourceAlpha" operator="dilate" radius="3.4" result="wide"/>'
    spread += f'<feColorMatrix in="wide" values="{as_colour(mix(PAPER, FOAM, 0.4), "0 0 0 0.9 0")}" result="edge"/><feColorMatrix in="SourceAlpha" values="{as_colour(tone(HARBOUR, -0.42), "0 0 0 4 0")}" result="inside"/>'
    return g(body, filter=filt(spread + merge('edge', 'inside')))


for name, (body, w, h) in OUT.items():
    save_piece(f'interactives/toy_chest/no_{name}', w, h, painted_place(body))
    save_piece(f'interactives/toy_chest/{name}', w, h, g(body, filter=rim(1.6, 5, 0.7, 0.4)))

# ---------- the chest, with what has stayed
board = boards(-490, -300, 980, 600, 9, WALNUT, upright=False) + rect(-480, -290, 960, 580, lin((0, LAMP, 0.22), (0.5, AMBER, 0), (1, NIGHT, 0.6), a=40))
board += rect(-424, -268, 864, 556, '#04121a', 16, opacity=0.6, filter=blur(10))
board += rect(-432, -280, 864, 556, lin(tone(CHEST, 0.25), CHEST, tone(CHEST, -0.4), a=60), 14, filter=rim(3, 9)) + fibres(-426, -274, 852, 544, CHEST)
board += rect(-390, -240, 780, 474, '#0c2029', 8)
lid = boards(-386, -236, 772, 250, 8, mix(HARBOUR, SLATE, 0.45), nails=False)
lid += rect(-386, -236, 772, 250, lin((0, '#04121a', 0.5), (0.2, '#04121a', 0.05), (1, '#04121a', 0.35)))
fold = [(-386, 8), (-280, -8), (-150, 12), (0, -4), (160, 14), (290, -6), (386, 8)]
blanket = path(smooth(fold, False) + 'V230H-386Z', lin(tone(RUST, 0.12), tone(RUST, -0.1), tone(RUST, -0.45)))
for dy, c, w in ((14, PAPER, 6), (30, TIDE, 11), (48, PAPER, 5), (104, AMBER, 8), (122, TIDE, 12), (142, PAPER, 5), (196, TIDE, 10)):
    blanket += line([(x, y + dy + 4 * math.sin(x / 60)) for x, y in fold], tone(c, -0.12), w, opacity=0.9)
blanket += ''.join(
    path(
        smooth([(x, 20), (x + 16, 110), (x - 8, 232)], False), stroke='#2a0f0c', stroke_width=18, opacity=0.2,
        filter=blur(8)
    )
    for x in (-290, -150, 30, 180, 320)
)
board += clip(lid + blanket, 'M-386 -236H386V230H-386Z') + rect(-390, -240, 780, 474, 'none', 8, stroke='#081820', stroke_width=7, opacity=0.7)
for x, y, sx, sy in ((-436, -284, 1, 1), (436, -284, -1, 1), (-436, 280, 1, -1), (436, 280, -1, -1)):
    board += g(
        path('M0 22Q0 0 22 0H84Q78 60 0 84Z', lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.4), a=50))
        + move(screw(5), 22, 22) + move(screw(4), 58, 14) + move(screw(4), 14, 58),
        transform=f'translate({x} {y}) scale({sx} {sy})'
    )
for name, x in (('yo-yo', 12), ('sailboat', 156), ('postal-horn', 296)):  # each on its own place
    board += move(painted_place(drawing(name, 86)), x, -52) + move(drawing(name, 80, turn=7), x + 4, -48) + circ(x, -92, 5, ball(BRASS))
for x, y in ((-130, -212), (12, -222), (156, -218), (296, -222)):  # nails without anything
    board += circ(x, y, 5, ball(BRASS)) + path(f'M{x + 3} {y + 4}l7 8', stroke='#04121a', stroke_width=4, opacity=0.4)
crayon = rect(-40, -10, 66, 20, lin(tone(AMBER, 0.3), AMBER, tone(AMBER, -0.3)), 3) + poly([(26, -8), (44, 0), (26, 8)], AMBER) + rect(-30, -10, 12, 20, INK)
board += cast(-246, 126, 66, 16, 0.5) + move(drawing('spiral-shell', 92, turn=-14), -262, 94) + cast(-160, 176, 44, 9, 0.5) + move(crayon, -160, 166, 1, -14)
for x, y, c in ((-306, 176, TIDE), (-270, 196, RUST), (-330, 206, LEAF)):
    board += cast(x + 4, y + 12, 18, 6, 0.5) + circ(x, y, 14, ball(c))
    board += path(f'M{x - 9} {y + 3}Q{x} {y - 9} {x + 10} {y - 2}', stroke=FOAM, stroke_width=3, opacity=0.7)
save_piece('interactives/toy_chest/board', 960, 580, board)

slip = path('M-222 -27L-214 -30L222 -28L218 26L-220 29Z', lin(tone(PAPER, 0.35), PAPER, tone(PAPER, -0.14), a=60))
save_piece(
    'interactives/toy_chest/slip', 470, 76,
    shade_flat(432, 52, 4, 0.5, 5) + slip + circ(176, 0, 25, RUST, filter=rough(3, 0.2, 4))
    + circ(176, 0, 20, tone(PAPER, 0.3))
)

# ---------- the bear on the window seat, from behind: he has something to do
fur = mix(HONEY, AMBER, 0.35)
k = rad((0, tone(fur, 0.25)), (0.65, fur), (1, tone(fur, -0.35)), c=(0.36, 0.3), r=0.75)
bear = circ(-17, -31, 8, k) + circ(17, -31, 8, k) + circ(-23, 24, 10, k, 8) + circ(23, 24, 10, k, 8)
bear += circ(0, 8, 23, k, 25) + circ(-23, 4, 7, k, 13, transform='rotate(18 -23 4)')
bear += circ(23, 4, 7, k, 13, transform='rotate(-18 23 4)') + circ(0, -19, 21, k, 19)
bear += circ(0, 24, 7, ball(tone(fur, 0.2)))
save_piece(
    'interactives/toy_chest/lookout', 80, 90,
    cast(3, 32, 34, 7, 0.6) + g(bear, filter=rim(1.4, 4, 0.8, 0.4))
    + path('M0 -38V-2', stroke=tone(fur, -0.4), stroke_width=1.2, stroke_dasharray='3 3', opacity=0.7)
)
