/*
 * Deals the roles to the seats, lists the special roles that a deal left out, and tells from the
 * roles of the living who has won. Nothing is kept between calls: the deal draws on the caller's
 * dice alone, so the same players and the same state of the dice give the same roles.
 */
#include "standin/game/rules/Deck.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Lists.h"

namespace dezaz::standin::game {

std::vector<RoleType> Deal(const std::vector<Participant>& players, Dice& dice) {
    using enum RoleType;
    const int size = static_cast<int>(players.size());
    Expect(size >= smallestTable && size <= largestTable, "No table has {} seats", size);

    const auto isForced = [&](RoleType role) {
        return std::ranges::count(players, role, &Participant::forcedRole) > 0;
    };
    const bool tricksterFirst = isForced(Trickster) || (!isForced(Negotiator) && dice.Chance(0.5));
    const RoleType helper = tricksterFirst ? Trickster : Negotiator;
    // The order is a ranking, since the resize below keeps only the front: nine cards end with the
    // priest, and the tenth brings the second helper.
    std::vector deck{Dravok,  helper, Doctor, Professional, Citizen,
                     Citizen, Martyr, Wizard, Priest,       tricksterFirst ? Negotiator : Trickster,
                     Citizen};
    deck.resize(size);
    for (const Participant& player : players) {
        if (player.forcedRole == None || RemoveFirst(deck, player.forcedRole)) continue;
        // One card goes for each forced role, so that as many cards stay as there are players
        // without one. With two forced doctors the first takes the doctor's card and the second a
        // citizen's.
        if (!RemoveFirst(deck, player.forcedRole == NormalDezaz ? helper : Citizen)) deck.pop_back();
    }
    dice.Shuffle(deck);

    std::vector<RoleType> roles;
    auto next = deck.begin();
    for (const Participant& player : players) roles.push_back(player.forcedRole != None ? player.forcedRole : *next++);
    return roles;
}

std::vector<RoleType> RolesLeftOut(const std::vector<RoleType>& roles) {
    using enum RoleType;
    std::vector special{Dravok, Negotiator, Trickster, Priest, Doctor, Professional, Martyr, Wizard};
    std::erase_if(special, [&](RoleType role) { return Contains(roles, role); });
    return special;
}

std::optional<WinnerSide> WinnerAmong(const std::vector<RoleType>& living) {
    const auto dezaz = std::ranges::count_if(living, IsDezaz);
    const auto citizens = std::ranges::count_if(living, IsOfTheCity);
    if (Contains(living, RoleType::Wizard)) {
        // While the wizard lives, no other side can win: even with no dezaz left the victory is
        // his.
        const bool hasWon = dezaz == 0 || citizens == 0 || living.size() <= 3;
        return hasWon ? std::optional(WinnerSide::Independent) : std::nullopt;
    }
    if (dezaz == 0) return WinnerSide::Citizen;
    // A tie is enough: two dezaz against two citizens have won.
    return dezaz >= citizens ? std::optional(WinnerSide::Dezaz) : std::nullopt;
}

}  // namespace dezaz::standin::game
