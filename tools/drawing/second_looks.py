"""Another look at what is sought often: asleep, from behind, upset, of another make. Each fills 32 x 32, as the set's own
drawings do. `tools/drawing/sheet.py looks` shows them.

    lurking('owl, asleep', 100, 0, HONEY, 0.7)
"""
from looks_house import HOUSE_LOOKS
from looks_toys import TOY_LOOKS
from looks_wild import WILD_LOOKS
from things import flat

SECOND_LOOKS = HOUSE_LOOKS | TOY_LOOKS | WILD_LOOKS


def look(what):
    """One of these, or the set's own drawing."""
    return SECOND_LOOKS[what]() if what in SECOND_LOOKS else flat(what)
