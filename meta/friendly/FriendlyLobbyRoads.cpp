// Making a lobby, and joining one.
#include "classic/online/CustomMatch.h"
#include "data/services/loading/SendUnderOverlay.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "foundation/app/ApplicationManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/friendly/FriendlyMatchJoinFlowHandlerService.h"
#include "meta/friendly/LobbyRefusals.h"
#include "meta/friendly/LobbyRequests.h"
#include "meta/friendly/Popup_Lobby.h"
#include "realtime/client/Protocol.h"
#include "realtime/link/FriendlyLobbyEvents.h"
#include "realtime/link/NakamaManager.h"
#include "server/account/ProfileRequests.h"

namespace dezaz::meta {

using data::Field;
using data::Overlay;
using server::Send;

namespace {

// The service is asked for twelve seats, and takes the eleven who play.
constexpr int roomSize = 12;

// The id is a string so that HandleLobbyCreation can also pass the placeholder "{id}" before the
// lobby has a number.
std::string JoinLink(const std::string& lobbyId) {
    return foundation::ServiceLocator::Find<foundation::ApplicationManager>().GenerateDeepLinkUrl(
        foundation::DeepLinkType::JoinLobby, {{"id", lobbyId}});
}

// The backend calls some group lobbies a bad request, and makes them all the same.
Result<LobbyRecord> LobbyDespite(const Failure& refusal) {
    // A refusal that is not JSON becomes an empty node, which fails both checks below, so the
    // refusal itself is returned. An id of 0 counts as no lobby.
    const JsonNode body = JsonNode::Parse(refusal.message).ValueOr({});
    if (body["detail"].AsString() == "BAD REQUEST" && body["lobby"]["id"].AsInt() != 0) return LobbyRecord(body);
    return refusal;
}

// A lobby goes by itself when its owner has left its room, so it may be gone already.
Task<Result<>> DeleteLobbyRequest(int lobbyId) {
    const auto deleted = co_await Send<DeleteFriendlyLobbyRequest>(SetupLobby::FriendlyMatch, lobbyId);
    if (deleted) co_return Result<>();
    const Failure refusal = LobbyRefusal(deleted.GetFailure());
    // A lobby that is out of reach counts as deleted, so the caller can go on to make a new one.
    co_return IsLobbyOutOfReach(refusal.message) ? Result<>() : Result<>(refusal);
}

void CacheLobbyInfo(const LobbyRecord& lobby) {
    Field<data::LastFriendlyLobbyID>().SetValue(ToText(lobby.lobbyID));
    Field<data::LastFriendlyRoomName>().SetValue(lobby.lobbyName);
    Field<data::LastFriendlyLobbyOwner>().SetValue(ToText(lobby.owner));
}

Task<Result<>> CheckIfUserCanJoinALobbyRequest(SetupLobby kind, int lobbyId) {
    const auto reply = co_await Send<CanJoinFriendlyLobbyRequest>(kind, lobbyId);
    if (!reply) co_return LobbyRefusal(reply.GetFailure());
    // The request can succeed and still say no. After either kind of refusal nothing is cached or
    // stored, so the fields keep their former values.
    if (!reply->canJoin) co_return LobbyRefusal(*reply);
    CacheLobbyInfo(reply->lobby);
    reply->servers.Store();
    if (kind == SetupLobby::FriendlyMatch) Field<data::LastFriendlyMatchDeepLink>().SetValue(reply->lobby.link);
    co_return Result<>();
}

// It opens without the owner's profile too; its member list names him as well.
Task<> OpenLinkedLobby() {
    // The owner's id was cached by CheckIfUserCanJoinALobbyRequest on the way in, so this has to
    // run after a successful join.
    const auto request =
        std::make_shared<server::GetOtherUserProfileInfoRequest>(Field<data::LastFriendlyLobbyOwner>().value);
    request->SetHandleError(false);
    const auto reply = co_await data::SendUnderOverlay(request);
    if (!reply) co_return Popup_Lobby::OpenAsGuest(SetupLobby::FriendlyMatch, "", "");
    const auto& owner = reply->GetOtherProfileData();
    Popup_Lobby::OpenAsGuest(SetupLobby::FriendlyMatch, owner.ProfileName, owner.AvatarId);
}

}  // namespace

Task<> FriendlyMatchJoinFlowHandlerService::TryToCreateAFriendlyLobby(SetupLobby setupLobby, Action onAllowed,
                                                                      Action onNotAllowed) {
    const auto road = [this, setupLobby] { return CreateLobby(setupLobby); };
    if (const Result<> made = co_await Travel(road, onAllowed, onNotAllowed); !made)
        Log::Info("[MatchJoinFlowHandler]: CANT CREATE LOBBY");
}

Task<> FriendlyMatchJoinFlowHandlerService::TryJoinALobby(SetupLobby setupLobby, int lobbyId, Action onAllowed,
                                                          Action onNotAllowed) {
    const auto road = [this, setupLobby, lobbyId] { return JoinLobby(setupLobby, lobbyId); };
    if (const Result<> joined = co_await Travel(road, onAllowed, onNotAllowed); !joined)
        Log::Info("[MatchJoinFlowHandler]: Can't join");
}

Task<> FriendlyMatchJoinFlowHandlerService::TryJoinLobbyWithDeepLink() {
    auto& link = Field<data::OpenedUsingLobbyDeepLink>();
    const std::optional<int> lobbyId = ParseInt(link.value);
    // A link that holds no number cannot lead to a lobby, so it is cleared instead of being kept
    // for another try.
    if (!lobbyId) co_return link.SetValue("");
    const auto road = [this, id = *lobbyId] { return JoinLobby(SetupLobby::FriendlyMatch, id); };
    const Result<> joined = co_await Travel(road, {}, {});
    // After any other refusal the next main menu tries again.
    if (joined || IsLobbyOutOfReach(joined.Message())) link.SetValue("");
    if (joined) co_await OpenLinkedLobby();
}

// Runs one trip to a lobby, for creating and joining alike: it shows the overlay, fetches the
// match types, follows the road and then calls one of the two actions. After a failure on the way
// it also leaves the lobby, clears the room name and shows the reason.
auto FriendlyMatchJoinFlowHandlerService::Travel(std::function<Step()> road, Action onAllowed, Action onNotAllowed)
    -> Step {
    // A second trip, or one begun while a match is held, is turned away without touching the
    // first. It shows no message and returns before the LeaveLobby call below, which is meant for
    // the trip that failed and not for a lobby in use.
    if (isOnRoad_ || customMatch) {
        Call(onNotAllowed);
        co_return Failure{lobby_failures::interrupted};
    }
    isOnRoad_ = true;
    Overlay().StartShowingLoadingOverlay();
    Result<> outcome = co_await GetFriendlyMatchTypes();
    // An Error thrown on the road becomes a plain failure, so that the lines below still clear
    // isOnRoad_ and remove the overlay. If isOnRoad_ stayed true, every later trip would be turned
    // away.
    try {
        if (outcome) outcome = co_await road();
    } catch (const Error& error) {
        Log::Error("[MatchJoinFlowHandler]: {}", error.what());
        outcome = Failure{};
    }
    // An interruption overrides the outcome, even a success, and is emptied here so that it cannot
    // spoil the next trip.
    if (const auto interruption = std::exchange(interruption_, {})) outcome = *interruption;
    isOnRoad_ = false;
    Overlay().StopShowingLoadingOverlay();
    if (outcome) {
        Call(onAllowed);
    } else {
        LeaveLobby();
        Field<data::LastFriendlyRoomName>().SetValue("");
        Call(onNotAllowed);
        ShowLobbyFailure(outcome.Message());
    }
    co_return outcome;
}

// Only the first code during a trip is kept. Outside a trip the call does nothing, so no
// interruption waits for the next one.
void FriendlyMatchJoinFlowHandlerService::Interrupt(const char* code) {
    if (isOnRoad_ && !interruption_) interruption_ = Failure{code};
}

auto FriendlyMatchJoinFlowHandlerService::GetFriendlyMatchTypes() -> Step {
    const auto type = co_await Send<GetFriendlyMatchTypesRequest>();
    if (!type) co_return LobbyRefusal(type.GetFailure());
    Field<data::MatchType>().SetValue(type->matchTypeID);
    Field<data::ThisMatchLoseCoinAmount>().SetValue(type->loseCoinAmount);
    Field<data::ThisMatchWinCoinAmount>().SetValue(type->winCoinAmount);
    Field<data::ThisMatchLoseCupAmount>().SetValue(type->loseCupAmount);
    Field<data::ThisMatchWinCupAmount>().SetValue(type->winCupAmount);
    Field<data::ThisMatchStringQuery>().SetValue(type->matchMakingQuery);
    Field<data::FriendlyMatchEntryCost>().SetValue(type->friendlyMatchEntryCost);
    Field<data::FriendlyMatchSharedRatio>().SetValue(type->sharedRatio);
    co_return Result<>();
}

auto FriendlyMatchJoinFlowHandlerService::CreateLobby(SetupLobby kind) -> Step {
    const auto makeRoom = [this, kind](Action onEntered) {
        const auto scenario =
            kind == SetupLobby::Group ? realtime::GameScenario::Group : realtime::GameScenario::Default;
        customMatch = std::make_shared<classic::CustomMatch>(scenario, roomSize, std::nullopt);
        customMatch->CreateCustomMatch(std::move(onEntered));
    };
    // The backend's permission comes first, then the room, then the lobby record; each step runs
    // only if the one before it succeeded.
    Result<> outcome = co_await CheckIfUserCanCreateFriendlyLobbyRequest();
    if (outcome) outcome = co_await EnterRoom(makeRoom);
    if (outcome) outcome = co_await HandleLobbyCreation(kind);
    co_return outcome;
}

auto FriendlyMatchJoinFlowHandlerService::CheckIfUserCanCreateFriendlyLobbyRequest() -> Step {
    // The answer about an old lobby does not say where a new one would run, so the question is asked again.
    for (bool hasDeleted = false;; hasDeleted = true) {
        const auto request = std::make_shared<CanCreateFriendlyLobbyRequest>(IsFriendlyMatchShared);
        const auto reply = co_await Send(request);
        if (!reply) co_return LobbyRefusal(reply.GetFailure());
        if (!request->AlreadyHasLobby()) {
            if (!reply->canJoin) co_return LobbyRefusal(*reply);
            allServers = reply->allServers;
            reply->servers.Store();
            co_return Result<>();
        }
        // An old lobby is deleted only if its sharing differs from the wanted one. When a shared
        // lobby is wanted, an old unshared one is deleted and the loop asks again, while an old
        // shared one ends in stillOwnsLobby. hasDeleted limits this to one deletion.
        if (hasDeleted || reply->lobby.isShared == IsFriendlyMatchShared)
            co_return Failure{lobby_failures::stillOwnsLobby};
        if (const Result<> deleted = co_await DeleteLobbyRequest(reply->lobby.lobbyID); !deleted) co_return deleted;
    }
}

auto FriendlyMatchJoinFlowHandlerService::HandleLobbyCreation(SetupLobby kind) -> Step {
    // The backend puts the new lobby's id between the braces.
    NewLobby wanted{allServers, IsFriendlyMatchShared, JoinLink("{id}"), Field<data::LastFriendlyRoomName>().value,
                    data::OwnPlayerId()};
    // groupID is set only for a group lobby, and the check after the request uses it to decide
    // whether LobbyDespite may look for a lobby in the refusal.
    if (kind == SetupLobby::Group) wanted.groupID = Field<data::LastOpenedGroup>().value;
    auto lobby = co_await Send<CreateFriendlyLobbyRequest>(wanted);
    if (!lobby && wanted.groupID) lobby = LobbyDespite(lobby.GetFailure());
    if (!lobby) co_return LobbyRefusal(lobby.GetFailure());
    // The session can be lost while the request is awaited, and session_ is used below.
    if (lobby->lobbyID == 0 || !HasSession()) co_return Failure{};

    CacheLobbyInfo(*lobby);
    Field<data::MatchType>().SetValue(lobby->matchType);
    Field<data::LastFriendlyMatchDeepLink>().SetValue(JoinLink(ToText(lobby->lobbyID)));
    foundation::Events().Propagate(realtime::OnLobbyCreatedEvent(), this);
    session_->SendMessage_AsMatchState(realtime::opcode::lobbyId, ToText(lobby->lobbyID));
    co_return Result<>();
}

auto FriendlyMatchJoinFlowHandlerService::JoinLobby(SetupLobby kind, int lobbyId) -> Step {
    const auto joinRoom = [this](Action onEntered) {
        customMatch = std::make_shared<classic::CustomMatch>();
        customMatch->JoinCustomMatchLobby(std::move(onEntered));
    };
    // The room is entered only after the backend has agreed, and the event goes out only once the
    // player is in the room.
    Result<> outcome = co_await CheckIfUserCanJoinALobbyRequest(kind, lobbyId);
    if (outcome) outcome = co_await EnterRoom(joinRoom);
    if (outcome) {
        foundation::Events().Propagate(realtime::OnCanJoinToLobbyEvent(), this);
        state_ = FriendlyMatchJoinFlowState::AllowedToMakeMatch;
    }
    co_return outcome;
}

// A service that is down, and a room that cannot be made, say nothing at all.
auto FriendlyMatchJoinFlowHandlerService::EnterRoom(Callback<Action> enter) -> Step {
    constexpr int patienceMilliseconds = 20'000;
    // An interruption may have come during the earlier requests; then the room is not even asked
    // for.
    if (interruption_) co_return *interruption_;
    // The flag is shared because the callback may still run after the wait has timed out and this
    // coroutine has ended.
    const auto hasEntered = std::make_shared<bool>(false);
    PrepareTheGameplayAndRequestToJoinToNakama([enter, hasEntered] { enter([hasEntered] { *hasEntered = true; }); });
    const std::function<bool()> isOver = [this, hasEntered] { return *hasEntered || interruption_; };
    co_await Within(patienceMilliseconds, isOver);
    if (interruption_) co_return *interruption_;
    if (*hasEntered) co_return Result<>();
    // Travel starts a trip only when customMatch is empty, and enter fills it. If it is still
    // empty after 20 seconds, the preparation never got as far as enter, so the failure is
    // noConnection; otherwise the room did not answer and the message stays empty.
    co_return Failure{customMatch ? "" : lobby_failures::noConnection};
}

}  // namespace dezaz::meta
