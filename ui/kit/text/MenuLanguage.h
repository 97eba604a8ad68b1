// Fills its list with a row for each language, in that language's own name. A tap on a row switches to it.
#pragma once

#include <string>

#include "engine/objects/Object.h"
#include "engine/text/Font.h"

class MenuLanguage : public Component {
 public:
  Ref<Object> originToggle;  // a hidden row, with a Toggle, a LanguageChoice and a text
  Ref<Object> splitLine;
  Asset<Font> VietFont;  // none: the row's own
  FIELDS(MenuLanguage, originToggle, splitLine, VietFont)

  std::string nowLanguage;  // when the menu was built

  void CreateLanguageToggles();
  void CreateLanguageToggle(const std::string& language, const std::string& label);
  void CreateSplitLine();

  void OnStart() override;

 private:
  void MarkCurrent();
};
