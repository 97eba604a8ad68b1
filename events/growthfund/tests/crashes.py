"""Actions for program/crash-points."""
from actions import gift, on_map, owned, purchase

owned("GrowthFund_IsBuy", "GrowthFunditem.*")
FUND = ["entrance GrowthFundActivity", "wait 2", "tap BuyBtn"]
purchase("growth-fund", *FUND)
gift("growth-fund-claim", "entrance GrowthFundActivity", "wait 2", setup=on_map("store sell", *FUND, "wait 6"))
