"""The bar above a level and what stands on it."""
from board_kit import ball, gloss, mark
from pen import INK, RAMP, Pic, star
from ui_kit import gold, sparkle


def top_bar():
    p = Pic("UI", "LevelTop", 120, 120, "20 50 20 20")
    p.rect(0, 96, 120, 24, 0, ("v", 100, 120, "#20103a80", "#20103a00"))
    p.rect(0, 0, 120, 102, 0, RAMP["yellow"][3])
    p.rect(0, 0, 120, 86, 0, ("v", 0, 86, "#3a2c8c", "#5643b8", "#3a2c8c@1"))
    p.rect(0, 88, 120, 10, 0, gold(88, 98))
    return p


def goal_clear():
    """Three bubbles, and the flash in which they pop."""
    p = Pic("Icons", "GoalClear", 160, 160)
    for colour, x, y in (("Green", 74, 50), ("Red", 44, 108), ("Blue", 112, 108)):
        p.circle(x, y, 42, INK)
        ball(p, colour, x, y, 39)
        mark(p, colour, x, y + 2, .7)
        gloss(p, x, y, 39)
    p.path(star(124, 40, 34, 13, 4, 3), gold(8, 72), INK, 4)
    sparkle(p, 124, 40, 16)
    return p


def pictures():
    return top_bar(), goal_clear()
