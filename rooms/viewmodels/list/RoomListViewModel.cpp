/*
 * Feeds the room list from three sources: full loads, further pages and live events. All of them
 * write to allRooms_; filteredRooms_ is the selection from it by tab and search, and rowCount_
 * says how many of those are shown, never more than there are. Full loads are numbered, so that an
 * answer overtaken by a newer load is dropped. The tutorial can put a single sample row in front
 * of all this without touching the lists.
 */
#include "rooms/viewmodels/list/RoomListViewModel.h"

#include <algorithm>

#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/domain/RoomRules.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/viewmodels/OwnAvatar.h"
#include "server/support/Utility.h"

namespace dezaz::rooms {

// The order matters: events are bound before the first load, so rooms announced meanwhile are not
// missed, and the tutorial signals are connected before the tour may start, so its first step is
// seen.
void RoomListViewModel::Initialize() {
    BindRealtime();
    Tutorial().StepShown.Connect(this, [this](const RoomTutorialStep&) { OnTutorialMoved(); });
    Tutorial().StepHidden.Connect(this, &RoomListViewModel::OnTutorialMoved);
    Tutorial().NotifyContext(RoomTutorialContext::RoomList);
    Tutorial().TryStartFirstRun();
    LoadTutorialSamplePlayerProfileAsync();
    Resume();
}

void RoomListViewModel::Resume() {
    Refresh();
    Services().ConnectForNews();
}

size_t RoomListViewModel::RowCount() const {
    return ShouldShowTutorialSampleRoom() ? 1 : rowCount_;
}

RoomSummary RoomListViewModel::Row(size_t index) const {
    RoomSummary room = tutorialSampleRoom_ ? *tutorialSampleRoom_ : filteredRooms_.at(index);
    // The maximum comes from the service's setting and overrides whatever the record holds.
    room.MaxTableParticipants = maxTableParticipants_;
    if (ShouldShowTutorialSampleRoom()) room.RoomImage = ownAvatarId_;
    return room;
}

int RoomListViewModel::IndexOf(std::string_view roomId) const {
    const size_t index = std::ranges::find(filteredRooms_, roomId, &RoomSummary::RoomId) - filteredRooms_.begin();
    // A room that is not found gives the list's size, which is never below rowCount_, so it yields
    // -1 just like a room beyond the shown rows.
    return index < rowCount_ ? static_cast<int>(index) : -1;
}

void RoomListViewModel::Refresh() {
    // Lets a search without a match reload the list once more.
    lastSearchFallbackFilterKey_.clear();
    LoadRooms();
}

void RoomListViewModel::SetSearchQuery(const std::string& query) {
    // The exchange returns the former query, so an unchanged text does nothing.
    if (std::exchange(searchQuery_, query) != query) ApplyCurrentFilter();
}

void RoomListViewModel::SelectTab(RoomListTabType tab) {
    if (tab == SelectedTab.Value()) return;
    SelectedTab.SetValue(tab);
    ApplyCurrentFilter();
}

// Starts again from the top with at most PageSize rows. When nothing matches, it looks further:
// the next page without a search, a full reload with one.
void RoomListViewModel::ApplyCurrentFilter() {
    SelectMatchingRooms();
    rowCount_ = std::min<size_t>(filteredRooms_.size(), PageSize);
    isPagingExhausted_ = false;
    VisibleRoomsChanged.Emit();
    if (!filteredRooms_.empty() || IsLoading.Value()) return;
    if (IsBlank(searchQuery_)) return LoadNextPage();

    // The room that he looks for may be newer than the list.
    const std::string key = Format("{}|{}", static_cast<int>(SelectedTab.Value()), ToLower(Trim(searchQuery_)));
    // LoadRooms ends by calling ApplyCurrentFilter again, so without this key a search that finds
    // nothing would reload forever. The key ignores case and outer blanks: " Ali " and "ali" on
    // one tab count as the same search.
    if (std::exchange(lastSearchFallbackFilterKey_, key) != key) LoadRooms();
}

// Uses up the rooms at hand before it asks the server: with 250 matches and 100 rows, two calls
// show 200 and then 250, and only the third may fetch. One page is fetched at a time, and none
// during a full load.
void RoomListViewModel::LoadNextPage() {
    if (ShouldShowTutorialSampleRoom()) return;
    if (rowCount_ < filteredRooms_.size()) return ShowNextBatch();
    if (nextMaxScore_ && !isPagingExhausted_ && pageLoads_ == 0 && !IsLoading.Value()) FetchMatchingPage();
}

Task<> RoomListViewModel::LoadRooms() {
    const int number = ++loadNumber_;
    // Page fetches still under way belong to the old load number and will not touch the counter
    // again.
    pageLoads_ = 0;
    reportedDuringLoad_.clear();
    IsLoading.SetValue(true);
    ErrorMessage.SetValue({});
    const auto service = Services().roomListService;
    try {
        const Task<int> seats = service->GetMaxTablePlayers();
        const RoomListPage page = co_await service->GetActiveRoomsPage(PageSize);
        // Waits without rethrowing: if the seat count fails, the former maximum stays and the
        // rooms are still shown.
        co_await Until([seats] { return seats.IsDone(); });
        if (number != loadNumber_) co_return;
        if (!seats.HasFailed() && seats.Get() > 0) maxTableParticipants_ = seats.Get();
        // Drops all rooms but those announced while the load ran, which the page may not contain
        // yet. The page is then laid over them.
        allRooms_.KeepOnly(reportedDuringLoad_);
        TakePage(page);
    } catch (const std::exception& failure) {
        if (number != loadNumber_) co_return;
        // The rooms that it had stay.
        ErrorMessage.SetValue(IsBlank(failure.what()) ? "no answer" : failure.what());
        // Set after the error text, so that a listener to IsLoading finds the text in place.
        IsLoading.SetValue(false);
        co_return;
    }
    // Must come before the filter is applied, which does not look for more rooms while IsLoading
    // is set.
    IsLoading.SetValue(false);
    ApplyCurrentFilter();
}

Task<> RoomListViewModel::FetchMatchingPage() {
    const int number = loadNumber_;
    ++pageLoads_;
    // Lets the view show that it waits; pageLoads_ counts in IsWaitingForRows.
    VisibleRoomsUpdated.Emit();
    std::optional<RoomListPage> page;
    try {
        page = co_await Services().roomListService->GetActiveRoomsPage(PageSize, nextMaxScore_);
    } catch (const std::exception& failure) {
        Log::Warning("[RoomListViewModel] The next page failed: {}", Log::OneLine(failure.what()));
    }
    // A newer full load has already set pageLoads_ to zero, so lowering it here would make it
    // negative.
    if (number != loadNumber_) co_return;
    --pageLoads_;
    // After a failure nextMaxScore_ is unchanged, so a later call asks for the same page again.
    if (!page) co_return VisibleRoomsUpdated.Emit();

    // Behind the rooms that are shown, whatever their order would be, so that nothing moves under the reader.
    TakePage(*page);
    const size_t formerCount = filteredRooms_.size();
    for (const RoomSummary* room : GetVisibleRoomsUseCase::Select(page->Rooms, {searchQuery_, SelectedTab.Value()})) {
        const auto isSame = [room](const RoomSummary& shown) { return EqualsIgnoringCase(shown.RoomId, room->RoomId); };
        if (!IsBlank(room->RoomId) && !FindIf(filteredRooms_, isSame)) filteredRooms_.push_back(*room);
    }
    // A page without a new match stops the paging until the filter is next applied. Otherwise a
    // rare search could pull in page after page.
    isPagingExhausted_ = filteredRooms_.size() == formerCount;
    ShowNextBatch();
}

void RoomListViewModel::TakePage(const RoomListPage& page) {
    nextMaxScore_ = page.NextMaxScore;
    for (const RoomSummary& room : page.Rooms) allRooms_.Put(room);
}

void RoomListViewModel::SelectMatchingRooms() {
    filteredRooms_ = GetVisibleRoomsUseCase::Execute(allRooms_.All(), {searchQuery_, SelectedTab.Value()});
}

void RoomListViewModel::ShowNextBatch() {
    rowCount_ = std::min(filteredRooms_.size(), rowCount_ + PageSize);
    VisibleRoomsUpdated.Emit();
}

void RoomListViewModel::BindRealtime() {
    RoomEvents& events = *Services().events;
    events.RoomAdded.Connect(this, [this](const RoomSummary& room) {
        allRooms_.Put(room);
        OnRoomReported(room.RoomId);
    });
    events.RoomUpdated.Connect(this, [this](const RoomSummary& update) {
        allRooms_.Update(update);
        OnRoomReported({});
    });
    events.RoomRemoved.Connect(this, [this](const std::string& roomId) {
        allRooms_.Remove(roomId);
        OnRoomReported({});
    });
    events.RoomUpgraded.Connect(this, &RoomListViewModel::OnRoomUpgraded);

    // A kick is followed by the member's leaving, and counted then.
    for (const auto& [signal, change] :
         {std::pair{&events.MemberJoined, 1}, {&events.MemberLeft, -1}, {&events.MemberBanned, -1}}) {
        signal->Connect(
            this, [this, change](const RoomMemberChangeEvent& event) { OnMemberCountChanged(event.RoomId, change); });
    }
}

// Many events may arrive in one frame. The first schedules the refresh, and the others find it
// pending and only leave their changes in allRooms_.
void RoomListViewModel::OnRoomReported(const std::string& newRoomId) {
    if (IsLoading.Value() && !newRoomId.empty()) reportedDuringLoad_.push_back(newRoomId);
    if (pendingReports_.IsDone()) pendingReports_ = ShowReportsNextFrame();
}

void RoomListViewModel::OnMemberCountChanged(const std::string& roomId, int change) {
    RoomSummary* room = allRooms_.Find(roomId);
    if (!room) return;
    // Events may not match the count that is held, so it stops at zero.
    room->MemberCount = std::max(room->MemberCount + change, 0);
    OnRoomReported({});
}

// The room is taken by value because the coroutine runs on after the signal's call has returned.
Task<> RoomListViewModel::OnRoomUpgraded(RoomSummary room) {
    room.IsVip = true;
    allRooms_.Update(room);
    OnRoomReported({});

    // The notice may lack what came with the plan. A full load would throw the reader to the top.
    const RoomListPage page = co_await Services().roomListService->GetActiveRoomsPage(PageSize);
    // Put directly and not through TakePage, which would set nextMaxScore_ back to the end of the
    // first page.
    for (const RoomSummary& listed : page.Rooms) allRooms_.Put(listed);
    OnRoomReported({});
}

Task<> RoomListViewModel::ShowReportsNextFrame() {
    co_await NextFrame();
    const bool showedAll = rowCount_ == filteredRooms_.size();
    SelectMatchingRooms();
    // If all matches were shown, new ones may appear too: 100 of 100 becomes 101 of 101. With 100
    // of 250 shown, the count stays 100. It shrinks when rooms have gone.
    rowCount_ = std::min(filteredRooms_.size(), showedAll ? rowCount_ + PageSize : rowCount_);
    VisibleRoomsUpdated.Emit();
}

bool RoomListViewModel::ShouldShowTutorialSampleRoom() const {
    return tutorialSampleRoom_.has_value();
}

bool RoomListViewModel::ShouldShowTutorialButton() const {
    // The comparison relies on the order of the enum: during a tour, contexts after RoomList hide
    // the button.
    return !Tutorial().IsRunning() || Tutorial().CurrentContext() <= RoomTutorialContext::RoomList;
}

void RoomListViewModel::RestartTutorial() {
    Tutorial().NotifyContext(RoomTutorialContext::RoomList);
    Tutorial().StartReplay();
}

Task<> RoomListViewModel::LoadTutorialSamplePlayerProfileAsync() {
    ownAvatarId_ = co_await LoadOwnAvatarId();
    // The avatar may arrive after the sample row is shown, which then has to be drawn again.
    if (ShouldShowTutorialSampleRoom()) VisibleRoomsUpdated.Emit();
}

void RoomListViewModel::OnTutorialMoved() {
    const bool wantsSample =
        Tutorial().IsAt(RoomTutorialStepId::RoomCardInfo) || Tutorial().IsAt(RoomTutorialStepId::JoinRoomButton);
    // Moving between the two steps that want the sample leaves the row as it is.
    if (wantsSample == ShouldShowTutorialSampleRoom()) return;
    tutorialSampleRoom_.reset();
    if (wantsSample) {
        const std::string& name = Services().player.PlayerName;
        tutorialSampleRoom_ = {.RoomId = "tutorial_sample_room",
                               .Name = "اتاق _ ازمایشی",
                               .HostName = IsBlank(name) ? "Player" : name,
                               .MemberCount = 4,
                               .TableParticipantCount = 3,
                               .HasGod = true,
                               .IsReadyToPlay = true,
                               .EndTime = server::Utility::GetDateTimeUtc() + TimeSpan::FromMinutes(24)};
    }
    VisibleRoomsChanged.Emit();
}

}  // namespace dezaz::rooms
