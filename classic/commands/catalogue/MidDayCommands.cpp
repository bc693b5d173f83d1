/*
 * Settles the carrier's gun and the bomb in the middle of the day. A shot is first recorded as a
 * target and told only when the running turn ends; the result command then takes the gun away and
 * lets the death follow the port's announcement. The bomb runs in the early sleep phase, where the
 * guardian decides, the carrier picks a code, and the result command compares the two codes. Seats
 * and codes pass between the commands through the shared player state, so each step relies on what
 * the earlier ones stored there.
 */
#include "classic/commands/catalogue/ClassicScript.h"
#include "classic/commands/catalogue/ScriptCommand.h"

// The gun and the bomb, which come between the speeches and the vote.
namespace dezaz::classic {
namespace {

// The two ways in which a gun ends.
template <class Payload>
class GunCommand : public ScriptCommand<Payload> {
public:
    using ScriptCommand<Payload>::ScriptCommand;

protected:
    // The target goes together with the gun, so that the next carrier does not start with an old
    // one. Anything still needed from the gun has to be read before this call.
    void TakeGunAway() {
        this->Players().ClearGun();
        this->Players().gunCarrierTargetId = nobody;
    }

    // Puts the death off until the port calls back, after the outcome has been shown. The victim
    // is captured by value because the callback outlives this call. With nobody as victim it just
    // finishes the command.
    Action FinisherKilling(int victim) {
        return Bind(this, [this, victim] {
            if (victim != nobody) {
                this->Players().AddSpectator(victim);
                this->Port().SetDead(victim, /*isGodAct=*/false);
                if (victim == this->Me()) this->Port().ActivateKillRequestButton(true);
            }
            this->Finish();
        });
    }
};

class GunCarrierRequestShotCommand final : public ScriptCommand<GunCarrierRequestShotCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        SetPhase(GameStates::DaySpeaking);
        // The ability is opened on each copy that runs this, but it can be used only where the
        // local player is both the sender and the present carrier.
        const bool canUse = Me() == data.senderId && Me() == Players().gunCId;
        Port().OpenGunCarrierAbility(
            Players().TryRemoveGodFromList(Players().GetInGamePlayerIds(/*includeMyId=*/false)),
            Bind(&gameModel.Strategy(), &OnlineGamePlayStrategy::GunCarrierShot), canUse);
        Finish();
    }
};

// The shot is told when the running turn ends.
class WaitForShotGunCarrierCommand final : public ScriptCommand<WaitForShotGunCarrierCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        SetPhase(GameStates::DaySpeaking);
        // Kept in the player state because this command finishes long before the shot is told; the
        // flow is asked to go on to the shot once the voice turn completes.
        Players().gunCarrierTargetId = data.targetId;
        Flow().SetOnCompleteVoice(VoiceCompletion::gunShot);
        ExpectUntilTimeout(OpCode::ActivateVoice);
        Finish();
    }
};

class GunCarrierShotResultCommand final : public GunCommand<GunCarrierShotResultCommandData> {
public:
    using GunCommand::GunCommand;

    void Execute() override {
        SetPhase(GameStates::DaySpeaking);
        Flow().EndTurns();
        EndWait();
        // Has to be read before TakeGunAway() clears the gun, since the port and the finisher both
        // depend on it.
        const BulletType bullet = Players().gunType;
        // If 2 shoots at 5 with a real bullet, 5 is noted here at once but becomes a spectator
        // only in the finisher. With another bullet nothing is noted and the finisher gets nobody.
        if (bullet == BulletType::Real) Players().playerKilledByTheGunCarrier = data.targetId;
        TakeGunAway();
        Rules().UpdateGunCarrier(data.senderId, data.targetId);
        Port().GunCarrierShotResult({data.senderId, data.targetId}, bullet,
                                    FinisherKilling(bullet == BulletType::Real ? data.targetId : nobody));
    }
};

// A real bullet that was not fired goes off in its carrier's hand.
class AnnounceOfGunCarrierCommand final : public GunCommand<AnnounceOfGunCarrierCommandData> {
public:
    using GunCommand::GunCommand;

    void Execute() override {
        Flow().EndTurns();
        Players().DeactivateGunAbilityAfterDayVoiceChat();
        TakeGunAway();
        // The bullet type comes from the payload, so it does not matter that the gun has been
        // cleared above. Only a real bullet makes the carrier the victim.
        Port().AnnounceOfGunCarrier(FinisherKilling(data.bulletType == BulletType::Real ? data.gunCarrierId : nobody),
                                    data.gunCarrierId, data.bulletType);
    }
};

class AnnounceEarlyMidDaySleepCommand final : public ScriptCommand<AnnounceEarlyMidDaySleepCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        Flow().EndTurns();
        Players().DeactivateGunAbilityAfterDayVoiceChat();
        SetPhase(GameStates::EarlySleep);
        gameModel.GetPlayerSelectionPort().AnnounceEarlyMidDaySleep(Finisher());
    }
};

class WaitForGuardianActionCommand final : public ScriptCommand<WaitForGuardianActionCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        SetPhase(GameStates::EarlySleep);
        ExpectUntilTimeout(OpCode::WaitForGuardianAction);
        // Holding the seat is not enough: a Thessamar who is already out gets the countdown like
        // the others, but may not choose.
        const bool canSelect = Me() == SeatOf(RoleList::Thessamar) && Players().AmIInGame();
        MyRole().WaitForGuardianAction(canSelect, SpentSince(data.utcNow), data.utcNow);
        Finish();
    }
};

class AnnounceGuardianDecisionCommand final : public ScriptCommand<AnnounceGuardianDecisionCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        SetPhase(GameStates::EarlySleep);
        // The flow takes the decision as a number: 1 for a sacrifice, 0 for none.
        Flow().SetOnCompleteGuardian(data.didSacrifice ? 1 : 0);
        Port().AnnounceGuardianAction(data.didSacrifice, Finisher());
    }
};

class WaitForBombCarrierCommand final : public ScriptCommand<WaitForBombCarrierCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        SetPhase(GameStates::EarlySleep);
        ExpectUntilTimeout(OpCode::WaitForBombCarrier);
        Finish();
        // The command is already finished here; the selection runs on under the timeout. Only the
        // carrier may choose a code, the others just follow the time.
        MyRole().WaitForSelectToChoosePassword(data.carrierId == Me(), SpentSince(data.utcNow), defaultTimer);
    }
};

class UpdateBombCarrierDecisionCommand final : public ScriptCommand<UpdateBombCarrierDecisionCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        SetPhase(GameStates::EarlySleep);
        // Without a sacrifice nothing is written, so the stored password and bomb seat keep the
        // values they had.
        if (data.selectedPassword != BombCode::noSacrifice) {
            Players().SetSelectedBombPassword(data.selectedPassword);
            Players().SetBombId(data.selectorId);
        }
        Finish();
    }
};

class AnnounceEarlyMidDaySleepResultCommand final : public ScriptCommand<AnnounceEarlyMidDaySleepResultCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        SetPhase(GameStates::DaySpeaking);
        PlayerController& players = Players();
        const bool isDefused = data.bombPass == data.selectedPass;
        // Equal codes defuse the bomb and nobody leaves. Otherwise the player in bombId goes out.
        if (!isDefused) players.AddSpectator(players.bombId);
        // Read after AddSpectator, when lastExitPlayerId stands for the bomb's victim. Testing
        // isDefused first keeps an earlier leaver from being counted as a dead guardian when the
        // bomb did not go off.
        const bool isGuardianDead = !isDefused && players.GetRoleType(players.lastExitPlayerId) == RoleList::Thessamar;
        Rules().UpdateGuardianStats(isGuardianDead, players.lastBombCarrierId);
        Rules().UpdateDiffuserStats(players.bombId, isDefused);
        Port().AnnounceEarlyBombResult(players.lastExitPlayerId, isDefused, data.selectedPass, isGuardianDead,
                                       Finisher());
    }
};

}  // namespace

void AttachMidDayCommands(CommandClasses& classes) {
    classes.Attach<GunCarrierRequestShotCommand, WaitForShotGunCarrierCommand, GunCarrierShotResultCommand,
                   AnnounceOfGunCarrierCommand, AnnounceEarlyMidDaySleepCommand, WaitForGuardianActionCommand,
                   AnnounceGuardianDecisionCommand, WaitForBombCarrierCommand, UpdateBombCarrierDecisionCommand,
                   AnnounceEarlyMidDaySleepResultCommand>();
}

}  // namespace dezaz::classic
