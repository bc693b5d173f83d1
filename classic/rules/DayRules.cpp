/*
 * Narrows the day's votes to seats: the initial votes settle who must defend himself, and the
 * final votes, kept in the model, who has the most against him. Both counts heed the last-move
 * cards and hand seats back without removing anybody. The rest deals out the roles, counts the
 * spectators of a side and checks a riddle guess.
 */
#include "classic/rules/GameLogicController.h"

#include <algorithm>

#include "classic/model/GameModel.h"
#include "engine/base/Lists.h"

namespace dezaz::classic {

GameLogicController::GameLogicController(GameModel& model)
    : gameModel(model), playerController(model.playerController) {}

void GameLogicController::AssignRoles(Roles shuffledRoles) {
    gameModel.roleCardController.SetShuffledRoles(std::move(shuffledRoles));
    playerController.GiveRolesToPlayers();
}

Seats GameLogicController::CalculateInitialVotes(const VoteTable& initialVotes) const {
    const LastMoveModel& cards = playerController.lastMoveModel;
    Seats seats = playerController.GetInGamePlayerIds();
    // Half the seats in game, rounded down, not counting the god: ten seats with him among them
    // give 9 / 2 = 4 votes.
    const auto threshold = (std::ssize(seats) - Contains(seats, playerController.GetGodId())) / 2;
    std::erase_if(seats, [&](int seat) {
        // The green path is tested first, so it wins over the red carpet, which puts a seat in
        // defence even without votes.
        if (seat == cards.greenPathPlayerId) return true;
        if (seat == cards.redCarpetPlayerId) return false;
        const std::vector<int>* votes = initialVotes.Find(seat);
        return !votes || std::count(votes->begin(), votes->end(), yesVote) < threshold;
    });
    return seats;
}

Seats GameLogicController::CalculateHighestVotes(bool isSinglePlayerInDefense) {
    VoteTable& votes = gameModel.finalVotes;
    if (votes.empty()) return {};
    const LastMoveModel& cards = playerController.lastMoveModel;
    std::size_t highest = 0;
    for (auto& [defendant, voters] : votes) {
        if (cards.isInVertigo) RemoveFirst(voters, cards.vertigoPlayerId);
        highest = std::max(highest, voters.size());
    }
    if (isSinglePlayerInDefense) {
        const auto& [defendant, voters] = *votes.begin();
        // A lone defendant needs more than half: with 9 votable players 9 / 2 = 4, so it takes 5
        // votes.
        return std::ssize(voters) > playerController.GetVotablePlayersCount() / 2 ? Seats{defendant} : Seats();
    }
    Seats leaders;
    for (const auto& [defendant, voters] : votes) {
        // Tied defendants all stay, even at 0 when none of them has a vote left.
        if (voters.size() == highest) leaders.push_back(defendant);
    }
    return leaders;
}

int GameLogicController::CalculateNumberOfDeathsForInquiry(TeamsideRole side) const {
    return playerController.CountSpectatorsByRoleSideForInquiry(side);
}

bool GameLogicController::DoesAllPlayersKnowAboutKestruneDeath() const {
    return CalculateNumberOfDeathsForInquiry(TeamsideRole::Independent) == 1;
}

// Once the Murrovane is known to all, the riddle is whom he has cursed.
bool GameLogicController::AssertBeautifulMind(RoleGuess selection) const {
    // An empty seat is refused first, since a lookup that finds no Murrovane could give nobody as
    // well and match it.
    if (selection.seat == nobody || selection.role == RoleList::Default) return false;
    const MurrovaneInfo& murrovane = gameModel.murrovaneInfo;
    if (murrovane.hasMurrovaneBeenExposed) return selection.seat == murrovane.murrovaneCursedId;
    return selection.seat == playerController.GetPlayerIdByRole(RoleList::Murrovane);
}

}  // namespace dezaz::classic
