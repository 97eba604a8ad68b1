"""The playable characters: one build, many furs. Each has three things of its own: a head, clothes and a tool.

They look to the right; the level turns them towards the launcher. The first, a fox, has a head and a tail of her own.
"""
from dataclasses import dataclass, replace
from typing import Callable

from board_kit import *
from board_powers import BOLT

VIOLET = ("#a88bff", "#6b48e0", "#3f239c")
RED = ("#ff8a7a", "#e5324a", "#9c1033")
BLUE = ("#8fd4ff", "#2f86e8", "#1a4aa8")
GREEN = ("#b4ea7a", "#4aa83e", "#1f6a34")
TEAL = ("#86efdc", "#2fc4b4", "#12857f")
PINK = ("#ffc2dc", "#f774ab", "#b83a78")
ORANGE = ("#ffc27a", "#f7801e", "#b34a0c")
GOLD = ("#fff3a8", "#ffc531", "#d08a14")
NIGHT = ("#7a74b4", "#3d3768", "#1d1840")
WHITE = ("#ffffff", "#eef0fa", "#b9c2de")
BROWN = ("#e2a766", "#a5652f", "#663414")
FOX = ("#ffb648", "#fb8420", "#dc5a0c")
SOCKS = ("#8a4a52", "#5a2a3a", "#42203a")
LOOK = 12  # how far a face is turned to the right
CREAM = ("#fff4df", "#ffdcae", "#f0b47c")


@dataclass
class Hero:
    fur: tuple
    ears: Callable
    hat: Callable
    robe: tuple
    scarf: tuple
    clothes: Callable
    tool: Callable
    inner: str = "#ff9fae"  # the ears' inside
    muzzle: str = "#fffaf0"
    face: Callable = None  # markings under the eyes
    tail: str = "long"
    iris: str = "#7a5cff"
    trim: tuple = GOLD
    skull: Callable = None  # in place of the round one with its muzzle
    paws: tuple = None  # where they differ from the fur
    lashes: bool = False


# ---- ears, right side ----

def fennec(p, fur, inner):
    p.path("M58,-46 C92,-76 142,-70 160,-30 C164,-14 152,-8 142,-14 C118,-2 90,-6 68,-14 Z", linear(80, -70, 100, 0, *fur), INK, 5)
    p.path("M74,-40 C98,-58 128,-54 144,-30 C124,-20 96,-18 78,-24 Z", inner)


def pointed(p, fur, inner):
    p.path("M30,-82 C44,-118 66,-140 88,-144 C100,-116 100,-78 88,-44 Z", linear(50, -140, 80, -50, *fur), INK, 5)
    p.path("M50,-82 C58,-104 70,-118 82,-124 C88,-104 88,-80 82,-58 Z", inner)


def fox_ear(p, fur, inner):
    shape = "M24,-84 C40,-130 76,-170 112,-184 C128,-140 120,-84 90,-36 Z"
    p.path(shape, linear(60, -170, 80, -50, *fur))
    p.path("M52,-82 C62,-112 80,-136 99,-148 C106,-120 102,-90 88,-60 Z", linear(0, -148, 0, -60, "#fff4df", "#ffb9a8"))
    p.path("M69,-153 C82,-167 97,-178 112,-184 C118,-167 121,-148 120,-130 L108,-146 L100,-140 L94,-156 Z", SOCKS[1])
    p.path(shape, None, INK, 5)


def rounded(p, fur, inner):
    p.circle(74, -70, 31, linear(60, -100, 90, -40, *fur), INK, 5)
    p.circle(74, -68, 17, inner)


def tall(p, fur, inner):
    p.path("M14,-84 C14,-150 34,-206 60,-206 C88,-204 80,-130 58,-74 Z", linear(40, -200, 50, -80, *fur), INK, 5)
    p.path("M32,-92 C34,-148 46,-186 60,-186 C72,-182 66,-134 50,-88 Z", inner)


def small(p, fur, inner):
    p.circle(56, -82, 21, linear(40, -100, 70, -60, *fur), INK, 5)
    p.circle(56, -80, 10, inner)


def floppy(p, fur, inner):
    p.path("M56,-80 C96,-92 124,-58 122,-8 C120,28 100,36 88,20 C74,0 84,-30 62,-48 Z", linear(70, -80, 110, 30, *fur), INK, 5)


# ---- hats, sitting on a skull whose top is at y = -96 ----

def pointed_hat(cloth, band, token):
    def draw(p):
        p.path("M-66,-74 C-54,-128 -36,-168 10,-196 C34,-210 66,-206 78,-180 C60,-186 50,-178 46,-164 C58,-138 64,-108 66,-74 C30,-90 -30,-90 -66,-74 Z",
               linear(-50, -190, 60, -70, *cloth), INK, 5)
        p.path("M-40,-100 C-28,-140 -12,-166 14,-184 C2,-160 -10,-130 -14,-100 Z", "#ffffff", op=.22)
        p.path("M-64,-84 C-30,-101 30,-101 66,-84 L67,-66 C30,-84 -30,-84 -68,-66 Z", band[1], INK, 4)
        brim(p, cloth)
        token(p, 16, -124, 19)
        p.circle(80, -178, 12, radial(77, -182, 15, *band), INK, 4.5)
    return draw


def between_ears(hat):
    def draw(p):
        with p.at(-2, -30, .8, -5):
            hat(p)
    return draw


def brim(p, cloth):
    p.path("M-116,-56 C-110,-82 -52,-88 0,-88 C52,-88 110,-82 116,-56 C112,-46 90,-52 68,-58 C30,-68 -30,-68 -68,-58 C-90,-52 -112,-46 -116,-56 Z",
           linear(0, -88, 0, -50, *cloth), INK, 5)


def round_hat(cloth, band, extra):
    def draw(p):
        p.path("M-66,-74 C-68,-128 -44,-146 -18,-142 C-8,-136 8,-136 18,-142 C44,-146 68,-128 66,-74 C30,-90 -30,-90 -66,-74 Z",
               linear(-50, -140, 60, -70, *cloth), INK, 5)
        p.path("M-50,-96 C-50,-122 -38,-134 -24,-132 C-32,-122 -34,-110 -34,-96 Z", "#ffffff", op=.35)
        p.path("M-67,-96 C-30,-112 30,-112 67,-96 L67,-68 C30,-86 -30,-86 -67,-68 Z", linear(0, -106, 0, -70, *band), INK, 4)
        brim(p, cloth)
        extra(p)
    return draw


def plume(p):
    p.path("M44,-88 C52,-140 84,-172 116,-172 C122,-150 104,-112 56,-84 Z", linear(60, -160, 90, -90, *RED), INK, 4)
    p.stroke("M52,-90 C66,-122 86,-148 106,-162", "#ffffff", 3, .8)


def daisy(p):
    for i in range(6):
        p.circle(*polar(44, -88, 12, i * 60), 9, "#ffffff", INK, 2.5)
    p.circle(44, -88, 8, "#ff9a1f", INK, 2.5)


def pirate_hat(p):
    p.path("M-106,-62 C-112,-104 -70,-120 -48,-150 C-26,-166 26,-166 48,-150 C70,-120 112,-104 106,-62 C60,-96 -60,-96 -106,-62 Z", linear(-60, -160, 70, -70, *NIGHT), INK, 5)
    p.stroke("M-100,-76 C-50,-106 50,-106 100,-76", "#ffd24a", 5)
    for stroke, width in ((INK, 15), ("#ffffff", 8)):
        p.stroke("M-20,-112 L20,-138 M-20,-138 L20,-112", stroke, width)
    p.circle(0, -128, 15, "#ffffff", INK, 3.5)
    p.path(star(0, -127, 9, 4.5), "#ff5f6f", "#ff5f6f", 2)


def winter_cap(p):
    p.path("M-78,-70 C-70,-136 -20,-166 36,-158 C82,-152 112,-116 116,-76 C100,-92 84,-98 68,-96 C76,-84 78,-78 78,-70 Z", linear(-50, -150, 80, -70, *RED), INK, 5)
    p.path("M-52,-92 C-42,-122 -20,-138 4,-142 C-12,-128 -22,-112 -26,-92 Z", "#ffffff", op=.3)
    p.path("M-90,-66 C-92,-90 -76,-92 0,-98 C76,-92 92,-90 90,-66 C88,-50 76,-52 0,-68 C-76,-52 -88,-50 -90,-66 Z", linear(0, -98, 0, -54, *WHITE), INK, 5)
    p.circle(116, -68, 18, radial(110, -74, 24, *WHITE), INK, 4.5)


def antlers(p):
    def horn():
        for stroke, width in ((INK, 21), ("#c98a4a", 11)):
            p.stroke("M34,-84 C42,-120 64,-140 76,-176 M50,-122 C44,-136 36,-144 34,-160 M66,-148 C82,-148 96,-154 104,-168", stroke, width)
    both(p, horn)
    p.path("M-82,-52 C-70,-96 70,-96 82,-52 L70,-44 C54,-80 -54,-80 -70,-44 Z", linear(0, -90, 0, -50, *RED), INK, 4)
    both(p, lambda: p.circle(88, -34, 21, radial(82, -42, 28, *WHITE), INK, 5))


def helmet(p):
    p.path("M-4,-140 C-20,-186 34,-214 82,-186 C64,-182 60,-168 64,-152 C44,-160 22,-152 14,-132 Z", linear(0, -190, 60, -140, *RED), INK, 5)
    p.path("M-94,-40 C-100,-112 -56,-146 0,-146 C56,-146 100,-112 94,-40 L74,-46 C62,-74 -62,-74 -74,-46 Z", linear(-70, -140, 80, -40, "#ffffff", "#b9c2de", "#68739c"), INK, 5)
    p.path("M-9,-145 L9,-145 L12,-66 L0,-54 L-12,-66 Z", linear(0, -145, 0, -60, *GOLD), INK, 4)
    both(p, lambda: p.circle(78, -58, 8, "#ffd24a", INK, 3.5))


def crown(p):
    p.path("M-58,-78 L-72,-142 L-36,-118 L0,-160 L36,-118 L72,-142 L58,-78 C30,-92 -30,-92 -58,-78 Z", linear(0, -160, 0, -78, *GOLD), INK, 5)
    for x, y, colour in ((-72, -144, "#ff6f9f"), (0, -163, "#59c8ff"), (72, -144, "#ff6f9f")):
        p.circle(x, y, 9, colour, INK, 3.5)
    for x, colour in ((-32, "#59c8ff"), (0, "#ee2f45"), (32, "#59c8ff")):
        p.oval(x, -101 + abs(x) * .05, 7, 9, colour, INK, 3)


def storm_diadem(p):
    p.path("M-86,-44 C-78,-96 78,-96 86,-44 L72,-36 C56,-72 -56,-72 -72,-36 Z", linear(0, -90, 0, -40, *GOLD), INK, 4.5)
    both(p, lambda: p.path("M30,-80 L56,-118 L62,-70 Z", linear(0, -118, 0, -70, *GOLD), INK, 4.5))
    with p.at(0, -104, .95):
        p.path(BOLT, INK, INK, 12)
        p.path(BOLT, linear(0, -40, 0, 40, "#ffffff", "#7fe6ff"), "#7fe6ff", 2)


def bow(p):
    both(p, lambda: p.path("M4,-96 C24,-128 62,-132 66,-112 C70,-92 62,-70 46,-70 C28,-72 14,-84 4,-92 Z", linear(0, -126, 0, -70, *PINK), INK, 5))
    both(p, lambda: p.stroke("M18,-98 C30,-104 40,-106 50,-104", "#b83a78", 4))
    p.circle(0, -96, 14, radial(-4, -100, 20, *PINK), INK, 5)


def star_band(p):
    both(p, lambda: p.stroke("M26,-88 C30,-112 44,-124 54,-140", INK, 8))
    p.path("M-88,-46 C-78,-98 78,-98 88,-46 L74,-38 C56,-76 -56,-76 -74,-38 Z", linear(0, -90, 0, -44, *BLUE), INK, 4.5)
    for x in (-56, 56):
        p.path(star(x, -148, 22, 10.5), INK, INK, 11)
        p.path(star(x, -148, 22, 10.5), linear(0, -170, 0, -126, *GOLD), "#ffe27a", 3)


def top_hat(p):
    p.path("M-58,-76 L-66,-176 C-34,-190 34,-190 66,-176 L58,-76 C30,-90 -30,-90 -58,-76 Z", linear(-60, 0, 60, 0, *NIGHT), INK, 5)
    p.path("M-60,-104 C-30,-118 30,-118 60,-104 L58,-74 C30,-88 -30,-88 -58,-74 Z", linear(0, -112, 0, -78, *RED), INK, 4)
    p.stroke("M-48,-164 L-44,-116", "#ffffff", 7, .35)
    with p.at(44, -116, 1, 16):
        p.rect(-17, -26, 34, 48, 5, "#ffffff", INK, 4)
        with p.at(0, -2, .5):
            p.path(MARKS["Red"], "#ee2f45", "#ee2f45", 3)
    brim(p, NIGHT)


def chef_hat(p):
    p.path("M-60,-78 L-62,-112 C-104,-116 -104,-172 -58,-168 C-44,-204 44,-204 58,-168 C104,-172 104,-116 62,-112 L60,-78 Z", linear(-40, -190, 50, -80, *WHITE), INK, 5)
    p.stroke("M-24,-114 L-28,-142 M24,-114 L28,-142", "#aab4d6", 5)
    p.path("M-66,-70 L-66,-106 C-30,-118 30,-118 66,-106 L66,-70 C30,-88 -30,-88 -66,-70 Z", linear(0, -112, 0, -72, *WHITE), INK, 5)


def space_bubble(p):
    """A glass helmet; drawn over the face, so it stays thin."""
    p.circle(0, -28, 113, radial(0, -28, 113, (0, "#ffffff", 0), (.8, "#bfeeff", .08), (1, "#bfeeff", .5)), INK, 8)
    p.circle(0, -28, 112, None, "#e9fbff", 3.5)
    p.path("M-92,-44 C-88,-90 -56,-122 -12,-128 C-40,-110 -66,-84 -72,-42 C-74,-30 -92,-30 -92,-44 Z", "#ffffff", op=.65)
    p.circle(58, -100, 9, "#ffffff", op=.7)
    p.path("M-62,60 C-40,82 40,82 62,60 L70,76 C40,98 -40,98 -70,76 Z", linear(0, 60, 0, 92, *GOLD), INK, 4.5)


# ---- tokens on hats and robes ----

def gold_star(p, x, y, r):
    p.path(star(x, y, r, r * .48), "#ffe27a", INK, 8)
    p.path(star(x, y, r, r * .48), linear(0, y - r, 0, y + r, "#fffbd6", "#ffc531"), "#ffe27a", 3)


def buckle(p, x, y, r):
    p.rect(-19, -98, 38, 31, 5, None, INK, 13)
    p.rect(-19, -98, 38, 31, 5, None, "#ffd24a", 6.5)


# ---- face markings ----

def mask(colour):
    return lambda p: both(p, lambda: p.path("M10,-38 C34,-56 78,-44 88,-14 C84,8 50,14 30,6 C16,0 8,-18 10,-38 Z", colour))


def patch(colour):
    return lambda p: p.path("M12,-94 C56,-88 86,-60 87,-22 C74,2 34,8 20,-8 C10,-30 6,-70 12,-94 Z", colour)


def stripes(colour):
    def draw(p):
        p.stroke("M0,-74 L0,-52", colour, 9)
        both(p, lambda: p.stroke("M84,-22 L68,-18 M90,0 L74,0", colour, 8))
    return draw


def panda_eyes(p):
    both(p, lambda: p.oval(40, -17, 27, 33, "#4a4468", turn=-24))


def fox_skull(p, h):
    chin = ("C114,4 108,6 102,7 C105,12 109,16 113,19 C88,40 52,56 16,56 C-30,56 -84,44 -116,18 C-110,15 -105,11 -101,6 "
            "C-110,5 -118,2 -125,-4 ")
    shape = f"M0,-96 C50,-96 84,-72 92,-32 C98,-19 108,-9 122,-3 {chin}C-110,-10 -98,-18 -92,-32 C-84,-72 -50,-96 0,-96 Z"
    p.path(shape, linear(0, -90, 0, 40, *h.fur))
    p.path(f"M22,16 C34,10 38,-4 56,-10 C78,-17 100,-10 122,-3 {chin}C-96,-12 -66,-20 -40,-10 C-14,0 0,12 22,16 Z",
           linear(0, -10, 0, 56, "#ffffff", "#fffaf0", "#f6dcc4"))
    p.path("M8,-50 C12,-30 8,-14 4,0 C12,-4 26,-4 32,-1 C24,-16 18,-32 18,-50 Z", "#ffd98a", op=.55)
    p.path(shape, None, INK, 5)
    for x in (-58, 78):
        p.oval(x, 12, 14, 9, "#ff8f8f", op=.55)
    p.path("M7,3 C12,-4 32,-4 37,3 C37,12 27,18 21,18 C15,18 7,12 7,3 Z", INK)
    p.oval(18, 2, 6, 2.6, "#ffffff", op=.8)


# ---- the shared build ----

def bushy_tail(p, h):
    shape = ("M46,180 C110,200 176,168 180,104 C183,62 164,34 168,2 C128,10 92,46 90,88 C89,116 80,132 46,134 Z")
    p.path(shape, linear(100, 50, 150, 190, *h.fur))
    p.path("M168,2 C128,10 98,40 91,78 L110,68 L116,92 L134,74 L150,100 L160,80 L180,100 C182,60 164,34 168,2 Z",
           linear(0, 10, 0, 100, "#ffffff", "#fff0dc"))
    p.stroke("M150,128 C142,150 124,162 104,166 M122,118 C118,132 110,142 98,148", h.fur[2], 4)
    p.path(shape, None, INK, 5)


def tail(p, h):
    with p.at(0, 0, 1, 0, True):
        (bushy_tail if h.tail == "bushy" else plain_tail)(p, h)


def plain_tail(p, h):
    if h.tail == "round":
        p.circle(88, 156, 23, radial(80, 146, 34, *h.fur), INK, 5)
        return
    p.path("M50,168 C96,178 128,150 124,112 C122,92 100,88 94,104 C90,118 100,122 92,134 C84,146 66,146 50,146 Z",
           linear(60, 100, 110, 176, *h.fur), INK, 5)
    tip = "#ffffff" if h.tail == "long" else "#4a2a3a"
    p.path("M124,112 C122,92 100,88 94,104 C92,110 93,114 95,118 C104,108 114,114 123,124 Z", tip, INK, 4)


def scarf(p, h):
    p.path("M-56,38 C-30,58 30,58 56,38 C62,54 56,64 48,68 C20,82 -20,82 -48,68 C-56,64 -62,54 -56,38 Z", linear(0, 40, 0, 78, *h.scarf), INK, 5)


# ---- clothes: from the neck to the feet, 24 to 216 high and 96 to each side ----

def feet(p, h, boots=None, apart=30):
    for x in (8 - apart, 8 + apart):
        p.oval(x, 192, 29, 14, linear(0, 176, 0, 204, *boots or h.paws or h.fur), INK, 5)


def trousers(p, cloth, boots, h):
    feet(p, h, boots)
    for x in (-26, 34):
        p.path(f"M{x - 34},120 L{x + 34},120 L{x + 27},186 C{x + 12},193 {x - 12},193 {x - 27},186 Z", linear(x - 34, 0, x + 34, 0, *cloth), INK, 5)


def torso(p, cloth, low=148, half=70):
    p.path(f"M-46,36 C-62,78 -{half},108 -{half + 2},{low} C-40,{low + 15} 40,{low + 15} {half + 2},{low} C{half},108 62,78 46,36 Z",
           linear(-60, 40, 70, low + 10, *cloth), INK, 5)
    p.path(f"M-34,46 C-46,80 -52,106 -54,{low - 14} C-44,{low - 8} -36,{low - 6} -28,{low - 6} C-28,100 -24,70 -18,44 Z", "#ffffff", op=.16)


def belt(p, y, colour=BROWN, half=73):
    p.path(f"M-{half},{y} C-40,{y + 14} 40,{y + 14} {half},{y} L{half},{y + 15} C40,{y + 30} -40,{y + 30} -{half},{y + 15} Z", linear(0, y, 0, y + 26, *colour), INK, 4)
    p.rect(-10, y + 4, 28, 24, 6, linear(0, y, 0, y + 26, *GOLD), INK, 4)


def buttons(p, x, *heights, colour=GOLD):
    for y in heights:
        p.circle(x, y, 6.5, radial(x - 2, y - 2, 9, *colour), INK, 3)


def robe(p, h):
    feet(p, h, apart=34)
    p.path("M-46,36 C-66,96 -88,146 -84,178 C-44,196 44,196 84,178 C88,146 66,96 46,36 Z", linear(-60, 40, 70, 190, *h.robe), INK, 5)
    p.path("M-85,164 C-42,182 42,182 85,164 L84,179 C44,197 -44,197 -84,179 Z", linear(0, 164, 0, 192, *h.trim), INK, 3.5)
    p.path("M-22,42 C-30,90 -34,130 -34,172 C-12,176 12,176 34,172 C34,130 30,90 22,42 Z", "#ffffff", op=.14)
    for x, y, r in ((-54, 134, 9), (50, 112, 8), (8, 146, 10), (-22, 100, 7)):
        p.path(star(x, y, r, r * .48), h.trim[1], h.trim[1], 2)
    scarf(p, h)
    p.path("M20,70 L44,64 L52,112 L40,106 L30,116 Z", linear(0, 64, 0, 112, *h.scarf[1:]), INK, 4.5)


def hunting_coat(p, h):
    trousers(p, BROWN, SOCKS, h)
    torso(p, h.robe, 156, 74)
    p.stroke("M8,70 L8,162", INK, 4)
    buttons(p, -6, 88, 146)
    p.path("M-62,52 L66,128 L58,142 L-68,66 Z", linear(-60, 50, 60, 140, *BROWN), INK, 4)  # the quiver's strap
    belt(p, 112)
    scarf(p, h)


def captains_coat(p, h):
    trousers(p, WHITE, NIGHT, h)
    torso(p, WHITE, 140, 60)
    for x in (-1, 1):
        p.path(f"M{x * 46},36 C{x * 64},80 {x * 84},130 {x * 84},172 C{x * 66},180 {x * 48},180 {x * 34},174 C{x * 34},130 {x * 24},90 {x * 14},50 Z",
               linear(0, 40, 0, 180, *h.robe), INK, 5)
        p.stroke(f"M{x * 36},168 C{x * 36},126 {x * 27},90 {x * 18},62", GOLD[1], 5)
    buttons(p, -36, 92, 118)
    buttons(p, 38, 92, 118)
    belt(p, 126, NIGHT, 50)
    scarf(p, h)


def rags(p, h):
    feet(p, h, NIGHT, 34)
    p.path("M-46,36 C-66,96 -90,140 -88,172 L-66,186 L-52,168 L-30,192 L-10,172 L12,194 L32,172 L52,188 L66,168 L88,176 C88,140 66,96 46,36 Z",
           linear(-60, 40, 70, 190, *h.robe), INK, 5)
    p.path("M-18,44 C-30,90 -34,120 -34,160 L-10,150 L12,168 L34,152 C34,120 30,90 20,44 Z", linear(0, 44, 0, 168, *ORANGE), INK, 4)
    p.stroke("M-14,72 L18,84 M18,72 L-14,84 M-18,100 L22,112 M22,100 L-18,112", INK, 4)
    p.path("M-36,124 L-14,128 L-18,148 L-38,144 Z", linear(0, 124, 0, 148, *GREEN), INK, 3.5)
    scarf(p, h)


def overalls(p, h):
    trousers(p, h.robe, BROWN, h)
    torso(p, RED, 140, 64)
    p.stroke("M-56,70 H56 M-62,98 H62 M-36,44 V130 M36,44 V130", "#ffffff", 5, .45)
    p.path("M-40,78 H46 L52,146 C30,156 -30,156 -48,146 Z", linear(-40, 70, 50, 150, *h.robe), INK, 5)
    for x in (-32, 38):
        p.stroke(f"M{x},84 L{x * .8:.0f},40", INK, 17)
        p.stroke(f"M{x},84 L{x * .8:.0f},40", h.robe[1], 9)
    buttons(p, -32, 88)
    buttons(p, 38, 88)
    p.path("M-16,104 H24 V124 Q24,134 4,134 Q-16,134 -16,124 Z", linear(0, 104, 0, 134, *h.robe[:2]), INK, 4)


def fur_coat(p, h):
    trousers(p, h.robe, NIGHT, h)
    torso(p, h.robe, 156, 76)
    p.stroke("M5,56 V160", INK, 30)
    p.stroke("M5,56 V160", WHITE[1], 20)
    p.path("M-80,148 C-42,166 42,166 80,148 L80,166 C42,184 -42,184 -80,166 Z", linear(0, 150, 0, 180, *WHITE), INK, 4.5)
    belt(p, 106, NIGHT, 71)
    scarf(p, h)


def jumper(p, h):
    trousers(p, BROWN, RED, h)
    torso(p, h.robe, 152, 74)
    for y, half in ((92, 58), (126, 66)):
        p.stroke(f"M-{half},{y}" + "".join(f"l{half / 6:.1f},{-10 if i % 2 else 10}" for i in range(12)), "#ffffff", 6)
    for x in (-36, 4, 44):
        for turn in (0, 60, 120):
            with p.at(x, 110, 1, turn):
                p.stroke("M-9,0 H9", "#ffffff", 3.5)
    p.path("M-74,144 C-40,160 40,160 74,144 L73,158 C40,174 -40,174 -73,158 Z", linear(0, 144, 0, 174, *RED), INK, 4)
    scarf(p, h)


def armour(p, h):
    trousers(p, h.robe, h.robe, h)
    for i in range(5):
        x = -72 + 29 * i
        p.path(f"M{x},128 H{x + 30} V164 Q{x + 15},180 {x},164 Z", linear(x, 0, x + 30, 0, *(RED if i % 2 else h.robe)), INK, 4.5)
    torso(p, h.robe, 132, 68)
    p.path("M-40,48 C-52,80 -46,112 4,128 C54,112 58,80 44,48 C24,60 -20,60 -40,48 Z", linear(-40, 48, 50, 120, "#ffffff", *h.robe[:2]), INK, 4.5)
    for colour, width in ((INK, 17), (GOLD[1], 9)):
        p.stroke("M4,72 V112 M-16,88 H24", colour, width)
    both(p, lambda: p.circle(56, 56, 21, radial(50, 48, 30, "#ffffff", *h.robe[:2]), INK, 4.5))


def gown(p, h):
    feet(p, h, PINK)
    p.path("M-46,36 C-50,80 -96,130 -92,176 C-70,196 -46,180 -30,190 C-10,200 16,200 34,190 C52,180 74,196 94,176 C96,130 54,80 46,36 Z",
           linear(-60, 40, 70, 190, *h.robe), INK, 5)
    p.path("M-34,92 C-50,126 -60,150 -56,168 C-30,178 36,178 62,168 C64,150 52,126 40,92 C20,102 -14,102 -34,92 Z", linear(0, 92, 0, 176, "#ffffff", "#fff0f8"), INK, 4)
    p.stroke("M-42,140 C-16,152 24,152 50,140 M-50,156 C-20,168 28,168 58,156", h.robe[1], 5)
    p.path("M-48,84 C-20,98 24,98 52,84 L54,98 C24,114 -20,114 -50,98 Z", linear(0, 84, 0, 112, *GOLD), INK, 4)
    p.path("M-58,40 C-30,66 34,66 62,40 C70,54 64,72 48,74 C42,84 26,84 20,76 C10,86 -6,86 -12,76 C-20,84 -36,84 -42,74 C-60,72 -66,54 -58,40 Z",
           linear(0, 40, 0, 84, *WHITE), INK, 4.5)
    p.circle(4, 68, 11, radial(0, 64, 14, *RED), INK, 4)


def storm_tunic(p, h):
    trousers(p, VIOLET, GOLD, h)
    torso(p, h.robe, 150, 74)
    p.path("M-58,52 L62,136 L54,154 L-68,72 Z", linear(-60, 50, 60, 150, *VIOLET), INK, 4.5)
    with p.at(-22, 120, .62):
        p.path(BOLT, INK, INK, 12)
        p.path(BOLT, linear(0, -40, 0, 40, *GOLD[:2]), GOLD[0], 2)
    belt(p, 130, GOLD, 72)
    p.path("M-64,36 C-34,72 38,72 68,36 L78,62 C44,104 -38,104 -74,62 Z", linear(0, 40, 0, 96, *GOLD), INK, 5)
    for x, y in ((-44, 70), (-16, 82), (20, 83), (48, 71)):
        p.circle(x, y, 7, radial(x - 2, y - 2, 9, *TEAL), INK, 3)


def tutu(p, h):
    feet(p, h, VIOLET, 24)
    for x in (-16, 32):
        p.rect(x - 9, 140, 18, 44, 8, linear(x - 9, 0, x + 9, 0, *h.fur), INK, 4.5)
    for y, half, tone in ((158, 94, ("#fff4fa", "#ffd2e6")), (142, 88, (h.robe[0], h.robe[1]))):
        p.path(f"M-40,92 C-70,100 -{half},{y - 26} -{half},{y} " + "".join(f"q{half / 6:.1f},15 {half / 3:.1f},0 " for _ in range(6)) + f"C{half},{y - 26} 70,100 44,92 Z",
               linear(0, 92, 0, y + 8, *tone), INK, 4.5)
    p.path("M-44,38 C-56,70 -46,90 -42,102 C-16,114 20,114 46,102 C50,90 58,70 46,38 Z", linear(-40, 40, 50, 110, *h.robe), INK, 5)
    p.path("M-43,92 C-16,106 20,106 47,92 L45,106 C20,120 -16,120 -41,106 Z", linear(0, 92, 0, 118, *h.scarf), INK, 4)
    scarf(p, h)


def team_dress(p, h):
    feet(p, h, WHITE, 26)
    for x in (-18, 34):
        p.rect(x - 10, 132, 20, 52, 8, linear(x - 10, 0, x + 10, 0, *h.fur), INK, 4.5)
        p.rect(x - 12, 160, 24, 14, 5, "#ffffff", INK, 3.5)
    folds = [(-80, 146), (-52, 158), (-26, 148), (2, 162), (30, 148), (56, 158), (84, 146)]
    p.path("M-52,100 L" + " L".join(f"{x},{y}" for x, y in folds) + " L54,100 Z", linear(-70, 0, 74, 0, *h.robe), INK, 5)
    p.stroke("M-30,108 L-52,152 M-8,112 L-26,146 M12,112 L30,146 M32,108 L56,152", "#ffffff", 4.5, .8)
    torso(p, WHITE, 104, 54)
    p.path("M-46,62 C-20,76 22,76 50,62 L54,84 C22,98 -20,98 -52,84 Z", linear(0, 62, 0, 96, *h.robe), INK, 4)
    p.path(star(4, 82, 15, 7), INK, INK, 7)
    p.path(star(4, 82, 15, 7), GOLD[1], GOLD[0], 2)
    scarf(p, h)


def tail_coat(p, h):
    trousers(p, h.robe, h.robe, h)
    torso(p, WHITE, 146, 60)
    p.path("M-34,78 L6,140 L44,78 L48,146 C24,156 -20,156 -42,146 Z", linear(0, 78, 0, 156, *RED), INK, 4)
    for x in (-1, 1):
        p.path(f"M{x * 44},36 C{x * 62},80 {x * 78},130 {x * 80},178 L{x * 44},166 C{x * 50},130 {x * 36},100 {x * 10},120 C{x * 26},84 {x * 26},60 {x * 22},42 Z",
               linear(0, 40, 0, 180, *h.robe), INK, 5)
    buttons(p, 4, 106, 122, colour=WHITE)
    both(p, lambda: p.path("M2,54 L40,36 L40,76 Z", linear(0, 40, 0, 76, *RED), INK, 4.5), 4)
    p.circle(4, 55, 9, radial(2, 52, 12, *RED), INK, 4)


def apron(p, h):
    trousers(p, NIGHT, WHITE, h)
    torso(p, WHITE, 150, 74)
    buttons(p, -34, 74, 96, colour=RED)
    buttons(p, 40, 74, 96, colour=RED)
    p.path("M-50,104 H56 L62,168 C30,184 -26,184 -58,168 Z", linear(-50, 100, 60, 180, *RED), INK, 5)
    p.path("M-74,100 C-40,114 44,114 76,100 L76,112 C44,128 -40,128 -75,112 Z", linear(0, 100, 0, 126, *RED), INK, 4)
    p.path("M-22,136 H30 V156 Q30,168 4,168 Q-22,168 -22,156 Z", "#ffffff", INK, 4)
    scarf(p, h)


def space_suit(p, h):
    trousers(p, h.robe, ORANGE, h)
    for x in (-26, 34):
        p.rect(x - 29, 160, 58, 13, 6, linear(0, 160, 0, 173, *BLUE), INK, 3.5)
    torso(p, h.robe, 146, 76)
    p.rect(-36, 78, 80, 50, 12, linear(0, 78, 0, 128, *BLUE), INK, 4.5)
    for x, colour in ((-20, "#ff5f6f"), (4, "#ffd24a"), (28, "#6fe08a")):
        p.circle(x, 94, 8, colour, INK, 3)
    p.rect(-24, 110, 56, 9, 4, "#d8f8ff", INK, 2.5)
    p.path("M-62,36 C-34,62 38,62 66,36 L72,54 C40,84 -32,84 -68,54 Z", linear(0, 40, 0, 78, *ORANGE), INK, 5)


# ---- tools, in the raised hand at 105, 27; they end in the ring of soap at 147, -54 ----

def soap(p, x=147, y=-54, r=27):
    p.circle(x, y, r, radial(x - 7, y - 8, r + 7, (0, "#ffffff", .2), (.6, "#9fe9ff", .45), (1, "#ff9ff0", .8)), INK, 12)
    p.circle(x, y, r, None, "#ffd24a", 5.5)
    p.path(f"M{x - 16},{y - 6} C{x - 15},{y - 16} {x - 7},{y - 21} {x + 1},{y - 20} C{x - 5},{y - 15} {x - 10},{y - 11} {x - 11},{y - 4} Z", "#ffffff", op=.9)


def rod(p, colour, width=11, start="84,56"):
    for stroke, wide in ((INK, width + 8), (colour, width)):
        p.stroke(f"M{start} L132,-28", stroke, wide)


def wand(p):
    rod(p, "#e2a766", 6, "98,34")
    soap(p)


def net(p):
    rod(p, BROWN[1], 8)
    p.path("M122,-66 C110,-30 118,8 150,10 C182,6 182,-34 172,-66 Z", "#ffffffb0", INK, 4.5)
    p.stroke("M132,-56 L140,4 M150,-52 V8 M164,-56 L164,2 M118,-34 H176 M120,-12 H176", "#8fb0dc", 3)
    p.oval(147, -62, 29, 14, "#d8f0ff80", INK, 11)
    p.oval(147, -62, 29, 14, None, GOLD[1], 5)


def spyglass(p):
    with p.at(106, 26, 1, 28):
        for y, half, tall, tone in ((-26, 12, 44, BROWN), (-58, 16, 36, GOLD), (-92, 21, 38, BROWN)):
            p.rect(-half, y, 2 * half, tall, 5, linear(-half, 0, half, 0, *tone), INK, 5)
        p.rect(-25, -100, 50, 15, 6, linear(-25, 0, 25, 0, *GOLD), INK, 4.5)
        p.oval(0, -100, 20, 6, "#9fe9ff", INK, 3.5)


def broom(p):
    rod(p, BROWN[1], 9, "62,92")
    with p.at(130, -26, 1, 28):
        p.path("M-10,6 C-34,-16 -34,-50 -26,-62 L-12,-52 L0,-66 L12,-52 L26,-62 C34,-50 34,-16 10,6 Z", linear(-20, -60, 24, 6, *GOLD), INK, 5)
        p.stroke("M-14,-10 L-18,-42 M0,-10 V-48 M14,-10 L18,-42", GOLD[2], 4)
        p.rect(-16, -6, 32, 14, 6, linear(0, -6, 0, 8, *VIOLET), INK, 4)


def sunflower(p):
    for stroke, wide in ((INK, 17), (GREEN[1], 9)):
        p.stroke("M88,60 C104,24 118,6 138,-34", stroke, wide)
    p.path("M118,4 C134,-8 158,-2 164,14 C146,24 124,20 118,4 Z", linear(118, 0, 164, 20, *GREEN), INK, 4.5)
    for i in range(10):
        p.circle(*polar(144, -50, 25, i * 36), 12, GOLD[1], INK, 4)
    for i in range(10):
        p.circle(*polar(144, -50, 23, i * 36), 10, GOLD[1])
    p.circle(144, -50, 19, radial(138, -56, 28, *BROWN), INK, 4)


def candy_cane(p):
    cane = "M86,60 L124,-26 C138,-58 176,-50 170,-20"
    for stroke, wide in ((INK, 26), ("#ffffff", 17)):
        p.stroke(cane, stroke, wide)
    for x, y in ((94, 42), (104, 20), (114, -3), (125, -28), (146, -46), (168, -30)):
        p.stroke(f"M{x - 7},{y - 6} L{x + 7},{y + 4}", RED[1], 8)


def lantern(p):
    rod(p, BROWN[1], 8)
    p.stroke("M132,-28 L132,-56 L150,-62", INK, 8)
    with p.at(150, -56):
        p.circle(0, 30, 38, radial(0, 30, 38, (0, "#fff59a", .8), (1, "#fff59a", 0)))
        p.rect(-20, 6, 40, 46, 10, linear(0, 6, 0, 52, "#fffbd0", "#ffd23c", "#f7801e"), INK, 5)
        p.path("M-24,8 L0,-12 L24,8 Z", linear(0, -12, 0, 8, *RED), INK, 4.5)
        p.rect(-23, 46, 46, 11, 5, linear(0, 46, 0, 57, *RED), INK, 4)


def sword(p):
    with p.at(105, 27, 1, 26):
        p.path("M-11,-22 L-11,-96 L0,-116 L11,-96 L11,-22 Z", linear(-11, 0, 11, 0, "#ffffff", "#d4def5", "#93a2cc"), INK, 5)
        p.stroke("M0,-30 V-96", "#ffffff", 4)
        p.rect(-30, -26, 60, 13, 6, linear(0, -26, 0, -13, *GOLD), INK, 4.5)
        p.rect(-6, -14, 12, 40, 5, linear(-6, 0, 6, 0, *BROWN), INK, 4)


def sceptre(p):
    rod(p, GOLD[1], 9)
    p.circle(146, -52, 25, radial(138, -62, 38, *PINK), INK, 5)
    p.path("M134,-64 C138,-72 148,-74 154,-70 C146,-66 140,-62 138,-54 Z", "#ffffff", op=.9)
    p.path("M116,-30 L130,-42 L140,-26 L156,-28 L146,-10 L124,-12 Z", linear(0, -42, 0, -10, *GOLD), INK, 4.5)


def thunderbolt(p):
    with p.at(134, -34, .92, 24):
        p.path(BOLT, INK, INK, 22)
        p.path(BOLT, linear(0, -50, 0, 50, *GOLD), "#fff59a", 5)


def carrot(p):
    with p.at(112, 20, 1, 30):
        p.path("M-4,-88 C-26,-116 -38,-96 -20,-82 C-10,-76 10,-76 20,-82 C38,-96 26,-116 4,-88 C6,-116 -6,-116 -4,-88 Z", linear(0, -110, 0, -76, *GREEN), INK, 4.5)
        p.path("M-25,-78 C-12,-92 12,-92 25,-78 C28,-40 14,4 0,34 C-14,4 -28,-40 -25,-78 Z", linear(-20, 0, 24, 0, *ORANGE), INK, 5)
        p.stroke("M-20,-56 H-4 M20,-42 H6 M-15,-26 H0", ORANGE[2], 4.5)


def pompon(p):
    for i in range(14):
        p.circle(*polar(132, -28, 33, i * 360 / 14), 15, RED[1] if i % 2 else "#ffffff", INK, 4.5)
    for i in range(9):
        p.circle(*polar(134, -28, 19, i * 40), 14, "#ffffff" if i % 2 else RED[1])
    p.circle(128, -34, 12, RED[0])


def magic_stick(p):
    rod(p, NIGHT[2], 10)
    p.stroke("M121,-7 L132,-28", "#ffffff", 10)
    gold_star(p, 146, -54, 25)
    for x, y, r in ((174, -20, 8), (116, -74, 8)):
        p.path(star(x, y, r, r * .35, 4), "#fff59a")


def whisk(p):
    rod(p, BROWN[1], 10)
    with p.at(130, -24, 1, 26):
        for half in (27, 15):
            for stroke, wide in ((INK, 10), ("#dfe6f5", 4.5)):
                p.stroke(f"M-6,4 C-{half + 8},-20 -{half},-66 0,-66 C{half},-66 {half + 8},-20 6,4", stroke, wide)
        p.rect(-10, -4, 20, 16, 6, linear(-10, 0, 10, 0, *WHITE), INK, 4)


def space_flag(p):
    rod(p, "#d4def5", 7, "80,72")
    p.path("M134,-32 L110,-82 C130,-92 146,-72 168,-84 L180,-40 C162,-30 150,-46 134,-32 Z", linear(110, -84, 180, -30, *BLUE), INK, 5)
    p.path(star(146, -60, 14, 6.5), GOLD[1], INK, 4)


HEROES = {
    "Wizard": Hero(FOX, fox_ear, between_ears(pointed_hat(VIOLET, GOLD, gold_star)), VIOLET, TEAL, robe, wand, tail="bushy", iris="#2fc4b4",
                   skull=fox_skull, paws=SOCKS, lashes=True),
    "Explorer": Hero(("#f6dcae", "#d9ac70", "#a8763e"), pointed, round_hat(BROWN, GREEN, plume), GREEN, ORANGE, hunting_coat, net, inner="#5a2a3a", iris="#2f9a4a", tail="tipped"),
    "Pirate": Hero(("#e8e6f4", "#b9b6d0", "#84809f"), pointed, pirate_hat, RED, NIGHT, captains_coat, spyglass, face=stripes("#6f6a90"), iris="#2f86e8"),
    "Witch": Hero(("#8a84c0", "#5a5490", "#37315f"), pointed, pointed_hat(ORANGE, NIGHT, buckle), NIGHT, ORANGE, rags, broom, inner="#ff9fc0", muzzle="#cfc9f0", iris="#f7a01e"),
    "Farmer": Hero(BROWN, rounded, round_hat(GOLD, RED, daisy), BLUE, RED, overalls, sunflower, inner="#ffc9a0", muzzle="#ffe9cc", iris="#7a4a1f", tail="round"),
    "Santa": Hero(WHITE, rounded, winter_cap, RED, GREEN, fur_coat, candy_cane, inner="#ffc2d0", muzzle="#ffffff", iris="#2f86e8", tail="round", trim=WHITE),
    "Reindeer": Hero(("#f0c48a", "#c98a4a", "#8f5a28"), fennec, antlers, BLUE, RED, jumper, lantern, muzzle="#ffeeda", iris="#7a4a1f", tail="round", trim=WHITE),
    "Knight": Hero(("#ffe9a0", "#f5bd4a", "#cc8420"), rounded, helmet, ("#e6ebfb", "#98a4cc", "#58648f"), RED, armour, sword, inner="#b56a1c", iris="#b56a1c", tail="tipped"),
    "Queen": Hero(WHITE, pointed, crown, PINK, GOLD, gown, sceptre, inner="#ffb0cc", muzzle="#ffffff", iris="#b84ae0", trim=WHITE),
    "Thunder": Hero(("#ffd08a", "#f79a3a", "#c9601c"), rounded, storm_diadem, TEAL, VIOLET, storm_tunic, thunderbolt, inner="#ffe9cc", face=stripes("#5a2410"), iris="#12a0b0"),
    "Bunny": Hero(("#fff8ff", "#f7e0f2", "#d4acd0"), tall, bow, PINK, VIOLET, tutu, carrot, muzzle="#ffffff", iris="#e0437c", tail="round", trim=WHITE),
    "Cheer": Hero(CREAM, floppy, star_band, BLUE, RED, team_dress, pompon, face=patch("#c98a4a"), iris="#2f86e8", trim=WHITE),
    "Magician": Hero(("#c9cbe0", "#9094b4", "#5f6385"), rounded, top_hat, NIGHT, RED, tail_coat, magic_stick, inner="#e6e9f2", face=mask("#4a4a6a"), iris="#2fc4b4", tail="tipped"),
    "Chef": Hero(WHITE, rounded, chef_hat, ("#fff4e8", "#ffd9c0", "#dba284"), RED, apron, whisk, inner="#6a648a", face=panda_eyes, iris="#7a4a1f", tail="round", trim=RED),
    "Astronaut": Hero(("#ffe0ea", "#f9a8c0", "#d06f92"), small, space_bubble, ("#ffffff", "#d4def5", "#93a2cc"), BLUE, space_suit, space_flag, muzzle="#fff4f8", iris="#12a0b0", trim=ORANGE),
}


def paw(p, h):
    """The free arm."""
    p.circle(-80, 122, 15, linear(0, 106, 0, 138, *h.paws or h.fur), INK, 4.5)
    p.path("M-40,52 C-62,54 -86,78 -98,102 C-90,116 -72,124 -56,122 C-44,106 -32,84 -30,66 Z", linear(-80, 56, -50, 122, *h.robe), INK, 5)
    p.path("M-99,101 C-90,116 -72,125 -55,123 L-50,114 C-66,115 -85,106 -94,92 Z", h.trim[1], INK, 3.5)


def arm(p, h):
    """With the tool in its hand."""
    h.tool(p)
    p.path("M40,52 C58,44 78,34 92,22 C104,26 112,40 108,52 C92,72 70,88 46,92 C32,84 30,62 40,52 Z", linear(50, 30, 80, 92, *h.robe), INK, 5)
    p.path("M88,20 C100,22 112,40 109,54 L101,59 C102,44 94,30 81,27 Z", h.trim[1], INK, 3.5)
    p.circle(105, 27, 15, linear(0, 12, 0, 42, *h.paws or h.fur), INK, 4.5)
    p.stroke("M100,19 C106,19 112,21 115,25", INK, 3)


def round_skull(p, h):
    p.path("M0,-96 C52,-96 88,-66 90,-24 C104,-12 98,-2 88,2 C94,14 84,20 76,20 C58,46 30,54 0,54 C-30,54 -58,44 -76,20 "
           "C-84,20 -94,14 -88,2 C-98,-2 -104,-12 -90,-24 C-88,-66 -52,-96 0,-96 Z", linear(0, -90, 0, 50, *h.fur), INK, 5)
    if h.face:
        with p.at(7, 0, .93):
            h.face(p)
    p.oval(LOOK + 3, 21, 38, 26, h.muzzle)
    for x in (-52, 68):
        p.oval(x, 10, 13, 9, "#ff8f8f", op=.55)
    p.path("M9,6 C13,2 23,2 27,6 C27,12 21,16 18,17 C15,16 9,12 9,6 Z", "#7a2a4a", INK, 2.5)


def head(p, h):
    both(p, lambda: h.ears(p, h.fur, h.inner))
    (h.skull or round_skull)(p, h)
    h.hat(p)


# ---- faces: the same on every character, but for the colour of the eyes ----

def both_eyes(p, draw):
    both(p, draw, LOOK, -6)


def eyeballs(p, iris):
    for x in (LOOK - 38, LOOK + 38):
        p.oval(x, -26, 19, 23, "#ffffff", INK, 3.5)
        p.oval(x + 3, -25, 15, 19.5, linear(0, -36, 0, -6, INK, iris))
        p.oval(x + 4, -27, 9.5, 12.5, INK)
        p.oval(x - 2, -34, 6, 7, "#ffffff")
        p.circle(x + 10, -17, 3, "#ffffff")


def eyes_open(p, h):
    eyeballs(p, h.iris)
    both_eyes(p, lambda: p.stroke("M21,-29 C26,-47 50,-47 56,-27" + (" L64,-31 M53,-35 L60,-41" if h.lashes else ""), INK, 5))
    both_eyes(p, lambda: p.stroke("M27,-54 C33,-58 42,-58 48,-55", INK, 4))


def eyes_closed(p):
    both_eyes(p, lambda: p.stroke("M20,-20 C26,-6 50,-6 56,-20", INK, 6))
    both_eyes(p, lambda: p.stroke("M26,-46 C32,-50 44,-50 50,-46", INK, 4))


def eyes_happy(p):
    both_eyes(p, lambda: p.stroke("M20,-12 C25,-36 51,-36 56,-12", INK, 7))
    both_eyes(p, lambda: p.stroke("M27,-52 C33,-57 42,-57 48,-53", INK, 4))


def eyes_sad(p):
    def one():
        p.path("M20,-34 C32,-36 48,-30 57,-18 C58,10 14,10 20,-34 Z", linear(0, -26, 0, 4, INK, "#4a62b8"), INK, 4)
        p.path("M20,-6 C30,-1 46,-1 57,-8 C60,8 22,12 20,-6 Z", "#bfeeff", "#59b8f0", 2)
        p.stroke("M20,-52 C30,-48 44,-44 56,-36", INK, 4.5)
    both_eyes(p, one)
    for x in (LOOK - 40, LOOK + 34):
        p.circle(x, -28, 6, "#ffffff")
        p.circle(x + 10, -18, 3, "#ffffff")


def mouth_smile(p):
    p.stroke("M19,17 L19,23 M-2,22 C3,32 15,31 19,23 C23,31 34,31 38,22", INK, 4)


def mouth_open(p, half=11, depth=18):
    with p.at(18, 24):
        p.path(f"M{-half},0 Q0,4 {half},0 C{half},{depth * 1.3:.0f} {-half},{depth * 1.3:.0f} {-half},0 Z", "#8a1c44", INK, 4)
        p.oval(0, depth * .7, half * .52, depth * .2, "#ff8f9f")


def mouth_sad(p):
    p.stroke("M19,17 L19,25 M4,37 C8,25 29,25 33,37", INK, 4)


FACES = {"eyesClosed": eyes_closed, "eyesHappy": eyes_happy, "eyesSad": eyes_sad, "mouthOpen": mouth_open,
         "mouthWide": lambda p: mouth_open(p, 20, 25), "mouthSad": mouth_sad}


def portrait(h):
    """Head and shoulders in a frame."""
    p = sheet(160, 160)
    p.rect(3, 3, 154, 154, 26, "#6b3a05")
    p.rect(5.5, 5.5, 149, 149, 24, linear(0, 5, 0, 155, *GOLD))
    p.rect(11, 11, 138, 138, 19, radial(80, 90, 96, "#ffffff", h.scarf[0], h.scarf[1]))
    p.path("M28,149 C30,134 52,128 80,128 C108,128 130,134 132,149 Z", linear(0, 128, 0, 149, *h.robe[:2]), INK, 2.5)
    with p.at(80, 112, .46):
        for draw in (scarf, head, eyes_open):
            draw(p, h)
        mouth_smile(p)
    return p


def pictures():
    """The characters as items and as choices, in the order of their table."""
    for number, hero in enumerate(HEROES.values()):
        yield portrait(hero).named("Icons", f"CI_{number + 1}")
        yield portrait(hero).named("bundles/chooseicon/ChooseIcon", "ChooseIcon" + (f"_{number}" if number else ""))
    party = replace(HEROES["Wizard"], hat=between_ears(pointed_hat(PINK, GOLD, gold_star)))
    p = sheet(344, 500, -172, -220)  # as every head
    head(p, party)
    yield p.named("Board", "Party_head")
    for name, draw in FACES.items():
        p = sheet(176, 152, -88, -98)
        draw(p)
        yield p.named("Board", f"Hero_{name}")


def figures():
    def part(name, x, y, w, half_h, draw, hero):
        return Part(name, x, y, w, half_h, lambda p: draw(p, hero))

    return {name: (188, 220, [
        part("tail", -60, 158, 128, 162, tail, hero), part("body", 0, 120, 96, 96, hero.clothes, hero),
        part("head", 0, 30, 172, 250, head, hero), part("eyesOpen", 0, -22, 88, 48, eyes_open, hero),
        Part("mouth", 0, -22, 48, 64, mouth_smile), part("paw", -44, 64, 62, 80, paw, hero),
        part("arm", 50, 66, 136, 156, arm, hero)])
        for name, hero in HEROES.items()}
