"""The list of all effects. A maker is a function that takes the number of the take and returns a sound."""
import dataclasses
import typing

# How loud an effect is at its loudest moment. The music lies at -26; what is heard often stays below it.
HUSHED, FAINT, SOFT, PLAIN, CLEAR, GRAND = -34, -30, -24, -21.5, -19, -16

# How many sounds of a kind may be heard at once; a heap of toys would drown everything else. What is rare has no tag: it
# is never refused.
TAGS = {"impact": 3, "grab": 4, "collect": 4, "spawn": 4, "explosion": 4, "coin": 4, "zap": 4, "button": 3}

EFFECTS = {}


@dataclasses.dataclass
class Effect:
    id: str
    make: typing.Callable
    level: float
    takes: int
    tag: str
    length: float
    loop: bool
    file: str

    @property
    def files(self):
        return [self.file] if self.takes == 1 else [f"{self.file}{take + 1}" for take in range(self.takes)]


def effect(id, level=PLAIN, takes=1, tag=None, length=None, loop=False, also=()):
    """Enters a maker under its id. Further ids in "also" play the same files; "length" is the longest it may last."""
    def enter(make):
        for name in (id, *also):
            if name in EFFECTS:
                raise ValueError(f"two effects are called {name}")
            EFFECTS[name] = Effect(name, make, level, takes, tag, length, loop, id)
        return make

    return enter


def shade(take, semitones=0.7):
    """A factor that makes each take a little higher or lower than the others, the first one being as written."""
    return 2 ** ((0, 1, -1, 0.5, -0.6, 1.4)[take] * semitones / 12)
