"""The captain's family in oval frames, tied to each other by ribbons."""
from folk import *
from places import find, objects
from rooms import _pattern

R.seed('family')

SIGN = {
    'widow': 'moon', 'captain': 'anchor', 'lady': 'heart', 'baker': 'sun', 'fisher': 'fish',
    'lamplighter': 'flame', 'girl': 'star', 'sailor': 'boat', 'boy': 'leaf',
}  # fmt: skip
GAME = next(objects('mg_family', 'wall'))['components'][-1]
LEAN = {thing['name']: thing['angle'] for thing in objects('mg_family', 'frame_*')}
X, Y = find('mg_family', 'wall/board')['/game/wall/board']
AT = {path_.rsplit('/', 1)[1]: (x - X, Y - y) for path_, (x, y) in find('mg_family', 'wall/frame_*').items()}


def ribbon(a, b):
    """It hangs down a little in the middle."""
    (x, y), (u, v) = AT[a], AT[b]
    p = [(x, y), ((x + u) / 2, (y + v) / 2 + 5), (u, v)]
    s = line([(i + 3, j + 5) for i, j in p], '#04121a', 11, opacity=0.35)
    return s + line(p, tone(RUST, -0.4), 12) + line(p, RUST, 9) + line([(i, j - 2) for i, j in p], tone(RUST, 0.4), 1.8, stroke_dasharray='7 5')


board = wooden(880, 540, tone(TIDE, -0.3), HONEY) + rect(-440, -270, 880, 540, _pattern('damask', tone(TIDE, -0.2)), opacity=0.7)
board += ''.join(ribbon(edge['Slot1'], edge['Slot2']) for edge in GAME['_edges'])
save_piece('minigames/family/board', 1010, 660, board)


def frame(what):
    """An oval frame with a lamp on top and the sign of whoever belongs in it."""
    s = g(circ(5, 8, 62, '#04121a', 72), opacity=0.45, filter=blur(5))
    s += circ(0, 0, 60, metal(BRASS, 50), 70) + circ(0, 0, 55, tone(BRASS, -0.45), 65) + circ(0, 0, 52.5, lin(INK, tone(UMBER, 0.1)), 62.5)
    return (
        s + circ(0, 0, 58, 'none', 68, stroke=tone(BRASS, 0.5), stroke_width=1.4, stroke_dasharray='3 4')
        + move(lamp(8), 0, -70) + move(disc(22, BRASS, what), 0, 80)
    )


frames_ = ''
for who, place in zip(GAME['_items'], GAME['_winState']):
    name = f'frame_{place + 1}'
    frames_ += move(frame(SIGN[who]), *AT[name], 1, -LEAN[name])
save_piece('minigames/family/frames', 1010, 660, frames_)

def laughing(who):
    """As soon as the photograph is taken; one of them winks."""
    s = path('M-10 -117Q0 -113 10 -117Q8 -102 0 -102Q-8 -102 -10 -117Z', tone(RUST, -0.5)) + path('M-8 -115.5Q0 -112 8 -115.5L7 -112Q0 -108.5 -7 -112Z', '#fff8ea')
    if who == 'boy':
        s += circ(7.5, -129, 3.6, SKIN) + path('M4 -128.5Q7.5 -132.5 11 -128.5', stroke=INK, stroke_width=2, stroke_linecap='round')
    return likeness(who, 116) + move(s, 0, 116 * 1.18, 116 / 106)


for who, what in SIGN.items():
    for name, face in ((who, likeness(who, 116)), (f'{who}_laughs', laughing(who))):
        seen = clip(face, 'M-48 0A48 58 0 0 1 48 0A48 58 0 0 1 -48 0Z')
        seen += circ(0, 0, 47.5, 'none', 57.5, stroke='#04121a', stroke_width=2, opacity=0.5)
        save_piece(f'minigames/family/{name}', 104, 124, seen + move(disc(18, PAPER, what), 0, 41))


def ring(c, **dashes):
    return circ(0, 0, 58, 'none', 68, stroke=c, stroke_width=11, filter=blur(5)) + circ(0, 0, 57, 'none', 67, stroke=tone(c, 0.6), stroke_width=4.5, **dashes)


save_piece('minigames/family/selected', 150, 170, ring(AMBER))
save_piece('minigames/family/partner', 150, 170, ring(LAMP, stroke_dasharray='10 8'))
save_piece('minigames/family/right', 80, 80, lamp(8, True))
save_piece('minigames/family/way', 100, 28, rect(-50, -9, 100, 18, AMBER, opacity=0.55, filter=blur(4)) + rect(-50, -2.5, 100, 5, LAMP))
save_piece('minigames/family/flash', 16, 16, rect(-8, -8, 16, 16, '#fffdf4', opacity=0.7))
