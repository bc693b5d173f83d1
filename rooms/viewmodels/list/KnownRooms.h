#pragma once

#include <unordered_map>
#include <vector>

#include "rooms/domain/RoomSummary.h"

namespace dezaz::rooms {

// Every room that the list has heard of, once each and in the order of arrival. Ids compare in any letter case.
class KnownRooms {
public:
    const std::vector<RoomSummary>& All() const { return rooms_; }
    RoomSummary* Find(std::string_view roomId);

    // A whole record, from a page or from the room's announcement.
    void Put(const RoomSummary& room);
    // Changes only what the update says. It adds an unknown room only if it names it.
    void Update(const RoomSummary& update);
    void Remove(std::string_view roomId);
    void KeepOnly(const std::vector<std::string>& roomIds);

private:
    std::vector<RoomSummary> rooms_;
    // By the id in lower case.
    std::unordered_map<std::string, size_t> positions_;
};

}  // namespace dezaz::rooms
