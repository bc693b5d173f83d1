/*
 * Defines the constructor of CreateRoomException and the comparison by which ByItem maps find a
 * name in any letter case.
 */
#include "rooms/domain/RoomValues.h"

#include "engine/base/Strings.h"

namespace dezaz::rooms {

CreateRoomException::CreateRoomException(int statusCode, std::string code, const std::string& detail)
    : Error(detail), StatusCode(statusCode), Code(std::move(code)) {}

bool IgnoringCase::operator()(const std::string& left, const std::string& right) const {
    return ToLower(left) < ToLower(right);
}

}  // namespace dezaz::rooms
