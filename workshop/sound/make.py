#!/usr/bin/env python3
"""Makes all sounds and music of the game, and the tables that name them.

    workshop/sound/make.py             everything
    workshop/sound/make.py grab loop   only these ids
    workshop/sound/make.py --check     judges what is there instead: loudness, peaks, seams, colour, what small speakers leave of it,
                                       the moment of the attack, and which effects can't be told apart

Needs numpy, scipy and oggenc (Debian: python3-numpy python3-scipy vorbis-tools). The page listen.html plays everything.
"""
import os
import sys

try:
    import numpy as np
except ImportError:
    # Another Python may stand first on the path than the one that the system's packages belong to.
    if sys.executable == "/usr/bin/python3":
        raise
    os.execv("/usr/bin/python3", ["/usr/bin/python3", *sys.argv])

import itertools
import json
import multiprocessing
import pathlib
import subprocess
import zlib

# The first three enter their effects into the catalogue.
import board
import events
import interface
from catalogue import EFFECTS, TAGS
from check import compare, judge, likeness
from kit import RATE
from levels import finish
from music import render
from tunes import TRACKS

HERE = pathlib.Path(__file__).resolve().parent
ASSETS = HERE.parents[1] / "assets"
ALIKE = 0.9
QUALITY = {"Sounds": "3", "Music": "2.5"}


def write(path, sound):
    """One OGG file; the same sound always gives the same bytes."""
    samples = np.atleast_2d(sound)
    path.parent.mkdir(parents=True, exist_ok=True)
    command = ["oggenc", "--quiet", "--raw", "--raw-rate", RATE, "--raw-chan", len(samples), "--quality", QUALITY[path.parent.name],
               "--serial", zlib.crc32(path.stem.encode()) & 0x7FFFFFFF, "--output", path, "-"]
    subprocess.run([str(word) for word in command], input=(samples.T * 32767).round().astype("<i2").tobytes(), check=True)


def make(job):
    id, take = job
    if id in TRACKS:
        write(ASSETS / "Music" / f"{id}.ogg", render(TRACKS[id]))
    else:
        effect = EFFECTS[id]
        sound = finish(effect.make(take), effect.level, effect.length, effect.loop)
        write(ASSETS / "Sounds" / f"{effect.files[take]}.ogg", sound)


def table(path, before, name, entries):
    """A JSON table with one entry a line."""
    ids = sorted(entries, key=str.lower)
    lines = ",\n".join(f"    {json.dumps(id)}: {json.dumps(entries[id])}" for id in ids)
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_text(f'{{\n{before}  "{name}": {{\n{lines}\n  }}\n}}\n')


def tables():
    tags = ",\n".join(f'    "{tag}": {{"limit": {limit}}}' for tag, limit in TAGS.items())
    effects = {}
    for id, effect in EFFECTS.items():
        effects[id] = {"files": [f"Sounds/{file}" for file in effect.files]}
        if effect.tag:
            effects[id]["tags"] = [effect.tag]
    table(ASSETS / "JSON" / "SoundEffects.json", f'  "version": 1,\n  "tags": {{\n{tags}\n  }},\n', "effects", effects)
    table(ASSETS / "JSON" / "Music.json", "", "tracks", {id: f"Music/{id}" for id in TRACKS})


def page():
    """All ids with a button for each file."""
    files = {id: [f"Music/{id}"] for id in TRACKS} | {id: [f"Sounds/{file}" for file in effect.files] for id, effect in EFFECTS.items()}
    rows = []
    for id, paths in files.items():
        buttons = "".join(f'<button data-file="../../assets/{path}.ogg">{take}</button>' for take, path in enumerate(paths, 1))
        rows.append(f"<p>{buttons} {id}</p>")
    (HERE / "listen.html").write_text("""<!doctype html>
<meta charset="utf-8">
<title>Sounds</title>
<style>body { font: 16px sans-serif; columns: 20em; margin: 2em } p { margin: .3em 0 } button { min-width: 2.2em }</style>
<script>
let playing = new Audio()
document.addEventListener("click", event => {
    const file = event.target.dataset.file
    if (!file) return
    playing.pause()
    playing = new Audio(file)
    playing.loop = file.includes("Loop") || file.includes("Music/")
    playing.play()
})
</script>
""" + "\n".join(rows) + "\n")


def check(path):
    return judge(path, path.parent.name == "Music" or path.stem in EFFECTS and EFFECTS[path.stem].loop)


def doubles(pool):
    """Effects that can't be told apart, the most alike first."""
    ids = [id for id, effect in EFFECTS.items() if effect.file == id and not effect.loop]
    shapes = dict(zip(ids, pool.map(likeness, [ASSETS / "Sounds" / f"{EFFECTS[id].files[0]}.ogg" for id in ids])))
    pairs = ((compare(shapes[one], shapes[other]), one, other) for one, other in itertools.combinations(ids, 2))
    return [f"{100 * alike:3.0f} %  {one} = {other}" for alike, one, other in sorted(pairs, reverse=True) if alike > ALIKE]


def main():
    ids = [name for name in sys.argv[1:] if not name.startswith("-")]
    os.nice(5)
    with multiprocessing.Pool() as pool:
        if "--check" in sys.argv:
            files = [path for folder in ("Music", "Sounds") for path in sorted((ASSETS / folder).glob("*.ogg"))]
            print("\n".join(pool.map(check, files)))
            print("\n".join(doubles(pool)))
            return
        jobs = [(id, 0) for id in TRACKS]
        jobs += [(id, take) for id, effect in EFFECTS.items() if effect.file == id for take in range(effect.takes)]
        for _ in pool.imap_unordered(make, [job for job in jobs if not ids or job[0] in ids]):
            pass
    tables()
    page()


if __name__ == "__main__":
    main()
