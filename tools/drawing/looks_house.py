"""What stands in a house, seen otherwise than the set shows it: upset, broken, from above, of another make. 32 x 32 each."""
from things import *

CREAM, WHITE, GREY, DARK = '#fbe1b4', '#e9e4d2', '#9aa5a0', '#4a3430'
GOLD, YELLOW, OCHRE = '#eab250', '#f5cd6e', '#c28a3c'
BROWN, TAN, CLAY = '#7c5846', '#d6a062', '#b56a48'
RED, WINE, BLUE, DEEP, GREEN = '#c24c3d', '#84324a', '#3a8fa9', '#1f5f7a', '#76985a'


def stroke(d, c, width=1.0, **more):
    return path(d, stroke=c, stroke_width=width, stroke_linecap='round', stroke_linejoin='round', **more)


def rays(x, y, near, far, c, width, count, squash=1.0, start=0.0):
    """Short lines round x, y: gills, ribs, spokes."""
    ends = [(math.cos(a), math.sin(a) * squash) for a in (start + i * 2 * math.pi / count for i in range(count))]
    return stroke(''.join(f'M{x + u * near:.2f} {y + v * near:.2f}L{x + u * far:.2f} {y + v * far:.2f}' for u, v in ends), c, width)


# ---------- what is poured from
def porcelain_teapot():
    """Wide, white and blue, with a cane handle across."""
    s = stroke('M6.6 16Q5.6 3 16 3T25.4 16', BROWN, 1.9) + stroke('M6.6 16Q5.6 3 16 3', TAN, 0.7)
    s += path('M9 17L4.4 12L1.4 13.4Q3 22.6 10 24.4Z', '#cfd3c6') + path('M10.6 28H21.4L22.4 30H9.6Z', GREY)
    s += path('M5.4 20Q5.4 12.4 16 12.4T26.6 20Q26.6 28.4 16 28.4T5.4 20Z', WHITE) + path('M21 13.2Q26.6 15 26.6 20Q26.6 28.4 16 28.4Q24 25 21 13.2Z', '#c3cbc2')
    s += path('M9.8 13.8Q16 9 22.2 13.8Q16 16 9.8 13.8Z', BLUE) + circ(16, 10.6, 1.7, DEEP)
    return s + ''.join(circ(16 + 3 * math.cos(i * 1.257), 21 + 3 * math.sin(i * 1.257), 1.7, BLUE) for i in range(5)) + circ(16, 21, 1.4, YELLOW) + stroke('M9 20.4Q10.6 17.6 8.4 17M23 20.4Q21.6 17.6 23.8 17', BLUE, 0.9)


def teapot_from_above():
    s = stroke('M25 12.4C33.4 10 33.4 21.4 25 19', DEEP, 2.3) + path('M10 10.6L3.4 14L0.4 13.2V18.8L3.4 17.8L10 21.4Z', DEEP) + path('M10 10.6L3.4 14L0.4 13.2V15L10 14Z', '#5fb0bf') + circ(1.2, 16, 0.9, DARK, 2.2)
    s += circ(17.4, 16.4, 9.9, DEEP) + circ(17, 15.8, 9.2, BLUE) + circ(17, 15.8, 6.2, DEEP) + circ(16.8, 15.4, 5.7, '#5fb0bf') + circ(17.6, 16.6, 2.3, DEEP) + circ(17, 15.6, 2.2, YELLOW)
    return s + ''.join(circ(17 + 7.7 * math.cos(i * 0.785), 15.8 + 7.7 * math.sin(i * 0.785), 0.7, CREAM) for i in range(8))


def honey_in_glass():
    """A cloth over the lid, and a bee on the label."""
    s = path('M8 10H24Q27 12 27 15V26Q27 30 23 30H9Q5 30 5 26V15Q5 12 8 10Z', GOLD) + path('M21 10H24Q27 12 27 15V26Q27 30 23 30H17Q22.6 28 22.6 24V14Q22.6 11 21 10Z', OCHRE) + rect(7, 15, 2, 10, YELLOW, 1)
    s += path('M8.4 4Q16 1 23.6 4L25 9.4L28 12.4L24 12L21.6 14L18.6 12L16 14.2L13.4 12L10.4 14L8 12L4 12.4L7 9.4Z', RED) + stroke('M7.4 9.4Q16 11.4 24.6 9.4', CREAM, 1.1) + ''.join(circ(x, y, 0.8, CREAM) for x, y in ((11, 5.6), (16, 4.4), (21, 5.6), (13.4, 8), (18.6, 8)))
    s += rect(10, 17, 12, 10, CREAM, 1.4) + circ(14.6, 20.6, 2, GREY, 1.6) + circ(17.6, 20.2, 2, GREY, 1.6)
    return s + circ(16, 22.8, 4, YELLOW, 2.4) + stroke('M14.6 20.8V24.8M17 20.6V25', DARK, 1.2)


def upset_honey():
    """It lies, and runs out."""
    s = path('M12 19Q8 23 3.6 24.8Q0.6 27 2.6 29.2Q5 30.6 9 30H21Q26 30 25 27.6Z', GOLD) + path('M4 26.4Q8 25 11 22', stroke=YELLOW, stroke_width=1.3, stroke_linecap='round')
    s += path('M10 6.4Q13 4.6 15 6.6Q27 5.4 30 12V22Q27 29 15 27.6Q13 29.4 10 27.6Z', CLAY) + path('M18.4 6.4L23.4 7V27.4L18.4 27.8Z', BROWN) + path('M15 24Q26 26 30 20V22Q27 29 15 27.6Z', BROWN)
    s += circ(10.4, 17, 4.2, TAN, 10.8) + circ(10, 17, 3, DARK, 8.8) + path('M8 22.2Q10 17.4 12.8 19.6Q13 24 10.6 26Q8.4 27 6 27.8Q6.6 25 8 22.2Z', GOLD)
    return s + stroke('M9 16L2 8', TAN, 1.2) + circ(9, 16, 2, OCHRE, 2.4)


def wooden_pail():
    s = stroke('M5.4 10Q7 0.6 16 0.6T26.6 10', CREAM, 1.7) + path('M4.6 9.4L8 28.4Q16 31.6 24 28.4L27.4 9.4Z', TAN) + path('M21 12.4L19.4 30L24 28.4L27.4 9.4Z', '#a9743f')
    s += stroke('M8.6 12L10.6 29M12.4 12.8L13.4 30M16 13V30.4M19.8 12.8L18.8 30M23.6 12L21.6 29', BROWN, 0.7)
    s += stroke('M5.6 15.4Q16 19.6 26.4 15.4M7.2 25Q16 28.8 24.8 25', SLATE, 1.9) + circ(16, 9.6, 11.6, '#e3b478', 3.4) + circ(16, 9.8, 9.8, DARK, 2.3)
    return s + circ(5.4, 10, 1.4, SLATE) + circ(26.6, 10, 1.4, SLATE)


def upset_bucket():
    """Red enamel, and what was in it."""
    s = path('M2 28Q6 24.6 13 25.4T26 26.4Q30 28 26 29.6T8 30.6Q0.6 30.4 2 28Z', BLUE) + stroke('M6 28.4Q10 27 14 28', '#a8d4d4', 0.9)
    s += path('M9 4.6L27.4 9.4Q30.6 16 27.4 23.2L9 27Z', RED) + path('M9 27L27.4 23.2Q29 19.8 29 16L9 20Z', '#8b3038') + path('M23.4 8.4L25 8.8Q28 16 25 23.8L23.4 24Q26.4 16 23.4 8.4Z', '#8b3038')
    s += circ(9, 15.8, 5.4, WHITE, 11.6) + circ(9, 15.8, 4.2, DARK, 10) + path('M5.6 21Q9 18.6 12.4 21.4Q11 25.8 9 25.8T5.6 21Z', BLUE)
    return s + stroke('M9.4 4.6Q22 11 20.4 17.6T10 27', GREY, 1.2)


# ---------- what was dug up
def broken_amphora():
    """In two, and the upper half has slipped."""
    crack = 'L22 17L19.4 20L16.6 16.4L13.4 19.6L10.4 16.6L0 18'
    lower, upper = clip(flat('amphora'), f'M0 32H32V17{crack}Z'), clip(flat('amphora'), f'M0 0H32V17{crack}Z')
    return g(circ(16, 17.6, 6.4, DARK, 2.2) + lower, transform='translate(-2.4 0.6)') + g(upper, transform='translate(4.6 -1.4) rotate(20 16 17)') + path('M24.6 30.4L28.6 27L30.6 30.4Z', TAN)


def black_amphora():
    """Slim and glazed, with a horse that runs round it."""
    s = stroke('M12.6 4Q5.6 4.4 8.6 13M19.4 4Q26.4 4.4 23.4 13', DARK, 1.8) + path('M11.4 1.6H20.6L19.4 4V10Q25 13 24 18.6Q22.4 25 17.8 28L19.6 30.6H12.4L14.2 28Q9.6 25 8 18.6Q7 13 12.6 10V4Z', '#3d2f38')
    s += path('M8 15.4Q16 17 24 15.4Q24.6 19 22.6 22.4Q16 24 9.4 22.4Q7.4 19 8 15.4Z', '#cf7a48') + path('M12.6 8H19.4V9.4H12.6Z', '#cf7a48') + rect(12.6, 29.2, 6.8, 1.4, '#cf7a48')
    return s + path('M11 21.6L12.4 19L11.4 18.4Q12.6 17.2 16 18L18.4 16.6L20.8 18L19 18.6L18.2 20L20.6 21.4L17 20.4L13.4 20.6L12 22Z', '#3d2f38')


def garden_urn():
    """Of stone, wide, on a foot."""
    s = path('M12 24H20L21 27H24V30H8V27H11Z', '#8b938a') + path('M5.4 9Q5 20 13 22L12.4 24.6H19.6L19 22Q27 20 26.6 9Z', '#b5b9a8') + path('M22 9Q22 20 16 22.4L17 24.6H19.6L19 22Q27 20 26.6 9Z', '#7f8a84')
    s += rect(2.6, 5, 26.8, 4, '#cdceba', 1.6) + rect(2.6, 7.6, 26.8, 1.4, '#7f8a84', 0.7) + stroke('M6 13Q8.6 17.4 11.4 13T16.4 13T21.4 13T26 12.4', '#7f8a84', 1.2)
    return s + stroke('M4.4 9.6Q0.4 12 3.4 15.4Q5 17 6.8 15.6M27.6 9.6Q31.6 12 28.6 15.4Q27 17 25.2 15.6', '#a3aa9c', 1.5)


def open_urn():
    """Glazed blue; its lid leans on it."""
    s = path('M4 10Q0 19 8 29H19Q26 19 23 10Z', BLUE) + path('M18.4 10Q20.4 20 14 29H19Q26 19 23 10Z', DEEP) + circ(13.5, 10, 9.6, '#7fc0c4', 3.2) + circ(13.5, 10.3, 7.8, DARK, 2.2) + stroke('M2.6 16Q13.4 20 24 16M3.8 20.6Q13.4 24.4 22.6 20.6', CREAM, 1.1)
    return s + move(circ(0, 0, 7.6, DEEP, 8.4) + circ(-0.6, -0.4, 6.8, '#5fb0bf', 7.6) + circ(-0.4, -0.2, 4.6, BLUE, 5.2) + circ(-0.6, -0.4, 1.9, CREAM), 24.4, 22, 0.94, 14)


# ---------- what shines
def paper_crown():
    """From a party; it has been sat on, and glued."""
    s = path('M5 13L8.6 9.6L12 14.4L16 8.4L20 14.4L23.4 9.6L27 13L26 22H6Z', '#4d3a63') + path('M2.4 12.4L7.6 17.6L10.4 8.6L15.4 17L20.6 7.6L23.6 16.8L30.4 11.4L27 27.4Q16 31 5 27.4Z', '#a65f86')
    s += path('M20.6 7.6L23.6 16.8L30.4 11.4L27 27.4Q24 28.4 20.4 28.9L19 17Z', '#74426a') + stroke('M5 25.4Q16 28.8 27.2 25.4', YELLOW, 1.4) + stroke('M10.4 9L12 28M20.6 8L20.4 28.6', '#c98aa6', 0.6)
    s += ''.join(path('M0 -3L0.9 -0.9L3 -0.7L1.4 0.8L1.9 3L0 1.8L-1.9 3L-1.4 0.8L-3 -0.7L-0.9 -0.9Z', YELLOW, transform=f'translate({x} {y}) rotate({a})') for x, y, a in ((8.6, 21.4, -8), (16, 22.4, 6), (23.8, 21.2, 14)))
    return s + path('M13 13.6L18.4 15L17.8 17.4L12.4 16Z', CREAM, opacity=0.85)


def crown_from_above():
    """One sees into it."""
    def half(start, c, tips):
        """Three points on half a ring, from its foot up."""
        turns = [start + math.pi * i / 12 for i in range(13)]
        foot = [(16 + 9.6 * math.cos(t), 23 + 6 * math.sin(t)) for t in turns]
        top = [(16 + (14.8 if i % 4 == 2 else 12) * math.cos(t), (10 if i % 4 == 2 else 15.4) + (9 if i % 4 == 2 else 7.4) * math.sin(t)) for i, t in enumerate(turns) if i % 2 == 0]
        return poly(foot + top[::-1], c) + ''.join(circ(x, y, 1.6, tips) for x, y in top[1::2])

    s = half(math.pi, OCHRE, GOLD) + circ(16, 19, 10.6, WINE, 6.4) + circ(16, 17.6, 6.6, '#5e2639', 3.4) + half(0, GOLD, YELLOW)
    band = [(16 + 10 * math.cos(t), 23 + 6.4 * math.sin(t)) for t in (math.pi * i / 12 for i in range(13))]
    return s + line(band, YELLOW, 1.6) + ''.join(circ(x, y, 1.4, c) for x, y, c in ((9.6, 26, RED), (16, 27.6, BLUE), (22.4, 26, RED)))


def velvet_crown():
    """A queen's, with a cap and fur."""
    s = path('M5.6 21Q1 8.6 16 8T26.4 21Z', WINE) + path('M18 8Q31 9 26.4 21H19Q23 13 18 8Z', '#5e2639') + stroke('M5.8 21Q1.4 8.4 16 7.6T26.2 21M16 7.6V21', GOLD, 2) + ''.join(circ(x, y, 0.9, WHITE) for x, y in ((4.9, 15), (8, 10.4), (27.1, 15), (24, 10.4), (16, 12), (16, 16)))
    s += circ(16, 5.6, 2.2, YELLOW) + rect(15.2, 0.8, 1.6, 4, GOLD) + rect(13.9, 1.8, 4.2, 1.5, GOLD) + rect(4.6, 20, 22.8, 4.6, GOLD, 0.8) + path('M16 20.6L18.4 22.3L16 24L13.6 22.3Z', BLUE) + circ(9, 22.3, 1.4, RED) + circ(23, 22.3, 1.4, RED)
    return s + rect(3.4, 24.4, 25.2, 5.4, WHITE, 2.7) + ''.join(rect(x, 26, 1.2, 2.4, DARK, 0.6) for x in (7, 11.4, 15.6, 19.8, 24))


def silver_cup():
    """With a lid, won long ago."""
    s = stroke('M9 10Q1.6 9 3.4 14.6Q5 18.4 10.6 18.6M23 10Q30.4 9 28.6 14.6Q27 18.4 21.4 18.6', GREY, 1.8) + path('M8.4 9H23.6Q24 18.6 17.4 21V25H14.6V21Q8 18.6 8.4 9Z', '#c3cbc4') + path('M19.4 9H23.6Q24 18.6 17.4 21V25H16Q20.6 18 19.4 9Z', '#7c8b8c')
    s += path('M8 8.6Q9 4.6 14.6 4H17.4Q23 4.6 24 8.6Z', '#dfe2d6') + circ(16, 2.8, 1.9, GOLD) + rect(7.4, 8.2, 17.2, 1.8, GREY, 0.9) + rect(9.6, 25, 12.8, 5.4, DARK, 0.8) + rect(13, 26.6, 6, 2.2, GREY, 0.4)
    return s + path('M16 11.4L17.2 14L20 14.3L17.9 16.1L18.6 18.8L16 17.4L13.4 18.8L14.1 16.1L12 14.3L14.8 14Z', GOLD)


def upset_trophy():
    """Second place, and it shows."""
    s = stroke('M11 9.4Q12 3 17 5Q20 7 17.6 10.6M11 22.6Q12 29 17 27Q20 25 17.6 21.4', '#b0703f', 1.8) + path('M6.6 7Q20 6 21.6 14.4H25V17.6H21.6Q20 26 6.6 25Z', '#d08a4e') + path('M7 20Q18 21 21.6 16.6V17.6Q20 26 6.6 25Z', '#94593a')
    s += circ(6.6, 16, 3.6, '#e8ab70', 9) + circ(6.6, 16, 2.4, DARK, 7.2) + path('M24.6 12L30 9.6V22.4L24.6 20Z', DARK) + rect(26.2, 13.6, 1.9, 4.8, '#d08a4e', 0.4)
    return s + stroke('M13 13.6Q14.6 12 15.4 13.6Q15.4 15 13 18H16', DARK, 1)


# ---------- light and time
def unlit_candle():
    s = path('M10.4 30V10.6Q10.4 8.4 13 8.8Q16 7.4 19 8.8Q21.6 8.4 21.6 10.6V30Z', '#ffe9c9') + path('M21.6 11V18Q20.4 21 19.4 17.6V13.4ZM10.4 11V15.4Q11.6 18.4 12.8 15V12Z', '#fff6e2')
    return s + path('M16 8.6Q15.2 6.6 16.8 4.6', stroke='#402a32', stroke_width=1, stroke_linecap='round')


def chamber_candle():
    """Burnt down in its holder; it has wept."""
    s = stroke('M25 22.6Q31.4 20.4 30.4 25T24.6 26.6', OCHRE, 1.8) + circ(15, 26, 12.4, OCHRE, 4) + circ(15, 25.2, 12.4, GOLD, 3.6) + circ(15, 25.4, 9, OCHRE, 2.2) + rect(10, 19, 10, 6.6, GOLD, 1) + rect(16.6, 19, 3.4, 6.6, OCHRE, 1)
    s += path('M11 21V13.6Q13 11.6 15 12.8Q18 11.4 19 13.8V18Q20.6 19.4 20 23.4Q18.6 24.4 18 22V20L16 21Z', CREAM) + path('M17.4 12.4Q19 12.6 19 13.8V18Q20.6 19.4 20 23.4Q18.6 24.4 18 22L17.4 18Z', TAN)
    return s + stroke('M15 13V10.6', DARK, 0.9) + path('M15 2.6Q19 7 17.4 9.6Q16.6 11.4 15 11.4T12.6 9.6Q11.4 7 15 2.6Z', GOLD) + path('M15 6.6Q16.8 8.8 16 10.2Q15 11.2 14 10.2Q13.2 8.8 15 6.6Z', '#fff0b8')


def hourglass_on_its_side():
    """Time stands still."""
    s = stroke('M5 9.4H27', '#a9743f', 1.6) + path('M5 10.6Q14.8 10 15.4 15.6H16.6Q17.2 10 27 10.6V22Q17.2 22.4 16.6 17H15.4Q14.8 22.4 5 22Z', '#a9ccc8') + path('M5 17.6L14.4 18Q12.4 22.4 5 22ZM27 16.4L17.6 18Q19.6 22.4 27 22Z', RED)
    s += stroke('M7 12.2Q11 12 12.6 14M25 12.2Q21 12 19.4 14', '#f3f6e4', 1) + stroke('M5 23.4H27', '#8a5b36', 2)
    return s + ''.join(rect(x, 6.4, 3.6, 20, TAN, 1.2) + rect(x + 2.2, 6.4, 1.4, 20, '#a9743f', 0.7) for x in (1.8, 26.6))


def broken_hourglass():
    s = path('M2 29.6Q8 22 15 22.6T30 29.6Z', YELLOW) + path('M18 23.2Q25 24 30 29.6H18Z', OCHRE) + rect(6, 5, 1.8, 22, '#8a5b36') + rect(24.2, 5, 1.8, 22, '#8a5b36') + rect(4, 2, 24, 3.4, TAN, 1) + rect(4, 27, 24, 3.4, TAN, 1) + rect(4, 29, 24, 1.4, '#a9743f', 0.7)
    s += path('M9 5.4H23Q23.4 13 16.7 15.4H15.3Q8.6 13 9 5.4Z', '#a9ccc8') + path('M10.6 9.4H21.4Q20.4 13 16.4 15H15.6Q11.6 13 10.6 9.4Z', YELLOW)
    s += path('M15.3 15.4H16.7L19 17L17.4 19L21.4 20.6L19.8 23L23 27H9Q8.8 20 15.3 15.4Z', '#a9ccc8') + path('M9 27Q11 22.6 16 22T24.6 27Z', YELLOW) + stroke('M16 15V22.4', YELLOW, 0.9)
    return s + stroke('M10.8 7.4V9', '#f3f6e4', 1) + path('M26 25.4L30 23.4L29 26.8ZM23.4 21L26.2 19L26 22Z', '#cfe2d8')


def hand_bell():
    """With a handle, as it is rung at school."""
    s = circ(16, 28.4, 2.2, '#ff822d') + path('M10 25C10.4 17.4 11.4 13.6 16 13.6S21.6 17.4 22 25L24.6 28H7.4Z', '#f9c23c') + path('M9 25.4H23', stroke='#e39d2a', stroke_width=1)
    return s + path('M14.4 13.8L13.6 5.4Q13.4 2.4 16 2.4T18.4 5.4L17.6 13.8Z', '#8a5f48') + rect(13.8, 11.8, 4.4, 2.2, '#e39d2a', 1)


def ship_bell():
    """Hung up, and seen from below: there is its clapper."""
    s = stroke('M16 6V3.4', DARK, 2) + circ(16, 3, 2, 'none', stroke=DARK, stroke_width=1.4) + path('M16 4.8Q8.4 5.6 8.2 14L3.6 22.6Q16 29.6 28.4 22.6L23.8 14Q23.6 5.6 16 4.8Z', '#d59a49') + path('M18 5Q23.6 6.4 23.8 14L28.4 22.6Q24 25 18 25.8Q22 15 18 5Z', '#8f6134')
    s += stroke('M8.2 14.6Q16 18 23.8 14.6M7.6 16.8Q16 20.6 24.4 16.8', '#8f6134', 0.8) + circ(16, 23, 12.4, GOLD, 4.4) + circ(16, 23.4, 10.4, DARK, 3.2) + stroke('M16 22V26', '#8f6134', 1.4)
    return s + circ(16, 27.4, 2.6, BROWN) + stroke('M16 29.4V31.4', CREAM, 1.2)


# ---------- keys
def iron_key():
    """Large, with a bow like a clover leaf."""
    c, shade = '#7d8a8b', '#4a5a60'
    s = ''.join(circ(x, y, 3.4, 'none', stroke=c, stroke_width=2.2) for x, y in ((12.2, 9), (19.8, 9), (16, 4.4))) + rect(14.6, 11, 2.8, 19, c, 0.8) + rect(16.3, 11, 1.1, 19, shade, 0.5)
    return s + rect(13, 12, 6, 2.2, shade, 1) + path('M17.4 21.4H24V24H22V25.4H24V29H20.6V27H19V29H17.4Z', c) + path('M17.4 28H19V29H17.4ZM20.6 28H24V29H20.6ZM22 23H24V24H22Z', shade)


def tagged_key():
    """Somebody knew what it is for."""
    s = stroke('M9.4 10Q14 1 20 6.6T25 13', RED, 1.3) + path('M20.4 14.4L25.6 11L30 14.8V27H18.4Z', CREAM) + path('M27 12.2L30 14.8V27H26Z', TAN) + circ(25, 14.4, 1.1, RED) + stroke('M21.6 19H27M21.4 22H25.6', BROWN, 0.9)
    s += circ(8.6, 9, 5.4, 'none', stroke=GOLD, stroke_width=3) + rect(7.2, 14, 2.8, 16, GOLD, 0.8) + rect(8.9, 14, 1.1, 16, OCHRE, 0.5)
    return s + path('M10 22.6H15V25H13V26.4H15V29H10Z', GOLD) + rect(10, 28, 5, 1, OCHRE)


HOUSE_LOOKS = {
    'teapot, of porcelain': porcelain_teapot, 'teapot, from above': teapot_from_above, 'honey-pot, of glass': honey_in_glass, 'honey-pot, upset': upset_honey,
    'bucket, of wood': wooden_pail, 'bucket, upset': upset_bucket, 'amphora, broken': broken_amphora, 'amphora, black': black_amphora,
    'funeral-urn, of stone': garden_urn, 'funeral-urn, open': open_urn, 'crown, from above': crown_from_above, 'crown, of paper': paper_crown, 'crown, with a cap': velvet_crown,
    'trophy, of silver': silver_cup, 'trophy, upset': upset_trophy, 'candle, unlit': unlit_candle, 'candle, burnt down': chamber_candle, 'bell, with a handle': hand_bell, 'bell, from below': ship_bell,
    'hourglass-done, on its side': hourglass_on_its_side, 'hourglass-done, broken': broken_hourglass, 'old-key, of iron': iron_key, 'old-key, with a tag': tagged_key,
}  # fmt: skip
