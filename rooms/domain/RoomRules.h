#pragma once

#include "rooms/domain/RoomValues.h"

namespace dezaz::rooms {

// In UTF-16 units, untrimmed.
inline constexpr int shortestRoomName = 3, longestRoomName = 13;
inline constexpr int shortestRoomPassword = 3, longestRoomPassword = 12;

enum class ValidationError {
    None,
    PasswordRequired,
    PasswordTooShort,
    PasswordTooLong,
    RoomNameRequired,
    RoomTypeRequired,
    RoomNameTooShort,
    RoomNameTooLong,
};

struct ValidationResult {
    bool IsValid() const { return Error == ValidationError::None; }

    ValidationError Error = ValidationError::None;
};

namespace ValidateCreateRoomUseCase {
ValidationResult Validate(const CreateRoomDto& request);
}

namespace GetVisibleRoomsUseCase {
// VIP rooms first, then those that are ready, then by name. Points into the given list.
std::vector<const RoomSummary*> Select(const std::vector<RoomSummary>& rooms, const RoomListFilter& filter);
// The same, as copies.
std::vector<RoomSummary> Execute(const std::vector<RoomSummary>& rooms, const RoomListFilter& filter);
bool MatchesTab(const RoomSummary& room, RoomListTabType tab);
bool MatchesSearch(const RoomSummary& room, std::string_view query);
}  // namespace GetVisibleRoomsUseCase

namespace RoomListOrdering {
std::vector<RoomSummary> VipFirst(std::vector<RoomSummary> rooms);
}

}  // namespace dezaz::rooms
