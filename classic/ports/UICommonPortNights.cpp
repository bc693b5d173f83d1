// Nights and mornings.

#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/model/GameModel.h"
#include "classic/ports/UICommonPort.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/PresenterUtilities.h"
#include "classic/views/ModeratorTextConfig.h"

namespace dezaz::classic {

// Resets the table for the night first, then lets sounds, exits and StartNight follow one another
// through continuations.
void UICommonPort::HandleNight(const HandleNightCommandData& data, const NightOpening& opening, Action activeDezazVoice,
                               Action onComplete) {
    // Touches the button only for dead players; for the living it stays as it was.
    if (!opening.amIAlive) ActivateKillRequestButton(opening.validToQuitFromMatch);
    Boards().SetAllPlayerDim();
    Boards().SetPublicRole(opening.roles, /*isIntro=*/false);
    UpdateModerator(Texts().startingNight);
    PresenterUtility::IsDezaz(opening.roleType) ? PlayMusic(SoundType::DezazNightBGM, 0.4f)
                                                : PlayMusic(SoundType::CityNightBGM, 0.2f);
    Screen().CheckLastMoveCardsRemainsOnTable();
    // expired is a marker value and not a seat: it tells that the silence is over and its mark has
    // to go.
    if (opening.silencedId == expired) Boards().SetSilencePlayerActive(expired, false);
    Boards().SetPlayerSelectionActive(false, /*setSelectorOff=*/true);
    Boards().HideVoteNumbers();
    Boards().SetHatsActive(true);
    Boards().SetBombActive(nobody, false);
    if (data.resetSpecialData) Screen().SetAllLastMoveFeaturesDeactive();

    // Copies the role, the life state and the day number, because this runs after HandleNight has
    // returned and its reference parameters may be gone.
    const auto startNight = [=, this, role = opening.roleType, amIAlive = opening.amIAlive, day = data.dayNumber] {
        StartNight(role, amIAlive, day, onComplete);
    };
    PlaySounds(opening.soundTypes);
    // Must come after PlaySounds, whose last sound it waits for. The players who left during the
    // day are shown as day exits before the night itself starts.
    AfterLastSound([=, this, exited = data.exitedPlayers] {
        Call(activeDezazVoice);
        SetDeadPlayers(exited, ExitCause::Day, startNight);
    });
}

void UICommonPort::StartNight(RoleList roleType, bool amIAlive, int dayNumber, Action onComplete) {
    // Only living players with a dezaz role get the wake-up sound and the mic display. The others
    // go through the same delay, so the night advances at the same pace for them.
    const bool amIAwake = amIAlive && PresenterUtility::IsDezaz(roleType);
    if (amIAwake) PlaySound(PresenterUtility::GetRoleWakeupType(roleType));
    ShowTimeOfDay(/*isNight=*/true, dayNumber);
    Boards().SetInDefencePlayers(false);
    if (amIAwake) Screen().SetOnlyMicActive(true);
    DelayAndStopTimer(Timers().BeforeNightActionDelay(), std::move(onComplete));
}

void UICommonPort::HandleTavroskNight(int myId, const Seats& tavroskList, bool amIAlive, bool shouldShowPopup,
                                      Action activateVoiceAction, Action doneAction, float time) {
    // Dead players and those not on the list skip the scene, but doneAction still has to run or
    // the caller's chain would stop here.
    if (!amIAlive || !Contains(tavroskList, myId)) return Call(doneAction);
    Delay(time, [=, this] {
        Boards().SetAllPlayerDim();
        // Everybody was dimmed just before, so only the listed seats stand out. Swapping the two
        // calls would dim them again.
        Boards().SetPlayerDim(tavroskList, false);
        // The fallback list can be empty, since the check above has proved that tavroskList
        // contains at least myId.
        SetTavroskGlow(true, tavroskList, {});
        UpdateModerator({});
        if (shouldShowPopup) Screen().OpenTavroskAwakeningPopup();
        Call(activateVoiceAction);
        Call(doneAction);
    });
}

void UICommonPort::SetTavroskGlow(bool isActive, const Seats& tavroskList, const Seats& allPlayers) {
    // With tavroskList {2, 5} only those two seats are scaled; with an empty one, each seat in
    // allPlayers is.
    for (const int id : tavroskList.empty() ? allPlayers : tavroskList) Boards().SetScaleBig(isActive, id);
}

void UICommonPort::WaitForThirdPartOfTheNightActions() {
    Screen().SetOnlyMicActive(false);
}

void UICommonPort::EndOfTheNight(std::optional<AbilityUse>, bool, bool, int cursedId, const Seats&, Action onComplete) {
    UpdateModerator(Texts().endOfTheNight);
    Boards().SetAllPlayerDim();
    Screen().SetOnlyMicActive(false);
    Boards().SetPlayerSelectionActive(false, /*setSelectorOff=*/true);
    PlaySounds({SoundType::GameStagesEndOfTheNight});
    if (AmIGod()) Screen().SetWizardCurseOnThePlayer(cursedId);
    // The wait is as long as the last sound, so it has to be measured after PlaySounds has been
    // called.
    DelayAndStopTimer(LastSoundLength(), std::move(onComplete));
}

// Gathers the news into a NewDay, opens the day, and tells the night's events only once the deaths
// have been shown.
void UICommonPort::DayAnnouncement(const MorningNews& news, Action doneAction) {
    NewDay day = {.dayNumber = news.dayNumber,
                  .amIDead = news.amIDead,
                  .moderatorMessage = Texts().dayAnnouncement,
                  .deadIds = news.lastNightKilledIds,
                  .revivedId = news.revivedId,
                  .slaughteredIds = news.slaughteredIds};
    // Offline deaths join those of the night, so {2, 5} and {7} are told together as {2, 5, 7}
    // with the same cause.
    day.deadIds.insert(day.deadIds.end(), news.deadOfflines.begin(), news.deadOfflines.end());
    PlaySounds(news.soundTypes);
    // The finding is looked up when the day has opened, not when the news arrives. A finding is
    // announced first and the events follow it, without the farewell music.
    StartNewDay(day, [=, this] {
        const int found = QuillardFinding();
        if (found == nobody) return TellNightEvents(news, /*withFarewell=*/true, doneAction);
        AnnounceQuillardRevealedPlayer(found, [=, this] { TellNightEvents(news, /*withFarewell=*/false, doneAction); });
    });
}

int UICommonPort::QuillardFinding() const {
    const QuillardStatus& status = Model().quillardStatus;
    const RoleActionsData* inquiry = FindIf(Model().playerController.nightActionsData,
                                            [](const auto& action) { return action.role == RoleList::Quillard; });
    // Needs both a recorded Quillard action and a sign of success. With an action on seat 4 the
    // result is 4 if isSuccess is set or exposedDezaz holds a seat; otherwise it is nobody.
    return inquiry && (status.isSuccess || status.exposedDezaz != nobody) ? inquiry->selectedId : nobody;
}

void UICommonPort::TellNightEvents(const MorningNews& news, bool withFarewell, Action doneAction) {
    Screen().AnnounceNightEvents(news, nobody, /*hasGun=*/Model().playerController.gunCId == GetMyId());
    Delay(Timers().AfterDayAnnouncementDelay(), [=, this] {
        // Without a killed murrovane the step ends here. Otherwise the overlay takes over
        // doneAction, and the role is revealed while the text is up.
        if (!news.isKilledMurrovane) return Call(doneAction);
        UpdateTextOverlay(About("شماره {0} جادوگر بود", news.murrovaneId), doneAction);
        Boards().ShowRolePublic(news.murrovaneId);
        if (withFarewell) PlayMusic(SoundType::GodbyeMurrovane, 0.2f);
    });
}

// Puts away what belongs to the night, switches to daytime, then tells the revival before the
// deaths.
void UICommonPort::StartNewDay(const NewDay& day, Action onComplete) {
    Boards().SetHatsActive(false);
    Boards().DeactiveFinalshotCard();
    ShowTimeOfDay(/*isNight=*/false, day.dayNumber);
    Boards().SetAllPlayerDim();
    const bool hasGod = Model().playerCount > gameMasterSeat;
    // The first test leaves out a day without a number, which has -1. The control is for players
    // at a table with a god, not for watchers or the god.
    if (day.dayNumber >= 0 && hasGod && !Boards().AmIWatching() && !AmIGod()) Screen().updateGodScore->SetActive(true);
    Delay(Timers().StartNewDayDelays(),
          [=, this] { TellRevival(day.revivedId, [=, this] { TellDeaths(day, onComplete); }); });
}

// Brings the marks of the dead up to date before any revival is shown.
void UICommonPort::TellRevival(int revivedId, Action onComplete) {
    // The one who chose has seen his choice alive since the night, whether or not it came true.
    for (const int id : Boards().GetAlreadyDead()) {
        PlayerInfoPresenter& board = *Boards().GetPlayerPresenter(id);
        // If 3 and 6 are already dead and 6 is revived, 3 is marked dead when it still looks
        // alive, while 6 is left for the revival scene.
        if (id != revivedId && !board.IsDead()) board.SetDead(true, /*showOnTable=*/true);
    }
    if (revivedId == nobody) return Call(onComplete);
    SetRevivedPlayer(revivedId, [=, this] {
        // The list is read again after the revival, so it reflects the state at that moment.
        for (const int id : Boards().GetAlreadyDead()) Boards().GetPlayerPresenter(id)->SetDirectDead();
        Delay(Timers().AnnounceRevivedPlayer(), onComplete);
    });
}

// Tells the slaughtered first and the other deaths second, each call starting the next. The day
// begins only after both.
void UICommonPort::TellDeaths(const NewDay& day, Action onComplete) {
    const auto beginTheDay = [=, this] {
        UpdateModerator(day.moderatorMessage);
        // A sleepless day comes straight from a card step, so its timer is stopped before the next
        // delay starts.
        if (day.isInsomnia) Screen().JustStopTimer(/*isDataSent=*/true);
        // Being dead is not enough: while a player might still be brought back, the button stays
        // off.
        ActivateKillRequestButton(day.amIDead && MayLeave());
        Screen().Delay(GetWriteTime(Timers().StartNewDayDelays()), Guarded(onComplete), day.stopTimer);
    };
    SetDeadPlayers(day.slaughteredIds, ExitCause::Slaughter, [=, this] {
        SetDeadPlayers(day.deadIds, day.isInsomnia ? ExitCause::Day : ExitCause::Night, beginTheDay);
    });
}

}  // namespace dezaz::classic
