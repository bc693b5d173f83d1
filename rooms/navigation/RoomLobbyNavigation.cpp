/*
 * Opens a lobby, holds its view model in lobby_, and lays panels, offers and tutorial scenes over
 * it. OpenLobby drops the former lobby, asks for the player's role, lets ShowLobby build and
 * connect the new view model, and then joins the voice chat and fills the table. lobby_ can be
 * replaced or cleared while a coroutine waits, so later steps compare a shared copy with lobby_
 * before they act, and OpenLobby guards its first wait with openings_. The tutorial room takes the
 * same path but leaves OpenLobby before the voice chat, and gets its players from mock calls.
 */
#include "rooms/navigation/RoomLobbyNavigation.h"

// The lobby's opening and end, its panels, and what the tutorial does with it.
#include "engine/async/Tasks.h"
#include "engine/base/Log.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomListNavigation.h"
#include "rooms/navigation/RoomSettingsNavigation.h"
#include "rooms/service/LoadingOverlayPresenter.h"
#include "rooms/service/RoomMarkers.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"
#include "rooms/views/RoomDetailView.h"
#include "rooms/views/RoomFeePaidView.h"
#include "rooms/views/ViewFactory.h"
#include "rooms/views/lobby/RoomLobbyView.h"
#include "rooms/views/panels/RoomInspectorPanelView.h"
#include "rooms/views/panels/RoomPlayerActionView.h"
#include "rooms/views/panels/RoomRequestsView.h"

namespace dezaz::rooms {
namespace {

// isPrivate matters only when the type is blank. Otherwise "VIP_Room" is lowered to "vip_room" and
// gets the VIP text, and a type with none of the known words is returned as it came.
std::string RoomKindText(const std::string& roomType, bool isPrivate) {
    if (IsBlank(roomType)) return isPrivate ? "اتاق خصوصی" : "اتاق عمومی";
    const std::string type = ToLower(roomType);
    // Tested first, so a type that contains both "vip" and "normal" counts as VIP.
    if (Contains(type, "vip")) return "اتاق ویژه";
    return Contains(type, "simple") || Contains(type, "normal") ? "اتاق عادی" : roomType;
}

// The server may name a room's type in any of these ways.
const PlanDetail* FindPlanForRoomType(const std::vector<PlanDetail>& plans, const std::string& roomType) {
    // The kind of name is the outer loop, so a ConfigId match in the last plan wins over a
    // PlanName match in the first. The bound has to equal the number of entries in names.
    for (int way = 0; way < 4; ++way) {
        for (const PlanDetail& plan : plans) {
            const std::string names[] = {plan.ConfigId, plan.RoomTypeName, ToText(plan.PlanId), plan.PlanName};
            // The pointer leads into the caller's vector and is valid only as long as that vector
            // is.
            if (EqualsIgnoringCase(names[way], roomType)) return &plan;
        }
    }
    return nullptr;
}

}  // namespace

RoomLobbyNavigation::RoomLobbyNavigation() {
    // Connected once for the whole life of this object, not per lobby, so the handler has to check
    // which lobby is shown.
    Tutorial().StepShown.Connect(this, &RoomLobbyNavigation::OnTutorialStepShown);
}

Task<> RoomLobbyNavigation::OpenLobby(RoomSummary room, Arrival arrival) {
    if (IsBlank(room.RoomId)) co_return;
    const bool isTutorial = EqualsIgnoringCase(room.RoomId, tutorialRoomId);
    // Each opening takes a number. If a second one starts while the first waits for the role, the
    // first holds 1 and openings_ is 2, so the first gives up and only the second shows its lobby.
    const int opening = ++openings_;
    DisposeCurrentRoomLobby();
    // The tutorial room is marked as the player's own. ShowRoomList removes this marker and the
    // joined one when the tutorial lobby is left.
    if (isTutorial) RoomOwnerPrefs::SetOwnerRoomId(room.RoomId);
    RoomMembershipPrefs::SetJoinedRoomId(room.RoomId);
    BackgroundMusicService::PauseBackgroundMusic();
    // This stays the role in the tutorial, where the server is not asked.
    RoleType role = RoleType::Player;
    try {
        // The overlay lasts until the try block ends, so it does not cover the long waits further
        // down.
        const LoadingOverlayPresenter::Scope overlay;
        Services().listNavigation->CloseRoomListOverlays();
        if (!isTutorial) role = co_await Services().getRolesService->GetMyRoleType();
        if (opening != openings_) co_return;
        ShowLobby(room, role);
    } catch (const Error& error) {
        Log::Exception(error);
        // The list comes first, because ShowRoomList clears the Shared and RoomLobby views; the
        // popup is opened after that.
        Services().settingsNavigation->ShowRoomList();
        co_return Services().listNavigation->ShowJoinFailed({});
    }
    if (isTutorial) co_return;

    // Held over the waits below, during which lobby_ may come to point to another lobby or to
    // none.
    const std::shared_ptr<RoomLobbyViewModel> lobby = lobby_;
    if (arrival == Arrival::Joined && role == RoleType::Spectator) ShowRoomInspector();
    Services().voiceChat->JoinRoom(Services().player.PlayerUuid, room.RoomId);
    co_await lobby->ForceOwnerToTable();
    // Started without waiting for it, and only for a joined room.
    if (arrival == Arrival::Joined) lobby->LoadTablePlayers();
    co_await Delay(3000);
    // A player who has left or changed rooms within these three seconds gets no offer for the old
    // one.
    if (lobby == lobby_) OfferSale(lobby->IsVip());
}

void RoomLobbyNavigation::ShowLobby(const RoomSummary& room, RoleType role) {
    // Views of the previous lobby go before the new view model takes its place.
    Views().ClearCategory(ViewCategory::RoomLobby);
    lobby_ = std::make_shared<RoomLobbyViewModel>(room.RoomId, room.Name, room.HostName, role, room.IsPrivate(),
                                                  room.EndTime);
    // The signals are connected before the view is initialized, so that what the view model raises
    // from then on finds its handlers.
    lobby_->ForceJoinPlayerToTableRequested.Connect(this, &RoomLobbyNavigation::ForceJoinTable);
    lobby_->RoomTypeResolved.Connect(this, &RoomLobbyNavigation::ApplyForceJoinPlanAsync);
    // ShowVipRoomSaleAsync refreshes the table prices and then comes back to OfferSale with true.
    lobby_->RoomUpgradedToVipReceived.Connect(this, [] { Services().settingsNavigation->ShowVipRoomSaleAsync(); });
    lobby_->SetDeepLinkInviteAvailability(room.CanJoinViaDeepLink);
    lobby_->SetVipRoom(room.IsVip);
    if (lobby_->IsTutorialLobby()) {
        const AuthenticatedPlayerContext& player = Services().player;
        lobby_->ApplyTutorialOwnerLobbyMock(player.PlayerUuid, player.PlayerName, player.AccountId);
        Tutorial().EnterTutorialRoom();
    } else {
        // A link may lead here out of the tour's room.
        Tutorial().NotifyContext(RoomTutorialContext::None);
    }
    // Reported after both branches, so the tour has either entered its room or been reset before
    // it hears of the lobby.
    Tutorial().NotifyContext(RoomTutorialContext::Lobby);
    auto* view = Views().GetOrCreateView<RoomLobbyView>();
    view->Initialize(lobby_);
    view->Show();
    // The list is only switched off, not cleared; ShowRoomList switches it on again.
    Views().SetCategoryActive(ViewCategory::RoomList, false);
}

Task<> RoomLobbyNavigation::OfferSale(bool isVipRoom) {
    const std::shared_ptr<RoomLobbyViewModel> lobby = lobby_;
    const std::optional<RoomSale> sale = co_await Services().roomSaleService->GetRoomSale(isVipRoom);
    // Ends quietly when there is no sale, when the discount is below one percent, or when the
    // lobby changed during the request.
    if (!lobby || lobby != lobby_ || !sale || sale->DiscountPercent < 1) co_return;
    // A lobby that has the discount has announced it.
    if (lobby->ReadyActionDiscountPercent() == sale->DiscountPercent) co_return;
    // Set before the popup, so it serves as the mark for the check above. After an offer of 20,
    // another 20 ends there, while 30 is set and shown.
    lobby->SetReadyActionDiscount(sale->DiscountPercent);
    // A lobby that is already moving into the match keeps the discount but is spared the popup.
    if (!lobby->IsTransitioningToGameplayAfterMatchMade()) Services().settingsNavigation->ShowRoomSale(isVipRoom);
}

Task<> RoomLobbyNavigation::ApplyForceJoinPlanAsync(std::string roomType) {
    const std::shared_ptr<RoomLobbyViewModel> lobby = lobby_;
    // Failing to load the plans is only logged; the lobby then keeps the force-join setting it
    // had.
    try {
        const std::vector<PlanDetail> plans = co_await Services().roomPlanService->GetPlans();
        // plan points into plans, so it must not be used outside this block.
        const PlanDetail* plan = FindPlanForRoomType(plans, roomType);
        if (!plan)
            co_return Log::Warning("[RoomLobbyNavigation] No plan matched room_type '{}' for force join.",
                                   Log::OneLine(roomType));
        // The answer belongs to the lobby that asked, and is dropped if another one is shown by
        // now.
        if (lobby && lobby == lobby_) lobby->SetForceJoinRoom(plan->IsForceJoin);
    } catch (const Error& error) {
        Log::Warning("[RoomLobbyNavigation] Could not load room plans for force join: {}", Log::OneLine(error.what()));
    }
}

void RoomLobbyNavigation::DisposeCurrentRoomLobby() {
    // lobby_ is emptied before Dispose runs, so code that Dispose sets off finds no current lobby,
    // and a second call does nothing.
    if (const auto lobby = std::exchange(lobby_, nullptr)) lobby->Dispose();
}

std::string RoomLobbyNavigation::CurrentRoomId() const {
    return lobby_ ? lobby_->RoomId() : "";
}

bool RoomLobbyNavigation::IsCurrentRoomTransitioningToGameplayAfterMatchMade() const {
    return lobby_ && lobby_->IsTransitioningToGameplayAfterMatchMade();
}

void RoomLobbyNavigation::RequestCurrentRoomLeaveForShutdown() {
    if (lobby_) lobby_->RequestLeaveRoom(false, false, true);
}

void RoomLobbyNavigation::ToggleLocalMicrophone() {
    Services().voiceChat->ToggleLocalMicrophone();
}

void RoomLobbyNavigation::ToggleMicrophone(const std::string& logicalId) {
    if (IsBlank(logicalId)) return;
    VoiceChatService& voice = *Services().voiceChat;
    // The voice service holds the mute state and is asked each time, so no copy here can fall out
    // of step.
    voice.IsPlayerMutedLocally(logicalId) ? voice.UnmutePlayerLocally(logicalId) : voice.MutePlayerLocally(logicalId);
}

void RoomLobbyNavigation::ShowRoomInspector() {
    if (!lobby_) return;
    Tutorial().NotifyContext(RoomTutorialContext::Inspector);
    if (auto* open = Views().TryGetView<RoomInspectorPanelView>()) return open->Close();
    auto* view = Views().GetOrCreateView<RoomInspectorPanelView>();
    view->Show();
    view->Initialize(lobby_);
}

void RoomLobbyNavigation::OpenRoomRequests() {
    Tutorial().NotifyContext(RoomTutorialContext::Inspector);
    auto* view = Views().GetOrCreateView<RoomRequestsView>();
    view->Show();
    view->Load();
}

Task<> RoomLobbyNavigation::ShowRoomDetail() {
    const std::shared_ptr<RoomLobbyViewModel> lobby = lobby_;
    if (!lobby) co_return;
    GetRoomResponse room;
    room.RoomType = lobby->IsVip() ? "vip" : "";
    room.JoinType = lobby->IsPrivate() ? "private" : "open";
    // The values set above are the fallback: value_or keeps them when the server sends no data,
    // and the tutorial lobby does not ask at all.
    if (!lobby->IsTutorialLobby()) room = (co_await Services().api->GetMyRoom()).Data.value_or(room);
    if (lobby != lobby_) co_return;
    auto* view = Views().GetOrCreateView<RoomDetailView>();
    view->SetRoomName(IsBlank(room.Name) ? lobby->RoomName() : room.Name);
    // With the fallback, a VIP lobby passes "vip" and gets the VIP text; any other passes a blank
    // type, so the private or public text is chosen by JoinType.
    view->SetRoomType(RoomKindText(room.RoomType, ToJoinType(room.JoinType) == JoinType::Private));
    // A default DateTime means that the answer held no expiration, and the lobby's own time is
    // used.
    view->SetRoomRemainingTime(room.Expiration == DateTime() ? lobby->ExpirationTimeUtc() : room.Expiration);
    view->SetRoomImage(room.Owner ? room.Owner->Avatar.Current : "");
    view->Show();
}

void RoomLobbyNavigation::ShowRoomFeePaid(const PlayerDto& player) {
    auto* view = Views().GetOrCreateView<RoomFeePaidView>();
    view->Initialize(player);
    view->Show();
}

// The tour's made-up players must never come into a real lobby.
void RoomLobbyNavigation::OnTutorialStepShown(const RoomTutorialStep& step) {
    const std::shared_ptr<RoomLobbyViewModel> lobby = lobby_;
    if (!lobby || !lobby->IsTutorialLobby()) return;
    switch (step.Id) {
        case RoomTutorialStepId::VoiceChat: return Services().settingsNavigation->CloseRoomSettingsViews();
        case RoomTutorialStepId::Ready: return Views().CloseViews<RoomInspectorPanelView>();
        case RoomTutorialStepId::Requests:
            Views().CloseViews<RoomPlayerActionView>();
            // The section is opened only in an inspector that is already there; this step does not
            // open one.
            if (auto* inspector = Views().TryGetView<RoomInspectorPanelView>())
                inspector->OpenSection(RoomInspectorRowType::TablePlayerRequest);
            return;
        // The casts drop a returned value, so that the case can return from a void function in one
        // line.
        case RoomTutorialStepId::StartMatch: return void(lobby->ApplyTutorialCompleteTableMock());
        case RoomTutorialStepId::FillTable: return void(lobby->ApplyTutorialFilledTableMock());
        case RoomTutorialStepId::ReadyAllPlayers: return void(lobby->ApplyTutorialReadyPlayersMock());
        case RoomTutorialStepId::AssignGod: return lobby->ApplyTutorialGodMock();
        case RoomTutorialStepId::StartMatchWithFewerPlayers: return void(lobby->ApplyTutorialFewerPlayersMock(8));
        default: return;
    }
}

Task<> RoomLobbyNavigation::CompleteTutorialAndReturnToRoomList() {
    const std::shared_ptr<RoomLobbyViewModel> lobby = lobby_;
    Services().toast->Show("آموزش تمام شد.", ToastType::Success);
    co_await Delay(2500);
    // A player who left the tutorial lobby during the 2.5 seconds is not sent to the list again.
    if (lobby == lobby_) Services().settingsNavigation->ShowRoomList();
}

}  // namespace dezaz::rooms
