#include "engine/objects/TypeRegistry.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Form.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Mirror.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/SafeArea.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextureImage.h"
#include "engine/ui/Toggle.h"

void RegisterUI(TypeRegistry& types) {
  types.Add<UIRect>();
  types.Add<Canvas>();
  types.Add<AlphaGroup>();
  types.Add<Mask>();
  types.Add<Mirror>();
  Assets::AddRecord<PointingPictures>();
  types.Add<SafeArea>();
  types.Add<Graphic>();  // bases, for references to them
  types.Add<LayoutGroup>();
  types.Add<Image>();
  types.Add<TextureImage>();
  types.Add<CapturedImage>();
  types.Add<Button>();
  types.Add<Toggle>();
  types.Add<ToggleGroup>();
  types.Add<ScrollView>();
  types.Add<RecyclingList>();
  types.Add<Slider>();
  types.Add<Scrollbar>();
  types.Add<InputField>();
  types.Add<Form>();
  types.Add<LayoutItem>();
  types.Add<FitSize>();
  types.Add<RowLayout>();
  types.Add<ColumnLayout>();
  types.Add<GridLayout>();
}
