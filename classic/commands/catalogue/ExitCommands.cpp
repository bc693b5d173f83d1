/*
 * Takes a player out of the match, from the result of the vote through his last-move card to the
 * card's effect. The vote only records the leaver in lastExitPlayerId; he becomes a spectator
 * later, in the command that settles his card. Choices come in pairs: a wait command opens the
 * countdown for an opcode, and the command that carries the answer closes it with EndWait(),
 * stores the effect and hands Finisher() to the port. Deaths without a card and the exposure or
 * killing of the Murrovane have commands of their own, which do not open a wait.
 */
#include "classic/commands/catalogue/ClassicScript.h"
#include "classic/commands/catalogue/ScriptCommand.h"

// A player leaves by vote, and plays his last-move card.
namespace dezaz::classic {
namespace {

// The wait for a choice of the leaving player. Everybody else gets only its countdown.
template <class Payload>
class CardWaitCommand : public ScriptCommand<Payload> {
public:
    using ScriptCommand<Payload>::ScriptCommand;

protected:
    // Finishing first lets the command end while the wait goes on. The timeout and the flow are
    // given the same opcode, so that both look for the same answer.
    void Await(OpCode answer) {
        this->Finish();
        this->ExpectUntilTimeout(answer);
        this->Flow().AwaitChoice(answer);
    }

    // The question is a RoleModel method that takes the time already spent and a flag, which is
    // true only for the leaving player himself. The payload must have an exitPlayerId.
    void Ask(void (RoleModel::*question)(float, bool), OpCode answer, DateTime start) {
        Await(answer);
        (this->MyRole().*question)(this->SpentSince(start), this->data.exitPlayerId == this->Me());
    }
};

class RandomPlayerExitCommand final : public ScriptCommand<RandomPlayerExitCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        // He is only marked as the next to leave. AddSpectator is not called here, because he may
        // still have a card to play.
        Players().lastExitPlayerId = data.exitId;
        Port().RandomExitPlayer(data.exitId, data.equalVotes, Finisher());
    }
};

class WaitForLastMoveSelectCommand final : public CardWaitCommand<WaitForLastMoveSelectCommandData> {
public:
    using CardWaitCommand::CardWaitCommand;

    void Execute() override {
        // Await is used instead of Ask because this question also takes the leaver's seat, and the
        // phase and cards must be prepared before it is put.
        Await(OpCode::AnnounceLastMove);
        SetPhase(GameStates::LastMoveSelection);
        Cards().ResetSpecialData();
        // Comes before the test for an empty hand, so that a card withdrawn here no longer counts
        // as available.
        Players().RemoveBeautifulMindIfMurrovaneIsOut();
        // With no card left to choose, the exit is registered here and does not depend on a later
        // card command. The question below is still put, which keeps the countdown running for
        // everybody.
        if (Cards().availableLastMoves.empty()) Players().AddSpectator(nobody);
        MyRole().WaitForLastMoveCommand(SpentSince(data.utc), data.exitPlayerId == Me(), data.exitPlayerId);
    }
};

class AnnounceLastMoveCommand final : public ScriptCommand<AnnounceLastMoveCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        const auto [selector, card] = data.selectorLastMove;
        // These two values ask for no further choice, so the leaver goes out and the day is closed
        // at once. With another card he is not put out here; that is left to the card's own
        // command.
        if (card == LastMove::Insomnia || card == LastMove::Default) {
            Players().AddSpectator(selector);
            gameModel.GoToNextDay();
            SetMorningPhase();
            Players().inDefensePlayerIds.clear();
        }
        EndWait();
        Cards().selectedLastMove = card;
        Cards().RemoveLastMove(card);
        // dayCounter is read after the branch above, so the port gets the value as GoToNextDay()
        // has left it.
        Port().AnnounceLastMove(data.selectorLastMove, gameModel.dayCounter, Finisher());
    }
};

class WaitForVertigoSelectCommand final : public CardWaitCommand<WaitForVertigoSelectCommandData> {
public:
    using CardWaitCommand::CardWaitCommand;

    void Execute() override { Ask(&RoleModel::WaitForVertigoSelect, OpCode::SetVertigoOnPlayer, data.utcNow); }
};

class SetVertigoOnPlayerCommand final : public ScriptCommand<SetVertigoOnPlayerCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        EndWait();
        // nobody means that no one was chosen: the roles stay as they are, but the rest of the
        // exit goes on.
        if (data.vertigoPlayerId != nobody) ExchangeRoles(data.exitPlayerId, data.vertigoPlayerId);
        // Tests the role he holds after the exchange. If a citizen swaps with the Murrovane, the
        // leaver now carries the Murrovane role out and the curse ends; if the Murrovane himself
        // swaps with a citizen, the role stays in play and so does the curse.
        if (Players().GetRoleType(data.exitPlayerId) == RoleList::Murrovane) {
            gameModel.murrovaneInfo.murrovaneExitWithFaceOffLastMove = true;
            EndCurse();
        }
        // Must follow the exchange, since it passes on the role types as they stand now.
        Port().SetupPublicRoles(gameModel.roleCardController.GetRoleTypes(), /*isIntro=*/false, /*updateUI=*/false);
        Cards().vertigoPlayerId = data.vertigoPlayerId;
        Cards().isInVertigo = true;
        Players().AddSpectator(nobody);
        ForbidRevival(data.exitPlayerId);
        Port().SetVertigoOnPlayer(data.vertigoPlayerId, Finisher());
    }

private:
    void ExchangeRoles(int leaving, int chosen) {
        // Both roles are read before either is written. Were chosenRole read after the first
        // FaceOffPlayerRole, both seats would end up with the leaver's role.
        const RoleList leavingRole = Players().GetRoleType(leaving);
        const RoleList chosenRole = Players().GetRoleType(chosen);
        gameModel.faceOffData.facedOffPlayerId = leaving;
        gameModel.faceOffData.facedOffRole = leavingRole;
        Players().FaceOffPlayerRole(chosen, leavingRole);
        Players().FaceOffPlayerRole(leaving, chosenRole);
        // Only the two players in the swap need a new card. MyRole() is asked after the exchange,
        // so it yields the new role.
        if (Me() == chosen || Me() == leaving) Port().SetupRoleCardPresenter(MyRole().roleType, [] {});
    }
};

class WaitForGreenPathSelectCommand final : public CardWaitCommand<WaitForGreenPathSelectCommandData> {
public:
    using CardWaitCommand::CardWaitCommand;

    void Execute() override { Ask(&RoleModel::WaitForGreenPathSelect, OpCode::AnnounceGreenPath, data.utcNow); }
};

class AnnounceGreenPathCommand final : public ScriptCommand<AnnounceGreenPathCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        EndWait();
        Cards().isInGreenPath = true;
        Cards().greenPathPlayerId = data.greenPathPlayerId;
        Players().AddSpectator(nobody);
        Port().AnnounceGreenPath(data.exitPlayerId, data.greenPathPlayerId, Finisher());
    }
};

class WaitForRedCarpetSelectCommand final : public CardWaitCommand<WaitForRedCarpetSelectCommandData> {
public:
    using CardWaitCommand::CardWaitCommand;

    // Whatever its name suggests, spentTime goes in as the starting moment: Ask takes a DateTime
    // and works out the elapsed time itself.
    void Execute() override { Ask(&RoleModel::WaitForRedCarpetSelect, OpCode::AnnounceRedCarpet, data.spentTime); }
};

class AnnounceRedCarpetCommand final : public ScriptCommand<AnnounceRedCarpetCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        EndWait();
        Cards().isInRedCarpet = true;
        Cards().redCarpetPlayerId = data.redCarpetPlayerId;
        Players().AddSpectator(nobody);
        Port().AnnounceRedCarpet(data.exitPlayerId, data.redCarpetPlayerId, Finisher());
    }
};

class WaitForBeautifulMindSelectCommand final : public CardWaitCommand<WaitForBeautifulMindSelectCommandData> {
public:
    using CardWaitCommand::CardWaitCommand;

    void Execute() override { Ask(&RoleModel::WaitForBeautifulMindSelect, OpCode::AnnounceBeautifulMind, data.utcNow); }
};

// After a right guess the Murrovane leaves in the guesser's place.
class AnnounceBeautifulMindCommand final : public ScriptCommand<AnnounceBeautifulMindCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        EndWait();
        // Say the guesser sits at 3 and the Murrovane at 7. On success 3 is taken off the
        // spectators' list, lastExitPlayerId becomes 7 and the port is told 7; on failure
        // lastExitPlayerId is left alone and the port is told 3.
        if (data.success) {
            Players().RemoveFromSpectatorsList(data.exitPlayerId);
            Players().lastExitPlayerId = data.murrovaneId;
            Players().UpdateUnreportableRoles();
            gameModel.murrovaneInfo.murrovaneExposedWithBeautifulMind = true;
            ExposeMurrovane(data.murrovaneId);
            ForbidRevival(data.murrovaneId);
            EndCurse();
        }
        // Names no seat itself, so lastExitPlayerId must already hold the right leaver when this
        // runs.
        Players().AddSpectator(nobody);
        // Looks only at the role of the named seat, apart from success. The port can thus tell a
        // failed guess that still named the Murrovane from one that missed him.
        const bool namedMurrovane = Players().GetRoleType(data.beautifulMindData.seat) == RoleList::Murrovane;
        Port().AnnounceBeautifulMind(data.beautifulMindData, data.success ? data.murrovaneId : data.exitPlayerId,
                                     namedMurrovane, data.success, Finisher());
    }
};

class WaitForSilentOfLambsSelectCommand final : public CardWaitCommand<WaitForSilentOfLambsSelectCommandData> {
public:
    using CardWaitCommand::CardWaitCommand;

    void Execute() override { Ask(&RoleModel::WaitForSilentOfLambsSelect, OpCode::AnnounceSilentOfLambs, data.utcNow); }
};

class AnnounceSilentOfLambsCommand final : public ScriptCommand<AnnounceSilentOfLambsCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        EndWait();
        // The silence is stored with the day from the payload, not with the local dayCounter.
        Players().SetSilenceId(data.silentId, data.dayNumber);
        Players().AddSpectator(nobody);
        Port().AnnounceSilentOfLambs(data.silentId, data.exitPlayerId, Finisher());
    }
};

class SetIdentityDisclosureCommand final : public ScriptCommand<SetIdentityDisclosureCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        Cards().isInFinalShot = true;
        // The flag above is set even when nobody leaves. Nothing is announced then, so no port
        // holds a finisher and the command has to finish itself.
        if (data.exitPlayerId == nobody) return Finish();
        ForbidRevival(data.exitPlayerId);
        Players().AddSpectator(data.exitPlayerId);
        Port().AnnounceIdentityDisclosure(data.exitPlayerId, Finisher());
    }
};

class AnnouncementOfTheDaysDeathsCommand final : public ScriptCommand<AnnouncementOfTheDaysDeathsCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        EndWait();
        // A player who is already out is not put out again, and the running card effects are not
        // ended on his account. The announcement is made in either case.
        if (data.killedPlayer != nobody && Players().IsPlayerInGame(data.killedPlayer)) {
            // He had no card to play, so the one before him still has its effect.
            EndCardEffects();
            Players().AddSpectator(data.killedPlayer);
        }
        Port().AnnouncementOfTheDaysDeaths(data.killedPlayer, Finisher());
    }
};

// A vote cannot put the Murrovane out; it only shows who he is.
class AnnounceExposingMurrovaneCommand final : public ScriptCommand<AnnounceExposingMurrovaneCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        // Clears the pending exit, so that a later AddSpectator(nobody) does not find a seat left
        // over from the vote.
        Players().lastExitPlayerId = nobody;
        EndCardEffects();
        ExposeMurrovane(data.murrovaneId);
        Port().AnnounceExposingMurrovane(data.murrovaneId, Finisher());
    }
};

class KillingMurrovaneCommand final : public ScriptCommand<KillingMurrovaneCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        // Unlike the exposure by vote, this is a real exit: he is exposed, barred from revival and
        // put among the spectators before the port is told.
        Players().lastExitPlayerId = data.murrovaneId;
        ExposeMurrovane(data.murrovaneId);
        ForbidRevival(data.murrovaneId);
        Players().AddSpectator(data.murrovaneId);
        gameModel.murrovaneInfo.ResetMurrovaneCursedList();
        Port().AnnounceMurrovaneIsDead(data.murrovaneId, Finisher());
    }
};

}  // namespace

void AttachExitCommands(CommandClasses& classes) {
    classes.Attach<RandomPlayerExitCommand, WaitForLastMoveSelectCommand, AnnounceLastMoveCommand,
                   WaitForVertigoSelectCommand, SetVertigoOnPlayerCommand, WaitForGreenPathSelectCommand,
                   AnnounceGreenPathCommand, WaitForRedCarpetSelectCommand, AnnounceRedCarpetCommand,
                   WaitForBeautifulMindSelectCommand, AnnounceBeautifulMindCommand, WaitForSilentOfLambsSelectCommand,
                   AnnounceSilentOfLambsCommand, SetIdentityDisclosureCommand, AnnouncementOfTheDaysDeathsCommand,
                   AnnounceExposingMurrovaneCommand, KillingMurrovaneCommand>();
}

}  // namespace dezaz::classic
