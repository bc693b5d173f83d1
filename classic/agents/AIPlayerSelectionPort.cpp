/*
 * Chooses an agent's answers when the game asks for a seat, a role, a number or a letter. A
 * request first starts the countdown, then forms a default answer and passes it to the base class,
 * where a lively mind or a script may replace it or keep it back. Single answers go through
 * Respond, which also gives a lively agent time to think. Answers made of two values go through
 * Decide and are delivered inside the call. The final vote uses neither and is answered directly.
 */
#include "classic/agents/AIPlayerSelectionPort.h"

#include "classic/model/TimersConfig.h"
#include "classic/model/UserInputs.h"
#include "classic/rules/DezazNightActionSelector.h"
#include "engine/base/Lists.h"

namespace dezaz::classic {
namespace {

// Keeps a fixed choice within a list that may be short or empty: for the list {4}, index 0 gives 4
// and index 1 gives nobody.
int MemberAt(const Seats& seats, std::size_t index) {
    return index < seats.size() ? seats[index] : nobody;
}

}  // namespace

// The list serves twice: for the default draw, and again in Respond, so that a mind or a script
// asking for a random seat draws from the same offer.
void AIPlayerSelectionPort::PickAtRandom(Question question, float spentTime, const Seats& offered,
                                         const Answer& doneAction, float timer) const {
    // The countdown starts before the answer because the callback may run inside Respond and lead
    // straight to the next question. Started afterwards, this countdown could replace that
    // question's own.
    Countdown(spentTime, timer);
    Respond(question, UserInputs::SelectRandomFromList(offered), doneAction, offered);
}

// For messages that need no answer. The callback runs as soon as the countdown has started, not
// when it ends, and neither mind nor script is asked.
void AIPlayerSelectionPort::Notice(float spentTime, const Action& doneAction, float timer) const {
    Countdown(spentTime, timer);
    Call(doneAction);
}

// Several card requests share Question::CardTarget, so a scripted line for it fits all of them and
// can tell them apart only by seat or day. A lively mind replaces the draw with an opponent.
void AIPlayerSelectionPort::WaitForSilentOfLambsSelect(float spentTime, const Seats& availablePlayers,
                                                       Answer doneAction, float timer) {
    PickAtRandom(Question::CardTarget, spentTime, availablePlayers, doneAction, timer);
}

void AIPlayerSelectionPort::WaitForGreenPathSelect(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                                   float timer) {
    PickAtRandom(Question::CardTarget, spentTime, availablePlayers, doneAction, timer);
}

void AIPlayerSelectionPort::WaitForRedCarpetSelect(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                                   float timer) {
    PickAtRandom(Question::CardTarget, spentTime, availablePlayers, doneAction, timer);
}

void AIPlayerSelectionPort::WaitForVertigoSelect(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                                 float timer) {
    Countdown(spentTime, timer);
    // The default is the fixed seat 0 and not a draw. The list is passed on for a mind or a script
    // to choose from.
    Respond(Question::CardTarget, 0, doneAction, availablePlayers);
}

void AIPlayerSelectionPort::WaitForSelectToHeal(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                                float timer) {
    // AgentMind has no case of its own for healing, inquiring, silencing or negotiating, so even a
    // lively agent keeps this random pick unless a script says otherwise.
    PickAtRandom(Question::Heal, spentTime, availablePlayers, doneAction, timer);
}

void AIPlayerSelectionPort::WaitForSelectToInquire(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                                   float timer) {
    PickAtRandom(Question::Inquire, spentTime, availablePlayers, doneAction, timer);
}

void AIPlayerSelectionPort::WaitForSelectToSilence(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                                   float timer) {
    PickAtRandom(Question::Silence, spentTime, availablePlayers, doneAction, timer);
}

void AIPlayerSelectionPort::WaitForSelectToFinalShot(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                                     float timer) {
    // Asked under the same question as WaitForSelectToDezazTarget, so one scripted line can answer
    // both.
    PickAtRandom(Question::DezazTarget, spentTime, availablePlayers, doneAction, timer);
}

void AIPlayerSelectionPort::WaitForSelectToDisableAbility(float spentTime, const Seats& availablePlayers,
                                                          Answer doneAction, float timer) {
    Countdown(spentTime, timer);
    // Takes the second seat offered: 5 from {3, 5, 6}, and nobody when fewer than two are offered.
    Respond(Question::Disable, MemberAt(availablePlayers, 1), doneAction, availablePlayers);
}

void AIPlayerSelectionPort::WaitForSelectToNegotiatePlayer(float spentTime, const Seats& availablePlayers,
                                                           Answer doneAction, float timer) {
    PickAtRandom(Question::Negotiate, spentTime, availablePlayers, doneAction, timer);
}

void AIPlayerSelectionPort::WaitForSelectToRevive(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                                  float timer) {
    Countdown(spentTime, timer);
    // Seat 0 is preferred, but only when it is on offer; from {2, 6} the choice is random.
    const int own = Contains(availablePlayers, 0) ? 0 : UserInputs::SelectRandomFromList(availablePlayers);
    Respond(Question::Revive, own, doneAction, availablePlayers);
}

// The length passed in is ignored in favour of the configured MidDaySleep. The vote is then
// nobody, given at once.
void AIPlayerSelectionPort::WaitForFinalVote(float spentTime, const Seats&, bool, Answer doneAction, float) {
    Countdown(spentTime, Timers().MidDaySleep());
    Call(doneAction, nobody);
}

void AIPlayerSelectionPort::WaitForBeautifulMindSelect(float spentTime, const Seats& availablePlayers, bool, int,
                                                       RoleAnswer doneAction, float timer) {
    // Turns a plain seat answer into a seat and a role, always guessing Murrovane: a pick of seat
    // 3 arrives as (3, Murrovane). It captures by value because a lively agent runs it after this
    // method has returned.
    const Answer guess = [=](int seat) { Call(doneAction, seat, RoleList::Murrovane); };
    PickAtRandom(Question::CardTarget, spentTime, availablePlayers, guess, timer);
}

void AIPlayerSelectionPort::WaitForHandshake(float spentTime, const Seats& availablePlayers, Answer doneAction,
                                             int voter, bool canSelect, float timer) {
    Countdown(spentTime, timer);
    // The countdown has already started, so an agent who may not choose still keeps time but sends
    // no answer.
    if (!canSelect) return;
    // Voter 1 names seat 2, voter 2 names seat 0, and any other voter draws from the offer.
    const int own = voter == 1 ? 2 : voter == 2 ? 0 : UserInputs::SelectRandomFromList(availablePlayers);
    Respond(Question::Handshake, own, doneAction, availablePlayers);
}

void AIPlayerSelectionPort::WaitForSelectToSnipe(float spentTime, const Seats& citizens, const Seats& dezazes,
                                                 Answer doneAction, float timer) {
    Countdown(spentTime, timer);
    // He holds his fire two nights in three, and mostly hits a dezaz when he shoots.
    const float draw = Random::Value();
    // One draw settles both whether he shoots and at whom: 0.5 holds fire, 0.2 picks a dezaz and
    // 0.05 a citizen.
    const int own = draw > 0.33f ? nobody : UserInputs::SelectRandomFromList(draw > 0.08f ? dezazes : citizens);
    // Only the dezazes are passed as the offer, so a script asking for a random target never hits
    // a citizen.
    Respond(Question::Snipe, own, doneAction, dezazes);
}

void AIPlayerSelectionPort::WaitForSelectToDezazTarget(float spentTime, const Seats& availablePlayers, bool,
                                                       Answer doneAction, bool, float timer) {
    PickAtRandom(Question::DezazTarget, spentTime, availablePlayers, doneAction, timer);
}

void AIPlayerSelectionPort::WaitForSelectKestruneTarget(float spentTime, const Seats& availablePlayers, bool,
                                                        Answer onComplete, float timer) {
    PickAtRandom(Question::KestruneTarget, spentTime, availablePlayers, onComplete, timer);
}

void AIPlayerSelectionPort::WaitForSelectMurrovaneTarget(float spentTime, const Seats& availablePlayers, bool,
                                                         Answer onComplete, float timer, bool) {
    PickAtRandom(Question::Curse, spentTime, availablePlayers, onComplete, timer);
}

void AIPlayerSelectionPort::WaitForSelectTavrosk(float spentTime, bool hasLimitExceeded, const Seats& availablePlayers,
                                                 Answer doneAction, float timer) {
    // Past the limit the offer becomes an empty list, for the default draw and for a scripted
    // random one alike. A script that names a seat is still followed.
    PickAtRandom(Question::Awaken, spentTime, hasLimitExceeded ? Seats() : availablePlayers, doneAction, timer);
}

void AIPlayerSelectionPort::WaitForShotOrSixSense(float spentTime, const Seats& availablePlayersForShot, bool,
                                                  const SixthSenseData&, RoleAnswer doneAction, int, float timer) {
    Countdown(spentTime, timer);
    // A reply holds two integers, so the role travels as its number and is cast back below. As
    // Decide is called directly, a lively agent answers this without a pause.
    const auto reply =
        Decide(Question::BossTarget, {nobody, static_cast<int>(RoleList::Default)}, availablePlayersForShot);
    if (reply) Call(doneAction, reply->answer, static_cast<RoleList>(reply->detail));
}

void AIPlayerSelectionPort::WaitForSelectToAttachBomb(float spentTime, const Seats& availablePlayers, float, DateTime,
                                                      Callback<int, int> doneAction, float timer) {
    Countdown(spentTime, timer);
    // The default is seat 1 with the number 2. A lively mind picks an opponent and draws the
    // number from Range(1, 5), as the password question does.
    const auto reply = Decide(Question::PlantBomb, {1, 2}, availablePlayers);
    if (reply) Call(doneAction, reply->answer, reply->detail);
}

void AIPlayerSelectionPort::WaitForSelectNightActionAbility(float spentTime, RoleList roleType, NightActionState,
                                                            TeamsideRole, RoleAnswer doneAction, float timer) {
    Countdown(spentTime, timer);
    // The code names an action and not a seat, and the role asked about is handed back unchanged.
    // A lively mind replaces negotiation with a shot.
    Respond(Question::DezazAbility, DezazAction::negotiation, [=](int code) { Call(doneAction, code, roleType); });
}

void AIPlayerSelectionPort::WaitForKestruneLetter(float spentTime, float, DateTime,
                                                  Callback<const std::string&> doneAction, float timer) {
    Countdown(spentTime, timer);
    // Only an answer of 1 picks the greeting. The default is 0, while a lively mind answers 1.
    Respond(Question::Letter, 0, [=](int answer) { Call(doneAction, answer == 1 ? "سلام" : ""); });
}

void AIPlayerSelectionPort::WaitForSelectToChoosePassword(float spentTime, bool canSelect, Answer onComplete,
                                                          float fullTime) {
    // The default length is swapped for EarlyMidDaySleep here, since Countdown would otherwise put
    // DefaultStartTimer in its place.
    Countdown(spentTime, fullTime == defaultTimer ? Timers().EarlyMidDaySleep() : fullTime);
    if (canSelect) Respond(Question::BombPassword, Random::Range(1, 5), onComplete);
}

void AIPlayerSelectionPort::WaitForGivingGun(NightStateType, float spentTime, const Seats& availablePlayers, int, int,
                                             Callback<int, BulletType> doneAction, float timer) {
    Countdown(spentTime, timer);
    // By default a real bullet goes to the first seat offered. A lively mind changes the seat but
    // keeps the bullet; a script can change both.
    const auto reply = Decide(Question::GiveGun, {MemberAt(availablePlayers, 0), static_cast<int>(BulletType::Real)},
                              availablePlayers);
    if (reply) Call(doneAction, reply->answer, static_cast<BulletType>(reply->detail));
}

}  // namespace dezaz::classic
