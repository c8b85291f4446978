"""What every sound is made of: sources, envelopes, filters and a small orchestra.

Every function returns a mono signal as an array of floats. Pitched sources are built from single partials and leave
out those that would lie above the audible range, so nothing aliases.
"""
import functools

import numpy as np
from scipy import signal

RATE = 44100
TOP = 15000

STEPS = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}


def midi(note):
    """The MIDI number of a note written like "C5", "F#4" or "Bb3"."""
    return 12 * (int(note[-1]) + 1) + STEPS[note[0]] + note.count("#") - note[1:].count("b")


def hz(note):
    """The frequency of a note given by name or by MIDI number."""
    return 440 * 2 ** (((midi(note) if isinstance(note, str) else note) - 69) / 12)


def octave_up(note):
    return note[:-1] + str(int(note[-1]) + 1)


def count(seconds):
    return int(round(seconds * RATE))


def clock(seconds):
    return np.arange(count(seconds)) / RATE


# Shapes over time

def glide(start, end, seconds, bend=1.0):
    """From one frequency to another; a bend below 1 hurries at the start."""
    return start * (end / start) ** (np.linspace(0, 1, count(seconds)) ** bend)


def fade(seconds, attack=0.003, decay=None, release=0.01):
    """A soft attack, an exponential decay and an end in silence."""
    t = clock(seconds)
    shape = np.exp(-t / decay) if decay else np.ones_like(t)
    rise, fall = min(count(attack), len(t)), min(count(release), len(t))
    if rise:
        shape[:rise] *= 0.5 - 0.5 * np.cos(np.pi * np.arange(rise) / rise)
    if fall:
        shape[-fall:] *= 0.5 + 0.5 * np.cos(np.pi * (np.arange(fall) + 1) / fall)
    return shape


def swell(seconds, peak=0.5, power=2.0):
    """Rises to its peak (a share of the whole length) and falls again, both smoothly."""
    x = np.linspace(0, 1, count(seconds))
    return np.sin(np.pi / 2 * np.where(x < peak, x / peak, (1 - x) / (1 - peak))) ** power


# Sources

def sine(freq, seconds=None):
    """A pure tone of a fixed frequency, or one that follows an array of frequencies."""
    if np.ndim(freq) == 0:
        return np.sin(2 * np.pi * freq * clock(seconds))
    return np.sin(2 * np.pi * np.cumsum(freq) / RATE)


def partials(freq, seconds, levels):
    """Harmonics 1, 2, 3 ... with the given levels; the frequency may be an array."""
    phase = 2 * np.pi * (np.cumsum(freq) / RATE if np.ndim(freq) else freq * clock(seconds))
    highest = np.max(freq)
    return sum(level * np.sin(k * phase) for k, level in enumerate(levels, 1) if level and k * highest < TOP)


def noise(seconds, seed=1):
    return np.random.default_rng(seed).uniform(-1, 1, count(seconds))


def band(sound, low=None, high=None, order=2):
    """Keeps what lies between two frequencies; either may be left out."""
    if low and high:
        sos = signal.butter(order, [low, high], "bandpass", fs=RATE, output="sos")
    else:
        sos = signal.butter(order, low or high, "highpass" if low else "lowpass", fs=RATE, output="sos")
    return signal.sosfilt(sos, sound)


def whoosh(centre, width=0.8, seed=1):
    """Air rushing by: noise whose colour follows an array of frequencies. The width is in octaves."""
    centre = np.asarray(centre, float)
    source = np.random.default_rng(seed).uniform(-1, 1, len(centre))
    octaves = np.log2(centre)
    result = np.zeros(len(centre))
    step = width * 0.7
    for octave in np.arange(octaves.min() - 1.5 * width, octaves.max() + 1.5 * width, step):
        low, high = 2 ** (octave - step / 2), min(2 ** (octave + step / 2), TOP)
        if low < high * 0.95:
            weight = np.exp(-0.5 * ((octaves - octave) / (width / 2)) ** 2)
            result += weight * band(source, low, high) / np.sqrt(high - low) * 135
    return result


def struck(freq, seconds, modes, decay, attack=0.0015):
    """Something that rings when struck; each mode is (ratio, level, share of the decay time)."""
    t = clock(seconds)
    ring = sum(level * np.exp(-t / (decay * share)) * np.sin(2 * np.pi * freq * ratio * t) for ratio, level, share in modes
               if freq * ratio < TOP)
    return ring * fade(seconds, attack, None, min(0.05, seconds / 3))


# Putting together

def mix(*layers):
    """Layers are (start in seconds, gain, signal)."""
    layers = [(count(start), gain, sound) for start, gain, sound in layers]
    result = np.zeros(max(start + len(sound) for start, _, sound in layers))
    for start, gain, sound in layers:
        result[start:start + len(sound)] += gain * sound
    return result


@functools.lru_cache(None)
def echo(seconds, seed):
    """The answer of a small, soft room: high sounds die first."""
    tail = sum(
        band(noise(seconds, seed + i), low, high) * np.exp(-clock(seconds) / (seconds * share))
        for i, (low, high, share) in enumerate(((150, 900, 0.24), (900, 2800, 0.18), (2800, 6500, 0.09))))
    tail *= np.minimum(1, clock(seconds) / 0.006)
    return tail / np.sqrt(np.sum(tail ** 2))


def room(sound, wet=0.16, seconds=0.45):
    answer = wet * signal.fftconvolve(sound, echo(seconds, 90))
    answer[:len(sound)] += sound
    return answer


def in_room(wet, seconds, *layers):
    """A mix that is heard in a room: how much of it answers, and for how long."""
    return room(mix(*layers), wet, seconds)


def seamless(sound, overlap):
    """Turns a texture into a loop: its end is blended into its beginning."""
    n = count(overlap)
    angle = np.linspace(0, np.pi / 2, n)
    head = sound[:n] * np.sin(angle) + sound[-n:] * np.cos(angle)
    return np.concatenate([head, sound[n:-n]])


# The orchestra. Notes are names or MIDI numbers; "length" is how long the player holds a note.

def marimba(note, length=0.0):
    freq = hz(note)
    decay = np.clip(0.30 * (440 / freq) ** 0.55, 0.07, 0.55)
    seconds = decay * 5
    bar = struck(freq, seconds, ((1, 1, 1), (3.98, 0.20, 0.28), (9.6, 0.04, 0.10)), decay, 0.002)
    return mix((0, 1, bar), (0, 0.35, band(noise(0.03, 7), 300, 3500) * fade(0.03, 0.001, 0.004)))


def xylophone(note, length=0.0):
    freq = hz(note)
    bar = struck(freq, 0.5, ((1, 1, 1), (3.0, 0.28, 0.45), (6.1, 0.08, 0.2)), np.clip(0.13 * (523 / freq) ** 0.4, 0.05, 0.2))
    return mix((0, 1, bar), (0, 0.3, band(noise(0.02, 8), 600, 2600) * fade(0.02, 0.001, 0.003)))


def kalimba(note, length=0.0):
    freq = hz(note)
    decay = np.clip(0.42 * (440 / freq) ** 0.4, 0.15, 0.6)
    tine = struck(freq, decay * 4.5, ((1, 1, 1), (2, 0.10, 0.6), (3.01, 0.04, 0.4), (5.7, 0.09, 0.07)), decay, 0.002)
    return mix((0, 1, tine), (0, 0.25, sine(glide(210, 150, 0.05)) * fade(0.05, 0.002, 0.012)))


def glockenspiel(note, length=0.0):
    freq = hz(note)
    decay = np.clip(0.45 * (1046 / freq) ** 0.5, 0.18, 0.7)
    return struck(freq, decay * 4.5, ((1, 1, 1), (2.71, 0.13, 0.4), (5.15, 0.035, 0.2)), decay, 0.002)


def celesta(note, length=0.0):
    freq = hz(note)
    decay = np.clip(0.40 * (784 / freq) ** 0.5, 0.15, 0.8)
    return struck(freq, decay * 4.5, ((1, 1, 1), (2.003, 0.16, 0.7), (4.02, 0.12, 0.3), (6.9, 0.02, 0.1)), decay, 0.003)


def pluck(note, length=0.0, damping=0.996, dark=0.62, seconds=1.3):
    """A nylon string: a burst of noise that runs round a delay line and loses its edge on the way."""
    freq = hz(note)
    delay = RATE / freq - 0.5
    whole = int(delay)
    part = delay - whole
    burst = np.random.default_rng(int(freq * 10)).uniform(-1, 1, whole)
    burst = signal.lfilter([1 - dark], [1, -dark], np.tile(burst, 3))[-whole:]
    burst -= np.roll(burst, max(1, whole // 5)) * 0.9
    string = np.zeros(count(seconds))
    string[:whole] = (burst - burst.mean()) / np.abs(burst).max()
    loop = np.zeros(whole + 3)
    loop[0] = 1
    loop[whole:whole + 3] -= damping * 0.5 * np.array([1 - part, 1, part])
    string = signal.lfilter([1], loop, string)
    body = string + 0.5 * band(string, 90, 260, 1)
    return body * fade(seconds, 0.002, 0.5, 0.1)


def ukulele(note, length=0.0):
    return pluck(note, length, 0.994, 0.55, 1.0)


def pizzicato(note, length=0.0):
    freq = hz(note)
    seconds = 0.5
    string = partials(freq * (1 + 0.006 * np.exp(-clock(seconds) / 0.02)), seconds, (1, 0.5, 0.28, 0.16, 0.09, 0.05, 0.03))
    soft = string * fade(seconds, 0.003, np.clip(0.1 * (330 / freq) ** 0.5, 0.05, 0.18))
    return mix((0, 0.8, soft), (0, 0.3, band(noise(0.03, 11), 200, 900) * fade(0.03, 0.001, 0.008)))


def bass(note, length=0.3):
    freq = hz(note)
    seconds = max(length, 0.15) + 0.12
    string = partials(freq * (1 + 0.01 * np.exp(-clock(seconds) / 0.015)), seconds, (1, 0.42, 0.16, 0.07, 0.03))
    return string * fade(seconds, 0.006, 0.5, 0.1)


def breath(freq, seconds, levels, air, attack, release, vibrato=0.005, scoop=0.012):
    """Blown instruments: a small slide into the note, a vibrato that comes late, and a breath that is never quite even."""
    t = clock(seconds)
    seed = int(freq * 7 + seconds * 1000)
    late = np.clip((t - 0.18) / 0.3, 0, 1)
    wave = np.sin(2 * np.pi * 5.2 * t + 0.6 * np.sin(2 * np.pi * 0.9 * t))
    knots = np.random.default_rng(seed).uniform(-1, 1, int(seconds * 7) + 3)
    drift = np.interp(t * 7, np.arange(len(knots)), knots)
    pitch = freq * (1 - scoop * np.exp(-t / 0.03) + vibrato * wave * late + 0.0016 * drift)
    body = partials(pitch, seconds, levels) * (1 + 0.07 * wave * late + 0.06 * drift)
    close = band(noise(seconds, seed), freq * 0.96, freq * 1.04, 1) * 1.6
    wide = band(noise(seconds, seed + 1), freq * 1.5, min(freq * 5, TOP)) * (0.5 + 1.5 * np.exp(-t / 0.03))
    return (body + air * (close + wide)) * fade(seconds, attack, None, release)


def whistle(note, length=0.3):
    return breath(hz(note), length + 0.08, (1, 0.12, 0.05), 0.22, 0.035, 0.09)


def flute(note, length=0.3):
    return breath(hz(note), length + 0.08, (1, 0.32, 0.14, 0.05, 0.02), 0.22, 0.045, 0.09)


def clarinet(note, length=0.3):
    return breath(hz(note), length + 0.06,
                  (1, 0.05, 0.42, 0.05, 0.18, 0.03, 0.07, 0, 0.03), 0.02, 0.03, 0.07, 0.003, 0.006) * 0.8


def bassoon(note, length=0.3):
    return breath(hz(note), length + 0.05, (0.7, 1, 0.65, 0.35, 0.2, 0.12, 0.06, 0.03), 0.02, 0.025, 0.06, 0.003, 0.008) * 0.6


def accordion(note, length=0.3):
    freq = hz(note)
    seconds = length + 0.07
    levels = (1, 0.5, 0.33, 0.2, 0.12, 0.07, 0.04)
    reeds = partials(freq * 0.998, seconds, levels) + partials(freq * 1.002, seconds, levels)
    return 0.35 * reeds * fade(seconds, 0.04, None, 0.08)


def strings(note, length=0.5):
    freq = hz(note)
    seconds = length + 0.35
    levels = [1 / k ** 1.6 for k in range(1, 10)]
    desks = sum(
        partials(freq * (1 + cents + 0.002 * np.sin(2 * np.pi * (4.6 + i * 0.5) * clock(seconds) + i)), seconds, levels)
        for i, cents in enumerate((-0.0028, 0, 0.0028)))
    return 0.33 * desks * fade(seconds, min(0.22, length * 0.5), None, 0.35)


def horn(note, length=0.3):
    """Mellow brass: the harmonics come in one after the other."""
    freq = hz(note)
    seconds = length + 0.14
    t = clock(seconds)
    swelling = np.minimum(1, t / 0.07) * (0.75 + 0.25 * np.exp(-t / 0.25))
    pitch = freq * (1 - 0.008 * np.exp(-t / 0.025) + 0.003 * np.sin(2 * np.pi * 5 * t) * np.clip((t - 0.25) / 0.3, 0, 1))
    phase = 2 * np.pi * np.cumsum(pitch) / RATE
    body = sum(0.9 ** k / k ** 0.9 * swelling ** k * np.sin(k * phase) for k in range(1, 9) if k * freq < 6000)
    return 0.6 * body * fade(seconds, 0.015, None, 0.14)


# Struck things without a melody

def knock(freq=420, seed=1, hard=0.5):
    """A wooden toy against another one."""
    wood = struck(freq, 0.16, ((1, 1, 1), (1.62, 0.55, 0.7), (2.41, 0.3 * hard, 0.45), (3.7, 0.16 * hard, 0.3)), 0.022, 0.001)
    return mix((0, 1, wood), (0, 0.5 * hard, band(noise(0.02, seed), 500, 2800) * fade(0.02, 0.0008, 0.003)))


def crack(seed=1, freq=560):
    """The dry part of a heavy blow: all that a small speaker has of it."""
    wood = struck(freq, 0.3, ((1, 1, 1), (1.62, 0.6, 0.8), (2.41, 0.4, 0.6)), 0.05, 0.001)
    return mix((0, 1, wood), (0, 0.9, band(noise(0.2, seed), 450, 2600) * fade(0.2, 0.001, 0.035)))


def pop(start=300, end=800, seconds=0.09):
    """A bubble: its pitch climbs while it fades."""
    return sine(glide(start, end, seconds, 0.7)) * fade(seconds, 0.004, seconds * 0.35, 0.02)


def thud(start=130, end=55, seconds=0.3, decay=0.08):
    return sine(glide(start, end, seconds, 0.4)) * fade(seconds, 0.003, decay, 0.05)


def kick(note=0, length=0.0):
    return thud(125, 50, 0.22, 0.06)


def brush(note=0, length=0.0):
    return band(noise(0.16, 21), 700, 4200) * fade(0.16, 0.004, 0.035)


def shaker(note=0, length=0.0):
    return band(noise(0.09, 22), 3800, 9500) * fade(0.09, 0.014, 0.02)


def snap(note=0, length=0.0):
    return mix((0, 1, band(noise(0.08, 23), 900, 2600) * fade(0.08, 0.001, 0.014)),
               (0.009, 0.6, band(noise(0.08, 24), 1100, 2900) * fade(0.08, 0.001, 0.02)))


def clink(freq=1400, seconds=0.25):
    """Two small pieces of metal."""
    return struck(freq, seconds, ((1, 1, 1), (1.47, 0.5, 0.7), (2.09, 0.35, 0.5), (2.56, 0.2, 0.3)), seconds / 5, 0.001)


def woodblock(note=0, length=0.0):
    return struck(780, 0.12, ((1, 1, 1), (1.51, 0.3, 0.6), (2.6, 0.1, 0.4)), 0.022)


def bongo(note=0, length=0.0):
    return mix((0, 1, sine(glide(330, 262, 0.2, 0.4)) * fade(0.2, 0.002, 0.045)),
               (0, 0.3, band(noise(0.03, 25), 400, 1800) * fade(0.03, 0.001, 0.006)))


def sleighbells(note=0, length=0.0):
    ring = sum(struck(freq, 0.22, ((1, 1, 1),), 0.045, 0.006) for freq in (3320, 3910, 4480, 5230, 6170))
    return mix((0, 0.25, ring), (0, 0.3, band(noise(0.1, 26), 4000, 8000) * fade(0.1, 0.008, 0.025)))


def triangle(note=0, length=0.0):
    return struck(2637, 0.9, ((1, 1, 1), (1.68, 0.5, 0.8), (2.41, 0.25, 0.6)), 0.22, 0.003)


# Textures of many small sounds

def sparkle(notes, gap=0.05, voice=glockenspiel, fall=0.92, seed=1):
    """Quick notes one after the other, never quite even."""
    random = np.random.default_rng(seed)
    return mix(*((max(0, i * gap + random.uniform(-0.15, 0.15) * gap), fall ** i * random.uniform(0.8, 1), voice(note))
                 for i, note in enumerate(notes)))


def glitter(seconds, seed=1, grains=40):
    """Dust in the sunlight: tiny high notes, so faint that only their shine is noticed."""
    random = np.random.default_rng(seed)
    notes = random.choice([96, 98, 100, 103, 105, 108, 110, 112], grains)
    return mix(*((start, random.uniform(0.2, 1) * (1 - start / seconds) ** 0.7,
                  sine(hz(int(note)), 0.09) * fade(0.09, 0.004, 0.02))
                 for start, note in zip(random.uniform(0, seconds * 0.95, grains), notes)))


def clatter(seconds, amount, low=260, high=700, seed=1, hard=0.5):
    """Pieces that fall, dense at first and then fewer."""
    random = np.random.default_rng(seed)
    starts = np.sort(random.uniform(0, 1, amount) ** 1.7) * seconds
    return mix(*((start, random.uniform(0.25, 1) * (1 - 0.6 * start / seconds),
                  knock(random.uniform(low, high), seed + i, hard)) for i, start in enumerate(starts)))


def boom(seconds=0.9, depth=1.0, seed=1):
    """A round, padded explosion: a crack, a drop in the belly and a cloud of dust."""
    cloud = whoosh(glide(1500, 140, seconds, 0.45), 1.6, seed) * fade(seconds, 0.004, seconds * 0.2, 0.15)
    belly = np.tanh(1.4 * mix((0, 1.1 * depth, thud(190, 48, seconds * 0.7, 0.11)), (0, 0.5, cloud)))
    return mix((0, 0.8, belly), (0, 0.8, crack(seed, 480)))


# Who calls in which season

def sleigh():
    """Bells on a horse that trots off."""
    return mix(*((at, gain, sleighbells()) for at, gain in ((0, 1.7), (0.15, 0.8), (0.22, 1.5), (0.37, 0.8), (0.44, 1.7), (0.66, 1.2))))


def owl():
    """Hoo, hoo-hoo: a soft beginning, and each call sinks."""
    def hoo(freq, seconds):
        return partials(glide(freq, freq * 0.93, seconds), seconds, (1, 0.3, 0.1)) * swell(seconds, 0.35, 1)

    return mix((0, 0.8, hoo(440, 0.26)), (0.34, 0.6, hoo(415, 0.12)), (0.49, 1, hoo(440, 0.36)))


def cuckoo():
    return mix((0, 1, flute("G5", 0.12)), (0.25, 1, flute("E5", 0.24)))


def steamer():
    """A ship that leaves the harbour: two pipes, a short blast and a long one."""
    def blast(seconds):
        pipes = (partials(freq, seconds, [0.85 ** k for k in range(12)]) for freq in (hz("C3"), hz("G3") * 1.003))
        return 0.3 * sum(pipes) * fade(seconds, 0.04, None, 0.1)

    return mix((0, 0.8, blast(0.16)), (0.24, 1, blast(0.6)))
