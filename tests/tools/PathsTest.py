"""Every file or folder that a document, a comment or a script names must exist, in the top folder or beside that text.
The name's ending may be left out, as in game/start/CoreInit."""
import re
import sys
from pathlib import Path

folders = [path.name for path in Path().iterdir() if path.is_dir() and path.name != "build" and path.name[0] != "."]
paths = re.compile(rf"(?<![\w/.$~-])(?:{'|'.join(folders)})/\w[\w./*-]*")
links = re.compile(r"\]\(([^):]+)\)")
comments = re.compile(r"(?:^|\s)//.*")


def named(text, line):
    if text.suffix in (".h", ".cpp"):
        line = " ".join(comments.findall(line))
    yield from (path.rstrip("./-") for path in paths.findall(line))
    if text.suffix == ".md":
        yield from links.findall(line)


missing = []
for text in [*Path().glob("*"), *(path for folder in folders for path in Path(folder).rglob("*"))]:
    if text.is_file() and text.suffix in ("", ".md", ".h", ".cpp", ".py", ".sh", ".txt", ".cmake"):
        for number, line in enumerate(text.read_text(errors="replace").splitlines(), 1):
            missing += [f"{text}:{number}: {path} is not there" for path in named(text, line)
                        if not any(any(place.glob(path + end)) for place in (Path(), text.parent) for end in ("", ".*"))]
sys.exit("\n".join(missing) or None)
