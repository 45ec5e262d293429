"""Qt makes two sources of all headers of a floor: what moc knows of their classes, and the registration for QML. Whichever
header changed, both took a minute to compile. This makes one source for each room of the floor in their place, and one
that calls the others.

    divide-by-rooms.py FLOOR, MOC'S SOURCE, ITS METATYPES, THE REGISTRATION, and the new ones: THE WHOLE, ROOM …
"""
import json
import re
import sys
from pathlib import Path

floor, mocs, metatypes, registration, whole, *parts = map(Path, sys.argv[1:])

room_of = {header.name: header.relative_to(floor).parts[0] for header in floor.rglob("*.h")}
header_of = {
    one["qualifiedClassName"]: file["inputFile"] for file in json.loads(metatypes.read_text()) for one in file["classes"]
}
includes = {part.stem: ["#include <QtQml/qqml.h>"] for part in parts}
for moc, name in re.findall(r'"(.*/moc_(.*))\.cpp"', mocs.read_text()):
    includes[room_of[f"{name}.h"]].append(f'#include "../{mocs.parent.name}/{moc}.cpp"')
registered = {room: [] for room in includes}


def move(line):
    registered[room_of[header_of[line[1]]]].append(line[0])
    return ""


rest = re.sub(r" *\S+<(\w+::\w+).*\n", move, registration.read_text())
rest = re.sub(r"#include <\w+\.h>\n", "", rest)
calls = "".join(f"    void Register{floor.name}{room}();\n    Register{floor.name}{room}();\n" for room in includes)


def write(file, text):
    if not file.exists() or file.read_text() != text:
        file.write_text(text)


write(whole, rest.replace("{\n", "{\n" + calls, 1))
for part in parts:
    room = part.stem
    lines = [*includes[room], f"void Register{floor.name}{room}()", "{", *registered[room], "}", ""]
    write(part, "\n".join(lines))
