/*
 * Builds the table that match tests play at: a scene, a controller for the deck's seats, the match
 * screen over the first agent's model, and callbacks that write to deeds and hostTimeouts. Players
 * and roles enter the model before the screen opens on it. The method ends once the local player
 * is seated and no popup is left open.
 */
#include "classic/ui/testing/MatchScreenTest.h"

#include "classic/session/MatchScreen.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Resources.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "realtime/link/GameplaySessionService.h"

namespace dezaz::classic {

void MatchScreenTest::SeatTable(const Roles& deck, int myId) {
    Resources::Define("Scenes/VezaRizerEzidodOder", "<Scene><ClassicMatchCanvas/><PopupCanvas/></Scene>");
    Scene::Load("VezaRizerEzidodOder");
    Step(2);
    realtime::InstallGameplaySessionServices(realtime::ClassicVoice::None);
    // The deck's length sets the number of seats: six cards make seats 0 to 5.
    const int seats = static_cast<int>(deck.size());
    agents_ = std::make_unique<MultipleAgentGameplayController>(seats);
    PlayerController& players = Model().playerController;
    players.myId = myId;
    players.SetupPlayers(GameModel::GenerateUserData(seats));
    Model().gameLogicController.AssignRoles(deck);
    screen = &OpenMatchScreen(Template::Find("MainGamePresenterManager"), Scene::FindObject("Match"), Model());

    Port().SetTimeoutCallback([this] { ++hostTimeouts; }, {});
    // A request notes the giver and an acceptance the getter, so both name the other player of the
    // challenge.
    const PlayerActions actions = {
        .reactCallback = [this](const std::string& react) { deeds.push_back("react " + react); },
        .shotGunCarrier = [this] { deeds.push_back("gun"); },
        .requestChallenge = [this](int, int giver) { deeds.push_back(Format("ask {}", giver)); },
        .acceptChallenge = [this](int getter, int) { deeds.push_back(Format("accept {}", getter)); },
        .sendEmote = [this](int, int getter,
                            const std::string& name) { deeds.push_back(Format("{} {}", name, getter)); }};
    bool isSeated = false;
    Port().InitializeGame(players.players, myId, actions, [&] { isSeated = true; });
    // A failed wait leaves this method and skips the public roles, but does not end the test that
    // called it.
    ASSERT_TRUE(RunUntil([&] { return isSeated && foundation::Popups().GetOpenPopupCount() == 0; }));
    Port().SetPublicRoleData(deck);
}

}  // namespace dezaz::classic
