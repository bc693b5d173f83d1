/*
 * Leads from a player's card into a private chat once the server confirms that the two are still
 * friends. OpenPrivateChat raises the loading overlay and asks for the friends list;
 * GoToChatWithFriend then opens the chat at once or navigates to the social page first. The
 * overlay is still up when the chat is opened, and OpenChatOnPage lowers it itself if there is no
 * page to open it on.
 */
#include "social/hub/chat/BtnPrivateChat.h"

#include "data/services/loading/LoadingOverlay.h"
#include "engine/base/Strings.h"
#include "engine/scene/Scene.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/UiSound.h"
#include "foundation/ui/navigation/PagesHolderAndNavigator.h"
#include "foundation/ui/toast/ToastController.h"
#include "meta/menu/NavigationController.h"
#include "social/hub/link/SocialServerManager.h"
#include "social/hub/link/SocialTexts.h"
#include "social/hub/link/SocketIOManager.h"
#include "social/hub/page/SocialPageController.h"
#include "social/hub/tabs/CreateTabComponent.h"

namespace dezaz::social {

namespace {

void OpenChatOnPage(const ChatUser& opponent, const Action& onOpened) {
    auto* page = SocialPageController::Current();
    page ? page->OpenChat(opponent, onOpened) : data::Overlay().StopShowingLoadingOverlay();
}

void GoToChatWithFriend(const ChatUser& opponent, const Action& closeCard) {
    const auto* page = SocialPageController::Current();
    // The card may have been opened from a group's popups, which would lie over the chat.
    if (!page || page->IsFocused())
        return OpenChatOnPage(opponent, [] { foundation::Popups().CloseAllClosablePopup(); });
    // Set before the navigation starts, so that it is in place when the page arrives. It copies
    // both arguments, because the references end with this call.
    foundation::PagesHolderAndNavigator::SetOnNavigatePage([=] { OpenChatOnPage(opponent, closeCard); });
    Scene::Find<meta::NavigationController>()->NavigateToPage(foundation::GamePages::SOCIAL);
}

}  // namespace

void OpenPrivateChat(const BtnPrivateChatDto& dto) {
    if (!SocialSocket().Connected()) return foundation::Toast(connectionFailedText, 5);
    // An id that does not parse as a number becomes 0.
    const ChatUser opponent{ParseInt(dto.PlayerId).value_or(0), dto.OpponnentProfileName, dto.Avatar,
                            dto.OpponnentProfileTheme};
    // The answer comes after this function has returned, so the opponent and the close action are
    // copied out of dto, which is only borrowed.
    const auto onFriends = [opponent, closeCard = dto.CloseProfilePopup](const SocialUsers& friends) {
        if (HasPlayer(friends, opponent.id)) return GoToChatWithFriend(opponent, closeCard);
        data::Overlay().StopShowingLoadingOverlay();
        foundation::Toast("شما دوست نیستید.");
        CreateTabComponent::Rebuild(Identifiers::CreateTab::Friends);
        Call(closeCard);
    };
    foundation::PlayUiSound(data::SoundType::OpenPopup);
    data::Overlay().StartShowingLoadingOverlay();
    SocialServer().GetFriendsFromServer(onFriends,
                                        data::AfterOverlay([] { foundation::Toast(friendCheckFailedText); }));
}

}  // namespace dezaz::social
