"""What grows as ornaments are hung on it: the skeleton of the tree and of the wreath. Each prize hangs one more, in an
animation of its own that shows all that hung there before: "01_1", "01_2" and so on, "01_all" for the last of a kind,
"06" for the star on top and "07" for all of it, finished."""
from pen import Record

STILL = {"G": "Gingersnap", "S": "Sock", "F": "Snowflake", "B": "Bell", "L": "Light"}
HANGS = 2  # seconds
BETWEEN_SPARKS = .23
BLINK = ("#ffffff", "#ffd24a", "#ff9a86", "#9be6ff")


def skeleton(folder, name, back, kinds, star, hand, size, wires=()):
    """kinds: (letter, places) in the order in which they are hung; star: its place; hand: from where all are brought.
    wires: for each light, which of those pictures comes with it."""
    places = {f"{letter}{i + 1}": place for letter, spots in kinds for i, place in enumerate(spots)}
    bones = [{"name": "all"}, {"name": "star", "parent": "all", "x": star[0], "y": star[1]}]
    bones += [{"name": key, "parent": "all", "x": x, "y": y} for key, (x, y) in places.items()]
    slots = [{"name": "rays", "bone": "star", "picture": "-", "pictures": {"on": "UI/StarGlow"}, "scaleX": 1.5, "scaleY": 1.5},
             {"name": "back", "bone": "all", "pictures": {"on": back}}]
    for wire in dict.fromkeys(wires):
        slots.append({"name": wire, "bone": "all", "picture": "-", "pictures": {"on": wire}})
    slots += [{"name": "glow" + key, "bone": key, "picture": "-", "pictures": {"on": "UI/SoftCircle"}, "color": "#ffe68a90",
               "scaleX": .9, "scaleY": .9} for key in places if key[0] == "L"]
    bulb = size * (.72 if wires else 1)
    slots += [{"name": key, "bone": key, "picture": "-", "pictures": {"on": "Icons/" + STILL[key[0]]},
               "scaleX": bulb if key[0] == "L" else size, "scaleY": bulb if key[0] == "L" else size} for key in places]
    slots += [{"name": "star", "bone": "star", "picture": "-", "pictures": {"on": "Icons/Star"}, "scaleX": 1.05, "scaleY": 1.05}]
    slots += [{"name": "spark" + key, "bone": key, "picture": "-", "pictures": {"on": "UI/Sparkle"}, "scaleX": 1.3, "scaleY": 1.3}
              for key in places]

    def shown(keys):
        lights = [key for key in keys if key[0] == "L"]
        return {part: {"picture": "0:on"} for key in keys
                for part in (key, *(["glow" + key, *wires[int(key[1:]) - 1:int(key[1:])]] if key in lights else []))}

    def brought(place, at=0):
        """From the hand to its place, where it swings to rest."""
        x, y = hand[0] - place[0], hand[1] - place[1]
        key = lambda *pairs: " ".join(f"{round(at + time, 2)}:{value}" for time, value in pairs)
        return {"x": key((0, x), (.35, round(x * .8)), (.95, 0)), "y": key((0, y), (.35, y + 90), (.95, 0)),
                "scale": key((0, .5), (.35, 2.2), (.95, 1), (1.05, .88), (1.2, 1)),
                "angle": key((0, 0), (.95, 0), (1.1, 14), (1.35, -10), (1.6, 5), (1.85, 0))}

    def spark(at):
        return {"picture": f"0:- {at:.2f}:on {at + .4:.2f}:-", "alpha": f"{at:.2f}:0 {at + .12:.2f}:1 {at + .4:.2f}:0"}

    animations, hung = {}, []
    for kind, (letter, spots) in enumerate(kinds, 1):
        mine = [f"{letter}{i + 1}" for i in range(len(spots))]
        steps = STEPS_OF_LIGHTS if letter == "L" and len(mine) > 4 else [[key] for key in mine]
        for step, new in enumerate(steps, 1):
            is_last = step == len(steps)
            moves, seen = {}, shown(hung)
            for i, key in enumerate(new):
                moves[key] = brought(places[key], .12 * i)
                for part in shown([key]):
                    seen.setdefault(part, {"picture": f"0:- {.12 * i + (.9 if part != key else .02):.2f}:on"})
                seen["spark" + key] = spark(.95 + .12 * i)
            length = HANGS
            if is_last:  # the whole kind shows off
                for i, key in enumerate(mine):
                    at = 1.3 + BETWEEN_SPARKS * i
                    seen["spark" + key] = spark(at)
                    if key not in new:
                        moves[key] = {"scale": f"0:1 {at:.2f}:1 {at + .15:.2f}:1.35 {at + .4:.2f}:1"}
                length = max(HANGS, round(1.8 + BETWEEN_SPARKS * len(mine), 2))
            animations[f"0{kind}_{'all' if is_last else step}"] = {"seconds": length, "bones": moves, "slots": seen}
            hung += new

    swing = {key: {"angle": f"0:{4 if i % 2 else -4} 1:{-4 if i % 2 else 4}"} for i, key in enumerate(hung)}
    blink = {"glow" + key: {"picture": "0:on", "color": " ".join(f"{.5 * k}:{BLINK[(i + k) % 4]}" for k in range(4))}
             for i, key in enumerate(key for key in hung if key[0] == "L")}
    animations["06"] = {"seconds": 3, "bones": {
        "star": brought(star) | {"angle": "0:0 0.95:360 1.1:374 1.35:350 1.85:360"},
        "all": {"scale": "0:1 0.9:1 1.05:1.04 1.3:1"},
        **{key: {"scale": f"0:1 {1 + .06 * i:.2f}:1 {1.15 + .06 * i:.2f}:1.4 {1.4 + .06 * i:.2f}:1"} for i, key in enumerate(hung)}},
        "slots": shown(hung) | {"star": {"picture": "0:- 0.02:on"}, "rays": {"picture": "0:- 0.95:on"}}
        | {"spark" + key: spark(1 + .06 * i) for i, key in enumerate(hung)}}
    animations["07"] = {"seconds": 2, "repeats": True,
                        "bones": swing | {"star": {"scale": "0:1 1:1.1", "angle": "0:-4 1:4"}},
                        "slots": shown(hung) | blink | {"star": {"picture": "0:on"}, "rays": {"picture": "0:on"}}}
    return Record(folder, name + ".SkeletonData", {"mix": 0, "bones": bones, "slots": slots, "animations": animations})


STEPS_OF_LIGHTS = [["L1", "L2", "L3"], ["L4", "L5", "L6"], ["L7", "L8"]]  # a garland each
