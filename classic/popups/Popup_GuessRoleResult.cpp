/*
 * Shows a yes-or-no outcome with a matching narrator image and message, then dismisses itself. The
 * two Setup overloads differ in what they put beside the narrator, and both end in Show.
 */
#include "classic/popups/Popup_GuessRoleResult.h"

#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/popups/PopupsStaticTexts.h"
#include "classic/popups/PublicRolePresenter.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(Popup_GuessRoleResult, Base(foundation::BasePopup), parent, rolePresenter, text, narrator, successExpression,
        failureExpression)

void Popup_GuessRoleResult::Setup(bool isSuccess) {
    // An inquiry's answer has no board or role to present, so both places are switched off.
    parent->SetActive(false);
    rolePresenter->SetActive(false);
    Show(isSuccess, isSuccess ? PopupsStaticTexts::InquiryWasPositive : PopupsStaticTexts::InquiryWasNegative, 3);
}

void Popup_GuessRoleResult::Setup(bool isSuccess, const PlayerInfoPresenterController& boards, int playerId,
                                  RoleList role, Sprite plate) {
    using namespace PopupsStaticTexts;
    // The board shown is a copy placed under parent.
    boards.MakeCopy(playerId, parent.Get());
    rolePresenter->Setup(role, std::move(plate));
    // The wording depends on whether the board belongs to the local player. Guesses stay for 5
    // seconds, inquiry answers for 3.
    if (playerId == boards.GetMyId()) return Show(isSuccess, isSuccess ? GuessRoleSuccessByYou : GuessRoleFailByYou, 5);
    Show(isSuccess, isSuccess ? GuessRoleSuccessByOthers : GuessRoleFailByOthers, 5);
}

void Popup_GuessRoleResult::Show(bool isSuccess, std::string message, float showTime) {
    narrator->SetSprite(isSuccess ? successExpression : failureExpression);
    text->SetText(std::move(message));
    RunAfter(showTime, [this] { Dismiss(); });
}

}  // namespace dezaz::classic
