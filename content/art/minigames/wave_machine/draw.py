"""A tank of water and a thread that shows how it should run."""
from corners import *
from places import places

R.seed('wave_machine')


def plaque(w, h):
    return (
        shade_flat(w, h, 10, 0.5, 5) + rect(-w / 2, -h / 2, w, h, metal(), 10)
        + rect(-w / 2 + 4, -h / 2 + 4, w - 8, h - 8, 'none', 7, stroke=tone(BRASS, -0.5), stroke_width=1.4)
    )


def height(c):
    return (
        path(
            'M0 -42V42M-9 -31L0 -43L9 -31M-9 31L0 43L9 31', stroke=c, stroke_width=4, stroke_linecap='round',
            stroke_linejoin='round'
        )
        + path('M-30 20Q-20 -30 -12 0M12 0Q20 30 30 -20', stroke=c, stroke_width=3, stroke_linecap='round', opacity=0.7)
    )


def length(c):
    waves = 'M-66 14Q-50 -16 -34 14T-2 14' + 'M14 14Q20 -16 26 14T38 14T50 14T62 14'
    return path(waves, stroke=c, stroke_width=3.4, stroke_linecap='round')


board = move(wooden(640, 330, 'water', mix(WALNUT, RUST, 0.25)), 0, -92)
board += move(rect(-320, -165, 640, 330, lin((0, '#e8fff4', 0.2), (0.3, '#e8fff4', 0), (0.7, '#04121a', 0.1), (1, '#04121a', 0.5), a=60)), 0, -92)
board += ''.join(line([(x, -257), (x, -246)], FOAM, 2, False, opacity=0.6) for x in range(-300, 301, 50))
board += move(plaque(128, 330), -424, -92) + move(plaque(430, 116), 0, 190)
board += move(height(tone(BRASS, -0.7)), -424, -92) + move(length(tone(BRASS, -0.7)), 0, 190)
board += move(cog(62, 16, BRASS), 424, -150) + move(cog(44, 12, SLATE), 424, -44) + line([(362, -150), (330, -150)], tone(BRASS, -0.2), 12, False)
save_piece('minigames/wave_machine/board', 1060, 640, board)
save_piece('minigames/wave_machine/height_lit', 120, 130, halo(62, LAMP, 0.6) + height('#fffbe6'))
save_piece('minigames/wave_machine/length_lit', 190, 90, g(halo(94, LAMP, 0.4), transform='scale(1 0.47)') + length('#fffbe6'))


def paper_boat(size, c):
    return move(
        poly([(-60, 0), (60, 0), (38, 32), (-38, 32)], lin(tone(c, 0.3), tone(c, -0.25), a=40))
        + poly([(-34, 0), (0, -52), (34, 0)], lin(tone(c, 0.45), tone(c, -0.1), a=20))
        + line([(0, -52), (0, 0)], tone(c, -0.4), 1.5, False) + line([(-60, 0), (60, 0)], tone(c, -0.3), 1.5, False),
        0, 0, size
    )


def swell(x):
    return 26 + 24 * math.sin(x / 70)


surface = [(x, swell(x)) for x in range(-330, 331, 15)]
fleet = ''.join(
    move(paper_boat(size, c), x, swell(x) - 22 * size, 1, 18 * math.cos(x / 70))
    for x, size, c in ((-210, 0.8, PAPER), (-10, 1.05, mix(PAPER, RUST, 0.35)), (200, 0.75, mix(PAPER, TIDE, 0.3)))
)
water = path(f'{smooth(surface, False)}L330 170H-330Z', lin((0, '#5fa3a0', 0.85), (1, '#1d4f5c', 0.95), a=90)) + line(surface, '#d8efe2', 6)
save_piece('minigames/wave_machine/boats', 640, 330, fleet + water)

# Somebody else rides on each sea that is made, sunk in a little.
save_piece('minigames/wave_machine/boat', 130, 140, move(paper_boat(0.9, PAPER), 0, -18))
save_piece('minigames/wave_machine/duck', 110, 140, move(drawing('duck', 82), 0, -22))
save_piece('minigames/wave_machine/whale', 140, 160, move(drawing('spouting-whale', 108), 0, -18))
