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


Merger().merge([unpacked(path) for path in sys.argv[2:]]).save(sys.argv[1])
