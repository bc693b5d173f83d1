/*
 * Checks a player's message on the host and passes its payload to the flow step that answers it.
 * ManageMessageCommandFromClient refuses unknown kinds, then Deliver picks the step and the rule
 * for who may send it. To has Read parse the text, check its ranges, work out the acting seat and
 * compare it with the sender. The flow is called only when all of that has passed; otherwise the
 * reason goes back as a failure.
 */
#include "classic/commands/StrategyActionsManager.h"

#include "classic/commands/CommandTable.h"
#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/flow/CommandFlow.h"

namespace dezaz::classic {
namespace {

// One received message on its way to the step that answers it.
class Delivery {
public:
    Delivery(GameModel& model, const MessageCommandData& data, int senderSeat)
        : model_(model), data_(data), senderSeat_(senderSeat) {}

    Result<> Deliver() const {
        using Kind = MessageOpcodes;
        // Each case names the flow step, whose parameter type decides how the message is read, and
        // then who must have sent it: a seat, a member of the payload or one of the checks below.
        // InitialVote and RequestChallenge add the member that must name the current speaker.
        switch (data_.messageOpcode) {
            case Kind::InquiryVote: return To(&CommandFlow::UpdateInquiryVotes, &Delivery::InquiryVoter);
            case Kind::InitialVote:
                return To(&CommandFlow::UpdateInitialVotes, &Delivery::InitialVoter, &InitialVote::votedOn);
            case Kind::FinalVote: return To(&CommandFlow::UpdateFinalVotes, &Delivery::FinalVoter);
            case Kind::MayorAction:
                return To(&CommandFlow::AnnounceMayorAction, Players().GetPlayerIdByRole(RoleList::Mayor));
            case Kind::Handshake: return To(&CommandFlow::AnnounceHandshakeSelect, &SelectorSelected::selector);
            case Kind::LastMove: return To(&CommandFlow::AnnounceLastMove, &Delivery::CardDrawer);
            // The actor comes from the model and not from the payload: in a live match only the
            // player who left last can send this, and the same holds for the four kinds that
            // follow.
            case Kind::VertigoSelect: return To(&CommandFlow::SetVertigoOnPlayer, Players().lastExitPlayerId);
            case Kind::GreenPath: return To(&CommandFlow::AnnounceGreenPath, Players().lastExitPlayerId);
            case Kind::RedPath: return To(&CommandFlow::AnnounceRedCarpet, Players().lastExitPlayerId);
            case Kind::BeautifulMind: return To(&CommandFlow::AnnounceBeautifulMind, Players().lastExitPlayerId);
            case Kind::SilentOfLambs: return To(&CommandFlow::AnnounceSilentOfLambs, Players().lastExitPlayerId);
            case Kind::ActivateVoiceChat: return EndTurn();
            case Kind::RequestChallenge:
                return To(&CommandFlow::AnnounceChallenge, &GetterGiver::getter, &GetterGiver::giver);
            case Kind::AcceptChallenge: return To(&CommandFlow::SetupChallengeVoice, &GetterGiver::giver);
            case Kind::GunCarrierAbility: return To(&CommandFlow::UpdateGunCarrierAbilityPopup, &Delivery::GunHolder);
            case Kind::GunCarrierShot: return To(&CommandFlow::WaitForGunCarrierShot, &Delivery::Shooter);
            case Kind::BombPassword: return To(&CommandFlow::UpdateBombCarrierDecision, &BombCode::selector);
            case Kind::SendGodAbilityAction: return To(&CommandFlow::SendUpdateGodAction, &Delivery::GameMaster);
            case Kind::SendGodReport: return To(&CommandFlow::UpdateReportGod, &Delivery::Reporter);
            case Kind::SendGodScore: return To(&CommandFlow::UpdateGodScore, &GodScore::sender);
            case Kind::SendEmote: return To(&CommandFlow::AnnounceSendEmote, &SendEmoteMessageData::SenderId);
            // Reached by the kinds that FindMessageKind knows but no case names. They count as
            // night actions, and NightActor wants the claimed role to be the seat's real one.
            default: return To(&CommandFlow::UpdateNightActionSelection, &Delivery::NightActor);
        }
    }

private:
    const PlayerController& Players() const { return model_.playerController; }
    static int IfSame(int claimed, int real) { return claimed == real ? claimed : nobody; }

    bool IsPlaying(int seat) const { return Players().IsPlayerInGame(seat) && seat != Players().GetGodId(); }
    bool MayVoteAgainst(int voter, int target) const {
        return IsPlaying(voter) && voter != target && !Contains(Players().godVotePermissionTakenIds, voter);
    }

    // The seat that a message acts for, or nobody when that seat has no right to it. Everybody may vote no.
    int InquiryVoter(const InquiryVote& vote) const {
        // The condition is the whole of the || expression: with seat 4 out of the game, its no
        // vote yields 4, while its yes vote yields nobody, which Read refuses.
        return vote.vote != yesVote || IsPlaying(vote.voter) ? vote.voter : nobody;
    }
    int InitialVoter(const InitialVote& vote) const {
        return vote.vote != yesVote || MayVoteAgainst(vote.voter, vote.votedOn) ? vote.voter : nobody;
    }
    int FinalVoter(const FinalVote& vote) const {
        return vote.votedAgainst == nobody || MayVoteAgainst(vote.voter, vote.votedAgainst) ? vote.voter : nobody;
    }
    int CardDrawer(const CardChoice& choice) const { return IfSame(choice.selector, Players().lastExitPlayerId); }
    int GunHolder(const int& seat) const { return IfSame(seat, Players().gunCId); }
    int Shooter(const SelectorSelected& shot) const { return GunHolder(shot.selector); }
    int GameMaster(const GodActionData& action) const { return IfSame(action.sender, Players().GetGodId()); }
    int NightActor(const RoleActionsData& action) const {
        const int seat = action.selectorId;
        return IsPlaying(seat) && Players().GetRoleType(seat) == action.role ? seat : nobody;
    }
    int Reporter(const GodReport& report) const {
        const PlayerModel* reporter =
            FindIf(Players().players, [&](const PlayerModel& player) { return player.playerData.uuid == report.uuid; });
        return reporter ? reporter->GetId() : nobody;
    }

    // The actor is a seat, a member of the value that holds one, or one of the operations above.
    template <class Value, class Actor>
    int ActingSeat(const Value& value, Actor actor) const {
        // Only the branch that fits the actor's type is compiled; a plain seat could be neither
        // called nor used as a member pointer.
        if constexpr (std::is_member_function_pointer_v<Actor>) {
            return (this->*actor)(value);
        } else if constexpr (std::is_member_object_pointer_v<Actor>) {
            return value.*actor;
        } else {
            return actor;
        }
    }

    bool IsSound(int seat) const { return SeatRange{model_.playerCount}.HasOrNobody(seat); }
    bool IsSound(const auto& value) const { return value.IsSound({model_.playerCount}); }

    // With `speaker`, the message counts only while that member names the player whose turn it is.
    template <class Value, class Actor, class Speaker = std::nullptr_t>
    Result<Value> Read(Actor actor, Speaker speaker = nullptr) const {
        Result<Value> value = FromJsonText<Value>(data_.message);
        if (!value) return Refusal(value.Message());
        // Comes before ActingSeat, so that the player lookups there work on a payload that has
        // passed this check.
        if (!IsSound(*value)) return Refusal("it names a seat or a value that the match does not have");
        const int acting = ActingSeat(*value, actor);
        // In a live match, a handshake from seat 3 whose selector is 5 is refused here. Without a
        // channel the sender is not compared, but an acting seat of nobody still fails.
        if (acting == nobody || (model_.matchChannel && acting != senderSeat_))
            return Refusal("it is not its sender's to send");
        if constexpr (!std::is_null_pointer_v<Speaker>) {
            if ((*value).*speaker != model_.Flow().currentSpeakerId) return Refusal("it is not about the running turn");
        }
        return value;
    }

    template <class Argument, class... Checks>
    Result<> To(void (CommandFlow::*step)(Argument), Checks... checks) const {
        // Stripping const and reference from the step's parameter gives the payload type, so
        // changing that parameter also changes what the message must hold.
        const auto value = Read<std::remove_cvref_t<Argument>>(checks...);
        if (!value) return value.GetFailure();
        (model_.Flow().*step)(*value);
        return {};
    }

    Result<> EndTurn() const {
        // The same member serves twice: the player it names must be the sender and also the one
        // whose turn is running. A late end of seat 2's turn is thus refused once seat 3 is
        // speaking.
        const Result<TurnEnd> turn = Read<TurnEnd>(&TurnEnd::speaker, &TurnEnd::speaker);
        if (!turn) return turn.GetFailure();
        model_.Flow().Run(FlowStep::OnCompleteVoice);
        return {};
    }

    Failure Refusal(std::string_view reason) const {
        return {Format("Message of kind {} from seat {}: {}", data_.messageOpcode, senderSeat_, reason)};
    }

    GameModel& model_;
    // Held by reference, so a Delivery must not outlive the message; it is built and used up
    // within one expression below.
    const MessageCommandData& data_;
    int senderSeat_;
};

}  // namespace

Result<> StrategyActionsManager::ManageMessageCommandFromClient(const MessageCommandData& data, int senderSeat) {
    // Without this test an unknown kind would fall into Deliver's default case and be read as a
    // night action.
    if (!FindMessageKind(data.messageOpcode))
        return Failure{Format("No step answers a message of kind {}", data.messageOpcode)};
    return Delivery(gameModel, data, senderSeat).Deliver();
}

}  // namespace dezaz::classic
