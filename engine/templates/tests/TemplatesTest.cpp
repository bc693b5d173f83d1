/*
 * Tests templates from their XML text to live objects: filled fields, layout, parameters and
 * slots, bound operations, copies, sample data, errors, assets, scenes and reloading. The small
 * types at the top are reflected so that the XML can name them. Booth's callbacks write lines into
 * a global Diary, and the tests take those lines to check what ran, in which order and with which
 * values. The fixture defines two parts that several tests use, a frame and a row.
 */
#include <filesystem>

#include "engine/base/Files.h"
#include "engine/base/Global.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Instantiate.h"
#include "engine/templates/Resources.h"
#include "engine/templates/WidgetEvent.h"
#include "engine/testing/EngineTest.h"

namespace dezaz {
namespace {

using Lines = std::vector<std::string>;

struct Diary {
    Lines lines;
};

void Note(std::string line) {
    Global<Diary>().lines.push_back(std::move(line));
}

Lines TakeNotes() {
    // The exchange leaves an empty list behind, so a call returns only what was noted since the
    // one before.
    return std::exchange(Global<Diary>().lines, {});
}

struct Caption : Component {
    std::string text;
    Color ink;
};
REFLECT(Caption, text, ink)

struct Knob : Component {
    WidgetEvent<> onTap;
    WidgetEvent<bool> onTurn;
};
REFLECT(Knob, onTap, onTurn)

struct Prize {
    virtual ~Prize() = default;
    int amount = 0;
};
REFLECT(Prize, amount)

struct GrandPrize : Prize {
    TimeSpan lasts;
};
REFLECT(GrandPrize, Base(Prize), lasts)

struct PrizeList {
    std::vector<std::shared_ptr<const Prize>> prizes;
    std::map<std::string, int> prices;
};
REFLECT(PrizeList, prizes, prices)

struct Leaf {
    int number = 0;
    Ref<SceneObject> page;
};
REFLECT(Leaf, number, page)

struct Booth : Component {
    // The hooks read the title's text, so they can run only once the title is filled in. That
    // makes each note a check of the order as well.
    void OnCreated() override { Note("created " + title->text); }
    void OnEnabled() override { Note("enabled " + title->text); }
    void Close() { Note("close " + title->text); }
    void Pick(int number) { Note(Format("pick {}", number)); }
    void Mute(bool muted) { Note(Format("mute {}", muted)); }

    Ref<Caption> title;
    Ref<Knob> knob;
    std::vector<Ref<Caption>> stars;
    std::vector<Leaf> leaves;
    Template row;
    std::shared_ptr<const PrizeList> prizes;
};
// A Booth without a title is an error, while knob and row may be left out.
REFLECT(Booth, title, Optional(knob), stars, leaves, Optional(row), prizes, Operation(Close), Operation(Pick),
        Operation(Mute))

class TemplatesTest : public EngineTest {
protected:
    TemplatesTest() {
        // A parameter without "=" must be given by the user of the part. "onClose=" may be left
        // out, and tint falls back to #ff0000.
        Resources::Define("Parts/BoothFrame", R"(<Object params="heading, onClose=, tint=#ff0000" size="900 700">
            <Caption name="heading" text="[$heading]" ink="$tint"/>
            <Knob name="knob" onTap="$onClose"/>
            <Object name="body"><Slot/></Object>
            <Object name="foot"><Slot name="foot"/></Object>
        </Object>)");
        // The caption is named like Booth's field "stars" on purpose: a Booth that contains this
        // row must not collect it.
        Resources::Define("Rows/BoothRow", R"(<Object><Caption name="stars" text="row"/></Object>)");
    }

    static Template Define(std::string xml) {
        Resources::Define("Sampled", std::move(xml));
        return Template::Find("Sampled");
    }
};

TEST_F(TemplatesTest, FillsFieldsBeforeTheTreeWakes) {
    // Two captions are called "title". The one inside "box" comes first in the text, yet the
    // direct child "near" must win.
    Resources::Define("Popups/Booth", R"(<Booth row="BoothRow">
        <leaves><item number="2" page="box/stars"/></leaves>
        <Object name="box"><Caption name="title" text="deep"/><Caption name="stars" text="a"/></Object>
        <Caption name="title" text="near" ink="black 0.5"/>
        <Knob name="stars" with="Caption" text="b" Caption.enabled="false"/>
        <BoothRow/>
        <Booth name="hidden" active="false" title="../box/title"/>
    </Booth>)");
    Booth* booth = Instantiate<Booth>();

    // The inner booth adds no notes here, because it is inactive.
    EXPECT_EQ(TakeNotes(), (Lines{"created near", "enabled near"}));
    EXPECT_EQ(booth->title->ink, Color::Black().WithAlpha(0.5f));
    // The stars are "a" in the box and "b" on the knob; the caption inside BoothRow would make
    // three.
    ASSERT_EQ(booth->stars.size(), 2u) << "the row's names are its own";
    EXPECT_EQ(booth->stars[1]->text, "b");
    EXPECT_FALSE(booth->stars[1]->IsEnabled());
    // The path "box/stars" must lead to the same object as the first star.
    EXPECT_EQ(booth->leaves.at(0).page, &booth->stars[0]->GetObject());
    EXPECT_EQ(Instantiate(booth->row, booth)->Path(), "Booth/BoothRow");
    EXPECT_EQ(Scene::Roots().size(), 1u);

    Booth& hidden = *booth->GetObject().Find("hidden")->GetComponent<Booth>();
    // This title is the caption "deep" in the box. Its text is changed before the booth first
    // becomes active, so the note "created set up" proves that OnCreated waited.
    hidden.title->text = "set up";
    hidden.SetActive(true);
    EXPECT_EQ(TakeNotes(), (Lines{"created set up", "enabled set up"})) << "an inactive one is set up before it wakes";
}

TEST_F(TemplatesTest, PlacesObjects) {
    // The parent is 200 by 100 around the origin, so it spans -100 to 100 and -50 to 50, with y
    // upwards. Margins run top, right, bottom, left: "1 2 3 4" gives left -96, bottom -47, width
    // 200 - 6 and height 100 - 4. For "fill-top" the upper edge is 50 - 5 = 45, and 30 lower is
    // 15. For "bottom-right" x is 100 - 4 - 20 - 1 = 75. The last case takes the left half, 100 by
    // 100, and halves it about its lower left corner.
    const std::pair<const char*, Rect> cases[] = {
        {R"(size="20 10")", {-10, -5, 20, 10}},
        {R"(anchor="fill" margin="1 2 3 4")", {-96, -47, 194, 96}},
        {R"(anchor="fill-top" height="30" margin="5 10")", {-90, 15, 180, 30}},
        {R"(anchor="bottom-right" size="20" margin="4" x="-1")", {75, -46, 20, 20}},
        {R"(anchor="0 0 0.5 1" pivot="0" scale="0.5")", {-100, -50, 50, 50}},
    };
    for (const auto& [attributes, rect] : cases) {
        const SceneObject* root =
            Instantiate(Define(Format(R"(<Object size="200 100"><Object {}/></Object>)", attributes)));
        Transform& child = root->Children()[0]->GetTransform();
        // Mapping the local rectangle into the parent brings pivot, position and scale into one
        // comparable result.
        EXPECT_EQ(child.LocalToParent().Apply(child.LocalRect()), rect) << attributes;
    }
}

TEST_F(TemplatesTest, PartsTakeParametersAndChildren) {
    // "ok" names a slot and goes to the foot, while the title names none and goes to the unnamed
    // slot in the body.
    Booth* booth = Instantiate<Booth>(Define(R"(<BoothFrame with="Booth" heading="Hi" onClose="Close" width="500">
        <Caption name="title" text="t"/><Object name="ok" slot="foot"/>
    </BoothFrame>)"));
    const SceneObject& root = booth->GetObject();

    // The width given at the use replaces the frame's 900, and the height of 700 stays.
    EXPECT_EQ(root.GetTransform().Size(), (Vec2{500, 700}));
    EXPECT_EQ(root.Find("heading")->GetComponent<Caption>()->text, "[Hi]");
    EXPECT_EQ(root.Find("heading")->GetComponent<Caption>()->ink, Color::Hex(0xff0000));
    // The slot leaves no object of its own in the path.
    EXPECT_EQ(booth->title->GetObject().Path(), "Sampled/body/title");
    EXPECT_EQ(root.Find("ok")->Path(), "Sampled/foot/ok");
    // "Close" travels through $onClose into the knob's onTap and is bound to the Booth that was
    // added to the frame's root.
    booth->knob->onTap.Emit();
    EXPECT_EQ(TakeNotes().back(), "close t");
}

TEST_F(TemplatesTest, BoundOperationsOutliveDisconnectAll) {
    // The raw string needs the delimiter xml because Pick(4) is followed by a quote, which would
    // end a plain one.
    Booth* booth = Instantiate<Booth>(Define(R"xml(<Booth>
        <Caption name="title"/><Knob name="knob" onTap="Pick(3); Pick(4)" onTurn="Mute"/>
    </Booth>)xml"));
    // Drops the notes of creation, so that the final list holds only what the events caused.
    TakeNotes();
    booth->knob->onTap.Connect([] { Note("listener"); });
    booth->knob->onTap.Emit();
    booth->knob->onTap.DisconnectAll();
    booth->knob->onTap.Emit();
    booth->knob->onTurn.Emit(true);
    // Bound operations run before connected listeners, because Emit invokes them first. Mute has
    // no constant and so receives the emitted true.
    EXPECT_EQ(TakeNotes(), (Lines{"pick 3", "pick 4", "listener", "pick 3", "pick 4", "mute true"}));
}

TEST_F(TemplatesTest, LiveCopiesRemapInnerReferencesOnly) {
    Booth* original =
        Instantiate<Booth>(Define(R"(<Booth><Caption name="title"/><Knob name="knob" onTap="Close"/></Booth>)"));
    Caption& outsider = SceneObject::Create("outsider").AddComponent<Caption>();
    original->title->text = "now";
    // One reference leads out of the tree that is copied and one stays inside it. The first must
    // be kept and the second must move to the copy's own title.
    original->stars = {&outsider, original->title};
    SceneObject::Create("doomed", &original->GetObject()).Destroy();

    Booth* copy = Instantiate(Ref(original), original);
    // The two are the title and the knob; the destroyed child must not be copied, even though no
    // frame has passed since.
    EXPECT_EQ(copy->GetObject().ChildCount(), 2);
    // The text was changed after creation, so this shows that the live state is copied and not the
    // template.
    EXPECT_EQ(copy->title->text, "now");
    EXPECT_EQ(copy->stars, (std::vector<Ref<Caption>>{&outsider, copy->title}));

    copy->title->text = "copy";
    TakeNotes();
    copy->knob->onTap.Emit();
    // Here only the knob is copied. The booth it is bound to lies outside that copy, so the
    // operation still runs on the original.
    Instantiate(original->knob, nullptr)->onTap.Emit();
    EXPECT_EQ(TakeNotes(), (Lines{"close copy", "close now"}));
}

TEST_F(TemplatesTest, SampleDataShowsOnlyInPreviews) {
    // The "sample." attribute and the content of Sample must show in a preview and leave no trace
    // in a normal instance.
    const Template stored =
        Define(R"(<Caption text="real" sample.text="fake"><Sample count="3"><BoothRow/></Sample></Caption>)");
    const SceneObject* preview = InstantiateWithSampleData(stored);
    EXPECT_EQ(preview->GetComponent<Caption>()->text, "fake");
    EXPECT_EQ(preview->ChildCount(), 3);
    EXPECT_EQ(Instantiate<Caption>(stored)->text, "real");
    EXPECT_EQ(Instantiate(stored)->ChildCount(), 0);
}

TEST_F(TemplatesTest, ErrorsNameFileAndLine) {
    const std::pair<const char*, const char*> cases[] = {
        {"<Caption>", "3: mismatched tag"},
        {"<Captoin/>", "2: Captoin is neither a template nor a reflected component"},
        {"<Caption txt='a'/>", "2: no component of \"Caption\" has the field txt"},
        {"<Caption ink='red2'/>", "2: ink: expected #rrggbb or a colour of the theme, found \"red2\""},
        {"<Object width='wide'/>", "2: width: expected a number"},
        {"<Booth/>", "2: Booth.title is required"},
        {"<Booth><Knob name='title'/></Booth>", "2: Booth.title: \"title\" has no Caption"},
        {"<Booth><Caption name='title'/><Caption name='title'/></Booth>",
         "2: Booth.title: several objects are named \"title\""},
        {"<Booth title='nobody'/>", "2: title: there is no object \"nobody\""},
        {"<Booth row='Nothing'/>", "2: row: there is no template \"Nothing\""},
        {"<Booth><leaves>\n<item page='.'/>\n<item/></leaves></Booth>", "4: leaves[1].page: is required"},
        {"<Knob onTap='Open'/>", "2: onTap: no enclosing component has Operation(Open)"},
        {"<Knob onTap='Pick'/>", "2: onTap: Pick needs an argument"},
        {"<Knob onTap='Pick(x)'/>", "2: onTap: the argument of Pick: expected a whole number, found \"x\""},
        {"<BoothFrame/>", "2: BoothFrame needs \"heading\""},
        {"<BoothFrame heading='' onClose='Open'/>", "2: onTap: no enclosing component has Operation(Open)"},
        {"<BoothFrame heading=''><Object slot='top'/></BoothFrame>", "2: BoothFrame has no slot \"top\""},
        {"<Caption text='$typo'/>", "2: there is no parameter $typo"},
    };
    // The number is the distance from the start of the array, so the argument must be an element
    // of cases itself and not a copy.
    const auto nameOf = [&](const auto& one) { return Format("Broken{}", &one - cases); };
    for (const auto& one : cases)
        Resources::Define(nameOf(one), Format("<Booth with='Caption' title='.'>\n{}\n</Booth>", one.first));
    const Lines errors = Resources::CheckAll();
    for (const auto& one : cases) {
        // Exactly one: the error must be neither missed nor reported twice.
        EXPECT_EQ(std::count(errors.begin(), errors.end(), Format("{}.xml:{}", nameOf(one), one.second)), 1)
            << one.first << testing::PrintToString(errors);
        EXPECT_THROW(Instantiate(Template::Find(nameOf(one))), Error);
    }
    // A failed Instantiate must leave no half-built objects in the scene.
    EXPECT_TRUE(Scene::Roots().empty());
}

TEST_F(TemplatesTest, LoadsConfigurationAssets) {
    Resources::Define("Prizes/Small", R"(<Prize amount="1"/>)");
    Resources::Define("Prizes/Large", R"(<GrandPrize amount="9"/>)");
    // The first prize refers to another asset by its path. The second is written in place, with a
    // class that picks the derived type.
    Resources::Define("Prizes/All", R"(<PrizeList>
        <prizes><item>Prizes/Small</item><item class="GrandPrize" lasts="1.5"/></prizes>
        <prices><item key="gold" value="3"/></prices>
    </PrizeList>)");
    const auto list = Resources::Load<const PrizeList>("Prizes/All");

    // Shared pointers compare by address, so the list must hold the very object that Load returns.
    EXPECT_EQ(list->prizes.at(0), Resources::Load<Prize>("Prizes/Small"));
    EXPECT_EQ(dynamic_cast<const GrandPrize&>(*list->prizes.at(1)).lasts.TotalSeconds(), 1.5);
    EXPECT_EQ(list->prices.at("gold"), 3);
    // The folder also holds a PrizeList, which does not count, while the GrandPrize does.
    EXPECT_EQ(Resources::LoadAll<Prize>("Prizes").size(), 2u);
    EXPECT_EQ(Resources::Load<Prize>("Prizes/None"), nullptr);
    // An asset of another type gives null, just like a missing one in the line before.
    EXPECT_EQ(Resources::Load<Prize>("Prizes/All"), nullptr);
    EXPECT_EQ(Instantiate<Booth>(Define("<Booth with='Caption' title='.' prizes='Prizes/All'/>"))->prizes, list);

    // This asset names itself and must throw when loaded. It is defined last, so the LoadAll above
    // does not meet it.
    Resources::Define("Prizes/Loop", R"(<PrizeList prizes="Prizes/Loop"/>)");
    EXPECT_THROW(Resources::Load<PrizeList>("Prizes/Loop"), Error);
}

TEST_F(TemplatesTest, SceneFilesMakeRootsAndABrokenOneKeepsTheOldScene) {
    Resources::Define("Scenes/Fair", R"(<Scene><Booth title="sign"/><Caption name="sign" text="s"/></Scene>)");
    // The required title is missing, so this scene cannot be built.
    Resources::Define("Scenes/Ruin", "<Scene><Booth/></Scene>");
    Scene::Load("Fair");
    Step();
    EXPECT_EQ(TakeNotes(), (Lines{"created s", "enabled s"}));
    // The title is a sibling root, so a scene's roots can refer to each other by name.
    EXPECT_EQ(Scene::Find<Booth>()->title, Scene::Roots().at(1)->GetComponent<Caption>());

    Scene::Load("Ruin");
    Step();
    // The error is caught in the frame loop. It has to be taken here, or the fixture's destructor
    // would fail the test.
    EXPECT_EQ(TakeExceptions().size(), 1u);
    // The two roots are still those of Fair.
    EXPECT_EQ(Scene::Roots().size(), 2u);
}

TEST_F(TemplatesTest, ReloadsASavedFile) {
    // Other test programs list the same folder, so the file names no class of this one and lives only briefly.
    const std::string file = AssetsFolder() + "/resources/Parts/SavedByATest.xml";
    ASSERT_TRUE(WriteFileAtomically(file, "<Object name='old'/>"));
    // The file is written first, so the engine that starts here already finds it.
    RestartEngine();
    const Template stored = Template::Find("SavedByATest");
    EXPECT_EQ(Instantiate(stored)->Name(), "old");
    EXPECT_FALSE(Resources::ReloadIfChanged());

    // From here on the checks are EXPECT and not ASSERT, which would return early and leave the
    // file in the folder.
    EXPECT_TRUE(WriteFileAtomically(file, "<Object name='new'/>"));
    // Both writes may fall within one tick of the file system's clock, so the time is pushed on by
    // a second to make the change visible.
    std::filesystem::last_write_time(file, std::filesystem::last_write_time(file) + std::chrono::seconds(1));
    EXPECT_TRUE(Resources::ReloadIfChanged());
    // The Template found before the reload must lead to the new content.
    EXPECT_EQ(Instantiate(stored)->Name(), "new");
    RemovePath(file);
}

}  // namespace
}  // namespace dezaz
