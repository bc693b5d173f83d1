/*
 * Server requests of the lobby: paged lists read to their end, and a change of role. The two
 * loaders share ReadAllPages, which gives a whole list or nothing, so a caller never takes part of
 * a list for all of it.
 */
#include "rooms/viewmodels/lobby/LobbyRequests.h"

#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"

namespace dezaz::rooms {
namespace {

// Bounds the loop in case the server keeps naming a next page. A list that still goes on after
// page 50 counts as failed.
constexpr int mostPages = 50;

template <class Item, class ReadPage>
Task<std::optional<std::vector<Item>>> ReadAllPages(ReadPage readPage) {
    std::vector<Item> items;
    for (int page = 1; page <= mostPages; ++page) {
        const auto answer = co_await readPage(page);
        if (!answer.Success || !answer.Data) break;
        items.insert(items.end(), answer.Data->Results.begin(), answer.Data->Results.end());
        // An empty page ends the list even if it names a next one.
        if (IsBlank(answer.Data->Next) || answer.Data->Results.empty()) co_return items;
    }
    co_return std::nullopt;
}

}  // namespace

Task<std::optional<std::vector<ParticipantDto>>> LoadRoomParticipantsAsync() {
    // The lambda captures nothing and is copied into the coroutine, so the task can be returned
    // without awaiting it here.
    return ReadAllPages<ParticipantDto>([](int page) { return Services().api->GetMyRoomParticipants(page); });
}

Task<std::optional<PlayerMap>> FetchDesiredTableJoinRequestsAsync() {
    const auto entries = co_await ReadAllPages<GetTableJoinRequestsResponse>(
        [](int page) { return Services().api->GetJoinTableRequests(page); });
    if (!entries) co_return std::nullopt;
    PlayerMap requests;
    for (const auto& entry : *entries) {
        // Keyed by the request's uuid, not the player's. Requests without a player are left out.
        if (const auto& player = entry.Requestee.GetPlayer()) requests.Put(entry.Uuid, *player);
    }
    co_return requests;
}

Task<Result<>> ChangeMemberRole(int playerId, RoleType role) {
    // Ids start at 1, so a lower one is refused without asking the server.
    if (playerId < 1) co_return Failure{"این بازیکن در اتاق پیدا نشد."};
    const ChangePlayerRoleRequest request{playerId, std::string(WireName(role))};
    const auto answer = co_await Services().api->ChangePlayerRole(request);
    if (!answer.Success) co_return Failure{FailureText(answer)};
    co_return {};
}

}  // namespace dezaz::rooms
