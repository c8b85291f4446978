"""From a tune on paper to a track that loops.

A tune is text: notes with their lengths in eighths ("E5:3", one eighth if there is no number), "-" for a rest, bars
between "|". Chords are text too, one or more a bar. What accompanies is a pattern with a character for each eighth:
"." rests, "x" plays the whole chord, "u" strums it upwards, and a figure picks one of its notes, "1" being the lowest.
"""
import dataclasses
import functools

import numpy as np
from scipy import signal

import kit
from kit import RATE, STEPS, band, clock, count, midi, noise
from levels import limit, loudness, weighting

QUALITIES = {
    "": (0, 4, 7),
    "m": (0, 3, 7),
    "7": (0, 4, 7, 10),
    "m7": (0, 3, 7, 10),
    "maj7": (0, 4, 7, 11),
    "6": (0, 4, 7, 9),
    "m6": (0, 3, 7, 9),
    "dim": (0, 3, 6),
    "sus4": (0, 5, 7)
}
LOUDNESS = -26

# Where the players sit and how far below the tune they stay, in decibels.
PLAYERS = {
    "ukulele": (-9, -0.35),
    "pluck": (-9, 0.35),
    "pizzicato": (-8, 0.3),
    "marimba": (-10, 0.4),
    "kalimba": (-10, -0.4),
    "celesta": (-12, 0.45),
    "accordion": (-12, -0.3),
    "strings": (-12, 0),
    "clarinet": (-10, 0.3),
    "horn": (-12, -0.2),
    "bassoon": (-9, -0.2),
    "bass": (-5, 0),
    "kick": (-10, 0),
    "brush": (-17, 0.1),
    "shaker": (-21, -0.25),
    "snap": (-17, 0.2),
    "woodblock": (-17, -0.3),
    "bongo": (-14, 0.3),
    "sleighbells": (-19, 0.2),
    "triangle": (-22, 0.4)
}
LEAD, SECOND, OCTAVE = (-3, 0.05), (-8, -0.25), (-9, 0.3)
DRUMS = {"kick", "brush", "shaker", "snap", "woodblock", "bongo", "sleighbells", "triangle"}
LOW = {"bass", "bassoon"}

# From which note upwards a player takes the chord.
LOWEST = {"celesta": 67, "kalimba": 67, "strings": 52, "horn": 52, "pluck": 52, "pizzicato": 52}


@dataclasses.dataclass
class Section:
    """Eight bars or so. "lead" names who plays the tune: "flute", "celesta+12" an octave up, "clarinet<" a second voice below."""
    chords: str
    tune: str
    lead: str
    band: dict


@dataclasses.dataclass
class Track:
    tempo: float
    sections: list
    meter: int = 8
    swing: float = 0.0

    @property
    def eighth(self):
        return 30 / self.tempo

    @property
    def bars(self):
        return sum(len(section.chords.split("|")) for section in self.sections)

    @property
    def length(self):
        return count(self.bars * self.meter * self.eighth)


def pitch_class(name):
    return (STEPS[name[0]] + name.count("#") - name[1:].count("b")) % 12


def harmony(text, meter):
    """For each eighth the chord as (bass note, notes), all as pitch classes."""
    result = []
    for bar in text.split("|"):
        names = bar.split()
        for name in names:
            name, _, low = name.partition("/")
            size = 2 if name[1:2] in ("#", "b") else 1
            root = pitch_class(name[:size])
            chord = [(root + step) % 12 for step in QUALITIES[name[size:]]]
            result += [(pitch_class(low) if low else root, chord)] * (meter // len(names))
    return result


def melody(text, meter):
    """The notes as (start, length, MIDI number)."""
    notes = []
    for number, bar in enumerate(text.split("|")):
        at = number * meter
        for word in bar.split():
            name, _, length = word.partition(":")
            length = int(length or 1)
            if name != "-":
                notes.append((at, length, midi(name)))
            at += length
        if at != (number + 1) * meter:
            raise ValueError(f"bar {number + 1} has {at - number * meter} eighths: {bar}")
    return notes


def voicing(chord, low):
    """The chord within the octave above a note, so that changes move by small steps. A root that would rub is left to the bass."""
    if (chord[-1] + 1) % 12 == chord[0]:
        chord = chord[1:]
    return sorted(low + (tone - low) % 12 for tone in chord)


def below(note, chord):
    """The second voice: the nearest tone of the chord that is at least a third lower."""
    return next(low for low in range(note - 3, note - 15, -1) if low % 12 in chord)


def expression(bar, note):
    """A phrase of four bars grows and relaxes, and what lies high is sung a little louder."""
    return 0.9 + 0.14 * np.sin(np.pi * (bar % 4) / 4) + 0.006 * (note - 76)


def accompany(voice, pattern, chords):
    """The notes of one player as (start, length, MIDI number, strength, delay)."""
    notes = []
    for at, (low, chord) in enumerate(chords):
        sign = pattern[at % len(pattern)]
        changes = at > 0 and chords[at] != chords[at - 1]
        if changes and sign != "." and voice in LOW:
            sign = "1"
        elif changes and sign == "-":
            sign = pattern.replace("-", "")[0]
        if sign in ".-":
            continue
        length = 1
        while at + length < len(chords) and pattern[(at + length) % len(pattern)] == "-" and chords[at + length] == chords[at]:
            length += 1
        if voice in DRUMS:
            notes.append((at, 1, 0, 1 if sign == "x" else 0.55, 0))
        elif voice in LOW:
            root = 38 + (low - 38) % 12
            fifth = root + 7 if root < 43 else root - 5
            notes.append((at, length, {"1": root, "5": fifth, "8": root + 12}[sign], 1, 0))
        else:
            tones = voicing(chord, LOWEST.get(voice, 60))
            if sign in "xu":
                order = tones if sign == "x" else tones[::-1]
                spread = 0.011 if voice in ("ukulele", "pluck") else 0
                notes += [(at, length, tone, 1 if sign == "x" else 0.7, i * spread) for i, tone in enumerate(order)]
            else:
                step = int(sign) - 1
                notes.append((at, length, tones[step % len(tones)] + 12 * (step // len(tones)), 1, 0))
    return notes


def score(track):
    """Who plays what: player -> notes. The players of the tune have a name of their own, since one may also accompany."""
    parts = {}
    start = 0
    for section in track.sections:
        chords = harmony(section.chords, track.meter)
        leaders = section.lead.split()
        share = sum(name.isalpha() for name in leaders) ** -0.5
        for name in leaders:
            voice, _, up = name.partition("+")
            second = voice.endswith("<")
            part = parts.setdefault(("tune", voice, bool(up)), [])
            for at, length, note in melody(section.tune, track.meter):
                note = below(note, chords[at][1]) if second else note + int(up or 0)
                part.append((start + at, length, note, share * expression(at / track.meter, note), 0))
        for voice, pattern in section.band.items():
            parts.setdefault(("band", voice, False), []).extend(
                (start + at, *rest) for at, *rest in accompany(voice, pattern, chords))
        start += len(chords)
    return parts


@functools.lru_cache(None)
def sound(voice, note, seconds):
    return getattr(kit, voice)(note, seconds)


def play(track, voice, notes, seed):
    """One player's part. What rings beyond the end goes on at the beginning: the loop has no seam."""
    random = np.random.default_rng(seed)
    line = np.zeros(track.length + count(4))
    for at, length, note, strength, delay in notes:
        swung = track.swing * track.eighth * (at % 2) if track.meter == 8 else 0
        accent = 1.1 if at % track.meter == 0 else 1 if at % 2 == 0 else 0.86
        tone = sound(voice, note, round(length * track.eighth * 0.92, 3))
        begin = count(at * track.eighth + swung + delay + random.uniform(0, 0.007))
        line[begin:begin + len(tone)] += strength * accent * random.uniform(0.88, 1.04) * tone
    line[:count(4)] += line[track.length:]
    return line[:track.length]


def steady(stem):
    """Loudness while a player plays, whatever rests he has."""
    block = count(0.4)
    whole = len(stem) // block * block
    power = np.mean(signal.sosfilt(weighting(), stem)[:whole].reshape(-1, block) ** 2, axis=1)
    return 10 * np.log10(power[power > power.max() * 0.03].mean())


def hall(channel):
    """A small hall, different for each ear."""
    tail = sum(
        band(noise(1.6, 500 + 10 * channel + i), low, high) * np.exp(-clock(1.6) / decay)
        for i, (low, high, decay) in enumerate(((180, 900, 0.26), (900, 2800, 0.22), (2800, 7000, 0.12))))
    tail *= np.minimum(1, clock(1.6) / 0.015)
    return tail / np.sqrt(np.sum(tail ** 2))


def render(track):
    """The whole track, left and right."""
    stereo = np.zeros((2, track.length))
    for seed, ((role, name, high), notes) in enumerate(score(track).items()):
        voice = name.rstrip("<")
        if role == "band":
            level, pan = PLAYERS[voice]
        else:
            level, pan = SECOND if name.endswith("<") else OCTAVE if high else LEAD
        stem = play(track, voice, notes, seed)
        stem *= 10 ** ((level - steady(stem)) / 20)
        angle = (pan + 1) * np.pi / 4
        stereo += np.outer((np.cos(angle), np.sin(angle)), stem)
    for channel in range(2):
        spectrum = np.fft.rfft(stereo[channel])
        freq = np.fft.rfftfreq(track.length, 1 / RATE)
        wet = np.fft.rfft(hall(channel), track.length)
        spectrum *= (1 + 0.16 * wet) / (1 + (32 / np.maximum(freq, 0.01)) ** 4)
        stereo[channel] = np.fft.irfft(spectrum, track.length)
    for _ in range(3):
        stereo = limit(stereo * 10 ** ((LOUDNESS - loudness(stereo, 0)) / 20), 0.6)
    return stereo
