// For tests of purchases, in scenes that were started without the boot screen. Store::Choose("sell") answers the next
// one; without it the store's dialogue asks, and has a "Store/Panel/Body/Buy".
#pragma once

class TestBench;

// Lets time pass until the store is ready, and on the map until what was left with it is granted.
bool OpenStore(TestBench& bench);
