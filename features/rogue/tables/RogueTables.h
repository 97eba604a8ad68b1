// The tower runs: chapters, stages, the rows they draw from, bosses, skills and talents.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "content/tables/ConfigSingle.h"
#include "content/tables/ItemEntries.h"
#include "features/rogue/RogueChapter.h"
#include "features/rogue/RogueSkillData.h"
#include "features/rogue/RogueTalentType.h"

namespace Orbis::Config {

struct RogueBossTemplate : IGeneratorObject<RogueBossTemplate> {
  int ID = 0;
  std::string Name;
  int Hp = 0, Atk = 0, AttackInterval = 0, MoveInterval = 0, InitialLines = 0, RowLock = 0, ColLock = 0;
  std::vector<int> BossSkillLists;
  FIELDS(RogueBossTemplate, ID, Name, Hp, Atk, AttackInterval, MoveInterval, InitialLines, RowLock, ColLock,
         BossSkillLists)
};

class RogueBossTemplateManager
    : public ConfigSingleExtend<RogueBossTemplateManager, RogueBossTemplate, &RogueBossTemplate::ID> {
 public:
  const RogueBossTemplate* GetRogueBossTemplate(int Id) const { return Find(Id); }
};

struct RogueChapterTemplate : IGeneratorObject<RogueChapterTemplate> {
  struct LineBonus {
    std::string Name;   // of a TotalItemType
    double Number = 0;  // a cleared row
    FIELDS(LineBonus, Name, Number)
  };
  int ID = 0, Belong = 0, StatusUse = 0, DropBallDamage = 0;
  std::vector<int> BeforeEpisodess, AfterEpisodess;
  int RewardLineTarget_1 = 0;
  std::vector<ItemEntry> RewardChest_1s;
  int RewardLineTarget_2 = 0;
  std::vector<ItemEntry> RewardChest_2s;
  int RewardLineTarget_3 = 0;
  std::vector<ItemEntry> RewardChest_3s;
  std::vector<ItemEntry> BasicRewards, ClearBonuss;
  std::vector<LineBonus> LineBonuss;
  FIELDS(RogueChapterTemplate, ID, Belong, StatusUse, DropBallDamage, BeforeEpisodess, AfterEpisodess,
         RewardLineTarget_1, RewardChest_1s, RewardLineTarget_2, RewardChest_2s, RewardLineTarget_3, RewardChest_3s,
         BasicRewards, ClearBonuss, LineBonuss)
};

class RogueChapterTemplateManager
    : public ConfigSingleExtend<RogueChapterTemplateManager, RogueChapterTemplate, &RogueChapterTemplate::ID> {
 public:
  static RogueChapter GetTransfer(const RogueChapterTemplate& row);
  std::optional<RogueChapter> GetRogueChapter(int Id) const;
  std::vector<RogueChapter> GetRogueChapters() const { return Each(GetTransfer); }
  std::vector<RogueChapter> GetRogueChapters(int belong) const;
  // How many of the zone's chapters are complete before the first that isn't.
  int GetTargetBelongChaptersProgress(int belong) const;
  // What a run earns that cleared so many rows.
  ItemPackage GetCompleteReward(int chapterId, int completeLines, bool isComplete) const;
};

struct RogueLevelTemplate : IGeneratorObject<RogueLevelTemplate> {
  int ID = 0;
  int StartOrder = 0, EndOrder = 0;  // one level of the map between these...
  int UseLinesNum = 0;               // ...gives that many rows from its top
  FIELDS(RogueLevelTemplate, ID, StartOrder, EndOrder, UseLinesNum)
};

class RogueLevelTemplateManager
    : public ConfigSingleExtend<RogueLevelTemplateManager, RogueLevelTemplate, &RogueLevelTemplate::ID> {
 public:
  const RogueLevelTemplate* GetRogueLevelTemplate(int Id) const { return Find(Id); }
};

struct RogueSkillTemplate : IGeneratorObject<RogueSkillTemplate> {
  int ID = 0;  // a RogueSkillType
  std::string Name, ResName;
  std::string SkillType;  // its tags
  double ReachWeight = 0;
  int RepeatMax = 0;
  double EffectLevel = 0;
  std::string DependType;
  int DependNum = 0;
  std::string SkillDescribe;
  FIELDS(RogueSkillTemplate, ID, Name, ResName, SkillType, ReachWeight, RepeatMax, EffectLevel, DependType, DependNum,
         SkillDescribe)
};

class RogueSkillTemplateManager
    : public ConfigSingleExtend<RogueSkillTemplateManager, RogueSkillTemplate, &RogueSkillTemplate::ID> {
 public:
  const RogueSkillTemplate* GetRogueSkillTemplate(int Id) const { return Find(Id); }
  std::vector<RogueSkillData> LoadData() const;
};

struct RogueStatusTemplate : IGeneratorObject<RogueStatusTemplate> {
  int ID = 0;
  std::string Name;
  int BossTarget = 0;  // a boss; 0 for none
  int CountDown = 0;   // shots between two pushes
  int Lines = 0;       // rows a push; even, since the grid's rows go in pairs
  int SkillChooseNum = 0;
  int StartOrder = 0, TotalLength = 0;  // the first of so many rows of the level table
  FIELDS(RogueStatusTemplate, ID, Name, BossTarget, CountDown, Lines, SkillChooseNum, StartOrder, TotalLength)
};

class RogueStatusTemplateManager
    : public ConfigSingleExtend<RogueStatusTemplateManager, RogueStatusTemplate, &RogueStatusTemplate::ID> {
 public:
  const RogueStatusTemplate* GetRogueStatusTemplate(int Id) const { return Find(Id); }
};

// So many of that zone's chapters must be complete.
struct RogueTalentLimit {
  int zone = 0, chapters = 0;
};

// The first row of a level is its normal talent; one right behind it with the same level is its special one.
struct RogueTalentTemplate : IGeneratorObject<RogueTalentTemplate> {
  int TalentId = 0, TalentLevel = 0, Price = 0;
  std::string TalentName, TalentIconName;
  std::string SkillType;  // a RogueTalentType
  double EffectLevel = 0;
  std::string Limited;  // "zone-chapters": a limit on this level and those above it
  std::string Describe;
  FIELDS(RogueTalentTemplate, TalentId, TalentLevel, Price, TalentName, TalentIconName, SkillType, EffectLevel, Limited,
         Describe)

  RogueTalentType Type() const;
  std::optional<RogueTalentLimit> Limit() const;
};

class RogueTalentTemplateManager
    : public ConfigSingleExtend<RogueTalentTemplateManager, RogueTalentTemplate, &RogueTalentTemplate::TalentId> {
 public:
  const std::vector<const RogueTalentTemplate*>& GetData() const { return Indexed(); }

  // Nothing in the game calls these.
  const RogueTalentTemplate* GetTargetSpecial(int Id) const { return GetRogueTalentTemplate(Id); }
  const RogueTalentTemplate* GetRogueTalentTemplate(int Id) const { return Find(Id); }
};

}  // namespace Orbis::Config
