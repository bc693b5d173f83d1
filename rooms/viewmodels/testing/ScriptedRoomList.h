#pragma once

#include <algorithm>

#include "engine/async/Promise.h"
#include "engine/base/Global.h"
#include "rooms/app/ServiceContainer.h"

namespace dezaz::rooms {

// A server's list of numbered rooms, whose pages can be held back. Room N has the id "roomN"; the last ten are VIP.
struct ScriptedRoomList final : RoomListService {
    explicit ScriptedRoomList(int count) {
        for (int number = 0; number < count; ++number) {
            rooms.push_back({.RoomId = Format("room{}", number),
                             .Name = Format("اتاق {}", 10000 + number),
                             .HostName = "میزبان",
                             .MemberCount = 5,
                             .TableParticipantCount = 3,
                             .IsVip = number >= count - 10});
        }
    }

    Task<RoomListPage> GetActiveRoomsPage(int pageSize, std::optional<double> maxScore,
                                          std::optional<double>) override {
        ++pagesAsked;
        const int first = static_cast<int>(maxScore.value_or(0));
        co_await NextFrame();
        while (holdsLaterPages && first > 0) co_await NextFrame();
        Expect(!isDown, "down");
        const int end = std::min<int>(first + pageSize, rooms.size());
        RoomListPage page{{rooms.begin() + first, rooms.begin() + end}};
        if (end < std::ssize(rooms)) page.NextMaxScore = end;
        co_return page;
    }
    Task<std::vector<RoomSummary>> GetActiveRooms() override { co_return rooms; }
    Task<std::optional<RoomSummary>> GetRoomSummaryByRoomId(std::string) override { co_return std::nullopt; }
    Task<std::optional<RoomSummary>> GetMyRoom() override { co_return std::nullopt; }
    Task<int> GetMaxTablePlayers() override { co_return 10; }

    std::vector<RoomSummary> rooms;
    int pagesAsked = 0;
    bool holdsLaterPages = false;
    bool isDown = false;
};

}  // namespace dezaz::rooms
