"""Lalezar's space is so narrow that words run into one another, and its no-break space leaves a hole. It has no half-space at
all, so Qt would load a second font for each size in which a text has one. Writes a copy of the font in which both spaces are
equally wide, and the half-space shows the space's glyph.

    title-font.py FONT COPY
"""
import sys

from fontTools.ttLib import TTFont

SPACE, NO_BREAK_SPACE, HALF_SPACE = 0x20, 0xA0, 0x200C

source, copy = sys.argv[1:]
font = TTFont(source, recalcTimestamp=False)
glyphs = font.getBestCmap()
for space in SPACE, NO_BREAK_SPACE:
    font["hmtx"][glyphs[space]] = 200, 0
for table in font["cmap"].tables:
    table.cmap[HALF_SPACE] = glyphs[SPACE]
font.save(copy)
