/*
 * Opens the profile popup at once, fetches the profile, and then either fills the popup or closes
 * it with a toast. The popup's actions are set after it has been filled. A friend request runs
 * apart from the popup and reports by toast, even if the popup has been closed by then.
 */
#include "match/panels/player/InGameProfilePresenter.h"

#include "classic/xp/IXpSystemActivationService.h"
#include "engine/templates/Instantiate.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/assets/SharedAssets.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/MatchScene.h"
#include "match/panels/dialogs/ToastViewManager.h"
#include "match/panels/player/AddFriendRequester.h"
#include "match/panels/player/InGameProfileView.h"
#include "match/panels/player/ProfileRequesters.h"

namespace dezaz::match {

using foundation::ServiceLocator;

Task<> InGameProfilePresenter::Present(int playerLogicalId) {
    const Ref<InGameProfileView> view = Instantiate<InGameProfileView>(scene.PopupLayer());
    // Registered before the wait, so that the popup can be cleaned up while the profile is still
    // on its way.
    scene.Ui().RegisterViewToGetClean(GameplayState::InGameReportState, view);
    view->OpenPopup();
    const auto profile =
        co_await ServiceLocator::Find<PlayerProfileGetterRequestService>().SendRequest(ServerIdOf(playerLogicalId));
    // The popup may have gone while the request ran. Then neither the profile nor an error toast
    // is wanted.
    if (!view || view->IsClosing()) co_return;
    if (!profile) {
        view->ClosePopup();
        co_return scene.Get<ToastViewManager>().Show("دریافت پروفایل با خطا همراه شد", 2);
    }
    view->ShowProfile(*profile, scene.Assets<AvatarIconAssetContainer>().GetAsset(profile->AvatarId).icon);
    view->SetMaturityPresentationActivation(ServiceLocator::Find<classic::IXpSystemActivationService>().IsActive());
    // The id is captured by value, because the button is pressed after this coroutine and its
    // parameters are gone.
    view->onSendFriendRequest = Bind(this, [=, this] { SendFriendRequest(playerLogicalId); });
    view->onVelkorIdCopied = Bind(this, [this] { scene.Get<ToastViewManager>().Show("شناسه کاربری کپی شد", 1.5f); });
}

Task<> InGameProfilePresenter::SendFriendRequest(int playerLogicalId) {
    const bool isSent =
        co_await ServiceLocator::Find<AddFriendRequesterService>().SendRequest(ServerIdOf(playerLogicalId));
    // The outcome covers the sending only; whether the other player accepts is not known here.
    scene.Get<ToastViewManager>().Show(isSent ? "درخواست دوستی شما ارسال شد" : "درخواست دوستی شما با خطا همراه شد", 3);
}

std::string InGameProfilePresenter::ServerIdOf(int playerLogicalId) const {
    // The rest of the match knows a player by his logical id, but the server requests need this
    // one as text.
    return ToText(scene.Get<Seats>().AttributesOf(playerLogicalId).ServerId);
}

}  // namespace dezaz::match
