/*
 * Plays classic matches offline and checks how they finish, replace one another and are left. Each
 * test seats a person with SitDown and then lets the table run, mostly through a TablePlayer that
 * plays until a condition holds or its limit in seconds is over. The outcome is read from the
 * seats' game models, the open popups, the voice mock and the objects left in the scene.
 */
#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/flow/CommandFlow.h"
#include "classic/model/GameModel.h"
#include "classic/ui/testing/TablePlayer.h"
#include "devtools/harnesses/testing/OfflineTableTest.h"
#include "devtools/harnesses/voice/MockLegacyVoiceChatService.h"
#include "engine/base/Global.h"
#include "engine/scene/Scene.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::devtools {
namespace {

using classic::RoleList;

using OfflineClassicMatchTest = OfflineTableTest;

TEST_F(OfflineClassicMatchTest, APersonPlaysAWholeMatchByTapsAndReturnsToTheMenu) {
    SitDown({.role = RoleList::Doctor, .areAgentsLively = true});
    classic::TablePlayer person(*engine);
    ASSERT_TRUE(person.PlayToResult()) << Driver::Dump();

    // Reaching a result does not prove that these controls came up on the way, so each must also
    // have been seen during the play.
    for (const char* expected : {"skipButton", "like", "challenge", "votePresenter", "Popup_NightDialogue"})
        EXPECT_TRUE(person.seen.contains(expected)) << expected;
    // Every seat keeps its own copy of the match, so all of them must name the winner that seat 0
    // names, and none may have dropped a text.
    for (int seat = 0; seat < Copy(0).playerCount; ++seat) {
        EXPECT_EQ(Copy(seat).winnerSide, Copy(0).winnerSide);
        EXPECT_EQ(Copy(seat).Strategy().droppedTexts, 0) << seat;
    }
    Player().Tap("continueButton");
    AwaitMainMenu();
}

TEST_F(OfflineClassicMatchTest, ANewMatchTakesThePlaceOfTheOldAndUsesTheVoiceMock) {
    SitDown({.role = RoleList::Doctor, .hasVoiceMock = true});
    // The reference is held over all three matches. The counts 1, 2 and 3 add up on this one mock,
    // so a new match must not put another service in its place.
    const auto& voice = foundation::ServiceLocator::Find<MockLegacyVoiceChatService>();
    const auto isSomebodySpeaking = [] { return Copy(0).Flow().currentSpeakerId == 2; };
    ASSERT_TRUE(classic::TablePlayer(*engine).PlayUntil(isSomebodySpeaking, 300));
    EXPECT_EQ(voice.CreateRoomCallCount, 1);

    Scene::Find<TestMonoBehaviour>()->TestGame();
    // If the old match's speaker were still set, the PlayUntil below would succeed at once without
    // the new match having played.
    ASSERT_FALSE(isSomebodySpeaking());
    EXPECT_TRUE(classic::TablePlayer(*engine).PlayUntil(isSomebodySpeaking, 300));
    // A second manager here would mean that the old match still runs beside the new one.
    EXPECT_EQ(Scene::FindAll<classic::MainGamePresenterManager>().size(), 1u);
    EXPECT_EQ(voice.CreateRoomCallCount, 2);

    // The count is read with no time run in between, so StartGame itself has to ask for the room.
    Scene::Find<TestMonoBehaviour>()->StartGame(11);
    EXPECT_EQ(voice.CreateRoomCallCount, 3);
}

TEST_F(OfflineClassicMatchTest, AnAgentStopsSpeakingWhenTheGameMasterSkipsHim) {
    SitDown({.role = RoleList::God, .areAgentsLively = true});
    classic::GameModel& mine = *classic::GameModel::Instance();
    // A reference, not a copy, so that the conditions below see the speaker change. It is good
    // only as long as this model lives.
    const int& speaker = mine.Flow().currentSpeakerId;
    ASSERT_TRUE(classic::TablePlayer(*engine).PlayUntil([&] { return speaker == 3; }, 300));
    RunFor(1);
    mine.Strategy().HandleSendingGodAction(classic::GodAction::SkipSpeakTurn, 3);
    EXPECT_TRUE(RunUntil([&] { return speaker != 3; }, 5));
}

TEST_F(OfflineClassicMatchTest, WhatTheMenuQueuesLateWaitsForTheNextMenu) {
    SitDown({.role = RoleList::Doctor});
    bool hasOpened = false;
    foundation::Popups().EnqueueAction(0, [&](const Action& done) { hasOpened = true, done(); });
    RunFor(2);
    // Two seconds of play must not run the queued action. Only the return to the menu lets it go.
    EXPECT_FALSE(hasOpened);
    foundation::SceneController().ChangeSceneToMetaAfterGameplaySession(/*mustWipeMatchId=*/true);
    EXPECT_TRUE(RunUntil([&] { return hasOpened; }));
}

TEST_F(OfflineClassicMatchTest, LeavingInTheMiddleLeavesNothingBehind) {
    std::vector<std::size_t> objectsInTheMenu;
    // While a card is up, while the roles are dealt, by day and at night.
    for (const double seconds : {2, 20, 100, 330}) {
        SitDown({.role = RoleList::Brontick});
        // The condition never holds, so the play lasts the full time and false is the expected
        // answer.
        EXPECT_FALSE(classic::TablePlayer(*engine).PlayUntil([] { return false; }, seconds));
        foundation::SceneController().ChangeSceneToMetaAfterGameplaySession(/*mustWipeMatchId=*/true);
        AwaitMainMenu();
        // Gives whatever the match left delayed the time to show itself before the popups and
        // objects are counted.
        RunFor(15);
        EXPECT_EQ(foundation::Popups().GetOpenPopupCount(), 0) << Driver::Dump();
        EXPECT_FALSE(classic::GameModel::Instance());
        objectsInTheMenu.push_back(Scene::FindAll<Component>(Inactive::Include).size());
    }
    // Compares the round of 330 seconds with the round of 20. Objects that are made once and kept
    // from the first two rounds stand in both counts, so only later growth fails the test.
    EXPECT_EQ(objectsInTheMenu.back(), objectsInTheMenu[1]);
}

}  // namespace
}  // namespace dezaz::devtools
