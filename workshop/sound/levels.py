"""Loudness as the ear weighs it, and the last steps that every sound goes through."""
import numpy as np
from scipy import signal

from kit import RATE, band, count


def weighting():
    """A high shelf for the head and a high-pass for the deaf low end, as in broadcasting."""
    def biquad(freq, q, shelf):
        k = np.tan(np.pi * freq / RATE)
        base = 1 + k / q + k * k
        if shelf:
            high, middle = 10 ** (shelf / 20), 10 ** (shelf / 20 * 0.4996667741545416)
            top = [high + middle * k / q + k * k, 2 * (k * k - high), high - middle * k / q + k * k]
        else:
            top = [base, -2 * base, base]
        return [*(np.array(top) / base), 1, 2 * (k * k - 1) / base, (1 - k / q + k * k) / base]

    return np.array(
        [biquad(1681.974450955533, 0.7071752369554196, 3.999843853973347),
         biquad(38.13547087602444, 0.5003270373238773, 0)])


def loudness(sound, window=0.2):
    """The loudest moment in decibels; a window of 0 takes the whole sound. Two channels add up."""
    power = np.sum(signal.sosfilt(weighting(), np.atleast_2d(sound)) ** 2, axis=0)
    if window:
        total = np.concatenate([[0], np.cumsum(power)])
        size = min(count(window), len(power))
        power = (total[size:] - total[:-size]) / count(window)
        return -0.691 + 10 * np.log10(max(power.max(), 1e-12))
    return -0.691 + 10 * np.log10(max(power.mean(), 1e-12))


def limit(sound, ceiling):
    """Bends the few waves that are too tall; the rest stays as it is."""
    knee = ceiling * 0.6
    over = np.maximum(np.abs(sound) - knee, 0)
    return np.where(over > 0, np.sign(sound) * (knee + (ceiling - knee) * np.tanh(over / (ceiling - knee))), sound)


def clear(sound):
    """Nothing below hearing, and a touch of presence: toys are made of wood and need a little help to be heard as such."""
    return band(sound, 40) + 0.6 * band(sound, 2200, order=1)


def finish(sound, target, length=None, loop=False):
    """One effect, cleaned and brought to its loudness, its start and end in silence.

    A length makes it die away in time: what is still heard keeps later sounds of its kind from playing.
    """
    if loop:
        # Filtered over two rounds, so that the seam stays one.
        sound = clear(np.tile(sound, 3))[len(sound):2 * len(sound)]
    else:
        sound = clear(np.concatenate([np.zeros(8), sound, np.zeros(count(0.02))]))
        sound = sound[:np.nonzero(np.abs(sound) > np.abs(sound).max() * 0.008)[0][-1] + 1]
        sound = sound[:count(length)] if length else sound
        start, end = count(0.0015), len(sound) // 2 if length else min(count(0.08), len(sound) // 3)
        sound[:start] *= np.linspace(0, 1, start)
        sound[-end:] *= 0.5 + 0.5 * np.cos(np.pi * (np.arange(end) + 1) / end)
    for _ in range(4):
        sound = limit(sound * 10 ** ((target - loudness(sound)) / 20), 0.6)
    return sound
