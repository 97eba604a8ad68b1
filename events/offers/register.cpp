#include "program/Subsystems.h"

void RegisterOffersTables();

void RegisterOffers(TypeRegistry&) { RegisterOffersTables(); }
