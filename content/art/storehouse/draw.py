"""What is lost and found in the storehouse, by evening and by night, and what stands before it and hides a part."""
from pieces import *
from props import *
from hiding import *

# What it is in the set of drawings, how large, how it lies, whose colour it takes and how far: each keeps company that
# looks like it.
THINGS = {
    'abacus': ('abacus', 106, 0, tone(WALNUT, 0.2), 0.5),  # among crates and spools
    'anchor': ('anchor, rusty', 116, 24, SLATE, 0.8),
    'pineapple': ('pineapple', 112, -34, HONEY, 0.6),  # a basket with leaves, for a glance
    'boot': ('hiking-boot, of rubber', 96, 0, mix(WALNUT, RUST, 0.4), 0.6),  # among bags
    'crown': ('crown, from above', 88, -14, BRASS, 0.4),
    'crystal_ball': ('crystal-ball', 92, 0, TIDE, 0.7),
    'dagger': ('dagger', 116, -45, mix(BRASS, SLATE, 0.6), 0.75),  # among fish and spoons
    'feather': ('feather, banded', 106, -26, tone(HONEY, -0.1), 0.85),  # one more dry leaf
    'globe': ('globe-showing-europe-africa', 90, 64, HONEY, 0.72),  # among round jugs
    'hammer': ('hammer', 112, -48, tone(WALNUT, 0.25), 0.6),
    'melon': ('melon', 90, 30, mix(MOSS, TIDE, 0.3), 0.78),  # among glass floats
    'saw': ('carpentry-saw', 124, 42, SLATE, 0.7),  # among dried fish
    'scissors': ('scissors', 102, 128, tone(HONEY, -0.12), 0.8),  # two more spokes
}
for name, (what, size, *look) in THINGS.items():
    save_piece(f'storehouse/{name}', size * 1.3, size * 1.3, lurking(what, size, *look))


def unlit_candle():
    s = path('M-23 58V-40Q-23 -50 -12 -48Q0 -54 12 -48Q23 -50 23 -38V58Q0 66 -23 58Z', lin(tone(PAPER, -0.15), tone(PAPER, 0), tone(SLATE, 0.05), a=0))  # as rolled sails are
    s += path('M-23 -32Q-18 -10 -14 -30Q-8 -44 -4 -22Q0 0 6 -26Q12 -46 23 -30V-40Q12 -52 0 -50Q-20 -52 -23 -40Z', tone(PAPER, 0.15), opacity=0.8)
    return s + path('M0 -50Q-3 -58 4 -66', stroke=UMBER, stroke_width=4, stroke_linecap='round') + circ(0, 59, 26, tone(BRASS, -0.35), 5)


def lying_book():
    """Open on the table, as flat as the papers round it."""
    s = poly([(-54, 14), (-38, -20), (40, -22), (56, 12), (2, 20)], tone(RUST, -0.3))
    for k in (-1, 1):
        s += path(f'M0 14Q{k * 22} 4 {k * 50} 10L{k * 36} -22Q{k * 16} -28 0 -18Z', lin(tone(PAPER, 0.2 if k < 0 else 0), tone(PAPER, -0.2), a=0))
        s += threads([[(k * (7 + i), -13 + i * 6), (k * (34 + i * 2), -17 + i * 6)] for i in range(4)], tone(HONEY, -0.2), 1.6, opacity=0.6)
    return s + path('M6 -18Q10 0 4 26', stroke=RUST, stroke_width=4)


save_piece('storehouse/candle', 130, 150, lit(g(unlit_candle(), transform='scale(.92 .86)'), 120, side=0.6))
save_piece('storehouse/chest_gold', 190, 110, g(*(move(lurking(*what), x, y) for x, y, *what in (
    (-22, -14, 'star', 62, 14, tone(BRASS, -0.25), 0.8), (40, -12, 'bell, with a handle', 70, 28, tone(BRASS, -0.2), 0.8), (-56, 0, 'trophy, of silver', 70, -20, BRASS, 0.8), (62, 8, 'bellhop-bell', 54, 12, BRASS, 0.6), (-14, 26, 'coin', 36, 0, BRASS, 0.4), (16, 30, 'coin', 34, 30, BRASS, 0.4), (66, 30, 'ring', 40, 50, BRASS, 0.4), (-60, 34, 'coin', 36, 0, BRASS, 0.5)))))  # fmt: skip
save_piece('storehouse/book', 140, 90, lit(lying_book(), 110, 0.03))
save_piece('storehouse/compass', 130, 90, lurking('compass', 98, 52, tone(HONEY, -0.1), 0.68, False, 0.62, far=0.02))

# The second visit.
BY_NIGHT = {
    'drum': ('drum, torn', 106, -12, WALNUT, 0.6),  # among kegs
    'frog': ('frog', 104, -8, MOSS, 0.75),  # in the net, whose floats are as round as its eyes
    'kite': ('kite, like a swallow', 116, 8, RUST, 0.1),  # among signal flags
    'nesting_doll': ('nesting-dolls', 102, 0, RUST, 0.75),  # one more painted jar
    'owl': ('owl, asleep', 104, 0, tone(HONEY, 0.15), 0.65),  # among jugs
    'teddy_bear': ('teddy-bear, from behind', 106, 16, HONEY, 0.7),  # among sacks
    'trumpet': ('trumpet', 116, 30, BRASS, 0.6),  # among funnels
    'violin': ('violin, from behind', 132, 6, tone(WALNUT, -0.15), 0.45),  # among hams
}
for name, (what, size, *look) in BY_NIGHT.items():
    save_piece(f'storehouse/{name}', size * 1.3, size * 1.3, lurking(what, size, *look))


# ---- the boat's lantern in its parts; x, y is the middle of each
def roof():
    m = metal(tone(BRASS, -0.1))
    s = circ(0, -25, 11, 'none', stroke=m, stroke_width=5) + path('M-32 20Q-30 -12 0 -14Q30 -12 32 20Z', m)
    s += rect(-40, 17, 80, 12, m, 4) + path('M-20 8Q-16 -4 -4 -7', stroke='#fff2cc', stroke_width=3, stroke_linecap='round', opacity=0.6)
    return s + ''.join(circ(x, 5, 3.2, UMBER) for x in (-14, 0, 14))


def chimney(lit=False):
    glass = lin((0, '#dff2e4', 0.85), (0.3, '#8fc4c0', 0.5), (0.75, '#5d9aa0', 0.5), (1, '#23525e', 0.8), a=0)
    if lit:
        glass = lin((0, '#fff3c4', 0.9), (0.5, '#ffd877', 0.75), (1, '#e08a35', 0.9))
    s = path('M-17 -42H17Q15 -22 25 -6Q31 14 19 42H-19Q-31 14 -25 -6Q-15 -22 -17 -42Z', glass, stroke='#cfe9df', stroke_width=1.6)
    s += path('M-14 -34Q-12 -18 -19 -4Q-23 12 -15 32', stroke='#fbfff0', stroke_width=4, stroke_linecap='round', opacity=0.75)
    return s + circ(0, -42, 17, 'none', 4, stroke='#e9fff5', stroke_width=1.6) + circ(0, 42, 19, '#12303d', 4, opacity=0.5)


def burner():
    m = metal(tone(BRASS, -0.05))
    s = path('M-38 34Q-42 4 -20 0H20Q42 4 38 34Q0 42 -38 34Z', m) + rect(-17, -12, 34, 14, metal(tone(BRASS, -0.25)), 3)
    s += rect(-8, -32, 16, 22, lin('#fff2cc', '#cdb98c'), 3) + path('M14 -6H26', stroke=m, stroke_width=5) + circ(30, -6, 7, m)
    return s + path('M-28 24Q-28 10 -16 8', stroke='#fff2cc', stroke_width=3, stroke_linecap='round', opacity=0.6)


def matches():
    s = poly([(-44, -8), (30, -22), (44, 10), (-30, 26)], lin(tone(RUST, 0.2), tone(RUST, -0.25), a=40))
    s += poly([(-30, 26), (44, 10), (44, 22), (-30, 38)], '#3f2a20') + poly([(-30, -4), (22, -14), (30, 6), (-22, 17)], PAPER)
    s += move(sign('sun', UMBER, 20), 0, 1, r=-11)
    for i, x in enumerate((20, 28, 36)):
        s += path(f'M{x - 6} {-15 + i * 4}L{x + 8} {-29 + i * 6}', stroke='#e6cf9c', stroke_width=3.4, stroke_linecap='round')
        s += circ(x + 9, -30 + i * 6, 4, tone(RUST, 0.1))
    return s


def rods():
    m = metal(tone(BRASS, -0.2))
    s = path('M-56 -92Q-50 -148 0 -150Q50 -148 56 -92', stroke=m, stroke_width=6) + rect(-22, -157, 44, 13, metal(tone(RUST, -0.2)), 6)
    s += ''.join(rect(x - 4, -94, 8, 200, m, 3) + circ(x, -94, 8, m) for x in (-56, 56))
    s += path('M0 -146V-112Q10 -106 4 -98Q-3 -94 -7 -101', stroke=m, stroke_width=4, stroke_linecap='round')  # the roof hangs on it
    return s + rect(-68, 102, 136, 16, m, 6) + rect(-50, 96, 100, 8, tone(BRASS, -0.5), 3)


def cage():
    """What is left of the lantern: foot, rods and handle, and the shapes of what is missing."""
    shade = filt('<feFlood flood-color="#04121a"/><feComposite in2="SourceAlpha" operator="in"/>')
    gone = g(move(roof(), 0, -64, 1.1), move(chimney(), 0, 6, 1.1), move(burner(), 0, 74, 1.1), filter=shade)
    return cast(0, 118, 92, 14, 0.6) + g(gone, opacity=0.55) + g(rods(), filter=rim(1.4, 5))


save_piece('storehouse/lantern_cage', 220, 330, cage())
for name, part in (('roof', roof), ('glass', chimney), ('burner', burner), ('matches', matches)):
    drawn = g(part(), filter=rim(1.4, 5))
    save_piece(f'storehouse/lantern_{name}', 116, 116, cast(2, 40, 42, 9, 0.5) + drawn)
    save_piece(f'storehouse/lantern_{name}_icon', 96, 96, move(drawn, 0, 2, 0.9))
    save_piece(f'storehouse/lantern_{name}_there', 116, 116, move(drawn, 0, 0, 1.1))
flame = path('M0 30C-16 18 -13 2 0 -26C13 2 16 18 0 30Z', lin('#fff6d0', '#ffb13d')) + path('M0 28C-7 20 -6 10 0 -6C6 10 7 20 0 28Z', '#fffbe6')
save_piece('storehouse/lantern_flame', 60, 80, flame)


def whole(lit):
    s = rods() + move(burner(), 0, 74, 1.1) + move(chimney(lit), 0, 6, 1.1) + (move(flame, 0, 12, 1.1) if lit else '') + move(roof(), 0, -64, 1.1)
    return (halo(50, AMBER, 0.8) if lit else '') + move(g(s, filter=rim(3, 9)), 0, 7, 0.335) + (glow(0, 11, 26, '#ffe9a8', 0.7) if lit else '')


save_piece('items/lantern', 100, 100, whole(False))
save_piece('items/lantern_lit', 100, 100, whole(True))


# ---- the window when the sun has just set, as the harbour has it, and its light on the floor
sky = circ(268, 138, 61, lin((0, '#1a3850'), (0.35, '#4f5f78'), (0.56, '#c9825c'), (0.66, '#f0b267')))
sky += ''.join(circ(x, y, r, '#fff6dd', opacity=0.85) for x, y, r in ((238, 106, 1.5), (252, 94, 1), (294, 100, 1.7)))
sky += path('M208 150Q240 136 268 152T328 148L326 170Q300 199 268 199Q232 199 211 168Z', '#12303d')
frame = lin(tone(HONEY, -0.35), tone(HONEY, -0.6))
sky += rect(265, 77, 6, 122, frame) + rect(207, 135, 122, 6, frame) + circ(268, 138, 26, 'none', stroke=frame, stroke_width=6)
save('storehouse/evening_window', 126, 126, sky, (205, 75, 126, 126))
beam = poly([(232, 190), (310, 170), (760, 640), (430, 650)], lin((0, '#e6c9a4', 0.4), (1, '#d9c3b0', 0), at=(270, 180, 600, 650)))
save('storehouse/evening_light', 600, 520, g(beam, filter=blur(9)), (200, 150, 600, 520))


# ---- below the bench, where no light falls before the lantern burns: somebody small has made himself a home
def home():
    s = rect(838, 444, 272, 90, lin(tone(PLUM, -0.5), tone(UMBER, -0.2)))
    colours = [PLUM, MOSS, HONEY, TIDE, RUST]
    for i in range(11):  # a quilt for a wall
        for j in range(4):
            s += rect(838 + i * 25, 444 + j * 22, 24, 21, tone(colours[(i * 2 + j * 3) % 5], R.uniform(-0.25, 0.05)), 2)
    s += poly([(838, 532), (1110, 532), (1130, 556), (820, 556)], lin(tone(HONEY, -0.1), tone(UMBER, 0.1)))
    s += path('M842 540Q846 506 884 508Q924 504 930 538Q886 552 842 540Z', lin(tone(PAPER, 0.1), tone(PAPER, -0.35)))
    s += path('M852 532Q884 522 920 531', stroke=tone(PAPER, -0.4), stroke_width=2)
    s += path('M868 552Q900 520 984 528Q1010 534 1012 554Z', lin(tone(TIDE, 0.2), tone(TIDE, -0.3)))
    s += path('M900 552Q930 532 1004 540', stroke=tone(FOAM, -0.1), stroke_width=4, opacity=0.7)
    drawn = rect(-41, -29, 82, 58, lin('#fff4d6', PAPER), 2) + path('M-30 12Q0 28 30 12L22 22Q0 28 -22 22Z', RUST)  # two in a boat
    drawn += path('M-11 -3L-17 15H-1L-7 -3ZM-15 3L-22 -4M-3 3L4 -3', PLUM, stroke=PLUM, stroke_width=2.6, stroke_linecap='round')
    drawn += circ(-9, -8, 5.5, '#c98a5a') + path('M-10.5 -9V-8M-7 -9V-8', stroke='#3a2a22', stroke_width=1.3)
    drawn += path('M8 3L5 15H15L12 3ZM6 7L1 11M14 7L20 3', TIDE, stroke=TIDE, stroke_width=2.4, stroke_linecap='round')
    drawn += circ(10, -1, 4.6, '#c98a5a') + path('M8.7 -2V-1M12 -2V-1', stroke='#3a2a22', stroke_width=1.2)
    drawn += path('M26 16V-10', stroke='#8a5a34', stroke_width=2) + circ(26, -12, 9, '#ffd98a', opacity=0.6)  # with Finn's lamp
    drawn += rect(22, -17, 8, 10, '#ffb13d', 1.5) + path('M21 -18H31M21 -7H31M26 -18V-21', stroke='#8a5a34', stroke_width=1.8)
    drawn += path('M-36 22Q-28 18 -20 22T-4 22T12 22T28 22T36 21', stroke=TIDE, stroke_width=2.4) + circ(0, -26, 3, RUST)
    s += move(g(drawn, filter=rim(1, 3, 0.4, 0.5)), 932, 482, 1, -4)
    boat = poly([(-17, 0), (17, 0), (10, 10), (-10, 10)], lin('#fff4d6', '#cdb98c')) + poly([(-9, 0), (0, -13), (9, 0)], '#efdcb4')
    return s + move(boat, 954, 532, 1, 6)


save('storehouse/corner', 300, 130, clip(home(), 'M836 444H1108V487H998V556H836Z'), (826, 436, 300, 130))
dark = path('M842 449H1102V482H993V551H842Z', '#050d14')
save('storehouse/corner_dark', 340, 170, g(dark, filter=blur(5), opacity=0.95), (806, 416, 340, 170))


# ---- what stands before the things
def heap(x, y, w, h, c):
    """A cloth thrown down."""
    s = path(
        f'M{x - w / 2} {y}Q{x - w * .42} {y - h} {x - w * .16} {y - h * .8}Q{x} {y - h * 1.15} {x + w * .2} {y - h * .7}Q{x + w * .44} {y - h * .8} {x + w / 2} {y}Z',
        lin(tone(c, 0.2), tone(c, -0.4), a=70)
    )
    return (
        s
        + path(
            f'M{x - w * .3} {y - 3}Q{x - w * .2} {y - h * .6} {x - w * .05} {y - h * .7}M{x + w * .1} {y - 2}Q{x + w * .12} {y - h * .5} {x + w * .26} {y - h * .55}',
            stroke=tone(c, -0.5), stroke_width=1.4, opacity=0.5
        )
    )


def straw(x, y, w):
    return ''.join(
        path(f'M{x + u:.0f} {y + v:.0f}l{R.uniform(-18, 18):.0f} {R.uniform(-9, 5):.0f}', stroke=R.choice(['#d9bb79', '#b08d52', '#efd9a0']), stroke_width=2, stroke_linecap='round')
        for u, v in ((R.uniform(-w, w), R.uniform(-6, 6)) for _ in range(int(w * 0.8)))
    )


def front(name, *things):
    save(f'storehouse/{name}', 1366, 768, g(*things, filter=rim(1, 4, 0.5, 0.4)))


def jug(x, y, r, c):
    """Round, of stoneware, with its foot at x, y."""
    s = rect(-r * 0.3, -r * 2.35, r * 0.6, r * 0.7, lin(tone(c, 0.1), tone(c, -0.4), a=0), 3)
    s += circ(0, -r * 0.95, r, rad((0, tone(c, 0.35)), (1, tone(c, -0.35)), c=(0.35, 0.3)), r * 0.95)
    s += path(
        f'M{-r * 0.9} {-r * 0.9}Q0 {-r * 0.6} {r * 0.9} {-r * 0.9}', stroke=tone(c, -0.35), stroke_width=2.4,
        opacity=0.7
    )
    s += path(f'M{r * 0.3} {-r * 2.1}Q{r * 1.1} {-r * 2.2} {r * 0.75} {-r * 1.5}', stroke=tone(c, -0.2), stroke_width=5)
    return move(cast(3, 0, r, r * 0.2) + s, x, y)


def glass_float(x, y, r, c=MOSS):
    """What holds up a net: a ball of green glass in cords."""
    s = circ(0, 0, r, rad((0, mix(FOAM, c, 0.4)), (0.6, mix(c, FOAM, 0.25)), (1, tone(c, -0.3)), c=(0.35, 0.3)))
    s += ''.join(circ(0, 0, r * k, 'none', r, stroke=tone(HONEY, -0.3), stroke_width=2.4, opacity=0.75) for k in (0.2, 0.66, 1))
    return move(cast(3, r * 0.9, r, r * 0.22) + g(s, transform='rotate(24)') + circ(-r * 0.36, -r * 0.42, r * 0.16, '#fbfff0', opacity=0.7), x, y)


def spools(x, y, w, h):
    """Thread on rods: its rows look like those of an abacus."""
    s = rect(0, -h, w, h, lin(tone(WALNUT, 0.15), tone(WALNUT, -0.3)), 4) + rect(6, 6 - h, w - 12, h - 12, tone(UMBER, -0.2), 2)
    for j in range(3):
        for i in range(int((w - 16) / 15)):
            c = vary([PLUM, TIDE, MOSS, HONEY][(i // 2 + j) % 4])
            s += rect(9 + i * 15, 10 - h + j * (h - 14) / 3, 12, (h - 14) / 3 - 5, lin(tone(c, 0.25), tone(c, -0.35)), 4)
    return move(cast(w / 2, 0, w / 2, 5) + s, x, y)


def roll(x, top, foot, w=25):
    """A sail, rolled up and put on its end."""
    s = rect(x - w / 2, top, w, foot - top, lin(tone(PAPER, -0.15), tone(PAPER, 0), tone(SLATE, 0.05), a=0), 12)
    return (
        cast(x + 3, foot, w * 0.7, 6) + s
        + ''.join(
            path(f'M{x - w / 2} {y}Q{x} {y + 7} {x + w / 2} {y}', stroke=tone(HONEY, -0.25), stroke_width=4)
            for y in range(int(top) + 30, int(foot) - 10, 52)
        )
    )


def dried_fish(l, c):
    """Hung up by its tail."""
    s = path(
        f'M0 0L{-l * 0.15} {-l * 0.04}Q{-l * 0.07} {l * 0.12} {-l * 0.05} {l * 0.2}Q{-l * 0.26} {l * 0.5} {-l * 0.12} {l * 0.86}L0 {l}L{l * 0.12} {l * 0.86}Q{l * 0.24} {l * 0.5} {l * 0.05} {l * 0.2}Q{l * 0.07} {l * 0.12} {l * 0.15} {-l * 0.04}Z',
        lin(tone(c, 0.3), c, tone(c, -0.4), a=0)
    )
    s += path(f'M0 {l * 0.24}V{l * 0.76}', stroke=tone(c, -0.35), stroke_width=2)
    s += threads(
        [[(-l * 0.1, l * k), (0, l * (k - 0.05)), (l * 0.1, l * k)] for k in (0.36, 0.46, 0.56, 0.66)], tone(c, -0.3),
        1.8
    )
    return s + circ(l * 0.05, l * 0.85, 3, tone(c, -0.7))


def hung(what, x, length, turn=0, c=SLATE, like=0.6):
    """From the rail, by a bit of string."""
    it = dried_fish(length, c) if what == 'fish' else move(lurking(what, length, turn, c, like, far=0.09), 0, length / 2)
    return path(f'M{x} 116V{130}', stroke=tone(HONEY, -0.1), stroke_width=2.4) + move(it, x, 126, 1, R.uniform(-4, 4))


def catch():
    """What the net on the floor is full of: it covers nothing."""
    slate = mix(SLATE, HONEY, 0.3)
    fish = company([
        ('fish, slim', 222, 618, 62, 24, slate, 0.6), ('fish, slim', 284, 616, 58, -160, slate, 0.5),
        ('fish, slim', 250, 636, 66, -8, mix(SLATE, TIDE, 0.4), 0.6), ('fish, slim', 306, 640, 48, 196, slate, 0.6),
    ])  # fmt: skip
    cords = [[(x, 596 + abs(x - 255) * 0.12), (x + 34, 654)] for x in range(196, 316, 17)]
    cords += [[(x + 34, 600 + abs(x - 221) * 0.12), (x, 654)] for x in range(184, 300, 17)]
    return fish + threads(cords, tone(HONEY, 0.1), 1.6, opacity=0.75)


R.seed('company')
front(
    'company',
    company([('sheaf-of-rice', 500, 122, 92, -30, HONEY, 0.5), ('leaf-fluttering-in-wind', 566, 122, 76, 20, HONEY, 0.75), ('fallen-leaf', 598, 138, 62, 50, HONEY, 0.6), ('leaf-fluttering-in-wind', 528, 104, 66, -50, tone(HONEY, -0.1), 0.85), ('amphora, black', 625, 142, 76, 0, WALNUT, 0.5)])
    + jug(534, 274, 33, mix(HONEY, MOSS, 0.55)) + jug(500, 274, 24, tone(WALNUT, 0.2)) + spools(572, 366, 96, 78) + spools(408, 366, 66, 78),
    g(*(hung('fish', x, l, 0, mix(SLATE, HONEY, k)) for x, l, k in ((834, 82, 0.2), (868, 98, 0.35), (900, 88, 0.1), (962, 96, 0.3), (994, 84, 0.15)))),
    hung('spoon', 1024, 92, 45, mix(BRASS, SLATE, 0.5), 0.7), hung('spoon', 1104, 92, 45, BRASS, 0.6),
    company([('amphora, black', 912, 258, 80, 0, RUST, 0.5), ('basket', 964, 264, 66, 0, HONEY, 0.5), ('closed-book', 1062, 274, 46, 0, TIDE, 0.4)]),
    company([('world-map', 866, 396, 82, 8, PAPER, 0.5, False, 0.6), ('newspaper', 1030, 396, 74, -14, PAPER, 0.6, False, 0.6), ('scroll', 1086, 388, 62, 60, PAPER, 0.4), ('page-facing-up', 908, 404, 60, 70, PAPER, 0.6, False, 0.6)]),
    roll(290, 306, 440, 38) + roll(262, 346, 444, 34),
    company([('backpack', 136, 470, 84, 0, WALNUT, 0.85), ('briefcase', 252, 484, 76, 4, WALNUT, 0.55), ('handbag', 196, 474, 66, 0, HONEY, 0.6)]),
    company([('basket', 1086, 446, 74, 0, HONEY, 0.4), ('potted-plant', 1160, 432, 74, 0, HONEY, 0.25), ('bucket, of wood', 760, 526, 66, 0, WALNUT, 0.5)]),
    glass_float(764, 602, 30) + glass_float(806, 556, 25) + glass_float(1030, 600, 22, TIDE) + glass_float(972, 604, 20, TIDE),
    company([('chains', 376, 580, 90, 0, SLATE, 0.6), ('hook', 464, 570, 76, 0, SLATE, 0.6)]),
    catch(),
)  # fmt: skip
R.seed('storehouse')
front(
    'front',
    jug(552, 178, 22, WALNUT),  # the feather
    jug(624, 274, 26, tone(HONEY, -0.1)), jug(558, 274, 16, WALNUT),  # the globe
    jar(484, 367, 26, 52, MOSS), heap(540, 367, 70, 16, TIDE),  # the abacus
    jar(1002, 410, 26, 50, HONEY), company([('page-facing-up', 918, 412, 46, 60, PAPER, 0.6, False, 0.6), ('newspaper', 980, 406, 52, 24, PAPER, 0.6, False, 0.6)]),  # the book
    roll(358, 340, 450, 38) + roll(304, 398, 454, 32),  # the candle
    company([('handbag', 274, 524, 50, 0, WALNUT, 0.7)]),  # the boot
    company([('watch, for the pocket', 248, 514, 58, 30, HONEY, 0.6, False, 0.7), ('alarm-clock', 132, 540, 62, -8, tone(WALNUT, 0.1), 0.75), ('watch, for the pocket', 160, 574, 60, -70, HONEY, 0.6, False, 0.7)]),  # the compass
    hung('spoon', 1094, 82, 45, mix(BRASS, SLATE, 0.4), 0.6), hung('fish', 1044, 80, 0, mix(SLATE, HONEY, 0.3)), hung('fish', 948, 82, 0, mix(SLATE, HONEY, 0.2)),  # the dagger and the saw
    company([('wood', 1164, 612, 50, 90, WALNUT, 0.6), ('chains', 1072, 622, 60, 20, mix(SLATE, HONEY, 0.4), 0.7)]), glass_float(762, 628, 19), glass_float(826, 580, 20),  # the hammer and the melon
    company([('basket', 1090, 460, 60, 0, HONEY, 0.4)]), rope([(1084, 474), (1110, 462), (1140, 466), (1166, 476), (1180, 520)], 6),  # the pineapple
    glass_float(844, 622, 24), rope([(160, 536), (186, 546), (216, 549), (246, 545), (268, 534)], 5), straw(796, 634, 54), straw(1112, 640, 40), straw(300, 556, 30),
)  # fmt: skip

# Under the sailcloth and behind the sack nothing lies alone, either.
save_piece('storehouse/under_sailcloth', 150, 110, company([('chains', -40, 28, 48, 70, SLATE, 0.6)]))
save_piece('storehouse/behind_sack', 90, 60, glass_float(-17, 8, 17, TIDE) + glass_float(17, 12, 14, TIDE))


def sack(x, y, w, h, c=HONEY):
    s = path(
        f'M{-w * 0.2} {-h * 0.8}Q{-w * 0.62} {-h * 0.4} {-w * 0.46} 0Q0 6 {w * 0.46} 0Q{w * 0.62} {-h * 0.4} {w * 0.2} {-h * 0.8}L{w * 0.32} {-h}Q0 {-h * 0.92} {-w * 0.32} {-h}Z',
        lin(tone(c, 0.25), c, tone(c, -0.45), a=25)
    )
    return move(cast(3, 0, w * 0.55, 6) + s + path(f'M{-w * 0.24} {-h * 0.8}Q0 {-h * 0.72} {w * 0.24} {-h * 0.8}', stroke=tone(c, -0.5), stroke_width=4), x, y)


def ham(x, l, c=RUST):
    """Smoked, on a hook: wide below, narrow above, like a violin."""
    s = path(
        f'M-5 0H5L9 {l * 0.3}Q{l * 0.3} {l * 0.44} {l * 0.26} {l * 0.74}Q{l * 0.2} {l} 0 {l}Q{-l * 0.24} {l} {-l * 0.27} {l * 0.72}Q{-l * 0.28} {l * 0.46} -9 {l * 0.3}Z',
        lin(tone(c, 0.15), tone(c, -0.1), tone(c, -0.5), a=20)
    )
    s += threads(
        [[(-l * 0.26, l * k), (0, l * (k + 0.06)), (l * 0.26, l * k)] for k in (0.5, 0.66, 0.82)]
        + [[(0, l * 0.3), (2, l)]],
        tone(HONEY, 0.1), 2, opacity=0.7
    )
    return path(f'M{x} 116V128', stroke=tone(HONEY, -0.1), stroke_width=2.4) + move(lit(s, l * 1.4, 0.05, side=0.25), x, 126)


def flag(x, w, l, a, b):
    """A ship's signal, hung up to dry."""
    s = path(f'M{-w / 2} 0H{w / 2}L0 {l}Z', lin(tone(a, 0.15), tone(a, -0.25))) + path(f'M{-w / 4} {l * 0.5}L0 0H{w / 2}L{w / 4} {l * 0.5}Z', b, opacity=0.9)
    return move(lit(s, l * 1.6, 0.04, side=0.2), x, 119, 1, R.uniform(-5, 5))


def funnel(x, y, r, turn=0, c=BRASS):
    s = circ(0, -r, r * 0.8, metal(tone(c, -0.1)), r * 0.24)
    s += path(
        f'M{-r * 0.8} {-r}L-7 {r * 0.2}L-5 {r}H5L7 {r * 0.2}L{r * 0.8} {-r}Q0 {-r * 0.7} {-r * 0.8} {-r}Z', metal(c, 10)
    )
    s += circ(0, -r, r * 0.62, tone(c, -0.6), r * 0.15)
    return move(lit(s, r * 3), x, y, 1, turn)


R.seed('company by night')
front(
    'company_by_night',
    company([('amphora, black', 548, 140, 80, 0, RUST, 0.6), ('funeral-urn, of stone', 596, 142, 76, 0, RUST, 0.65), ('honey-pot, of glass', 692, 148, 62, 0, RUST, 0.4)]),
    jug(518, 274, 27, HONEY) + jug(548, 274, 33, tone(HONEY, -0.15)) + jug(626, 274, 25, HONEY),
    sack(486, 366, 52, 76) + sack(572, 366, 60, 72, tone(HONEY, -0.1)) + sack(622, 366, 54, 66),
    ham(838, 92) + ham(930, 84, tone(RUST, -0.1)) + ham(968, 72),
    flag(1004, 48, 78, TIDE, PAPER) + flag(1096, 50, 84, HONEY, RUST) + flag(1126, 42, 64, MOSS, TIDE),
    company([('wine-glass', 908, 264, 64, 0, MIST, 0.5), ('jar', 982, 264, 64, 0, MIST, 0.6), ('wine-glass', 1078, 264, 60, 0, TIDE, 0.6)]),
    company([('package', 868, 388, 54, 0, RUST, 0.6), ('closed-book', 998, 392, 52, 80, RUST, 0.6, False, 0.6), ('notebook-with-decorative-cover', 1052, 392, 56, 70, UMBER, 0.6, False, 0.6), ('closed-book', 960, 400, 46, 60, RUST, 0.6, False, 0.6)]),
    funnel(1090, 446, 28) + funnel(1158, 444, 30, 14) + move(lurking('teapot, from above', 66, 0, BRASS, 0.7), 1116, 508) + funnel(1150, 520, 22, 80),
    barrel(744, 546, 60, 72, WALNUT) + barrel(822, 552, 62, 70, tone(WALNUT, 0.1)),
    roll(297, 300, 440) + roll(318, 340, 444, 26) + roll(274, 352, 444, 22),
    company([('handbag', 136, 476, 78, 0, WALNUT, 0.85), ('briefcase', 246, 478, 76, 4, WALNUT, 0.55), ('basket', 300, 506, 80, 0, HONEY, 0.5)]),
    glass_float(196, 604, 22) + glass_float(306, 612, 24) + glass_float(226, 590, 17, TIDE),
    company([('honey-pot, upset', 376, 576, 74, 0, BRASS, 0.7), ('trophy, upset', 458, 570, 70, 20, BRASS, 0.6), ('teapot, from above', 1026, 600, 54, 0, BRASS, 0.7)]),
    jar(488, 179, 32, 58, RUST, label=True) + jar(516, 179, 24, 46, tone(RUST, -0.1), label=True) + jar(650, 179, 30, 66, RUST, label=True),
    flag(1062, 46, 74, RUST, PAPER) + flag(1036, 40, 56, HONEY, TIDE),
    company([('sake', 880, 264, 62, 0, mix(MIST, TIDE, 0.3), 0.8), ('sake', 1036, 262, 68, 0, mix(MIST, TIDE, 0.3), 0.8), ('lotion-bottle', 1116, 266, 58, 0, mix(MIST, TIDE, 0.3), 0.8)]),
    company([('envelope', 896, 398, 46, 14, PAPER, 0.4, False, 0.6), ('screwdriver', 1002, 388, 52, 70, RUST, 0.6, False, 0.6), ('closed-book', 1030, 400, 46, 110, RUST, 0.5, False, 0.6)]),
    funnel(1128, 420, 26, -12),
    glass_float(206, 570, 19) + glass_float(300, 574, 21) + glass_float(252, 562, 18, TIDE),
)  # fmt: skip
R.seed('night')
front(
    'front_by_night',
    jar(668, 179, 34, 60, RUST, label=True), jar(614, 179, 26, 44, tone(RUST, -0.1)), heap(566, 179, 60, 16, HONEY),  # the dolls
    jug(612, 274, 24, HONEY), jug(562, 274, 15, tone(HONEY, -0.1)),  # the owl
    sack(560, 367, 54, 46, tone(HONEY, 0.05)), sack(508, 367, 34, 28),  # the bear
    ham(906, 64, tone(RUST, -0.1)),  # the violin
    flag(1034, 44, 66, TIDE, PAPER),  # the kite
    jar(964, 297, 22, 46, TIDE),  # the lantern's glass
    company([('closed-book', 912, 404, 50, 66, RUST, 0.5, False, 0.6)]),  # the matches
    glass_float(292, 616, 23) + glass_float(206, 622, 20) + glass_float(256, 638, 17, TIDE),
    path('M190 612Q250 586 318 616' + ''.join(f'M{x} {604 + abs(x - 254) * 0.1:.0f}L{x + 44} 650M{x + 44} {604 + abs(x - 210) * 0.1:.0f}L{x} 650' for x in range(196, 300, 22)), stroke=tone(HONEY, -0.05), stroke_width=2.6),  # the frog
    rope([(1076, 476), (1104, 466), (1140, 470), (1170, 482)], 6),  # the trumpet
    barrel(838, 614, 56, 62, tone(WALNUT, -0.1)), barrel(760, 626, 34, 36, WALNUT),  # the drum
    jug(588, 276, 19, tone(HONEY, -0.1)) + sack(534, 367, 30, 36),  # the owl and the bear once more
    jar(634, 179, 20, 30, RUST, label=True), flag(1080, 34, 54, TIDE, HONEY), funnel(1152, 450, 17, -24),
    straw(790, 636, 54), straw(300, 560, 30), straw(652, 634, 44),
)  # fmt: skip
