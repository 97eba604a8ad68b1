#include "content/bundle_ui/RecordDownloadData.h"

#include "content/FirebaseRecordManager.h"
#include "engine/core/Str.h"
#include "foundation/runtime/ApplicationManager.h"

void RecordDownloadData::RecordTimeOut(const std::string& abName) {
  std::string now = ApplicationManager::Version();
  if (Version != now) *this = {now, {}};
  int count = ++RecordTimeOutDict[abName];
  if (count == 3 || count == 5) FirebaseRecordManager::RecordDataByEvent(Str(Version, abName, count));
}
