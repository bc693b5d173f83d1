/*
 * Puts a cache in front of HttpZezuvEviApi by sorting calls on their route. Kept routes go through
 * Read, which answers from a shelf or asks the server and stores the answer; all others go through
 * Write, which forwards the call and then clears the shelves it may have made stale. Shelves are
 * cleared through Forget, whose counter tells a Read still waiting for the server that its answer
 * is too old to store.
 */
#include "rooms/rest/CachedZezuvEviApi.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "engine/loop/Time.h"

namespace dezaz::rooms {
namespace {

using enum Route;

constexpr double roomAndTableSeconds = 30;

constexpr Route keptBriefly[] = {GetMyRoom, GetTable};
// These have no end time: an answer stays until its route is forgotten, through an Invalidate
// method or an unreadable record.
constexpr Route keptForGood[] = {GetRoomTypes, GetRoomTypeById,  GetConfiguration,       GetTableConfigList,
                                 GetRoles,     GetReportReasons, GetPlayerReportReasons, GetMyProfile};
constexpr Route changingRoom[] = {OwnerRejoin, ExitRoom,          OwnerLeave, DeleteRoom,
                                  UpdateRoom,  TransferOwnership, UpgradeRoom};
constexpr Route changingTable[] = {OwnerRejoin,
                                   ExitRoom,
                                   OwnerLeave,
                                   DeleteRoom,
                                   SyncTable,
                                   PayForAll,
                                   MarkReady,
                                   MarkNotReady,
                                   ForceJoinTable,
                                   KickFromTable,
                                   AcceptTableJoinRequest,
                                   RejectTableJoinRequest,
                                   AcceptGodhoodRequest,
                                   DemoteGod,
                                   SendEmote,
                                   SendSticker};
constexpr Route changingWallet[] = {CreateRoom, UpgradeRoom, PayForAll, SendEmote, ExitRoom, OwnerLeave, DeleteRoom};

bool IsAmong(Route route, std::span<const Route> routes) {
    return std::ranges::count(routes, route) > 0;
}

}  // namespace

// Write also takes GET routes that are not kept, such as GetRoomList, and SyncTable, which clears
// the table.
Reply<JsonNode> CachedZezuvEviApi::Send(ApiCall call) {
    const bool isKept = IsAmong(call.route, keptBriefly) || IsAmong(call.route, keptForGood);
    return isKept ? Read(std::move(call)) : Write(std::move(call));
}

Reply<JsonNode> CachedZezuvEviApi::Read(ApiCall call) {
    // References into a std::map survive later insertions, so this one still holds after the wait
    // below.
    const Shelf& shelf = shelves_[call.route];
    const auto kept = shelf.byArguments.find(call.arguments);
    if (kept != shelf.byArguments.end() && Time::RealNow() < kept->second.expiresAt) co_return kept->second.answer;
    // Compared again after the wait. If it was 2 and the shelf was cleared meanwhile, it is 3: the
    // caller still gets the answer, but it is not kept.
    const int clearings = shelf.clearings;
    ApiResult<JsonNode> answer = co_await HttpZezuvEviApi::Send(call);
    if (clearings == shelf.clearings) Keep(call, answer);
    co_return answer;
}

// A refused write clears as well: the refusal may mean that what we hold is out of date.
Reply<JsonNode> CachedZezuvEviApi::Write(ApiCall call) {
    const Route route = call.route;
    // Cleared before sending as well, so that a table read while the payment is under way comes
    // from the server.
    if (route == Route::PayForAll) InvalidateTableCache();
    ApiResult<JsonNode> answer = co_await HttpZezuvEviApi::Send(std::move(call));
    if (IsAmong(route, changingRoom)) InvalidateMyRoomCache();
    if (IsAmong(route, changingTable)) InvalidateTableCache();
    // Must follow the clearing above, which would otherwise wipe the room just stored.
    if (route == Route::UpgradeRoom) Keep({Route::GetMyRoom}, answer);
    if (route == Route::PayForAll && answer.StatusCode != 208) Keep({Route::GetTable}, answer);
    const bool changesWallet = IsAmong(route, changingWallet);
    if (changesWallet || !answer.Success) InvalidateProfileCache();
    // Also after a failure: perhaps only the answer was lost.
    if (changesWallet) walletChanged.Emit();
    co_return answer;
}

void CachedZezuvEviApi::Keep(const ApiCall& call, const ApiResult<JsonNode>& answer) {
    if (!answer.Data) return;
    // Stored at 100, a room expires at 130, and a read at exactly 130 asks the server again.
    const double end = IsAmong(call.route, keptBriefly) ? Time::RealNow() + roomAndTableSeconds : INFINITY;
    shelves_[call.route].byArguments[call.arguments] = {answer, end};
}

void CachedZezuvEviApi::Forget(Route route) {
    shelves_[route].byArguments.clear();
    ++shelves_[route].clearings;
}

}  // namespace dezaz::rooms
