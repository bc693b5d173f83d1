/*
 * Holds the steps that several commands share, where model, host flow and screen have to change
 * together. Nothing is stored here beyond the reference to the match model, so the effects lie in
 * that model and in the port.
 */
#include "classic/commands/catalogue/ScriptCommand.h"

#include "server/support/Utility.h"

namespace dezaz::classic {

bool CommandContext::MayLeaveMatch() const {
    return model_.thessamarInfo.isAbilityUsed || model_.thessamarInfo.IsUnavailablePlayer(Me());
}

float CommandContext::SpentSince(DateTime start) {
    return server::Utility::GetSecondDiff(start);
}

// What the screen may read and send. The getters look the values up when called, so the screen
// sees later changes too; requests go to the strategy or the host flow.
PlayerActions CommandContext::ActionsOfPlayer() const {
    using Strategy = OnlineGamePlayStrategy;
    Strategy* strategy = &model_.Strategy();
    return {.getSpectatorsRole = [&players = Players()] { return players.spectatorRoles; },
            .getLastInquiryDate = [&players = Players()] { return players.lastInquiryDate; },
            .reactCallback = Bind(strategy, &Strategy::SendReact),
            .shotGunCarrier = Bind(strategy, &Strategy::RequestGunCarrierAbility),
            .requestChallenge = Bind(strategy, &Strategy::RequestChallenge),
            .acceptChallenge = Bind(strategy, &Strategy::AcceptChallenge),
            .sendEmote = Bind(strategy, &Strategy::SendEmote),
            .sendKillRequest = Bind(&Flow(), &HostFlow::SendKillRequest),
            .spectatorExitGame = Bind(&Flow(), &HostFlow::ExitSpectatorFromGamePlay)};
}

// A morning without enough for an inquiry vote goes straight to speaking.
void CommandContext::SetMorningPhase() const {
    SetPhase(model_.IsAbleToStartInquiryVote() ? GameStates::InquiryVote : GameStates::DaySpeaking);
}

// Resets the expected command before closing the choice, so a late timeout is not taken for the
// step that has just ended.
void CommandContext::EndWait() const {
    ExpectUntilTimeout(OpCode::Default);
    Flow().CloseChoice();
}

void CommandContext::CloseGodPanel() const {
    if (AmIGod()) model_.GetPlayerSelectionPort().ChangeGodPanelState(GodState::Deactive);
}

void CommandContext::ExposeMurrovane(int seat) const {
    Players().AddToExposedRolePlayers(seat);
    model_.murrovaneInfo.hasMurrovaneBeenExposed = true;
}

// Clears the curse in the model and on the screen, which would otherwise disagree.
void CommandContext::EndCurse() const {
    model_.murrovaneInfo.ClearCursed();
    model_.murrovaneInfo.ResetMurrovaneCursedList();
    Port().ClearMurrovaneCursed();
}

void CommandContext::EndCardEffects() const {
    Cards().ResetSpecialData();
    Port().ResetSpecialData();
}

}  // namespace dezaz::classic
