"""Another look at what is sought often: from behind, asleep, burnt down. Each fills 32 x 32, as the set's own drawings do.

    lurking('owl, asleep', 100, 0, HONEY, 0.7)
"""
from things import *


def violin_from_behind():
    """No strings and no f-holes; its waist and its scroll give it away."""
    back = 'M16 31C9 31 7.6 26.6 9.2 23.4C10.2 21.6 10.2 20.4 9.6 19C8.2 15.6 11 12.4 16 12.4S23.8 15.6 22.4 19C21.8 20.4 21.8 21.6 22.8 23.4C24.4 26.6 23 31 16 31Z'
    s = path('M14.7 14V3.6H17.3V14Z', '#6d4534') + circ(16, 3, 2.3, '#6d4534') + circ(16, 3, 0.9, '#a56953') + ''.join(rect(x, y, 2.6, 1.1, '#402a32', 0.5) for x, y in ((12.4, 5), (17, 6.4), (12.4, 7.8)))
    return s + path(back, '#a56953') + path('M16 13V30.6', stroke='#6d4534', stroke_width=0.5) + ''.join(path(f'M{16 + k * 1.4} {y}Q{16 + k * 3.6} {y - 1.4} {16 + k * 5} {y - 0.6}', stroke='#c68f6f', stroke_width=0.6) for k in (-1, 1) for y in (16.6, 18.4, 23.6, 25.6, 27.6))


def hand_bell():
    """With a handle, as it is rung at school."""
    s = circ(16, 28.4, 2.2, '#ff822d') + path('M10 25C10.4 17.4 11.4 13.6 16 13.6S21.6 17.4 22 25L24.6 28H7.4Z', '#f9c23c') + path('M9 25.4H23', stroke='#e39d2a', stroke_width=1)
    return s + path('M14.4 13.8L13.6 5.4Q13.4 2.4 16 2.4T18.4 5.4L17.6 13.8Z', '#8a5f48') + rect(13.8, 11.8, 4.4, 2.2, '#e39d2a', 1)


def sleeping_owl():
    lids = ''.join(circ(x, 9, 4, '#8a5f48') + path(f'M{x - 3} 9.8Q{x} 12.6 {x + 3} 9.8', stroke='#402a32', stroke_width=0.9, stroke_linecap='round') for x in (10, 22))
    return flat('owl') + lids


def bear_from_behind():
    """It sulks: two ears, a seam and a tail."""
    c, dark, pale = '#d3883e', '#a56953', '#e6a765'
    s = ''.join(circ(x, 5.6, 3.4, c) + circ(16 + k * 10, 19.6, 3, c, 5) + circ(16 + k * 6.4, 28, 4.2, dark, 3.2) for x, k in ((9, -1), (23, 1)))
    s += circ(16, 21.6, 8.8, c, 8.6) + circ(16, 9.8, 7.8, c, 7.2)
    return s + path('M16 3.4V25', stroke=dark, stroke_width=0.6, stroke_dasharray='1.4 0.9') + circ(16, 26.2, 2.3, pale)


def unlit_candle():
    s = path('M10.4 30V10.6Q10.4 8.4 13 8.8Q16 7.4 19 8.8Q21.6 8.4 21.6 10.6V30Z', '#ffe9c9') + path('M21.6 11V18Q20.4 21 19.4 17.6V13.4ZM10.4 11V15.4Q11.6 18.4 12.8 15V12Z', '#fff6e2')
    return s + path('M16 8.6Q15.2 6.6 16.8 4.6', stroke='#402a32', stroke_width=1, stroke_linecap='round')


SECOND_LOOKS = {
    'violin, from behind': violin_from_behind, 'bell, with a handle': hand_bell, 'owl, asleep': sleeping_owl,
    'teddy-bear, from behind': bear_from_behind, 'candle, unlit': unlit_candle,
}  # fmt: skip
