#include "account/settings/Support.h"

#include <algorithm>

#include "account/DatabaseArchive.h"
#include "content/remote/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "engine/services/Clipboard.h"
#include "engine/services/Device.h"
#include "engine/services/Links.h"
#include "engine/store/Files.h"
#include "engine/text/Localization.h"
#include "foundation/data/LogOutPutThread.h"
#include "foundation/runtime/ApplicationManager.h"
#include "ui/shell/common/Notice.h"

namespace {

constexpr size_t kKeptLogs = 2;
constexpr size_t kLogBytes = 4000;  // a mail program takes only so long a link

SupportAddresses Addresses() { return Assets::LoadRecord<SupportAddresses>("Support")->value; }

// The newest last: a log is named after its day.
std::vector<std::string> Logs() {
  std::vector<std::string> names = LogOutPutThread::GetLogFileNameList();
  std::ranges::sort(names);
  return names;
}

std::string EndOfLog() {
  std::vector<std::string> names = Logs();
  std::string log = names.empty() ? "" : LogOutPutThread::LoadLogContent(names.back());
  return log.size() > kLogBytes ? log.substr(log.find('\n', log.size() - kLogBytes) + 1) : log;
}

}  // namespace

void Support::KeepLog() {
  LogOutPutThread::Init(true);
  std::vector<std::string> names = Logs();
  for (size_t i = 0; i + kKeptLogs < names.size(); ++i) Files::Delete(LogOutPutThread::GetPath(names[i]));
}

void Support::OpenHelp() {
  std::string desk = Addresses().helpDesk;
  bool hasDesk = !desk.empty() && ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_OPEN_HELPSHIFT);
  if (hasDesk && Links::Open(desk)) return;
  // The mail program may be slow, or open behind the game.
  if (WriteMail()) Notice::Show("Settings_Help", "Support_MailOpened", "mapui:Help");
}

bool Support::WriteMail() {
  DatabaseArchive* archive = DatabaseArchive::Instance();
  std::string body =
      Str("\n\n-----\nVersion: ", ApplicationManager::Version(), "\nDevice: ", Device::Model(),
          "\nLanguage: ", Localization::Current(), "\nID: ", archive ? archive->m_userID : "", "\n\n", EndOfLog());
  if (Links::WriteMail({Addresses().mail, Localization::Written("Support_Subject"), body})) return true;
  Clipboard::Copy(Addresses().mail);
  Notice::Show("Settings_Help", "Support_NoMail", "mapui:Help");
  return false;
}

void Support::OpenStorePage() {
  if (!Links::Open(Addresses().storePage)) Notice::Show("Notice", "Support_NoStorePage", "uicommon:CloudSad");
}
