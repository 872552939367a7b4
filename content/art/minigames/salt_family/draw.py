"""Grains of salt that hold hands, and the glass plate on which they grow."""
from corners import *
from places import places

R.seed('salt_family')
SALT = mix(FOAM, TIDE, 0.22)


def six(r, turn=0):
    return [(r * math.cos(math.radians(60 * i + turn)), r * math.sin(math.radians(60 * i + turn))) for i in range(6)]


def salt(glad):
    """A small crystal. It is easily hurt, and easily cheered up."""
    c = mix(LAMP, FOAM, 0.4) if glad else SALT
    s = (glow(0, 0, 42, AMBER, 0.7) if glad else '') + poly([(x + 2, y + 5) for x, y in six(31)], '#04121a', opacity=0.4, filter=blur(3))
    outer, inner = six(32), six(21)
    for i in range(6):  # each face has a light of its own
        s += poly([outer[i], outer[(i + 1) % 6], inner[(i + 1) % 6], inner[i]], tone(c, (0.05, -0.35, -0.2, 0.3, 0.6, 0.4)[i]))
    s += poly(inner, lin(tone(c, 0.4), c, a=60)) + ''.join(circ(d, -4, 3.4, INK) + circ(d - 1, -5.2, 1.2, '#ffffff') for d in (-7, 7))
    return s + path('M-7 4Q0 14 7 4' if glad else 'M-6 9Q0 3 6 9', stroke=INK, stroke_width=2.4, stroke_linecap='round')


def arm(held):
    """It points up and is drawn round its middle; where two meet they hold each other."""
    c = mix(AMBER, LAMP, 0.35) if held else tone(SALT, -0.12)
    s = line([(0, 14), (0, -5)], tone(c, -0.45), 9, False) + line([(-0.8, 14), (-0.8, -5)], c, 6, False)
    return s + circ(0, -8, 7.6, lin(tone(c, 0.5), c, tone(c, -0.35), a=60)) + circ(-7, -4, 3.4, tone(c, 0.1))


save_piece('minigames/salt_family/salt', 84, 84, salt(False))
save_piece('minigames/salt_family/salt_glad', 84, 84, salt(True))
save_piece('minigames/salt_family/arm', 34, 32, arm(False))
save_piece('minigames/salt_family/arm_held', 34, 32, arm(True))

ground_ = circ(4, 12, 296, '#04121a', opacity=0.4, filter=blur(8))
ground_ += circ(0, 0, 296, lin(tone(BRASS, 0.4), BRASS, tone(BRASS, -0.5), a=60))
ground_ += circ(0, 0, 284, rad((0, mix(HARBOUR, TIDE, 0.35)), (1, NIGHT)))
for x, y in places('mg_salt_family', 'salts/cell_*', around='salts'):
    ground_ += poly([(x + u, y + v) for u, v in six(55)], mix(HARBOUR, TIDE, 0.5), opacity=0.55, stroke=mix(MIST, TIDE, 0.3), stroke_width=1.6)
    ground_ += ''.join(circ(x + R.uniform(-36, 36), y + R.uniform(-36, 36), R.uniform(0.8, 1.8), FOAM, opacity=0.4) for _ in range(4))
save_piece('minigames/salt_family/ground', 620, 620, ground_)

# A family whose every hand is taken, hung up as an example.
pair = move(salt(True), -38, -34, 0.9) + move(salt(True), 38, -34, 0.9) + move(arm(True), -9, -34, 0.7, 90) + move(arm(True), 9, -34, 0.7, -90)
save_piece('minigames/salt_family/portrait', 250, 320, move(gilded(170, 200, tone(HARBOUR, -0.2)) + pair + rect(-44, 54, 88, 20, tube(BRASS), 3), 0, 0))

star = ''.join(
    move(salt(True), 40 * math.cos(math.radians(60 * i + 30)), 40 * math.sin(math.radians(60 * i + 30)), 0.6)
    for i in range(6)
)
star += move(salt(True), 0, 0, 0.7)
save_piece('minigames/salt_family/exhibit', 170, 140, cast(0, 64, 56, 7) + star)
save_piece('minigames/salt_family/exhibit_shine', 170, 140, glow(0, 0, 70, LAMP, 0.8))
