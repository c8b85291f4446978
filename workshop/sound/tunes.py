"""The music of the game. Every key shares the notes C D E G A with the effects, so whatever the player does is in tune."""
from music import Section, Track

TRACKS = {}

# The last bar of eight leads over to what comes.
FILL = "." * 56 + "..x.xoxx"
TURN = "." * 42 + "x.oxox"


# The main tune: it plays at home and in the levels, for hours.
HOME = "C | Am | F | G7 | C | Am | Dm G7 | C"
HOME_TUNE = """G4 C5 E5:2 D5 C5 E5:2 | G5:3 E5 C5:2 -:2 | A4 C5 F5:2 E5 C5 F5:2 | G5:3 F5 D5:2 -:2 |
               E5:2 G5 E5 C5:2 E5 G5 | A5:3 G5 E5:2 C5:2 | F5:2 E5 D5 B4:2 D5:2 | C5:4 -:4"""
HOME_BRIDGE = "F | G | Em | Am | F | G | Dm | G7"
HOME_BRIDGE_TUNE = """A5:3 G5 F5:2 A5:2 | G5:3 F5 D5:4 | G5:3 F5 E5:2 G5:2 | E5:3 D5 C5:4 |
                      C5 F5 A5:2 C6:2 A5:2 | B5:3 A5 G5:4 | A5:2 F5:2 D5:2 F5:2 | D5 E5 F5 D5 B4:2 -:2"""
STROLL = {"ukulele": "x.xux.xu", "bass": "1--.5-1-", "kick": "x...x...", "snap": "..x...x.", "shaker": "xoxoxoxo"}
TRACKS["loop"] = Track(112, swing=0.16, sections=[
    Section(HOME, HOME_TUNE, "whistle marimba", {"ukulele": "x.xux.xu", "bass": "1--.5-1-", "shaker": "xoxoxoxo"}),
    Section(HOME, HOME_TUNE, "whistle marimba celesta+12", {**STROLL, "bongo": FILL}),
    Section(HOME_BRIDGE, HOME_BRIDGE_TUNE, "flute", {"pluck": "12343432", "strings": "x-------", "bass": "1---5---", "shaker": "..x...x.", "bongo": FILL}),
    Section(HOME, HOME_TUNE, "marimba whistle clarinet<", {**STROLL, "strings": "x-------"}),
])


# Tidying the shelves: short notes that hop, and an answer that sings.
SHELVES = "F | Dm | Bb | C7 | F | Dm | Gm C7 | F"
SHELVES_TUNE = """C5 - F5 - A5 G5 F5 - | D5 - F5 - A5:2 -:2 | D5 - F5 - Bb5 A5 G5 - | E5 - G5 - E5:2 -:2 |
                  A5 - G5 F5 C5:2 F5:2 | A5 G5 F5 - D5:2 -:2 | Bb5 A5 G5 - E5 F5 G5 - | F5:2 C5:2 F5:2 -:2"""
SHELVES_ANSWER = "Bb | F | C7 | F | Bb | F | G7 | C7"
SHELVES_ANSWER_TUNE = """D5:3 F5 Bb5:2 F5:2 | A5:3 G5 F5:2 C5:2 | G5:3 A5 Bb5:2 G5:2 | A5:4 C5:2 -:2 |
                         D5:3 F5 Bb5:2 G5:2 | A5:3 G5 F5:2 A5:2 | G5:2 F5:2 D5:2 B4:2 | C5:2 E5:2 G5:2 -:2"""
TIPTOE = {"pizzicato": ".x.x.x.x", "bass": "1-..5-..", "woodblock": "..o...x.", "shaker": "x.x.x.x."}
TRACKS["shelvesLoop"] = Track(126, sections=[
    Section(SHELVES, SHELVES_TUNE, "marimba pizzicato", TIPTOE),
    Section(SHELVES, SHELVES_TUNE, "marimba celesta+12 pizzicato<", {**TIPTOE, "kick": "x...x...", "bongo": FILL}),
    Section(SHELVES_ANSWER, SHELVES_ANSWER_TUNE, "clarinet", {"ukulele": "..x...xu", "bass": "1---5---", "shaker": "xoxoxoxo", "bongo": FILL}),
    Section(SHELVES, SHELVES_TUNE, "marimba flute clarinet<", {**TIPTOE, "kick": "x...x..."}),
])


# A garden that grows: a waltz in the open air.
GARDEN = "C | G/B | Am | Em | F | C | Dm | G7"
GARDEN_TUNE = "G5:4 E5:2 | D5:4 G5:2 | C5:2 E5:2 A5:2 | G5:6 | A5:4 F5:2 | E5:4 G5:2 | F5:2 E5:2 D5:2 | G5:4 -:2"
GARDEN_END = "C | G/B | Am | Em | F | C | Dm G7 | C"
GARDEN_END_TUNE = "G5:4 E5:2 | D5:4 G5:2 | C5:2 E5:2 A5:2 | G5:6 | A5:4 F5:2 | E5:4 C5:2 | F5:3 D5 B4:2 | C5:5 -"
POND = "Am | Am | Em | Em | F | F | C | G"
POND_TUNE = "A5:4 B5:2 | C6:4 A5:2 | B5:4 A5:2 | G5:6 | A5:4 G5:2 | F5:2 A5:2 C6:2 | G5:4 E5:2 | D5:6"
POND_END = "Am | Am | Em | Em | Dm | Dm | G7 | G7"
POND_END_TUNE = "A5:4 B5:2 | C6:4 A5:2 | B5:4 A5:2 | G5:6 | F5:4 G5:2 | A5:2 F5:2 D5:2 | B4:2 D5:2 G5:2 | F5:4 -:2"
WALTZ = {"pizzicato": "..x.x.", "bass": "1-----5-----"}
TRACKS["pictureEvent01Loop"] = Track(144, meter=6, sections=[
    Section(GARDEN, GARDEN_TUNE, "flute", WALTZ),
    Section(GARDEN_END, GARDEN_END_TUNE, "flute marimba", {**WALTZ, "accordion": "..x-x-"}),
    Section(POND, POND_TUNE, "clarinet", {"pluck": "123432", "strings": "x-----", "bass": "1-----"}),
    Section(POND_END, POND_END_TUNE, "clarinet celesta+12", {"pluck": "123432", "strings": "x-----", "bass": "1-----"}),
    Section(GARDEN, GARDEN_TUNE, "accordion flute<", {**WALTZ, "triangle": "....o."}),
    Section(GARDEN_END, GARDEN_END_TUNE, "flute marimba accordion<", {**WALTZ, "triangle": "....o."}),
])


# A harbour in the sun: three, three, two.
HARBOUR = "F | Bb | C7 | F | Dm | Gm | C7 | F"
HARBOUR_TUNE = """C5:3 A4:3 C5:2 | D5:3 Bb4:3 D5:2 | E5:3 G5:3 E5:2 | F5:3 C5:3 -:2 |
                  A5:3 F5:3 A5:2 | Bb5:3 G5:3 D5:2 | G5:3 E5:3 C5:2 | F5:3 -:5"""
GULLS = "Bb | F | C7 | F | Bb | F | G7 | C7"
GULLS_TUNE = """F5 G5 F5 D5:2 Bb4 D5:2 | F5 G5 F5 C5:2 A4 C5:2 | E5 F5 G5 E5:2 C5 E5:2 | F5:3 A5:3 -:2 |
                Bb5 A5 Bb5 F5:2 D5 F5:2 | A5 G5 A5 F5:2 C5 F5:2 | B4 D5 F5 G5:2 F5 D5:2 | E5:3 G5:3 -:2"""
CALYPSO = {"ukulele": "..xu..xu", "bass": "1--5--8-", "bongo": "x..x.oxo", "shaker": "xoxoxoxo"}
TRACKS["pictureEvent02Loop"] = Track(120, sections=[
    Section(HARBOUR, HARBOUR_TUNE, "marimba", CALYPSO),
    Section(HARBOUR, HARBOUR_TUNE, "marimba whistle kalimba<", {**CALYPSO, "kick": "x...x..."}),
    Section(GULLS, GULLS_TUNE, "kalimba flute", {**CALYPSO, "strings": "x-------"}),
    Section(HARBOUR, HARBOUR_TUNE, "marimba celesta+12 clarinet<", {**CALYPSO, "kick": "x...x..."}),
])


# A town at night: windows light up one by one.
TOWN = "C | Am7 | F | G | Em | Am | Dm G7 | C"
TOWN_TUNE = """E5:3 D5 E5:2 G5:2 | C5:6 -:2 | A4:2 C5:2 F5:3 E5 | D5:6 -:2 |
               B4:2 E5:2 G5:3 A5 | E5:4 C5:2 A4:2 | D5:3 F5 D5:2 B4:2 | C5:6 -:2"""
ROOFS = "F | C | Dm | Am | F | C | D7 | G7"
ROOFS_TUNE = """A5:4 G5:2 F5:2 | G5:4 E5:4 | F5:4 E5:2 D5:2 | E5:4 A4:4 |
                A4:2 C5:2 F5:2 A5:2 | G5:6 E5:2 | F#5:4 E5:2 D5:2 | G5:4 -:4"""
TRACKS["pictureEvent03Loop"] = Track(90, sections=[
    Section(TOWN, TOWN_TUNE, "celesta", {"pluck": "12343432", "bass": "1-------"}),
    Section(ROOFS, ROOFS_TUNE, "flute", {"kalimba": "1.2.3.2.", "strings": "x-------", "bass": "1---5---"}),
    Section(TOWN, TOWN_TUNE, "celesta clarinet flute<", {"pluck": "12343432", "strings": "x-------", "bass": "1---5---", "shaker": "..o...o."}),
])


# Choosing colours: an easy swing with brushes.
ROOM = "Gmaj7 | Em7 | Am7 | D7 | Em7 | Em7 | Am7 D7 | G6"
ROOM_TUNE = """B4 D5 G5:2 F#5 D5 B4:2 | E5:3 D5 B4:2 -:2 | C5 E5 A5:2 G5 E5 C5:2 | F#5:3 E5 D5:2 -:2 |
               D5 G5 B5:2 G5:2 D5:2 | G5:3 F#5 E5:2 B4:2 | C5 E5 G5 E5 F#5:2 D5:2 | G5:4 -:4"""
CURTAINS = "Cmaj7 | C6 | Gmaj7 | Em | A7 | A7 | D7 | D7"
CURTAINS_TUNE = """E5:3 G5 B5:2 G5:2 | A5:3 G5 E5:4 | D5:3 G5 B5:2 A5:2 | G5:6 -:2 |
                   C#5 E5 G5:2 E5:2 C#5:2 | E5:3 G5 A5:4 | A5 G5 F#5 E5 D5:2 C5:2 | A4:2 C5:2 F#5:2 -:2"""
LOUNGE = {"ukulele": "..x...x.", "bass": "1-5-1-5-", "brush": "o.xoo.xo", "woodblock": FILL}
TRACKS["decorationLoop"] = Track(118, swing=0.3, sections=[
    Section(ROOM, ROOM_TUNE, "clarinet", LOUNGE),
    Section(ROOM, ROOM_TUNE, "clarinet marimba", {**LOUNGE, "snap": "..x...x."}),
    Section(CURTAINS, CURTAINS_TUNE, "flute", {**LOUNGE, "strings": "x-------"}),
    Section(ROOM, ROOM_TUNE, "marimba celesta+12 clarinet<", {**LOUNGE, "snap": "..x...x."}),
])


# Winter holidays, with a sleigh somewhere.
SNOW = "C | F | C | G | Am | F | Dm G7 | C"
SNOW_TUNE = """G5:2 E5 F5 G5:2 C6:2 | A5:2 F5:2 C6:4 | E5:2 C5 D5 E5:2 G5:2 | D5:2 E5 D5 B4:4 |
               C5:2 C5 D5 E5:2 A5:2 | C6:2 A5:2 F5:4 | F5 G5 A5:2 G5 F5 D5:2 | C5:4 -:4"""
STARS = "Am | Em | F | C | Dm | Am | D7 | G7"
STARS_TUNE = """A5:3 B5 C6:2 A5:2 | G5:3 A5 B5:2 G5:2 | F5:3 G5 A5:2 F5:2 | E5:6 -:2 |
                D5:3 E5 F5:2 D5:2 | E5:3 D5 C5:2 E5:2 | F#5:3 E5 D5:2 F#5:2 | G5:2 F5 E5 D5:2 B4:2"""
SLEIGH = {"pizzicato": "..x...x.", "bass": "1---5---", "sleighbells": "x.o.x.o.", "woodblock": FILL}
TRACKS["ChristmasLoop"] = Track(124, sections=[
    Section(SNOW, SNOW_TUNE, "celesta", SLEIGH),
    Section(SNOW, SNOW_TUNE, "celesta flute clarinet<", {**SLEIGH, "strings": "x-------"}),
    Section(STARS, STARS_TUNE, "clarinet", {"kalimba": "12343432", "strings": "x-------", "bass": "1-------", "triangle": "x......."}),
    Section(SNOW, SNOW_TUNE, "horn celesta+12 flute<", {**SLEIGH, "kick": "x...x...", "strings": "x-------"}),
])


# Spooks on tiptoe, more curious than scary.
SPOOKS = "Am | Am | Dm | Am | F | Dm | E7 | Am"
SPOOKS_TUNE = """A4 - C5 - E5 D#5 E5 - | C5:2 - B4 A4:2 -:2 | D5 - F5 - A5 G#5 A5 - | E5:2 - D5 C5:2 -:2 |
                 A5 - F5 - C5 - F5 - | F5 E5 D5 - A4 - D5 - | B4 D5 G#5 - B4 D5 E5 - | A4:2 E5:2 A5:2 -:2"""
OWLS = "Dm | Am | Dm | Am | F | C | Dm | E7"
OWLS_TUNE = """F5:3 E5 D5:2 F5:2 | E5:3 D5 C5:2 A4:2 | F5:3 G5 A5:2 F5:2 | E5:6 -:2 |
               A5:3 G5 F5:2 C5:2 | G5:3 F5 E5:2 C5:2 | F5:2 D5:2 A4:2 D5:2 | E5:2 G#5:2 B5:2 -:2"""
CREEP = {"pizzicato": "..x...x.", "bassoon": "1-..5-..", "woodblock": "o...x.o."}
TRACKS["HalloweenLoop"] = Track(116, sections=[
    Section(SPOOKS, SPOOKS_TUNE, "xylophone pizzicato", CREEP),
    Section(SPOOKS, SPOOKS_TUNE, "xylophone clarinet", {**CREEP, "shaker": "x.x.x.x."}),
    Section(OWLS, OWLS_TUNE, "flute", {"pluck": "12343432", "strings": "x-------", "bass": "1---5---"}),
    Section(SPOOKS, SPOOKS_TUNE, "xylophone celesta+12 clarinet<", {**CREEP, "kick": "x...x...", "shaker": "x.x.x.x."}),
])


# Spring: a dance over the meadow.
MEADOW = "G | C | G | D | Em | C | Am D7 | G"
MEADOW_TUNE = "D5:2 G5 B5:2 A5 | G5:2 E5 C5:2 E5 | D5:2 G5 B5 A5 G5 | A5:3 D5:3 | G5:2 B5 B5 A5 G5 | E5:2 G5 G5 F#5 E5 | C5 E5 A5 F#5 E5 D5 | G5:3 -:3"
BROOK = "Em | D | C | G | Am | Em | C | D7"
BROOK_TUNE = "B5:3 G5:2 B5 | A5:3 F#5:3 | G5:3 E5:2 G5 | D5:3 B4:3 | C5:2 E5 A5:2 G5 | E5:2 G5 B4:3 | E5:2 G5 C6 B5 A5 | A5:3 F#5 E5 D5"
DANCE = {"ukulele": "x.ux.u", "bass": "1--5--", "shaker": "xooxoo"}
BREEZE = {"kalimba": "123432", "strings": "x-----", "bass": "1-----", "bongo": TURN}
TRACKS["SpringLoop"] = Track(140, meter=6, sections=[
    Section(MEADOW, MEADOW_TUNE, "flute", DANCE),
    Section(MEADOW, MEADOW_TUNE, "flute kalimba", {**DANCE, "bongo": TURN}),
    Section(BROOK, BROOK_TUNE, "clarinet", BREEZE),
    Section(MEADOW, MEADOW_TUNE, "whistle marimba clarinet<", {**DANCE, "bongo": "x..x.o"}),
    Section(BROOK, BROOK_TUNE, "flute celesta+12", BREEZE),
    Section(MEADOW, MEADOW_TUNE, "flute marimba kalimba<", {**DANCE, "bongo": "x..x.o"}),
])


# Summer: the whole day at the beach, and nobody wears a watch.
BEACH = "C | F | C | G | C | F | Dm G7 | C"
BEACH_TUNE = """E5 G5 A5 G5:2 E5 G5:2 | A5 C6 A5 F5:2 A5 C6:2 | G5 E5 G5 C6:2 G5 E5:2 | D5:3 B4:3 D5:2 |
                E5 G5 A5 G5:2 E5 C5:2 | F5 A5 C6 A5:2 F5 A5:2 | F5:2 D5 F5 B4:2 D5:2 | C5:3 G4:3 -:2"""
SURF = "F | C | F | C | Am | D7 | G7 | G7"
SURF_TUNE = """A5:3 G5 F5:2 A5:2 | G5:3 E5 C5:4 | A5:3 B5 C6:2 A5:2 | G5:6 -:2 |
               E5:3 D5 C5:2 E5:2 | F#5:3 E5 D5:2 A4:2 | B4:2 D5:2 F5:2 G5:2 | F5:3 D5:3 -:2"""
SAMBA = {"ukulele": "x.xux.xu", "bass": "1--5--8-", "bongo": "x..xo.xo", "shaker": "xoxoxoxo"}
TRACKS["SummerLoop"] = Track(126, sections=[
    Section(BEACH, BEACH_TUNE, "marimba", SAMBA),
    Section(BEACH, BEACH_TUNE, "marimba whistle", {**SAMBA, "kick": "x...x..."}),
    Section(SURF, SURF_TUNE, "flute", {"pluck": "12343432", "strings": "x-------", "bass": "1---5---", "shaker": "..x...x.", "bongo": FILL}),
    Section(BEACH, BEACH_TUNE, "whistle marimba clarinet<", {**SAMBA, "kick": "x...x..."}),
])


# Cards at the fair: a roundabout turns.
FAIR = "F | F | C7 | C7 | C7 | C7 | F | F"
FAIR_TUNE = "C5:2 F5:2 A5:2 | C6:4 A5:2 | G5:2 Bb5:2 G5:2 | E5:6 | C5:2 E5:2 G5:2 | Bb5:4 G5:2 | A5:2 G5:2 F5:2 | C5:6"
FAIR_END_TUNE = "C5:2 F5:2 A5:2 | C6:4 A5:2 | G5:2 Bb5:2 G5:2 | E5:6 | G5:2 F#5:2 G5:2 | Bb5:2 G5:2 E5:2 | F5:6 | F5:2 -:4"
TENT = "Dm | Dm | A7 | A7 | Dm | Dm | G7 | C7"
TENT_TUNE = "D5:2 F5:2 A5:2 | A5:4 F5:2 | E5:2 G5:2 A5:2 | G5:4 E5:2 | F5:2 E5:2 F5:2 | A5:6 | G5:2 F5:2 D5:2 | C5:2 E5:2 G5:2"
ROUNDABOUT = {"accordion": "..x-x-", "bass": "1-----5-----", "triangle": "o....."}
TRACKS["CarnivalLoop"] = Track(152, meter=6, sections=[
    Section(FAIR, FAIR_TUNE, "celesta", ROUNDABOUT),
    Section(FAIR, FAIR_END_TUNE, "celesta clarinet", ROUNDABOUT),
    Section(TENT, TENT_TUNE, "clarinet", {"pizzicato": "..x.x.", "bass": "1-----"}),
    Section(FAIR, FAIR_TUNE, "flute celesta+12", {**ROUNDABOUT, "brush": "..x.x."}),
    Section(TENT, TENT_TUNE, "accordion", {"pizzicato": "..x.x.", "bass": "1-----", "brush": "..o.o."}),
    Section(FAIR, FAIR_END_TUNE, "flute xylophone clarinet<", {**ROUNDABOUT, "brush": "..x.x."}),
])


# Cards by moonlight: quiet magic.
MOON = "Am | F | C | G | Am | F | Dm | E7"
MOON_TUNE = """E5:3 A5 E5:2 C5:2 | F5:3 E5 C5:2 A4:2 | G5:3 E5 C5:2 E5:2 | D5:6 -:2 |
               E5:3 A5 C6:2 B5:2 | A5:3 G5 F5:2 C5:2 | D5:2 F5:2 A5:2 F5:2 | E5:4 G#4:2 B4:2"""
MOON_END = "Am | F | C | G | Am | F | Dm E7 | Am"
MOON_END_TUNE = """E5:3 A5 E5:2 C5:2 | F5:3 E5 C5:2 A4:2 | G5:3 E5 C5:2 E5:2 | D5:6 -:2 |
                   E5:3 A5 C6:2 B5:2 | A5:3 G5 F5:2 C5:2 | D5:2 F5:2 E5:2 B4:2 | A4:6 -:2"""
CLOUDS = "F | C | G | Am | F | C | Dm | E7"
CLOUDS_TUNE = """C5:2 F5:2 A5:3 G5 | G5:4 E5:4 | B4:2 D5:2 G5:3 F5 | E5:6 -:2 |
                 A5:3 G5 F5:2 A5:2 | G5:3 F5 E5:2 C5:2 | F5:3 E5 D5:2 F5:2 | E5:4 -:4"""
TRACKS["MoonlightLoop"] = Track(98, sections=[
    Section(MOON, MOON_TUNE, "celesta", {"pluck": "12343432", "bass": "1-------"}),
    Section(CLOUDS, CLOUDS_TUNE, "flute", {"kalimba": "12343432", "strings": "x-------", "bass": "1---5---", "shaker": "..o...o."}),
    Section(MOON_END, MOON_END_TUNE, "celesta clarinet flute<", {"pluck": "12343432", "strings": "x-------", "bass": "1---5---", "shaker": "..o...o."}),
])
