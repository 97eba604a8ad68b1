// Content as its authors meet it: templates with their references and problems, copies, pools, bundles, scenes.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <set>

#include "engine/app/TestBench.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/ContentCheck.h"
#include "engine/assets/LoadPace.h"
#include "engine/assets/TemplateCheck.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/objects/BoundCall.h"
#include "engine/objects/Pool.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/objects/World.h"
#include "engine/store/Files.h"

// Something for references and calls to aim at. METHODS lets JSON name Show as a call, and shown,
// which is not among the FIELDS, records the number it was given.
struct ProbeLabel : Component {
  std::string text;
  int shown = 0;
  FIELDS(ProbeLabel, text)
  METHODS(ProbeLabel, Show)
  void Show(int number) { shown = number; }
};

// A plain record, not a component: it is read from a file of its own and reached through
// DataAsset.
struct ProbePrices {
  std::vector<int> prices;
  Asset<Template> offer;
  FIELDS(ProbePrices, prices, offer)
};

// Has one field for each kind of reference a template can hold. A Ref that the JSON leaves out is
// looked up by the field's name among the objects below, and a miss is reported. An OptionalRef
// may stay empty without a word, and null empties a Ref on purpose.
struct ProbePanel : Component {
  Ref<ProbeLabel> title;
  Ref<Object> closeButton;
  OptionalRef<ProbeLabel> note;
  std::vector<Ref<ProbeLabel>> rows;
  std::vector<BoundCall> opened;
  Asset<DataAsset<ProbePrices>> prices;
  int size = 1;
  FIELDS(ProbePanel, title, closeButton, note, rows, opened, prices, size)
  METHODS(ProbePanel, Close)

  static inline std::string trace;
  // The string is shared by all panels, so it also shows the order between objects. That is why
  // SetUp has to clear it.
  void Note(const std::string& what) { trace += object->name + what + " "; }
  // The question mark would betray a panel that woke before its references were filled in.
  void Wake() override { Note(title ? ".wake" : ".wake?"); }
  void OnEnable() override { Note(".on"); }
  void OnStart() override { Note(".start"); }
  void OnDisable() override { Note(".off"); }
  void OnDestroy() override { Note(".gone"); }
  void Close() { object->SetActive(false); }
};

namespace {

class Content : public testing::Test {
 protected:
  void SetUp() override {
    // Types must be registered before a template is loaded, as an unknown key counts as a slip in
    // the file.
    TypeRegistry::Get().Add<ProbeLabel>();
    TypeRegistry::Get().Add<ProbePanel>();
    Assets::AddRecord<ProbePrices>();
    ProbePanel::trace.clear();
  }
  // Puts the text under the one name Probe, so the root of what comes back is called
  // "Probe(Clone)".
  Object* Make(const std::string& json) {
    Assets::Put("Probe.json", json);
    return Instantiate(Assets::Load<Template>("Probe"));
  }
  std::string Errors(const std::string& json) {
    // Drops what was reported before, so the result holds just the errors of this load.
    bench.TakeErrors();
    Assets::Put("Probe.json", json);
    Assets::Load<Template>("Probe");
    return bench.TakeErrors();
  }
  // Errors that a test doesn't take make it fail, so a test that expects some has to call
  // TakeErrors.
  TestBench bench;
};

// Gives neither title nor closeButton: they are found as Title and CloseButton by the names of the
// fields. Rows are given by path, and the call gets the number 4.
constexpr const char* kPanel = R"({
  "ProbePanel": {"rows": ["Rows/A", "Rows/B"], "opened": [{"target": "Title", "call": "Show", "number": 4}]},
  "children": [
    {"name": "Title", "ProbeLabel": {"text": "Hello"}},
    {"name": "CloseButton", "layer": 5, "position": [1, 2], "scale": 2},
    {"name": "Rows", "children": [{"name": "A", "ProbeLabel": {}}, {"name": "B", "ProbeLabel": {}}]}
  ]
})";

}  // namespace

TEST_F(Content, CopiesPointAtTheirOwnParts) {
  ProbePanel& first = *Make(kPanel)->Get<ProbePanel>();
  EXPECT_EQ(first.object->name, "Probe(Clone)");
  EXPECT_EQ(first.title->text, "Hello");
  EXPECT_EQ(first.closeButton->LocalPosition(), Vec3(1, 2));
  EXPECT_EQ(first.rows[1]->object->Path(), "Probe(Clone)/Rows/B");
  // Changed on the living object, not in the template, so the next copy shows which of the two it
  // was made from.
  first.title->text = "Changed";

  ProbePanel& second = *Instantiate(first.object)->Get<ProbePanel>();
  EXPECT_EQ(second.title->text, "Changed");
  EXPECT_TRUE(second.title->object->IsBelow(second.object));
  EXPECT_TRUE(second.rows[0]->object->IsBelow(second.object));
  // Wake and OnEnable run inside Instantiate. No start appears, because no frame has passed yet.
  EXPECT_EQ(ProbePanel::trace, "Probe(Clone).wake Probe(Clone).on Probe(Clone)(Clone).wake Probe(Clone)(Clone).on ");

  // The target inside the copied call has to be the copy's own title too, so the first panel's
  // label keeps its 0.
  RunCalls(second.opened, second);
  EXPECT_EQ(second.title->shown, 4);
  EXPECT_EQ(first.title->shown, 0);
  BoundCall{.call = "Close"}.Run(*second.rows[0]);  // the panel is the nearest above that can
  EXPECT_FALSE(second.object->Active());
  EXPECT_EQ(bench.TakeErrors(), "");
}

TEST_F(Content, SlipsAreReportedWithTheirPlace) {
  // The report is compared whole, so a slip must give exactly one line and good parts none: Close
  // with a number it doesn't take passes, while Show with a text in place of its number is
  // reported. Repeated keys are placed by their path in the JSON, such as children[1].ProbeLabel,
  // other slips by object names, such as Probe/Low.
  struct Case {
    std::string json, report;
  } cases[] = {
      {R"({"ProbeLabel": {"txt": "a"}})", R"(Probe: ProbeLabel: found the key "txt", expected a field that exists)"},
      {R"({"ProbeLabl": {}})",
       R"(Probe: found the key "ProbeLabl", expected a registered component or a key of objects)"},
      {R"({"children": [{"name": "Low", "ProbeLabel": {"text": 3}}]})",
       "Probe/Low: ProbeLabel.text: found 3, expected text"},
      {R"({"ProbePanel": {"closeButton": null}})",
       "Probe: ProbePanel.title: found no object of that name below, expected a ProbeLabel, or null"},
      {R"({"ProbePanel": {"closeButton": null, "title": "Head/Titel"}})",
       R"(Probe: ProbePanel.title: found "Head/Titel", expected an object in this file)"},
      {R"({"ProbePanel": {"title": null},
           "children": [{"name": "CloseButton"}, {"name": "Low", "children": [{"name": "closeButton"}]}]})",
       "Probe: ProbePanel.closeButton: found 2 objects of that name below, expected one, or a path to the right one"},
      {R"({"ProbePanel": {"closeButton": null}, "children": [{"name": "Title"}]})",
       "Probe: ProbePanel.title: found Probe/Title without one, expected an object with a ProbeLabel"},
      {R"({"ProbeLabel": {}, "ProbeLabel": {}})",
       R"(found the key "ProbeLabel" twice, expected it once in each object)"},
      {R"({"ProbePanel": {"title": null, "closeButton": null, "opened": [{"target": ".", "call": "Close", "number": 1},
                                                                        {"target": ".", "call": "Open"}]}})",
       "Probe: ProbePanel: found the call Open, expected an operation of Probe"},
      {R"({"children": [{"position": [1, 2]}, {"ProbeLabel": {"text": "a", "text": "b"}}]})",
       R"(children[1].ProbeLabel: found the key "text" twice, expected it once in each object)"},
      {R"({"ProbeLabel": {}, "Button": {"clicked": [{"call": "Show", "text": "4"}]}})",
       "Probe: Button: found the call Show(text), expected Show(number)"},
      {R"({"layer": 32})", "Probe: found the layer 32, expected one from 0 to 31"},
      {R"({"Image": {"aspect": 99}})", "Probe: Image.aspect: found 99, expected Image::Aspect"},
      {R"({"ProbeLabel": {"enabled": "no"}})", R"(Probe: enabled: found "no", expected bool)"},
      {R"({"template": "Missing"})", R"(Probe: template: found "Missing", expected the name of a Template)"},
      {R"({"children": [{"template": "Probe"}]})", "found a file that needs itself, expected one that doesn't"},
  };
  // Each round puts a new file under the same name, so loading must read the new text and not
  // answer with the earlier result.
  for (auto& [json, report] : cases) EXPECT_EQ(Errors(json), "resources/Probe.json: " + report + "\n") << json;
  // The text breaks off on its second line, and the message has to lead there.
  EXPECT_NE(Errors("{\"name\": \n 3").find("line 2"), std::string::npos);
}

TEST_F(Content, TheCheckFindsNamesThatPlayWouldMiss) {
  // The clip moves Hnad while the template below has a Hand. Both are valid names by themselves,
  // so it takes both files to see the slip.
  Assets::Put("Wave.Clip.json", R"({"objects": {"Hnad": {"x": "0:0 1:9"}}})");
  // A call without a target goes to whatever lies above at play time, which a template can't know.
  // The check therefore asks whether some registered component offers the name: ProbePanel has
  // Close, and nothing has Clsoe.
  Assets::Put("Probe.json", R"({"Button": {"clicked": [{"call": "Close"}, {"call": "Clsoe"}]},
                                "Animator": {"start": {"clip": "Wave"}}, "children": [{"name": "Hand"}]})");
  CheckTemplate(*Assets::Load<Template>("Probe"));
  EXPECT_EQ(bench.TakeErrors(),
            "resources/Probe.json: Probe: Button: found the call Clsoe, expected an operation of some component\n"
            "resources/Probe.json: Probe: Animator: found no Hnad below, expected what the clip Wave moves\n");
}

TEST_F(Content, ACopyHasTheExactValuesAlsoBelowItsSource) {
  Object* source = Make(R"({"SpriteRenderer": {}, "children": [{"name": "Child"}]})");
  // Small enough to vanish if the copy went through 8-bit colours: 0.001 * 255 rounds to 0.
  source->Get<SpriteRenderer>()->color.a = 0.001f;
  // The copy is put below the very object it is made from. It must not find itself among the
  // children to copy, so it ends with one child, not two.
  Object* copy = Instantiate(source, source);
  EXPECT_EQ(copy->Get<SpriteRenderer>()->color.a, 0.001f);
  EXPECT_EQ(copy->ChildCount(), 1);
}

TEST_F(Content, TemplatesBuildOnTemplates) {
  Assets::Put("UI/Base.json", kPanel);
  // Keys beside "template" change the root of the base, and "changes" reaches the objects below by
  // path: null removes one, an object alters it, and children are added.
  Object* made = Make(R"({
    "template": "UI/Base",
    "ProbePanel": {"size": 7, "note": "Rows/A"},
    "changes": {"Rows/B": null, "Title": {"active": false, "ProbeLabel": {"text": "Other"}},
                "Rows": {"children": [{"template": "UI/Base", "name": "Inner"}]}}
  })");
  ProbePanel& panel = *made->Get<ProbePanel>();
  EXPECT_EQ(panel.size, 7);
  // There are two objects called Title below this panel now, its own and that of Inner. No error
  // comes up and the right one is found, so the base's references are settled before the additions
  // can confuse them.
  EXPECT_EQ(panel.title->text, "Other");
  EXPECT_EQ(panel.note->object->name, "A");
  EXPECT_EQ(panel.rows.size(), 2u);
  // The list keeps its length when an object it names is removed, and the entry is left empty.
  // Code that walks such a list has to test each entry.
  EXPECT_FALSE(panel.rows[1]);
  ProbePanel& inner = *made->Find("Rows/Inner")->Get<ProbePanel>();
  // The inner panel comes from the unchanged base, so the outer change to "Other" must not reach
  // it.
  EXPECT_EQ(inner.title->text, "Hello");
  EXPECT_TRUE(inner.title->object->IsBelow(inner.object));
  EXPECT_EQ(bench.TakeErrors(), "");
}

TEST_F(Content, RecordsAreSharedByAllThatNameThem) {
  Assets::Put("Offer.json", "{}");
  Assets::Put("Shop.ProbePrices.json", R"({"prices": [1, 2], "offer": "Offer"})");
  ProbePanel& a = *Make(R"({"ProbePanel": {"title": null, "closeButton": null, "prices": "Shop"}})")->Get<ProbePanel>();
  EXPECT_EQ(a.prices->value.prices, (std::vector{1, 2}));
  EXPECT_EQ(a.prices->value.offer->name, "Offer");
  // Compares the assets themselves, not their contents: a reference in a template and a direct
  // load lead to the same record.
  EXPECT_EQ(a.prices, Assets::LoadRecord<ProbePrices>("Shop"));
  EXPECT_EQ(bench.TakeErrors(), "");
}

TEST_F(Content, ScenesChangeInTheirOrder) {
  // Builds a scene of two panels. The first points at the second, which comes later in the file,
  // and the second at itself with ".". Neither may wake with an empty title, whatever the order.
  auto scene = [](const std::string& name) {
    return R"({"children": [{"name": ")" + name + R"(1", "ProbePanel": {"title": ")" + name +
           R"(2", "closeButton": null}}, {"name": ")" + name +
           R"(2", "ProbeLabel": {}, "ProbePanel": {"title": ".", "closeButton": null}}]})";
  };
  Assets::Put("Scenes/a.json", scene("a"));
  Assets::Put("Scenes/b.json", scene("b"));
  std::string& trace = ProbePanel::trace;
  // The scene events go into the panels' own trace, so one string gives the order of both.
  Scenes::Unloaded().Add([&](const std::string& name) { trace += "unloaded:" + name + " "; });
  Scenes::ActiveChanged().Add([&](const std::string&, const std::string& name) { trace += "active:" + name + " "; });
  Scenes::Loaded().Add([&](const std::string& name) { trace += "loaded:" + name + " "; });
  ASSERT_TRUE(Scenes::Load("a"));
  // Load only says that the scene exists and is wanted. The change waits for the next frame, so
  // the caller's scene is still whole here.
  EXPECT_EQ(Scenes::ActiveName(), "Null");
  bench.Step();
  // All panels wake before the first is enabled, and they start after the scene is announced as
  // loaded. Code in Loaded can thus rely on woken objects, but not on started ones.
  EXPECT_EQ(trace, "unloaded:Null active:a a1.wake a2.wake a1.on a2.on loaded:a a1.start a2.start ");
  Object::Create("kept")->KeepAcrossScenes();

  trace.clear();
  SceneLoad load = Scenes::LoadInBackground("b");
  // A held load gets as far as 0.9 and stays there. Ten frames pass without a trace, so the old
  // scene is not disturbed until the release.
  load.Hold();
  bench.Step(10);
  EXPECT_EQ(load.Progress(), 0.9);
  EXPECT_EQ(trace, "");
  load.Release();
  bench.Step();
  EXPECT_TRUE(load.IsOver());
  // The old objects are switched off and destroyed before their scene is announced as unloaded,
  // and the new ones wake after the active name has changed.
  EXPECT_EQ(
      trace,
      "a1.off a2.off a1.gone a2.gone unloaded:a active:b b1.wake b2.wake b1.on b2.on loaded:b b1.start b2.start ");
  EXPECT_TRUE(World::Get().Find("kept"));
  EXPECT_EQ(World::Get().Find("a1"), nullptr);

  // A scene that isn't there is refused at once, with an error and without leaving the present
  // scene.
  EXPECT_FALSE(Scenes::Load("nowhere"));
  EXPECT_EQ(bench.TakeErrors(), "there is no scene \"nowhere\"\n");
}

TEST_F(Content, ALargeTemplateIsLoadedPieceByPiece) {
  // Names Half twice before it has been put: the name is looked up when Whole is loaded, not when
  // it is stored.
  Assets::Put("Whole.json", R"({"children": [{"template": "Half", "name": "Half"}, {"template": "Half"}]})");
  Assets::Put("Half.json", R"({"name": "Half", "ProbeLabel": {"text": "Whole"}})");
  Assets::ignoresFrameShare = false;
  // With no time to spend in a frame, the load has to be spread over several, yet it must still
  // get on and finish.
  Assets::SetFrameShare(0);
  AssetRequest<Template> whole = Assets::StartLoad<Template>("Whole");
  bench.Step(2);  // what it is made of
  EXPECT_FALSE(whole.IsOver());
  EXPECT_TRUE(bench.StepUntil([&] { return whole.IsOver(); }, 1));
  EXPECT_EQ(whole.Get()->Original().ChildCount(), 2);
  // The setting belongs to Assets and not to this test, so it has to be put back for those that
  // run after it.
  Assets::ignoresFrameShare = true;
}

TEST_F(Content, ARestartKeepsNothingInMemory) {
  Object::Create("left over")->KeepAcrossScenes();
  // Unlike a change of scene, a restart also removes objects that were kept across scenes. The
  // camera found below comes with the menu scene.
  bench.Restart("menu");
  EXPECT_EQ(Scenes::ActiveName(), "menu");
  EXPECT_EQ(World::Get().Find("left over"), nullptr);
  EXPECT_NE(World::Get().FindByTag("MainCamera").size(), 0u);
  EXPECT_FALSE(Assets::Exists<Template>("Probe"));
  EXPECT_EQ(bench.TakeErrors(), "");
}

TEST_F(Content, PoolsUseTheirObjectsAgain) {
  Assets::Put("Ball.json", R"({"name": "ball", "ProbeLabel": {}})");
  Asset<Template> ball = Assets::Load<Template>("Ball");
  Pool& pool = Pools::Group("balls").PoolOf(ball);
  // Spreads the making over frames: two of the four are there after the first, and the rest follow
  // without going beyond four.
  pool.Preload(4, 2);
  bench.Step();
  EXPECT_EQ(pool.DespawnedCount(), 2);
  bench.Step(3);
  EXPECT_EQ(pool.DespawnedCount(), 4);
  // The limit counts objects in use and at rest together. Four are waiting, so the fifth spawn
  // makes a new one and the sixth gets nothing.
  pool.limit = 5;
  for (int i = 0; i < 5; ++i) EXPECT_TRUE(pool.Spawn()->Active());
  EXPECT_EQ(pool.Spawn(), nullptr);
  Ref<Object> first = pool.Spawned()[0];
  pool.Despawn(first.Get());
  // Giving an object back twice must change nothing. Were it noted down twice, two later spawns
  // would share it.
  pool.Despawn(first.Get());
  EXPECT_FALSE(first->Active());
  EXPECT_EQ(pool.Spawn(), first.Get());
  // The pool has to notice an object destroyed behind its back, and counts 4 instead of 5.
  DestroyNow(first.Get());
  EXPECT_EQ(pool.SpawnedCount(), 4);
  Scenes::Load("Null");
  bench.Step();
  // The group is asked for anew by its name: it and its spawned objects outlive the scene, until
  // DestroyGroup takes them away.
  EXPECT_EQ(Pools::Group("balls").PoolOf(ball).SpawnedCount(), 4);
  Pools::DestroyGroup("balls");
  EXPECT_EQ(World::Get().Find("ball(Clone)"), nullptr);
}

TEST_F(Content, BundlesAreReadByTheirIndexAndNotTrusted) {
  namespace fs = std::filesystem;
  fs::path folder = Files::PathOf(Files::Folder::Data);
  fs::create_directories(folder / "in/Icons");
  // The stream is a temporary, closed at the end of the statement, so the file is complete on disk
  // before zip reads it.
  std::ofstream(folder / "in/Offer.json") << R"({"name": "Offer", "ProbeLabel": {"text": "from a bundle"}})";
  std::ofstream(folder / "in/Icons/Coin.txt") << std::string(5000, 'c');
  std::string archive = folder / "shop.zip";
  // The archive is written beside the folder "in" and not into it, so it can't pick itself up.
  // This needs a shell and the zip program.
  ASSERT_EQ(std::system(("cd " + (folder / "in").string() + " && zip -q -X -r ../shop.zip .").c_str()), 0);

  Bundle* bundle = Bundle::Open(archive);
  ASSERT_TRUE(bundle);
  EXPECT_EQ(Bundle::All(), std::vector{bundle});
  // The bare name is enough although the file lies in Icons, and asking the folder as an atlas
  // gives the same asset, not a second copy.
  Asset<TextAsset> coin = bundle->Load<TextAsset>("Coin");
  EXPECT_EQ(coin->text.size(), 5000u);
  EXPECT_EQ(coin, bundle->Load<Atlas>("Icons")->Get<TextAsset>("Coin"));
  // The kind counts as well as the name: Offer is there, but as a template and not as a text.
  EXPECT_FALSE(bundle->Load<TextAsset>("Offer"));
  AssetRequest<Template> offer = bundle->StartLoad<Template>("Offer");
  ASSERT_TRUE(bench.StepUntil([&] { return offer.IsOver(); }, 1));
  EXPECT_EQ(Instantiate(offer.Get())->Get<ProbeLabel>()->text, "from a bundle");
  // With false, what was already loaded stays usable. The text is read once more below, after the
  // bundle has left the list.
  bundle->Unload(false);
  EXPECT_TRUE(Bundle::All().empty());
  EXPECT_EQ(coin->text.size(), 5000u);

  // Every byte that can be wrong is noticed, or makes no difference; nothing reads outside the file.
  auto bytes = *Files::Read(archive);
  for (size_t at = 0; at < bytes.size(); ++at) {
    std::string damaged = bytes;
    damaged[at] = static_cast<char>(damaged[at] ^ 0xff);
    // Every fifth round cuts the file off instead: at 10 leaves the first ten bytes, while at 11
    // keeps the full length with byte 11 turned over.
    std::ofstream(folder / "damaged.zip") << damaged.substr(0, at % 5 ? damaged.size() : at);
    // An exception is a fair answer to a damaged file. A crash or a wrong text is not.
    try {
      Archive read(folder / "damaged.zip");
      for (auto& [name, entry] : read.Entries()) {
        std::string text = read.Read(name);
        // What is read must be nothing, as for a folder, or look like one of the two files: 5000
        // letters or a JSON object.
        EXPECT_TRUE(text.empty() || text.size() == 5000 || text.starts_with("{")) << at;
      }
    } catch (const std::exception&) {
    }
  }
}

// Walks all that is registered: alone on an object a component may complain, but must not crash.
TEST_F(Content, EveryComponentLivesAndIsCopied) {
  for (auto& [name, type] : TypeRegistry::Get().All()) {
    // Types without make can't be created by themselves.
    if (!type->make) continue;
    SCOPED_TRACE(name);
    // Held by Ref because the component may take its object down with it. The test before
    // Instantiate depends on that.
    Ref<Object> object = Object::Create("alone");
    Ref<Component> component = object->Add(*type);
    if (component) {
      std::set<std::string> names;
      // Collects the names of the fields and fails on a repeated one, since two fields of one name
      // would compete for the same key in a template.
      struct Names : FieldVisitor {
        std::set<std::string>& names;
        explicit Names(std::set<std::string>& names) : names(names) {}
        void Field(const char* name, void*, const FieldType&) override {
          EXPECT_TRUE(names.insert(name).second) << name;
        }
      } visitor(names);
      component->VisitFields(visitor);
    }
    bench.Step(2);
    if (object) Instantiate(object.Get());
    bench.Step(2);
    // Starts afresh, so that what one component leaves behind can't trouble the next.
    bench.Restart("Null");
  }
  // Alone they may miss a part, an entry of a list or a date that their template would give them, and nothing else.
  for (const char* lack : {"none was used as a", "range_check", "no such date: 0-0-0"}) bench.TakeError(lack);
}

// Walks all that ships with the game.
TEST_F(Content, IsAllInOrder) {
  // Joins the problems into one text, so a failure lists them together instead of stopping at the
  // first.
  std::string all;
  for (const ContentProblem& problem : ContentCheck::Run()) all += problem.Text() + "\n";
  EXPECT_EQ(all, "");
}
