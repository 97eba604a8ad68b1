"""What rewards are shown before."""
from pen import Pic, radial


def pictures():
    p = Pic("UI", "RewardBackdrop", 108, 192)
    p.rect(0, 0, 108, 192, 0, radial(54, 88, 104, "#5b2fa8f0", "#2b1866f0@0.5", "#120c2ef0"))
    yield p
