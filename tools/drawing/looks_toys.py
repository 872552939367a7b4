"""What one plays, wears or works with, seen otherwise than the set shows it. 32 x 32 each."""
from looks_house import *


# ---------- what makes music
def violin_from_behind():
    """No strings and no f-holes; its waist and its scroll give it away."""
    back = 'M16 31C9 31 7.6 26.6 9.2 23.4C10.2 21.6 10.2 20.4 9.6 19C8.2 15.6 11 12.4 16 12.4S23.8 15.6 22.4 19C21.8 20.4 21.8 21.6 22.8 23.4C24.4 26.6 23 31 16 31Z'
    s = path('M14.7 14V3.6H17.3V14Z', '#6d4534') + circ(16, 3, 2.3, '#6d4534') + circ(16, 3, 0.9, '#a56953') + ''.join(rect(x, y, 2.6, 1.1, '#402a32', 0.5) for x, y in ((12.4, 5), (17, 6.4), (12.4, 7.8)))
    return s + path(back, '#a56953') + path('M16 13V30.6', stroke='#6d4534', stroke_width=0.5) + ''.join(path(f'M{16 + k * 1.4} {y}Q{16 + k * 3.6} {y - 1.4} {16 + k * 5} {y - 0.6}', stroke='#c68f6f', stroke_width=0.6) for k in (-1, 1) for y in (16.6, 18.4, 23.6, 25.6, 27.6))


def violin_in_its_case():
    s = path('M12 1.4H20Q22.6 1.4 22.6 4V12Q27.4 14.6 27.4 22Q27.4 31 16 31T4.6 22Q4.6 14.6 9.4 12V4Q9.4 1.4 12 1.4Z', DARK) + path('M12.4 3H19.6Q21 3 21 4.4V13Q25.6 15.4 25.6 22Q25.6 29.4 16 29.4T6.4 22Q6.4 15.4 11 13V4.4Q11 3 12.4 3Z', WINE)
    s += path('M16 28.4C11 28.4 9.8 25.4 11 23.2C11.8 21.8 11.8 21 11.3 20C10.2 17 12.6 15 16 15S21.8 17 20.7 20C20.2 21 20.2 21.8 21 23.2C22.2 25.4 21 28.4 16 28.4Z', '#c07a45') + path('M16 15C19.4 15 21.8 17 20.7 20C20.2 21 20.2 21.8 21 23.2C22.2 25.4 21 28.4 16 28.4Z', '#9a5a38')
    s += rect(15, 4.6, 2, 15.6, DARK, 0.8) + rect(14.2, 24.4, 3.6, 3, DARK, 0.8) + ''.join(rect(x, y, 2, 0.9, TAN, 0.4) for x, y in ((12.9, 5.6), (17.1, 5.6), (12.9, 7.4), (17.1, 7.4)))
    return s + stroke('M13.2 20.6Q12 22 13.2 23.6M18.8 20.6Q20 22 18.8 23.6', DARK, 0.8) + stroke('M15.5 5V24.4M16.5 5V24.4', CREAM, 0.3) + ''.join(rect(x, 20.6, 1.6, 2.6, GOLD, 0.5) for x in (4, 26.4))


def herald_trumpet():
    """Long and straight, with a banner."""
    s = path('M6.6 11H20V28L13.3 23.6L6.6 28Z', RED) + path('M13.3 11H20V28L13.3 23.6Z', '#95363b') + path('M13.3 13.4L14.7 16.4L18 16.8L15.6 19L16.2 22.2L13.3 20.6L10.4 22.2L11 19L8.6 16.8L11.9 16.4Z', YELLOW)
    s += path('M2.6 8.2H21Q27 7.6 30.4 2.6Q31.6 9.4 30.4 16.2Q27 11.2 21 10.6H2.6Z', GOLD) + path('M2.6 9.6H21Q27 10 31 9.4Q31.2 13 30.4 16.2Q27 11.2 21 10.6H2.6Z', OCHRE) + path('M0.8 6.8L3 8V10.8L0.8 12Z', YELLOW)
    return s + ''.join(rect(x, 7.4, 1.8, 4, OCHRE, 0.6) for x in (6.4, 12.4, 18.4)) + circ(30.3, 9.4, 0.8, DARK, 5.6)


def trumpet_from_before():
    """One looks into its bell."""
    s = stroke('M17 14L27.6 3.6', OCHRE, 2.2) + stroke('M12 9L22.6 1.8Q28 -0.4 29.6 4T26 13L20 19', GOLD, 1.7) + ''.join(move(rect(-1.6, -5, 3.2, 8, GOLD, 0.8) + rect(0.4, -5, 1.2, 8, OCHRE, 0.5) + rect(-0.6, -7.4, 1.2, 3, GREY) + circ(0, -7.6, 1.5, WHITE, 0.8), x, y, 1, 38) for x, y in ((19, 8.4), (22, 11.2), (25, 14)))
    s += circ(12.4, 19.2, 11.8, OCHRE) + circ(12, 18.8, 11.4, YELLOW) + circ(12.2, 19, 9.6, GOLD) + circ(12.8, 18.2, 6.8, OCHRE) + circ(13.4, 17.6, 4.2, BROWN) + circ(13.8, 17.2, 2.5, DARK)
    return s + stroke('M4 15Q6 10.4 10.4 9.4', '#fff0b8', 1.3)


def torn_drum():
    """It lies, and somebody has jumped on it."""
    s = path('M9 3.4H22.6Q29.6 5 29.6 16T22.6 28.6H9Z', GREEN) + path('M9 22H28.6Q27 28 22.6 28.6H9Z', '#4e6a42') + stroke('M10 4L18 9L25 4.4M14 15L19 9L28.6 11.6M14.6 17L20 22L29 19M10 28L20 22L25 27.6', CREAM, 1)
    s += path('M21.4 3.4H23.6Q30.4 5 30.4 16T23.6 28.6H21.4Q28 27 28 16T21.4 3.4Z', GOLD) + circ(9, 16, 7.4, OCHRE, 13) + circ(8.6, 16, 6, CREAM, 11.2)
    s += path('M7.4 7.4Q10 11 11.8 10.4Q12.2 15 13.6 16.4Q11 19.4 11.4 23Q8.4 21 6.6 23.6Q6.8 18.6 4.2 17Q6.4 13.6 5.6 10.6Q7.6 11 7.4 7.4Z', DARK)
    return s + path('M11.8 10.4Q12.2 15 13.6 16.4Q10 16 9 13.6ZM6.6 23.6Q6.8 18.6 4.2 17Q8.4 16.4 9.6 19.4Z', TAN) + stroke('M7.4 7.4L8 5.6M11.4 23L11 25.4', BROWN, 0.6)


def tall_drum():
    """To be played with both hands."""
    s = path('M5 6Q5 16.6 12.4 20L10 29.4Q16 31.6 22 29.4L19.6 20Q27 16.6 27 6Z', CLAY) + path('M20 8Q20 18 16.6 20L18 30.4L22 29.4L19.6 20Q27 16.6 27 6Z', '#83472f')
    s += stroke('M5.4 8.6L9 16.4L12 9.8L14.6 18L17.4 9.8L20 17.4L23 9L26.4 10', CREAM, 0.9) + stroke('M10.6 18.6Q16 21.6 21.4 18.6', CREAM, 1.5) + stroke('M11 26.6Q16 28.6 21 26.6', GOLD, 1.3)
    return s + circ(16, 6.4, 11.8, BROWN, 4.4) + circ(16, 5.6, 11.2, CREAM, 3.6) + circ(16.6, 5.8, 6, '#efcb95', 1.7)


# ---------- what children have
def kite_from_behind():
    """Two sticks and a tear; its tail is worn out."""
    s = stroke('M15 24Q14 29 19 28T25 29.6', BROWN, 0.9) + ''.join(move(path('M0 0L-2.6 -1.8V1.8ZM0 0L2.6 -1.8V1.8Z', c), x, y, 1, a) for x, y, a, c in ((15.8, 27.6, 50, GOLD), (20.8, 28.2, 10, RED), (26, 29.4, 30, GOLD)))
    s += path('M15 1.4L28 10.6L15 25L2 10.6Z', '#7d6f9d') + path('M15 1.4L28 10.6L15 25Z', '#5d5480') + path('M18.4 13L22.6 12L21.4 15.4L19 17.6Z', DARK) + path('M18.4 13L22.6 12L20.4 14Z', '#9c8fb6')
    s += stroke('M2.4 10.6H27.6', TAN, 1.3) + stroke('M15 1.8V24.6', TAN, 1.5) + stroke('M13.4 9L16.6 12.2M16.6 9L13.4 12.2', CREAM, 0.8)
    return s + path('M6 11.8L9.4 11.8L9.4 15L8.6 15Z', RED)


def swallow_kite():
    """With two wings, a keel for its string, and streamers."""
    s = stroke('M11 18.6Q6 21 9.4 24.4T6 30.6', GOLD, 1.5) + stroke('M21 18.6Q26 21 22.6 24.4T26 30.6', GOLD, 1.5) + path('M16 1.6L31.4 18.4H0.6Z', CREAM) + path('M16 1.6L31.4 18.4H16Z', TAN)
    s += path('M16 1.6L6 12.5H26Z', RED) + path('M16 1.6L26 12.5H16Z', '#95363b') + path('M2.4 16.4L0.6 18.4H31.4L29.6 16.4Z', BLUE) + stroke('M16 2V18.4M16 2L9.6 18.4M16 2L22.4 18.4', DARK, 0.7)
    return s + path('M16 8L18.6 22.4L16 18.4Z', '#7a2c36') + stroke('M18.6 22.4Q19 27 16.4 31', WHITE, 0.7)


def bear_from_behind():
    """It sulks: two ears, a seam and a tail."""
    c, dark, pale = '#d3883e', '#a56953', '#e6a765'
    s = ''.join(circ(x, 5.6, 3.4, c) + circ(16 + k * 10, 19.6, 3, c, 5) + circ(16 + k * 6.4, 28, 4.2, dark, 3.2) for x, k in ((9, -1), (23, 1)))
    s += circ(16, 21.6, 8.8, c, 8.6) + circ(16, 9.8, 7.8, c, 7.2)
    return s + path('M16 3.4V25', stroke=dark, stroke_width=0.6, stroke_dasharray='1.4 0.9') + circ(16, 26.2, 2.3, pale)


def patched_bear():
    """Grey and much loved: it sits sideways, one eye is a button."""
    c, dark, pale = '#8f93a0', '#666c7c', '#c9c6bd'
    s = circ(23.6, 25.6, 3, dark) + circ(17.4, 21.6, 8.4, c, 8.8) + path('M20 13.4Q26 16 25.8 22Q25.6 30 17.4 30.4Q23 26 20 13.4Z', dark) + circ(9.4, 27.4, 7.6, dark, 3.2) + circ(9, 26.8, 7, c, 3) + circ(3.4, 26.6, 2.6, pale, 3.4)
    s += circ(16.4, 5, 3.4, dark) + circ(16, 5, 2, pale) + circ(12, 10.4, 8, c, 7.4) + path('M17 4.6Q20.6 8 19.6 12.4Q18 17.6 12.6 17.8Q18 13 17 4.6Z', dark) + circ(5.6, 12.6, 4, pale, 3.2) + circ(2.6, 11.4, 1.5, DARK, 1.2) + stroke('M3 13.8Q4.6 15.6 7 14.6', DARK, 0.7)
    s += circ(9.4, 8.4, 1.7, RED) + stroke('M8.8 7.8L10 9M10 7.8L8.8 9', CREAM, 0.5) + move(circ(0, 0, 6.2, c, 2.7) + circ(0, 1.2, 5.6, dark, 1.4), 12.6, 20.6, 1, -28)
    return s + rect(17, 22, 5.4, 5, CLAY, 0.6) + path('M17.6 22.6H21.8V26.4H17.6Z', stroke=CREAM, stroke_width=0.5, stroke_dasharray='0.9 0.7')


def duck_on_wheels():
    """Of wood, to be pulled along."""
    s = stroke('M5 26L1 21', RED, 1) + circ(1.4, 20.4, 1.3, RED) + rect(4.6, 24.6, 23, 2.4, CLAY, 1) + path('M13 15Q17 17 22 13.6L29.4 10.4Q30.6 24.6 18 24.8Q8.6 24.6 8 18Q8 15.6 9.6 12.4Q5 11.6 6 7T12 2.6T17.2 7.6Q17 11.6 13 15Z', YELLOW)
    s += path('M29.4 10.4Q30.6 24.6 18 24.8Q11 24.6 9 21Q22 24 29.4 10.4Z', OCHRE) + path('M6.2 6.6L1.4 8.4Q1 10 2.6 10.4L6.4 10.6Z', RED) + circ(9.8, 6.6, 1.1, DARK) + path('M14 17.6Q20 19.4 24.6 15.4Q24 21.6 18.6 21.6T14 17.6Z', GREEN)
    return s + ''.join(circ(x, 27.6, 3.4, RED) + circ(x, 27.6, 1.3, CREAM) for x in (9.4, 23))


def diving_duck():
    """All that is seen of it when it eats."""
    s = path('M9 23Q7 13 11 9Q13 6 12 1.6Q18 3 19.6 7.4Q24.6 13 23 23Z', '#c9cabd') + path('M17 3.4Q18.8 5 19.6 7.4Q24.6 13 23 23H17Q21 12 17 3.4Z', '#8c9690') + path('M12 1.6Q18 3 19.6 7.4Q16 7 13.4 9.4Q12.6 6 12 1.6Z', DARK) + path('M9 23Q8 17 9 13Q13 17 12.4 23Z', BROWN)
    s += stroke('M22 16L26 11.4', '#e08a3c', 1.7) + path('M25.4 12.4L24.6 6.6L27.4 8L29.6 6.4L29 9.4L31 11.4Z', '#e08a3c') + stroke('M10 15.6L5.6 12', '#b96a35', 1.7) + path('M6.4 13L7 7.2L4.4 8.4L2.4 6.8L2.8 9.8L0.8 11.6Z', '#b96a35')
    return s + circ(16, 24.6, 14.6, DEEP, 5) + circ(16, 24, 11.4, BLUE, 3.4) + path('M8.4 24Q8.4 21 12 21.4H20Q23.8 21 23.8 24Q16 26.4 8.4 24Z', DEEP) + stroke('M4.4 26.6Q16 31 27.6 26.6', '#8fc5c8', 0.9)


# ---------- ships
def ship_in_a_bottle():
    s = path('M3.6 7.6H19.6Q23 8 24.6 12L28.6 13V19L24.6 20Q23 24 19.6 24.4H3.6Q1 16 3.6 7.6Z', '#a3c4b8') + path('M2.4 19H23.6Q22 24 19.6 24.4H3.6Q2.6 22 2.4 19Z', BLUE) + stroke('M2.6 19Q5 17.6 7.6 19T12.6 19T17.6 19T22.6 19', '#a8d4d4', 0.8)
    s += path('M5.4 16.8H19L17 20.4H7.6Z', CLAY) + rect(12, 8.6, 0.9, 8.6, DARK) + path('M11.6 9V15.8H6Q9.4 12.4 11.6 9Z', CREAM) + path('M13.2 9.4Q17.4 11.6 18 15.8H13.2Z', WHITE) + path('M12.4 8.4L15.4 9.2L12.4 10Z', RED)
    return s + rect(27.8, 12, 1.8, 8, '#dbe5d0', 0.8) + rect(29.2, 13.2, 2.6, 5.6, TAN, 0.8) + stroke('M4.6 16Q4 12.6 5 10.2', '#f3f6e4', 1.2) + path('M4 24.4H19V26.6H17L16 25.6H7L6 26.6H4Z', BROWN)


def red_sails():
    """A fishing boat with two masts, on dry land."""
    s = rect(11, 2, 1.1, 20, DARK) + rect(21.4, 6, 1, 16, DARK) + path('M12.6 3.6L20 7.6L19.4 19.4H12.6Z', RED) + path('M17 6L20 7.6L19.4 19.4H15.6Z', '#95363b') + path('M10.6 4.6Q5 12 1.6 19.4H10.6Z', CLAY) + path('M22.8 7.6L28.4 10.4L28 19.4H22.8Z', RED) + path('M26 9.2L28.4 10.4L28 19.4H25.4Z', '#95363b')
    return s + path('M0.8 20.6Q16 23.6 31 19.8Q29.6 28.6 24 29H8Q3 27.6 0.8 20.6Z', DEEP) + path('M3.6 25.4Q16 27.6 29.4 25Q27.6 28.8 24 29H8Q5.4 28.2 3.6 25.4Z', DARK) + stroke('M1.6 22.4Q16 25 30.4 21.8', CREAM, 1) + path('M12 1.2L16 2.4L12 3.6Z', GOLD)


def grapnel():
    """Four arms, and what is left of its rope."""
    c, dark = '#6f8288', '#435860'
    s = stroke('M17 21Q10 18 7.6 10.6M15 21Q22 18 24.4 10.6', dark, 2.2) + path('M5.2 13L7 7.4L10.8 11.6ZM26.8 13L25 7.4L21.2 11.6Z', dark) + rect(14.6, 5, 2.8, 20, c, 1.2) + rect(16.4, 5, 1, 20, dark, 0.5)
    s += stroke('M16 25Q4.4 26 3.6 15.6', c, 2.8) + stroke('M16 25Q27.6 26 28.4 15.6', dark, 2.8) + path('M0.6 18.6L3.4 11L7 17.2Z', c) + path('M31.4 18.6L28.6 11L25 17.2Z', dark) + circ(16, 25.4, 2.8, c)
    return s + circ(16, 4.4, 2.8, 'none', stroke=c, stroke_width=1.7) + stroke('M16 6.6Q21 8 20 4T26 1.6T30 5', TAN, 1.5) + stroke('M13.8 9.4H18.2M13.8 11.2H18.2', TAN, 1.3)


def roped_anchor():
    """Rusty, with a wooden stock and a rope round its neck."""
    c, dark = '#a65a3c', '#6f3a30'
    s = circ(16, 3.6, 2.4, 'none', stroke=c, stroke_width=1.7) + rect(14.4, 5.6, 3.2, 22, c, 1) + rect(16.4, 5.6, 1.2, 22, dark, 0.5) + path('M4 17L10 20.4L7.6 21.6Q10 26.4 16 26.6T24.4 21.6L22 20.4L28 17L28 23.8L26.6 23Q22.6 30.6 16 30.8T5.4 23L4 23.8Z', c) + path('M16 26.6Q22 26.4 24.4 21.6L22 20.4L28 17V23.8L26.6 23Q22.6 30.6 16 30.8Z', dark)
    s += rect(4, 8, 24, 3.6, TAN, 1.6) + rect(4, 10, 24, 1.6, '#9b6a3c', 0.8) + ''.join(rect(x, 7.6, 1.3, 4.4, DARK, 0.4) for x in (8, 22.7))
    return s + stroke('M18 15Q25 13.4 24.4 18T29.6 24', CREAM, 1.6) + ''.join(stroke(f'M13.6 {y + 1.2}L18.4 {y}', CREAM, 1.7) for y in (13.6, 15.9, 18.2)) + circ(29.6, 24.6, 1.2, TAN)


# ---------- what one wears and carries
def open_umbrella():
    """Spread out to dry: eight fields round a tip, and the crook looks out below."""
    s = stroke('M20 20L26.6 27.4Q29.4 30.4 31 27.6', BROWN, 1.9)
    ring = [(15 + 14 * math.cos(math.pi * (i / 4 + 0.125)), 14.4 + 12.8 * math.sin(math.pi * (i / 4 + 0.125))) for i in range(9)]
    for i, (a, b) in enumerate(zip(ring, ring[1:])):
        dent = (15 + (a[0] + b[0] - 30) * 0.43, 14.4 + (a[1] + b[1] - 28.8) * 0.43)
        s += path(f'M15 13L{a[0]:.1f} {a[1]:.1f}Q{dent[0]:.1f} {dent[1]:.1f} {b[0]:.1f} {b[1]:.1f}Z', (RED, CREAM)[i % 2])
    return s + circ(15, 13, 1.9, DARK) + circ(14.6, 12.4, 0.8, GOLD)


def blown_umbrella():
    """The wind was stronger."""
    s = path('M15 17Q4.4 14.6 1.4 2.6Q6 6.4 9.2 3.4Q12.4 7 16 3.8T22.8 3.4Q26 6.4 30.6 2.6Q27.6 14.6 17 17Z', DEEP) + path('M17 17Q21 10 22.8 3.4Q26 6.4 30.6 2.6Q27.6 14.6 17 17Z', '#173f52') + path('M15.6 17Q9.6 11 9.2 3.4Q12.4 7 16 3.8Z', BLUE)
    s += stroke('M16 17.4Q5 14 1.2 2.2M16 17.4Q10 11 9.2 3M16 17.4V3.4M16 17.4Q22 11 22.8 3M16 17.4Q27 14 30.8 2.2', GREY, 0.7)
    return s + rect(15.2, 17, 1.7, 10.4, BROWN) + stroke('M16 27V28Q16 31 18.8 31T21.6 28', BROWN, 2) + path('M13.6 15.6H18.4L17 18.6H15Z', GOLD)


def hat_upside_down():
    """One sees its lining; a card is in it."""
    s = path('M6.4 11L8.4 27.6Q16 31.6 23.6 27.6L25.6 11Z', '#40405c') + path('M20 12L19 29.6Q22 29 23.6 27.6L25.6 11Z', '#27283c') + path('M6.6 13Q16 18.4 25.4 13L25 17.2Q16 22 7.1 17.2Z', GOLD) + circ(16, 10.8, 15.2, '#27283c', 5.6) + circ(16, 9.8, 15.2, '#6a6b8e', 5.2)
    s += circ(16, 9.8, 10.4, WINE, 3.4) + circ(16, 10.6, 9, '#4f2032', 2.4) + move(rect(-3.2, -9, 6.4, 11, CREAM, 0.8) + path('M0 -6.6L1.9 -3.9L0 -1.2L-1.9 -3.9Z', RED), 18.6, 9.6, 1, 16)
    return s + path('M7.4 11.6Q16 9.4 24.6 11.6Q22 13.2 16 13.2T7.4 11.6Z', WINE)


def crushed_hat():
    """Somebody has sat on it."""
    s = circ(16, 25.6, 15, '#2a2c38', 4.6) + circ(16, 24.8, 15, '#4b4f5e', 4.2) + path('M7.4 24.6L5 20.6L8.6 17.6L5.8 13.4L9.4 9.6Q17 6 24.4 10.6L27.6 14L24 18L26.6 21.4L24.6 24.6Q16 28 7.4 24.6Z', '#4b4f5e') + path('M21 9L27.6 14L24 18L26.6 21.4L24.6 24.6Q21.6 26 18 26.2L20 21L17.6 17Z', '#2a2c38')
    s += path('M9.4 9.6Q17 6 24.4 10.6L27.6 14Q18 16.6 9 13.6Z', '#6d7282') + stroke('M8.6 17.6Q15 21 24 18M5.8 13.4Q10 15.6 14 15.6', '#23242f', 1)
    return s + path('M6.4 21.6Q16 26.4 26.2 21.2L24.6 24.8Q16 28.4 7.4 24.8Z', TAN) + stroke('M22 9.4L24.6 4.6L25.6 7.4L28.6 5.6', GREY, 0.9)


def rubber_boot():
    s = path('M8 2H20V17.6Q21 20.8 26 21.6Q31 22.8 30.4 28.6H8.4Z', GREEN) + path('M15.6 2H20V17.6Q21 20.8 26 21.6Q31 22.8 30.4 28.6H18Q25 27 21 24Q15.6 21 15.6 15Z', '#4f6c45') + path('M8.2 27H30.6V30H24.6L23.6 29H17L16 30H8.2Z', CREAM)
    return s + circ(14, 3, 6.4, DARK, 1.8) + path('M7.4 3Q14 6 20.6 3V6.4Q14 9 7.6 6.4Z', CREAM) + stroke('M10.4 10V19', '#a5bf7c', 1.2) + path('M8.4 22.6Q6.4 22 8.2 19Z', '#4f6c45')


def hungry_boot():
    """Its sole has come off in front, with all its nails."""
    s = path('M17 3.4L28.6 2Q30 12 29.4 24.4H4.6Q1 22 2.6 18.4Q5 15.4 11 15Q17.4 13.6 17 3.4Z', CLAY) + path('M24 2.6L28.6 2Q30 12 29.4 24.4H19Q26 18 24 2.6Z', '#7b4232') + path('M17 3.4L28.6 2L29 5.6L17 7Z', TAN) + path('M3 19.6Q6.4 17.6 12 18L16 24.4H4.6Q1.6 22.6 3 19.6Z', '#8a4f3a')
    s += path('M4.6 24.2H18L15 27L5.4 25.6Z', DARK) + path('M29.6 24H16.6L2.4 28.4Q1.4 30.6 4 31L18 27.6H22.4L23 30H29.6Z', BROWN) + path('M5.8 27.4L6 25.4L7.4 26.9ZM9 26.4L9.2 24.4L10.6 25.9ZM12.2 25.4L12.4 23.4L13.8 24.9Z', '#dfe2d6')
    return s + stroke('M17.4 9.4L13.4 11M17.4 12.4L12 13.6M17.6 6.4L14.6 8', CREAM, 1.1) + stroke('M12 13.6Q7 12 9 8.4T5 5', CREAM, 0.9) + path('M21.4 13.6L25.6 13L26 17.4L22 18Z', TAN) + path('M21.4 13.6L25.6 13L26 17.4L22 18Z', stroke=DARK, stroke_width=0.5, stroke_dasharray='0.9 0.7')


def knitted_wool():
    """On its way to become a scarf."""
    s = stroke('M20 24Q28 31 23 29T15.4 28.4', WINE, 1.2) + path('M3 6.6L17.6 4.6L19.4 20L5 22Z', RED) + path('M12 5.4L17.6 4.6L19.4 20L13.8 20.8Z', '#95363b') + stroke(''.join(f'M{4.4 + i * 0.26:.1f} {9.4 + i * 2.5:.1f}' + 'l1.2 1l1.2 -1.3' * 5 for i in range(5)), '#e58d73', 0.7)
    s += stroke('M0.8 6.6L21.4 3.8', TAN, 1.3) + circ(22, 3.6, 1.5, BROWN) + stroke('M24.6 8L20 18', TAN, 1.3) + circ(24.8, 7.4, 1.5, BROWN) + circ(22, 22.4, 8, WINE) + circ(21.4, 21.8, 7.2, RED)
    return s + stroke('M15 20Q20 15.6 27 18M14.8 23Q20 18 28.2 21M16 26Q21 21.4 28.4 24M20 28.6Q23 25 27.4 25.6M17.6 17.4Q22 20 22.4 28.4', '#e58d73', 0.8)


def skein():
    """As it comes from the dyer: twisted, with a label."""
    c, dark, pale = GREEN, '#4e6a42', '#b3c486'
    s = path('M11 2.4Q16 -0.4 21 2.4Q26 7 21.4 14Q20 16 21.4 18Q26 25 21 29.6Q16 32.4 11 29.6Q6 25 10.6 18Q12 16 10.6 14Q6 7 11 2.4Z', c) + path('M18 1.2Q20 1.4 21 2.4Q26 7 21.4 14Q20 16 21.4 18Q26 25 21 29.6Q19.4 30.8 17 31Q22 24 17.6 16T18 1.2Z', dark)
    s += stroke('M12 4Q8.6 9 12.6 14M14.6 3Q11 8.6 14.4 14M17.4 3Q14.4 8.6 16.4 14M20 4.4Q17.6 9 18.4 14M12.6 18Q8.6 24 12 28M14.4 18Q11 24 14.6 29M16.4 18Q14.4 24 17.4 29M18.4 18Q17.6 24 20 28', pale, 0.7)
    return s + path('M9.4 12.4Q16 14.4 22.6 12.4V19.6Q16 21.6 9.4 19.6Z', CREAM) + path('M18 13.6Q20.6 13.2 22.6 12.4V19.6Q20.6 20.2 18 20.6Z', TAN) + stroke('M12 16H17M12 18H15.6', BROWN, 0.7)


def striped_socks():
    """Hung up by their heels; one has a hole."""
    def one(c, dark):
        s = path('M2 0H11V14Q11 17 13 19.4Q17 23 14.4 26.4Q11.6 29.4 8 26.6L3.6 21.4Q2 19 2 16Z', c) + path('M8 0H11V14Q11 17 13 19.4Q17 23 14.4 26.4Q12.6 28.2 10.4 27.8Q12 23 9.4 20Q8 18 8 15Z', dark)
        return s + ''.join(path(f'M2 {y}H11V{y + 2.4}H2Z', CREAM) for y in (3, 8, 13)) + path('M8 26.6L9.6 23.4Q13.6 22.6 15 24.6Q14.8 26 14.4 26.4Q11.6 29.4 8 26.6Z', CREAM)

    return move(one(BLUE, DEEP), 15, 2.4) + move(one(RED, '#95363b'), 1.6, 1) + circ(14.4, 24.8, 1.4, DARK, 1.1) + ''.join(rect(x, 0, 1.6, 4, TAN, 0.6) for x in (7, 20.6))


def boxed_ring():
    """Somebody was going to ask something."""
    s = path('M4.6 16L7.4 3.4Q16 1 24.6 3.4L27.4 16Z', WINE) + path('M7.4 15L9.4 5.6Q16 4 22.6 5.6L24.6 15Z', CREAM) + path('M18 4.8Q21 5 22.6 5.6L24.6 15H19Z', TAN)
    s += rect(4, 15, 24, 14, WINE, 1.4) + rect(18, 15, 10, 14, '#5e2639', 1.4) + path('M6 15.2H26L24 19H8Z', CREAM) + circ(16, 13.6, 4.6, 'none', stroke=GOLD, stroke_width=2)
    return s + rect(8, 16.6, 16, 2.4, TAN) + path('M12.8 7.4L14.4 5.2H17.6L19.2 7.4L16 11Z', BLUE) + path('M12.8 7.4H19.2L16 11Z', DEEP) + rect(13.6, 21, 4.8, 3, GOLD, 0.8)


def pocket_watch():
    """On its chain."""
    s = stroke('M20 4.6Q28 0.6 29.4 7T27 17T30 26', OCHRE, 1.6, stroke_dasharray='2.2 1.5') + circ(16, 3.4, 2.3, 'none', stroke=OCHRE, stroke_width=1.4) + rect(14.4, 4.8, 3.2, 3, GOLD, 0.6)
    s += circ(14.6, 19, 11.6, OCHRE) + circ(14.2, 18.6, 11, GOLD) + circ(14.4, 18.8, 8.8, CREAM) + path('M20.6 12.8Q24.6 18.4 20.4 25Q16.4 28.8 11 26.8Q20.6 24 20.6 12.8Z', '#e7c995')
    return s + rays(14.4, 18.8, 6.6, 8, BROWN, 0.9, 12) + stroke('M14.4 18.8V13.4M14.4 18.8L18.4 21', DARK, 1.3) + circ(14.4, 18.8, 1.2, RED)


def travellers_balloon():
    """With a basket."""
    s = stroke('M9.4 20L13 26M22.6 20L19 26M14 22L14.6 26M18 22L17.4 26', BROWN, 0.7) + path('M16 0.8Q28.6 1 28.4 11.4Q27.6 18 19.4 22.4H12.6Q4.4 18 3.6 11.4Q3.4 1 16 0.8Z', RED)
    s += path('M16 0.8Q8 3 8.6 12Q9.4 18.4 14 22.4H12.6Q4.4 18 3.6 11.4Q3.4 1 16 0.8ZM16 0.8Q12.6 4 12.8 12Q13.2 18.4 15.2 22.4H16.8Q18.8 18.4 19.2 12Q19.4 4 16 0.8Z', CREAM) + path('M16 0.8Q24 3 23.4 12Q22.6 18.4 18 22.4H19.4Q27.6 18 28.4 11.4Q28.6 1 16 0.8Z', '#95363b')
    return s + rect(11.8, 25.4, 8.4, 6, TAN, 1) + rect(16.6, 25.4, 3.6, 6, '#a9743f', 1) + rect(11.2, 24.8, 9.6, 1.7, BROWN, 0.8)


def rocking_horse():
    """It has left the carousel and gone indoors."""
    s = path('M2 26Q16 33.4 30 25.4L29 23.4Q16 30.4 3 24Z', RED) + path('M9 17L6.4 26.6H9.6L13 19ZM21 17L25.4 26H22.2L18 19Z', BROWN) + path('M7 4.4Q10 1.4 13.4 4Q15 8 15 12H22.6Q26.4 12 26 17Q25 20.6 20.6 20.4H12Q8.4 19 9 13.4L8.8 10.4L4.4 12.2Q1.8 11.6 2.6 9.2Z', TAN)
    s += path('M15 12H22.6Q26.4 12 26 17Q25 20.6 20.6 20.4H12Q10.4 19.8 9.6 18.4Q20 19.4 22 12Z', '#a9743f') + path('M9 3.4Q14.6 0.6 17 6.4Q18 9.6 16.4 13Q15.6 7 11.6 5Z', DARK) + path('M25.4 13Q30.6 13 30 20Q27.4 19 27 16Z', DARK)
    return s + path('M15.4 11.4Q18.6 13.4 22 11.4L22.6 16Q18.6 18 15 16Z', RED) + circ(7.4, 7.2, 0.9, DARK) + stroke('M4.6 8.6L9.4 12.8', RED, 0.9)


def spyglass():
    """Of brass, in three lengths, as captains have it."""
    s = rect(0.8, -3, 9, 6, GOLD, 0.8) + rect(9.6, -4, 10, 8, CLAY, 0.8) + rect(19.4, -5.2, 10.6, 10.4, GOLD, 0.8) + rect(29.4, -5.8, 2.4, 11.6, YELLOW, 0.9) + rect(-0.8, -3.6, 2.2, 7.2, YELLOW, 0.8)
    s += rect(0.8, 0.8, 9, 2.2, OCHRE) + rect(9.6, 1, 10, 3, '#83472f') + rect(19.4, 1.4, 10.6, 3.8, OCHRE) + rect(9, -4.3, 1.7, 8.6, OCHRE, 0.5) + rect(18.8, -5.4, 1.9, 10.8, OCHRE, 0.5)
    return move(s, 4.4, 27.2, 0.98, -43)


TOY_LOOKS = {
    'violin, from behind': violin_from_behind, 'violin, in its case': violin_in_its_case, 'trumpet, with a banner': herald_trumpet, 'trumpet, from before': trumpet_from_before,
    'drum, torn': torn_drum, 'drum, tall': tall_drum, 'kite, from behind': kite_from_behind, 'kite, like a swallow': swallow_kite, 'teddy-bear, from behind': bear_from_behind, 'teddy-bear, patched': patched_bear,
    'duck, on wheels': duck_on_wheels, 'duck, diving': diving_duck, 'sailboat, in a bottle': ship_in_a_bottle, 'sailboat, with red sails': red_sails,
    'anchor, with four arms': grapnel, 'anchor, rusty': roped_anchor, 'umbrella, from above': open_umbrella, 'umbrella, inside out': blown_umbrella,
    'top-hat, upside down': hat_upside_down, 'top-hat, crushed': crushed_hat, 'hiking-boot, of rubber': rubber_boot, 'hiking-boot, hungry': hungry_boot,
    'yarn, being knitted': knitted_wool, 'yarn, a skein': skein,
    'socks, striped': striped_socks, 'ring, in its box': boxed_ring, 'watch, for the pocket': pocket_watch, 'balloon, for travellers': travellers_balloon,
    'carousel-horse, on rockers': rocking_horse, 'telescope, of brass': spyglass,
}  # fmt: skip
