/*
 * Decides whether a room may be created as asked, and which rooms a list shows and in what order.
 * Validation stops at the first broken rule and returns that one. For the list, Select filters by
 * tab and search, gives each remaining room a sort key and returns pointers in key order; Execute
 * turns these into copies. Nothing here keeps state between calls.
 */
#include "rooms/domain/RoomRules.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"

namespace dezaz::rooms {
namespace {

// Unicode puts the six Persian letters of their own after the Arabic ones; the alphabet has them in between.
char32_t AlphabetRank(char32_t letter) {
    // Pairs a letter with the one it must follow. Ranks are doubled code points, which leaves an
    // odd number free after each letter: پ gets 2 * 1576 + 1 = 3153, between ب at 3152 and ت at
    // 3156.
    static constexpr std::pair<char32_t, char32_t> follows[] = {{U'پ', U'ب'}, {U'چ', U'ج'}, {U'ژ', U'ز'},
                                                                {U'ک', U'ق'}, {U'گ', U'ك'}, {U'ی', U'ي'}};
    // Upper and lower case get one rank: 'A' and 'a' both give 194.
    if (letter < 0x80) return 2 * std::tolower(letter);
    // The Persian alphabet has و before ه, Unicode after it. The rank 3213 puts it between ن at
    // 3212 and ه at 3214.
    if (letter == U'و') return 2 * U'ن' + 1;
    for (const auto& [late, before] : follows) {
        if (letter == late) return 2 * before + 1;
    }
    return 2 * letter;
}

// Compares as the list is ordered.
std::u32string ListOrderKey(const RoomSummary& room) {
    std::u32string key = DecodeUtf8(room.Name);
    for (char32_t& letter : key) letter = AlphabetRank(letter);
    // The first character outweighs the whole name: 0 for a ready VIP room, 1 for a VIP room that
    // is not ready, 2 for a ready ordinary one, 3 for the rest.
    key.insert(key.begin(), 2 * !room.IsVip + !room.IsReadyToPlay);
    return key;
}

}  // namespace

ValidationResult ValidateCreateRoomUseCase::Validate(const CreateRoomDto& request) {
    using enum ValidationError;
    const int nameLength = Utf16Length(request.RoomName), passwordLength = Utf16Length(request.Password);
    // Blankness is tested before length, since three spaces would pass as a name of three units.
    // The password below follows the same order.
    if (IsBlank(request.RoomName)) return {RoomNameRequired};
    if (nameLength < shortestRoomName) return {RoomNameTooShort};
    if (nameLength > longestRoomName) return {RoomNameTooLong};
    // A public room is valid whatever its password holds.
    if (request.JoinType != JoinType::Private) return {};
    if (IsBlank(request.Password)) return {PasswordRequired};
    if (passwordLength < shortestRoomPassword) return {PasswordTooShort};
    return {passwordLength > longestRoomPassword ? PasswordTooLong : None};
}

std::vector<const RoomSummary*> GetVisibleRoomsUseCase::Select(const std::vector<RoomSummary>& rooms,
                                                               const RoomListFilter& filter) {
    // Equal keys are left in the order of their addresses, which is that of the list.
    std::vector<std::pair<std::u32string, const RoomSummary*>> keyed;
    for (const RoomSummary& room : rooms) {
        if (!MatchesTab(room, filter.Tab) || !MatchesSearch(room, filter.Query)) continue;
        keyed.emplace_back(ListOrderKey(room), &room);
    }
    std::sort(keyed.begin(), keyed.end());
    std::vector<const RoomSummary*> visible;
    for (const auto& [key, room] : keyed) visible.push_back(room);
    return visible;
}

std::vector<RoomSummary> GetVisibleRoomsUseCase::Execute(const std::vector<RoomSummary>& rooms,
                                                         const RoomListFilter& filter) {
    std::vector<RoomSummary> visible;
    for (const RoomSummary* room : Select(rooms, filter)) visible.push_back(*room);
    return visible;
}

bool GetVisibleRoomsUseCase::MatchesTab(const RoomSummary& room, RoomListTabType tab) {
    switch (tab) {
        case RoomListTabType::ReadyToPlay: return room.IsReadyToPlay;
        case RoomListTabType::Vip: return room.IsVip;
        case RoomListTabType::WithGod: return room.HasGod;
        // All, and any value without a case above, lets the room through.
        default: return true;
    }
}

bool GetVisibleRoomsUseCase::MatchesSearch(const RoomSummary& room, std::string_view query) {
    // A query of nothing but spaces becomes empty and matches every room.
    const std::string word = ToLower(Trim(query));
    return word.empty() || Contains(ToLower(room.Name), word) || Contains(ToLower(room.HostName), word);
}

// Keeps the given order within both groups: A, V1, B, V2 with V1 and V2 as VIP becomes V1, V2, A,
// B. Unlike Select, it looks at neither readiness nor name.
std::vector<RoomSummary> RoomListOrdering::VipFirst(std::vector<RoomSummary> rooms) {
    std::vector<RoomSummary> vip, others;
    for (RoomSummary& room : rooms) (room.IsVip ? vip : others).push_back(std::move(room));
    std::move(others.begin(), others.end(), std::back_inserter(vip));
    return vip;
}

}  // namespace dezaz::rooms
