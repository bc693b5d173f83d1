/*
 * Gives a lively agent opinions and a human pace. Decide replaces the ports' defaults with
 * weighted choices built on a shared list of suspects, and ThinkAbout delays their delivery.
 * Delayed actions go through After, which drops them once the game has moved to another step.
 * Turns, challenges and god actions arrive as separate events, and the agent reacts through the
 * strategy.
 */
#include "classic/agents/AgentMind.h"

#include <algorithm>
#include <random>

#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/flow/CommandFlow.h"
#include "classic/model/UserInputs.h"
#include "classic/roles/RoleModel.h"

namespace dezaz::classic {

using UserInputs::GetRandomBoolean;

const PlayerController& AgentMind::Players() const {
    return gameModel.playerController;
}

AgentReply AgentMind::Decide(Question question, AgentReply own, const Seats& offered, int about) const {
    switch (question) {
        case Question::InquiryVote: return {GetRandomBoolean(0.55f)};
        case Question::InitialVote:
        case Question::FinalVote: return {VotesAgainst(about, question)};
        case Question::DezazAbility: return {DezazAction::shot};
        case Question::Letter: return {1};
        case Question::PlantBomb: return {PickOpponent(offered), Random::Range(1, 5)};
        case Question::GiveGun: return {UserInputs::SelectRandomFromList(offered), own.detail};
        case Question::Handshake:
        case Question::Revive: return {UserInputs::SelectRandomFromList(offered)};
        case Question::BossTarget:
        case Question::DezazTarget:
        case Question::KestruneTarget:
        case Question::Disable:
        case Question::CardTarget:
        case Question::GunShot: return {PickOpponent(offered), own.detail};
        default: return own;
    }
}

// The screens take some four seconds to announce a speaker.
void AgentMind::ThinkAbout(Question question, Action answer) {
    if (question != Question::EndTurn) return void(After(0.8f, 3, std::move(answer)));
    endTurn_ = std::move(answer);
    // The stored action is cleared before it runs, so it cannot run twice, and a new one stored
    // while it runs is not wiped out.
    const auto stopSpeaking = [this] { Call(std::exchange(endTurn_, {})); };
    gameModel.dayCounter == 0 ? After(7, 9, stopSpeaking) : After(10, 15, stopSpeaking);
}

Task<> AgentMind::After(float fewestSeconds, float mostSeconds, Action action) {
    const auto& step = gameModel.Strategy().rejoinHandler.RunningStep();
    // Holding the command keeps it alive during the wait, so a later command cannot take its
    // address and be mistaken for it.
    const std::shared_ptr<BasicCommand> askedIn = step.empty() ? nullptr : step.front();
    co_await RealSeconds(Random::Range(fewestSeconds, mostSeconds));
    // step is a reference, so this sees the state after the wait. The action still runs if no step
    // is running, but not if a different one has begun.
    if (step.empty() || step.front() == askedIn) action();
}

void AgentMind::OnTurn(const SpeakingTurn& turn) {
    OnlineGamePlayStrategy& strategy = gameModel.Strategy();
    const int me = Players().myId, speaker = turn.currentSpeakerId;
    if (me == Players().GetGodId()) return;
    if (speaker == me) {
        if (Players().gunCId == me && !turn.isDefence)
            After(0.5f, 1, [&strategy] { strategy.RequestGunCarrierAbility(); });
        return;
    }
    if (turn.canEmotion && GetRandomBoolean(0.18f)) {
        // A suspect gets a like about one time in four, anyone else about four times in five.
        const bool likes = GetRandomBoolean(Contains(Suspects(), speaker) ? 0.25f : 0.8f);
        After(4, 7, [&strategy, likes] { strategy.SendReact(likes ? "0" : "1"); });
    }
    if (turn.canChallenge && GetRandomBoolean(0.04f))
        After(4, 7, [&strategy, me, speaker] { strategy.RequestChallenge(me, speaker); });
}

void AgentMind::OnAskedForChallenge(int getter) {
    After(0.6f, 1.5f, [this, getter] {
        // Checked after the pause, because the speaker may have lost the right to give a challenge
        // meanwhile.
        if (gameModel.Flow().canCurrentSpeakerGiveChallenge)
            gameModel.Strategy().AcceptChallenge(getter, Players().myId);
    });
}

void AgentMind::HandleGodAction(const GodActionData& action) {
    const bool cutsShort = action.act == GodAction::SkipSpeakTurn || action.act == GodAction::InstantKick;
    // Only the agent's own current turn is cut short; the pending end of turn then runs now
    // instead of when its time is up.
    if (cutsShort && action.getter == Players().myId && action.getter == gameModel.Flow().currentSpeakerId)
        Call(std::exchange(endTurn_, {}));
}

bool AgentMind::IsSpared(int seat) const {
    return seat == 0 && gameModel.dayCounter < 2;
}

Seats AgentMind::Suspects() const {
    constexpr size_t suspectCount = 2;
    // The seed depends only on the day and the dealt roles, so agents in the same game share their
    // suspicions, and repeated calls on one day agree.
    unsigned seed = gameModel.dayCounter;
    for (const RoleList role : gameModel.roleCardController.GetShuffledRoles())
        seed = seed * 31 + static_cast<unsigned>(role);
    std::mt19937 mood(seed);
    std::vector<std::pair<unsigned, int>> suspicions;
    for (const int seat : Players().GetPlayingIds()) {
        // The guilty give themselves away a little.
        const unsigned suspicion = mood() % 100 + (Players().IsDezaz(seat) ? 25 : 0);
        // The number is drawn before this test, so exposing a player does not shift the scores of
        // the others. With the extra 25, a dezaz who draws 60 outranks a citizen on 84.
        if (!IsSpared(seat) && !Contains(Players().exposedRolePlayers, seat)) suspicions.emplace_back(suspicion, seat);
    }
    std::ranges::sort(suspicions, std::greater());
    Seats suspects;
    for (size_t rank = 0; rank < std::min(suspectCount, suspicions.size()); ++rank)
        suspects.push_back(suspicions[rank].second);
    return suspects;
}

bool AgentMind::VotesAgainst(int seat, Question round) const {
    if (IsSpared(seat)) return false;
    // A dezaz seldom votes against his own side, even when that player is a suspect.
    if (Players().IsDezaz(Players().myId) && Players().IsDezaz(seat)) return GetRandomBoolean(0.1f);
    const int rank = IndexOf(Suspects(), seat);
    if (round == Question::FinalVote)
        return GetRandomBoolean(rank == 0 || Players().inDefensePlayerIds.size() == 1 ? 0.9f : 0.3f);
    // The top suspect draws a vote nine times in ten, the second about two in three, others about
    // one in eight.
    return GetRandomBoolean(rank == 0 ? 0.9f : rank == 1 ? 0.65f : 0.12f);
}

int AgentMind::PickOpponent(Seats offered) const {
    const int me = Players().myId;
    std::erase_if(offered, [&](int seat) { return seat == nobody || seat == me || seat == Players().GetGodId(); });
    Seats opponents = offered;
    std::erase_if(opponents,
                  [&](int seat) { return IsSpared(seat) || (Players().IsDezaz(me) && Players().IsDezaz(seat)); });
    // If only spared players or allies remain, one of them is chosen: dezaz 3, offered {3, 5} with
    // 5 also a dezaz, picks 5.
    return UserInputs::SelectRandomFromList(opponents.empty() ? offered : opponents);
}

}  // namespace dezaz::classic
