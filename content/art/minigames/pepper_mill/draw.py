"""A pepper mill, the cogs that could drive it, and the nose for which it grinds."""
from corners import *
from places import place_of, places

R.seed('pepper_mill')
COPPER = mix(RUST, BRASS, 0.45)
SIZES = {
    'first': (130, RUST, 15), 'last': (130, COPPER, 15), 'a': (130, BRASS, 15), 'b': (96, HONEY, 11),
    'c': (164, mix(BRASS, TIDE, 0.35), 19), 'd': (112, mix(BRASS, MOSS, 0.5), 13)
}

for name, (size, c, teeth) in SIZES.items():
    save_piece(f'minigames/pepper_mill/cog_{name}', size + 16, size + 16, shade_round(size / 2 - 5, 0.4) + cog(size / 2 + 5, teeth, c, 5))

board = move(plate(1090, 400, 'brass', COPPER), 0, -50)
board += rect(-545, 140, 1090, 168, lin(tone(WALNUT, -0.45), tone(WALNUT, -0.2)), 14)
board += rect(-535, 150, 1070, 150, tone(WALNUT, -0.55), 10) + fibres(-530, 154, 1060, 140, tone(WALNUT, -0.4))


def axle():
    return circ(0, 0, 17, '#04121a', opacity=0.5) + circ(-1, -1, 14, lin(tone(BRASS, 0.6), BRASS, tone(BRASS, -0.5), a=60)) + circ(-1, -1, 5, tone(UMBER, -0.3))


for x, y in places('mg_pepper_mill', 'axle_?', around='board'):
    board += circ(x, y, 30, 'none', stroke=tone(COPPER, -0.45), stroke_width=2, stroke_dasharray='3 5') + move(axle(), x, y)
for name in ('first', 'last'):
    board += move(axle(), *place_of('mg_pepper_mill', f'stage/{name}', around='board'))

# The mill itself: what the last cog turns, and where the pepper falls.
x, y = place_of('mg_pepper_mill', 'stage/last', around='board')
mill = line([(x, y), (x + 130, y)], tone(SLATE, -0.2), 13, False) + line([(x, y - 3), (x + 130, y - 3)], tone(FOAM, -0.1), 3, False)
mill += path(
    f'M{x + 96} {y - 92}H{x + 232}L{x + 206} {y - 6}H{x + 122}Z', lin(tone(HONEY, 0.35), HONEY, tone(WALNUT, -0.1), a=0)
)
mill += rect(x + 88, y - 104, 152, 16, tube(BRASS), 6)
mill += rect(x + 112, y - 8, 104, 76, tube(WALNUT), 10)
mill += ''.join(rect(x + 110, y + k, 108, 7, tube(BRASS), 3) for k in (-10, 62))
mill += path(f'M{x + 136} {y + 68}H{x + 192}L{x + 178} {y + 92}H{x + 150}Z', tube(BRASS))
mill += ''.join(circ(x + 164 + R.gauss(0, 36), y - 100 - abs(R.gauss(0, 9)), 5.5, rad((0, SLATE), (1, INK))) for _ in range(34))
mill += ''.join(circ(x + 166 + R.gauss(0, 26), y + 146 - abs(R.gauss(0, 9)), 2.6, INK, opacity=0.8) for _ in range(60)) + cast(x + 166, y + 150, 70, 9, 0.4)
board += mill
save_piece('minigames/pepper_mill/board', 1240, 600, board)

save_piece('minigames/pepper_mill/open', 90, 90, circ(0, 0, 36, AMBER, opacity=0.25) + may_go(34))
save_piece('minigames/pepper_mill/blocked', 90, 90, circ(0, 0, 30, tone(RUST, -0.3), opacity=0.6) + sign('cross', tone(RUST, 0.5), 30, 5))


def nose(size):
    return drawing('nose', size, 0, True)


save_piece('minigames/pepper_mill/nose', 220, 240, nose(200))
cloud = ''.join(circ(R.gauss(0, 66), R.gauss(0, 34), R.uniform(16, 44), mix(FOAM, MIST, R.random()), opacity=0.45) for _ in range(26))
cloud += ''.join(circ(R.gauss(-10, 86), R.gauss(0, 46), R.uniform(1.6, 3.6), INK) for _ in range(110))
save_piece('minigames/pepper_mill/sneeze', 420, 260, cloud)

save_piece('minigames/pepper_mill/exhibit', 100, 100, cog(44, 13, BRASS, 5))
save_piece('minigames/pepper_mill/exhibit_nose', 100, 110, nose(88))
