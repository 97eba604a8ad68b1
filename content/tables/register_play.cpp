/*
 * Puts the tables of play on the common list and adds three checks to them. One wants ids without
 * gaps, one wants a known bundle for each chapter map and each character, and one compares the
 * level caps with each other and with the number of levels.
 */
#include "content/bundles/AssetBundleDataManager.h"
#include "content/tables/BallTemplateManager.h"
#include "content/tables/ChapterTemplateManager.h"
#include "content/tables/CharacterTemplateManager.h"
#include "content/tables/GlobalVarConfigTemplateManager.h"
#include "content/tables/HeadIconTemplateManager.h"
#include "content/tables/MaxLevelTimeLimitTemplateManager.h"
#include "content/tables/TableCheck.h"

using namespace Orbis::Config;

namespace {

template <class Row>
void ExpectBundle(TableCheck& check, int key, const char* column, const std::string& name) {
  // What the lookup finds serves as the yes or no, so a name without version data is reported.
  check.Expect<Row>(AssetBundleDataManager::GetVersionDataByName(name), key, column, name, "a folder of data/bundles");
}

void CheckBundleNames(TableCheck& check) {
  for (const ChapterTemplate& chapter : ChapterTemplateManager::Instance().Items())
    ExpectBundle<ChapterTemplate>(check, chapter.Chapter, "Map", chapter.Map);
  for (const CharacterTemplate& figure : CharacterTemplateManager::Instance().Items())
    ExpectBundle<CharacterTemplate>(check, figure.ID, "ID",
                                    CharacterTemplateManager::GetTargetCharacterABName(figure.ID));
}

void CheckLevelCaps(TableCheck& check) {
  int all = ChapterTemplateManager::Instance().GetAllLevelNum();
  // The first cap has no row before it and is compared with a default DateTime.
  DateTime before;
  for (const MaxLevelTimeLimitTemplate& cap : MaxLevelTimeLimitTemplateManager::Instance().Items()) {
    DateTime end = MaxLevelTimeLimitTemplateManager::GetDateTime(cap);
    // The same day twice is reported too, since the end has to be strictly later.
    check.Expect<MaxLevelTimeLimitTemplate>(end > before, cap.ID, "Time_Androids", end.Text(),
                                            "a later day than before");
    check.Expect<MaxLevelTimeLimitTemplate>(cap.MaxLevel <= all, cap.ID, "MaxLevel", cap.MaxLevel,
                                            Str("at most ", all));
    // This moves on even after a report, so each cap is measured against its direct neighbour:
    // with days 10, 5 and 7 only the 5 is reported.
    before = end;
  }
}

void CheckNumbers(TableCheck& check) {
  check.ExpectNumbered<ChapterTemplateManager>(1);
  // Each table counts from its own first id; this one takes it from the manager, so both stay in
  // step.
  check.ExpectNumbered<CharacterTemplateManager>(CharacterTemplateManager::CharacterStartFlag);
  check.ExpectNumbered<HeadIconTemplateManager>(1401);
}

}  // namespace

void RegisterPlayTables() {
  Tables::Add<BallTemplateManager, ChapterTemplateManager, CharacterTemplateManager, HeadIconTemplateManager,
              MaxLevelTimeLimitTemplateManager, GlobalVarConfigTemplateManager>();
  Tables::AddCheck("numbers", CheckNumbers);
  Tables::AddCheck("names of bundles", CheckBundleNames);
  Tables::AddCheck("level caps", CheckLevelCaps);
}
