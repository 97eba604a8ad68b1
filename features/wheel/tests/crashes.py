"""Actions for program/crash-points."""
from actions import action, on_map, owned

owned("Turntable_Normal_Coin.*")
WHEEL = ["entrance TurntableButton", "wait 2"]
FREE, FOR_COINS = [*WHEEL, "tap Turntable/Spin", "wait 12"], [*WHEEL, "tap Turntable/CoinSpin", "wait 12"]
action("wheel-free", on_map(*FREE))
action("wheel-coins", on_map(*FOR_COINS))
action("wheel-advert", on_map(*FREE), setup=on_map(*FREE))
action("wheel-fifth-spin", on_map(*FOR_COINS), sets=["set Turntable_Normal_NowProgress 4", "set Turntable_Normal_Coin_Count_Today 1"])
