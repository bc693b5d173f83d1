/*
 * Carries out joining, leaving and deleting the open group from buttons. Leaving and deleting
 * first ask, then send the request; if that fails, the player's own groups are fetched to learn
 * whether it took effect after all. Success there forgets the group and rebuilds the groups tab.
 * Each path that starts the loading overlay must end it, which is why some callbacks are wrapped
 * in AfterOverlay and others are not.
 */
#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/toast/ToastController.h"
#include "server/request/ServerRequest.h"
#include "social/groups/GroupBtnComponent.h"
#include "social/groups/GroupQuestions.h"
#include "social/groups/api/GroupScreens.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/api/OpenGroup.h"
#include "social/groups/manage/Popup_GroupSetting.h"
#include "social/groups/profile/Popup_GroupProfile.h"
#include "social/groups/profile/SetupProfileComponent.h"

namespace dezaz::social {

namespace {

void ShowJoining() {
    SetupProfileComponent::ShowChange();
    RebuildGroupsTab();
}

// The request itself shows a refusal.
void SendJoinRequest(Action onAccepted) {
    data::Overlay().StartShowingLoadingOverlay();
    const Action onComplete = data::AfterOverlay(std::move(onAccepted));
    // When only the answer was lost, he is a member all the same.
    GroupServer().JoinGroup(
        OpenGroupId(), [onComplete](const GroupResponse&) { onComplete(); },
        server::IgnoringReply(data::AfterOverlay(ShowJoining)));
}

// Tells a lost answer from a refusal. After the former every further try would be refused.
void LearnWhetherHeHasLeft(int groupId, Action onLeft, Action onStillThere) {
    // Takes absence from the list as proof of having left: if group 7 is missing, onLeft runs and
    // the failed request counts as done.
    const auto onOwnGroups = [=](const std::vector<GroupData>& own) {
        FindIf(own, [groupId](const GroupData& each) { return each.Id == groupId; }) ? onStillThere() : onLeft();
    };
    // If the list cannot be fetched either, he counts as still there, so the group is not
    // forgotten on a guess.
    GroupServer().MyGroups(onOwnGroups, onStillThere);
}

void DeleteGroup(int groupId) {
    // Not wrapped in AfterOverlay, because the overlay stays up until the tab has been rebuilt;
    // the rebuild's callback ends it and closes the popups.
    const auto onDeleted = [groupId] {
        ForgetGroup(groupId);
        foundation::Toast(GroupStaticTexts::SuccesfullyDeletedGroup);
        RebuildGroupsTab(data::AfterOverlay<bool>([](bool) {
            if (auto* settings = foundation::Popups().GetPopup<Popup_GroupSetting>()) settings->Dismiss();
            if (auto* profile = foundation::Popups().GetPopup<Popup_GroupProfile>()) profile->Dismiss();
        }));
    };
    data::Overlay().StartShowingLoadingOverlay();
    const Action onFailed = data::AfterOverlay([] { foundation::Toast(GroupStaticTexts::FailDeletedGroup); });
    GroupServer().DeleteGroup(groupId, onDeleted, [=] { LearnWhetherHeHasLeft(groupId, onDeleted, onFailed); });
}

void LeaveGroup(int groupId) {
    // Wrapped here, unlike in DeleteGroup, so the overlay does not wait for the tab to be rebuilt.
    const Action onLeft = data::AfterOverlay([groupId] {
        ForgetGroup(groupId);
        foundation::Popups().CloseAllPopups();
        RebuildGroupsTab();
    });
    data::Overlay().StartShowingLoadingOverlay();
    const Action onFailed = data::AfterOverlay([] { foundation::Toast(GroupStaticTexts::Error); });
    GroupServer().LeaveGroup(groupId, onLeft, [=] { LearnWhetherHeHasLeft(groupId, onLeft, onFailed); });
}

class GroupBtn_GroupProfileJoinOpenService final : public ServiceAbstract<> {
    void Operation() override { SendJoinRequest(ShowJoining); }
};

// Success here means that a request was sent, so a toast replaces the refresh of profile and tab.
class GroupBtn_GroupProfileJoinRequestOnlyService final : public ServiceAbstract<> {
    void Operation() override {
        SendJoinRequest([] { foundation::Toast(GroupStaticTexts::YourRequestHasBeenSent); });
    }
};

class GroupBtn_GroupProfileJoinCloseService final : public ServiceAbstract<> {
    void Operation() override { foundation::Toast(GroupStaticTexts::GroupIsClosed); }
};

// An owner cannot leave without deleting the group.
class GroupBtn_GroupProfileLeaveService final : public ServiceAbstract<> {
    void Operation() override {
        using namespace GroupStaticTexts;
        // Taken before the question is asked, so the answer applies to the group that was open
        // then.
        const int groupId = OpenGroupId();
        if (data::Field<data::IsGroupOwner>().value == 1)
            return AskBeforeLosing(SystemMessageTitle, IfYouLeaveGroupWillBeDeleted,
                                   [groupId] { DeleteGroup(groupId); });
        AskBeforeLosing("", DoYouWantToLeave, [groupId] { LeaveGroup(groupId); });
    }
};

class GroupBtn_DeleteGroupService final : public ServiceAbstract<> {
    void Operation() override {
        AskBeforeLosing("", GroupStaticTexts::DoYouWantToDeleteGroup,
                        [groupId = OpenGroupId()] { DeleteGroup(groupId); });
    }
};

const Variants membershipVariants(
    Container::Social, "GroupBtn",
    {Cached<GroupBtn_GroupProfileJoinOpenService>(Identifiers::GroupBtn::GroupProfileJoinOpen),
     Cached<GroupBtn_GroupProfileJoinRequestOnlyService>(Identifiers::GroupBtn::GroupProfileJoinRequestOnly),
     Cached<GroupBtn_GroupProfileJoinCloseService>(Identifiers::GroupBtn::GroupProfileJoinClose),
     Cached<GroupBtn_GroupProfileLeaveService>(Identifiers::GroupBtn::GroupProfileLeave),
     Cached<GroupBtn_DeleteGroupService>(Identifiers::GroupBtn::DeleteGroup)});

}  // namespace

}  // namespace dezaz::social
