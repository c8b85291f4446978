"""Judges finished files by measurement, since whoever works here may have no ears at hand."""
import subprocess

import numpy as np

from kit import RATE
from levels import loudness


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


def judge(path, loop):
    """A line of figures and the list of what is wrong."""
    sound = read(path)
    peak = 20 * np.log10(np.abs(sound).max())
    middle, clear, sharp = colour(sound)
    level = loudness(sound, 0 if path.parent.name == "Music" else 0.2)
    faults = []
    if peak > -3:
        faults.append("too tall")
    if abs(sound.mean()) > 0.002:
        faults.append("off centre")
    if sharp > 0.12:
        faults.append("sharp")
    if loop:
        # The step from the last sample to the first must be one like those around it.
        around = np.diff(np.concatenate([sound[:, -400:], sound[:, :400]], axis=1))
        if np.abs(around[:, 399]).max() > 4 * np.sqrt(np.mean(around ** 2)):
            faults.append("seam")
    elif max(np.abs(sound[:, 0]).max(), np.abs(sound[:, -1]).max()) > 0.01:
        faults.append("click")
    figures = f"{level:6.1f} dB  peak {peak:6.1f}  middle {middle:5.0f} Hz  clear {10 * np.log10(clear + 1e-9):4.0f} dB"
    return f"{path.stem:34s}{sound.shape[1] / RATE:6.2f} s {figures}  sharp {100 * sharp:4.1f} %  {', '.join(faults)}"
