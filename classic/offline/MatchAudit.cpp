/*
 * Compares the copies of a match command by command. When a copy has run a command, its seat's
 * count goes up and the command is remembered until it finishes; then the copy's state is
 * flattened into a list of numbers. The first seat to finish a given step supplies the reference
 * for that step, and later seats are held against it. The first difference is kept as the verdict,
 * put into words by walking the same facts again.
 */
#include "classic/offline/MatchAudit.h"

#include <algorithm>

#include "classic/roles/RoleModel.h"

namespace dezaz::classic {
namespace {

// Hands over every fact that the copies share, as numbers under a name. The host changes some others a step early.
template <class Visit>
void ForEachSharedFact(const GameModel& copy, const BasicCommand& command, Visit visit) {
    const PlayerController& table = copy.playerController;
    visit("which command is next", command.GetOpCode(), command.Number());
    visit("what day it is", copy.dayCounter, copy.isNight);
    for (const PlayerModel& player : table.players) {
        visit("who is in the game", player.isSpectator);
        const RoleModel* role = player.playerRoleModel.get();
        visit("who holds which role", player.GetRoleType());
        // A missing role still yields two zeros, which keeps the later facts at the same
        // positions.
        visit("what the roles have spent", role ? role->limitedAbilityUsed : 0, role ? role->shieldUsed : 0);
    }
    visit("who holds the gun", table.gunCId, table.gunType);
    visit("who holds the bomb", table.bombId, table.bombPassword);
    visit("who is cursed", copy.murrovaneInfo.murrovaneCursedId, copy.murrovaneInfo.cursedListOfMurrovane.size());
    visit("who is exposed", table.exposedRolePlayers.size());
    visit("who is silenced", table.silencedId);
    visit("who left last", table.lastExitPlayerId);
    visit("who stayed away too long", table.offlineModelList.GetOfflineDead().size());
    visit("what the inquiry has shown", table.spectatorRoles.size());
    const bool isFinalVote = command.GetOpCode() == OpCode::WaitForFinalVote;
    std::size_t votes = 0;
    if (isFinalVote || command.GetOpCode() == OpCode::WaitForInitialVote) {
        // Folds the votes into one number that depends on their order. Defendant 2 with 3 voters
        // gives 27; defendant 5 with 1 voter then makes it 27 * 31 + 60 + 1 = 898.
        for (const auto& [defendant, voters] : isFinalVote ? copy.finalVotes : copy.initialVotes)
            votes = votes * 31 + defendant * 12 + voters.size();
    }
    visit("how the votes stand", votes);
    visit("who can be revived", copy.thessamarInfo.isAbilityUsed, copy.thessamarInfo.unavailablePlayers.size());
}

}  // namespace

std::vector<int> SharedFacts(const GameModel& copy, const BasicCommand& command) {
    std::vector<int> facts;
    facts.reserve(128);
    ForEachSharedFact(copy, command,
                      [&](const char*, auto... values) { (facts.push_back(static_cast<int>(values)), ...); });
    return facts;
}

std::string_view NameOfFactAt(std::size_t index, const GameModel& copy, const BasicCommand& command) {
    std::string_view found;
    std::size_t seen = 0;
    ForEachSharedFact(copy, command, [&](std::string_view name, auto... values) {
        // The name stays that of the last visit which began at or before the index. For index 3,
        // the first visit covers 0 and 1, the second covers 2 and 3, and the third begins at 4, so
        // the second one's name remains.
        if (seen <= index) found = name;
        seen += sizeof...(values);
    });
    return found;
}

void MatchAudit::OnCommandRun(const GameModel& copy, const BasicCommand& command) {
    const bool runsOnHostAlone =
        command.GetOpCode() == OpCode::MessageCommand || command.GetOpCode() == OpCode::EmptyCommand;
    if (runsOnHostAlone) return;
    const int seat = copy.playerController.myId;
    // The count includes this command, so its step has the index count - 1, and the list grows
    // when this seat is the furthest ahead.
    steps_.resize(std::max(steps_.size(), ++stepsRunBySeat_[seat]));
    running_[seat] = &command;
    // A command that finished at once is compared now; one that waits is looked at again before
    // the copy's next command.
    BeforeNextCommand(copy);
}

void MatchAudit::BeforeNextCommand(const GameModel& copy) {
    const int seat = copy.playerController.myId;
    const BasicCommand*& command = running_[seat];
    // Clearing the pointer makes sure that a command is compared once, however many frames follow.
    if (command && command->IsFinished()) Compare(copy, *std::exchange(command, nullptr), stepsRunBySeat_[seat] - 1);
}

void MatchAudit::Compare(const GameModel& copy, const BasicCommand& command, std::size_t index) {
    if (disagreement_) return;
    const std::vector<int> facts = SharedFacts(copy, command);

    const int seat = copy.playerController.myId;
    if (steps_[index].state.empty()) steps_[index] = {seat, facts};
    const Step& first = steps_[index];
    if (facts == first.state) return;
    // The command's code and number lead the list, so copies that ran different commands are
    // reported as disagreeing on which is next, not on some consequence of it.
    const auto place = std::mismatch(facts.begin(), facts.end(), first.state.begin()).first - facts.begin();
    disagreement_ = Failure{Format("after {} on day {}, seats {} and {} disagree on {}", command.Name(),
                                   command.GetDayNumber(), first.seenBy, seat, NameOfFactAt(place, copy, command))};
}

Result<> MatchAudit::Verdict() const {
    if (disagreement_) return *disagreement_;
    for (const auto& [seat, count] : stepsRunBySeat_) {
        // The list of steps is as long as the highest count reached, so a lower count marks a seat
        // that fell behind.
        if (count != steps_.size()) return Failure{Format("seat {} ran {} of {} commands", seat, count, steps_.size())};
    }
    return {};
}

}  // namespace dezaz::classic
