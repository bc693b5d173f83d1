/*
 * Tests the start of a match from outside, by swapping the feature table and reading what small
 * presenters write into a shared diary. They cover the order of replay, a failing row, and the
 * full table followed by cleaning.
 */
#include "data/store/DataFields.h"
#include "engine/templates/Resources.h"
#include "match/bootstrap/MatchDataCleaner.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/testing/MatchTest.h"

namespace dezaz::match {
namespace {

// Global, because capture-free rows and handlers must reach it.
std::vector<std::string>& Diary() {
    return Global<std::vector<std::string>>();
}

// Each letter makes a distinct type, so several diarists can be kept side by side in a scene that
// finds products by type.
template <char name>
struct DayDiarist final : MatchPresenter {
    using MatchPresenter::MatchPresenter;

    void Listen(Handlers& handlers) override {
        // A live day runs Present, while one that came before the registry opened writes its line
        // at once, without the wait.
        handlers.Live<DayAnnouncementResponse>(&DayDiarist::Present).template CatchUp<DayAnnouncementResponse>([] {
            Diary().push_back(Format("{} catches up", name));
        });
    }
    Task<> Present(DayAnnouncementResponse day) {
        co_await Seconds(1);
        Diary().push_back(Format("{} day {}", name, day.Day));
    }
};

class SceneStart : public MatchTest {
protected:
    void OpenWith(MatchFeatures features) {
        Scene::Load(ServerAuthoritativeGameInitializer::sceneName);
        // This step creates the component, whose OnCreated fills in the real table. The
        // replacement has to come before the second step, in which OnStart runs it.
        Step();
        Scene::Find<ServerAuthoritativeGameInitializer>()->features = std::move(features);
        Step();
    }

    // A row that delivers a message in the middle of the build, before the registry is open.
    const MatchFeature aDayPasses{"Day", [](MatchScene&) { Deliver(DayAnnouncementResponse{{}, 1}); }};
};

TEST_F(SceneStart, WhatCameMeanwhileIsReplayedInTheTablesOrderAndEveryMatchBeginsAfresh) {
    // The second round would show anything left by the first, such as the voting record set below.
    for (int match = 0; match < 2; ++match) {
        Diary().clear();
        // The day arrives when only b is registered, yet a catches up too, since delivery waits
        // for the whole table. c is never registered and writes nothing.
        OpenWith(
            {Presenter<DayDiarist<'b'>>(), aDayPasses, Presenter<DayDiarist<'a'>>(), Unregistered<DayDiarist<'c'>>()});
        EXPECT_EQ(Match().Model().GetGameStateAttribute<VotingStateAttribute>(), nullptr);
        Match().Model().Set(VotingStateAttribute{true});
        Deliver(DayAnnouncementResponse{{}, 2});
        // Just over the one second that Present waits, so day 2 is written.
        RunFor(1.1);
        // This one is still waiting when the scene ends.
        Deliver(DayAnnouncementResponse{{}, 3});
        Scene::Load("Intro");
        // Long enough for day 3 to be written if its task had outlived the presenter.
        RunFor(2);
        EXPECT_EQ(Diary(), (std::vector<std::string>{"b catches up", "a catches up", "b day 2", "a day 2"}));
        EXPECT_FALSE(PresenterRegistry::IsReady());
    }
}

TEST_F(SceneStart, AFailingFeatureEndsTheStartInADialogThatOnlyItsButtonCloses) {
    // The first shared row shows the loading overlay, so there is one for the failure to hide.
    OpenWith({SharedFeatures().front(),
              {"Broken", [](MatchScene& scene) { scene.Get<DayDiarist<'a'>>(); }},
              {"Later", [](MatchScene&) { Diary().push_back("built"); }}});
    RunFor(1);
    EXPECT_TRUE(WasLogged("Error initializing Broken: Manager of type"));
    EXPECT_TRUE(Diary().empty());
    EXPECT_FALSE(PresenterRegistry::IsReady());
    EXPECT_FALSE(IsShown("LoadingOverlayView"));

    // Neither going back nor tapping beside the dialog may close it, or the button below would not
    // be found.
    Player().Back();
    Player().Tap(Vec2{20, 20});
    Resources::Define("Scenes/Meta", "<Scene><PopupCanvas/></Scene>");
    Player().Tap("متوجه شدم");
    EXPECT_TRUE(RunUntil([] { return Scene::Name() == "Meta"; }));
}

TEST_F(SceneStart, TheWholeTableBuildsUnderTheOverlayAndCleaningForgetsTheMatch) {
    OpenMatch();
    RunFor(0.5);
    EXPECT_TRUE(IsShown("در حال گرفتن اطلاعات از سرور"));

    // Raised first, so that the false below comes from the cleaning and not from a default.
    data::Field<data::IsRejoining>().SetValue(true);
    MatchDataCleaner::CleanMatch();
    EXPECT_EQ(data::Field<data::ZuraMatchId>().value + data::Field<data::ClientGuid>().value, "");
    EXPECT_FALSE(data::Field<data::IsRejoining>().value);
    // The scene is still open here, so it is CleanMatch and not the scene's end that emptied the
    // registry.
    EXPECT_FALSE(PresenterRegistry::Takes(Envelope::Live, TypeOf<BlindDayAnnouncementResponse>()));
}

}  // namespace
}  // namespace dezaz::match
