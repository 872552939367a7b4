"""Townsfolk of wax, wood and paint: small, simple, each told apart by hat and outline alone.

    move(person('captain'), 0, 80)                one of FOLK, whose feet are at 0, 0; 170 high without the hat
    person('captain', back=True)                  the same from behind
    painting(90, 110, likeness('captain', 110))   head and shoulders
"""
from painted import *

SKIN = '#e8b98c'
SKINS = {'baker': '#d9a273', 'lady': '#b98058', 'sailor': '#9a6443', 'girl': '#efc39b'}


def _round(x, y, r, c, w=1.5):
    return path(f'M{x - r} {y}a{r} {r} 0 1 0 {2 * r} 0a{r} {r} 0 1 0 {-2 * r} 0', stroke=c, stroke_width=w)


def _own(who, hair):
    """What else there is in somebody's face."""
    if who == 'captain':
        return path('M-13 -134Q-8 -141 -3 -134M13 -134Q8 -141 3 -134', stroke=hair, stroke_width=4, stroke_linecap='round')
    if who == 'baker':
        return path('M0 -118Q-5 -122 -12 -116Q-16 -113 -17 -117Q-14 -108 -4 -113L0 -115L4 -113Q14 -108 17 -117Q16 -113 12 -116Q5 -122 0 -118Z', tone(hair, 0.1))
    if who == 'lady':
        s = path('M-10 -131L-13 -133M-9 -132L-10.5 -135M10 -131L13 -133M9 -132L10.5 -135', stroke=INK, stroke_width=1.3, stroke_linecap='round')
        return s + path('M-5 -114Q-2 -117 0 -115.500Q2 -117 5 -114Q0 -109 -5 -114Z', RUST) + circ(11, -117, 1.1, INK) + circ(-21, -119, 2.6, LAMP) + circ(21, -119, 2.6, LAMP)
    if who == 'lamplighter':
        s = ''.join(path(f'M{x * 21} -133Q{x * 23} -112 {x * 10} -108Q{x * 14} -118 {x * 15} -131Z', lin(tone(hair, 0.2), tone(hair, -0.1))) for x in (-1, 1))
        return s + _round(7.5, -129, 5.6, BRASS) + line([(13, -128), (17, -112), (12, -100)], BRASS, 0.9, False)
    if who == 'girl':
        s = ''.join(circ(x, y, 0.9, RUST, opacity=0.75) for x, y in ((-13, -123), (-10, -125), (-9, -121.500), (13, -123), (10, -125), (9, -121.500), (-3, -123), (3, -123)))
        return s + path('M-6 -115H6Q4 -107 0 -107Q-4 -107 -6 -115Z', tone(RUST, -0.4)) + rect(-3, -115, 2.6, 2.6, PAPER) + rect(0.4, -115, 2.6, 2.6, PAPER)
    if who == 'sailor':
        return path('M-18 -119Q-14 -106 0 -106.500Q14 -106 18 -119Q9 -112 0 -117Q-9 -112 -18 -119Z', INK, opacity=0.22) + _round(-21, -119, 2.6, LAMP) + path('M-5 -114Q1 -110 8 -116', stroke=tone(RUST, -0.4), stroke_width=2, stroke_linecap='round')
    if who == 'widow':
        s = _round(-7.5, -129, 5.8, UMBER) + _round(7.5, -129, 5.8, UMBER) + path('M-1.700 -130H1.700M-13 -130L-20 -132M13 -130L20 -132', stroke=UMBER, stroke_width=1.4)
        return s + path('M-15 -117Q-11 -115 -10 -111M15 -117Q11 -115 10 -111', stroke=tone(SKIN, -0.3), stroke_width=1.1)
    return ''


def _face(hair, beard, skin=SKIN):
    s = circ(-7.5, -129, 2, INK) + circ(7.5, -129, 2, INK) + path('M0 -127Q3 -121 -1 -120', stroke=tone(skin, -0.35), stroke_width=1.6, stroke_linecap='round')
    s += circ(-12, -121, 4, RUST, opacity=0.3) + circ(12, -121, 4, RUST, opacity=0.3)
    s += path('M-11 -134Q-7 -137 -4 -134M11 -134Q7 -137 4 -134', stroke=tone(hair, -0.2), stroke_width=2, stroke_linecap='round')
    if beard:
        return s + path('M-21 -128Q-20 -100 0 -96Q20 -100 21 -128Q16 -116 8 -117Q0 -121 -8 -117Q-16 -116 -21 -128Z', lin(tone(hair, 0.2), tone(hair, -0.15))) + path('M-5 -113Q0 -110 5 -113', stroke=tone(RUST, -0.2), stroke_width=2, stroke_linecap='round')
    return s + path('M-5 -114Q0 -110 5 -114', stroke=tone(RUST, -0.2), stroke_width=2, stroke_linecap='round')


def _hats(c, hair, back):
    """All that can be worn on a head of 21 round 0, -128."""
    k = lin(tone(c, 0.3), c, tone(c, -0.3), a=30)
    edge_ = tone(c, -0.4)
    return {
        'peaked': path('M-25 -140Q-32 -160 0 -162Q32 -160 25 -140Z', k) + rect(-24, -143, 48, 7, tone(c, -0.3), 2)
        + ('' if back else path('M-21 -137Q0 -127 21 -137Z', INK) + move(sign('anchor', LAMP, 13), 0, -151)),
        'tall white': path('M-20 -142V-158Q-34 -166 -26 -178Q-18 -188 -6 -182Q4 -192 16 -183Q32 -180 27 -167Q25 -160 20 -158V-142Z', lin('#fff6e2', PAPER, tone(PAPER, -0.3), a=20))
        + path('M-10 -146V-160M2 -146V-162M12 -146V-160', stroke=tone(PAPER, -0.3), stroke_width=1.6) + rect(-21, -146, 42, 8, tone(PAPER, 0.1), 2),
        'rain': path('M-21 -136Q-22 -158 0 -160Q22 -158 21 -136Z', k)
        + (path('M-34 -118Q-20 -140 0 -141Q20 -140 34 -118Q0 -104 -34 -118Z', k) if back else path('M-32 -130Q0 -150 32 -130Q0 -138 -32 -130Z', edge_)),
        'wide': circ(0, -141, 41, k, 8) + path('M-20 -143Q-18 -162 0 -163Q18 -162 20 -143Q0 -138 -20 -143Z', k) + rect(-20, -148, 40, 6, LAMP, 2)
        + path('M18 -148Q40 -150 34 -176Q22 -170 18 -148Z', lin(FOAM, MIST), stroke=tone(MIST, -0.3), stroke_width=1),
        'top': rect(-18, -182, 36, 42, k, 2) + rect(-18, -151, 36, 7, RUST) + circ(0, -141, 29, lin(tone(c, 0.25), tone(c, -0.3)), 5),
        'bow': path('M-22 -126Q-25 -152 0 -152Q25 -152 22 -126Q18 -142 0 -142Q-18 -142 -22 -126Z', hair)
        + move(path('M0 0L-20 -11V9ZM0 0L20 -11V9Z', k, stroke=edge_, stroke_width=1) + circ(0, 0, 5, tone(c, 0.2)), 0, -154)
        + ''.join(path(f'M{x * 21} -126Q{x * 33} -112 {x * 28} -92', stroke=hair, stroke_width=9, stroke_linecap='round') + circ(x * 28, -92, 4, c) for x in (-1, 1)),
        'sailor': circ(0, -149, 27, lin('#fff6e2', PAPER, tone(PAPER, -0.25)), 10) + rect(-21, -148, 42, 9, c, 3)
        + (path('M-4 -140L-9 -104L-2 -108L4 -104L3 -140Z', c) if back else move(sign('star', LAMP, 8), 0, -143.5)),
        'scarf': path('M-24 -118Q-28 -154 0 -155Q28 -154 24 -118Q22 -108 14 -104Q20 -140 0 -141Q-20 -140 -14 -104Q-22 -108 -24 -118Z', k)
        + (path('M-24 -120Q-26 -154 0 -155Q26 -154 24 -120Q14 -96 0 -82Q-14 -96 -24 -120Z', k) if back else path('M0 -102L-12 -92M0 -102L12 -92', stroke=c, stroke_width=7, stroke_linecap='round'))
        + ''.join(circ(x, y, 1.8, LAMP) for x, y in ((-14, -146), (0, -149), (14, -146), (-20, -133), (20, -133))),
        'none': path('M-22 -124Q-27 -152 0 -152Q27 -152 22 -124Q20 -140 8 -142Q-6 -138 -16 -143Q-20 -138 -22 -124Z', hair),
    }


# hat, its colour, coat, hair, beard, how wide the hem is
FOLK = {
    'captain': ('peaked', HARBOUR, HARBOUR, '#d8d2c0', True, 34),
    'baker': ('tall white', PAPER, tone(PAPER, -0.12), UMBER, False, 38),
    'fisher': ('rain', AMBER, mix(AMBER, RUST, 0.25), RUST, True, 37),
    'lady': ('wide', PLUM, PLUM, UMBER, False, 45),
    'lamplighter': ('top', mix(INK, SLATE, 0.5), mix(SLATE, NIGHT, 0.4), WALNUT, False, 30),
    'girl': ('bow', RUST, RUST, HONEY, False, 42),
    'sailor': ('sailor', TIDE, TIDE, WALNUT, False, 31),
    'widow': ('scarf', MOSS, tone(MOSS, -0.25), MIST, False, 43),
    'boy': ('none', MOSS, mix(MOSS, TIDE, 0.5), mix(RUST, HONEY, 0.4), False, 30),
}


def hat(who, back=False):
    """What goes on top of somebody bareheaded."""
    worn, c, _, hair, *_ = FOLK[who]
    return _hats(c, hair, back)[worn]


def person(who, back=False, bare=False):
    """Stands at 0, 0."""
    worn, _, coat, hair, beard, hem = FOLK[who]
    skin = SKINS.get(who, SKIN)
    k = lin(tone(coat, 0.32), coat, tone(coat, -0.42), a=12)
    s = cast(3, 0, 44, 9, 0.7) + rect(-16, -10, 13, 10, INK, 4) + rect(3, -10, 13, 10, INK, 4)
    for x in (-1, 1):
        s += path(f'M{x * 22} -98Q{x * 38} -84 {x * 37} -52', stroke=tone(coat, 0.1 if x < 0 else -0.35), stroke_width=13, stroke_linecap='round') + circ(x * 37, -44, 6.5, tone(skin, 0 if x < 0 else -0.15))
    s += path(f'M-13 -107Q-27 -104 -27 -90L{-hem} -9Q0 0 {hem} -9L27 -90Q27 -104 13 -107Z', k)
    if back:
        s += path(f'M0 -104V-8M-25 -60Q0 -54 25 -60', stroke=tone(coat, -0.5), stroke_width=2, opacity=0.7) + circ(-9, -56, 2.4, BRASS) + circ(9, -56, 2.4, BRASS)
    elif who in ('baker', 'widow', 'girl'):
        s += path(f'M-13 -88H13L{hem * 0.62:.1f} -14Q0 -8 {-hem * 0.62:.1f} -14Z', lin('#fff6e2', PAPER, tone(PAPER, -0.25)), opacity=0.92) + path('M-24 -70Q0 -64 24 -70', stroke=PAPER, stroke_width=4)
    else:
        s += path('M0 -104V-8', stroke=tone(coat, -0.5), stroke_width=2, opacity=0.7) + ''.join(circ(6, y, 2.6, BRASS) for y in (-90, -74, -58, -42))
        s += path('M-12 -107L0 -88L12 -107L17 -100L2 -80H-2L-17 -100Z', tone(coat, 0.28))
    if who in ('lady', 'widow') and not back:
        s += ''.join(path(f'M{x * 14} -136Q{x * 30} -130 {x * 27} -108Q{x * 25} -98 {x * 16} -100Q{x * 12} -104 {x * 14} -112Z', lin(tone(hair, 0.15), tone(hair, -0.2))) for x in (-1, 1))
    s += rect(-7, -114, 14, 12, tone(skin, -0.2), 4)
    s += circ(0, -128, 21, hair if back else rad((0, tone(skin, 0.45)), (0.6, skin), (1, tone(skin, -0.3)), c=(0.36, 0.32), r=0.8))
    s += '' if back else circ(-21, -126, 4, skin) + circ(21, -126, 4, tone(skin, -0.15)) + _face(hair, beard, skin) + _own(who, hair)
    if back and worn in ('wide', 'bow', 'none'):
        s += path('M-21 -130Q-24 -100 -10 -98H10Q24 -100 21 -130Z', lin(tone(hair, 0.2), tone(hair, -0.2)))
    return s + (_hats(coat, hair, back)['none'] if bare else hat(who, back))


def likeness(who, high, ground_=None):
    """Head and shoulders before a plain ground, round 0, 0, to be framed."""
    c = ground_ or mix(FOLK[who][2], PAPER, 0.35)
    s = rect(-high, -high, 2 * high, 2 * high, rad((0, tone(c, 0.4)), (1, tone(c, -0.45)), c=(0.42, 0.4), r=0.4))
    return s + move(person(who), 0, high * 1.18, round(high / 106, 3))
