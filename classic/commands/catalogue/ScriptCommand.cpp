#include "classic/commands/catalogue/ScriptCommand.h"

#include "server/support/Utility.h"

namespace dezaz::classic {

bool CommandContext::MayLeaveMatch() const {
    return model_.thessamarInfo.isAbilityUsed || model_.thessamarInfo.IsUnavailablePlayer(Me());
}

float CommandContext::SpentSince(DateTime start) {
    return server::Utility::GetSecondDiff(start);
}

void CommandContext::SetMorningPhase() const {
    SetPhase(model_.IsAbleToStartInquiryVote() ? GameStates::InquiryVote : GameStates::DaySpeaking);
}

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

void CommandContext::EndCurse() const {
    model_.murrovaneInfo.ClearCursed();
    model_.murrovaneInfo.ResetMurrovaneCursedList();
    Port().ClearMurrovaneCursed();
}

}  // namespace dezaz::classic
