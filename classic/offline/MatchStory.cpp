/*
 * Turns the commands that the host's copy has run into a readable story. Each command passes
 * through a row of tellers, which pick out the payloads they know and append lines to one text.
 * The story keeps its own record of the roles and of who is out, and compares it with the table
 * after each command to tell what changed. The start of the game fills in the roles, so it must be
 * seen before any line that names a player.
 */
#include "classic/offline/MatchStory.h"

#include "classic/commands/Payloads.h"
#include "classic/rules/NightRecords.h"

namespace dezaz::classic {
namespace {

std::string_view VerbOf(const RoleActionsData& action) {
    // These two checks come before the role, since such an action would otherwise get the verb of
    // the role's usual ability.
    if (action.IsSixthSense()) return "turns his sixth sense on";
    if (IsNegotiation(action)) return "negotiates with";
    switch (action.role) {
        case RoleList::Doctor: return "heals";
        case RoleList::Detective:
        case RoleList::Quillard: return "inquires about";
        case RoleList::Psychiatrist: return "silences";
        case RoleList::Tavrosk: return "wakes";
        case RoleList::Thessamar: return "revives";
        case RoleList::Gunner: return "gives a gun to";
        case RoleList::Murrovane: return "curses";
        case RoleList::Magician: return IsSecondAbility(action) ? "disables" : "shoots at";
        case RoleList::Bomber: return IsBomb(action) ? "plants a bomb on" : "shoots at";
        default: return "shoots at";
    }
}

}  // namespace

void MatchStory::OnCommandRun(const GameModel& copy, const BasicCommand& command) {
    // The copies live through the same match, so telling more than one would repeat each line.
    // Seat 0 is the host.
    if (copy.playerController.myId != 0) return;
    match_ = &copy;
    // The heading goes first, because the start of the game loads the roles there and because the
    // lines that follow belong under it.
    TellHeading(command);
    TellVotes(command);
    TellCards(command);
    TellGunAndBomb(command);
    TellHandshake(command);
    if (const auto* data = command.As<UpdateNightActionSelectionCommandData>()) TellNightAction(data->roleActionsData);
    // Comes after the tellers above, so that their lines still use the roles from before this
    // command, and ahead of the end, so that the last changes are told before the closing lines.
    TellChanges();
    if (command.As<FinishGameCommandData>() || command.As<FinishGodModeGameCommandData>()) TellEnd();
}

std::string MatchStory::Who(int seat) const {
    // Seat 0 is told as player 1, followed by his role in brackets. A seat beyond the known roles
    // makes at() throw, which is also what happens before the deal.
    return seat < 0 ? "nobody" : Format("{} ({})", seat + 1, EnumName(roles_.at(seat)));
}

std::string MatchStory::Who(const Seats& seats) const {
    std::string names;
    // Several names are joined with commas, and an empty list reads as nobody, so callers can put
    // the result into a sentence without checking.
    for (const int seat : seats) names += (names.empty() ? "" : ", ") + Who(seat);
    return names.empty() ? "nobody" : names;
}

void MatchStory::TellHeading(const BasicCommand& command) {
    if (command.As<StartGameCommandData>()) {
        // Taken afresh from the deal, so the comparison in TellChanges starts from the roles that
        // were handed out.
        roles_ = match_->roleCardController.GetRoleTypes();
        text_ += "The deal\n";
        for (int seat = 0; seat < match_->playerCount; ++seat) Line("{}", Who(seat));
        text_ += "Blind day\n";
        Line("Everybody speaks once.");
    }
    if (command.As<HandleIntroNightCommandData>()) text_ += "Introduction night\n";
    if (command.As<HandleNightCommandData>()) text_ += Format("Night {}\n", match_->dayCounter);
    if (command.As<EndOfTheIntroNightCommandData>()) text_ += "Day 1\n";
    if (const auto* data = command.As<DayAnnouncementCommandData>()) {
        // The command has already run, so this is the day counter as the command left it.
        text_ += Format("Day {}\n", match_->dayCounter);
        Line("Killed in the night: {}.", Who(data->dayAnnouncementData.lastNightKilledIds));
    }
}

void MatchStory::TellVotes(const BasicCommand& command) {
    if (const auto* data = command.As<AnnounceInquiryVoteResultsCommandData>())
        Line("The town {} an inquiry.", data->canIShowTheResults ? "asks for" : "does without");
    if (const auto* data = command.As<AnnounceInitialVoteResultsCommandData>())
        Line("On trial: {}.", Who(data->inDefencePlayerIds));
    if (const auto* data = command.As<AnnounceFinalVoteResultsCommandData>()) {
        // One line for each defendant, also when nobody has to leave; the line after the loop then
        // explains the outcome.
        for (const auto& [defendant, voters] : data->finalVotes)
            Line("Votes against {}: {}.", Who(defendant), voters.size());
        if (data->exitPlayers.empty()) Line("That is not enough.");
    }
    if (const auto* data = command.As<RandomPlayerExitCommandData>()) Line("The lot falls on {}.", Who(data->exitId));
    if (const auto* data = command.As<AnnounceExposingMurrovaneCommandData>())
        Line("{} is exposed, and stays.", Who(data->murrovaneId));
    if (const auto* data = command.As<KillingMurrovaneCommandData>())
        Line("The curse takes {} along.", Who(data->murrovaneId));
}

void MatchStory::TellCards(const BasicCommand& command) {
    if (const auto* data = command.As<AnnounceLastMoveCommandData>())
        Line("{} draws the card {}.", Who(data->selectorLastMove.selector), EnumName(data->selectorLastMove.card));
    if (const auto* data = command.As<SetVertigoOnPlayerCommandData>())
        Line("He swaps roles with {}.", Who(data->vertigoPlayerId));
    if (const auto* data = command.As<AnnounceGreenPathCommandData>())
        Line("He shields {} from the vote.", Who(data->greenPathPlayerId));
    if (const auto* data = command.As<AnnounceRedCarpetCommandData>())
        Line("He sends {} to trial.", Who(data->redCarpetPlayerId));
    if (const auto* data = command.As<AnnounceSilentOfLambsCommandData>()) Line("He silences {}.", Who(data->silentId));
    if (const auto* data = command.As<AnnounceBeautifulMindCommandData>())
        Line("He names {}, and is {}.", Who(data->beautifulMindData.seat), data->success ? "right" : "wrong");
}

void MatchStory::TellGunAndBomb(const BasicCommand& command) {
    if (const auto* data = command.As<GunCarrierShotResultCommandData>())
        Line("{} fires his gun at {}.", Who(data->senderId), Who(data->targetId));
    if (const auto* data = command.As<AnnounceOfGunCarrierCommandData>())
        Line("{} has not fired his gun, which {}.", Who(data->gunCarrierId),
             data->bulletType == BulletType::Real ? "goes off" : "held a blank");
    // The payload carries both the bomb's password and the one selected, so the outcome is worked
    // out here by comparing them.
    if (const auto* data = command.As<AnnounceEarlyMidDaySleepResultCommandData>())
        Line("The bomb {}.", data->bombPass == data->selectedPass ? "is defused" : "explodes");
}

void MatchStory::TellHandshake(const BasicCommand& command) {
    if (const auto* data = command.As<ActivateSimVoiceCommandData>())
        Line("{}", data->equalHandshake ? "That is a circle, so they talk again."
                                        : "Three are left, and two of them must shake hands.");
    if (const auto* data = command.As<AnnounceHandshakeSelectCommandData>())
        Line("{} offers his hand to {}.", Who(data->selectorSelected.selector), Who(data->selectorSelected.selected));
}

void MatchStory::TellNightAction(const RoleActionsData& action) {
    if (action.role == RoleList::DieHard) {
        // For this role the selection is an answer and not a seat: 1 means that he asks, and other
        // values tell nothing. For the other roles, 1 would be the player numbered 2.
        if (action.selectedId == 1) Line("{} asks who is out.", Who(action.selectorId));
    } else if (action.selectedId != nobody) {
        Line("{} {} {}.", Who(action.selectorId), VerbOf(action), Who(action.selectedId));
    }
}

void MatchStory::TellChanges() {
    const PlayerController& table = match_->playerController;
    for (int seat = 0; seat < std::ssize(roles_); ++seat) {
        const RoleList role = table.GetRoleType(seat);
        // Before the deal the list of roles is empty, so this loop does nothing.
        if (role == roles_[seat]) continue;
        // The line must come before the record is updated: it names the player with his old role
        // and then gives the new one.
        Line("{} becomes {}.", Who(seat), EnumName(role));
        roles_[seat] = role;
    }
    if (out_ == table.spectatorsId) return;
    for (const int seat : table.spectatorsId) {
        // Told only for seats that were not out last time, so a player who stays out is not
        // announced again.
        if (!Contains(out_, seat)) Line("{} is out.", Who(seat));
    }
    for (const int seat : out_) {
        // Asks the table itself whether the player is in the game; no longer being listed as out
        // is not taken as proof.
        if (table.IsPlayerInGame(seat)) Line("{} is back in the game.", Who(seat));
    }
    // Replaced after both loops, since each of them needs the old list to find the difference.
    out_ = table.spectatorsId;
}

void MatchStory::TellEnd() {
    text_ += "The end\n";
    Line("The {} side wins on day {}.", EnumName(match_->winnerSide), match_->dayCounter);
    // Relies on TellChanges having run for this command, so that the survivors appear with their
    // final roles.
    Line("Still in the game: {}.", Who(match_->playerController.GetInGamePlayerIds()));
}

}  // namespace dezaz::classic
