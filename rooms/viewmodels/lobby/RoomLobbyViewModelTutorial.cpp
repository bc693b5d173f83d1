/*
 * Plays a lobby for the tutorial with made-up members instead of a server room.
 * ApplyTutorialOwnerLobbyMock sets the scene with the player as owner, and the other mocks then
 * fill the table, seat a game master, mark players ready or thin them out. They change the same
 * member list as the real lobby, with short pauses so that the changes are seen one by one. All
 * but the first step check isTutorial_ or rely on steps that do.
 */
#include "engine/async/Tasks.h"
#include "engine/base/Strings.h"
#include "rooms/viewmodels/OwnAvatar.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"

namespace dezaz::rooms {
namespace {

constexpr int tutorialSeats = 11;
constexpr int tutorialFee = 100;

// They wear the first three avatars in turn, of which the second is a woman's.
constexpr std::pair<const char*, const char*> demoMembers[] = {
    {"reza", "رضا"},  {"sara", "سارا"}, {"kian", "کیان"},  {"amir", "امیر"},  {"mina", "مینا"},
    {"omid", "امید"}, {"nima", "نیما"}, {"leila", "لیلا"}, {"saeed", "سعید"}, {"arash", "آرش"},
};

PlayerDto CreateTutorialPlayer(int id, std::string uuid, std::string profileName, int avatar) {
    PlayerDto player;
    player.Id = id;
    player.Uuid = std::move(uuid);
    player.ProfileName = std::move(profileName);
    player.Avatar.Current = ToText(avatar);
    return player;
}

PlayerDto DemoMember(int index) {
    const auto [key, name] = demoMembers[index];
    // Index 0 gives id 1002 and avatar 1, index 3 gives 1005 and avatar 1 again. The last index,
    // 9, gives 1011, which keeps clear of the default 1001 for the player and 1012 for the game
    // master.
    return CreateTutorialPlayer(1002 + index, Format("tutorial-player-{}", key), name, index % 3 + 1);
}

TableResponse DemoTable() {
    TableResponse table;
    table.EntryCost.emplace().Amount = tutorialFee;
    table.EntryCost->Currency.Name = "coin";
    table.GodEntryCost = table.EntryCost;
    return table;
}

}  // namespace

void RoomLobbyViewModel::ApplyTutorialOwnerLobbyMock(std::string playerUuid, std::string playerName, int playerId) {
    localPlayerUuid_ = IsBlank(playerUuid) ? "tutorial-player-self" : playerUuid;
    // Must come before the player is created below, since his uuid is taken from ownerId_.
    SetOwnerId(localPlayerUuid_);
    pricing_.ApplyTablePricing(DemoTable());
    minTablePlayers_ = maxTablePlayers_ = tutorialSeats;
    members_.AddPlayerToTable(
        CreateTutorialPlayer(playerId < 1 ? 1001 : playerId, ownerId_, IsBlank(playerName) ? "شما" : playerName, 1));
    for (int index = 0; index < 3; ++index) members_.AddSpectator(DemoMember(index));
    // The member at index 1 is also among the three spectators, so the request comes from someone
    // who is already in the room.
    members_.AddTableJoinRequest(Format("tutorial-request-{}", demoMembers[1].first), DemoMember(1));
    NotifyRoomStateChanged();
    ShowOwnAvatarInTutorial();
}

Task<> RoomLobbyViewModel::ShowOwnAvatarInTutorial() {
    const std::string avatarId = co_await LoadOwnAvatarId();
    // Looked up after the wait, when the player may no longer be listed. The record is copied
    // before AddMember changes the list.
    const PlayerDto* self = RoomPlayers().Find(localPlayerUuid_);
    if (HasEnded() || !self || avatarId.empty()) co_return;
    PlayerDto renewed = *self;
    renewed.Avatar.Current = avatarId;
    members_.AddMember(renewed);
    NotifyRoomStateChanged();
}

Task<> RoomLobbyViewModel::ApplyTutorialFilledTableMock() {
    // Ten members and the player himself fill the 11 seats. The flag is checked on each turn, so
    // the filling stops soon after the tutorial ends.
    for (int index = 0; isTutorial_ && index < std::ssize(demoMembers); ++index) {
        members_.AddPlayerToTable(DemoMember(index));
        NotifyRoomStateChanged();
        co_await Delay(180);
    }
}

Task<> RoomLobbyViewModel::ApplyTutorialReadyPlayersMock() {
    if (!isTutorial_) co_return;
    for (const std::string& uuid : TablePlayers().Keys()) {
        members_.SetReady(uuid, true);
        NotifyRoomStateChanged();
        co_await Delay(250);
    }
}

Task<> RoomLobbyViewModel::ApplyTutorialFewerPlayersMock(int targetTablePlayers) {
    if (!isTutorial_) co_return;
    std::vector<std::string> seated = TablePlayers().Keys();
    for (; !seated.empty() && TablePlayers().Count() > std::max(1, targetTablePlayers); seated.pop_back()) {
        // The local player keeps his seat. The loop still drops him from the list of candidates,
        // so it moves on to the next one.
        if (IsLocalPlayerUuid(seated.back())) continue;
        members_.RemoveMember(seated.back());
        NotifyRoomStateChanged();
        co_await Delay(220);
    }
    // The minimum follows the smaller table, or the match could not start: 11 seats thinned out to
    // 5 players give a minimum of 5. It is not raised by this and does not fall below 1.
    minTablePlayers_ = std::max(1, std::min(minTablePlayers_, TablePlayers().Count()));
    NotifyRoomStateChanged();
}

Task<> RoomLobbyViewModel::ApplyTutorialCompleteTableMock() {
    // The steps wait for each other, so the ready marks begin only when the table is full and the
    // game master has his seat.
    co_await ApplyTutorialFilledTableMock();
    ApplyTutorialGodMock();
    co_await ApplyTutorialReadyPlayersMock();
}

void RoomLobbyViewModel::ApplyTutorialGodMock() {
    if (!isTutorial_) return;
    members_.Move(CreateTutorialPlayer(1012, "tutorial-player-god", "ناظر", 2), LobbyPlace::GodSeat);
    NotifyRoomStateChanged();
}

void RoomLobbyViewModel::ApplyTutorialGodDemotedMock() {
    if (!isTutorial_ || !members_.GodPlayer()) return;
    // Move gets a copy, because the original lies in the very list that it changes.
    members_.Move(PlayerDto(*members_.GodPlayer()), LobbyPlace::Spectator);
    NotifyRoomStateChanged();
}

}  // namespace dezaz::rooms
