/*
 * Registers operations that end the match or take the player out of it. The finish starts from a
 * sample result that lives as long as its operation, so the winner chosen in one run is still
 * there in the next.
 */
#include "devtools/ingame/DevTools.h"
#include "match/link/contract/EndResponses.h"

namespace dezaz::devtools {
namespace {

using namespace match;

FinishGameResponse SampleFinish() {
    using enum RoleType;
    FinishGameResponse finish;
    finish.side = WinnerSide::Dezaz;
    finish.playerRewards = {.coin = 20, .cups = 100, .addedMaturity = 16016, .seasonPassToken = 32};
    int playerId = 0;
    for (const RoleType role :
         {Wizard, Dravok, Negotiator, Trickster, NormalDezaz, Priest, Doctor, Citizen, Professional, Martyr, Martyr}) {
        // Both lists must name the same player, so the id is raised only in the second push: the
        // Wizard is 0 in both, the last Martyr 10.
        finish.rolePlayers.push_back({playerId, role});
        finish.roleActs.push_back({playerId++, Split("dhm dhc dhm dhc dhm dhc dhm dhc dhm", " ")});
    }
    return finish;
}

// By its name in any case, or by its number.
std::optional<WinnerSide> ParseSide(const std::string& text) {
    const std::optional<int> number = ParseInt(text);
    if (!number) return ParseEnum<WinnerSide>(Trim(text), LetterCase::Ignore);
    // A number counts only if the enum has a name for it; any other yields nothing.
    return EnumName(WinnerSide{*number}).empty() ? std::nullopt : std::optional(WinnerSide{*number});
}

}  // namespace

void AddMatchEndTools(DevOptionRegistry& options, MatchScene&) {
    options.Add("FinishGame", {"side"},
                [finish = std::make_shared<FinishGameResponse>(SampleFinish())](std::string side) {
                    // Text that names no side keeps the side of the run before, which is Dezaz at
                    // first.
                    finish->side = ParseSide(side).value_or(finish->side);
                    Live(*finish);
                });
    options.Add("CancelGame", {}, [] { Deliver(Message::Bare(CancelGameNotification{"Test"})); });
    AddSignal<PlayerDeathResponse>(options, "PlayerExit");
    AddSignal<PlayerGhostResponse>(options, "PlayerExitAsGhost");
}

}  // namespace dezaz::devtools
