#include "ui/kit/tests/support/PanelStand.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/text/TextEffect.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Control.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/Mirror.h"
#include "ui/kit/PanelTheme.h"
#include "ui/kit/PriceLabel.h"

namespace {

constexpr char kSampleValue[] = "28";

template <class... Kinds>
bool IsOneOf(const Component* component) {
  return (dynamic_cast<const Kinds*>(component) || ...);
}

bool MakesTheLook(const Component* component) {
  return IsOneOf<UIRect, Graphic, Skeleton, DrawScope, MeshModifier, TextEffect, LayoutController, LayoutItem,
                 LocalizedText, TextParameters, Lettering, PanelTheme, PriceLabel, Mirror>(component);
}

void KeepOnlyTheLook(Object& root) {
  for (Component* component : root.GetAllBelow<Component>(Inactive::Include)) {
    if (!MakesTheLook(component)) DestroyNow(component);
  }
  for (Skeleton* skeleton : root.GetAllBelow<Skeleton>(Inactive::Include)) skeleton->calls.clear();
}

// Parameters that the template leaves to the code.
void GiveSampleValues(Object& root) {
  TermParameters& values = root.GetOrAdd<TextParameters>().values;
  for (LocalizedText* text : root.GetAllBelow<LocalizedText>(Inactive::Include)) {
    std::string written = Localization::Written(text->term);
    for (size_t at = 0; (at = written.find("{[", at)) != written.npos; at += 2)
      values.emplace(written.substr(at + 2, written.find("]}", at) - at - 2), kSampleValue);
  }
}

}  // namespace

PanelStand::PanelStand() : camera_(Object::Create("Camera")), canvas_(Object::Create("Canvas")) {
  Camera& camera = camera_->Add<Camera>();
  camera.clears = true;
  camera.background = {0.42f, 0.68f, 0.55f, 1};
  camera_->SetLocalPosition({0, 0, -10});
  canvas_->Add<Canvas>();
  SetScreen(kPanelScreens[0].width, kPanelScreens[0].height);
}

PanelStand::~PanelStand() {
  DestroyNow(canvas_.Get());
  DestroyNow(camera_.Get());
}

std::vector<std::string> PanelStand::AllTemplates() {
  std::vector<std::string> names;
  for (const std::string& file : Assets::AllFiles()) {
    const AssetLoader* loader = Assets::LoaderOf(file);
    if (loader && loader->type == TypeName<Template>() && !file.starts_with("Scenes/"))
      names.push_back(file.substr(0, file.rfind('.')));
  }
  return names;
}

Object* PanelStand::Show(const std::string& name) {
  DestroyNow(shown_.Get());
  Asset<Template> source = Assets::Load<Template>(name);
  if (!source) return nullptr;
  Object& original = source->Original();
  if (!original.GetBelow<Text>(Inactive::Include) && !original.GetBelow<Control>(Inactive::Include)) return nullptr;

  shown_ = InstantiateAsleep(&original, canvas_.Get());
  KeepOnlyTheLook(*shown_);
  GiveSampleValues(*shown_);
  // A canvas of its own would have the screen's size.
  if (shown_->Get<Canvas>() || !shown_->Get<UIRect>()) {
    UIRect& rect = shown_->GetOrAdd<UIRect>();
    rect.SetAnchors({0, 0}, {1, 1});
    rect.SetSizeDelta({0, 0});
  }
  shown_->SetActive(true);
  shown_->Activate();
  // Some hide their whole window until code shows it.
  if (!shown_->GetBelow<Graphic>()) {
    for (Object* child : shown_->Children()) child->SetActive(true);
  }
  Layout::Step();
  return shown_.Get();
}

void PanelStand::SetScreen(int width, int height) {
  Screen::SetSize(width, height);
  Layout::Step();
}
