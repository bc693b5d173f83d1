"""Joins web-font subsets into one TrueType file: merge_fonts.py OUTPUT SUBSET..."""
import io
import sys

from fontTools.merge import Merger
from fontTools.ttLib import TTFont


def unpacked(path):
    font = TTFont(path)
    font.flavor = None
    data = io.BytesIO()
    font.save(data)
    return data


merged = Merger().merge([unpacked(path) for path in sys.argv[2:]])
# The title font draws its ellipsis as a single dot; without it, the text font's is used.
for table in merged["cmap"].tables:
    table.cmap.pop(ord("…"), None)
merged.save(sys.argv[1])
