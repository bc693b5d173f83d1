/*
 * Checks the life cycle of scene objects by letting components note their hook calls and comparing
 * the notes, in order, with one expected string. The notes gather in a global journal, which
 * taking empties, so an expectation covers only what happened since the journal was last taken. A
 * step runs one frame, so what is put off to the frame's end shows only after it. Two scenes come
 * from a source registered here, and two tests look at placement and failing hooks instead of
 * order.
 */
#include "engine/scene/Scene.h"

#include "engine/base/Error.h"
#include "engine/base/Global.h"
#include "engine/base/Strings.h"
#include "engine/testing/EngineTest.h"

namespace dezaz {
namespace {

struct Journal : std::vector<std::string> {};

std::string TakeJournal() {
    return Join(std::exchange(Global<Journal>(), {}), " ");
}

struct IView {
    virtual ~IView() = default;
};

// IView is no Component, so finding a witness through it takes a search by interface as well as by
// component class.
struct Witness : IView, Component {
    void Note(const char* what) const { Global<Journal>().push_back(GetObject().Name() + "." + what); }
    void OnCreated() override { Note("created"); }
    void OnEnabled() override { Note("enabled"); }
    void OnStart() override { Note("start"); }
    void Update() override { Note("update"); }
    void LateUpdate() override { Note("late"); }
    void OnDisabled() override { Note("disabled"); }
    void OnDestroyed() override { Note("destroyed"); }
};

SceneObject& AddWitness(const std::string& name, SceneObject* parent = nullptr) {
    return SceneObject::Create(name, parent).AddComponent<Witness>().GetObject();
}

// An empty action says that this source has no such scene; otherwise the name is captured by
// value, since the action runs later.
const Scene::Source witnessScenes([](const std::string& name) -> Action {
    if (!name.starts_with("witness")) return {};
    return [name] { AddWitness(name); };
});

using SceneTest = EngineTest;

TEST_F(SceneTest, HooksRunInOrder) {
    SceneObject* parent = nullptr;
    Scene::AssembleThenWake([&] {
        // The argument is evaluated before the call, so "a" exists and parent is set by the time
        // "b" is made below it.
        AddWitness("b", parent = &AddWitness("a"));
        AddWitness("hidden", parent).SetActive(false);
    });
    EXPECT_EQ(TakeJournal(), "a.created b.created a.enabled b.enabled");
    Step();
    EXPECT_EQ(TakeJournal(), "a.start b.start a.update b.update a.late b.late");
    parent->SetActive(false);
    parent->Find("hidden")->SetActive(true);
    Step();
    // Nothing of "hidden" appears here: its own flag is on, but its parent is still inactive.
    EXPECT_EQ(TakeJournal(), "a.disabled b.disabled");
    parent->SetActive(true);
    // Only "hidden" gets OnCreated, as this is the first time it is active. The others had theirs
    // and are merely enabled again.
    EXPECT_EQ(TakeJournal(), "hidden.created a.enabled b.enabled hidden.enabled");
    parent->Find("b")->Destroy();
    Step();
    // "b" still takes part in the whole frame in which it was destroyed; its last hooks follow the
    // late updates.
    EXPECT_EQ(TakeJournal(),
              "hidden.start a.update b.update hidden.update a.late b.late hidden.late b.disabled b.destroyed");
}

TEST_F(SceneTest, ADestroyedChildCountsUntilTheFrameEndsAndThenIsAbsentEvenAsAnInterface) {
    SceneObject& parent = SceneObject::Create("parent");
    SceneObject& child = AddWitness("child", &parent);
    const Ref<IView> view = Scene::Find<IView>();
    const Ref<SceneObject> later = &SceneObject::Create("later");
    child.Destroy();
    // Repeated on purpose: a second call must change nothing.
    child.Destroy();
    later->Destroy(1);
    EXPECT_EQ(parent.ChildCount(), 1);
    EXPECT_TRUE(view);
    Step();
    EXPECT_EQ(parent.ChildCount(), 0);
    EXPECT_FALSE(view);
    EXPECT_TRUE(later);
    RunFor(1);
    EXPECT_FALSE(later);
}

TEST_F(SceneTest, TheLastLoadOfAFrameReplacesAllButWhatIsKept) {
    AddWitness("old");
    SceneObject::Create("kept").KeepAcrossScenes();
    Scene::Loaded().Connect([](const std::string& name) { Global<Journal>().push_back("loaded:" + name); });
    Scene::Load("missing");
    Step();
    EXPECT_EQ(TakeExceptions().size(), 1u);
    // Drops the notes of the first frame, so that the next expectation starts with the frame that
    // loads.
    TakeJournal();
    Scene::Load("witness1");
    Scene::Load("witness2");
    Step();
    EXPECT_EQ(TakeJournal(),
              "old.update old.late old.disabled old.destroyed witness2.created witness2.enabled loaded:witness2");
    EXPECT_TRUE(Scene::FindObject("kept"));
}

TEST_F(SceneTest, AFailingHookDoesNotStopTheOthers) {
    struct Failing : Component {
        void Update() override { Fail("broken"); }
    };
    SceneObject::Create("failing").AddComponent<Failing>();
    AddWitness("a");
    Step();
    EXPECT_TRUE(Contains(TakeJournal(), "a.update"));
    EXPECT_EQ(TakeExceptions(), std::vector<std::string>{"broken"});
}

TEST_F(SceneTest, AnchorsFollowTheParentAndMovingCanKeepTheWorldPlacement) {
    SceneObject& panel = SceneObject::Create("panel");
    SceneObject& bar = SceneObject::Create("bar", &panel);
    bar.GetTransform().SetAnchors({0, 1}, {1, 1});
    bar.GetTransform().SetOffsets({10, -40}, {-10, 0});
    panel.GetTransform().SetSize({400, 200});
    panel.GetTransform().SetScale(2);
    // The bar spans x 10 to 390 and y 160 to 200 in the panel. From the panel's central pivot that
    // is -190 to 190 and 60 to 100, and the scale of 2 doubles it.
    const Rect expected{-380, 120, 760, 80};
    EXPECT_EQ(bar.GetTransform().WorldRect(), expected);
    bar.SetParent(nullptr, Keep::WorldPlacement);
    EXPECT_EQ(bar.GetTransform().WorldRect(), expected);
}

TEST_F(SceneTest, WhatALastHookAddsToADyingTreeIsEndedToo) {
    struct Parting : Component {
        void OnDestroyed() override { AddWitness("late", &GetObject()); }
    };
    // Shared ownership keeps the component's memory beyond its object's end, so that it can still
    // be asked whether it is active.
    const auto shared = Shared(&SceneObject::Create("parting").AddComponent<Parting>());
    shared->GetObject().Destroy();
    Step();
    EXPECT_EQ(TakeJournal(), "late.created late.enabled late.disabled late.destroyed");
    EXPECT_FALSE(shared->IsActive());
}

}  // namespace
}  // namespace dezaz
