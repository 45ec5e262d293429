"""Lalezar's space is so narrow that words run into one another, and its no-break space leaves a hole. It has no half-space at
all, so Qt would load a second font for each size in which a text has one. Writes a copy of the font in which both spaces are
equally wide, and the half-space takes the place of the thin space, which no text has.

    title-font.py FONT COPY
"""
import struct
import sys
from pathlib import Path

source, copy = map(Path, sys.argv[1:])
font = bytearray(source.read_bytes())


def replace(place, kind, old, new):
    if struct.unpack_from(kind, font, place) != (old,):
        sys.exit(f"{source} is another version of the font: byte {place} isn't {old}.")
    struct.pack_into(kind, font, place, new)


directory = (struct.unpack_from(">4s4xL4x", font, 12 + 16 * number) for number in range(struct.unpack_from(">H", font, 4)[0]))
tables = dict(directory)

space, no_break_space = 1, 1072
for glyph, width in ((space, 150), (no_break_space, 265)):
    replace(tables[b"hmtx"] + 4 * glyph, ">H", width, 200)

# The characters lie in ranges: first all ends, then all beginnings, then what leads from a character to its glyph.
THIN_SPACE, HALF_SPACE = 0x2009, 0x200C
ranges = tables[b"cmap"] + 20
length = struct.unpack_from(">H", font, ranges + 6)[0]
end = font.index(struct.pack(">H", THIN_SPACE), ranges + 14)
beginning = end + length + 2
replace(end, ">H", THIN_SPACE, HALF_SPACE)
replace(beginning, ">H", THIN_SPACE, HALF_SPACE)
replace(beginning + length, ">h", -7128, space - HALF_SPACE)
copy.write_bytes(font)
