"""Merges the web font files of Nunito into one TrueType file per weight, as phones need it.

Needs Debian's python3-fonttools and python3-brotli.
"""

import tempfile
from pathlib import Path

from fontTools.merge import Merger
from fontTools.ttLib import TTFont

ROOT = Path(__file__).parents[2]
SLICES = ROOT / "node_modules/@fontsource/nunito/files"
FONTS = ROOT / "src/assets/fonts"
WEIGHTS = {"Light": 300, "Regular": 400, "SemiBold": 600, "Bold": 700, "ExtraBold": 800}
NEEDED = "AZaz09ğĞşŞıİçÇöÖüÜñÑéßäœ€“”’…–"


def rename(font, style):
    names = font["name"]
    # iOS finds a font by its PostScript name, Android by its file name, so both must be equal.
    for name_id, text in {
        1: f"Nunito {style}",
        2: "Regular",
        4: f"Nunito {style}",
        6: f"Nunito-{style}",
        16: "Nunito",
        17: style,
    }.items():
        names.removeNames(nameID=name_id)
        names.setName(text, name_id, 3, 1, 0x409)
        names.setName(text, name_id, 1, 0, 0)


for style, weight in WEIGHTS.items():
    with tempfile.TemporaryDirectory() as scratch:
        parts = []
        for slice_name in ("latin", "latin-ext"):
            font = TTFont(SLICES / f"nunito-{slice_name}-{weight}-normal.woff2")
            font.flavor = None
            part = Path(scratch) / f"{slice_name}.ttf"
            font.save(part)
            parts.append(str(part))
        font = Merger().merge(parts)
    rename(font, style)
    font["OS/2"].usWeightClass = weight
    missing = [c for c in NEEDED if ord(c) not in font.getBestCmap()]
    if missing:
        raise SystemExit(f"Nunito-{style} lacks {missing}")
    font.recalcTimestamp = False
    font.save(FONTS / f"Nunito-{style}.ttf")
    print(f"Nunito-{style}: {len(font.getBestCmap())} characters")
