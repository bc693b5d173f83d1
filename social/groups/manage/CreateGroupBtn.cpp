/*
 * Checks the group creation form, sends it and handles what comes back. A tap goes through the
 * name, the avatar and the gem balance in that order, and ends in a request, a hint or an offer to
 * visit the shop. A failure without a message triggers a search for the group among the player's
 * own, so success can come by two paths that share one callback. A flag blocks further taps until
 * a refusal clears it.
 */
#include "social/groups/manage/CreateGroupBtn.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/Popup_Message.h"
#include "data/services/wallet/Wallet.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/app/EventManager.h"
#include "foundation/ui/UiSound.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/groups/api/GroupScreens.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/manage/GroupCreationAvatars.h"
#include "social/groups/manage/GroupCreationFriends.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/link/ReplyReading.h"

namespace dezaz::social {

namespace {

// Perhaps only the answer was lost. Then another try would make, and cost, a second group.
void LookForNewGroup(const std::string& name, Callback<int> onFound, Action onMissing) {
    const auto onOwnGroups = [=](const std::vector<GroupData>& own) {
        GroupManager* chats = GroupChats();
        // A group counts as new when its name matches and the chats don't know its id yet. With
        // "Lions" as 3 in the chats and another "Lions" as 9 not there, 9 is taken. Without a chat
        // manager nothing matches, and the search ends as missing.
        const GroupData* made = FindIf(
            own, [&](const GroupData& each) { return each.Name == name && chats && !chats->Find(ToText(each.Id)); });
        made ? onFound(made->Id) : onMissing();
    };
    // A failed listing is treated like a missing group, so the player can try again.
    GroupServer().MyGroups(onOwnGroups, onMissing);
}

}  // namespace

REFLECT(CreateGroupBtn, Base(Component), nameInput, descriptionInput, errorText, costText, avatars, friends,
        Operation(Execute))

void CreateGroupBtn::OnCreated() {
    // A cost that doesn't parse counts as 0.
    cost_ = ParseInt(data::Field<data::GroupCreationCost>().value).value_or(0);
    costText->SetText(Format(GroupStaticTexts::GroupCreationText, PersianNumber(cost_)));
}

void CreateGroupBtn::Execute() {
    using namespace GroupStaticTexts;
    if (isSent_) return;
    // Set on each tap, so the error disappears once a name has been entered.
    errorText->SetActive(nameInput->Text().empty());
    if (nameInput->Text().empty()) {
        foundation::PlayUiSound(data::SoundType::HardError);
        Tweens::ShakePosition(*errorText, 0.5f, {.randomness = 45});
    } else if (avatars->Selected().empty()) {
        data::OpenMessagePopup().Setup("", AvatarShouldNotBeEmpty, Confirm, "", [] {});
    } else {
        // Having exactly the cost is enough: 100 gems pay for a cost of 100.
        data::Wallet().AmountOf("gem") >= cost_ ? Send() : OfferTheShop();
    }
}

void CreateGroupBtn::Send() {
    const std::string name = nameInput->Text();
    // Shared by the direct reply and the later search, hence it takes only an id. The wallet is
    // refreshed because creating costs gems, and the chat room is joined so that the new group's
    // messages arrive.
    const Callback<int> onCreated = [close = Action(Bind(this, &CreateGroupBtn::ClosePopup))](int groupId) {
        RebuildGroupsTab();
        close();
        GroupServer().UpdateWallet();
        if (GroupManager* chats = GroupChats()) chats->JoinRooms({{.Id = groupId}});
    };
    const Callback<const std::string&> refuse = Bind(this, [this](const std::string& message) {
        // Clearing the flag is what makes another try possible.
        isSent_ = false;
        foundation::Toast(message);
    });
    const auto onRefused = [=](const std::string& reply) {
        const std::string message = RefusalMember(reply, "message");
        // A message means the server did refuse. Without one the outcome is unknown, so the flag
        // stays set while the player's groups are searched.
        if (!message.empty()) return refuse(message);
        LookForNewGroup(name, onCreated, [refuse] { refuse(GroupStaticTexts::Error); });
    };
    isSent_ = true;
    data::Overlay().StartShowingLoadingOverlay();
    // The first argument is filled by position, so its order must follow the fields of
    // GroupCreationDto.
    GroupServer().CreateGroup(
        {friends->TickedIds(), avatars->Selected(), name, descriptionInput->Text()},
        data::AfterOverlay<const GroupResponse&>([onCreated](const GroupResponse& group) { onCreated(group.Id); }),
        data::AfterOverlay<const std::string&>(onRefused));
}

void CreateGroupBtn::OfferTheShop() {
    using namespace GroupStaticTexts;
    // The callback captures nothing of this button, because the creation popup is closed right
    // below, before the player answers.
    data::OpenMessagePopup().Setup(SystemMessageTitle, GoToShopAndBuyGem, OkeOke, "", [] {
        using namespace foundation;
        Events().Propagate(GoToShopEvent(std::make_shared<VirtualCurrencySectionType>()), nullptr);
        data::Field<data::WentToShopFromGroup>().SetValue(1);
    });
    ClosePopup();
}

void CreateGroupBtn::ClosePopup() {
    // Looks on this very object, so the button must stand on the popup's root.
    GetObject().GetComponent<foundation::BasePopup>()->Dismiss();
}

}  // namespace dezaz::social
