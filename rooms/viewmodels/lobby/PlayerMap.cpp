/*
 * Merges player records and keeps them in a small ordered map. Lookups walk the entries one by one
 * and ignore case; since Put refuses blank keys, a blank key finds nothing.
 */
#include "rooms/viewmodels/lobby/PlayerMap.h"

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"

namespace dezaz::rooms {

bool IdentityMatches(std::string_view left, std::string_view right) {
    return EqualsIgnoringCase(left, right) && !IsBlank(left);
}

PlayerDto MergePlayerData(PlayerDto primary, const PlayerDto& fallback) {
    using P = PlayerDto;
    for (const auto number : {&P::Id, &P::Xp, &P::Cup, &P::CityWins, &P::CityLoses, &P::DezazWins, &P::DezazLoses,
                              &P::MagicianWins, &P::MagicianLoses, &P::Maturity}) {
        // Zero counts as not known, so a true zero in primary also gives way to the fallback's
        // number.
        if (primary.*number == 0) primary.*number = fallback.*number;
    }
    // Only a record that has a name says whether that name is golden.
    if (IsBlank(primary.ProfileName)) primary.ProfileThemeToken = fallback.ProfileThemeToken;
    // Must follow the theme check above: once ProfileName is filled in, it no longer shows that
    // primary came without a name.
    for (const auto text : {&P::Uuid, &P::VelkorId, &P::ProfileName}) {
        if (IsBlank(primary.*text)) primary.*text = fallback.*text;
    }
    if (!primary.Level) primary.Level = fallback.Level;
    if (!primary.MaturityLevel) primary.MaturityLevel = fallback.MaturityLevel;
    if (!primary.Clan) primary.Clan = fallback.Clan;
    // The avatar is taken whole, so parts of two avatars are never mixed.
    if (IsBlank(primary.Avatar.Current)) primary.Avatar = fallback.Avatar;
    return primary;
}

std::string BuildClanTag(const PlayerDto& player) {
    if (!player.Clan) return {};
    return IsBlank(player.Clan->Tag) ? player.Clan->Name : player.Clan->Tag;
}

// The pointer is valid until a Put adds a key or Remove takes one out.
const PlayerDto* PlayerMap::Find(std::string_view key) const {
    const Entry* found = FindIf(entries_, [key](const Entry& entry) { return EqualsIgnoringCase(entry.key, key); });
    return found ? &found->player : nullptr;
}

void PlayerMap::Put(std::string key, PlayerDto player) {
    if (IsBlank(key)) return;
    if (Entry* held = FindIf(entries_, [&](const Entry& entry) { return EqualsIgnoringCase(entry.key, key); })) {
        // The record is replaced, not merged, and the key keeps its first spelling. A caller with
        // a thin record has to merge it beforehand.
        held->player = std::move(player);
    } else {
        entries_.push_back({std::move(key), std::move(player)});
    }
}

// The key is a copy, so a caller may pass one held in this map: erasing moves the entries while
// the key is still compared.
bool PlayerMap::Remove(std::string key) {
    return std::erase_if(entries_, [&](const Entry& entry) { return EqualsIgnoringCase(entry.key, key); }) > 0;
}

std::vector<std::string> PlayerMap::Keys() const {
    std::vector<std::string> keys;
    for (const Entry& entry : entries_) keys.push_back(entry.key);
    return keys;
}

}  // namespace dezaz::rooms
