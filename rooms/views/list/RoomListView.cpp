/*
 * Shows the view model's rooms in a recycling list and passes refresh, search, filter, tab and
 * paging requests back to it. Two signals drive the rows: VisibleRoomsChanged builds the list
 * anew, while VisibleRoomsUpdated changes its count and keeps the reader's place. Both end in
 * ShowState, which picks between loading, failed and loaded. Row views are used again for other
 * rooms, so what must outlast them, such as the join under way, is kept here and applied in
 * BindRow.
 */
#include "rooms/views/list/RoomListView.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "engine/ui/widgets/ScrollView.h"
#include "engine/ui/widgets/WidgetTweens.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/domain/RoomSummary.h"
#include "rooms/navigation/RoomListNavigation.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/viewmodels/list/RoomListViewModel.h"
#include "rooms/views/RoomChoiceView.h"
#include "rooms/views/list/RoomRowView.h"
#include "server/support/Utility.h"

namespace dezaz::rooms {
namespace {

constexpr float scrollToTopSeconds = 0.25f, refreshTurnSeconds = 0.35f;
constexpr size_t fewestRowsForBackToTop = 10;

}  // namespace

REFLECT(RoomListView, Base(View), refreshButton_, refreshIcon_, searchButton_, showTutorialButton_, backToTopButton_,
        filterRowsParent_, list_, scrollRect_, state_, Operation(Refresh), Operation(Search), Operation(ApplyFilter),
        Operation(LoadNextPage), Operation(ScrollToTop), Operation(CreateRoom), Operation(ShowInfo),
        Operation(RestartTutorial))

void RoomListView::Initialize(std::shared_ptr<RoomListViewModel> viewModel) {
    // Ends the property subscriptions of an earlier call before viewModel_ is replaced. The tabs,
    // by contrast, are built once and kept.
    disposables_.Dispose();
    viewModel_ = std::move(viewModel);
    viewModel_->VisibleRoomsChanged.Connect(this, &RoomListView::Rebuild);
    viewModel_->VisibleRoomsUpdated.Connect(this, &RoomListView::ShowUpdate);
    if (tabs_.empty()) BuildTabs();
    Rebuild();
    disposables_.Add(viewModel_->SelectedTab.SubscribeTo([this](RoomListTabType selected) {
        for (const auto& [type, tab] : tabs_) tab->SetSelectedState(type == selected);
    }));
    disposables_.Add(viewModel_->IsLoading.SubscribeTo([this](bool) { ShowState(); }));
    disposables_.Add(viewModel_->ErrorMessage.SubscribeTo(Bind(this, &RoomListView::ShowError)));
    // Comes last, so that whatever it changes finds the handlers above in place.
    viewModel_->Initialize();
}

void RoomListView::Resume() {
    Show();
    viewModel_->Resume();
}

void RoomListView::Refresh() {
    Tweens::KillAll(refreshIcon_.Get());
    refreshIcon_->GetTransform().SetRotation(0);
    // -360 ends at the angle where it starts, so the turn must be taken as given. The shortest way
    // between the two angles would be no movement at all.
    Tweens::Rotate(*refreshIcon_, -360, refreshTurnSeconds, Tweens::Turn::AsGiven);
    viewModel_->Refresh();
}

void RoomListView::Update() {
    // Frames can come before Initialize, when there is no view model yet.
    if (!viewModel_) return;
    showTutorialButton_->SetActive(viewModel_->ShouldShowTutorialButton());

    // One reading for all rows, so that a still list is drawn once a second.
    const DateTime now = server::Utility::GetDateTimeUtc();
    // The exchange stores the new second and returns the old one. After a frame at second 100,
    // another in the same second returns here, and the first at 101 redraws the rows.
    if (std::exchange(timerSecond_, now.ToUnixSeconds()) == now.ToUnixSeconds()) return;
    for (RoomRowView* row : list_->GetObject().GetComponentsInChildren<RoomRowView>()) row->RefreshTimer(now);
}

void RoomListView::BuildTabs() {
    for (const auto& [title, type] : RoomListTabs()) {
        auto* tab = Instantiate<RoomChoiceView>(Template::Find("FilterTabView"), filterRowsParent_);
        tab->SetText(title);
        tab->SetCallback([this, type] { OnTabClicked(type); });
        tabs_[type] = tab;
    }
}

void RoomListView::OnTabClicked(RoomListTabType tab) {
    // A tap on the selected tab scrolls up instead of loading it again. For another tab the
    // highlight is not set here; it follows from SelectedTab.
    tab == viewModel_->SelectedTab.Value() ? ScrollToTop() : viewModel_->SelectTab(tab);
}

void RoomListView::Rebuild() {
    scrollingToTop_.Kill();
    // With -1 even row 0 counts as not yet reached, so after a rebuild the rows pop in again.
    furthestAnimatedIndex_ = -1;
    list_->Show<RoomRowView>(viewModel_->RowCount(), [this](RoomRowView& row, int index) { BindRow(row, index); });
    ShowState();
}

// The shift is measured before SetCount, while the row views still hold the rooms of the old order
// and the view model already has the new one. Two rooms added above give a shift of 2, and the
// content is moved by two row pitches.
void RoomListView::ShowUpdate() {
    // Rooms that come and go above the reader must not move what he reads. At the top he is to see them.
    const int shift = list_->RowOf(0) ? 0 : ShiftOfRowsInSight();
    list_->SetCount(viewModel_->RowCount());
    if (shift != 0) scrollRect_->Shift({0, shift * list_->RowPitch()});
    ShowState();
}

// Compares the index a row view stands at with the one the view model now gives its room. Indices
// without a row view and rooms no longer in the list are left out.
int RoomListView::ShiftOfRowsInSight() const {
    std::vector<int> shifts;
    for (int index = 0; index < list_->Count(); ++index) {
        const SceneObject* row = list_->RowOf(index);
        const int newIndex = row ? viewModel_->IndexOf(row->GetComponent<RoomRowView>()->RoomId()) : -1;
        if (newIndex >= 0) shifts.push_back(newIndex - index);
    }
    // The middle one, since a single room may have jumped far.
    std::ranges::sort(shifts);
    // Sorted shifts of -7, 2 and 2 give 2, whatever the one room did. With an even count the upper
    // of the two middle ones is taken, and with no row to compare the list stays where it is.
    return shifts.empty() ? 0 : shifts[shifts.size() / 2];
}

void RoomListView::ShowState() {
    const size_t count = viewModel_->RowCount();
    refreshButton_->SetInteractable(!viewModel_->IsLoading.Value());
    searchButton_->SetInteractable(!viewModel_->IsLoading.Value());
    backToTopButton_->SetActive(count >= fewestRowsForBackToTop);
    // The order of the cases matters: waiting comes first, and an error counts as failed only when
    // there is nothing to show. With 5 rows and an error the rows stay up.
    if (viewModel_->IsWaitingForRows()) {
        state_->ShowLoading();
    } else if (count == 0 && !viewModel_->ErrorMessage.Value().empty()) {
        state_->ShowFailed();
    } else {
        state_->ShowLoaded(count);
    }
}

// The message itself goes to the log only. The reader gets a general toast if rows are on show;
// for an empty list the failed state of ShowState takes its place.
void RoomListView::ShowError(const std::string& message) {
    if (message.empty()) return;
    Log::Warning("Room list error: {}", Log::OneLine(message));
    if (viewModel_->RowCount() > 0)
        Services().toast->Show("به‌روزرسانی اتاق‌ها با خطا همراه شد.",
                               ToastType::Error);
}

void RoomListView::BindRow(RoomRowView& row, int index) {
    const RoomSummary room = viewModel_->Row(index);
    row.Initialize(room);
    row.SetTutorialTarget(index == 0);
    // Must follow row.Initialize, which sets the join button from the room's own state and would
    // undo this.
    if (room.RoomId == joiningRoomId_) row.SetJoinSelectable(false);
    // The handlers keep the room's id and not the index, which may stand for another room by the
    // time of the tap.
    row.joinButton->SetListener(this, [this, id = room.RoomId] { Join(id); });
    row.reportButton->SetListener(this, [this, id = room.RoomId] { viewModel_->ReportRoomAsync(id); });
    // After rows 0 to 7 have been reached, binding row 3 again returns here, while row 8 pops in
    // and becomes the new mark.
    if (index <= furthestAnimatedIndex_) return;
    furthestAnimatedIndex_ = index;
    row.PlayPopInAnimation();
}

// Lets one join run at a time: a tap on any room is dropped until the first is done. The list is
// refreshed after each change of joiningRoomId_, so that BindRow turns the button off and later
// gives it back its own state. The id is taken by value, as the coroutine still needs it after the
// caller has gone on.
Task<> RoomListView::Join(std::string roomId) {
    if (!joiningRoomId_.empty()) co_return;
    joiningRoomId_ = roomId;
    list_->Refresh();
    co_await viewModel_->JoinRoomAsync(roomId);
    joiningRoomId_.clear();
    list_->Refresh();
}

void RoomListView::Search(std::string query) {
    viewModel_->SetSearchQuery(query);
}

void RoomListView::ApplyFilter() {
    viewModel_->ApplyCurrentFilter();
}

void RoomListView::LoadNextPage() {
    viewModel_->LoadNextPage();
}

void RoomListView::ScrollToTop() {
    scrollingToTop_.Kill();
    // Without this the reader's own fling would go on and pull against the tween.
    scrollRect_->StopMovement();
    // The target 1 is a share of the scroll range, with 1 at the top, and not a distance.
    scrollingToTop_ = Tweens::ScrollY(*scrollRect_, 1, scrollToTopSeconds).SetEase(Ease::OutCubic).InRealTime();
}

void RoomListView::CreateRoom() {
    Tutorial().NotifyAction(RoomTutorialStepId::CreateRoomButton);
    Services().listNavigation->ShowCreateRoom();
}

void RoomListView::ShowInfo() {
    Services().listNavigation->ShowRoomListInfo();
}

void RoomListView::RestartTutorial() {
    viewModel_->RestartTutorial();
}

}  // namespace dezaz::rooms
