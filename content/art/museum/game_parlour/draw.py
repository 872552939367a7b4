"""Green walls and green cloth, a floor like a board, and an alcove with a curtain for somebody who never gets up."""
from rooms import *

R.seed('game_parlour')
WALL = mix(MOSS, HARBOUR, 0.62)


def alcove(w, h):
    """It stands on 0, 0; whoever sits in it is an exhibit."""
    s = path(
        f'M{-w / 2 - 16} 0V{-h * .62:.0f}Q{-w / 2 - 16} {-h - 18} 0 {-h - 18}Q{w / 2 + 16} {-h - 18} {w / 2 + 16} {-h * .62:.0f}V0Z',
        lin(tone(WALNUT, 0.35), WALNUT, tone(WALNUT, -0.4), a=0)
    )
    inner = f'M{-w / 2} 0V{-h * .62:.0f}Q{-w / 2} {-h} 0 {-h}Q{w / 2} {-h} {w / 2} {-h * .62:.0f}V0Z'
    s += path(inner, rad((0, mix(PLUM, INK, 0.3)), (1, mix(PLUM, INK, 0.8)), c=(0.5, 0.4), r=0.7))
    s += clip(''.join(move(sign('star', BRASS, R.uniform(7, 13)), R.uniform(-w / 2, w / 2), R.uniform(-h, -90), 1, R.uniform(0, 70)) for _ in range(26)), inner)
    s += move(drape(w * 0.42, h * 0.86, PLUM), -w * 0.42, -h * 0.93) + g(move(drape(w * 0.42, h * 0.86, PLUM), -w * 0.42, -h * 0.93), transform='scale(-1 1)')
    return s + path(inner, stroke=metal(), stroke_width=4) + move(disc(24, mix(PLUM, INK, 0.2), 'crown', LAMP), 0, -h - 12)


def shelf_(x, y, w):
    s = ''.join(path(f'M{u} {y + 11}V{y + 40}L{u + 24} {y + 11}Z', tone(WALNUT, -0.3)) for u in (x + 20, x + w - 44))
    return s + rect(x + 4, y + 13, w, 11, '#04121a', opacity=0.4) + rect(x, y, w, 12, lin(tone(WALNUT, 0.5), WALNUT, tone(WALNUT, -0.35)), 2)


def score():
    """A slate on which somebody has kept count for years."""
    s = shade_flat(112, 138, 4, 0.5, 5) + rect(-56, -69, 112, 138, lin(tone(HONEY, 0.2), tone(HONEY, -0.3), a=55), 4)
    s += rect(-47, -60, 94, 120, mix(SLATE, NIGHT, 0.6), 2)
    s += line([(0, -52), (0, 52)], PAPER, 1.6, opacity=0.7) + move(sign('moon', PAPER, 20), -24, -44) + move(sign('eye', PAPER, 20), 24, -44)
    five = lambda n: ''.join(
        path(f'M{i * 5} 0v13', stroke=PAPER, stroke_width=1.8)
        for i in range(min(n, 4))
    ) + (path('M-3 12L19 1', stroke=PAPER, stroke_width=1.8) if n > 4 else '')
    return s + g(''.join(move(five(5), x, y) for x, y in ((12, -26), (12, -6), (12, 14), (12, 34))) + move(five(2), -38, -26), opacity=0.85)


def room(lit):
    s = shell(WALL, 'damask', tone(WALNUT, -0.1), 'chequer', mix(PAPER, HONEY, 0.5), 'beams')
    s += move(window(170, 180, False, WALNUT, MOSS), 322, 190) + move(alcove(236, 330), 683, 486)
    s += shelf_(886, 330, 220) + move(score(), 1134, 250, 0.74)
    for x in (352, 1060):
        s += move(hanging_lamp(60, lit, MOSS, 130), x, 60)
    s += move(rug(520, 120, MOSS, PLUM), 683, 668)
    for x in (352, 1040):
        s += move(table(286, 112, WALNUT, mix(MOSS, HARBOUR, 0.3)), x, 630)
    return s


# x, y, width, height of what each lamp shows; the scene has them at the same places.
lights = [(0, 60, 560, 720), (-400, 40, 620, 700), (400, 40, 620, 700)]
front = near(move(armchair(270, MOSS), -18, 812) + move(drawing('game-die', 84, 14), 1290, 720) + move(marble(30), 1222, 742))
save_room('museum/game_parlour', room, lights, front, window_at=(322, 190))
