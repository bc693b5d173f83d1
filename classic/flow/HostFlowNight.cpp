/*
 * Leads the host through the night and into the morning announcement. HandleNight decides whether
 * a night takes place, CheckEndOfThePartsNight moves from one part to the next by
 * players.nightModel.nightStateType, and EndOfTheNight turns the collected actions into results.
 * Choices made meanwhile pass through UpdateNightActionSelection, which accepts them only during a
 * night step.
 */
#include "classic/flow/HostFlow.h"

#include "classic/commands/CommandChecker.h"
#include "classic/commands/Payloads.h"
#include "engine/base/Log.h"

namespace dezaz::classic {

void HostFlow::HandleNight(bool resetLastMoveEffects) {
    constexpr std::size_t fewestForANight = 4;
    // With three playing seats the game goes to the end check, while four are enough for a night.
    if (players.GetPlayingIds().size() < fewestForANight) return CheckEndGame(/*isNight=*/true);
    Send(HandleNightCommandData{.inGamePlayerIds = players.GetInGamePlayerIds(),
                                .maxNightActionCount = players.GetNightActivePlayerCount(),
                                .resetSpecialData = resetLastMoveEffects,
                                .exitedPlayers = {players.lastExitPlayerId},
                                .longAbsent = players.GetLongAbsent()});
}

void HostFlow::WaitForFirstPartOfNightActions() {
    Send(
        WaitForFirstPartOfTheNightActionsCommandData{.inGamePlayerIds = players.GetInGamePlayerIds(), .utcNow = Now()});
}

void HostFlow::WaitForSecondPartOfNightActions() {
    Send(WaitForSecondPartOfTheNightActionsCommandData{
        .inGamePlayerIds = players.GetInGamePlayerIds(),
        .utcNow = Now(),
        .magicianSelectedId = rules.GetMagicianSelectedIdForSecondPartOfTheNight()});
}

void HostFlow::HandleTavroskNight() {
    // Copied before the new member is added, because the command needs both states. If the list
    // was {3} and seat 6 is now selected, awakenedList holds {3}, while tavroskList is read again
    // after the addition.
    Seats awakened = players.GetTavroskList();
    players.AddTavroskItem(rules.GetTavroskSelectedId());
    Send(HandleTavroskNightCommandData{.tavroskList = players.GetTavroskList(), .awakenedList = std::move(awakened)});
}

void HostFlow::WaitForThirdPartOfNightActions() {
    Send(WaitForThirdPartOfTheNightActionsCommandData{.inGamePlayerIds = players.GetInGamePlayerIds(),
                                                      .utcNow = Now(),
                                                      .tavroskSelectedList = players.GetTavroskList()});
}

void HostFlow::UpdateNightActionSelection(const RoleActionsData& roleActionsData) {
    // A choice that arrives after the night steps have passed is dropped silently, so it cannot
    // alter a later step.
    if (!IsMatchAt<WaitForIntroNightActionCommandData, WaitForFirstPartOfTheNightActionsCommandData,
                   WaitForSecondPartOfTheNightActionsCommandData, HandleTavroskNightCommandData,
                   WaitForThirdPartOfTheNightActionsCommandData>())
        return;
    // Sends the stored start of the running wait and not Now(), so that an update does not restart
    // the clock.
    Send(UpdateNightActionSelectionCommandData{.roleActionsData = roleActionsData, .startTime = waitForStartTime});
}

// For a new host whose last command was somebody's night choice, which does not tell the part of the night.
void HostFlow::CheckGameStateForUpdateNightAction() {
    // The introduction night runs in the day's phase.
    if (gameModel.Checker().GetCurrentGameState() == GameStates::DaySpeaking) return EndOfTheIntroNight();
    // Outside the introduction night the stored part of the night is enough to find the next step.
    CheckEndOfThePartsNight();
}

// The first part leads to the second, the second to the tavrosk step, that one to the third part,
// and the third to the results. A new value of NightStateType needs its own case, since there is
// no default to carry the night on.
void HostFlow::CheckEndOfThePartsNight() {
    switch (players.nightModel.nightStateType) {
        case NightStateType::FirstPartOfTheNight: return WaitForSecondPartOfNightActions();
        case NightStateType::SecondPartOfTheNight: return HandleTavroskNight();
        case NightStateType::IntroTavroskNight: return WaitForThirdPartOfNightActions();
        case NightStateType::ThirdPartOfTheNight: return EndOfTheNight();
    }
}

void HostFlow::EndOfTheNight() {
    Log::Info("Ending the Night");
    const NightActions& actions = players.nightActionsData;
    // The results come first because the day announcement is generated from them. The struct is
    // filled step by step for that reason and moved out only when complete.
    EndOfTheNightCommandData night = {.nightResults = rules.HandleNightCalculations(actions)};
    night.dayAnnouncementData = rules.GenerateDayAnnouncemntData(night.nightResults, actions);
    night.cursedId = rules.GetMurrovaneTargetId(actions);
    night.rolesData = rules.GetRoleDataUpdates();
    Send(std::move(night));
}

void HostFlow::HandleDayAnnouncement() {
    // A new day begins with no one having spoken. The speakers come from the stored whoCanSpeak
    // list, adjusted by UpdateRemainSpeakersIfGodExists.
    hasFirstSpoken = false;
    Send(DayAnnouncementCommandData{.dayAnnouncementData = gameModel.dayAnnouncementData,
                                    .deadOfflines = players.offlineModelList.GetOfflineDead(),
                                    .remianSpeakers = UpdateRemainSpeakersIfGodExists(whoCanSpeak)});
}

}  // namespace dezaz::classic
