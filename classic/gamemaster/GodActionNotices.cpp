/*
 * Shows an act of the game master differently to the one who did it, the one it hit and the rest
 * of the table. ShowGodAction sorts the local player into one of these and returns early for the
 * first two, so the public notices at its end reach bystanders only. ShowToTarget picks what the
 * target sees and also ends his turn or takes his microphone where the act calls for it.
 */
#include "classic/gamemaster/GodActionNotices.h"

#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/flow/HostFlow.h"
#include "classic/gamemaster/GodTools.h"
#include "classic/gamemaster/Popup_GodActNotice.h"
#include "classic/model/GameModel.h"
#include "classic/ports/ICommonPort.h"
#include "classic/ui/MainGamePresenterManager.h"

namespace dezaz::classic {

namespace {

void ShowToTarget(MainGamePresenterManager& screen, GodAction act, bool isSpeaking) {
    GameModel& model = screen.Model();
    switch (act) {
        // The target gets the same notice for both kinds of warning; the difference is in what
        // bystanders see.
        case GodAction::PublicWarning:
        case GodAction::PrivateWarning: return Popup_GodActNotice::Show(GodNotice::WarningPrivate);
        case GodAction::VotePermission: return Popup_GodActNotice::Show(GodNotice::VotePermission);
        case GodAction::MutePlayer:
            // His next turn brings the microphone and its button back.
            static_cast<HostFlow&>(model.Flow()).voice.SetTalkAbilityActive(false);
            screen.SetMuteSpeakerActive(false);
            return Popup_GodActNotice::Show(GodNotice::Muted);
        case GodAction::SkipSpeakTurn:
            // If his turn is already over, there is nothing to skip and no notice appears.
            if (!isSpeaking) return;
            screen.OnSkipVoice();
            return Popup_GodActNotice::Show(GodNotice::Skip);
        case GodAction::InstantKick:
            // A player kicked while speaking has his turn ended first.
            if (isSpeaking) screen.OnSkipVoice();
            model.GetCommonPort().ActivateKillRequestButton(true);
            model.GetCommonPort().DeactiveAllEmote();
            return Popup_GodActNotice::Show(GodNotice::KickInstant);
        // Other acts show the target nothing at this point.
        default: return;
    }
}

}  // namespace

void ShowGodAction(MainGamePresenterManager& screen, const GodActionData& action) {
    PlayerInfoPresenterController& boards = screen.Boards();
    PlayerController& players = screen.Model().playerController;
    const bool isKick = action.act == GodAction::InstantKick;
    // Done before the players are told apart, so the game master's own screen gets it as well.
    if (isKick && players.GetRoleType(action.getter) == RoleList::Murrovane) boards.SetPublicRoleForMurrovane();

    // The game master leaves here, so he gets no notice and is not asked to rate himself. Only a
    // kick touches his selection, which is cleared and then set again from GetGodTargetId.
    if (players.myId == action.sender) {
        if (!isKick) return;
        boards.GodResetSelect();
        return boards.GodSelect(players.GetGodTargetId());
    }
    // First, so that it lies under the notice of what it asks about.
    if (isKick && !boards.AmIWatching()) RateGod(social::Identifiers::Rate::GodActScore, {"اخراج", action.getter + 1});
    if (players.myId == action.getter)
        return ShowToTarget(screen, action.act, screen.Model().Flow().currentSpeakerId == players.myId);
    if (action.act == GodAction::PublicWarning) Popup_GodActNotice::Show(GodNotice::WarningPublic, action.getter);
    if (action.act == GodAction::VotePermission)
        Popup_GodActNotice::Show(GodNotice::VotePermissionPublic, action.getter);
}

}  // namespace dezaz::classic
