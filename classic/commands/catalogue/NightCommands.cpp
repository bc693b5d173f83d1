/*
 * Plays the night on this device, from the closing of the day through three timed parts to the
 * result of a negotiation. The opening empties the stores of the last night, the update command
 * fills them again with the choices that arrive, and the second and third parts read them. The
 * timed parts share BeginPart, which finishes the command before the role shows its choice, so the
 * queue can go on bringing updates while the countdown runs. The opening and the Tavrosk
 * introduction instead hold the queue until the port reports that the screen is done.
 */
#include "classic/commands/catalogue/ClassicScript.h"
#include "classic/commands/catalogue/ScriptCommand.h"
#include "classic/rules/NightRecords.h"
#include "classic/ui/PresenterUtilities.h"

// The three parts of a night.
namespace dezaz::classic {
namespace {

class HandleNightCommand final : public ScriptCommand<HandleNightCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        // The list that comes with the command goes before the local one, which serves only when
        // the command carries none.
        for (const int seat : data.longAbsent ? *data.longAbsent : Players().GetLongAbsent())
            Players().offlineModelList.SetTimedOut(seat);
        gameModel.isNight = true;
        SetPhase(GameStates::NightActions);
        // The third part looks for the Thessamar's target in these records, so an entry left from
        // last night would announce a revival that was not chosen tonight.
        Players().nightActionsData.clear();
        // Until now, so that a returning player is shown last night's steps as they were.
        gameModel.dezazNightActionSelector.ResetChoices();
        // The third part converts a player when this handler reports success. Without the reset,
        // last night's success would be applied again.
        gameModel.negotiationResultHandler.Reset();
        Flow().maxNightActionCount = data.maxNightActionCount;
        Players().inDefensePlayerIds.clear();
        Players().ResetSilentIdIfTimeHasPassed(data.dayNumber);
        if (data.resetSpecialData) Cards().ResetSpecialData();

        // The farewell needs three things: the role has a seat, that seat is among those who have
        // just left, and it did not leave through the face-off card.
        const int murrovane = SeatOf(RoleList::Murrovane);
        if (murrovane != nobody && Contains(data.exitedPlayers, murrovane) &&
            !gameModel.murrovaneInfo.murrovaneExitWithFaceOffLastMove)
            Port().PlaySound({SoundType::GodbyeMurrovane}, {});
        const NightOpening opening = {.soundTypes = OpeningSounds(),
                                      .roles = gameModel.roleCardController.GetRoleTypes(),
                                      .silencedId = Players().silencedId,
                                      .roleType = MyRole().roleType,
                                      .amIAlive = Players().AmIInGame(),
                                      .validToQuitFromMatch = MayLeaveMatch()};
        // Finish is not called here. The port gets it as a callback, so the first part of the
        // night cannot start over the opening.
        Port().HandleNight(data, opening, Bind(this, [this] { Voice().CheckOtherVoiceAtNight(); }), Finisher());
    }

private:
    Sounds OpeningSounds() const {
        Sounds sounds = {SoundType::GameStagesEndOfTheDay};
        // Even days add a Kestrune line, as long as no independent death is counted. Day 2 gives
        // the first-night line, day 4 the usual one, and day 3 only the end of the day.
        if (data.dayNumber % 2 == 0 && Rules().CalculateNumberOfDeathsForInquiry(TeamsideRole::Independent) == 0)
            sounds.push_back(data.dayNumber == 2 ? SoundType::FirstKestruneNight : SoundType::TonightIsKestruneNight);
        return sounds;
    }
};

// A part of the night runs on the screen while the queue brings the choices made in it.
template <class Payload>
class WaitForNightActionsCommand : public ScriptCommand<Payload> {
public:
    using ScriptCommand<Payload>::ScriptCommand;

protected:
    // Common start of the timed parts. The returned part tells the role how much time has gone and
    // whether this player may act.
    NightPart BeginPart(NightStateType state) {
        const Payload& part = this->data;
        const GameModel& model = this->gameModel;
        this->Players().nightModel.nightStateType = state;
        this->SetPhase(GameStates::NightActions);
        this->Finish();
        // The wait counts from the host's time in the command, not from its arrival here, so a
        // device that gets it late shows a shorter countdown instead of a longer night.
        this->Flow().waitForStartTime = part.utcNow;
        this->ExpectUntilTimeout(Payload::code);
        // Waking by role is not enough to act: the seat must also be in the host's list of players
        // in the game, and a returning player must not have chosen already.
        const bool wakes = model.Config().nightStatesConfig.Authorizes(part.nightNumber, this->MyRole().roleType);
        return {.spentTime = this->SpentSince(part.utcNow),
                .commandPropagationTime = part.utcNow,
                .canAction = wakes && Contains(part.inGamePlayerIds, this->Me()) && !this->HaveIAnswered(),
                .timer = model.GetPartOfTheNightTime(part.nightNumber)};
    }
};

class WaitForFirstPartOfTheNightActionsCommand final
    : public WaitForNightActionsCommand<WaitForFirstPartOfTheNightActionsCommandData> {
public:
    using WaitForNightActionsCommand::WaitForNightActionsCommand;

    void Execute() override {
        constexpr int wholeDezazTeam = 3;
        Voice().CheckOtherVoiceAtNight();
        const NightPart part = BeginPart(NightStateType::FirstPartOfTheNight);
        const bool isAwake = MyRole().Side() == TeamsideRole::Dezaz || MyRole().roleType == RoleList::Kestrune;
        // Sleepers hear the team being woken until the count of its deaths reaches 3. At 2 the
        // sounds still play; at 3 there is nobody left to wake.
        if (!isAwake && Rules().CalculateNumberOfDeathsForInquiry(TeamsideRole::Dezaz) != wholeDezazTeam)
            Port().PlaySound(
                {SoundType::WakeupDezaz, SoundType::TellMeTonightShot, SoundType::DezazNightSpeakingTimeOpportunity},
                {});
        MyRole().WaitForFirstPartOfTheNightAction(part);
    }
};

class WaitForSecondPartOfTheNightActionsCommand final
    : public WaitForNightActionsCommand<WaitForSecondPartOfTheNightActionsCommandData> {
public:
    using WaitForNightActionsCommand::WaitForNightActionsCommand;

    void Execute() override {
        // Settled from the choices that the update commands have put into the selector since the
        // opening reset it.
        const int choice = gameModel.dezazNightActionSelector.DetermineNightAction();
        if (choice == DezazAction::negotiation) Port().PlaySound({SoundType::NegotiationActionTaken}, {});
        NightPart part = BeginPart(NightStateType::SecondPartOfTheNight);
        Players().magicianDisabledId = data.magicianSelectedId;
        const bool wasFoundOut = choice == DezazAction::sixthSense && Rules().CalculateIfAnybodySlaughtered() == Me();
        // Two ways to lose the ability tonight: being the one found by the sixth sense, or being
        // the magician's target. The role still gets its part, with the flag set.
        part.isDisableAbility = wasFoundOut || data.magicianSelectedId == Me();

        // The narration takes its time, and the host's countdown does not wait for it.
        const Action act = Bind(this, [this, part]() mutable {
            part.spentTime = SpentSince(data.utcNow);
            MyRole().WaitForSecondPartOfTheNightAction(part);
        });
        const RoleList role = MyRole().roleType;
        // Follows the rhythm of the opening sounds: on day 3 the Kestrune rests, on day 4 he is
        // woken.
        const bool isRestingKestrune = role == RoleList::Kestrune && data.dayNumber % 2 != 0;
        // Those with nothing to be woken for go straight to their wait. For the others the wake-up
        // sound plays first and starts the wait when it ends.
        if (!part.canAction || MyRole().Side() == TeamsideRole::Dezaz || isRestingKestrune) return act();
        Port().PlaySound({PresenterUtility::GetRoleWakeupType(role)}, act);
    }
};

class HandleTavroskNightCommand final : public ScriptCommand<HandleTavroskNightCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        constexpr float delaySeconds = 1;
        Players().nightModel.nightStateType = NightStateType::IntroTavroskNight;
        SetPhase(GameStates::NightActions);
        Players().SetTavroskList(data.tavroskList);
        // Everybody gets the scene, but the popup is kept from players who are in the awakened
        // list.
        Port().HandleTavroskNight(Me(), data.tavroskList, Players().AmIInGame(),
                                  /*shouldShowPopup=*/!Contains(data.awakenedList, Me()), {}, Finisher(), delaySeconds);
    }
};

class WaitForThirdPartOfTheNightActionsCommand final
    : public WaitForNightActionsCommand<WaitForThirdPartOfTheNightActionsCommandData> {
public:
    using WaitForNightActionsCommand::WaitForNightActionsCommand;

    void Execute() override {
        const NightPart part = BeginPart(NightStateType::ThirdPartOfTheNight);
        Voice().DeactivateTalkAbility();
        Port().WaitForThirdPartOfTheNightActions();
        // Tells a player who is out that he is coming back, when the Thessamar's first recorded
        // target is his own seat.
        if (!Players().AmIInGame() && FirstTarget(Players().nightActionsData, RoleList::Thessamar) == Me())
            gameModel.GetPlayerSelectionPort().AnnounceGettingAliveToRevivedPlayer();
        MyRole().WaitForThirdPartOfTheNightAction(part);
        // Comes after the role has been given its wait, so a player converted by the negotiation
        // is still addressed in this part by his old role.
        HandleNegotiationResult();
    }

private:
    void HandleNegotiationResult() {
        NegotiationResultHandler& negotiation = gameModel.negotiationResultHandler;
        if (negotiation.WasNegotiationSuccessful())
            Players().ConvertPlayerRole(negotiation.SelectedId(), RoleList::NormalDezaz);
        // Runs whether or not anybody was converted, and leaves the UI as it is.
        Port().SetupPublicRoles(gameModel.roleCardController.GetRoleTypes(), /*isIntro=*/false, /*updateUI=*/false);
    }
};

class UpdateNightActionSelectionCommand final : public ScriptCommand<UpdateNightActionSelectionCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        const RoleActionsData& record = data.roleActionsData;
        // Each choice is kept twice: by role in the selector, which decides the team's action for
        // the second part, and as a record in order of arrival, which the third part searches.
        // Both are written before Finish lets the next command run.
        gameModel.dezazNightActionSelector.SetActionChoice(record.role, record.abilityData);
        Players().nightActionsData.push_back(record);
        Finish();
    }
};

}  // namespace

void AttachNightCommands(CommandClasses& classes) {
    classes.Attach<HandleNightCommand, WaitForFirstPartOfTheNightActionsCommand,
                   WaitForSecondPartOfTheNightActionsCommand, HandleTavroskNightCommand,
                   WaitForThirdPartOfTheNightActionsCommand, UpdateNightActionSelectionCommand>();
}

}  // namespace dezaz::classic
