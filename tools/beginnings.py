"""What tools/new_game, new_room and new_puzzle share: files with marked words, such as @name@."""
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parent.parent


def fill(text, words):
    for word, meaning in words.items():
        text = text.replace(f'@{word}@', str(meaning))
    return text


def camel(name):
    return ''.join(word.capitalize() for word in name.split('_'))


def title(name):
    return name.replace('_', ' ').capitalize()


def enlist(name, file):
    """Adds a scene to a list of those that can be played again."""
    path = ROOT / 'content' / file
    text = path.read_text()
    last = list(re.finditer(r'( *){ "Name": "\w+" }', text))[-1]
    path.write_text(f'{text[:last.end()]},\n{last[1]}{{ "Name": "{name}" }}{text[last.end():]}')
    print(path.relative_to(ROOT))


def begin(files, words):
    """Writes the files, names and texts filled in; none if one of them is there already."""
    filled = {ROOT / fill(file, words): fill(text, words) for file, text in files.items()}
    there = [file for file in filled if file.exists()]
    if there:
        sys.exit(f'{there[0].relative_to(ROOT)} is there already')
    for file, text in filled.items():
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_text(text)
        print(file.relative_to(ROOT))
