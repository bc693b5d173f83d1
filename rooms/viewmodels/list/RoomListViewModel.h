#pragma once

#include <optional>

#include "engine/async/Task.h"
#include "engine/base/Signal.h"
#include "engine/reactive/DynamicProperty.h"
#include "rooms/service/BusyFlag.h"
#include "rooms/viewmodels/list/KnownRooms.h"

namespace dezaz::rooms {

// The room list: its pages, its filter and its live changes. Rows are the first so many of the matching rooms.
class RoomListViewModel final : public Object {
public:
    static constexpr int PageSize = 100;

    // Call it once the view listens.
    void Initialize();
    // After a lobby, whose end may have closed the socket.
    void Resume();

    size_t RowCount() const;
    RoomSummary Row(size_t index) const;
    // -1 for a room that has no row.
    int IndexOf(std::string_view roomId) const;
    // Rooms are on their way, and none can be shown meanwhile.
    bool IsWaitingForRows() const { return RowCount() == 0 && (IsLoading.Value() || pageLoads_ > 0); }

    void Refresh();
    void SetSearchQuery(const std::string& query);
    void SelectTab(RoomListTabType tab);
    void ApplyCurrentFilter();
    void LoadNextPage();

    // Ends in the lobby, the password prompt or a message.
    Task<> JoinRoomAsync(std::string roomId);
    Task<> ReportRoomAsync(std::string roomId);

    // While the tour explains a row, a made-up room stands in for all the others.
    bool ShouldShowTutorialSampleRoom() const;
    bool ShouldShowTutorialButton() const;
    void RestartTutorial();

    DynamicProperty<RoomListTabType> SelectedTab;
    DynamicProperty<bool> IsLoading;
    // Of the last full load; empty when it succeeded.
    DynamicProperty<std::string> ErrorMessage;
    // Other rows altogether: the reader starts at the top.
    Signal<> VisibleRoomsChanged;
    // More rows, or news of the rooms: the reader stays where he is.
    Signal<> VisibleRoomsUpdated;

private:
    Task<> LoadRooms();
    Task<> FetchMatchingPage();
    void TakePage(const RoomListPage& page);
    void SelectMatchingRooms();
    void ShowNextBatch();

    void BindRealtime();
    // With the id of a room that the report has added.
    void OnRoomReported(const std::string& newRoomId);
    void OnMemberCountChanged(const std::string& roomId, int change);
    Task<> OnRoomUpgraded(RoomSummary room);
    Task<> ShowReportsNextFrame();

    Task<> Join(std::string roomId);
    Task<> JoinOpenRoom(RoomSummary room);
    Task<> ReturnToJoinedRoom(std::string roomId);

    Task<> LoadTutorialSamplePlayerProfileAsync();
    void OnTutorialMoved();

    KnownRooms allRooms_;
    std::vector<RoomSummary> filteredRooms_;
    size_t rowCount_ = 0;
    std::string searchQuery_;
    int maxTableParticipants_ = 10;

    // Pages of an older full load are dropped.
    int loadNumber_ = 0;
    int pageLoads_ = 0;
    // Absent once the last page has come.
    std::optional<double> nextMaxScore_;
    // A page brought nothing for the present filter.
    bool isPagingExhausted_ = false;
    // The filter for which a search without a match has reloaded the list already.
    std::string lastSearchFallbackFilterKey_;
    // These are newer than the page that a full load waits for.
    std::vector<std::string> reportedDuringLoad_;
    Task<> pendingReports_;

    BusyFlag joining_;
    BusyFlag reporting_;
    std::optional<RoomSummary> tutorialSampleRoom_;
    std::string ownAvatarId_;
};

}  // namespace dezaz::rooms
