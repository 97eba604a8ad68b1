"""Actions for program/crash-points."""
from actions import EVENTS, gift, on_map, owned, purchase

owned("GrowthFund_IsBuy", "GrowthFunditem.*")
FUND = [*EVENTS, "tap ActivityTab_GrowthFundActivity/Enter", "wait 2", "tap BuyBtn"]
purchase("growth-fund", *FUND)
gift("growth-fund-claim", *EVENTS, "tap ActivityTab_GrowthFundActivity", "wait 2", setup=on_map("store sell", *FUND, "wait 6"))
