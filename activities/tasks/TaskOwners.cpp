#include "activities/tasks/TaskOwners.h"

#include "activities/frame/ActivityManager.h"
#include "engine/core/Str.h"
#include "ui/kit/text/ILocalUtil.h"

void TaskOwners::SetTargetTaskBuff(int taskId, float value, bool canMix) {
  taskBuffDic.insert_or_assign(taskId, canMix ? BuffOf(taskId).value_or(1) * value : value);
}

void TaskOwners::SetBuffOfEvent(const std::string& event, float value) {
  for (const auto& [task, owner] : taskRecordDic) {
    if (owner == event) SetTargetTaskBuff(task, value, false);
  }
}

std::optional<float> TaskOwners::BuffOf(int taskId) const {
  auto found = taskBuffDic.find(taskId);
  return found == taskBuffDic.end() ? std::nullopt : std::optional(found->second);
}

void TaskOwners::Report(int taskId, int progress) const {
  auto event = taskRecordDic.find(taskId);
  bool flies = event != taskRecordDic.end() && progress != 0 && !ActivityManager::Instance();
  if (flies) ActivityManager::AddItemSnyDic(event->second, progress);
}

void TaskOwners::Describe(Object& label, const std::string& term, int number) {
  LocalizedText& text = ILocalUtil::GetLocalize(label);
  text.SetParameter("NUMBER", Str(number), false);
  if (!term.empty()) text.SetTerm(term);
}
