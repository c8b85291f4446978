"""The names of the running events.

Sounds and music carry them in their ids ("buttonLockChristmas", "CarnivalLoop"), so the events' own tables must use the same.
Each theme has an instrument of the kit that colours its effects.
"""
import typing


class Holiday(typing.NamedTuple):
    """Its fanfares are bars like those of its music: for a finished house, for the second one, and for the whole village."""
    voice: str
    call: str
    chord: str
    step: str
    step2: str
    complete: str


HOLIDAYS = {
    "Christmas": Holiday("celesta", "sleigh", "C4 G4 E5", "G5:2 E5 F5 G5:2 C6:2", "E5:2 C5 D5 E5 G5 C6:2", "G5 E5 F5 G5 A5 B5 C6:2"),
    "Halloween": Holiday("xylophone", "owl", "A3 E4 C5", "A4 - C5 - E5 D#5 E5 -", "E5 D#5 E5 - C5 - A4 -", "A4 C5 E5 D#5 E5 - A5:2"),
    "Spring": Holiday("kalimba", "cuckoo", "G3 D4 B4", "D5:2 G5 B5:2 A5 G5:2", "G5:2 B5 A5 G5 A5 D5:2", "D5:2 G5 A5 B5 A5 G5:2"),
    "Summer": Holiday("marimba", "steamer", "C4 G4 E5", "E5 G5 A5 G5:2 E5 G5:2", "A5 G5 E5 G5:2 A5 C6:2", "C5 E5 G5 A5:2 G5 C6:2"),
}

# By number: a garden, a harbour, a town at night.
PICTURES = {"01": "marimba", "02": "kalimba", "03": "celesta"}


class Deck(typing.NamedTuple):
    """Who plays, who laughs when there is ink on a card, and how, how stiff the cards are (a pitch), and the tune of the grand prize."""
    voice: str
    trickster: str
    laughter: str
    card: float
    tune: str


CARDS = {
    "Carnival": Deck("xylophone", "bassoon", "E3 D#3 D3", 620, "G4 C5 E5 G5 C6"),
    "Moonlight": Deck("celesta", "clarinet", "A4 G#4 E4", 270, "E5 D5 G4 A4 E5"),
}
