"""Actions for program/crash-points."""
from actions import on_map, owned, purchase

owned("IfBuyTurnbackPackage", "CurrentPackageRank")
purchase("undo-sale", "entrance TurnbackSaleBtn", "wait 2", "tap TurnbackTimeSalePanel/Price", setup=on_map(),
         since="2026-12-30", day="2026-12-30")
