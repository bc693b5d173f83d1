/*
 * Draws a group's banner, avatar, frame and level bar in two steps. LoadCachedData shows the
 * pictures stored from an earlier visit; Show then replaces them with those of the server's answer
 * and stores these for the next time. The level bar and the grey effect are set by Show alone.
 */
#include "social/groups/chat/GroupChatHeader.h"

#include "data/store/DataFields.h"
#include "data/store/RecordFields.h"
#include "engine/base/Lists.h"
#include "engine/graphics/Effects.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "social/groups/api/GroupLevels.h"
#include "social/groups/api/GroupPictures.h"
#include "social/groups/widgets/GroupEmblem.h"
#include "social/groups/widgets/GroupLevelBar.h"

namespace dezaz::social {

namespace {

// Group 7 is stored under "G7"; reading and writing both go through here, so the keys agree.
std::string CacheKeyOf(int groupId) {
    return Format("G{}", groupId);
}

void CachingData(const data::SocialCacheDto& pictures) {
    // A copy, because the field is wiped before the list is written back.
    std::vector<data::SocialCacheDto> all = data::Field<data::SocialCache>().value;
    // Drops the group's earlier entry, so that it never has two.
    std::erase_if(all, [&](const data::SocialCacheDto& each) { return each.Id == pictures.Id; });
    all.push_back(pictures);
    data::Field<data::SocialCache>().WipeList();
    data::Field<data::SocialCache>().SetValue(all);
}

}  // namespace

REFLECT(GroupChatHeader, Base(Component), bannerImage, emblem, levelBar, presentImageGreyScale)

void GroupChatHeader::LoadCachedData(int groupId, const std::string& avatar) {
    const auto* cached = FindIf(data::Field<data::SocialCache>().value,
                                [&](const data::SocialCacheDto& each) { return each.Id == CacheKeyOf(groupId); });
    // These stand-by pictures have no Id and are not stored.
    ShowPictures(cached ? *cached : data::SocialCacheDto{.Banner = "1", .AvatarFrame = "1", .Avatar = avatar});
}

void GroupChatHeader::Show(const GroupResponse& group) {
    const GroupProgress progress = GroupProgress::Of(group);
    // The order is Id, Banner, AvatarFrame, Avatar. A swap of two strings would still compile.
    const data::SocialCacheDto pictures{CacheKeyOf(group.Id), group.BannerImage, progress.frame, group.Image};
    ShowPictures(pictures);
    CachingData(pictures);
    levelBar->Show(progress);
    presentImageGreyScale->SetFactor(progress.isAtTop ? 1 : 0);
}

void GroupChatHeader::ShowPictures(const data::SocialCacheDto& pictures) {
    ShowGroupPicture(*bannerImage, GroupPictureKind::Banner, pictures.Banner);
    emblem->Show(pictures.Avatar, pictures.AvatarFrame);
}

}  // namespace dezaz::social
