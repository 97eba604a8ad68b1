"""For the level editor: kinds that the board puts together of parts or tells apart by how they move, and attachments that
would hide their bubble or be too small to tell."""
from board_bubbles import mirror
from board_creatures import FIGURES, MIRRORED, cloud, snail_body, snail_shell
from board_kit import sheet
from board_powers import arrow_base, arrow_pointer, step

ARROWS = {"Right": 0, "Left": 180, "TopRight": -60, "TopLeft": -120}
RIDERS = {"Bat": .9, "Crow": .85, "Snowman": .7, "CloudCreator": .66, "Iron": .56}  # their scales


def pointer(p, x, y, scale, turn):
    with p.at(x, y, scale, turn), p.at(-67, -67):
        arrow_pointer(p)


def pictures():
    for name, turn in ARROWS.items():
        p = sheet()
        arrow_base(p)
        pointer(p, 67, 67, 1, turn)
        yield p.named("Editor", f"Arrow{name}")
    for name in ("Left", "Right"):
        p = sheet()
        with p.at(67, 56, .95, flip=name == "Right"):
            snail_body(p)
            snail_shell(p)
        pointer(p, 67, 108, .8, ARROWS[name])
        yield p.named("Editor", f"Snail{name}")
    yield mirror("frame", onto=mirror("glass")).named("Editor", "Mirror")
    p = sheet()
    step("Teal", "+5")(p)
    yield p.named("Editor", "StepFive")
    p = sheet()
    with p.at(67, 48, .62):
        cloud(p, 1)
    yield p.named("Editor", "Cloud")
    for name, scale in RIDERS.items():
        p = sheet()
        for part in (part for part in FIGURES[name][2] if not part.spare):
            for flip in (False, True)[:1 + (part.name in MIRRORED)]:
                with p.at(67, 50, scale, flip=flip):
                    part.draw(p)
        yield p.named("Editor", name)
