/*
 * Asks for a yes or no before one of the game master's actions is sent. Setup looks up the wording
 * and icon for the action, stores the action with its current target, and fills in the view. A yes
 * then sends exactly the stored pair through the strategy, so Setup must run before the buttons
 * are of use.
 */
#include "classic/gamemaster/Popup_Approval.h"

#include <algorithm>

#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/gamemaster/GameplayStaticTexts.h"
#include "classic/model/GameModel.h"
#include "classic/ui/PresenterUtilities.h"
#include "classic/views/CardConfigs.h"
#include "classic/views/InGameStaticConfigs.h"
#include "engine/base/Lists.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

namespace {

struct Approval {
    GodAction action;
    const char* title;
    const char* question;
    // A pointer to a member, because the sprites belong to a config object that is known only at
    // run time. Setup applies it to that object: InstantKick, for example, reads godKick from it.
    Sprite InGameStaticConfigs::* icon;
};

// Each action that an ApprovalService is registered for needs a row here. SpeakPermission has
// none, since it is sent without asking, and would fail the Expect in Setup.
constexpr Approval approvals[] = {
    {GodAction::PublicWarning, "اخطار عمومی", GameplayStaticTexts::warningPublicText, &InGameStaticConfigs::godWarn},
    {GodAction::PrivateWarning, "اخطار خصوصی", GameplayStaticTexts::warningPrivateText, &InGameStaticConfigs::godWarn},
    {GodAction::MutePlayer, "گرفتن حق صحبت", GameplayStaticTexts::silentPlayerText, &InGameStaticConfigs::godSilence},
    {GodAction::SkipSpeakTurn, "رد کردن نوبت", GameplayStaticTexts::skipPlayerText, &InGameStaticConfigs::godSkip},
    {GodAction::InstantKick, "اخراج فوری", GameplayStaticTexts::kickInstantText, &InGameStaticConfigs::godKick},
    {GodAction::EndOfNightKick, "اخراج در صبح", GameplayStaticTexts::kickEndOfNightText, &InGameStaticConfigs::godKick},
    {GodAction::VotePermission, "گرفتن حق رأی", GameplayStaticTexts::votePermissionText,
     &InGameStaticConfigs::godBanVoting},
};

}  // namespace

REFLECT(Popup_Approval, Base(data::PatientPopup), title, text, icon, target, Operation(OnYesPressed),
        Operation(OnNoPressed))

void Popup_Approval::Setup(GameModel& gameModel, GodAction action) {
    const Approval* approval = std::ranges::find(approvals, action, &Approval::action);
    Expect(approval != std::end(approvals), "The game master's action {} needs no approval", action);
    gameModel_ = &gameModel;
    action_ = action;
    // Read once and kept, so that a later change of target cannot redirect the answer away from
    // the seat named in the question.
    targetId = gameModel.playerController.GetGodTargetId();
    const RoleList role = gameModel.playerController.GetRoleType(targetId);

    title->SetText(approval->title);
    text->SetText(Format(approval->question, PresenterUtility::SeatNumber(targetId),
                         PresenterUtility::TranslateRoleToPersian(role)));
    icon->SetSprite((*gameModel.Config().inGameStaticConfigs).*approval->icon);
    const auto* card =
        FindIf(gameModel.Config().roleCardsConfig->roles, [role](const RoleCard& other) { return other.role == role; });
    // A role without a card leaves the picture as it was.
    if (card) target->SetSprite(Sprite(card->frontImage));
}

void Popup_Approval::OnYesPressed() {
    // The order matters: TakeAnswer has to accept the tap before anything is sent, so a refused
    // tap sends nothing. The model is tested again because time has passed since Setup.
    if (TakeAnswer() && gameModel_) gameModel_->Strategy().HandleSendingGodAction(action_, targetId);
}

}  // namespace dezaz::classic
