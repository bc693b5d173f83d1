/*
 * Turns the server's notices to players into message dialogs. Listen pairs each response type with
 * its text, Tell registers a live handler that draws the number for the text out of the message,
 * and Show builds the dialog. A new notice needs only another Tell line, as long as its number
 * comes from one of the fields Tell knows.
 */
#include "match/gamemaster/GameMasterModeMessagesPresenter.h"

#include "engine/base/Strings.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/Handlers.h"
#include "match/link/contract/GameMasterResponses.h"
#include "match/panels/dialogs/MessageDialogBuilder.h"

namespace dezaz::match {

template <class T>
void GameMasterModeMessagesPresenter::Tell(Handlers& handlers, Notice notice) {
    handlers.IgnoreCatchUp<T>().template Live<T>([this, notice](const T& message) {
        std::int64_t number = 0;
        // Each field is looked for at compile time, so one handler fits all the response types. A
        // MaximumUsage of 2 is shown as 2, a Target of 4 as player 5, and a message with neither
        // gives 0. If both were present, Target would win.
        if constexpr (requires { message.MaximumUsage; }) number = message.MaximumUsage;
        // Widened before adding, so that the largest int cannot overflow.
        if constexpr (requires { message.Target; }) number = std::int64_t{message.Target} + 1;
        Show(notice, number);
    });
}

void GameMasterModeMessagesPresenter::Listen(Handlers& handlers) {
    Tell<GameMasterUsedUpEliminationAbilityResponse>(
        handlers,
        {.message = "شما در روز حداکثر {0} بار میتوانید بازیکنان را اخراج انظباطی کنید", .outlastsPhase = true});
    Tell<GameMasterActionRejectedResponse>(
        handlers, {.message = "شما اکنون نمیتوانید از این قابلیت خود استفاده کنید", .outlastsPhase = true});
    Tell<GameMasterPrivateRevokedVotePermissionResponse>(handlers, {"حق رای شما برای امروز توسط ناظر گرفته شد"});
    Tell<GameMasterPrivateSkippedTurnResponse>(handlers, {"نوبت صحبت شما توسط ناظر رد شد"});
    Tell<GameMasterPrivateWarningResponse>(handlers, {"شما توسط ناظر اخطار دریافت کردید مراقب خطای خود باشید"});
    Tell<GameMasterPublicRevokedVotePermissionResponse>(
        handlers, {"حق رای بازیکن شماره {0} برای امروز توسط ناظر گرفته شد . مراقب خطای خود باشید ."});
    Tell<GameMasterPublicWarningResponse>(handlers,
                                          {"بازیکن شماره {0} توسط ناظر اخطار دریافت کرد. مراقب خطای خود باشید."});
    Tell<GameMasterUsedUpChallengeAbilityResponse>(handlers, {"شما در روز فقط میتوانید {0} بار چالش بگیرید"});
    Tell<GameMasterUsedUpRevokeVotePermissionAbilityResponse>(
        handlers, {"شما در هر روز حداکثر {0} بار میتوانید حق رای بازیکنان را بگیرید"});
    // Designated initializers must follow the order of the fields in Notice.
    Tell<GameMasterPrivateEliminationResponse>(
        handlers, {.message = "شما توسط ناظر از بازی اخراج انضباطی شدید!", .title = "اخراج شدی!", .button = "باشه"});
}

void GameMasterModeMessagesPresenter::Show(const Notice& notice, std::int64_t number) {
    MessageDialogView& dialog = MessageDialogBuilder(scene)
                                    .SetTitle(notice.title)
                                    .SetMessage(Format(notice.message, PersianNumber(number)))
                                    .AddMessageDialogButton({notice.button, ButtonAssetIdentifier::Green})
                                    .SetCanForceClose(true)
                                    .Build();
    // Registered before it is shown, so the dialog is never on screen without its phase knowing of
    // it.
    if (!notice.outlastsPhase) scene.Ui().RegisterViewToGetClean(GameplayState::GameMasterModeMessagesState, &dialog);
    dialog.Show();
}

}  // namespace dezaz::match
