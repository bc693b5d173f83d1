/*
 * Turns the results of the night into the state of a new day. EndOfTheNightCommand settles
 * shields, slaughter, bomb and gun, and notes an inquiry and a revival without carrying them out.
 * DayAnnouncementCommand then starts the day, puts out the dead, performs the revival and builds
 * the news; when the port has told it, OnTold clears what the night left behind. The two are
 * linked by quillardStatus and thessamarInfo, which the first fills and the second uses up, so
 * they must run in that order. The letter is shown last, if there is one.
 */
#include "classic/commands/catalogue/ClassicScript.h"
#include "classic/commands/catalogue/ScriptCommand.h"
#include "classic/rules/NightRecords.h"

// What the night has done, and the morning that tells it.
namespace dezaz::classic {
namespace {

class EndOfTheNightCommand final : public ScriptCommand<EndOfTheNightCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        const NightResultsData& results = data.nightResults;
        const DayAnnouncementData& morning = data.dayAnnouncementData;
        Rules().SpendShields(results);
        const int slaughtered = Rules().CalculateIfAnybodySlaughtered();
        // A player already on the unavailable list is barred from revival as it is, so he is not
        // entered again.
        if (slaughtered != nobody && !gameModel.thessamarInfo.IsUnavailablePlayer(slaughtered))
            ForbidRevival(slaughtered);
        // These actions are still needed the next morning; only OnTold clears them.
        Rules().SettleBomb(Players().nightActionsData);
        Rules().CalculateGunCarrier(results, morning.gunCId, morning.bulletType);
        Rules().ChangeGunCarrierAbility();

        Voice().ResetVoiceSystemToNormal();
        EndWait();
        gameModel.dayAnnouncementData = morning;
        SetPhase(GameStates::DayAnnouncement);
        // Comes before the notes below, which look up seats by role, and before the local role is
        // read.
        Players().UpdateRolesData(data.rolesData);
        Rules().UpdateNightMatchStats(results);
        NoteQuillardInquiry();
        NoteRevival();
        gameModel.RecordCurse(data.cursedId);

        const RoleList myRole = MyRole().roleType;
        // Depends on whether the inquiry was used, not on whether it succeeded, so a Quillard also
        // learns of a miss.
        const bool showInquiry = WasUsed(results.detectiveSuccess) && myRole == RoleList::Quillard;
        Port().EndOfTheNight(results.detectiveSuccess, showInquiry, myRole == RoleList::Murrovane, data.cursedId,
                             Players().GetInGamePlayerIds(), Finisher());
    }

private:
    // A Quillard who has found a dezaz pays for it with his life, a night later.
    void NoteQuillardInquiry() {
        // The list is emptied each night, so it holds at most the Quillard of this night. He is
        // only entered here, not put out.
        Seats& doomed = gameModel.moderatorEliminatedPlayersModel.moderatorEliminatedPlayerIds;
        doomed.clear();
        gameModel.quillardStatus = {};
        gameModel.quillardStatus.isSuccess = Succeeded(data.nightResults.detectiveSuccess);
        const int quillard = SeatOf(RoleList::Quillard);
        if (gameModel.quillardStatus.isSuccess && quillard != nobody) doomed.push_back(quillard);
    }

    void NoteRevival() {
        const int revived = data.dayAnnouncementData.revivedId;
        // Nothing is noted if the ability was not used, if no seat is given, or if the seat is
        // Thessamar's own.
        if (!WasUsed(data.nightResults.thessamarRevivedSuccessfully) || revived == nobody ||
            revived == SeatOf(RoleList::Thessamar))
            return;
        // A revived player must not remain the one who is next to leave.
        if (Players().lastExitPlayerId == revived) Players().lastExitPlayerId = nobody;
        gameModel.thessamarInfo.targetPlayerId = revived;
        gameModel.thessamarInfo.isAbilityUsed = true;
    }
};

class DayAnnouncementCommand final : public ScriptCommand<DayAnnouncementCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        const DayAnnouncementData& morning = data.dayAnnouncementData;
        // Must come before the news is built, because dayNumber takes the counter that this
        // raises: after day 3 the news says 4.
        BeginDay();
        // The members are initialised in the order written, and PutTheDeadOut() changes the
        // players as it goes. From here on the night's dead are spectators.
        MorningNews news = {.lastNightKilledIds = morning.lastNightKilledIds,
                            .soundTypes = {MorningSound()},
                            .murrovaneId = SeatOf(RoleList::Murrovane),
                            .hasDieHardInquired = morning.hasDieHardInquired,
                            .deadOfflines = PutTheDeadOut(),
                            .godKickPlayerIds = morning.godKickPlayerIds,
                            .dayNumber = gameModel.dayCounter,
                            .kestruneLetter = morning.kestruneLetter,
                            .slaughteredIds = morning.lastNightSlaughteredIds};
        if (morning.hasDieHardInquired) Players().UpdateSpectatorsRoles(data.dayNumber);
        Players().kestruneLetter = morning.kestruneLetter;
        news.doesItRevealedKestruneIsDead = Rules().DoesAllPlayersKnowAboutKestruneDeath();
        // Runs after the dead have been put out, so it also catches a carrier who died this night.
        // His gun and its target go with him.
        if (Contains(Players().spectatorsId, Players().gunCId)) {
            Players().ClearGun();
            Players().gunCarrierTargetId = nobody;
        }
        // Only a death in the night counts; a Murrovane kicked by the game master does not set
        // this.
        news.isKilledMurrovane = Contains(morning.lastNightKilledIds, news.murrovaneId);
        if (news.isKilledMurrovane) {
            ExposeMurrovane(news.murrovaneId);
            ForbidRevival(news.murrovaneId);
            EndCurse();
        }
        // Revival follows the deaths, so a player who was killed and revived in the same night
        // ends up in the game. amIDead is taken after it for the same reason.
        news.revivedId = Revive();
        news.amIDead = !Players().AmIInGame();
        if (news.amIDead) AskForGodRating();
        Port().DayAnnouncement(news, Bind(this, &DayAnnouncementCommand::OnTold));
    }

private:
    void BeginDay() {
        // Copied before this morning's dead are added, so it keeps those who were out before them.
        gameModel.outOnLastMorning = Players().spectatorsId;
        gameModel.isNight = false;
        ++gameModel.dayCounter;
        Players().SetAllChallengeState(true);
        Players().ResetGodAllowances();
        Flow().hasFirstSpoken = false;
        SetPhase(GameStates::ShowKestruneLetter);
        Voice().MakeEveryoneHear();
    }

    SoundType MorningSound() const {
        // Counts only those killed in the night, not kicks or absences: 0 gives the quiet sound, 1
        // or 2 the usual one, 3 or more the one for an eventful night.
        const std::size_t dead = data.dayAnnouncementData.lastNightKilledIds.size();
        if (dead == 0) return SoundType::WeDoNotHaveAnyDeadsLastNight;
        return dead <= 2 ? SoundType::AnnounceNightDeads : SoundType::LotsOfThingsHappenedInTheLastNight;
    }

    // Returns those who died of staying away and of nothing else.
    Seats PutTheDeadOut() {
        // Works on a copy. With absent seats {2, 5} and 5 also killed, 5 is put out in the first
        // loop and struck off, and {2} is returned. Both are marked as announced, because the last
        // loop goes over the payload's full list.
        Seats deadOfflines = data.deadOfflines;
        for (const Seats* dead :
             {&data.dayAnnouncementData.godKickPlayerIds, &data.dayAnnouncementData.lastNightKilledIds}) {
            for (const int seat : *dead) {
                Players().AddSpectator(seat);
                RemoveFirst(deadOfflines, seat);
            }
        }
        for (const int seat : deadOfflines) {
            ForbidRevival(seat);
            Players().AddSpectator(seat);
        }
        for (const int seat : data.deadOfflines) Players().offlineModelList.SetAnnouncedDead(seat);
        return deadOfflines;
    }

    int Revive() {
        ThessamarInfo& thessamar = gameModel.thessamarInfo;
        if (!thessamar.isAbilityUsed || thessamar.targetPlayerId == nobody) return nobody;
        // Taking the seat out while reading it makes the revival happen once; a later morning
        // finds nobody and returns early. isAbilityUsed stays set.
        const int seat = std::exchange(thessamar.targetPlayerId, nobody);
        Players().Revive(seat);
        Log::Info("$0 revivedID {0}", seat);
        return seat;
    }

    void AskForGodRating() {
        constexpr int lastRatingSeat = 9;
        // A player kicked this morning rates that kick and is not asked for the overall score. He
        // is passed as Me() + 1, so seat 0 goes in as 1.
        if (Contains(data.dayAnnouncementData.godKickPlayerIds, Me())) {
            Screen().ShowEndOfNightKickNotice();
            Screen().StartGodRating("GodActScore", "اخراج", Me() + 1);
        } else if (Players().GetGodId() != nobody && !Players().hasSentGodScore && Me() <= lastRatingSeat) {
            Screen().StartGodRating("GodOverallScore", "", 0);
            // The overall score is asked for once; later mornings skip a player who has been
            // asked.
            Players().hasSentGodScore = true;
        }
    }

    void OnTold() {
        QuillardStatus& quillard = gameModel.quillardStatus;
        // Looked up before nightActionsData is cleared below, since the chosen seat comes from it.
        const RoleActionsData* inquiry = FirstAction(Players().nightActionsData, RoleList::Quillard);
        // The exchange stands first, so the success is used up even if no inquiry is found, and it
        // cannot be announced again on another morning.
        if (std::exchange(quillard.isSuccess, false) && inquiry) {
            quillard.exposedDezaz = inquiry->selectedId;
            Port().AnnounceQuillardSelectedDezaz(inquiry->selectedId);
        }
        Players().nightActionsData.clear();
        // Kicks that have been carried out leave the list; a seat that is still in the game stays
        // on it.
        std::erase_if(Players().godKickPlayerIds, [this](int seat) { return !Players().IsPlayerInGame(seat); });
        Players().lastExitPlayerId = nobody;
        Finish();
    }
};

class AnnounceKestruneLetterCommand final : public ScriptCommand<AnnounceKestruneLetterCommandData> {
public:
    using ScriptCommand::ScriptCommand;

    void Execute() override {
        // The phase moves on before the check below, so a morning without a letter enters it too.
        SetMorningPhase();
        // A missing message and an empty one are treated alike: no port is called, so the command
        // must finish itself.
        if (!data.message || data.message->empty()) return Finish();
        Port().AnnounceKestruneLetter(data, Finisher(), !Rules().DoesAllPlayersKnowAboutKestruneDeath(),
                                      Players().GetSpecificRoleServerId(RoleList::Kestrune));
    }
};

}  // namespace

void AttachMorningCommands(CommandClasses& classes) {
    classes.Attach<EndOfTheNightCommand, DayAnnouncementCommand, AnnounceKestruneLetterCommand>();
}

}  // namespace dezaz::classic
