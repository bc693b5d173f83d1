/*
 * Carries the host through a player's exit after the vote: drawing one of the tied seats, offering
 * the leaving player the last-move cards, and running the step of the card picked. The methods
 * share players.lastExitPlayerId as the seat that is leaving, so it must be set before they run.
 * Control passes from CheckPlayerToExitAndWaitForLastMoveSelect to AnnounceLastMove or
 * AnnounceRandomLastMove, then through CheckSelectedLastMove to the method of that card. Methods
 * answering a player's pick send their command only when TakeChoice accepts it.
 */
#include "classic/flow/HostFlow.h"

#include "classic/commands/Payloads.h"
#include "classic/model/UserInputs.h"
#include "engine/base/Log.h"

namespace dezaz::classic {

// CheckEqualVoting calls this after filtering the tied seats and finding some left, so the draw
// has at least one seat. The list may have shrunk to a single seat, which is then the certain
// result.
void HostFlow::RandomPlayerExit() {
    const Seats& tied = players.playersWithEqualVotes;
    Send(RandomPlayerExitCommandData{.exitId = UserInputs::SelectRandomFromList(tied), .equalVotes = tied});
}

// Gives the seat only while its player is in the game, and nobody both when the role is not found
// and when its holder is out. The test against nobody comes first, so IsPlayerInGame is not asked
// about a missing seat.
int HostFlow::LivingMurrovane() const {
    const int murrovane = players.GetPlayerIdByRole(RoleList::Murrovane);
    return murrovane != nobody && players.IsPlayerInGame(murrovane) ? murrovane : nobody;
}

// When the leaving player is the murrovane himself, the exposure is announced and no card is
// offered.
void HostFlow::CheckPlayerToExitAndWaitForLastMoveSelect() {
    if (const int murrovane = LivingMurrovane(); murrovane != nobody && murrovane == players.lastExitPlayerId)
        return Send(AnnounceExposingMurrovaneCommandData{.murrovaneId = murrovane});
    // Must precede the empty test, which has to see the cards as this call leaves them. With no
    // card left the step goes straight to the day's deaths instead of waiting for a choice that
    // cannot be made.
    players.RemoveBeautifulMindIfMurrovaneIsOut();
    if (players.lastMoveModel.availableLastMoves.empty()) return AnnouncementOfTheDaysDeaths();
    Send(WaitForLastMoveSelectCommandData{.exitPlayerId = players.lastExitPlayerId, .utc = Now()});
}

void HostFlow::AnnounceRandomLastMove() {
    Log::Info("AnnounceRandomLastMove");
    // The draw is made by the host and not by a player's message, so the choice is closed here
    // directly instead of going through TakeChoice.
    CloseChoice();
    players.RemoveBeautifulMindIfMurrovaneIsOut();
    const LastMove card = UserInputs::SelectRandomFromList(players.lastMoveModel.availableLastMoves);
    Send(AnnounceLastMoveCommandData{.selectorLastMove = {players.lastExitPlayerId, card}});
}

void HostFlow::AnnounceLastMove(CardChoice choice) {
    // The card is checked before TakeChoice, so a refused card does not use up the pending choice.
    if (!players.lastMoveModel.IsLastMoveAvailable(choice.card))
        return Log::Warning("[CommandFlow] Dropped a card of seat {} that is not on the table", choice.selector);
    if (TakeChoice(OpCode::AnnounceLastMove)) Send(AnnounceLastMoveCommandData{.selectorLastMove = choice});
}

// Each card leads to its own command, and most of them wait for the leaving player to name a
// target. FinalShot needs no target here and goes directly to the disclosure.
void HostFlow::CheckSelectedLastMove() {
    const int leaving = players.lastExitPlayerId;
    const bool isOffline = Contains(players.offlinesId, leaving);
    switch (players.lastMoveModel.selectedLastMove) {
        case LastMove::Vertigo:
            return Send(WaitForVertigoSelectCommandData{
                .exitPlayerId = leaving, .lastExitIsOffline = isOffline, .utcNow = Now()});
        case LastMove::GreenPath:
            return Send(WaitForGreenPathSelectCommandData{
                .exitPlayerId = leaving, .lastExitIsOffline = isOffline, .utcNow = Now()});
        case LastMove::RedCarpet:
            // This payload carries the current moment in spentTime, as the others do in utcNow.
            return Send(WaitForRedCarpetSelectCommandData{.exitPlayerId = leaving, .spentTime = Now()});
        case LastMove::BeautifulMind:
            // A silenced player cannot voice a guess, so his card is passed over and the day's
            // deaths follow.
            if (leaving == players.silencedId) return AnnouncementOfTheDaysDeaths();
            return Send(WaitForBeautifulMindSelectCommandData{
                .exitPlayerId = leaving, .exitPlayerIsOffline = isOffline, .utcNow = Now()});
        case LastMove::SilenceOfLambs:
            return Send(WaitForSilentOfLambsSelectCommandData{
                .exitPlayerId = leaving, .exitPlayerIsOffline = isOffline, .utcNow = Now()});
        case LastMove::FinalShot: return Send(SetIdentityDisclosureCommandData{.exitPlayerId = leaving});
        // Announcing either of these has put the player out and opened the next day on every copy.
        case LastMove::Insomnia: return CheckEndGame(/*isNight=*/false);
        // Default is a value of LastMove and not the catch-all label of the switch. It differs
        // from Insomnia only in the flag handed to CheckEndGame.
        case LastMove::Default: return CheckEndGame(/*isNight=*/true);
    }
}

void HostFlow::OnSelectNoOneLastMove() {
    CloseChoice();
    AnnouncementOfTheDaysDeaths();
}

void HostFlow::SetVertigoOnPlayer(int selectedPlayerId) {
    // The exchange would hand the game master's tools to the leaving player.
    if (players.GetRoleType(selectedPlayerId) == RoleList::God)
        return Log::Warning("[CommandFlow] Dropped a face-off with the game master");
    // Taken only after the refusal above, so that naming the game master does not spend the
    // choice.
    if (!TakeChoice(OpCode::SetVertigoOnPlayer)) return;
    Send(SetVertigoOnPlayerCommandData{.vertigoPlayerId = selectedPlayerId, .exitPlayerId = players.lastExitPlayerId});
}

void HostFlow::AnnounceGreenPath(int selectedPlayerId) {
    if (!TakeChoice(OpCode::AnnounceGreenPath)) return;
    Send(AnnounceGreenPathCommandData{.greenPathPlayerId = selectedPlayerId, .exitPlayerId = players.lastExitPlayerId});
}

void HostFlow::AnnounceRedCarpet(int selectedPlayerId) {
    if (!TakeChoice(OpCode::AnnounceRedCarpet)) return;
    Send(AnnounceRedCarpetCommandData{.redCarpetPlayerId = selectedPlayerId, .exitPlayerId = players.lastExitPlayerId});
}

void HostFlow::AnnounceSilentOfLambs(int silentId) {
    if (!TakeChoice(OpCode::AnnounceSilentOfLambs)) return;
    Send(AnnounceSilentOfLambsCommandData{.silentId = silentId, .exitPlayerId = players.lastExitPlayerId});
}

void HostFlow::AnnounceBeautifulMind(RoleGuess guess) {
    if (!TakeChoice(OpCode::AnnounceBeautifulMind)) return;
    // The guess succeeds only if the leaving player is still in the game, the murrovane is too,
    // and the rules confirm it; AssertBeautifulMind is not called once an earlier condition fails.
    // The murrovaneId below comes from the role lookup and not from LivingMurrovane, so it names
    // the seat even when that player is out.
    Send(AnnounceBeautifulMindCommandData{.beautifulMindData = guess,
                                          .success = players.IsPlayerInGame(players.lastExitPlayerId) &&
                                                     LivingMurrovane() != nobody && rules.AssertBeautifulMind(guess),
                                          .exitPlayerId = players.lastExitPlayerId,
                                          .isMurrovaneExposed = gameModel.murrovaneInfo.hasMurrovaneBeenExposed,
                                          .murrovaneId = players.GetPlayerIdByRole(RoleList::Murrovane)});
}

// Shared end of the paths without a card effect: no card was available, none was selected, or a
// silenced player drew BeautifulMind.
void HostFlow::AnnouncementOfTheDaysDeaths() {
    Send(AnnouncementOfTheDaysDeathsCommandData{.killedPlayer = players.lastExitPlayerId});
}

void HostFlow::CheckCursedOfMurrovaneIsKilled() {
    const int murrovane = LivingMurrovane();
    const int cursed = gameModel.murrovaneInfo.murrovaneCursedId;
    // The murrovane falls with the cursed seat only when that very seat is leaving. With the
    // murrovane in seat 4 and the curse on seat 7, the exit of 7 sends murrovaneId 4, while the
    // exit of 5 goes to CheckEndGame. The separate test for nobody keeps an unset curse from
    // matching an unset exit.
    if (murrovane == nobody || cursed == nobody || cursed != players.lastExitPlayerId)
        return CheckEndGame(/*isNight=*/true);
    Send(KillingMurrovaneCommandData{.murrovaneId = murrovane});
}

}  // namespace dezaz::classic
