"""The seven lands: their colours, what grows in them, and the road from landmark to landmark."""
from collections import namedtuple
from dataclasses import dataclass

from lands.places import *

# The road passes these distances from the middle; the landmark stands on the other side. Lengths count against each other.
Bend = namedtuple("Bend", "through length landmark")
# A "cliff" with stairs or a "river" with a bridge, across the whole land.
Crossing = namedtuple("Crossing", "kind at length", defaults=(250,))


@dataclass
class Land:
    levels: int
    ground: tuple  # light, middle, dark, line
    cliff: tuple
    road: tuple  # face, pebbles, edge
    sky: tuple  # top and horizon on the map
    veil: tuple  # top, middle and horizon behind a level: duller than any bubble
    groves: tuple  # things with their arguments; a grove is mostly of one
    low: tuple  # what lies at the foot of a grove
    specks: tuple  # what lies in the open
    far: tuple  # what stands on the horizon, or nothing
    way: tuple
    goal: object  # where the road ends
    water: tuple = WATER
    is_island: bool = False
    is_cave: bool = False


EARTH = ("#e8b070", "#c5803f", "#96562a", "#5d3416")

LANDS = (
    Land(20, ("#c8f078", "#9cdc58", "#6cbe42", "#3c8a30"), EARTH, ("#fff0c4", "#f0d094", "#cf9a54"),
         ("#3fb0f5", "#e6faf0"), ("#3c62b0", "#5f9ad0", "#c4e4e0"),
         ((tree,), (tree,), (tree, BLOSSOM), (fruit_tree,)), ((bush,), (bush,), (rock,)), ((flowers,), (tufts,), (flowers, "#ffd0e4")), (),
         (Bend((210,), 640, HOME), Bend((-250, -190), 760, MILL), Crossing("river", -20), Bend((260,), 640, ORCHARD),
          Crossing("cliff", 60), Bend((-170, -260), 720, DUCK_POND)), WIZARDS_TOWER),
    Land(20, ("#94dc78", "#62b862", "#3f9658", "#1f6444"), EARTH, ("#f4dcae", "#dcb67e", "#9a6a3c"),
         ("#3fb4dc", "#f0fad0"), ("#24566c", "#458c8c", "#b8dcb0"),
         ((pine,), (tree, FIR), (pine,), (tree, AMBER)), ((toadstool,), (bush, FIR), (bush, FIR)), ((tufts, FIR[2]), (flowers, "#d8e4ff")),
         (pine, FIR),
         (Bend((-240,), 680, MUSHROOM_TOWN), Crossing("cliff", -30), Bend((260, 170), 740, FOREST_RING), Bend((-260,), 660, CAMP),
          Crossing("river", 10), Bend((200, 250), 700, FAIRY_POND)), TREE_HOUSE),
    Land(20, ("#fff4cc", "#ffe4a0", "#f5ca7c", "#c8924a"), SANDSTONE, ("#e8b47a", "#cf9458", "#96602e"),
         ("#2fa8f5", "#e0faff"), ("#3a5cb0", "#5aa4cc", "#f0e0c8"),
         ((palm,),), ((bush,), (rock,)), ((shellfish,), (starfish,), (tufts, "#b8a850")), (),
         (Bend((250, 190), 740, BEACH), Crossing("river", 30), Bend((-250,), 640, SANDCASTLE), Bend((180, 265), 760, LAGOON),
          Crossing("river", 0), Bend((-240,), 640, PEARL)), LIGHTHOUSE, is_island=True),
    Land(20, ("#ffffff", "#e8f2ff", "#c0d6f6", "#7c9cd4"), ICE, ("#c4d4f0", "#a8bce4", "#7c94cc"),
         ("#4a9cf0", "#ffeef0"), ("#34489c", "#6484c4", "#dcd4ec"),
         ((pine, FROST, True),), ((rock, ICE), (crystals,), (rock,)), ((tufts, "#8fb0dc"),), (mountain, SLATE),
         (Bend((-200, -255), 720, CHALETS), Bend((260,), 680, RINK), Crossing("cliff", 40), Bend((-250,), 640, IGLOOS),
          Crossing("cliff", -50), Bend((265, 210), 720, PEAK)), ICE_PALACE),
    Land(40, ("#ffe29a", "#fbc470", "#eca050", "#b86a2c"), ("#ffb078", "#e07c48", "#b0502e", "#6e2c1a"), ("#fff6dc", "#f2dcae", "#c8803c"),
         ("#48b0ec", "#fff0c0"), ("#5a4c9c", "#a87c9c", "#f4cc9c"),
         ((cactus,), (spire, SANDSTONE), (palm,)), ((rock, SANDSTONE), (bush, ("#e4e890", "#b0bc58", "#7c8c3c", "#4c5824"))),
         ((tufts, "#b86a2c"),), (mesa,),
         (Bend((230,), 640, CACTUS_GARDEN), Bend((-260, -180), 760, BAZAAR), Crossing("cliff", -40), Bend((250,), 620, BONES),
          Bend((-250,), 700, OASIS), Crossing("river", 0), Bend((180, 270, 200), 880, PYRAMIDS), Crossing("cliff", 90),
          Bend((-240,), 640, SUN_RING), Bend((265,), 680, MESAS), Crossing("cliff", 20), Bend((-190, -260), 740, SUN_TEMPLE)), SULTANS_PALACE),
    Land(40, ("#8c7cd4", "#6c5cb8", "#504298", "#2c2264"), ("#7468b8", "#50448e", "#382e70", "#1d1648"), ("#d8ccf4", "#b8a8e4", "#40347c"),
         ("#1d1648", "#5a78c0"), ("#221c54", "#3c3c84", "#6c8cc4"),
         ((spire,), (crystals, TEAL), (spire,), (crystals, PINK), (toadstool, BLUE)), ((rock, SLATE), (rock, SLATE), (crystals, VIOLET)),
         ((tufts, "#7cf0dc"),), (spire, SLATE),
         (Bend((-250,), 680, MINE), Crossing("cliff", -20), Bend((200, 260), 740, ROSE_CRYSTAL), Bend((-260,), 680, GLOW_LAKE),
          Crossing("river", -30), Bend((245,), 640, GLOW_CAPS), Bend((-265, -170, -230), 880, DEEP_RING), Crossing("cliff", -70),
          Bend((255,), 660, FORGE), Crossing("river", 40), Bend((-220, -250), 720, BLUE_CRYSTAL), Bend((250,), 660, HOARD)),
         CRYSTAL_HALL, GLOWING, is_cave=True),
    Land(40, ("#ffffff", "#f6f0ff", "#dcd2fa", "#9a8ad8"), ("#ece4ff", "#d0c4f6", "#b0a0ea", "#8474c8"), ("#ffe9a0", "#ffd25c", "#dc9a2c"),
         ("#6c8cf0", "#ffe4ec"), ("#4c48a4", "#8478c4", "#f0c8d8"),
         ((tree, BLOSSOM), (tree, LILAC), (cloud, *PUFF)), ((cloud, *PUFF), (bush, LILAC)), ((flowers, "#ffc0dc"), (tufts, "#b0a0ea")), (),
         (Bend((255,), 680, RAINBOW), Crossing("river", 20), Bend((-240,), 660, BALLOONS), Bend((260, 190), 760, SKY_MILL),
          Crossing("river", 50), Bend((-180, -265), 740, SKY_TEMPLE), Bend((250,), 660, MOON), Crossing("cliff", 0),
          Bend((-260, -200, -250), 860, SKY_TREE), Bend((245,), 660, SKY_RING), Crossing("river", -10), Bend((-235,), 680, STAR_TOWERS)),
         CLOUD_CASTLE, ("#c8e8ff", "#8cc4fa", "#6c9cf0", "#5a7cd8"), is_island=True),
)
