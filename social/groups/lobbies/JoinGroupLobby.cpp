#include "social/groups/lobbies/JoinGroupLobby.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/friendly/FriendlyMatchJoinFlowHandlerService.h"
#include "meta/friendly/Popup_Lobby.h"
#include "social/groups/api/GroupLobby.h"
#include "social/groups/api/GroupStaticTexts.h"

namespace dezaz::social {

namespace {

void OpenLobby(const GroupLobby& lobby) {
    using namespace data;
    Field<LastFriendlyLobbyID>().SetValue(ToText(lobby.id));
    Field<LastFriendlyLobbyOwner>().SetValue(ToText(lobby.owner.id));
    Field<LastFriendlyLobbyOwnerName>().SetValue(lobby.owner.profileName);
    Field<LastFriendlyMatchOwnerAvatar>().SetValue(lobby.owner.avatarId);
    if (auto* popup = foundation::Popups().OpenPopup<meta::Popup_Lobby>()) popup->Setup(meta::SetupLobby::Group);
}

}  // namespace

void JoinGroupLobby(const GroupLobby& lobby) {
    const auto join = [lobby] {
        data::Overlay().StartShowingLoadingOverlay();
        foundation::ServiceLocator::Find<meta::FriendlyMatchJoinFlowHandlerService>().TryJoinALobby(
            meta::SetupLobby::Group, lobby.id, data::AfterOverlay([lobby] { OpenLobby(lobby); }), data::AfterOverlay());
    };
    if (!lobby.shared) return join();
    using namespace GroupStaticTexts;
    data::OpenBlockingMessagePopup().Setup("", FriendlyMatchIsDangiDongi, OkeOke, Close, join, [] {});
}

}  // namespace dezaz::social
