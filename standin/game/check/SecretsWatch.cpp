/*
 * Judges each delivery by its type, its audience and the state of the rules. Allows measures a
 * repeat against the audience of the live message, and stores a live one before AllowsLive looks
 * at it. There the first test that concerns the message decides, and one that no test concerns is
 * allowed. Deliveries must come in the order of sending, since sent_ and isVoteSecret_ build on
 * the earlier ones.
 */
#include "standin/game/check/SecretsWatch.h"

#include <algorithm>

#include "match/link/contract/GameMasterResponses.h"
#include "match/link/contract/LastMoveResponses.h"
#include "match/link/contract/RoleResponses.h"
#include "match/link/contract/StartResponses.h"

namespace dezaz::standin::game {
namespace {

// None means that the message belongs to no single role, and AllowsLive goes on to its other
// tests.
RoleType OnlyReaderOf(const Message& message) {
    using enum RoleType;
    static const std::map<const TypeInfo*, RoleType> readers{
        {&TypeOf<DravokSelectAbilityResponse>(), Dravok},
        {&TypeOf<UseDravokShotAbilityResponse>(), Dravok},
        {&TypeOf<UseDravokSixthSenseAbilityResponse>(), Dravok},
        {&TypeOf<NegotiatorSelectAbilityResponse>(), Negotiator},
        {&TypeOf<UseNegotiatorNegotiationAbilityResponse>(), Negotiator},
        {&TypeOf<UseNegotiatorShotAbilityResponse>(), Negotiator},
        {&TypeOf<UseTricksterShotAbilityResponse>(), Trickster},
        {&TypeOf<UseLockAbilityResponse>(), Trickster},
        {&TypeOf<UseNormalDezazShotAbilityResponse>(), NormalDezaz},
        {&TypeOf<NegotiatedPlayerResponse>(), NormalDezaz},
        {&TypeOf<UseHealAbilityResponse>(), Doctor},
        {&TypeOf<UseProfessionalAbilityResponse>(), Professional},
        {&TypeOf<UseMartyrInquiryResponse>(), Martyr},
        {&TypeOf<InquiryResultResponse>(), Martyr},
        {&TypeOf<UseResurrectionResponse>(), Priest},
        {&TypeOf<WizardSelectACurseResponse>(), Wizard},
        {&TypeOf<WizardCurseSelectionAnnounceResponse>(), Wizard},
        {&TypeOf<GameMasterPlayerRoleBinding>(), GameMaster},
    };
    // These two carry their role in the record, so it cannot be looked up by type alone.
    if (const auto* dealt = message.As<RoleDistributionResponse>()) return dealt->Role;
    if (const auto* changed = message.As<NewRoleOverrideResponse>()) return changed->NewRoleType;
    const auto found = readers.find(&message.Type());
    return found == readers.end() ? None : found->second;
}

}  // namespace

bool SecretsWatch::Allows(const Delivery& delivery, const Match& rules) {
    const void* record = delivery.message.Record();
    // Nobody may first learn of something by a repeat: after a live message to seats 2 and 5, a
    // repeat to 2 passes and one to 2 and 3 fails. A record that was never live makes at() throw.
    if (delivery.message.GetEnvelope() == Envelope::CatchUp) return (delivery.to & ~sent_.at(record).to).none();
    sent_.emplace(record, delivery);
    return AllowsLive(delivery, rules);
}

bool SecretsWatch::AllowsLive(const Delivery& delivery, const Match& rules) {
    const auto& [message, to] = delivery;
    const Seating& seats = rules.GetTable().seats;
    const auto isOnlyFor = [&to](Audience those) { return (to & ~those).none(); };
    if (message.As<MidDayEliminationVotingResponse>()) isVoteSecret_ = true;
    if (message.As<NormalEliminationVoteResultResponse>()) isVoteSecret_ = false;

    if (const RoleType reader = OnlyReaderOf(message); reader != RoleType::None) {
        // Compares with the role in the seat now, so a NewRoleOverrideResponse passes only if the
        // rules have changed the seat before sending it.
        return to.count() == 1 && isOnlyFor(seats.Where([reader](const Seat& seat) { return seat.role == reader; }));
    }
    if (message.As<PlayerIsLockedFromUsingAbilityResponse>() || message.As<UpdateInventoryResponse>() ||
        message.As<TargetedAbilityResponse>()) {
        return to.count() == 1;
    }
    const auto* visible = message.As<IntroNightVisiblePlayersResponse>();
    // An empty list gives nobody away, so it may go beyond the team.
    if ((visible && !visible->visiblePlayers.empty()) || message.As<NegotiationResultForDezazTeamResponse>()) {
        return isOnlyFor(seats.Team());
    }
    if (const auto* vote = message.As<VoteDemandResponse>(); vote && isVoteSecret_) {
        // Even the voter himself may see no vote but his own in the list.
        return isOnlyFor(vote->LastVoterId) && vote->PreviousVoters == SeatList{vote->LastVoterId};
    }
    // Sorted roles tell which ones are in play but not who has them, as an order by seats would.
    if (const auto* start = message.As<StartGameSuccessResponseModel>()) return std::ranges::is_sorted(start->roles);
    const bool showsRoles =
        message.As<FinishGameResponse>() || message.As<JoinedChatResponse>() || message.As<SendMessageResponse>();
    // A cancelled match is not enough; these three wait for the finish.
    return !showsRoles || rules.GetState() == Match::State::Finished;
}

}  // namespace dezaz::standin::game
