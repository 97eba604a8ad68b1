"""The chests that open in a colour of the giver's choice: the parts that the kit lacks, and their skeletons."""
from pen import Record
from ui_kit import chest_parts


def skeleton(name, skins, animations):
    def slot(name, bone, y, part):
        return {"name": name, "bone": bone, "y": y, "picture": "-",
                "pictures": {skin: f"UI/Chests/{skin}_{part}" for skin in skins}}
    return Record("Skeletons", name + ".SkeletonData", {
        "bones": [{"name": "ground", "y": -180}, {"name": "chest", "parent": "ground"},
                  {"name": "lid", "parent": "chest", "y": 190}, {"name": "light", "parent": "ground", "y": 230}],
        "slots": [{"name": "shadow", "bone": "ground", "picture": "-", "pictures": {"on": "UI/Chests/Shadow"}},
                  {"name": "rays", "bone": "light", "picture": "-", "color": "#ffe98a", "pictures": {"on": "UI/Rays"}},
                  slot("back", "lid", 100, "open"), slot("body", "chest", 100, "body"), slot("lid", "lid", 55, "lid")],
        "animations": animations})


def opening(at, skin=None, rays=True):
    """It trembles, squats and springs open at that second. Without a skin only the light is seen."""
    def keys(*pairs):
        return " ".join(f"{at + delay:.3g}:{value}" for delay, value in pairs)
    shakes = [(-.3 - .12 * i, (-1) ** i * max(2, 8 - i // 2)) for i in reversed(range(int((at - .4) / .12)))]
    slots = {"rays": {"picture": "0:- " + keys((0, "on"))}} if rays else {}
    if skin:
        slots |= {"shadow": {"picture": "0:on"}, "body": {"picture": f"0:{skin}"},
                  "lid": {"picture": f"0:{skin} " + keys((0, "-"))}, "back": {"picture": "0:- " + keys((0, skin))}}
    return {"seconds": round(at + .6, 3), "mix": 0, "slots": slots, "bones": {
        "chest": {"angle": "0:0 " + keys(*shakes, (-.16, 0)),
                  "scaleY": "0:1 " + keys((-.25, 1), (-.08, .8), (.04, 1.16), (.2, .95), (.4, 1)),
                  "y": "0:0 " + keys((-.04, "0!"), (.1, 40), (.26, "0!"))},
        "lid": {"scaleY": "0:1 " + keys((-.02, "1!"), (0, "0.6!"), (.12, 1.12), (.3, 1))},
        "light": {"scale": "0:0 " + keys((0, "0!"), (.2, 1.5), (.6, 1.3))}}}


def pictures():
    for skin in ("Yellow", "Teal"):
        yield from chest_parts(skin)
    skins = {"red": "Red", "yellow": "Yellow", "cyan": "Teal", "green": "Green", "blue": "Blue",
             "violet": "Violet"}
    yield skeleton("SignInChest", skins.values(), {name: opening(.33, skin) for name, skin in skins.items()})
