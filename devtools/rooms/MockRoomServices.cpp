/*
 * Supplies the room feature with services that answer from fixed or random data.
 * AddMockRoomServices puts them into the container, and the feature then reaches them through
 * their interfaces. The list service builds twenty rooms once; the join service looks rooms up in
 * that same list and saves the joined id, which GetMyRoom reads back. Other services answer
 * without storing what they are told, while the report and voice chat ones record their last calls
 * in fields.
 */
#include "devtools/rooms/MockRoomServices.h"

#include <cmath>

#include "devtools/rooms/FakeHubApi.h"
#include "devtools/rooms/MockLobbyRealtimeServiceImplementation.h"
#include "engine/async/Tasks.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/loop/Time.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/domain/RoomRules.h"
#include "rooms/service/BackendServices.h"
#include "rooms/service/RoomMarkers.h"

namespace dezaz::devtools {
namespace {

using namespace rooms;

// Negative hours give a time in the past: -1.0 / 6 is ten minutes ago.
DateTime InHours(double hours) {
    return Time::UtcNow() + TimeSpan::FromHours(hours);
}

// One flag fills all six permissions, so a role made here may do everything or nothing.
RoleEntity MockRole(int id, std::string name, bool may = false) {
    return {id, std::move(name), PermissionEntity{may, may, may, may, may, may}};
}

struct MockCreateRoomServiceImplementation final : CreateRoomService {
    Task<std::optional<RoomSummary>> CreateRoom(CreateRoomDto room) override {
        // A request that breaks the validator's rules gives no room. One that passes is only
        // echoed back: it is not added to the room list, so looking up "mock-room" there finds
        // nothing.
        if (!ValidateCreateRoomUseCase::Validate(room).IsValid()) co_return std::nullopt;
        co_return RoomSummary{
            .RoomId = "mock-room", .Name = room.RoomName, .JoinType = room.JoinType, .EndTime = InHours(1)};
    }
};

struct MockDeepLinkJoinRoomServiceImplementation final : DeepLinkJoinRoomService {
    // No id is refused and the second argument is ignored; "abc" gives a room called "Mock Room
    // abc".
    Task<RoomSummary> JoinRoomWithDeepLink(std::string roomId, std::string) override {
        co_return {.RoomId = roomId,
                   .Name = "Mock Room " + roomId,
                   .HostName = "Mock Host",
                   .MemberCount = 8,
                   .TableParticipantCount = 1,
                   .EndTime = InHours(1)};
    }
};

// He owns everything, once.
struct MockGetProfileInventoryServiceImplementation final : GetProfileInventoryService {
    Task<std::vector<std::string>> GetOwnedEmoteIds() override {
        std::vector<std::string> ids;
        // The ids come from emoteService, which AddMockRoomServices does not set, so it has to be
        // in the container by the time this runs.
        for (const EmoteDto& emote : Services().emoteService->GetItems()) ids.push_back(emote.EmoteId);
        co_return ids;
    }

    Task<ByItem<int>> GetEmoteCouponAmounts() override {
        ByItem<int> coupons;
        // Get takes the result without awaiting it, which suits GetOwnedEmoteIds because that
        // method has no wait inside. A repeated id still counts as one coupon.
        for (const std::string& id : GetOwnedEmoteIds().Get()) coupons[id] = 1;
        co_return coupons;
    }

    Task<ByItem<std::string>> GetStickerSendIdentifiersByAssetId() override {
        ByItem<std::string> names;
        for (const std::string& id : Services().stickersService->GetItems()) {
            // The number is the count of names so far plus one: "spine_1" becomes "sticker_1" and
            // "spine_15" becomes "sticker_15". Blank and repeated ids use up no number.
            if (!IsBlank(id)) names.emplace(id, Format("sticker_{}", names.size() + 1));
        }
        co_return names;
    }
};

struct MockStickerServiceImplementation final : StickersService {
    std::vector<std::string> GetItems() override {
        std::vector<std::string> ids;
        // "spine_1" and "spine_2" have to stay in this range, since SimulateLobbyFlow sends them.
        for (int number = 1; number <= 15; ++number) ids.push_back(Format("spine_{}", number));
        return ids;
    }
};

struct MockGetWalletServiceImplementation final : GetWalletService {
    Task<std::vector<WalletCurrency>> GetWallet() override {
        co_return {{CurrencyType::Coin, 100}, {CurrencyType::Gem, 1000}};
    }
};

struct MockPlayerRoleActionServiceImplementation final : PlayerRoleActionService {
    Task<bool> KickPlayer(int) override { co_return true; }
    Task<bool> BanPlayer(int) override { co_return true; }
    Task<bool> AddFriend(int) override { co_return true; }
    Task<RoleEntity> ChangePlayerRole(int, RoleType role) override {
        // The id is the enum's own value, and the role carries no permissions. The change is not
        // remembered, so GetMyRole goes on answering from its memberRole.
        co_return MockRole(static_cast<int>(role), role == RoleType::Player ? "Player" : "Spectator");
    }
    Task<std::optional<PlayerDto>> GetProfile(int id) override {
        co_return PlayerDto{.Id = id, .ProfileName = Format("Player-{}", id)};
    }
};

struct MockRoomPlanService final : RoomPlanService {
    Task<std::vector<PlanDetail>> GetPlans() override {
        // Because of this wait the caller first holds an unfinished task, as it would with a slow
        // backend.
        co_await Delay(300);
        std::vector<PlanDetail> plans{
            {.PlanName = "اتاق عادی",
             .PlanDescription = "این اتاق یک اتاق عادی است و به مدت 6 ساعت فعال است",
             .PlanFeatures = {"2 بازی اول شامل تخفیف می باشد"}},
            {.PlanName = "اتاق ویژه",
             .PlanDescription = "این اتاق یک اتاق ویژه است و به مدت 24 ساعت فعاله!",
             .PlanFeatures = {"سنجاق شدن اتاق در بالای لیست اتاق ها", "امکان انتخاب آواتار اختصاصی برای اتاق",
                              "5 بازی اول شامل تخفیف است!"},
             .IsVip = true}};
        // The two price lists run in step: entry i of both is the same offer, so 6 coupons stand
        // beside 6000 coins. A VIP plan gets four offers, the plain one three. The loop takes each
        // plan by reference, or the prices would go to a copy.
        for (PlanDetail& plan : plans) {
            for (const int amount : plan.IsVip ? std::vector{1, 3, 6, 12} : std::vector{1, 3, 6}) {
                plan.PriceOptions.push_back({.Currency = "Coupon", .Amount = amount});
                plan.ConvertedPrices.push_back({.Currency = "Coin", .Amount = amount * 1000});
            }
        }
        co_return plans;
    }
    // Reports success without touching a room; on the mocked socket it is ConvertToVip that marks
    // one as VIP.
    Task<RoomUpgradeResult> UpgradeRoom(std::string, int) override { co_return {true, 200}; }
};

struct MockRoomRequestsServiceImplementation final : RoomRequestsService {
    Task<std::vector<PlayerDto>> GetRequests() override {
        std::vector<PlayerDto> players;
        // Ids start at 0, so the first player has no cups and the last, id 19, has 1900. The list
        // is the same on each call and knows nothing of requests raised on the socket.
        for (int id = 0; id < 20; ++id) {
            players.push_back({.Id = id,
                               .Uuid = Format("mock-request-{}", id),
                               .Avatar = {"2"},
                               .ProfileName = Format("تست {}", id),
                               .Cup = 100 * id});
        }
        co_return players;
    }
};

struct MockRoomSaleServiceImplementation final : RoomSaleService {
    Task<std::optional<RoomSale>> GetRoomSale(bool isVipRoom) override {
        // A VIP room has no sale, which callers must expect as an empty optional. For other rooms
        // the last number repeats the percentage written in the text, so change both together.
        if (isVipRoom) co_return std::nullopt;
        co_return RoomSale{"تخفیف بازی بعد", "2 بازی بعد رو با 20 درصد تخفیف از طرف سازنده بازی کن",
                           "این تخفیف به طور خودکار اعمال می شود", 20};
    }
};

struct MockRoomSettingsServiceImplementation final : RoomSettingsService {
    Task<RoomSummary> GetRoomData(std::string roomId) override {
        // The fallback is the same id as the mocked socket's mockRoomId. The name is fixed: after
        // RenameRoom or UpdateRoom this still answers as before.
        co_return {.RoomId = IsBlank(roomId) ? "mock-room-01" : roomId, .Name = "روم تستی"};
    }
    Task<Result<>> UpdateRoom(UpdateRoomDto) override { co_return {}; }
    Task<Result<>> RenameRoom(std::string, std::string) override { co_return {}; }
    Task<Result<>> DeleteRoom() override { co_return {}; }
    Task<Result<>> ExitRoom() override { co_return {}; }
    Task<Result<>> OwnerLeave() override { co_return {}; }
};

// Stays connected even after Disconnect, so code that waits for a connection goes straight on.
struct MockGameServerConnection final : GameServerConnection {
    bool IsConnected() const override { return true; }
    Task<> ConnectAsync() override { return {}; }
    void Disconnect() override {}
};

// The two digits keep ids of one length up to 99: 3 gives "room_0003" and 12 gives "room_0012".
// One draw serves both counts, so everybody in the room sits at the table.
RoomSummary MockRoom(int index) {
    const int members = Random::Range(1, 10);
    return {.RoomId = Format("room_00{}{}", index / 10, index % 10),
            .MemberCount = members,
            .TableParticipantCount = members,
            .HasGod = Random::Value() > 0.5f};
}

}  // namespace

void AddMockRoomServices(ServiceContainer& services) {
    Provide<FakeHubApi>(services.api);
    Provide<MockLobbyRealtimeServiceImplementation>(services.connection);
    Provide<MockGameServerConnection>(services.gameServer);
    Provide<MockVoiceChatServiceImplementation>(services.voiceChat);
    Provide<MockRoomListServiceImplementation>(services.roomListService);
    Provide<MockCreateRoomServiceImplementation>(services.createRoomService);
    // Takes the list service set just above, so that joining judges the very rooms the list shows.
    // Keep that order.
    Provide<MockJoinRoomServiceImplementation>(services.joinRoomService, services.roomListService);
    Provide<MockDeepLinkJoinRoomServiceImplementation>(services.deepLinkJoinRoomService);
    Provide<MockRoomSettingsServiceImplementation>(services.roomSettingsService);
    Provide<MockRoomPlanService>(services.roomPlanService);
    Provide<MockRoomSaleServiceImplementation>(services.roomSaleService);
    Provide<MockRoomReportServiceImplementation>(services.roomReportService);
    Provide<MockRoomRequestsServiceImplementation>(services.roomRequestsService);
    Provide<MockGetRolesServiceImplementation>(services.getRolesService);
    Provide<MockPlayerRoleActionServiceImplementation>(services.playerRoleActionService);
    Provide<MockGetWalletServiceImplementation>(services.getWalletService);
    Provide<MockGetProfileInventoryServiceImplementation>(services.profileInventoryService);
    Provide<MockStickerServiceImplementation>(services.stickersService);
}

MockRoomListServiceImplementation::MockRoomListServiceImplementation() {
    using enum RoomStatus;
    // Each row leads to its own outcome in Join: running, closed, expired, rejected, and two
    // successes. Order matters, because the rejected room is known there by its id "room_0004",
    // which it gets from being fourth.
    constexpr std::tuple<const char*, RoomStatus, double> fixedRooms[] = {
        {"Running Room", InMatch, 2}, {"Closed Room", Closed, 2},  {"Expired Room", Active, -1.0 / 6},
        {"Rejected Room", Active, 2}, {"Success Room", Active, 2}, {"VIP Room", Active, 4}};
    for (const auto& [name, status, hours] : fixedRooms) {
        // The size is read before the list grows, so ids start at 1; below it already counts the
        // new room, and "room_0001" gets "Mock Host 1". The reference is good only until the next
        // emplace_back, which may move the rooms.
        RoomSummary& room = rooms_.emplace_back(MockRoom(rooms_.size() + 1));
        room.Name = name;
        room.HostName = Format("Mock Host {}", rooms_.size());
        room.RoomImage = "avatar2";
        room.Status = status;
        room.EndTime = InHours(hours);
    }
    // The last room is the VIP one only here, before the random rooms follow it.
    rooms_.back().IsVip = true;
    // Adds rooms 7 to 20. They end hours from now, so Join does not find them expired at first,
    // but their random status can still make it refuse.
    while (rooms_.size() < 20) {
        RoomSummary& room = rooms_.emplace_back(MockRoom(rooms_.size() + 1));
        room.Name = Format("Room {}", rooms_.size());
        room.HostName = Format("User {}", Random::Range(1, 100));
        room.JoinType = JoinType::Private;
        room.RoomImage = "avatar1";
        room.Status = static_cast<RoomStatus>(Random::Range(0, 4));
        room.EndTime = InHours(Random::Range(5, 10));
        room.IsReadyToPlay = Random::Value() > 0.5f;
    }
}

Task<std::vector<RoomSummary>> MockRoomListServiceImplementation::GetActiveRooms() {
    co_return RoomListOrdering::VipFirst(rooms_);
}

// A score here is a position in rooms_. With 20 rooms and a page size of 8, the first call returns
// positions 0 to 7 and NextMaxScore 8; passing 8 returns 8 to 15 and then 16; passing 16 returns
// the last four and no next score.
Task<RoomListPage> MockRoomListServiceImplementation::GetActiveRoomsPage(int pageSize, std::optional<double> maxScore,
                                                                         std::optional<double> minScore) {
    const int count = rooms_.size();
    const double score = maxScore.value_or(minScore.value_or(0));
    // NaN and infinity start at 0, since NaN would slip through the clamp and has no int value.
    // Others are cut to the list and lose their fraction: -3 gives 0, 8.7 gives 8 and 50 gives 20,
    // an empty page.
    const int first = std::isfinite(score) ? std::clamp<double>(score, 0, count) : 0;
    // Keeps end between first and count, so the iterators below stay in range; a negative page
    // size gives an empty page.
    const int end = first + std::clamp(pageSize, 0, count - first);
    // Only this page's rooms are sorted. Sorting rooms_ itself would shift the positions that
    // serve as scores.
    RoomListPage page{RoomListOrdering::VipFirst({rooms_.begin() + first, rooms_.begin() + end})};
    if (end < count) page.NextMaxScore = end;
    if (first > 0) page.PreviousMinScore = first;
    co_return page;
}

Task<std::optional<RoomSummary>> MockRoomListServiceImplementation::GetRoomSummaryByRoomId(std::string roomId) {
    for (const RoomSummary& room : rooms_) {
        if (room.RoomId == roomId) co_return room;
    }
    co_return std::nullopt;
}

Task<std::optional<RoomSummary>> MockRoomListServiceImplementation::GetMyRoom() {
    // The id is the one Join saved. If it is not in this list, the result is empty.
    return GetRoomSummaryByRoomId(RoomMembershipPrefs::GetJoinedRoomId());
}

Task<std::vector<RoleEntity>> MockGetRolesServiceImplementation::GetRoles() {
    co_return {MockRole(1, "Owner", true), MockRole(2, "Player"), MockRole(3, "Spectator"), MockRole(4, "God")};
}

Task<std::optional<RoleEntity>> MockGetRolesServiceImplementation::GetMyRole() {
    // Ids and names repeat those in GetRoles and must change with them. Being a Player here means
    // the Owner role with full permissions.
    co_return memberRole == RoleType::Player ? MockRole(1, "Owner", true) : MockRole(3, "Spectator");
}

Task<JoinRoomResult> MockJoinRoomServiceImplementation::Join(JoinRoomDto request) {
    using enum JoinRoomFailureReason;
    // The first check that fails decides the reason, so a closed room whose time is over counts as
    // expired, not closed.
    const std::optional<RoomSummary> room = co_await list_->GetRoomSummaryByRoomId(request.RoomId);
    if (!room) co_return JoinRoomResult::Failed(Unknown);
    if (room->EndTime <= Time::UtcNow()) co_return JoinRoomResult::Failed(RoomTimeExpired);
    if (room->Status == RoomStatus::Closed) co_return JoinRoomResult::Failed(RoomIsClosed);
    if (room->Status == RoomStatus::InMatch) co_return JoinRoomResult::Failed(RoomIsRunning);
    if (room->RoomId == "room_0004") co_return JoinRoomResult::Failed(RoomRequestRejected);
    // Saved only after all checks, so a refused attempt leaves the earlier room in GetMyRoom.
    RoomMembershipPrefs::SetJoinedRoomId(room->RoomId);
    co_return JoinRoomResult::Succeeded();
}

Task<std::vector<RoomReportReason>> MockRoomReportServiceImplementation::GetReportPlayerOptions() {
    co_return {{1, "option 1"}, {2, "option 2"}, {3, "option 3"}, {4, "option 4"}};
}

Task<bool> MockRoomReportServiceImplementation::SubmitPlayerReport(int reportedPlayerId, int reasonId,
                                                                   std::string description) {
    // Only the latest report is kept, and the reason is not checked against
    // GetReportPlayerOptions.
    LastReportedPlayerId = reportedPlayerId;
    LastPlayerReportReasonId = reasonId;
    LastPlayerReportDescription = description;
    co_return true;
}

Task<RoomReportSubmissionResult> MockRoomReportServiceImplementation::SubmitRoomReport(std::string roomId,
                                                                                       int reasonId) {
    LastReportedRoomId = roomId;
    LastReportReasonId = reasonId;
    // The answer is whatever this field holds at the time, so setting it beforehand decides the
    // outcome.
    co_return SubmitRoomReportResult;
}

Task<bool> MockVoiceChatServiceImplementation::JoinRoom(std::string playerUuid, std::string roomId) {
    ++JoinRoomCallCount;
    LastJoinedPlayerUuid = playerUuid;
    LastJoinedRoomId = roomId;
    Log::Info("[MockVoiceChatService] Joined room voice chat. playerUuid: {}, roomId: {}", playerUuid, roomId);
    co_return true;
}

void MockVoiceChatServiceImplementation::LeaveRoom() {
    // Microphone and muted players are left as they are, so they carry over to the next room.
    ++LeaveRoomCallCount;
    Log::Info("[MockVoiceChatService] Left room voice chat.");
}

void MockVoiceChatServiceImplementation::ToggleLocalMicrophone() {
    // Reads the field on each call, so the second log line shows the state after the change.
    const auto state = [this] { return microphoneEnabled_ ? "Enabled" : "Disabled"; };
    Log::Info("[MockVoiceChatService] Toggle microphone requested. Current state: {}", state());
    SetMicrophone(!microphoneEnabled_);
    Log::Info("[MockVoiceChatService] Microphone toggled. New state: {}", state());
}

bool MockVoiceChatServiceImplementation::IsPlayerMutedLocally(const std::string& logicalId) const {
    // A blank id counts as not muted, with a warning, and does not reach the set.
    if (IsBlank(logicalId)) {
        Log::Warning("[MockVoiceChatService] IsPlayerMutedLocally called with null or empty logicalId.");
        return false;
    }
    const bool isMuted = mutedPlayers_.contains(logicalId);
    Log::Info("[MockVoiceChatService] IsPlayerMutedLocally checked. logicalId: {0}, isMuted: {1}", logicalId,
              isMuted ? "True" : "False");
    return isMuted;
}

void MockVoiceChatServiceImplementation::SetMicrophone(bool isEnabled) {
    // Stored before the signal, so listeners read the new state. The signal is raised even when
    // the value was the same.
    microphoneEnabled_ = isEnabled;
    Log::Info("[MockVoiceChatService] Microphone {}.", isEnabled ? "enabled" : "disabled");
    OnStateChanged.Emit();
}

void MockVoiceChatServiceImplementation::SetMuted(const std::string& logicalId, bool isMuted) {
    if (IsBlank(logicalId)) {
        return Log::Warning("[MockVoiceChatService] {}PlayerLocally failed. logicalId is null or empty.",
                            isMuted ? "Mute" : "Unmute");
    }
    // Insert and erase themselves tell whether something changed: muting "p1" twice gives true and
    // then false. That only alters the log text, as OnStateChanged is raised both times.
    const bool isChange = isMuted ? mutedPlayers_.insert(logicalId).second : mutedPlayers_.erase(logicalId) > 0;
    const char* state = isMuted ? (isChange ? "muted" : "was already muted") : (isChange ? "unmuted" : "was not muted");
    Log::Info("[MockVoiceChatService] Player {} locally. logicalId: {}", state, logicalId);
    OnStateChanged.Emit();
}

}  // namespace dezaz::devtools
