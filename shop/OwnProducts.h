// What the shop itself sells: packages, coins, lives, no adverts and the membership.
#pragma once

void AddOwnProducts();
