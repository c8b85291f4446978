"""The names of the running events.

Sounds and music carry them in their ids ("buttonLockChristmas", "CarnivalLoop"), so the events' own tables must use the same.
Each theme has an instrument of the kit that colours its effects.
"""

HOLIDAYS = {"Christmas": "celesta", "Halloween": "xylophone", "Spring": "kalimba", "Summer": "marimba"}

# By number: a garden, a harbour, a town at night.
PICTURES = {"01": "marimba", "02": "kalimba", "03": "celesta"}

CARDS = {"Carnival": "xylophone", "Moonlight": "celesta"}
