"""The landmarks that the road winds around: groups of things, about 460 wide and 420 high, with their foot at 0,0."""
from lands.buildings import *
from lands.nature import *

RED, BLUE, TEAL, PINK, VIOLET, ORANGE, WHITE = (RAMP[n] for n in "red blue teal pink violet orange white".split())
GLOWING = ("#d8fff4", "#46e8d8", "#1c9ab8", "#12507c")
LAVA = ("#fff59a", "#ffab30", "#f2542f", "#8a1c20")
MARBLE = ("#ffffff", "#f4f0ff", "#c4b8ee", "#62509e")


def group(*members):
    """Each member is what `put` takes; the far ones come first."""
    def draw(p):
        for member in members:
            put(p, *member)
    return draw


def stone_ring(gem_tone, tone):
    return group((menhir, -90, -130, .9, tone), (menhir, 90, -130, .9, tone), (menhir, -180, -50, 1.05, tone),
                 (menhir, 180, -50, 1.05, tone), (gem, 0, -20, 1.35, gem_tone, tone), (rock, -110, 44, .8, tone), (rock, 116, 46, .7, tone))


def crystal_hill(tone, other):
    return group((glow, 0, 0, 1, 0, -130, 270, tone[0]), (crystals, 0, -20, 2.9, tone), (crystals, -140, 26, 1.3, other),
                 (crystals, 136, 36, 1, other), (rock, 20, 44, .9, SLATE))


HOME = group((tree, -150, -70, 1.3, BLOSSOM), (cottage, 10, -30, 1.55, "violet"), (fence, -110, 46, 1), (pot, 150, 56, .72), (flowers, 10, 60, 1))
MILL = group((tree, -140, -100, 1.1), (windmill, 30, -76, 1.25), (bush, 150, -66, 1), (field, -10, 14, 1.05))
DUCK_POND = group((tree, -130, -150, 1.25), (tree, -20, -190, 1, BLOSSOM), (pond, 0, -40, 1), (lily, -120, -10, 1), (lily, 130, -70, .8),
                  (duck, 10, -50, 1.3), (duck, -52, -66, .8), (rock, 170, 50, .8))
ORCHARD = group((fruit_tree, -70, -170, 1.15), (fruit_tree, 100, -150, 1.1), (fruit_tree, -160, -50, 1.25), (tent, 50, 20, 1.15, ORANGE),
                (fence, -140, 56, .8))
WIZARDS_TOWER = group((foot, 0, 0, 1, 200), (tree, -230, -20, 1.2, BLOSSOM), (tree, 240, -20, 1.1), (tower, -110, -10, 1, BLUE, PLASTER, 150),
                      (tower, 110, -10, .9, RED, PLASTER, 130), (tower, 0, 10, 1.45, VIOLET, PLASTER, 210),
                      (arch, 0, 22, 1, 0, 0, 34, 96, WOOD[1], WOOD[3]), (pot, -170, 60, .6, BLUE), (pot, 170, 60, .6, RED))

MUSHROOM_TOWN = group((toadstool, 150, -110, 1.4, ORANGE), (mushroom_house, -30, -40, 1.65), (mushroom_house, 150, 50, .8), (toadstool, -170, 44, .6))
FOREST_RING = stone_ring(VIOLET, STONE)
CAMP = group((pine, -150, -130, 1.3), (tent, 20, -70, 1.4, TEAL), (pot, -120, 50, .85), (rock, 130, 40, .8))
FAIRY_POND = group((toadstool, -110, -130, 1.9, VIOLET), (toadstool, 50, -160, 1.2, BLUE), (pond, 0, -30, .95, GLOWING, "#a8d080"),
                   (lily, -70, -10, 1.1), (lily, 100, -50, .9), (toadstool, 180, 50, .6, PINK))
TREE_HOUSE = group((great_tree, 0, 0, 1.3), (toadstool, -220, 40, .9), (toadstool, 220, 44, .7, ORANGE))

BEACH = group((palm, -170, -110, 1.5), (parasol, 60, -80, 1.4), (parasol, -90, 40, 1.05), (bubble, 0, 0, 1, "Red", 110, 20, 28))
SANDCASTLE = group((sandcastle, 0, -10, 1.6), (starfish, -150, 60, 1.3), (shellfish, 140, 60, 1.2))
LAGOON = group((palm, -190, -130, 1.3), (pond, 0, -60, 1.05, WATER, "#fff8e0"), (boat, 10, -60, 1.9), (rock, 170, 40, .9))
PEARL = group((rock, -140, -60, 1.4), (crystals, 150, -50, 1.1, RED), (clam, 0, 0, 1.35), (starfish, -150, 50, 1.1))
LIGHTHOUSE = group((palm, -250, -10, 1.3), (cottage, 170, -10, .95, "blue"), (glow, 0, 0, 1, 0, -420, 190, "#fff59a", .9),
                   (lighthouse, 0, 10, 1.65), (rock, -150, 40, 1))

CHALETS = group((pine, -170, -120, 1.3, FROST, True), (cottage, 100, -130, 1, "blue", True), (cottage, -40, 10, 1.4, "red", True),
                (pine, 170, 40, .9, FROST, True))
RINK = group((pine, 120, -160, 1.2, FROST, True), (pond, 0, -40, 1, ICE, "#ffffff"), (snowman, -110, -110, 1.4), (snowman, 160, 50, .8))
IGLOOS = group((crystals, -150, -110, 1.4), (igloo, 110, -130, .9), (igloo, -30, 10, 1.45), (pot, 170, 56, .6, RED))
PEAK = group((mountain, 0, -20, 1.1, SLATE), (pine, -150, 40, .9, FROST, True), (pine, -70, 60, .7, FROST, True), (crystals, 140, 46, .9))
ICE_PALACE = group((castle, 0, 0, 1.15, BLUE, ICE), (crystals, -290, 30, 1.1), (crystals, 290, 30, .9))

OASIS = group((palm, -150, -130, 1.6), (palm, 60, -160, 1.25), (pond, 0, -40, .95, WATER, "#b4dc6a"), (bush, 160, 40, 1), (bush, -170, 30, .8))
PYRAMIDS = group((pyramid, 110, -130, .7), (pyramid, -20, 0, 1.1), (cactus, 180, 60, .6))
BAZAAR = group((tent, 100, -130, 1.05, TEAL), (tent, -70, -10, 1.35), (pot, 140, 50, .7, BLUE))
MESAS = group((mesa, 90, -110, .8), (mesa, -50, 0, 1.15), (cactus, 160, 50, .8))
BONES = group((rock, -110, -110, 1.5, SANDSTONE), (cactus, 110, -130, 1.1), (bones, 0, 0, 1.1))
SUN_TEMPLE = group((palm, -200, -70, 1.3), (temple, 0, -10, 1.15), (column, 190, 60, .7, SANDSTONE, 80))
CACTUS_GARDEN = group((cactus, 0, -50, 2), (cactus, -150, 10, 1.15), (cactus, 140, 30, .9), (rock, -30, 44, .9, SANDSTONE))
SUN_RING = stone_ring(ORANGE, SANDSTONE)
SULTANS_PALACE = group((palm, -340, 0, 1.3), (palm, 290, 0, 1.2), (castle, 0, 0, 1.15, TEAL, PLASTER, True))

MINE = group((mine, 0, -40, 1.1), (crystals, -170, 0, .9, PINK), (cart, 140, 60, .9))
GLOW_LAKE = group((glow, 0, 0, 1, 0, -40, 300, GLOWING[1], .5), (spire, -130, -130, 1.3), (crystals, 90, -150, 1.2, TEAL),
                  (pond, 0, -40, 1, GLOWING, SLATE[0]), (crystals, 40, -20, 1, GLOWING), (toadstool, -150, 40, 1, BLUE))
ROSE_CRYSTAL, BLUE_CRYSTAL = crystal_hill(PINK, ICE), crystal_hill(BLUE, GOLD)
GLOW_CAPS = group((glow, 0, 0, 1, 0, -140, 280, TEAL[0], .5), (toadstool, 10, -40, 2.5, TEAL), (toadstool, -150, 30, 1.2, PINK), (toadstool, 140, 44, .9, BLUE))
HOARD = group((column, -150, -90, 1.2, SLATE), (column, 150, -90, 1.2, SLATE, 120), (hoard, 0, 0, 1.2))
FORGE = group((glow, 0, 0, 1, 0, -40, 300, LAVA[1], .55), (spire, 140, -130, 1.2), (pond, 0, -30, .95, LAVA, SLATE[2]), (pot, -20, -30, 1.35, RAMP["dark"]))
DEEP_RING = stone_ring(PINK, SLATE)
CRYSTAL_HALL = group((glow, 0, 0, 1, 0, -200, 420, PINK[0], .6), (crystals, -200, -20, 2.4, VIOLET), (crystals, 200, -20, 2.2, TEAL),
                     (crystals, 0, -90, 3.2, PINK), (temple, 0, 10, 1.1, MARBLE, VIOLET))

PUFF = "#d8d0f8", "#9a8ad8"
RAINBOW = group((rainbow, 0, -10, 1.05), (pot, 0, 30, .8, BLUE))
BALLOONS = group((balloon, 130, -110, .75, TEAL), (balloon, -50, 40, 1.2))
SKY_MILL = group((tree, -140, -40, 1.1, LILAC), (windmill, 30, -10, 1.4), (cloud, -80, 34, 1, *PUFF), (cloud, 120, 40, .8, *PUFF))
MOON = group((moon, 0, 0, 1.3), (cloud, -70, 20, 1.2, *PUFF), (cloud, 110, 36, .9, *PUFF))
SKY_TEMPLE = group((temple, 0, -10, 1.15, MARBLE, PINK), (cloud, -160, 30, .7, *PUFF), (cloud, 160, 34, .6, *PUFF))
SKY_TREE = group((great_tree, 0, 30, .98, BLOSSOM), (cloud, 130, 50, .6, *PUFF))
STAR_TOWERS = group((tower, 100, -50, 1, GOLD, MARBLE, 130, True), (tower, -40, 0, 1.25, BLUE, MARBLE, 190, True), (cloud, 20, 36, 1.2, *PUFF))
SKY_RING = stone_ring(GOLD, MARBLE)
CLOUD_CASTLE = group((rainbow, 0, -60, 2), (castle, 0, 0, 1.15, PINK, MARBLE), (cloud, -240, 36, 1.1, *PUFF), (cloud, 240, 36, 1.1, *PUFF))
