/*
 * Joins a room from the list, returns to one already joined, and reports one. A join is checked
 * first and then goes one of three ways: back to the player's own lobby, straight in, or to the
 * password prompt. Refusals end in TellOfRefusal, and exceptions are caught in JoinRoomAsync. A
 * BusyFlag for each of the two actions drops a second tap while the first still runs.
 */
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomListNavigation.h"
#include "rooms/service/LoadingOverlayPresenter.h"
#include "rooms/service/RoomBaseAnalyticsEvents.h"
#include "rooms/viewmodels/list/JoinFailureMessage.h"
#include "rooms/viewmodels/list/RoomListViewModel.h"

namespace dezaz::rooms {
namespace {

// Takes the overlay down first, since a refusal may come after JoinOpenRoom has put it up.
void TellOfRefusal(const JoinRoomResult& refusal) {
    LoadingOverlayPresenter::Hide();
    Services().listNavigation->ShowJoinFailed(GetJoinFailureMessage(refusal));
}

void TellOfRefusal(JoinRoomFailureReason reason) {
    TellOfRefusal(JoinRoomResult::Failed(reason));
}

// The server answers a join of another room's member as it does one that is done already.
Task<std::optional<RoomSummary>> OwnRoomIfItIs(std::string roomId) {
    const auto own = co_await Services().roomListService->GetMyRoom();
    const bool isIt = own && EqualsIgnoringCase(own->RoomId, roomId);
    co_return isIt ? own : std::nullopt;
}

}  // namespace

Task<> RoomListViewModel::JoinRoomAsync(std::string roomId) {
    const auto self = Shared(this);
    const auto busy = joining_.TryEnter();
    // The sample row's id belongs to no real room, so it must not reach the server.
    if (!busy || ShouldShowTutorialSampleRoom()) co_return;
    try {
        co_await Join(roomId);
    } catch (const std::exception& failure) {
        Log::Warning("[RoomListViewModel] Joining failed: {}", Log::OneLine(failure.what()));
        LoadingOverlayPresenter::Hide();
        Services().listNavigation->ShowJoinFailed(failure.what());
    }
}

Task<> RoomListViewModel::Join(std::string roomId) {
    using enum JoinRoomFailureReason;
    const JoinRoomResult check = co_await Services().joinRoomService->CanJoin(roomId);
    if (check.FailureReason == AlreadyInRoom) co_return co_await ReturnToJoinedRoom(roomId);
    // RoomIsNotOpenType is no refusal here: such a room goes on to the password prompt.
    if (!check.Success && check.FailureReason != RoomIsNotOpenType) co_return TellOfRefusal(check.FailureReason);

    const auto room = co_await Services().roomListService->GetRoomSummaryByRoomId(roomId);
    if (!room) co_return TellOfRefusal(NotFound);
    // Both must agree. If the check passes but the summary says the room is private, the password
    // is still asked for.
    if (check.Success && !room->IsPrivate()) co_return co_await JoinOpenRoom(*room);
    Services().listNavigation->ShowEnterPassword(room->RoomId, room->Name, room->RoomImage);
}

Task<> RoomListViewModel::JoinOpenRoom(RoomSummary room) {
    // The lobby takes it down when it stands.
    LoadingOverlayPresenter::Show();
    const JoinRoomDto request{.RoomId = room.RoomId};
    const JoinRoomResult result = co_await Services().joinRoomService->Join(request);
    if (!result.Success) co_return TellOfRefusal(result);
    // A successful answer is not enough, as a member of another room gets one too. Only when the
    // player's own room is this one does the lobby open.
    if (!co_await OwnRoomIfItIs(room.RoomId)) co_return TellOfRefusal(JoinRoomFailureReason::AlreadyInRoom);
    Services().listNavigation->ShowRoomLobby(room);
    RoomBaseAnalyticsEvents::PropagateRoomJoin(room.IsVip);
}

// AlreadyInRoom may mean this room or another. For this one the player is taken back into its
// lobby; for another he is told to leave that first.
Task<> RoomListViewModel::ReturnToJoinedRoom(std::string roomId) {
    const auto room = co_await OwnRoomIfItIs(roomId);
    if (!room) co_return TellOfRefusal(JoinRoomFailureReason::AlreadyInRoom);
    LoadingOverlayPresenter::Show();
    co_await Services().EnterRoom(room->RoomId);
    Services().listNavigation->ShowRoomLobby(*room);
}

Task<> RoomListViewModel::ReportRoomAsync(std::string roomId) {
    const auto busy = reporting_.TryEnter();
    if (!busy || ShouldShowTutorialSampleRoom()) co_return;
    using enum RoomReportSubmissionResult;
    const auto service = Services().roomReportService;
    const auto reasons = co_await service->GetRoomReportReasons();
    RoomReportSubmissionResult result = Failed;
    // The player is not asked for a reason: the first one listed is sent. With no reasons nothing
    // is sent, and the result stays Failed.
    if (!reasons.empty()) result = co_await service->SubmitRoomReport(roomId, reasons.front().Id);

    ToastService& toast = *Services().toast;
    switch (result) {
        case Success: co_return toast.Show("گزارش شما ثبت شد و بررسی خواهد شد.", ToastType::Success);
        case AlreadyReported:
            co_return toast.Show("این اتاق را قبلا گزارش کردهاید و گزارش شما در حال بررسی است.", ToastType::Info);
        case Failed: co_return toast.Show("ثبت گزارش با خطا همراه شد.", ToastType::Error);
    }
}

}  // namespace dezaz::rooms
