#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "rooms/domain/PlayerDto.h"

namespace dezaz::rooms {

// Uuids compare ignoring case, and a blank one equals nothing.
bool IdentityMatches(std::string_view left, std::string_view right);

// Fills what `primary` leaves empty. Events carry thin records, which must not replace full ones.
PlayerDto MergePlayerData(PlayerDto primary, const PlayerDto& fallback);

// The tag of his clan, or else its name.
std::string BuildClanTag(const PlayerDto& player);

// Players in their order of arrival, under keys that compare as uuids do.
class PlayerMap {
public:
    struct Entry {
        std::string key;
        PlayerDto player;
    };

    const PlayerDto* Find(std::string_view key) const;
    bool Contains(std::string_view key) const { return Find(key) != nullptr; }
    // A held key keeps its place. A blank one is refused.
    void Put(std::string key, PlayerDto player);
    void Put(const PlayerDto& player) { Put(player.Uuid, player); }
    bool Remove(std::string key);

    int Count() const { return static_cast<int>(entries_.size()); }
    // A copy, for loops that change the map.
    std::vector<std::string> Keys() const;
    auto begin() const { return entries_.begin(); }
    auto end() const { return entries_.end(); }

private:
    std::vector<Entry> entries_;
};

}  // namespace dezaz::rooms
