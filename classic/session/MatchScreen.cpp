/*
 * Creates the match screen and joins it to a model. The model reaches the screen by two routes:
 * the three ports, and a hooks object that forwards each call to the boards, the god panel or the
 * common port. In the other direction, a target chosen on the boards goes straight to the god
 * panel. GamePlayManager takes the presence of ports as the sign that the screen is open.
 */
#include "classic/session/MatchScreen.h"

#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/flow/CommandFlow.h"
#include "classic/gamemaster/GodActionNotices.h"
#include "classic/gamemaster/GodTools.h"
#include "classic/gamemaster/MainGodPanelPresenter.h"
#include "classic/gamemaster/Popup_GodActNotice.h"
#include "classic/model/GameModel.h"
#include "classic/ports/MatchScreenHooks.h"
#include "classic/ports/UIAbilityUsePort.h"
#include "classic/ports/UICommonPort.h"
#include "classic/ports/UIPlayerSelectionPort.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/account/UserAccountManager.h"

namespace dezaz::classic {
namespace {

class ShownScreenHooks final : public MatchScreenHooks {
public:
    explicit ShownScreenHooks(MainGamePresenterManager& screen) : screen_(&screen) {}

    void ShowWatcherCount(int count) override {
        screen_->Model().GetCommonPort().UpdateTheNumberOfSpectatorsInUI(count);
    }

    void SetBoardRole(int seat, RoleList role) override {
        PlayerInfoPresenterController& boards = screen_->Boards();
        // The side shown depends on the viewer's own role. If his own seat is being set, the
        // boards may still hold his former role, so the new one is used. With my id 2, a call for
        // seat 2 compares the role with itself, and a call for seat 5 compares it with what the
        // boards hold for seat 2.
        const RoleList myRole = seat == boards.GetMyId() ? role : boards.GetRoleList(boards.GetMyId());
        if (PlayerInfoPresenter* board = boards.GetPlayerPresenter(seat))
            board->SetupPublicRole(role, boards.ShowAsSpecificSide(role, myRole), /*showHats=*/false);
    }

    void SetGodScoreVisible(bool visible) override { screen_->updateGodScore->SetActive(visible); }

    void RefreshWallet() override {
        // An offline match has no channel, and so makes no profile request.
        if (!screen_->Model().matchChannel) return;
        foundation::ServiceLocator::Find<server::UserAccountManager>().GetThisUserProfile({}, {});
    }

    void ShowTableToGod(int) override { screen_->Boards().ShowTableToGod(); }

    void RefreshGodPresenter() override {
        PlayerController& players = screen_->Model().playerController;
        // Only the god's own client redraws the panel; for the other players the call does
        // nothing.
        if (players.myId == players.GetGodId())
            screen_->godPanelPresenter->ShowTarget(screen_->Boards(), players.GetGodTargetId(),
                                                   screen_->Model().Flow().currentSpeakerId);
    }

    void ResetHoldToChallenge() override { screen_->godPanelPresenter->ResetHoldButton(); }
    void HandleGodAction(const GodActionData& action) override { ShowGodAction(*screen_, action); }
    void ShowEndOfNightKickNotice() override { Popup_GodActNotice::Show(GodNotice::KickEndOfNight); }

    void StartGodRating(std::string_view act, std::string_view actName, int target) override {
        // The act must spell a value of Rate, because the parsed result is unwrapped with value().
        // The name is copied into a string, so the caller's view need not outlive this call.
        RateGod(ParseEnum<social::Identifiers::Rate>(act).value(), {std::string(actName), target});
    }

    void MarkGodTarget(int seat, bool isMarked) override {
        // The selection is reset in every case, also when the mark is being taken away or the seat
        // has no board.
        screen_->Boards().GodResetSelect();
        if (PlayerInfoPresenter* board = screen_->Boards().GetPlayerPresenter(seat))
            board->SetGodTargetActive(isMarked);
    }

    void CloseClosablePopups() override { screen_->CloseAllClosablePopup(); }

private:
    Ref<MainGamePresenterManager> screen_;
};

}  // namespace

MainGamePresenterManager& OpenMatchScreen(const Template& screenTemplate, ParentObject parent, GameModel& model) {
    auto& screen = *Instantiate<MainGamePresenterManager>(screenTemplate, parent);
    // The screen gets its model first, since the handler below and the hooks both read it back
    // through screen.Model().
    screen.Setup(model);
    screen.Boards().godTargetChosen.Connect(&screen, [&screen](int seat) {
        screen.godPanelPresenter->ShowTarget(screen.Boards(), seat, screen.Model().Flow().currentSpeakerId);
    });
    model.SetPorts(std::make_shared<UICommonPort>(screen), std::make_shared<UIPlayerSelectionPort>(screen),
                   std::make_shared<UIAbilityUsePort>(screen));
    model.screen = std::make_shared<ShownScreenHooks>(screen);
    // Comes last, when the ports and hooks that show the model are in place.
    model.Strategy().SetTimerCallback();
    return screen;
}

}  // namespace dezaz::classic
