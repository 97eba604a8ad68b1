#include "content/tables/Tables.h"
#include "events/offers/tables/PostPanelTemplateManager.h"
#include "program/Subsystems.h"

void RegisterOffers(TypeRegistry&) { Tables::Add<Orbis::Config::PostPanelTemplateManager>(); }
