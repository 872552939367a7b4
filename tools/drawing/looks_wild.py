"""What grows, creeps, swims and flies, seen otherwise than the set shows it. 32 x 32 each."""
from looks_house import *


def withdrawn_snail():
    """Nobody is at home; a striped shell, and its trail."""
    s = stroke('M1.4 28.6Q8 27 14 28.8T30 28', '#b9cfc4', 1.5) + path('M8 27.6Q3 26 4.4 19Q6.4 6.6 17 6T29 17Q29 26 20 28Q12 29.4 8 27.6Z', YELLOW) + path('M22 7.4Q29 10 29 17Q29 26 20 28Q13 29 10 28.2Q24 26 22 7.4Z', OCHRE)
    s += stroke('M6.4 25Q4.4 9 17.4 9.4Q26 10 25.4 18Q24.6 24.6 17.4 24.4Q11.4 23.8 12 18.4Q12.8 14 17.2 14.4Q21 15.2 20.2 18.4Q19 20.8 16.8 19.4', BROWN, 2)
    return s + path('M8 27.6Q3 26 4 20.6Q9 20.6 11.4 28.4Z', DARK) + path('M8.4 27.8Q5.4 26 6 22.6Q8.8 23.6 10.4 28.2Z', '#a98262')


def snail_from_above():
    c, dark = '#b7a184', '#85705c'
    s = stroke('M13.6 6L10 0.9M18.4 6L22 0.9M14.4 5.4L12.4 3M17.6 5.4L19.6 3', dark, 1) + circ(9.8, 1.3, 1.2, DARK) + circ(22.2, 1.3, 1.2, DARK) + path('M16 3Q20.4 3.4 20.4 9V20Q20 27 16 31.4Q12 27 11.6 20V9Q11.6 3.4 16 3Z', c) + path('M18 3.6Q20.4 4.8 20.4 9V20Q20 27 16 31.4Q18.4 24 18.4 18Z', dark)
    s += circ(16.6, 17.4, 9.6, '#7a3f3a') + circ(15.8, 16.8, 9.2, CLAY) + path('M22 10Q25.4 13 25 17.4Q23.6 26 15.4 26Q22.4 21 22 10Z', '#8a4438')
    return s + stroke('M9 21.4Q6.4 10.4 16 10Q22.6 10.6 22 17.4Q20.8 22.8 15.4 22.2Q11 21 11.8 16.8Q13.2 13.4 16.6 14Q19 15.2 18.2 17.6Q16.8 19.4 15.2 17.8', CREAM, 1.4)


def brown_mushrooms():
    """A fat one with a child."""
    s = path('M11 15Q7 28 9.4 30H20Q22.6 28 18.6 15Z', CREAM) + path('M15.6 15Q19 24 16 30H20Q22.6 28 18.6 15Z', TAN) + path('M1.6 15.6Q2.6 3 14.6 2.6T28 15.6Q21.6 19.4 14.6 19.2T1.6 15.6Z', '#8d5b3c') + path('M18 3Q27.4 5 28 15.6Q24 18 19 18.8Q24 12 18 3Z', '#62402f') + path('M3 16.4Q14.6 20.4 26.8 16.2Q21.6 19.4 14.6 19.2T3 16.4Z', YELLOW)
    s += path('M24.4 23Q22.6 29 23.6 30H28.6Q29.6 29 27.8 23Z', CREAM) + path('M20 24Q20.6 18.4 26 18.4T32 24Q29 25.6 26 25.6T20 24Z', '#a06b45') + path('M28 18.8Q31.6 20 32 24Q30 25.2 28 25.4Q30 22 28 18.8Z', '#62402f')
    return s + stroke('M6 10.4Q8 6.4 12 5.6', '#c79164', 1.5) + path('M5 30Q7 25.4 8.4 30Q10 26.4 11.4 30ZM20 30Q21.4 26.6 22.6 30Z', GREEN)


def picked_mushroom():
    """It lies, and shows its gills."""
    s = circ(13.4, 13.2, 12.8, '#8f3440') + circ(12.8, 12.6, 12.2, RED) + ''.join(circ(12.8 + 11.4 * math.cos(a), 12.6 + 11.4 * math.sin(a), 1.8, WHITE) for a in (0.2, 1.7, 2.5, 3.5, 4.4, 5.3))
    s += circ(13.2, 13, 9.6, TAN) + circ(13.2, 13, 9, CREAM) + rays(13.2, 13, 3.6, 8.6, '#c99a66', 0.6, 22)
    return s + path('M10 14.6Q10.6 10 15.4 10.6L28.6 23Q31.4 27 28.4 29.4Q25.6 31.6 22.6 28.4Z', WHITE) + path('M10 14.6L11 14L25 27.6Q27 29.4 29.4 28.2Q25.6 31.8 22.6 28.4Z', '#c2b9a0') + path('M15.4 19.6Q19.6 19.4 20 14.6L23.4 17.8Q22.6 22.6 18.4 23Z', '#d8ceb4')


def sleeping_owl():
    lids = ''.join(circ(x, 9, 4, '#8a5f48') + path(f'M{x - 3} 9.8Q{x} 12.6 {x + 3} 9.8', stroke='#402a32', stroke_width=0.9, stroke_linecap='round') for x in (10, 22))
    return flat('owl') + lids


def barn_owl():
    """White, with a heart for a face."""
    s = path('M8 12Q3.6 28 14 30H19Q28.4 27 24 12Z', WHITE) + path('M6.6 12Q2.4 24 9 29Q13 22 10 12Z', GOLD) + path('M25.4 12Q29.6 24 23 29Q19 22 22 12Z', OCHRE) + ''.join(circ(x, y, 0.7, BROWN) for x, y in ((14, 20), (18, 20), (16, 23), (13.6, 25.6), (18.4, 25.6), (7, 17), (8, 21), (8.6, 25), (25, 17), (24, 21), (23.4, 25)))
    s += path('M16 2Q25.6 1.6 26 9.4Q25.4 17 16 19Q6.6 17 6 9.4Q6.4 1.6 16 2Z', GOLD) + path('M16 5.4Q20 2.4 23.4 5.6Q26 10.6 16 17.6Q6 10.6 8.6 5.6Q12 2.4 16 5.4Z', '#fbf3de') + path('M16 5.4Q20 2.4 23.4 5.6Q26 10.6 16 17.6Z', '#dcd5c0')
    return s + ''.join(circ(x, 9, 1.9, DARK, 2.3) + circ(x - 0.5, 8.2, 0.6, WHITE) for x in (12.4, 19.6)) + path('M15 10.6H17L16 14.6Z', '#d79a76') + stroke('M13.4 30V31.2M15 30V31.2M17.6 30V31.2M19.2 30V31.2', BROWN, 1)


def slim_fish():
    """As it is sold: long, striped and surprised."""
    s = path('M24.4 16L31 9.4Q29.4 16 31 22.6Z', '#51707a') + path('M13 10Q17 4.6 21.6 8.6L19.4 11.4ZM14 21.6Q17 26.6 20 23L18.4 20.6Z', '#51707a') + path('M1 16.4Q6 8.4 15 8.8T26 16Q22.6 23 14.6 23.2T1 16.4Z', '#c9d2c8') + path('M1 16.4Q6 8.4 15 8.8T26 16Q14 13 1 16.4Z', '#3f7a88')
    s += stroke('M11.4 9.2L13 13.2M14.6 8.8L16.2 13.2M17.8 9.4L19 13.6M20.8 10.8L21.6 14.2', '#24505e', 1.1) + stroke('M8.8 11.4Q11.4 16 8.8 20.8', '#7c9597', 1) + circ(5.4, 15, 1.5, YELLOW) + circ(5.4, 15, 0.8, DARK)
    return s + stroke('M1.2 17Q3 17.8 4 17.6', '#7c9597', 0.8) + path('M12 17.6Q15.4 17 16 20Q12.6 20.6 12 17.6Z', '#93a5a4')


def eaten_fish():
    """The cat was here."""
    s = stroke('M9 16H26', CREAM, 1.7) + ''.join(stroke(f'M{x} 16Q{x - 0.6} {16 - h} {x + 2} {16 - h - 1.4}M{x} 16Q{x - 0.6} {16 + h} {x + 2} {17.4 + h}', CREAM, 1.3) for x, h in ((13.4, 6), (16.8, 5.4), (20.2, 4.2), (23.4, 2.8)))
    s += path('M25 16L31 9.4Q29 16 31 22.6Z', '#d07a45') + path('M26 16L30 16.2Q30 19.6 31 22.6Z', '#95503a')
    return s + path('M0.8 16.6Q4 7.6 11.4 7Q9.4 10 11.4 13Q9.6 16 11.4 19Q9.6 22 11.4 25Q4 24.6 0.8 16.6Z', '#d07a45') + path('M1 17Q6 18.4 10.6 17.6Q10.6 18.4 11.4 19Q9.6 22 11.4 25Q4 24.6 1 17Z', '#95503a') + stroke('M4.6 11.8L7 14.2M7 11.8L4.6 14.2', DARK, 1)


def bitten_apple():
    """Somebody was called away."""
    s = stroke('M16 9Q15.6 4.6 18.2 2', BROWN, 1.5) + path('M17.4 6.4Q19.6 1.8 25.4 3Q23.4 8 17.4 6.4Z', '#4e6a42')
    s += path('M16 9.4Q9.6 5.4 5 9.4Q0.6 14 3.4 22.4Q6.6 31 12 30.6Q16 29.4 20 30.6Q24.6 30.8 27.4 25Q24 25 23.6 21.8Q20 21 20.8 17.4Q19 14.4 22.4 12.6Q22.4 9.4 25 8Q20.6 6.8 16 9.4Z', RED) + path('M20.8 24Q15 29.4 8 29Q10 30.8 12 30.6Q16 29.4 20 30.6Q24.6 30.8 27.4 25Q24 25 23.6 21.8Z', '#8f3440')
    s += path('M25 8Q22.4 9.4 22.4 12.6Q19 14.4 20.8 17.4Q20 21 23.6 21.8Q24 25 27.4 25Q24 20.4 25.4 16.4Q24.4 13 26.6 9.2Z', CREAM)
    return s + stroke('M6 19Q4.8 13.6 8 11.2', '#e58d73', 1.7) + path('M13.2 24.4Q16 22.8 17.4 24.6Q15.4 26.4 13.2 24.4Z', '#8f3440')


def half_apple():
    """Cut through, with its pips."""
    s = stroke('M16 8Q15.6 4 17.6 1.6', BROWN, 1.5) + path('M16.4 8Q10 4 5 8.4Q0.4 13.6 3.4 22Q6.6 31 12 30.6Q16.4 29.4 20.6 30.6Q26 30.8 28.8 22Q31.6 13.6 27.2 8.4Q22.4 4 16.4 8Z', RED)
    s += path('M15.8 10Q10.4 6.8 6.6 10Q3 14.4 5.4 21.4Q8 28.8 12 28.4Q15.8 27.2 19.6 28.4Q24 28.6 26.4 21.4Q28.6 14.4 25 10Q21 6.8 15.8 10Z', '#fbeccb') + path('M20 8.2Q23 8 25 10Q28.6 14.4 26.4 21.4Q24 28.6 19.6 28.4Q25.6 19 20 8.2Z', '#e8cf9e')
    s += path('M16 13Q22.4 13.6 21.4 19.4Q19.6 24 16 25Q12.4 24 10.6 19.4Q9.6 13.6 16 13Z', '#e4c389') + stroke('M16 10.4V13.6M16 25V27', '#c99a66', 0.8)
    return s + path('M14.6 15.4Q11.8 17.6 13.4 21.4Q15.8 19.4 14.6 15.4ZM17.4 15.4Q20.2 17.6 18.6 21.4Q16.2 19.4 17.4 15.4Z', DARK)


def turret_shell():
    """Long and pointed, like a tower."""
    s, c, dark = '', '#d99a78', '#9c6257'
    for i, (x, y, r) in enumerate(((26.6, 5.2, 2), (24.6, 7.2, 3), (21.8, 10, 4.2), (18.4, 13.4, 5.6), (14.2, 17.6, 7.2), (9.8, 22, 8.6))):
        s += move(circ(0.5, 0, r, dark, r * 0.62) + circ(0, -0.5, r * 0.97, c if i % 2 else '#f0cda4', r * 0.55) + path(f'M{r * 0.2:.1f} {-r * 0.56:.1f}Q{r * 1.1:.1f} {-r * 0.4:.1f} {r * 0.97:.1f} 0Q{r * 0.7:.1f} {r * 0.5:.1f} 0 {r * 0.55:.1f}Q{r * 0.7:.1f} {r * 0.1:.1f} {r * 0.2:.1f} {-r * 0.56:.1f}Z', dark, opacity=0.6), x, y, 1, 45)
    return s + move(circ(0, 0, 4, WINE, 2.4) + path('M-4 0Q0 -3.2 4 0Q0 -1.4 -4 0Z', CREAM), 7.4, 25, 1, 35)


def cut_shell():
    """Sawn through: room behind room."""
    c, pale = '#b8674a', '#fbe6c6'
    s = path('M30.6 21Q28.4 30.4 17 30.6Q4 30 2 18Q1.6 5 13.6 2.4Q23.6 1.6 26.4 9.4Q27.4 13 25.4 16Q30 16 30.6 21Z', c)
    s += path('M29 21Q27 28.8 17 29Q5.4 28.4 3.6 18Q3.2 6.4 13.8 4Q22.4 3.4 24.8 10Q25.6 13.6 22.8 16.8Q28.6 17.4 29 21Z', pale) + path('M29 21Q27 28.8 17 29Q12 28.8 8.8 26.4Q20 26 22.8 16.8Q28.6 17.4 29 21Z', '#e2bd95')
    s += stroke('M22.8 16.8Q20.4 20.6 15.6 20.2Q10.4 19.2 10.6 14Q11.6 9.8 15.6 10Q19.2 11 18.4 14.2Q16.8 16.4 14.6 14.8', c, 1.3)
    return s + stroke('M19.6 19.4Q20.4 24 18 28.6M15.6 20.2Q14.6 24.4 10.6 27M12.2 18.4Q9.6 21.6 5.4 22.4M10.6 15Q7.6 15.8 3.8 14.6M11.4 11.8Q9 10 7.4 7M14.4 10Q13.6 7.4 14 4M17.6 11.2Q19.4 9 20.2 5.2M18.6 13.4Q21 13.2 24.6 10.8', c, 0.9)


def peacock_feather():
    """It looks back."""
    s = stroke('M15.4 14Q14.6 24 18.6 31', GOLD, 1.2) + stroke(''.join(f'M{15.2 + i * 0.16:.1f} {18 + i * 2.2:.1f}q-4 -2.4 -7.6 {-4 + i * 0.9:.1f}M{15.2 + i * 0.16:.1f} {18 + i * 2.2:.1f}q4 -2.8 7.4 {-5 + i * 0.9:.1f}' for i in range(6)), GREEN, 1.1)
    s += path('M15.6 0.8Q25.6 4 25.8 12Q24.6 20.4 15.4 21Q6 20 5.4 12Q6 4 15.6 0.8Z', GREEN) + path('M15.6 0.8Q25.6 4 25.8 12Q24.6 20.4 15.4 21Q23.6 12 15.6 0.8Z', '#4e6a42') + rays(15.6, 11.4, 7.6, 9.8, '#b8c56e', 0.7, 20)
    return s + circ(15.6, 11.8, 7, OCHRE, 7.4) + circ(15.6, 12.2, 5.2, BLUE, 5.4) + path('M15.6 10.4Q18 8.2 19.4 11.4Q19.4 15.4 15.6 16.4Q11.8 15.4 11.8 11.4Q13.2 8.2 15.6 10.4Z', '#23365a')


def barred_feather():
    """Long and banded, from a pheasant's tail."""
    d = 'M29.6 1.6Q31 8.6 23 16.4Q16 23 6.6 27Q8.6 18.4 15.6 11Q22.4 4 29.6 1.6Z'
    s = stroke('M2.4 30.4Q16 19 29 2.4', BROWN, 1.2) + path(d, '#b98a5a') + path('M29.6 1.6Q31 8.6 23 16.4Q16 23 6.6 27Q20 16 29.6 1.6Z', '#8f6443')
    s += stroke('M25 4.4Q27 6 29 9.4M21 7Q23.4 9.4 25 14M17.4 10Q19.4 12.6 21 18M13.6 13.6Q15.6 16 16.4 21.4M10.4 17.6Q12 19.8 12 24', DARK, 1.5)
    return s + stroke('M6 27.4Q18 17 29 2.4', CREAM, 0.9)


def resting_butterfly():
    """With its wings shut, as it sits on a flower."""
    s = path('M15 22Q6 17 5.4 7.4Q7 1.6 13.6 3.4Q20.4 7 20 21Z', '#d8813d') + path('M16 21.4Q20 9 27 8.4Q31 10.4 28.6 16Q25.4 22 17 23Z', GOLD) + path('M15 22Q22 21 27.4 24.6Q27.4 29 22.4 28.6Q17 26.6 15 22Z', CLAY)
    s += path('M5.4 7.4Q7 1.6 13.6 3.4L11.6 6.4Q8.4 5.6 8 9.6Z', DARK) + path('M27 8.4Q31 10.4 28.6 16L26.4 14.4Q27.6 11.6 25 10.4Z', DARK) + stroke('M15.4 21Q13 13 9.6 9M16 20.6Q17 13 14 6M17 21.4Q21.4 15 26 12.4M17.6 22Q22 20 27 17', DARK, 0.7)
    return s + circ(10.6, 13.2, 1.4, CREAM) + circ(16.4, 9, 1.3, CREAM) + circ(23, 25.4, 1.1, CREAM) + move(circ(0, 0, 7, DARK, 1.5), 10.8, 24.6, 1, -32) + circ(5, 28.2, 1.9, DARK) + stroke('M4.2 27Q1.4 24 1.6 20.4M5.2 26.6Q4.6 23 6 20', DARK, 0.7)


def leaping_frog():
    c, dark = GREEN, '#4e6a42'
    s = path('M20 19Q27 20 26 25.4L31 28.8L30.6 30.4L24 29.4L20.4 25.4L13.6 22.4Z', dark) + path('M9 18L4.4 23.4L6 26L4 29L1.4 27.6L2.4 24.4L1 23L5.6 16Z', dark) + path('M3 9.6Q6 4 11 6.4Q21 8 25 17Q25.6 22 20 22.4Q13 22.4 10 19Q2.4 17.4 1.6 13Z', c)
    s += path('M1.6 13.4Q8 17 14 15.4T24.6 18Q24.4 22.2 20 22.4Q13 22.4 10 19Q2.6 17.4 1.6 13.4Z', '#d9cf8e') + path('M17 9Q22.6 12 25 17Q25.6 21 22 22Q22 14 17 9Z', dark) + circ(8.2, 6.2, 3.2, c) + circ(7.8, 6, 2.1, YELLOW) + circ(7.4, 6, 1.1, DARK, 1.4)
    return s + ''.join(circ(x, y, r, dark) for x, y, r in ((14, 10.6, 1.3), (18, 13.4, 1.5), (12.6, 13, 0.9))) + stroke('M2.2 12.4Q5.6 14.4 9 13', DARK, 0.6)


def rolled_hedgehog():
    """It is not at home to anybody."""
    spikes = ''.join(f'L{16 + (14.8 if i % 2 else 11.8) * math.cos(a):.1f} {17 + (13.6 if i % 2 else 10.8) * math.sin(a):.1f}' for i, a in ((i, i * math.tau / 44) for i in range(44)))
    s = path('M27.8 17' + spikes + 'Z', BROWN) + circ(16.6, 17.6, 10.6, '#5f4337') + rays(16, 17, 7.2, 9.6, TAN, 0.8, 18, start=0.1) + rays(16.4, 17.4, 3.8, 6, TAN, 0.7, 9)
    return s + path('M8.4 22.4Q12.6 18.4 17.4 22.6Q17 27.4 12.4 27.6Q8.4 26.6 8.4 22.4Z', CREAM) + circ(9.4, 24.2, 1.5, DARK) + stroke('M12.4 22.8Q13.4 23.8 14.4 22.8', DARK, 0.7) + circ(15.4, 27.4, 1.7, TAN, 1.2)


def open_rose():
    """In full bloom, petal round petal, and with thorns."""
    s = stroke('M16 17Q17.4 24 15.4 31', '#5d7d49', 1.7) + path('M17 22.6L19.6 21.4L17 24.4ZM16.2 27L13.6 26L16 28.8Z', '#4e6a42')
    s += path('M16.6 26Q18.4 20.6 25.4 21Q24 27.4 16.6 26Z', GREEN) + path('M15.8 29Q12.6 23.6 6.6 25.4Q8.6 31 15.8 29Z', '#4e6a42') + path('M8 15L12 21.4L16 18L20.4 21.4L24 15Z', GREEN)
    s += ''.join(circ(16 + 5.6 * math.cos(a), 10.4 + 5 * math.sin(a), 5.2, WINE) + circ(15.7 + 5.4 * math.cos(a), 10 + 4.8 * math.sin(a), 4.7, RED) for a in (-2.2, -0.95, 3.5, 0.3, 2.4, 1.25))
    s += circ(16, 10, 5.7, WINE) + circ(15.7, 9.6, 5.2, '#d8604e')
    return s + stroke('M11.4 10.6Q12.4 15 17 14.4Q20.8 13 20 9Q18.4 5.4 15 6.4Q12.2 7.8 13.4 11Q15.4 13 17.4 11.2Q18.2 9 16.2 8.4', WINE, 1.1)


WILD_LOOKS = {
    'snail, withdrawn': withdrawn_snail, 'snail, from above': snail_from_above, 'mushroom, brown': brown_mushrooms, 'mushroom, picked': picked_mushroom, 'owl, asleep': sleeping_owl, 'owl, white': barn_owl,
    'fish, slim': slim_fish, 'fish, eaten': eaten_fish, 'red-apple, bitten': bitten_apple, 'red-apple, halved': half_apple,
    'spiral-shell, long': turret_shell, 'spiral-shell, cut open': cut_shell, 'feather, of a peacock': peacock_feather, 'feather, banded': barred_feather,
    'rose, open': open_rose, 'butterfly, at rest': resting_butterfly, 'frog, leaping': leaping_frog, 'hedgehog, rolled up': rolled_hedgehog,
}  # fmt: skip
