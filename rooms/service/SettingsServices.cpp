// A room's settings, plans and sales.
#include "engine/base/Log.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/service/BackendServices.h"
#include "rooms/service/PlanTexts.h"
#include "rooms/service/RoomSummaryMapper.h"

namespace dezaz::rooms {
namespace {

// Reduces a reply to success or its error and drops the data. The reply is taken by value, so the
// coroutine owns it while it waits.
template <class T>
Task<Result<>> OutcomeOf(Reply<T> reply) {
    const ApiResult<T> answer = co_await reply;
    co_return answer.Success ? Result<>() : Failure{answer.Error};
}

class RoomSettingsServiceImplementation final : public BackendService<RoomSettingsService> {
public:
    using BackendService::BackendService;

    Task<RoomSummary> GetRoomData(std::string roomId) override {
        // A blank id asks for the player's own room.
        const auto room = co_await (IsBlank(roomId) ? api->GetMyRoom() : api->GetRoomById(roomId));
        // Ends the call with the failure's text when there is no data, since the next line
        // dereferences it.
        Expect(room.Data, "{}", FailureText(room));
        co_return RoomSummaryMapper::FromRoomResponse(*room.Data);
    }

    Task<Result<>> UpdateRoom(UpdateRoomDto room) override {
        // Sends the name, join type, state and link setting together, so the caller must fill them
        // all, even to change one. Readiness travels as one of two states, "ready" or "open".
        UpdateRoomRequest request{.Name = room.RoomName,
                                  .JoinType = std::string(WireName(room.JoinType)),
                                  .State = room.IsReadyToPlay ? "ready" : "open",
                                  .DeeplinkAvailability = room.CanJoinViaDeepLink};
        // A password goes along only for a private room and only when one was typed. Otherwise the
        // field stays unset, which differs from sending an empty password.
        if (room.JoinType == JoinType::Private && !room.Password.empty()) request.Password = room.Password;
        return OutcomeOf(api->UpdateRoom(room.RoomId, request));
    }

    Task<Result<>> RenameRoom(std::string roomId, std::string name) override {
        // Only the name is set; the other fields of the request keep their defaults.
        return OutcomeOf(api->UpdateRoom(roomId, {.Name = name}));
    }
    Task<Result<>> DeleteRoom() override { return OutcomeOf(api->DeleteRoom()); }
    Task<Result<>> ExitRoom() override { return OutcomeOf(api->ExitRoom()); }
    Task<Result<>> OwnerLeave() override { return OutcomeOf(api->OwnerLeave()); }
};

class RoomPlanServiceImplementation final : public BackendService<RoomPlanService> {
public:
    using BackendService::BackendService;

    Task<std::vector<PlanDetail>> GetPlans() override {
        const auto types = co_await api->GetRoomTypes();
        // Both the answer and the list inside it may be missing, and either ends the call as a
        // failure. An empty list passes and gives no plans.
        Expect(types.Data && types.Data->Results, "{}", FailureText(types));
        std::vector<PlanDetail> plans;
        for (const RoomTypeResult& type : *types.Data->Results) plans.push_back(ToPlanDetail(type));
        co_return plans;
    }

    Task<RoomUpgradeResult> UpgradeRoom(std::string roomId, int priceOptionId) override {
        const auto room = co_await api->UpgradeRoom(roomId, {priceOptionId});
        // A refused upgrade is returned as a result with its status and error instead of failing
        // the task, so the caller has to look at the success flag. The expiration is filled in
        // only when the answer carries data.
        RoomUpgradeResult result{room.Success, room.StatusCode, room.Error};
        if (room.Data) result.Expiration = room.Data->Expiration;
        co_return result;
    }
};

class RoomSaleServiceImplementation final : public BackendService<RoomSaleService> {
public:
    using BackendService::BackendService;

    Task<std::optional<RoomSale>> GetRoomSale(bool isVipRoom) override {
        const auto types = co_await api->GetRoomTypes();
        // Unlike GetPlans, this treats a missing list as no sale: it is logged and the caller gets
        // nullopt, the same as when no discount is running.
        if (types.Data && types.Data->Results) co_return FindRoomSale(*types.Data->Results, isVipRoom);
        Log::Info("[RoomSaleService] No room type discount received status={}", types.StatusCode);
        co_return std::nullopt;
    }
};

}  // namespace

// The one way to the three classes above, which are hidden in the unnamed namespace. All of them
// work on the container's api.
void AddSettingsServices(ServiceContainer& services) {
    Provide<RoomSettingsServiceImplementation>(services.roomSettingsService, services.api);
    Provide<RoomPlanServiceImplementation>(services.roomPlanService, services.api);
    Provide<RoomSaleServiceImplementation>(services.roomSaleService, services.api);
}

}  // namespace dezaz::rooms
