/*
 * Walks over all content files, loads each through its loader and collects what is wrong. While
 * Run is going, `running` points to its list and Report adds to that; at other times Report writes
 * to the log. The added checks run after the files and get the same list.
 */
#include "engine/assets/ContentCheck.h"

#include <utility>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"

namespace {

struct Check {
  std::string name;
  std::function<void(ContentProblems&)> run;
};
std::vector<Check>& Checks() {
  // Made at the first call, so that Add works however early it is called.
  static std::vector<Check> checks;
  return checks;
}

ContentProblems* running = nullptr;

void CheckFile(const std::string& file) {
  if (file.ends_with("README.md")) return;
  const AssetLoader* loader = Assets::LoaderOf(file);
  if (!loader) return ContentCheck::Report({file, "", "a file that nothing reads", "a known ending"});
  std::string_view name = file;
  for (const std::string& ending : loader->endings) {
    if (file.ends_with(ending)) name = std::string_view(file).substr(0, file.size() - ending.size());
  }
  AssetHold hold = Assets::LoadOf(loader->type, name);
  // A load that failed leaves nothing to check; the loader's own check needs a loaded asset.
  if (!hold.data || !loader->check) return;
  try {
    loader->check(*hold.data);
  } catch (...) {
    ContentCheck::Report({hold.data->origin, "", CurrentExceptionText(), std::string(loader->type)});
  }
}

}  // namespace

void ContentCheck::Add(std::string name, std::function<void(ContentProblems&)> check) {
  // A second check of the same name replaces the first instead of running beside it.
  std::erase_if(Checks(), [&](auto& one) { return one.name == name; });
  Checks().push_back({std::move(name), std::move(check)});
}

ContentProblems ContentCheck::Run() {
  ContentProblems problems;
  // The list before is put back at the end, so a run within a run doesn't take the outer one's
  // reports.
  ContentProblems* before = std::exchange(running, &problems);
  for (const std::string& file : Assets::AllFiles()) CheckFile(file);
  for (const Check& check : Checks()) {
    if (!Guarded(check.name, [&] { check.run(problems); }))
      problems.push_back({check.name, "", "a check that threw", "one that runs"});
  }
  running = before;
  return problems;
}

void ContentCheck::Report(const ContentProblem& problem) {
  if (running) {
    running->push_back(problem);
  } else {
    LogError(problem.Text());
  }
}

void ContentCheck::Report(const ContentProblems& problems) {
  for (const ContentProblem& problem : problems) Report(problem);
}
