/*
 * Runs a small summing service through real components, facades and the registry. The running sum
 * shows whether two calls reached the same service, and the result written back through a pointer
 * shows what each component received.
 */
#include <gtest/gtest.h>

#include "engine/reflect/Reflect.h"
#include "engine/testing/EngineTest.h"
#include "social/composition/api/ComponentAbstract.h"
#include "social/composition/api/Objects_Meta.h"

namespace dezaz::social {

namespace {

enum class Tally { Null, Own, Shared, New, Broken, Missing };
REFLECT_ENUM(Tally, Null, Own, Shared, New, Broken, Missing)

// Adds up what it is given, and reports the sum to the calling component.
class TallyService final : public ServiceAbstract<int, int*> {
    void Operation() override {
        Expect(Identifier != "Broken", "broken");
        *baseFields = sum_ += dto;
    }
    // The pointer is already stored here, because the parts are taken over before the operation
    // runs.
    void HandleException(const std::exception&) override { *baseFields = -1; }

    int sum_ = 0;
};

// Shared names the slot "Own", so both variants add to one sum. Missing is left out on purpose, to
// have an identifier without a service.
const Variants tallyVariants(Container::Social, "Tally",
                             {Cached<TallyService>(Tally::Own), Cached<TallyService>(Tally::Shared, "Own"),
                              Fresh<TallyService>(Tally::New), Fresh<TallyService>(Tally::Broken)});

struct TallyComponent final : ComponentAbstract<Tally, int, int*> {
    int Add(int amount) {
        // Set before each call, since a shared service still holds the pointer of whichever
        // component called last.
        baseFields = &shown;
        Execute(amount);
        return shown;
    }
    int shown = 0;
};
REFLECT(TallyComponent, Base(Component), identifier)

struct CompositionTest : EngineTest {
    static TallyComponent& Make(Tally variant) {
        auto& component = SceneObject::Create("tally").AddComponent<TallyComponent>();
        component.identifier = variant;
        return component;
    }
    void Destroy(Component& component) {
        component.GetObject().Destroy();
        // Lets the scene run on, so that the destruction has taken effect before the next check.
        RunFor(0.1f);
    }
};

TEST_F(CompositionTest, AServiceLivesAsLongAsItsSlot) {
    TallyComponent& kept = Make(Tally::Own);
    TallyComponent& twin = Make(Tally::Own);
    TallyComponent& sharing = Make(Tally::Shared);
    EXPECT_EQ(kept.Add(1), 1);
    EXPECT_EQ(twin.Add(1), 2);
    EXPECT_EQ(sharing.Add(1), 3);
    // Each call gets a new service, so both sums start from 0 and give 1.
    EXPECT_EQ(Make(Tally::New).Add(1), Make(Tally::New).Add(1));

    Destroy(sharing);
    // The destroyed component empties the slot "Shared", which holds nothing. The sum in "Own"
    // goes on from 3 to 4.
    EXPECT_EQ(kept.Add(1), 4);
    Destroy(twin);
    // The twin's variant is named like the slot, so its end drops the service and the sum
    // restarts.
    EXPECT_EQ(kept.Add(1), 1);

    Destroy(SceneObject::Create("match").AddComponent<IOC_Gameplay>());
    // "Tally" belongs to Social, so the end of Gameplay leaves its sum of 1 in place.
    EXPECT_EQ(Make(Tally::Own).Add(1), 2);
    Destroy(SceneObject::Create("social").AddComponent<IOC_Social>());
    EXPECT_EQ(Make(Tally::Own).Add(1), 1);
}

TEST_F(CompositionTest, WrongWiringFailsButAFailedOperationDoesNot) {
    EXPECT_EQ(Make(Tally::Broken).Add(1), -1);
    // Find fails before the service's own try block is entered, so the error reaches the caller.
    EXPECT_THROW(Make(Tally::Missing).Add(1), Error);
    EXPECT_THROW(Facade::Of("Unheard"), Error);
    // The service expects an int, and parts are stored outside the try block.
    EXPECT_THROW(Facade::Of("Tally")->Find(Tally::Own)->Execute({.Dto = std::string("text")}), Error);

    TallyComponent& button = Make(Tally::Own);
    // Gives baseFields its pointer, which the ExecuteJson calls below pass on.
    button.Add(0);
    EXPECT_THROW(button.ExecuteAs("new"), Error);
    button.ExecuteJson(R"({"identifier": "new", "dto": 7})");
    // Without an identifier the variant stays New. Its service is a new one, so the sum is 5 and
    // not 12.
    button.ExecuteJson(R"({"dto": 5})");
    EXPECT_EQ(button.shown, 5);
    // An unknown name turns into Null, for which no variant is registered.
    EXPECT_THROW(button.ExecuteJson(R"({"identifier": "other"})"), Error);
}

TEST_F(CompositionTest, RegisteredComponentsAreFoundWhileTheyLiveEvenWhenHidden) {
    TallyComponent &hidden = Make(Tally::Own), &shown = Make(Tally::New);
    hidden.SetActive(false);
    // Nothing is registered yet, so the scene is searched, and that finds active components only.
    EXPECT_EQ(Objects_Meta::All<TallyComponent>(), std::vector{&shown});
    Objects_Meta::AddNewServiceToList(hidden);
    Objects_Meta::AddNewServiceToList(shown);
    Destroy(shown);
    EXPECT_EQ(Objects_Meta::All<TallyComponent>(), std::vector{&hidden});
    Objects_Meta::ClearList<TallyComponent>();
    // With the list cleared the search is back, and the only component left is inactive.
    EXPECT_EQ(Objects_Meta::First<TallyComponent>(), nullptr);
    Objects_Meta::AddNewServiceToList(Make(Tally::New));
    Objects_Meta::AddNewService(hidden);
    EXPECT_EQ(Objects_Meta::All<TallyComponent>(), std::vector{&hidden});
    // Hides the component made for the list above, so that the search finds nothing once the
    // registry is gone.
    Scene::Find<TallyComponent>()->SetActive(false);
    Destroy(SceneObject::Create("registry").AddComponent<Objects_Meta>());
    EXPECT_EQ(Objects_Meta::First<TallyComponent>(), nullptr);
}

}  // namespace

}  // namespace dezaz::social
