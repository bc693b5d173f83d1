/*
 * Gathers the seats a player may choose from, hands them to a port together with a callback, and
 * sends a message when the callback brings the answer. A night step goes through OpensChoice, then
 * OfferTargets, whose callback comes from SendsTarget and ends in SendNightAction. The steps of
 * the day and the cards build their own callbacks, and a flag such as canSelect decides whether
 * the answer goes out. The candidates are read from the shared PlayerController at the moment of
 * asking, so changes to the players must be made before the step is called.
 */
#include "classic/roles/RoleModel.h"

#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/model/GameModel.h"
#include "classic/ports/IAbilityUsePort.h"
#include "classic/ports/ICommonPort.h"
#include "engine/base/Bind.h"
#include "engine/base/Lists.h"

namespace dezaz::classic {
namespace {

// How long the others wait while a leaving player plays his card.
constexpr float cardWaitSeconds = 30;

// The dialogues have several codes for "no player"; the host accepts only one.
int SeatOrNobody(int answer) {
    // Both -1 and -2 come out as -1, while seat 0 stays a real choice.
    return answer < 0 ? nobody : answer;
}

}  // namespace

RoleModel::RoleModel(GameModel& model, RoleList type) : RoleModelData{.roleType = type}, gameModel(model) {}

PlayerController& RoleModel::Players() const {
    return gameModel.playerController;
}

IPlayerSelectionPort& RoleModel::SelectionPort() const {
    return gameModel.GetPlayerSelectionPort();
}

MessageSender& RoleModel::Messages() const {
    return gameModel.Strategy().messageSender;
}

// Takes the seats by value, so the caller's list stays whole and the order of those left is kept.
Seats RoleModel::Without(Seats seats, const Seats& others) {
    std::erase_if(seats, [&](int seat) { return Contains(others, seat); });
    return seats;
}

Seats RoleModel::WithoutExposedMurrovane(Seats seats) const {
    const int murrovane = Players().GetPlayerIdByRole(RoleList::Murrovane);
    // Until he is exposed he stays in the list, since his absence would give him away.
    if (Contains(Players().exposedRolePlayers, murrovane)) std::erase(seats, murrovane);
    return seats;
}

Seats RoleModel::OthersPlaying() const {
    return Without(Players().GetPlayingIds(), {GetPlayerId()});
}

Seats RoleModel::GetAvailablePlayers(bool canSkip) const {
    Seats available = OthersPlaying();
    // The extra entry stands for skipping: others 0, 2 and 3 become 0, 2, 3, -1.
    if (canSkip) available.push_back(nobody);
    return available;
}

void RoleModel::StartTimer(float spentTime, float time) {
    // defaultTimer is a marker and not a length; the real length is looked up in the match's
    // settings.
    gameModel.GetAbilityPort().StartTimer(
        spentTime, time == defaultTimer ? gameModel.Config().timersConfig.DefaultStartTimer() : time);
}

void RoleModel::WaitWithoutChoice(const NightPart& part) {
    StartTimer(part.spentTime, part.timer);
    gameModel.GetCommonPort().SetAllPlayersDim();
}

// The part is taken by value so that its timer can be replaced without touching the caller's.
void RoleModel::WaitDefaultTime(NightPart part) {
    part.timer = defaultTimer;
    WaitWithoutChoice(part);
}

bool RoleModel::OpensChoice(const NightPart& part, bool hasAbility) {
    // Comes before the check for a disabled ability, so a player who could not act anyway sees a
    // plain countdown and no notice that he was disabled.
    if (!part.canAction || !hasAbility) {
        WaitWithoutChoice(part);
        return false;
    }
    // The popup gets doneAction, because no choice will follow that could run it.
    if (part.isDisableAbility) SelectionPort().ShowDisableAbilityPopup(part.spentTime, part.doneAction, part.timer);
    return !part.isDisableAbility;
}

RoleActionsData RoleModel::GenerateRoleActionData(int selectedId, int abilityData) const {
    return {.selectorId = GetPlayerId(),
            .role = roleType,
            .selectedId = SeatOrNobody(selectedId),
            .abilityData = abilityData};
}

void RoleModel::SendNightAction(MessageOpcodes kind, const RoleActionsData& action, const Action& doneAction) {
    // The message must go out first, since doneAction is promised to run after the choice is sent.
    Messages().CreateMessageCommand(action, kind);
    Call(doneAction);
}

IPlayerSelectionPort::Answer RoleModel::SendsTarget(MessageOpcodes kind, const NightPart& part, int abilityData) {
    // The answer comes through a callback, so it keeps its own copy of doneAction and does not
    // hold on to part.
    return Bind(this, [this, kind, abilityData, doneAction = part.doneAction](int selectedId) {
        SendNightAction(kind, GenerateRoleActionData(selectedId, abilityData), doneAction);
    });
}

void RoleModel::OfferTargets(Selection selection, const Seats& candidates, MessageOpcodes kind, const NightPart& part,
                             int abilityData) {
    (SelectionPort().*selection)(part.spentTime, candidates, SendsTarget(kind, part, abilityData), part.timer);
}

void RoleModel::ActivateVoice(const SpeakingTurn& turn, Callback<bool> activateTalkAbility, Action doneAction) {
    auto onComplete = Bind(this, [this, turn, doneAction = std::move(doneAction)](bool endedBySpeaker) {
        // Runs however the turn ended. The message below goes out only if the speaker ended it
        // himself; when the callback brings false, nothing is sent.
        Call(doneAction);
        if (!endedBySpeaker) return;
        Messages().CreateMessageCommand(TurnEnd{turn.isDefence, turn.currentSpeakerId, turn.isChallenge},
                                        MessageOpcodes::ActivateVoiceChat);
    });
    gameModel.GetCommonPort().ActivateVoice(turn, std::nullopt, std::move(activateTalkAbility), std::move(onComplete));
}

void RoleModel::WaitForInitialVote(int toBeVoted, int nextToBeVoted, bool amIOut, float timeDiff,
                                   bool isReallyInitialVote, const Seats& inDefencePlayers) {
    const int me = GetPlayerId();
    // Decides what the dialogue allows, not whether a message goes out. A seated player who is
    // himself voted on gets false here, yet his answer of 0 is still sent.
    const bool canIVote = HasSeat() && me != toBeVoted && !amIOut;
    auto onVote = Bind(this, [this, me, toBeVoted, isReallyInitialVote](int vote) {
        if (!HasSeat()) return;
        if (isReallyInitialVote)
            return Messages().CreateMessageCommand(InitialVote{vote, me, toBeVoted}, MessageOpcodes::InitialVote);
        // The final vote names the seat voted against in place of a yes or no: a yes on seat 3
        // sends 3, anything else sends nobody. The voter comes first here but second in
        // InitialVote.
        Messages().CreateMessageCommand(FinalVote{me, vote == yesVote ? toBeVoted : nobody}, MessageOpcodes::FinalVote);
    });
    gameModel.GetCommonPort().WaitForInitialVote(toBeVoted, nextToBeVoted, canIVote, timeDiff, std::move(onVote),
                                                 isReallyInitialVote, inDefencePlayers);
}

void RoleModel::WaitForInquiryVote(bool amIOut, float timeDiff) {
    auto onVote = Bind(this, [this](int vote) {
        if (!HasSeat()) return;
        Messages().CreateMessageCommand(InquiryVote{static_cast<std::int16_t>(vote), GetPlayerId()},
                                        MessageOpcodes::InquiryVote);
    });
    gameModel.GetCommonPort().WaitForInquiryVote(!amIOut, timeDiff, std::move(onVote));
}

// The host would drop a watcher's vote.
bool RoleModel::HasSeat() const {
    // Seats are numbered from 0, so with playerCount 8 the ids 0 to 7 are seats and 8 is a
    // watcher.
    return GetPlayerId() < gameModel.playerCount;
}

void RoleModel::WaitForMayorAction(float spentTime, bool canMayorAction, Action finish) {
    // This base version offers no seats and sends nothing. It drops the answer, but still runs
    // finish so that the caller can go on.
    gameModel.GetAbilityPort().WaitForMayorAction(spentTime, {}, canMayorAction, false,
                                                  [finish = std::move(finish)](int) { Call(finish); });
}

void RoleModel::WaitForHandshake(float spentTime, const Seats& availablePlayers, int voterId, bool canSelect) {
    auto onChosen = Bind(this, [this, voterId, canSelect](int selectedId) {
        // Onlookers get the dialogue too, so their answers have to be dropped here.
        if (!canSelect) return;
        Messages().CreateMessageCommand(SelectorSelected{voterId, SeatOrNobody(selectedId)}, MessageOpcodes::Handshake);
    });
    SelectionPort().WaitForHandshake(spentTime, availablePlayers, std::move(onChosen), voterId, canSelect,
                                     defaultTimer);
}

void RoleModel::WaitForLastMoveCommand(float spentTime, bool canSelect, int exitPlayerId) {
    gameModel.GetCommonPort().ResetSpecialData();
    // Has to come before the cards are read below, so that the offer reflects the removal.
    Players().RemoveBeautifulMindIfMurrovaneIsOut();
    auto onDrawn = Bind(this, [this, canSelect, exitPlayerId](LastMove card) {
        if (canSelect) Messages().CreateMessageCommand(CardChoice{exitPlayerId, card}, MessageOpcodes::LastMove);
    });
    const std::vector<LastMove>& cards = Players().lastMoveModel.availableLastMoves;
    // With no card left there is nothing to show, so Default is answered at once, and it is sent
    // only if canSelect is true.
    if (cards.empty()) return onDrawn(LastMove::Default);
    gameModel.GetCommonPort().WaitForLastMoveCommand(spentTime, exitPlayerId, cards, canSelect, std::move(onDrawn));
}

void RoleModel::OfferCardTargets(Selection selection, const Seats& candidates, MessageOpcodes kind, float spentTime,
                                 bool canSelect) {
    // The onlookers' wait has a fixed length, while the chooser's dialogue runs on the default
    // timer.
    if (!canSelect) return StartTimer(spentTime, cardWaitSeconds);
    auto onChosen = Bind(this, [this, kind](int seat) { Messages().CreateMessageCommand(SeatOrNobody(seat), kind); });
    (SelectionPort().*selection)(spentTime, candidates, std::move(onChosen), defaultTimer);
}

void RoleModel::WaitForBeautifulMindSelect(float spentTime, bool canSelect) {
    if (!canSelect) return StartTimer(spentTime, cardWaitSeconds);
    // Unlike the other cards, this one keeps the player himself among the candidates. With seats 0
    // to 4 playing and an exposed Murrovane on 2, it offers 0, 1, 3 and 4.
    const Seats candidates = WithoutExposedMurrovane(Players().GetPlayingIds());
    auto onGuess = Bind(this, [this](int seat, RoleList) {
        // The role that the dialogue returns is ignored, since this card can only guess at
        // Murrovane.
        Messages().CreateMessageCommand(RoleGuess{SeatOrNobody(seat), RoleList::Murrovane},
                                        MessageOpcodes::BeautifulMind);
    });
    SelectionPort().WaitForBeautifulMindSelect(spentTime, candidates, gameModel.murrovaneInfo.hasMurrovaneBeenExposed,
                                               GetPlayerId(), std::move(onGuess), defaultTimer);
}

void RoleModel::WaitForSilentOfLambsSelect(float spentTime, bool canSelect) {
    // The qualified call bypasses any override, so a card's targets do not depend on whom the
    // player's role may choose at night.
    OfferCardTargets(&IPlayerSelectionPort::WaitForSilentOfLambsSelect, RoleModel::GetAvailablePlayers(false),
                     MessageOpcodes::SilentOfLambs, spentTime, canSelect);
}

void RoleModel::WaitForRedCarpetSelect(float spentTime, bool canSelect) {
    OfferCardTargets(&IPlayerSelectionPort::WaitForRedCarpetSelect, OthersPlaying(), MessageOpcodes::RedPath, spentTime,
                     canSelect);
}

void RoleModel::WaitForGreenPathSelect(float spentTime, bool canSelect) {
    OfferCardTargets(&IPlayerSelectionPort::WaitForGreenPathSelect, RoleModel::GetAvailablePlayers(false),
                     MessageOpcodes::GreenPath, spentTime, canSelect);
}

void RoleModel::WaitForVertigoSelect(float spentTime, bool canSelect) {
    // With others 0, 2, 3 and 4 and seat 2 exposed, 0, 3 and 4 remain. The one Quillard found is
    // taken out below; while that is nobody, nothing more is removed, as this list holds no skip
    // entry.
    const Seats unexposed = Without(RoleModel::GetAvailablePlayers(false), Players().exposedRolePlayers);
    OfferCardTargets(&IPlayerSelectionPort::WaitForVertigoSelect,
                     Without(unexposed, {gameModel.quillardStatus.exposedDezaz}), MessageOpcodes::VertigoSelect,
                     spentTime, canSelect);
}

void RoleModel::WaitForGuardianAction(bool canSelect, float spentTime, DateTime commandPropagationTime) {
    const bool guardianCarriesBomb = Players().GetRoleType(Players().bombId) == RoleList::Thessamar;
    // Leads from the guardian's dialogue to the choice of a password. The seconds still left
    // become the full time of that second dialogue.
    auto askPassword = Bind(this, [this, canSelect, spentTime](float secondsLeft) {
        WaitForSelectToChoosePassword(canSelect, spentTime, secondsLeft);
    });
    gameModel.GetAbilityPort().WaitForGuardianAction(spentTime, canSelect, guardianCarriesBomb, Players().bombPassword,
                                                     commandPropagationTime, std::move(askPassword),
                                                     Bind(this, &RoleModel::SendBombPasswordOrAction));
}

void RoleModel::WaitForSelectToChoosePassword(bool canSelect, float spentTime, float fullTime) {
    // A password makes its sender the bomb's holder, so one from a mere onlooker must not go out.
    auto onPassword = Bind(this, [this, canSelect](int password) {
        if (canSelect) SendBombPasswordOrAction(password);
    });
    SelectionPort().WaitForSelectToChoosePassword(spentTime, canSelect, std::move(onPassword), fullTime);
}

// Serves both the guardian's answer and the chosen password. The code comes before the seat:
// password 2 from seat 1 sends 2, 1.
void RoleModel::SendBombPasswordOrAction(int code) {
    Messages().CreateMessageCommand(BombCode{code, GetPlayerId()}, MessageOpcodes::BombPassword);
}

}  // namespace dezaz::classic
