"""Lalezar's space is so narrow that words run into one another, and its no-break space leaves a hole. Writes a copy of the
font in which both are equally wide.

    even-spaces.py FONT COPY
"""
import struct
import sys
from pathlib import Path

source, copy = map(Path, sys.argv[1:])
font = bytearray(source.read_bytes())

tables = (struct.unpack_from(">4s4xL4x", font, 12 + 16 * number) for number in range(struct.unpack_from(">H", font, 4)[0]))
widths = dict(tables)[b"hmtx"]
for glyph, width in ((1, 150), (1072, 265)):
    place = widths + 4 * glyph
    if struct.unpack_from(">H", font, place) != (width,):
        sys.exit(f"{source}: glyph {glyph} isn't the space that is {width} wide.")
    struct.pack_into(">H", font, place, 200)
copy.write_bytes(font)
