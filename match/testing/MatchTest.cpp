/*
 * Builds the world in which a match test runs. The constructor swaps the game server and sets the
 * ids before a scene exists; OpenMatch then loads the scene, adds the missed messages as one more
 * feature and waits until the root is ready. Seating goes on from there: it delivers a start
 * message as a catch-up, waits for the players' attributes and hides the overlay. Match looks the
 * root up anew on each call, so it needs an opened scene.
 */
#include "match/testing/MatchTest.h"

#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"
#include "match/scene/HeaderViewManagers.h"
#include "match/scene/LoadingOverlayViewManager.h"

namespace dezaz::match {
namespace {

// The local pointer ends with this function, so the returned reference relies on the locator to
// keep the recording alive.
RecordingGameServer& ReplaceTheGameServer() {
    const auto recording = std::make_shared<RecordingGameServer>();
    foundation::ServiceLocator::UnRegisterAll<GameServerConnectionService>();
    foundation::ServiceLocator::Register(recording);
    return *recording;
}

// Serves both kinds of start message, which share these two lists. Id 4 gets avatar "5", server id
// 104 and uuid "u4".
template <class Start>
void AddToRoster(Start& start, int id) {
    start.allPlayerLogicalIds.push_back(id);
    start.profiles.push_back({.playerId = id,
                              .name = "بازیکن " + PersianNumber(id + 1),
                              .avatarId = ToText(id + 1),
                              .sId = 100 + id,
                              .serverUuid = Format("u{}", id)});
}

// Eleven roles, to match the default player count. The list does not shrink for a smaller table.
std::vector<RoleType> RolesInPlay() {
    using enum RoleType;
    return {Dravok, Negotiator, Trickster, Doctor, Professional, Martyr, Priest, Wizard, Citizen, Citizen, Citizen};
}

}  // namespace

MatchTest::MatchTest() : server(ReplaceTheGameServer()) {
    data::Field<data::ZuraMatchId>().SetValue(matchId);
    data::Field<data::ClientGuid>().SetValue("0b0e9f6e-0000-4000-8000-000000000002");
}

void MatchTest::OpenMatch(const std::vector<Message>& missed) {
    Scene::Load(ServerAuthoritativeGameInitializer::sceneName);
    Step();
    const Ref root = Scene::Find<ServerAuthoritativeGameInitializer>();
    ASSERT_TRUE(root);
    // The feature's function captures nothing, so the messages reach it through this global, which
    // must be filled before the feature runs.
    Global<std::vector<Message>>() = missed;
    root->features.push_back({"MissedMessages", [](MatchScene&) {
                                  std::ranges::for_each(Global<std::vector<Message>>(),
                                                        PresenterRegistry::InvokePresenters);
                              }});
    ASSERT_TRUE(RunUntil([&] { return root->IsReady(); }, 5)) << "A feature has failed; see the log";
    // Connected only once the scene is ready, so sounds requested while it was being built are not
    // in the list.
    Match().Get<SFXViewManager>().soundRequested.Connect([this](auto sound) { sounds.push_back(sound); });
}

void MatchTest::SeatPlayers(int me, int playerCount) {
    // A scene that is already open is kept, so a test can call OpenMatch with missed messages
    // first and seat the players afterwards.
    if (!Scene::Find<ServerAuthoritativeGameInitializer>()) OpenMatch();
    CatchUp(StartMessage(me, playerCount));
    AwaitSeats(playerCount);
}

void MatchTest::SeatPlayersWithGameMaster(int me, int playerCount) {
    if (!Scene::Find<ServerAuthoritativeGameInitializer>()) OpenMatch();
    CatchUp(GameMasterStartMessage(me, playerCount));
    AwaitSeats(playerCount);
}

void MatchTest::AwaitSeats(size_t count) {
    const auto areSeated = [count] {
        // At least, not exactly: a game master's start message lists one player more than the
        // count given here.
        return Match().Model().Read<PlayerVisualAttributesContainer>().PlayersAttributes.size() >= count;
    };
    ASSERT_TRUE(RunUntil(areSeated));
    Match().Get<LoadingOverlayViewManager>().HideLoading();
    RunFor(1);
}

StartGameSuccessResponseModel MatchTest::StartMessage(int me, int playerCount) {
    StartGameSuccessResponseModel start;
    start.MatchId = matchId;
    start.playerLogicalId = me;
    start.roles = RolesInPlay();
    for (int id = 0; id < playerCount; ++id) AddToRoster(start, id);
    return start;
}

GameMasterModeStartGameSuccessResponseModel MatchTest::GameMasterStartMessage(int me, int playerCount) {
    GameMasterModeStartGameSuccessResponseModel start;
    start.MatchId = matchId;
    start.playerLogicalId = me;
    start.gameMasterLogicalId = gameMasterId;
    start.matchRoles = RolesInPlay();
    for (int id = 0; id < playerCount; ++id) AddToRoster(start, id);
    // Comes on top of the players, so 11 of them make a roster of 12. A playerCount above
    // gameMasterId would list that id twice.
    AddToRoster(start, gameMasterId);
    return start;
}

MatchScene& MatchTest::Match() {
    return Ref(Scene::Find<ServerAuthoritativeGameInitializer>())->GetMatchScene();
}

std::string MatchTest::Title() {
    return Match().Get<HeaderTitleViewManager>().Title();
}

}  // namespace dezaz::match
