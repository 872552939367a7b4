"""What the films of the story show that no place has: people with arms and legs, and what the tide does."""
import re

import people
from people import *


def turned(drawn):
    """What is drawn looking to the right looks to the left, lit from where all light comes."""
    people._side = -1
    s = drawn()
    people._side = 1
    return g(s, transform='scale(-1 1)')


def limb(points, widths, fill, **a):
    """A sleeve or a leg along the points, as wide as said at each."""
    left, right = [], []
    for i, (x, y) in enumerate(points):
        (x0, y0), (x1, y1) = points[max(0, i - 1)], points[min(len(points) - 1, i + 1)]
        far = math.hypot(x1 - x0, y1 - y0) or 1
        w = widths[i] / 2
        left.append((x - (y1 - y0) / far * w, y + (x1 - x0) / far * w))
        right.append((x + (y1 - y0) / far * w, y - (x1 - x0) / far * w))
    return path(smooth(left + right[::-1]), fill, **a)


def outline(points, widths):
    return re.search(r' d="([^"]*)"', limb(points, widths, '#000'))[1]


def fingers(skin, spread=4):
    """Of a hand that lies on something; from before, that is all that's seen of one that comes round from behind."""
    s = ''
    for i, (length, y) in enumerate(((58, -17), (67, -6), (65, 6), (54, 17))):
        a = math.radians((i - 1.5) * spread)
        points = [(26, y * 0.9), (26 + length * 0.5 * math.cos(a), y + length * 0.5 * math.sin(a)), (26 + length * math.cos(a), y * 1.05 + length * math.sin(a) + 3)]
        s += line(points, shadow(skin, 0.34), 16.5) + line([(x - 0.6, y - 0.8) for x, y in points], skin, 13.5)
        s += circ(points[2][0], points[2][1] - 1, 4, tone(skin, 0.35), 3, opacity=0.5)
    return s


def hand_flat(skin, size=1, spread=4, thumb=1):
    """The back of a hand that lies on something: the wrist at 0, 0, the fingers to the right."""
    s = fingers(skin, spread)
    s += blob([(-8, -17), (14, -23), (38, -22), (44, 0), (38, 22), (14, 23), (-8, 17)], lin(tone(skin, 0.2), skin, shadow(skin, 0.2)))
    s += line([(4, -18 * thumb), (24, -31 * thumb), (44, -35 * thumb)], shadow(skin, 0.3), 17) + line([(4, -18 * thumb), (24, -31.5 * thumb), (43, -36 * thumb)], skin, 13.5)
    s += ''.join(path(f'M38 {y}q5 2 5 6', stroke=shadow(skin, 0.4), stroke_width=2, stroke_linecap='round', opacity=0.5) for y in (-17, -6, 5, 14))
    return g(move(s, 0, 0, size), filter=rim(1.8, 5, 0.8, 0.35))


def asleep(person, face='calm'):
    layer = person.layers(face)
    return layer['eyes'] + layer['lids'] + layer['head']


def stripe(a, b, t, colour='#2f6c78'):
    """Round Finn's arm, which lies from a to b."""
    (x0, y0), (x1, y1) = a, b
    far = math.hypot(x1 - x0, y1 - y0)
    x, y = x0 + (x1 - x0) * t, y0 + (y1 - y0) * t
    nx, ny = -(y1 - y0) / far * 60, (x1 - x0) / far * 60
    return path(f'M{x - nx:.0f} {y - ny:.0f}Q{x + ny * 0.2:.0f} {y - nx * 0.2:.0f} {x + nx:.0f} {y + ny:.0f}', stroke=colour, stroke_width=14)


def striped(points, widths, fill, every=44):
    s = limb(points, widths, fill)
    lines, left = '', every * 0.6
    for a, b in zip(points, points[1:]):
        far = math.dist(a, b)
        while left < far:
            lines += stripe(a, b, left / far)
            left += every
        left -= far
    return s + clip(lines, outline(points, widths))


def sleeve(joints, colours):
    """An arm with an elbow: shoulder, elbow and wrist as x, y and width."""
    shape = sleeve_outline(joints)
    (x0, y0, _), (x1, y1, w), (x2, y2, _) = joints
    top, low = min(y0, y1, y2), max(y0, y1, y2)
    s = path(shape, lin(*colours, at=(x0 - 40, top - 40, x0 + 60, low + 60)))
    # Where it bends, cloth gathers on the inner side.
    up, on = math.atan2(y0 - y1, x0 - x1), math.atan2(y2 - y1, x2 - x1)
    inward = math.atan2(math.sin(up) + math.sin(on), math.cos(up) + math.cos(on))

    def at(far, aside):
        return x1 + w * (far * math.cos(inward) - aside * math.sin(inward)), y1 + w * (far * math.sin(inward) + aside * math.cos(inward))

    s += clip(circ(*at(0.6, 0), w * 0.6, rad((0, colours[2], 0.5), (1, colours[2], 0))), shape)
    return s + clip(threads([[at(0.66, 0), at(0.36, k * 0.1), at(0.12, k * 0.3)] for k in (-1, 0.9)], tone(colours[2], -0.2), 3.4, opacity=0.45), shape)


def sleeve_outline(joints, full=0.05):
    """Round at its joints, and a little fuller between them."""
    d = ''
    for (x0, y0, w0), (x1, y1, w1) in zip(joints, joints[1:]):
        far, along = math.hypot(x1 - x0, y1 - y0), math.atan2(y1 - y0, x1 - x0)
        side = math.acos((w0 - w1) / 2 / far)

        def at(t, turn, out=0.0):
            r = (w0 + (w1 - w0) * t) / 2 + out
            return f'{x0 + (x1 - x0) * t + math.cos(along + turn) * r:.1f} {y0 + (y1 - y0) * t + math.sin(along + turn) * r:.1f}'

        bulge = far * full
        d += f'M{at(0, side)}A{w0 / 2} {w0 / 2} 0 {int(w0 > w1)} 1 {at(0, -side)}Q{at(0.5, -side, bulge)} {at(1, -side)}A{w1 / 2} {w1 / 2} 0 {int(w1 > w0)} 1 {at(1, side)}Q{at(0.5, side, bulge)} {at(0, side)}Z'
    return d


def cuff(x, y, turn, width, colours, length=30):
    """Round a wrist at x, y; the hand lies in the direction of the turn."""
    w, h = length / 2, width / 2
    return move(path(f'M{-w} {-h}Q0 {-h - 3} {w} {-h + 2}Q{w + 8} 0 {w} {h - 2}Q0 {h + 3} {-w} {h}Q{-w + 8} 0 {-w} {-h}Z', lin(*colours, a=90)), x, y, 1, turn)


def striped_sleeve(joints, fill, every=40):
    shape, lines = sleeve_outline(joints), ''
    for (*a, _), (*b, _) in zip(joints, joints[1:]):
        far = math.dist(a, b)
        lines += ''.join(stripe(a, b, (i + 0.7) * every / far) for i in range(int(far / every)))
    return path(shape, fill) + clip(lines, shape)


OILSKIN = ('#f2c468', '#d29a3e', '#8a5a26')


# ---------- Tobias holds Finn
def hug():
    """One arm of Tobias lies round Finn's shoulders, the other holds him close; Finn's hand lies on his chest."""
    coat = 'M-266 470Q-276 300 -292 196Q-276 120 -150 78H-20L64 116Q110 180 120 470Z'
    s = path(coat, lin('#eab758', '#d29a3e', '#7a4f22', a=50))
    s += path('M-116 88L-58 180L-6 84L40 120L20 470H-78L-132 118Z', lin('#3d6b76', '#1d4450'))
    s += threads([[(-74, 170), (-52, 470)], [(-50, 190), (-24, 470)], [(-20, 160), (4, 470)]], '#6d9aa0', 2.4, opacity=0.5)
    s += path('M-122 86L-160 112L-70 470H-50L-126 128Z', lin('#f2c468', '#b87f30'))
    yield 'coat', g(s, filter=rim(2.4, 9, 0.8, 0.42)), (-370, 60, 500, 400)

    shirt = 'M-30 150Q0 124 62 126Q156 134 188 216Q214 300 206 470H-30Q-56 270 -30 150Z'
    s = path(shirt, lin('#fff0cf', PAPER, '#a48f6c', a=40))
    s += clip(''.join(path(f'M-90 {y + 18}Q50 {y - 16} 230 {y + 18}', stroke='#2f6c78', stroke_width=15) for y in range(176, 480, 38)), shirt)
    s += path('M6 122Q50 158 100 132L106 146Q50 180 -2 142Z', lin('#4a8791', HARBOUR))
    yield 'shirt', g(s, filter=rim(2.4, 9, 0.8, 0.42)), (-70, 110, 300, 350)

    arm = [(138, 186, 84), (72, 256, 68), (-84, 186, 46)]
    s = g(striped_sleeve(arm, lin('#fff4da', PAPER, '#b09a74', a=75)), filter=rim(2, 7, 0.8, 0.42))
    yield 'finns_arm', move(hand_flat(PEOPLE['finn'].skin, 0.84, 3, -1), -92, 183, 1, -160) + s, (-270, 30, 460, 300)

    s = sleeve([(-232, 188, 116), (-250, 318, 100), (-14, 316, 70)], OILSKIN) + cuff(12, 316, -2, 78, ('#f6cf7c', '#c88f38', '#84561f'))
    s = g(s, filter=rim(2.4, 9, 0.8, 0.45))
    yield 'tobias_arm', move(hand_flat(PEOPLE['tobias'].skin, 1.08, 2), 30, 314, 1, -6) + s, (-370, 100, 620, 340)

    s = sleeve([(20, 120, 90), (120, 128, 88), (170, 178, 78)], ('#d8a548', '#c08a38', '#9c6a2a'))
    yield 'far_arm', g(s, filter=rim(2.4, 9, 0.8, 0.45)), (0, 60, 260, 180)
    # It comes round from behind.
    s = move(fingers(PEOPLE['tobias'].skin, 3), 222, 190, 1.04, 166)
    yield 'on_his_shoulder', g(s, filter=rim(1.8, 5, 0.8, 0.35)), (100, 120, 160, 200)


# ---------- all of them on the kerb of the quay, with dry feet
SOCKS = {'tobias': (TIDE, PAPER), 'finn': (RUST, AMBER), 'odile': (PLUM, '#d99a8a'), 'ines': (MOSS, PAPER)}


def sock(colour, other, length=96):
    """Hangs down from 0, 0, its toes to the viewer."""
    leg = f'M-25 -30L-23 {length}H23L25 -30Z'
    s = path(leg, lin(tone(colour, 0.25), colour, tone(colour, -0.35), a=0))
    s += clip(''.join(rect(-40, y, 80, 11, other, opacity=0.92) for y in range(6, length, 24)), leg)
    y = length
    foot = [(-25, y - 16), (0, y - 26), (25, y - 16), (33, y + 16), (33, y + 44), (18, y + 64), (-12, y + 66), (-31, y + 48), (-33, y + 16)]
    s += blob(foot, lin(tone(colour, 0.3), colour, tone(colour, -0.3), a=60))
    toes = smooth(foot)
    s += clip(circ(2, y + 62, 44, other, 30) + path(f'M-44 {y + 6}Q0 {y + 22} 44 {y + 4}', stroke=other, stroke_width=9), toes)
    s += threads([[(-26 + 10 * i, y + 40), (-24 + 10 * i, y + 60)] for i in range(6)], tone(other, -0.3), 1.8, opacity=0.4)
    return g(s, filter=rim(2, 7, 0.8, 0.4))


def blanket():
    """Over all their knees."""
    knees = [-470, -365, -232, -142, 28, 124, 274, 372]
    top = [(-578, 262), (-400, 236), (-180, 262), (60, 240), (300, 236), (496, 262)]
    low = [(514, 380)]
    for x in reversed(knees):
        low += [(x + 44, 408), (x, 418), (x - 44, 406)]
    low += [(-590, 384)]
    shape = smooth(top + low, True, 1 / 7)
    c = '#a8492f'
    s = path(shape, lin(tone(c, 0.25), c, tone(c, -0.4)))
    check = ''.join(path(f'M{x} 220Q{x - 14} 320 {x + 4} 440', stroke=k, stroke_width=w, opacity=0.7) for x in range(-560, 540, 92) for k, w in ((PLUM, 26), (AMBER, 4)))
    check += ''.join(path(f'M-600 {y}Q-40 {y - 16} 540 {y}', stroke=k, stroke_width=w, opacity=o) for y in (276, 340, 402) for k, w, o in ((PLUM, 20, 0.6), (AMBER, 4, 0.7)))
    for x in knees:  # each knee catches the light
        check += circ(x - 4, 300, 54, rad((0, '#ffd490', 0.42), (1, '#ffd490', 0)), 46) + circ(x + 46, 356, 22, rad((0, '#1a0d12', 0.5), (1, '#1a0d12', 0)), 80)
    s += clip(check, shape)
    fringe = ''.join(f'M{x} {402 + 6 * math.sin(x * 0.06):.0f}l{R.uniform(-3, 3):.0f} 20' for x in range(-574, 506, 11))
    return g(path(fringe, stroke='#e0a04c', stroke_width=4, stroke_linecap='round') + s, filter=rim(2.4, 9, 0.8, 0.42))


# ---------- Odile and Ines
def welcome(name='ines', coat=('#3f818b', HARBOUR, '#143743')):
    """She holds Odile, one hand on her shoulder and one on her collar, and Odile's arm is laid round her."""
    s = sleeve([(-206, 190, 92), (-206, 300, 92), (-10, 276, 64)], ('#8a5365', PLUM, '#3d2433')) + cuff(8, 274, -7, 70, ('#fbeccb', PAPER, '#c3a982'))
    s = g(s, filter=rim(2.4, 9, 0.8, 0.45))
    shawl = [(-190, 128), (-240, 148), (-272, 204), (-284, 290), (-278, 372), (-236, 414), (-174, 392), (-132, 340), (-128, 284), (-142, 216), (-152, 150)]
    over = blob(shawl, lin('#6fa5a2', TIDE, '#21505a', a=50))
    over += clip(threads([[(-196 + k * 0.5, 120), (-212 + k, 200), (-210 + k * 1.1, 290), (-200 + k * 0.9, 420)] for k in (-54, -32, -10, 12, 34, 56)], '#c4ddd0', 2.4, opacity=0.5), smooth(shawl))
    s += g(over, filter=rim(2.4, 8, 0.8, 0.42))
    yield 'odiles_arm', move(hand_flat(PEOPLE['odile'].skin, 0.96, 3), 28, 271, 1, -10) + s, (-340, 0, 560, 460)

    s = sleeve([(230, 204, 110), (246, 292, 98), (58, 192, 66)], coat) + cuff(46, 185, 208, 72, (coat[1], coat[0], tone(coat[0], 0.2)))
    yield f'{name}_arm', move(hand_flat(PEOPLE['ines'].skin, 0.94, 3, -1), 28, 176, 1, 202) + g(s, filter=rim(2.4, 9, 0.8, 0.45)), (-260, 80, 640, 380)

    s = sleeve([(40, 128, 84), (-150, 112, 82), (-232, 168, 74)], coat)
    yield f'{name}_far_arm', g(s, filter=rim(2.4, 9, 0.8, 0.45)), (-290, 50, 390, 180)
    s = move(fingers(PEOPLE['ines'].skin, 4), -287, 197, 0.94, 12)
    yield f'{name}_on_her_shoulder', g(s, filter=rim(1.8, 5, 0.8, 0.35)), (-290, 110, 160, 200)


def hands():
    """Who holds whom there."""
    arm, wide = [(-330, 190), (-230, 130), (-120, 130), (-62, 178)], [110, 104, 84, 66]
    yield 'arm_round_finn', g(limb(arm, wide, lin('#d8a548', '#b07a30', '#6f451d', a=60)), filter=rim(2.4, 9, 0.8, 0.45)), (-390, 70, 360, 200)
    yield 'hand_on_finn', move(hand_flat(Tobias.skin, 0.94, 6), -66, 156, 1, 128), (-170, 110, 150, 170)
    s = limb([(20, 176), (52, 236), (110, 274), (176, 264)], [70, 84, 76, 54], lin('#6fa5a2', TIDE, '#21505a')) + limb([(168, 266), (188, 262)], [58, 54], lin('#fbeccb', '#c3a982'))
    s = g(s, filter=rim(2, 7, 0.8, 0.42)) + move(hand_flat(Odile.skin, 0.74, 3), 186, 262, 1, 4)
    t = limb([(446, 170), (424, 240), (368, 280), (296, 268)], [74, 88, 80, 56], lin('#3f818b', HARBOUR, '#143743'))
    yield 'hand_in_hand', s + move(hand_flat(Ines.skin, 0.76, 3, -1), 298, 268, 1, 178) + g(t, filter=rim(2, 7, 0.8, 0.42)), (-30, 130, 530, 210)


# ---------- Odile rows home; the bow is on the right, so she looks to the left, at Finn
class Rower(Odile):
    looks_left = True


class FinnTurned(Finn):
    looks_left = False


def wood(shape, c=RUST, rows=(20, 46, 72, 98)):
    """The hull of a small boat, of overlapping boards."""
    s = path(shape, lin(tone(c, 0.22), c, tone(c, -0.45)))
    lines = ''.join(f'M-420 {y - 26}Q-20 {y + 34} 420 {y - 40}' for y in rows)
    return s + clip(path(lines, stroke=tone(c, -0.5), stroke_width=3, opacity=0.7) + path(lines, stroke=tone(c, 0.4), stroke_width=1.6, opacity=0.6, transform='translate(0 3)'), shape)


def boat():
    inside = path('M-342 -46Q-170 4 20 6Q210 2 356 -70L340 -30Q210 44 20 46Q-180 44 -326 -10Z', lin('#4a2a20', '#2a1712'))
    inside += path('M-342 -46Q-170 4 20 6Q210 2 356 -70', stroke='#b27a44', stroke_width=6, stroke_linecap='round')
    post = path('M332 -52V-170Q332 -186 306 -186', stroke=metal('#8a6a3c', 0), stroke_width=6, stroke_linecap='round')
    yield 'boat_inside', glow(306, -150, 90, AMBER, 0.7) + post + lantern(306, -182, 1.15) + inside, (-360, -250, 760, 310)

    hull = wood('M-350 -50Q-180 2 20 4Q214 0 362 -74Q350 20 292 78Q160 104 -30 104Q-200 100 -270 64Q-328 20 -350 -50Z')
    hull += path('M-354 -54Q-180 -2 20 0Q214 -4 366 -80', stroke=lin('#f7d08a', HONEY, a=0), stroke_width=11, stroke_linecap='round')
    yield 'boat_hull', g(hull, filter=rim(2.2, 8, 0.8, 0.45)), (-366, -96, 748, 210)

    s = blob([(-300, -10), (-270, -64), (-190, -74), (-110, -46), (-84, 14), (-180, 30)], lin('#8d8058', '#4d452d'))
    s += clip(path(''.join(f'M{x} -90l60 130M{x + 60} -90l-60 130' for x in range(-330, -60, 22)), stroke='#cdbb83', stroke_width=1.8, opacity=0.7), smooth([(-300, -10), (-270, -64), (-190, -74), (-110, -46), (-84, 14), (-180, 30)]))
    s += circ(-118, -30, 11, rad(tone(RUST, 0.4), RUST, c=(0.35, 0.3)))
    s = g(s, filter=rim(1.8, 5, 0.7, 0.4))
    s += move(asleep(FinnTurned()), -246, -100, 0.46, -24)
    cover = [(-214, -66), (-170, -96), (-100, -92), (-50, -62), (-34, 0), (-60, 34), (-230, 30), (-240, -30)]
    c = '#a8492f'
    over = blob(cover, lin(tone(c, 0.25), c, tone(c, -0.4), a=60))
    over += clip(''.join(path(f'M{x} -120Q{x + 26} -40 {x + 10} 60', stroke=k, stroke_width=w, opacity=0.7) for x in range(-250, 0, 44) for k, w in ((PLUM, 12), (AMBER, 2))) + ''.join(path(f'M-260 {y + 8}Q-140 {y - 22} 0 {y + 14}', stroke=k, stroke_width=w, opacity=0.65) for y in (-62, -26, 10) for k, w in ((PLUM, 10), (AMBER, 2))), smooth(cover))
    yield 'boat_finn', s + g(over, filter=rim(1.8, 6, 0.8, 0.4)), (-330, -180, 310, 220)

    # Round her seat.
    def torso():
        s = path('M-62 6Q-70 -60 -44 -104Q-14 -128 24 -112Q58 -84 62 6Z', lin('#6fa5a2', TIDE, '#21505a', a=50))
        s += path('M4 -118L30 -64L46 -104L30 -118Z', lin('#8a5365', PLUM)) + threads([[(-30, -108), (-46, -60), (-46, 0)], [(-14, -114), (-24, -60), (-24, 0)], [(2, -112), (0, -60), (0, 0)], [(16, -92), (24, -50), (24, 0)], [(44, -80), (46, -40), (46, 0)]], '#c4ddd0', 1.6, opacity=0.5)
        return g(s, filter=rim(2, 6, 0.8, 0.42))

    yield 'rower_body', turned(torso), (-74, -130, 150, 140)
    layer = Rower().layers('calm')
    yield 'rower_head', move(move(layer['eyes'], -11, 6) + layer['head'], 0, 0, 0.46), (-60, -94, 120, 150)

    def sleeve(length, wide, colours, cuff=False):
        s = line([(0, 0), (length, 0)], lin(*colours, at=(0, -wide / 2, 0, wide / 2)), wide)
        return s + (line([(length - 4, 0), (length + 2, 0)], PAPER, wide * 0.9) if cuff else '')

    yield 'rower_upper', g(sleeve(60, 36, ('#6fa5a2', TIDE, '#21505a')), filter=rim(1.6, 5, 0.8, 0.4)), (-26, -26, 112, 52)
    fist = circ(74, 0, 11, lin(tone('#e9b99a', 0.2), shadow('#e9b99a', 0.2)), 13) + path('M68 -8h13M68 -2h14M68 4h13', stroke=shadow('#e9b99a', 0.45), stroke_width=1.4, opacity=0.6)
    yield 'rower_fore', g(sleeve(56, 27, ('#8a5365', PLUM, '#3d2433'), True) + fist, filter=rim(1.6, 5, 0.8, 0.4)), (-22, -22, 116, 44)

    # Round its rowlock, upright.
    o = rect(-4.5, -114, 9, 264, lin('#f0c88a', HONEY, a=0), 4) + blob([(-6, 140), (6, 140), (17, 176), (15, 232), (0, 240), (-15, 232), (-17, 176)], lin('#f7d69a', HONEY, WALNUT, a=0))
    o += line([(0, 146), (0, 226)], WALNUT, 2, False, opacity=0.5) + rect(-7, -8, 14, 18, '#5d3d1a', 4)
    yield 'oar', g(o, filter=rim(1.6, 4, 0.8, 0.4)), (-26, -122, 52, 370)


# ---------- Tobias comes down the harbour steps, to the left; Finn can't wait for the boat to touch
def runner():
    """Round his hips; drawn as if he ran to the right, and turned."""
    def head():
        layer = Tobias().layers('glad')
        return move(move(layer['eyes'], 4, 2) + layer['head'], 0, 0, 0.46)

    yield 'runner_head', turned(head), (-62, -84, 124, 158)

    def coat():
        s = path('M-34 -112Q-60 -60 -66 0Q-84 50 -128 92Q-60 112 6 90Q52 76 60 54Q46 -10 52 -70Q48 -104 26 -116Z', lin('#eab758', '#d29a3e', '#7a4f22', a=50))
        s += path('M4 -116L34 -60L40 -112Z', lin('#3d6b76', '#1d4450')) + path('M32 -66Q38 -10 34 78', stroke='#84561f', stroke_width=3, opacity=0.8)
        s += ''.join(line([(22, y), (44, y - 2)], UMBER, 5) for y in (-44, -10, 24))
        s += threads([[(-50, 0), (-20, 8), (10, 4)], [(-70, 50), (-40, 64), (-30, 92)], [(-10, 30), (0, 60), (-2, 90)]], '#7a4f22', 2.6, opacity=0.45)
        return g(s, filter=rim(2, 7, 0.8, 0.42))

    yield 'runner_coat', turned(coat), (-66, -124, 200, 236)

    # From the hip down, the foot to the left.
    def leg():
        s = limb([(0, 0), (12, 58), (-2, 118)], [42, 36, 32], lin('#2c4a55', '#142a34', a=0))
        s += path('M-21 70L20 72L18 132Q46 134 50 152H-22Q-24 120 -21 70Z', lin('#5b4330', '#2a1a12', a=20)) + path('M-23 70H22V82H-23Z', HONEY)
        return g(s, filter=rim(1.8, 6, 0.7, 0.42))

    yield 'runner_leg', turned(leg), (-56, -24, 90, 182)

    # From the shoulder along, the open hand to the left.
    def arm():
        s = limb([(0, 0), (52, 12), (108, -4)], [46, 40, 34], lin(*OILSKIN)) + limb([(98, -1), (114, -6)], [38, 38], '#b87f30')
        return move(hand_flat(Tobias.skin, 0.62, 11), 112, -5, 1, -12) + g(s, filter=rim(1.8, 6, 0.8, 0.42))

    yield 'runner_arm', turned(arm), (-182, -60, 210, 100)


def caller():
    """Finn on his feet, round the bench that he stands on; he looks to the right."""
    shape = 'M-34 -118Q0 -134 34 -116Q46 -60 44 -26H-42Q-48 -70 -34 -118Z'
    s = ''.join(limb([(x, -36), (x + 2, 0), (x, 34)], [34, 30, 24], lin('#4f6a72', '#24404a', a=0)) for x in (-18, 20))
    s += path(shape, lin('#fff0cf', PAPER, '#a48f6c', a=40))
    s += clip(''.join(path(f'M-60 {y + 4}Q0 {y - 8} 60 {y + 4}', stroke='#2f6c78', stroke_width=7.5) for y in range(-104, -20, 18)), shape)
    yield 'caller_body', g(s, filter=rim(1.8, 6, 0.8, 0.42)), (-56, -136, 112, 180)
    layer = FinnTurned().layers('glad')
    yield 'caller_head', move(move(layer['eyes'], 4, -1) + layer['head'], 0, 0, 0.45), (-58, -80, 116, 134)
    arm, wide = [(0, 0), (40, 6), (84, -6)], [32, 28, 22]
    s = g(striped(arm, wide, lin('#fff4da', PAPER, '#b09a74'), 19), filter=rim(1.6, 5, 0.8, 0.4))
    yield 'caller_arm', move(hand_flat(Finn.skin, 0.5, 12), 84, -6, 1, -12) + s, (-24, -50, 170, 80)


def others():
    """Odile, who has turned round and lets her oars be; and Ines in her own boat, far behind."""
    layer = PEOPLE['odile'].layers('glad')
    s = path('M-62 6Q-70 -60 -44 -104Q-14 -128 24 -112Q58 -84 62 6Z', lin('#6fa5a2', TIDE, '#21505a', a=50))
    s += path('M2 -118L28 -64L46 -104L30 -118Z', lin('#8a5365', PLUM)) + threads([[(-30, -108), (-46, -60), (-46, 0)], [(-14, -114), (-24, -60), (-24, 0)], [(2, -112), (0, -60), (0, 0)], [(44, -80), (46, -40), (46, 0)]], '#c4ddd0', 1.6, opacity=0.5)
    s = g(s, filter=rim(2, 6, 0.8, 0.42)) + move(move(layer['eyes'], 5, 0) + layer['head'], -2, -150, 0.46, 4)
    s += g(limb([(-40, -84), (-34, -30), (14, -56)], [36, 36, 26], lin('#6fa5a2', TIDE, '#21505a')), filter=rim(1.6, 5, 0.8, 0.4))
    yield 'odile_turns', s + move(hand_flat(Odile.skin, 0.44, 5), 12, -56, 1, -34), (-76, -250, 160, 262)

    part = {name: s for name, s, _ in boat()}
    layer = PEOPLE['ines'].layers('calm')
    s = path('M-62 6Q-70 -60 -44 -104Q-14 -128 24 -112Q58 -84 62 6Z', lin('#3f818b', HARBOUR, '#143743', a=50))
    s += blob([(-40, -112), (0, -98), (34, -112), (38, -90), (0, -76), (-42, -90)], lin('#ffd27c', AMBER, '#b3702c'))
    s = move(s + move(layer['eyes'] + layer['head'], -6, -154, 0.46), 30, 14)
    s += limb([(20, -76), (-20, -40), (-72, -84)], [36, 32, 24], lin('#3f818b', HARBOUR, '#143743')) + circ(-76, -88, 12, Ines.skin)
    yield 'ines_boat', move(part['boat_inside'] + s + part['boat_hull'] + move(part['oar'], -40, 0, 1, -18), 0, 0, 0.36), (-136, -92, 290, 170)


# ---------- Marit comes home
LODEN = ('#8fa06c', MOSS, '#28382c')


class Marit(Ines):
    """Ines' mother: her hair, with the first grey in it, and Odile's eyes."""
    hair = '#7a3a26'
    iris = Odile.iris
    brow = '#55291b'
    lips = '#a94f4c'
    opens = 16

    def front(self, face):
        return super().front(face) + locks([[(30, -96), (-26, -90), (-72, -40), (-84, 40)], [(26, -90), (-30, -74), (-66, -24), (-74, 50)]], '#d8cfc0', 4.4, 0.75)

    def marks(self, face):
        c = shadow(self.skin, 0.36)
        return path('M-24 8q-8 2 -13 8M-24 14q-6 4 -9 10M-4 32q10 5 20 1M8 50Q3 58 7 68', stroke=c, stroke_width=2.2, stroke_linecap='round', opacity=0.6)

    def clothes(self):
        s = path('M-186 420L-176 262Q-172 168 -84 146L-34 128H44L92 146Q166 168 172 262L182 420Z', lin(*LODEN, a=50))
        s += path('M-42 128L-66 150L-22 420H6Z', lin('#a3b27e', '#566b46')) + path('M54 128L84 148L50 420H6Z', lin('#6d8157', '#3a4d38'))
        s += circ(-30, 226, 7, metal()) + circ(-38, 190, 7, metal())
        scarf = blob([(-62, 96), (-20, 112), (30, 110), (62, 88), (78, 112), (70, 142), (20, 162), (-36, 160), (-74, 136)], lin('#fff4da', PAPER, '#b09a74'))
        return s + g(scarf + threads([[(-66, 112), (-20, 130), (34, 128), (70, 106)], [(-70, 126), (-24, 146), (30, 144), (72, 124)]], '#a5865a', 2.4, opacity=0.6), filter=rim(2, 5, 0.8, 0.35))


def marit():
    """Her head and shoulders as layers, as those of everybody else; and how she is seen from behind, with her suitcase."""
    layer = Marit().layers()
    yield 'marit_body', layer['body'], (-190, 30, 380, 360)
    for name, view in (('eyes', (-76, -48, 152, 100)), ('lids', (-76, -48, 152, 100))):
        yield f'marit_{name}', layer[name], view
    for face in ('calm', 'glad'):
        yield f'marit_{face}', Marit().layers(face)['head'], (-150, -196, 300, 348)
    for name, drawn, view in welcome('marit', LODEN):
        if name != 'odiles_arm':
            yield name, drawn, view

    s = limb([(330, 300), (318, 214), (262, 162)], [92, 78, 56], lin('#3f818b', HARBOUR, '#143743', a=20))
    yield 'ines_hand', move(hand_flat(Ines.skin, 0.84, 5), 258, 158, 1, 202) + g(s, filter=rim(2, 7, 0.8, 0.42)), (150, 90, 240, 260)

    h = Marit.hair
    s = path('M-176 470Q-196 250 -120 160L-50 118H50L120 160Q196 250 176 470Z', lin(*LODEN, a=40))
    s += path('M0 150V470M-120 250Q0 276 120 250', stroke='#28382c', stroke_width=4, opacity=0.6) + circ(-26, 262, 8, metal()) + circ(26, 262, 8, metal())
    s = g(s, filter=rim(3, 10, 0.85, 0.45))
    s += g(blob([(-74, 96), (0, 84), (74, 96), (82, 128), (0, 152), (-82, 128)], lin('#fff4da', PAPER, '#b09a74')) + threads([[(-74, 110), (0, 104), (74, 110)], [(-78, 124), (0, 126), (78, 124)]], '#a5865a', 2.6, opacity=0.6), filter=rim(2, 6, 0.8, 0.35))
    bun = blob([(-48, -148), (-20, -176), (26, -174), (48, -146), (26, -118), (-26, -118)], lin(tone(h, 0.25), h, shadow(h, 0.35), a=60))
    hair_ = blob([(-96, -20), (-78, -92), (0, -132), (78, -92), (96, -20), (84, 60), (46, 106), (0, 112), (-46, 106), (-84, 60)], lin(tone(h, 0.22), h, shadow(h, 0.45), a=60))
    hair_ += locks([[(-20, -126), (-70, -60), (-74, 40), (-36, 98)], [(-6, -126), (-36, -50), (-36, 40), (-14, 104)], [(8, -126), (34, -50), (34, 40), (12, 104)], [(22, -126), (70, -60), (74, 40), (34, 98)]], tone(h, 0.5), 2.8)
    hair_ += locks([[(-14, -126), (-52, -56), (-56, 40), (-26, 100)]], '#d8cfc0', 4, 0.7)
    s += g(bun + locks([[(-38, -136), (0, -158), (38, -136)], [(-34, -126), (0, -142), (34, -126)]], tone(h, 0.45)) + hair_, filter=rim(3, 9, 0.9, 0.45, '#ffe6ac'))
    yield 'marit_behind', s, (-210, -190, 420, 640)


# ---------- the day on which Finn turned seven
def cake():
    s = cast(0, 98, 170, 22, 0.5) + circ(0, 92, 160, lin(PAPER, '#b9a17a'), 20)
    for y, w, h, c in ((30, 128, 60, '#7a4a2e'), (-22, 92, 52, '#86543a')):
        s += path(f'M{-w} {y}V{y + h}Q0 {y + h + 26} {w} {y + h}V{y}Z', lin(tone(c, 0.3), c, tone(c, -0.4), a=0))
        drip = f'M{-w} {y}' + ''.join(f'q{w / 8:.1f} {R.uniform(26, 44):.0f} {w / 4:.1f} {6 if i < 4 else -6}' for i in range(8)) + f'Q0 {y + w * 0.3:.0f} {-w} {y}Z'
        s += path(drip, lin('#fff6e2', PAPER)) + circ(0, y, w, lin('#fffaf0', '#f2dcb0'), w * 0.15)
    s += ''.join(circ(x, 84 - abs(x) * 0.06, 8, rad(tone(RUST, 0.5), RUST, c=(0.35, 0.3))) for x in range(-110, 111, 44))
    for i in range(7):
        x, y = -66 + 22 * i, -28 + 9 * math.sin(math.pi * i / 6)
        s += rect(x - 3.4, y - 42, 6.8, 44, lin('#fff6e2', (TIDE, AMBER, MOSS)[i % 3], a=0), 2)
        s += glow(x, y - 54, 40, LAMP, 0.8) + path(f'M{x} {y - 70}Q{x + 8} {y - 54} {x} {y - 45}Q{x - 8} {y - 54} {x} {y - 70}Z', rad('#fffbe6', LAMP, AMBER, c=(0.5, 0.7)))
    yield 'cake', g(s, filter=rim(1.6, 5, 0.5, 0.35)), (-190, -140, 380, 270)
    t = rect(-900, 0, 1800, 26, lin('#c98c50', '#9a6336')) + rect(-900, 26, 1800, 170, lin('#7a4d30', '#3b2318'))
    t += path(''.join(f'M{x} 26V196' for x in range(-840, 900, 150)), stroke='#2e1d17', stroke_width=3, opacity=0.5)
    yield 'table', t + path('M-900 1H900', stroke='#ffd890', stroke_width=3, opacity=0.8), (-900, -2, 1800, 196)


# ---------- the harbour at high water, over the pictures of the quay
def flood():
    """Of the sea's colours there; its edge lies on the walls and steps that the player has gone up."""
    shore = [(414, 334), (552, 470), (689, 606), (849, 607), (856, 612), (1054, 616), (1076, 607), (1370, 607)]
    edge_ = 'L'.join(f'{x} {y}' for x, y in shore)
    colours = (0.04, '#c9a070'), (0.13, '#6f8d84'), (0.3, '#356470'), (0.6, '#1c4653'), (1, '#0f2c38')
    water = f'M{edge_}V770H686V656Z'
    s = path(water, lin((0, '#f2c078'), *colours, at=(0, 322, 0, 768)))
    # Over the jetty, and out into the sea that is there already.
    s += path('M-4 500H553L690 661V770H-4Z', lin((0, '#254f5c', 0), (0.25, '#1f4956', 1), (0.5, '#184150'), (1, '#0f2c38'), at=(0, 500, 0, 768)))
    water = f'M{edge_}V770H-4V656H672Z'
    # What shines above shines below, too.
    lights = ''.join(circ(x, 640, w, rad((0, '#ffc56c', o), (0.5, '#ffb45c', o * 0.4), (1, '#ffb45c', 0)), h) for x, w, h, o in ((930, 70, 110, 0.5), (1122, 120, 120, 0.6), (840, 26, 90, 0.4)))
    for _ in range(150):
        y = 612 + R.random() ** 1.3 * 150
        x = R.choice((R.gauss(1122, 70), R.gauss(930, 36), R.uniform(0, 1366)))
        near = abs(x - 1122) < 110 or abs(x - 930) < 56
        lights += path(f'M{x:.0f} {y:.0f}h{R.uniform(12, 50) * (y - 540) / 130:.0f}', stroke='#ffd68e' if near else '#5f9294', stroke_width=R.choice((1.6, 2.2)), stroke_linecap='round', opacity=round(R.uniform(0.25, 0.75), 2))
    s += clip(lights, water)
    return s + path(f'M{edge_}', stroke='#cfe0cf', stroke_width=3, opacity=0.75, stroke_linejoin='round') + path(f'M{edge_}', stroke='#cfe0cf', stroke_width=1.4, opacity=0.4, transform='translate(-3 7)')


def swell():
    """The back of one long wave, far out."""
    top = [(60 + 104 * i, 40 + R.uniform(-7, 7) - 16 * math.sin(math.pi * i / 12)) for i in range(13)]
    back = smooth(top + [(1240, 64), (680, 96), (110, 64)], True)
    return path(back, lin((0, '#8fc0b6', 0.55), (0.35, '#5f9698', 0.34), (1, '#1c4653', 0))) + line(top[1:-1], '#ffe6b4', 3, opacity=0.8)


def post():
    """One of those on the jetty, as far as the sea leaves it."""
    s = rect(-15, 0, 30, 80, lin('#8a6a4c', '#5d4433', '#33241d', a=0)) + ''.join(rect(-15, y, 30, 4, '#d8b27c') for y in (28, 35, 42))
    return s + circ(0, 0, 15, '#a07f5c', 5)


def ripples():
    """Where the sea lies round the crate: what is seen of it below, and the water's edge."""
    s = path('M-50 0H50L42 44H-44Z', lin((0, '#8d6842', 0.5), (0.5, '#5d4a34', 0.22), (1, '#1c4653', 0), a=90))
    s += threads([[(-66, 3), (-30, -2), (0, 1), (32, -2), (68, 2)]], '#cfe0cf', 3, opacity=0.75)
    return s + threads([[(-78, 12), (-40, 9), (-14, 12)], [(8, 14), (44, 10), (80, 13)], [(-40, 24), (-4, 21), (30, 24)]], '#cfe0cf', 1.6, opacity=0.45)


R.seed('tide')
save('films/flood', 1366, 450, flood(), (0, 320, 1366, 450))
save('films/swell', 1366, 110, swell())
save('films/ripples', 180, 70, ripples(), (-90, -15, 180, 70))
edge = threads([[(-32, 78), (-15, 74), (0, 77), (16, 74), (33, 78)]], '#cfe0cf', 3.4, opacity=0.7)
save('films/post', 80, 90, g(post(), filter=rim(1.2, 4, 0.6, 0.4)) + edge, (-40, -8, 80, 90))
for part in (hug, welcome, hands, boat, runner, caller, others, marit, cake):
    for name, drawn, view in part():
        save(f'films/{name}', *view[2:], drawn, view)
for name, colours in SOCKS.items():
    save(f'films/socks_{name}', 90, 220, sock(*colours), (-45, -36, 90, 220))
save('films/blanket', 1140, 240, blanket(), (-606, 216, 1140, 240))
