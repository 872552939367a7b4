"""Finds boards that can be won, and the way, by trying all moves in the order of their number.

A board is anything that can be a key: a tuple, a string. `moves(board)` gives pairs of a move's name and the board after it.
In a script beside your game's draw.py, run with PYTHONPATH=tools/boards:

    >>> def moves(lamps):  # each lamp takes its neighbours along
    ...     for i in range(5):
    ...         yield i, tuple(lamp ^ (abs(i - j) < 2) for j, lamp in enumerate(lamps))
    >>> solve((1, 1, 0, 1, 1), moves, all)
    [0, 1]
    >>> show(*find_start([(1,) * 5], moves, all, 3))
    start [0, 1, 1, 1, 0]
    way   {0, 2, 3}
"""
import random


class TooMany(Exception):
    pass


def solve(start, moves, is_won, at_most=2_000_000):
    """One of the shortest ways from the start to a won board; None if it can't be won."""
    if is_won(start):
        return []
    came, boards = {start: None}, [start]
    while boards:
        further = []
        for board in boards:
            for move, after in moves(board):
                if after in came:
                    continue
                came[after] = board, move
                if is_won(after):
                    return _way(came, after)
                further.append(after)
        if len(came) > at_most:
            raise TooMany(f'no way found among {len(came)} boards')
        boards = further
    return None


def _way(came, board):
    way = []
    while came[board]:
        board, move = came[board]
        way.append(move)
    return way[::-1]


def find_start(boards, moves, is_won, wished, at_most=2_000_000, seed=1):
    """A start that takes the wished number of moves, with its way.

    `boards` are won boards when every move can be undone by others: the search then walks away from them. Otherwise give
    boards in plenty, shuffled ones for example: the first that fits is taken.
    """
    chance = random.Random(seed)
    for board in boards:
        if not is_won(board):
            way = solve(board, moves, is_won, at_most)
            if way is not None and len(way) == wished:
                return board, way
            continue
        seen, ring = {board}, [board]
        for _ in range(wished):
            ring = list(dict.fromkeys(after for one in ring for _, after in moves(one) if after not in seen))
            seen.update(ring)
            if not ring or len(seen) > at_most:
                break
        chance.shuffle(ring)
        for start in ring[:1000]:
            way = solve(start, moves, is_won, at_most)
            if way is not None and len(way) == wished:  # another won board may be nearer, or a move not be undone
                return start, way
    raise SystemExit(f'no start takes {wished} moves')


def show(start, way):
    """The start as a scene writes it, the way as a test plays it."""
    print('start', list(start) if isinstance(start, tuple) else start)
    print('way  ', '{' + ', '.join(map(str, way)) + '}')
