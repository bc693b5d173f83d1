/*
 * Edits the settings of one room and carries out confirming, leaving, deleting and the upgrade to
 * VIP. saved_ is the room as last known, while the properties and roomPassword_ hold the edits;
 * the difference between them decides whether there is something to confirm. Inputs and incoming
 * room data end in ValidateInputs, which works out the error, the permissions and the detail text
 * anew. Requests that change the room run between SetBusy(true) and SetBusy(false), and a failed
 * one is reported through Fail.
 */
#include "rooms/viewmodels/settings/RoomSettingsViewModel.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/domain/RoomRules.h"
#include "rooms/navigation/RoomSettingsNavigation.h"
#include "rooms/service/LoadingOverlayPresenter.h"
#include "rooms/service/RoomMarkers.h"
#include "rooms/viewmodels/RoomNameSync.h"
#include "rooms/viewmodels/create/PlanOffer.h"
#include "rooms/viewmodels/settings/RoomEditSettingsViewModel.h"
#include "server/support/Utility.h"

namespace dezaz::rooms {
namespace {

// A room that has just been bought for an hour has one left, also by a clock that is a little slow.
std::string BuildRoomDetail(bool isVip, DateTime endTime) {
    // With 60 minutes left, 59 are rounded up to 1 hour; with 60.5, as seen by a clock half a
    // minute slow, the result is still 1 and not 2. A room whose time is over shows 0.
    const TimeSpan left = endTime - server::Utility::GetDateTimeUtc() - TimeSpan::FromMinutes(1);
    const double hours = std::ceil(std::max(left.TotalHours(), 0.0));
    return Format("{} : {} ساعت", isVip ? "اتاق ویژه" : "اتاق عادی", static_cast<int>(hours));
}

}  // namespace

RoomSettingsViewModel::RoomSettingsViewModel(RoomSummary fallback, bool preferFallback, bool canInviteByRole)
    : preferFallback_(preferFallback), canInviteByRole_(canInviteByRole) {
    // Fills saved_ before the events are connected, because OnRoomInfoUpdated compares room ids
    // with it.
    ApplyRoomData(fallback);
    Services().events->RoomInfoUpdated.Connect(this, &RoomSettingsViewModel::OnRoomInfoUpdated);
    Global<RoomNameSync>().RoomNameChanged.Connect(this, &RoomSettingsViewModel::OnRoomRenamed);
}

Task<> RoomSettingsViewModel::LoadRoomData() {
    // The room given to the constructor stands, and the service is not asked.
    if (preferFallback_) co_return;
    try {
        ApplyRoomData(co_await Services().roomSettingsService->GetRoomData({}));
        // ApplyRoomData has already stored this time; the call is there to pass it on to the
        // navigation.
        SetEndTime(saved_.EndTime);
    } catch (const std::exception& failure) {
        Log::Warning("Failed to load room settings: {}", Log::OneLine(failure.what()));
    }
}

void RoomSettingsViewModel::UpdateRoomName(std::string name) {
    CurrentRoomName.SetValue(std::move(name));
    ValidateInputs();
}

void RoomSettingsViewModel::UpdateRoomPassword(std::string password) {
    roomPassword_ = std::move(password);
    ValidateInputs();
}

void RoomSettingsViewModel::ToggleRoomType(bool isPrivate) {
    CurrentJoinType.SetValue(isPrivate ? JoinType::Private : JoinType::Public);
    ValidateInputs();
}

void RoomSettingsViewModel::ToggleCanJoinViaDeepLink(bool canJoin) {
    CanJoinViaDeepLink.SetValue(canJoin);
    ValidateInputs();
}

void RoomSettingsViewModel::ToggleReadyRoom(bool isReady) {
    IsReadyRoom.SetValue(isReady);
    ValidateInputs();
}

void RoomSettingsViewModel::ShowPasswordErrors() {
    // Until this is set, a password error blocks CanConfirm without being shown.
    shouldShowPasswordError_ = true;
    ValidateInputs();
}

void RoomSettingsViewModel::ShareInviteLink() const {
    // Built from saved_, so an unconfirmed edit of the name does not get into the invitation.
    const std::string link = Services().inviteShareService->Generate({saved_.RoomId, saved_.DeepLinkCode});
    if (link.empty()) return Services().toast->Show("لینک دعوت در دسترس نیست.", ToastType::Error);
    InviteShareService::Share(
        Format("شما به اتاق {} دعوت شدهاید.\nبرای ورود مستقیم به اتاق، روی لینک زیر کلیک کنید:\n{}", saved_.Name, link),
        "room invite link", "دعوت دوستان");
}

void RoomSettingsViewModel::LeaveRoom() {
    Services().settingsNavigation->ShowLeaveRoomConfirm(Bind(this, [this] { ExitRoomCommand.Execute(); }),
                                                        Bind(this, [this] { DeleteRoomCommand.Execute(); }));
}

void RoomSettingsViewModel::OpenConvertToVipView() const {
    Services().settingsNavigation->ShowConvertToVip(saved_.RoomId);
}

void RoomSettingsViewModel::ChangeRoomInfo() const {
    Services().settingsNavigation->ShowEditRoomSettings(CurrentRoomName.Value());
}

void RoomSettingsViewModel::ApplyRoomData(const RoomSummary& room) {
    saved_ = room;
    CurrentRoomName.SetValue(room.Name);
    CurrentJoinType.SetValue(room.JoinType);
    CanJoinViaDeepLink.SetValue(room.CanJoinViaDeepLink);
    IsReadyRoom.SetValue(room.IsReadyToPlay);
    ValidateInputs();
}

void RoomSettingsViewModel::OnRoomInfoUpdated(const RoomInfoUpdatedEvent& event) {
    if (IsBlank(event.RoomId) || !EqualsIgnoringCase(event.RoomId, saved_.RoomId)) return;
    const RoomSummary& update = event.Room;
    if (!IsBlank(update.Name)) {
        // Has to be read before saved_.Name changes. With "A" saved and "AB" typed, an update to
        // "C" changes saved_.Name alone and leaves the typed text.
        const bool isBeingEdited = CurrentRoomName.Value() != saved_.Name;
        saved_.Name = update.Name;
        if (!isBeingEdited) CurrentRoomName.SetValue(update.Name);
    }
    // An update can add VIP but not take it away.
    saved_.IsVip |= update.IsVip;
    // A default time means that the update carries none, so the known one stays.
    if (update.EndTime != DateTime{}) SetEndTime(update.EndTime);
    ValidateInputs();
}

// Unlike a room event, a published rename replaces the name in the field even while it is being
// edited.
void RoomSettingsViewModel::OnRoomRenamed(const std::string& name) {
    saved_.Name = name;
    UpdateRoomName(name);
}

void RoomSettingsViewModel::SetEndTime(DateTime endTime) {
    saved_.EndTime = endTime;
    Services().settingsNavigation->HandleExpirationUpdated(endTime);
}

void RoomSettingsViewModel::ValidateInputs() {
    using enum ErrorMessageType;
    const bool isPrivate = CurrentJoinType.Value() == JoinType::Private;
    // A room that is already private keeps its password while the field is empty; a public one
    // made private needs a new one.
    const bool keepsPassword = saved_.IsPrivate() && roomPassword_.empty();
    ErrorMessageType passwordError = None;
    if (isPrivate && !keepsPassword && IsBlank(roomPassword_)) passwordError = PasswordRequired;
    if (isPrivate && Utf16Length(roomPassword_) > longestRoomPassword) passwordError = PasswordTooLong;
    // Leaves ErrorMessage alone when neither the new nor the shown error is about the password, so
    // a failed update or leave stays visible while inputs change.
    if (IsPasswordError(passwordError) || IsPasswordError(ErrorMessage.Value())) {
        ErrorMessage.SetValue(shouldShowPasswordError_ ? passwordError : None);
    }

    const bool isRenamed = CurrentRoomName.Value() != saved_.Name;
    // A password typed for a private room counts as a change by itself.
    const bool hasChange = isRenamed || CurrentJoinType.Value() != saved_.JoinType || (isPrivate && !keepsPassword) ||
                           CanJoinViaDeepLink.Value() != saved_.CanJoinViaDeepLink ||
                           IsReadyRoom.Value() != saved_.IsReadyToPlay;
    // An unchanged name is not checked, as a room can be made with a name one longer than a rename
    // allows, and its other settings must still be confirmable.
    CanConfirm.SetValue(hasChange && !isBusy_ && passwordError == None &&
                        (!isRenamed || IsValidNewRoomName(CurrentRoomName.Value())));
    // Follows the saved flag and not the toggle, so switching links on permits inviting only after
    // the change is confirmed.
    CanInvite.SetValue(canInviteByRole_ && saved_.CanJoinViaDeepLink);
    IsVipRoom.SetValue(saved_.IsVip);
    RoomDetail.SetValue(BuildRoomDetail(saved_.IsVip, saved_.EndTime));
}

// The overlay also keeps the inputs as they were sent.
void RoomSettingsViewModel::SetBusy(bool isBusy) {
    // Set before ValidateInputs, which reads it for CanConfirm.
    isBusy_ = isBusy;
    isBusy ? LoadingOverlayPresenter::Show() : LoadingOverlayPresenter::Hide();
    if (isBusy) ErrorMessage.SetValue(ErrorMessageType::None);
    ValidateInputs();
}

void RoomSettingsViewModel::Fail(ErrorMessageType error, const std::string& reason) {
    ErrorMessage.SetValue(error);
    Failed.Emit(error, reason);
}

Task<> RoomSettingsViewModel::ExecuteConfirmChanges() {
    // Reveals a password error held back so far and brings CanConfirm up to date for the next
    // check.
    ShowPasswordErrors();
    if (!CanConfirm.Value()) co_return;
    const auto self = Shared(this);
    // After the wait the accepted values are taken from this copy. The password is empty for a
    // public room and also when a private room keeps its old one.
    const UpdateRoomDto update{.RoomId = saved_.RoomId,
                               .RoomName = CurrentRoomName.Value(),
                               .Password = CurrentJoinType.Value() == JoinType::Private ? roomPassword_ : "",
                               .CanJoinViaDeepLink = CanJoinViaDeepLink.Value(),
                               .IsReadyToPlay = IsReadyRoom.Value(),
                               .JoinType = CurrentJoinType.Value()};
    SetBusy(true);
    const Result<> result = co_await Services().roomSettingsService->UpdateRoom(update);
    SetBusy(false);
    if (!result) co_return Fail(ErrorMessageType::UpdateRoomFailed, result.Message());

    // These values and the cleared password have to be in place before Publish, which leads back
    // to OnRoomRenamed; its validation then finds nothing left to confirm.
    saved_.JoinType = update.JoinType;
    saved_.CanJoinViaDeepLink = update.CanJoinViaDeepLink;
    saved_.IsReadyToPlay = update.IsReadyToPlay;
    roomPassword_.clear();
    shouldShowPasswordError_ = false;
    Global<RoomNameSync>().Publish(update.RoomName);
    Services().settingsNavigation->HandleDeepLinkAvailabilityUpdated(update.CanJoinViaDeepLink);
    OnRoomUpdated.Emit();
}

Task<> RoomSettingsViewModel::ExecuteLeave(Leaving leaving) {
    if (isBusy_) co_return;
    const auto self = Shared(this);
    const auto navigation = Services().settingsNavigation;
    const auto service = Services().roomSettingsService;
    const bool deletes = leaving == Leaving::DeleteRoom;
    SetBusy(true);
    // Comes before the request, so a failure has to be undone with CancelRoomLeave below.
    navigation->PrepareRoomLeave();
    const Task<Result<>> request = deletes ? service->DeleteRoom() : service->OwnerLeave();
    const Result<> result = co_await request;
    SetBusy(false);
    if (!result) {
        navigation->CancelRoomLeave();
        co_return Fail(deletes ? ErrorMessageType::DeleteRoomFailed : ErrorMessageType::ExitRoomFailed,
                       result.Message());
    }
    // Reached only after the request succeeded; until then the stored owner room id has to stay.
    RoomOwnerPrefs::ClearOwnerRoomId();
    navigation->NotifyRoomLeft();
    navigation->ShowRoomList();
}

Task<> RoomSettingsViewModel::ExecuteConvertToVip() {
    const auto self = Shared(this);
    const auto offer = co_await PlanOffer::Load();
    const PlanDetail* plan = offer ? offer->VipPlan() : nullptr;
    // The first price option is the one bought, so a plan without options ends here, before the
    // overlay is shown.
    if (!plan || plan->PriceOptions.empty()) co_return Fail(ErrorMessageType::ConvertToVipFailed, {});
    SetBusy(true);
    const RoomUpgradeResult result =
        co_await Services().roomPlanService->UpgradeRoom(saved_.RoomId, plan->PriceOptions.front().Id);
    // A failed upgrade leaves a room that is already VIP as it is.
    saved_.IsVip |= result.Success;
    if (result.Expiration) SetEndTime(*result.Expiration);
    // Comes after the changes to saved_, because its validation carries them into IsVipRoom and
    // RoomDetail.
    SetBusy(false);
    result.Success ? Services().settingsNavigation->HandleRoomConvertedToVip()
                   : Fail(ErrorMessageType::ConvertToVipFailed, result.Error);
}

}  // namespace dezaz::rooms
