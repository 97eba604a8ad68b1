"""Actions for program/crash-points."""
from actions import owned, purchase

owned("IfBuyTurnbackPackage", "CurrentPackageRank")
purchase("undo-sale", "entrance TurnbackSaleBtn", "wait 2", "tap TurnbackTimeSalePanel/Price", since="2026-12-23")
