/*
 * Shows the open group's lobbies in a popup and lets the player create a new one. When the list
 * component starts, it raises the loading overlay, asks the server for the lobbies and fills the
 * rows or shows the failed state. The two button services are registered by button identifier: one
 * opens the popup, the other dismisses it and starts the join flow with the player as owner.
 */
#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/matchentry/MatchJoinFlowHandlerService.h"
#include "social/groups/GroupBtnComponent.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/OpenGroup.h"
#include "social/groups/lobbies/GroupMatchRowItem.h"
#include "social/hub/popups/SocialBasePopup.h"

namespace dezaz::social {

namespace {

// Adds no behaviour; its type is what the button service opens and what GetPopup looks for.
class Popup_GroupMatch final : public SocialBasePopup {};
REFLECT(Popup_GroupMatch, Base(SocialBasePopup))

// Lists the lobbies of the open group.
class SetupGroupMatchComponent final : public Component {
public:
    // Runs on start and is also exposed as an operation, so the list can be loaded again. Both
    // callbacks are wrapped in AfterOverlay to pair with the overlay raised here, whichever way
    // the request ends.
    void Execute() {
        data::Overlay().StartShowingLoadingOverlay();
        GroupServer().GetLobbies(
            OpenGroupId(),
            data::AfterOverlay<const std::vector<GroupLobby>&>(Bind(this, &SetupGroupMatchComponent::ShowLobbies)),
            data::AfterOverlay(Bind(this, [this] { state->ShowFailed(); })));
    }

    Ref<LoadStateView> state;
    Ref<RecyclingListView> lobbies;

private:
    void OnStart() override { Execute(); }

    void ShowLobbies(const std::vector<GroupLobby>& found) {
        // The count is passed even when it is 0, so the state view can tell an empty list from a
        // filled one.
        state->ShowLoaded(found.size());
        // Every row is set up as joinable, because GetLobbies supplies no status of its own to
        // choose another from.
        lobbies->Show<GroupMatchRowItem>(found, [](GroupMatchRowItem& row, const GroupLobby& lobby) {
            row.Setup(lobby, Identifiers::GroupMatchRowItemStatus::JoinLobby);
        });
    }
};
REFLECT(SetupGroupMatchComponent, Base(Component), state, lobbies, Operation(Execute))

class GroupBtn_CreateLobbyService final : public ServiceAbstract<> {
    void Operation() override {
        using namespace data;
        // The player is recorded as owner before the join flow starts, so that the flow doesn't
        // find the owner of an earlier lobby in these fields.
        Field<LastFriendlyLobbyOwner>().SetValue(Field<ID>().value);
        // The lobby shows its owner his own name whatever stands here.
        Field<LastFriendlyLobbyOwnerName>().SetValue(Field<ID>().value);
        Field<LastFriendlyMatchOwnerAvatar>().SetValue(Field<AvatarID>().value);
        // The popup may not be open, in which case there is nothing to dismiss.
        if (auto* list = foundation::Popups().GetPopup<Popup_GroupMatch>()) list->Dismiss();
        Overlay().StartShowingLoadingOverlay();
        foundation::ServiceLocator::Find<meta::MatchJoinFlowHandlerService>().CheckIfCanUserCanJoinFriendlyLobby(
            meta::SetupLobby::Group);
    }
};

// The identifier of a GroupBtn selects which of these services it runs, so each identifier needs
// its own entry.
const Variants lobbyVariants(
    Container::Social, "GroupBtn",
    {Cached<GroupBtn_OpenPopupService<Popup_GroupMatch>>(Identifiers::GroupBtn::OpenGroupMatches),
     Cached<GroupBtn_CreateLobbyService>(Identifiers::GroupBtn::CreateLobby)});

}  // namespace

}  // namespace dezaz::social
