/*
 * Fills one row of a group's chat from a message and the group's data. Setup lets the base take
 * the message, then ShowSender works out name, nickname and role, and last the text, sticker or
 * gift is switched on. Rows are set up again when the group's answer arrives, because only then
 * are the members known.
 */
#include "social/groups/chat/GroupChatMessageView.h"

#include "data/assets/resolution/AvatarSprite.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/ShowUnlessEmpty.h"
#include "engine/reflect/Reflect.h"
#include "social/groups/api/GroupMessages.h"
#include "social/groups/api/GroupPictures.h"
#include "social/groups/api/GroupResponse.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/chat/GroupStickerContent.h"
#include "social/groups/chat/ReportMessageMenu.h"

namespace dezaz::social {

REFLECT(GroupChatMessageView, Base(data::BaseChatMessageView), conflict, reportBtn, avatarFrame, avatar, senderLine,
        playerName, AdminText, Nickname, stickerItem, gift, Operation(ShowMenu))

void GroupChatMessageView::Setup(const SocketChatMessageModel& message, const GroupResponse& group) {
    // Comes first, since ShowSender reads messageData, which this class does not set itself.
    BaseChatMessageView::Setup(message);
    groupId_ = group.Id;
    ShowSender(group);
    conflict->SetActive(message.conflict);
    reportBtn->SetActive(!IsMine());

    const bool isSticker = message.Type == messageType::Sticker, isDonation = message.Type == messageType::Donation;
    // A row can be set up again for another kind of message, so each part is switched on or off
    // every time.
    messageText->SetActive(!isSticker);
    stickerItem->SetActive(isSticker);
    if (isSticker) stickerItem->Show(StickerIdIn(message.message).value_or(""));
    gift->SetActive(isDonation);
    if (!isDonation) return;
    const Sprite picture = GroupPicture(GroupPictureKind::Gift, message.image);
    // A gift that this build has no picture for gets the general icon.
    gift->SetSprite(picture ? picture : Sprite::Find("icons/gift"));
}

void GroupChatMessageView::ShowSender(const GroupResponse& group) {
    const data::SocialChatMessageSender sender = IsMine() ? OwnSender() : messageData.sender;
    avatar->SetSprite(data::AvatarSprite(sender.avatarId));
    IsMine() ? avatarFrame->SetAsFirstSibling() : avatarFrame->SetAsLastSibling();

    // A uuid that is no number is looked up as 0. Without a member there is neither role nor
    // nickname.
    const GroupMemberRecord* member = group.FindMember(ParseInt(sender.uuid).value_or(0));
    const bool isOwner = member && member->IsOwner(), isAdmin = member && member->IsAdmin();
    ShowUnlessEmpty(*playerName, IsMine() ? "" : sender.profileName);
    ShowUnlessEmpty(*Nickname, member && !IsMine() ? member->Nickname : "");
    ShowUnlessEmpty(*AdminText, isOwner   ? GroupStaticTexts::OwnerMessage
                                : isAdmin ? GroupStaticTexts::AdminMessage
                                          : "");
    // The player's own name and nickname are left empty, so his line has something to show only
    // when he is owner or admin.
    senderLine->SetActive(!IsMine() || isOwner || isAdmin);
}

void GroupChatMessageView::ShowMenu() {
    SetupMenuComponent::For(*this).Show(ReportMessageMenu(groupId_, messageData.id));
}

}  // namespace dezaz::social
