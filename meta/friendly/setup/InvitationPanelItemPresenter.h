/*
 * Declares an item that FillData may refill while it is unanswered; afterwards it no longer counts
 * as open and only waits to shrink.
 */
#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/friendly/AddFriendDto.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

// One invitation. It takes one answer, and then shrinks away.
class InvitationPanelItemPresenter final : public Component {
public:
    void FillData(const AddFriendDto& invitation);
    // Matches the inviter, not the invitation: Id is the owner's, InvitationId the invitation's
    // own.
    bool IsOpenInvitationOf(int ownerId) const { return !isAnswered_ && invitation_.Id == ownerId; }

    Action onJoined;
    // Set by the list, which forgets the item here.
    Action onRemoved;

private:
    REFLECTED(InvitationPanelItemPresenter)

    void AcceptRequestHandler();
    void DeclineRequestHandler();
    void ScaleView();

    Ref<Image> avatarFace;
    Ref<Label> inviterDescriptionText, lobbyCostStatusText, costAmountForAcceptText;

    AddFriendDto invitation_;
    bool isAnswered_ = false;
};

}  // namespace dezaz::meta
