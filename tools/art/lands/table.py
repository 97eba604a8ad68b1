"""The map's seven lands and the dungeons' three islands: their colours, what grows in them, and the road from landmark to landmark."""
from collections import namedtuple
from dataclasses import dataclass

from lands.ground import CloudIslands, Islands, Plain
from lands.islands import *
from lands.places import *

# The road swings out to a side, and the landmark stands on the other. Lengths count against each other. The levels about
# it have it behind them, in one of vistas.VIEWS; the first five of a land have the land's own goal.
Bend = namedtuple("Bend", "side shape length landmark view", defaults=("",))
LEFT, RIGHT = -1, 1
# The shapes of bends, by their corners: how far out, and at which part of the length.
BOW = ((200, .22), (275, .5), (200, .78))
LOOP = ((280, .13), (280, .87))
EARLY = ((310, .12), (230, .55), (110, .92))
LATE = ((100, .1), (210, .5), (320, .88))
WAVE = ((300, .14), (130, .5), (300, .86))
LANE = ((165, .12), (165, .88))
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
    view: str = "left"  # what frames the backdrop, by vistas.VIEWS; neighbours differ
    water: tuple = WATER
    terrain: type = Plain
    grove_size: tuple = (5, 8)
    is_cave: bool = False
    afloat: tuple = ()  # what stands in the straits between islands
    name: str = ""  # an island's, by which it is saved; its bundle is called so in lower case
    scenery: str = ""  # an island's backdrop in the bundle "battlescene"

    @property
    def is_island(self):
        return self.terrain is not Plain


EARTH = ("#e8b070", "#c5803f", "#96562a", "#5d3416")

LANDS = (
    Land(20, ("#c8f078", "#9cdc58", "#6cbe42", "#3c8a30"), EARTH, ("#fff0c4", "#f0d094", "#cf9a54"),
         ("#3fb0f5", "#e6faf0"), ("#3c62b0", "#5f9ad0", "#c4e4e0"),
         ((tree,), (tree,), (tree, BLOSSOM), (fruit_tree,)), ((bush,), (bush,), (rock,)), ((flowers,), (tufts,), (flowers, "#ffd0e4")), (),
         (Bend(RIGHT, EARLY, 640, HOME), Bend(LEFT, LOOP, 760, MILL, "right"), Crossing("river", -20), Bend(RIGHT, BOW, 640, ORCHARD, "hill"),
          Crossing("cliff", 60), Bend(LEFT, LATE, 720, DUCK_POND, "gate")), WIZARDS_TOWER),
    Land(20, ("#94dc78", "#62b862", "#3f9658", "#1f6444"), EARTH, ("#f4dcae", "#dcb67e", "#9a6a3c"),
         ("#3fb4dc", "#f0fad0"), ("#24566c", "#458c8c", "#b8dcb0"),
         ((pine,), (tree, FIR), (pine,), (tree, AMBER)), ((toadstool,), (bush, FIR), (bush, FIR)), ((tufts, FIR[2]), (flowers, "#d8e4ff")),
         (pine, FIR),
         (Bend(LEFT, LOOP, 680, MUSHROOM_TOWN), Crossing("cliff", -30), Bend(RIGHT, LATE, 740, FOREST_RING, "right"),
          Bend(LEFT, WAVE, 660, CAMP, "gate"), Crossing("river", 10), Bend(RIGHT, BOW, 700, FAIRY_POND, "left")), TREE_HOUSE, "roof"),
    Land(20, ("#fff4cc", "#ffe4a0", "#f5ca7c", "#c8924a"), SANDSTONE, ("#e8b47a", "#cf9458", "#96602e"),
         ("#2fa8f5", "#e0faff"), ("#3a5cb0", "#5aa4cc", "#f0e0c8"),
         ((palm,),), ((bush,), (rock,)), ((shellfish,), (starfish,), (tufts, "#b8a850")), (),
         (Bend(RIGHT, LATE, 740, BEACH), Crossing("river", 30), Bend(LEFT, LOOP, 640, SANDCASTLE, "right"),
          Bend(RIGHT, EARLY, 760, LAGOON, "gate"), Crossing("river", 0), Bend(LEFT, BOW, 640, PEARL, "hill")),
         LIGHTHOUSE, "water", terrain=Islands, grove_size=(2, 3)),
    Land(20, ("#ffffff", "#e8f2ff", "#c0d6f6", "#7c9cd4"), ICE, ("#c4d4f0", "#a8bce4", "#7c94cc"),
         ("#4a9cf0", "#ffeef0"), ("#34489c", "#6484c4", "#dcd4ec"),
         ((pine, FROST, True),), ((rock, ICE), (crystals,), (rock,)), ((tufts, "#8fb0dc"),), (mountain, SLATE),
         (Bend(LEFT, EARLY, 720, CHALETS), Bend(RIGHT, LOOP, 680, RINK, "left"), Crossing("cliff", 40), Bend(LEFT, LANE, 640, IGLOOS, "hill"),
          Crossing("cliff", -50), Bend(RIGHT, LOOP, 720, PEAK, "water")), ICE_PALACE, "gate"),
    Land(40, ("#ffe29a", "#fbc470", "#eca050", "#b86a2c"), ("#ffb078", "#e07c48", "#b0502e", "#6e2c1a"), ("#fff6dc", "#f2dcae", "#c8803c"),
         ("#48b0ec", "#fff0c0"), ("#5a4c9c", "#a87c9c", "#f4cc9c"),
         ((cactus,), (spire, SANDSTONE), (palm,)), ((rock, SANDSTONE), (bush, ("#e4e890", "#b0bc58", "#7c8c3c", "#4c5824"))),
         ((tufts, "#b86a2c"),), (mesa,),
         (Bend(RIGHT, LANE, 640, CACTUS_GARDEN), Bend(LEFT, LOOP, 760, BAZAAR, "left"), Crossing("cliff", -40),
          Bend(RIGHT, BOW, 620, BONES, "gate"), Bend(LEFT, LATE, 700, OASIS, "water"), Crossing("river", 0),
          Bend(RIGHT, WAVE, 880, PYRAMIDS, "gate"), Crossing("cliff", 90), Bend(LEFT, EARLY, 640, SUN_RING, "right"),
          Bend(RIGHT, LOOP, 680, MESAS, "hill"), Crossing("cliff", 20), Bend(LEFT, BOW, 740, SUN_TEMPLE, "left")), SULTANS_PALACE, "right",
         grove_size=(2, 4)),
    Land(40, ("#8c7cd4", "#6c5cb8", "#504298", "#2c2264"), ("#7468b8", "#50448e", "#382e70", "#1d1648"), ("#d8ccf4", "#b8a8e4", "#40347c"),
         ("#1d1648", "#5a78c0"), ("#221c54", "#3c3c84", "#6c8cc4"),
         ((spire,), (crystals, TEAL), (spire,), (crystals, PINK), (toadstool, BLUE)), ((rock, SLATE), (rock, SLATE), (crystals, VIOLET)),
         ((tufts, "#7cf0dc"),), (spire, SLATE),
         (Bend(LEFT, BOW, 680, MINE), Crossing("cliff", -20), Bend(RIGHT, LOOP, 740, ROSE_CRYSTAL, "right"),
          Bend(LEFT, EARLY, 680, GLOW_CAPS, "gate"), Crossing("river", -30), Bend(RIGHT, LATE, 640, GLOW_LAKE, "left"),
          Bend(LEFT, WAVE, 880, DEEP_RING, "hill"), Crossing("cliff", -70), Bend(RIGHT, BOW, 660, FORGE, "right"), Crossing("river", 40),
          Bend(LEFT, LANE, 720, BLUE_CRYSTAL, "water"), Bend(RIGHT, LOOP, 660, HOARD, "left")),
         CRYSTAL_HALL, "water", GLOWING, grove_size=(3, 5), is_cave=True),
    Land(40, ("#ffffff", "#f3ecff", "#dcd2fa", "#9a8ad8"), ("#ece4ff", "#d0c4f6", "#b0a0ea", "#8474c8"), ("#ffe9a0", "#ffd25c", "#dc9a2c"),
         ("#6c8cf0", "#ffe4ec"), ("#4468b8", "#8c9cd8", "#f4ccdc"),
         ((tree, BLOSSOM), (tree, LILAC)), ((bush, BLOSSOM), (bush, LILAC)), ((flowers, "#ffc0dc"), (tufts, "#b0a0ea")), (),
         (Bend(RIGHT, LOOP, 680, RAINBOW), Crossing("river", 20), Bend(LEFT, BOW, 660, BALLOONS, "gate"),
          Bend(RIGHT, LATE, 760, SKY_MILL, "right"), Crossing("river", 50), Bend(LEFT, EARLY, 740, SKY_TEMPLE, "water"),
          Bend(RIGHT, LOOP, 660, MOON, "left"), Crossing("river", 0), Bend(LEFT, WAVE, 860, SKY_TREE, "right"),
          Bend(RIGHT, LANE, 660, SKY_RING, "hill"), Crossing("river", -10), Bend(LEFT, BOW, 680, STAR_TOWERS, "gate")),
         CLOUD_CASTLE, "left", ("#c8e8ff", "#8cc4fa", "#6c9cf0", "#5a7cd8"), CloudIslands, (2, 3)),
)

ISLANDS = (
    Land(15, MOSS, ("#a8b4bc", "#74848f", "#52606f", "#2c3848"), ("#efe8d8", "#cfc8ba", "#74808a"),
         ("#4f7890", "#dceae4"), ("#2c4658", "#56808c", "#b4d0cc"),
         ((pine, PINES), (pine, PINES), (mast,)), ((rock,), (bush, MOSS), (rock,)), ((tufts, "#4f8a86"), (flowers, "#e4f4ff")), (),
         (Bend(RIGHT, BOW, 640, WRECK), Bend(LEFT, EARLY, 700, HARBOUR, "left"), Crossing("river", -10), Bend(RIGHT, LATE, 640, RUNES, "hill")),
         GALLEON, "water", ("#c4dcdc", "#7ba6b4", "#5a8aa0", "#365c74"), Islands, (2, 4), afloat=((mast,), (mast,)), name="DungeonMunarvagr",
         scenery="BattleScene19"),
    Land(15, ("#e8907c", "#c45c5a", "#963a4c", "#4c142c"), ("#c8605c", "#8c3348", "#5c1e38", "#2c0a20"), ("#fff0b8", "#f8d27a", "#a8542c"),
         ("#7c1c44", "#ffc46c"), ("#4c1c44", "#94405c", "#e8a070"),
         ((spire, BASALT), (ember_tree,), (spire, BASALT)), ((rock, BASALT), (embers,)), ((tufts, "#7c2440"), (flowers, "#ffd868")), (volcano,),
         (Bend(LEFT, LATE, 640, NESTS), Crossing("river", 0), Bend(RIGHT, BOW, 700, VOLCANO, "right"), Crossing("cliff", 30), Bend(LEFT, BOW, 640, REMAINS, "left")),
         DRAGONS_LAIR, "gate", LAVA, grove_size=(3, 5), name="Dungeon", scenery="BattleScene_dungeon1"),
    Land(15, ("#fff0f0", "#ffd4dc", "#f4a4bc", "#b0587c"), ("#ffd0d8", "#f098b0", "#c4688c", "#7c3058"), ("#fffaf0", "#ffe8cc", "#d8808c"),
         ("#2ca8b8", "#ffe8e4"), ("#1c5c74", "#3c94a0", "#c8dcd4"),
         ((coral,), (coral, VIOLET), (palm,), (fan_coral,)), ((rock,), (fan_coral, VIOLET)), ((shellfish,), (starfish,), (tufts, "#e07c9c")), (),
         (Bend(LEFT, BOW, 600, REEF), Crossing("river", 20), Bend(RIGHT, BOW, 640, TEMPLE, "right"), Crossing("river", -20), Bend(LEFT, BOW, 640, TENTACLES, "hill")),
         KRAKEN, "water", ("#b4fcec", "#3cd0c8", "#18a0ac", "#0c5c70"), Islands, (2, 3), afloat=((tentacle,), (sunken_column,)), 
         name="DungeonCracken", scenery="BattleScene_dungeon2"),
)
