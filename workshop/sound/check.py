"""Judges finished files by measurement, since whoever works here may have no ears at hand."""
import subprocess

import numpy as np

from kit import RATE, band
from levels import loudness

# What a laptop's or a phone's speaker leaves out.
BASS = 300


def read(path):
    """The samples of an OGG file, a row for each channel."""
    channels = 2 if path.parent.name == "Music" else 1
    raw = subprocess.run(["oggdec", "--quiet", "--raw", "--output", "-", str(path)], capture_output=True, check=True).stdout
    return np.frombuffer(raw, "<i2").reshape(-1, channels).T / 32768


def colour(sound):
    """The middle of the spectrum, the shares of energy above 2 kHz (too little sounds muffled) and 5 kHz (too much hurts)."""
    power = np.abs(np.fft.rfft(sound.mean(0))) ** 2
    freq = np.fft.rfftfreq(sound.shape[1], 1 / RATE)
    middle = freq[np.searchsorted(np.cumsum(power), power.sum() / 2)]
    return middle, power[freq > 2000].sum() / power.sum(), power[freq > 5000].sum() / power.sum()


def attack(sound):
    """When it is first as loud as it gets, less 6 decibels: this is what the picture has to meet."""
    power = np.convolve(sound.mean(0) ** 2, np.ones(RATE // 100), "same")
    return np.argmax(power > power.max() / 4) / RATE


def likeness(path):
    """What the ear tells sounds apart by: how loud each third of an octave is in each twentieth of a second, whatever the whole's level."""
    sound = read(path).mean(0)
    size = RATE // 20
    frames = np.abs(np.fft.rfft(np.pad(sound, (0, -len(sound) % size)).reshape(-1, size) * np.hanning(size))) ** 2
    edges = (200 * 2 ** (np.arange(18) / 3) / 20).astype(int)
    shape = np.log10(np.add.reduceat(frames, edges, axis=1)[:, :-1] + frames.max() * 1e-4)
    return shape - shape.min()


def compare(one, other):
    """From 0, nothing in common, to 1, the same."""
    length = max(len(one), len(other))
    one, other = (np.pad(shape, ((0, length - len(shape)), (0, 0))) for shape in (one, other))
    return (one * other).sum() / np.sqrt((one ** 2).sum() * (other ** 2).sum())


def judge(path, loop):
    """A line of figures and the list of what is wrong."""
    sound = read(path)
    peak = 20 * np.log10(np.abs(sound).max())
    middle, clear, sharp = colour(sound)
    level = loudness(sound, 0 if path.parent.name == "Music" else 0.2)
    lost = level - loudness(band(sound, BASS, order=4), 0 if path.parent.name == "Music" else 0.2)
    faults = []
    if peak > -3:
        faults.append("too tall")
    if abs(sound.mean()) > 0.002:
        faults.append("off centre")
    if sharp > 0.12:
        faults.append("sharp")
    if lost > 4.5:
        faults.append("lost on small speakers")
    if loop:
        # The step from the last sample to the first must be one like those around it.
        around = np.diff(np.concatenate([sound[:, -400:], sound[:, :400]], axis=1))
        if np.abs(around[:, 399]).max() > 4 * np.sqrt(np.mean(around ** 2)):
            faults.append("seam")
    elif max(np.abs(sound[:, 0]).max(), np.abs(sound[:, -1]).max()) > 0.01:
        faults.append("click")
    figures = f"{level:6.1f} dB  peak {peak:6.1f}  middle {middle:5.0f} Hz  clear {10 * np.log10(clear + 1e-9):4.0f} dB  small {-lost:5.1f} dB  at {attack(sound):4.2f} s"
    return f"{path.stem:34s}{sound.shape[1] / RATE:6.2f} s {figures}  sharp {100 * sharp:4.1f} %  {', '.join(faults)}"
