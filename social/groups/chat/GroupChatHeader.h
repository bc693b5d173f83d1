#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class GreyEffect;
class Image;
}  // namespace dezaz

namespace dezaz::data {
struct SocialCacheDto;
}

namespace dezaz::social {

class GroupEmblem;
class GroupLevelBar;
struct GroupResponse;

// A group's pictures and level above its chat. The pictures are remembered, so that they are right at once next time.
class GroupChatHeader final : public Component {
public:
    // The avatar serves for a group that has never been shown.
    void LoadCachedData(int groupId, const std::string& avatar);
    void Show(const GroupResponse& group);

private:
    REFLECTED(GroupChatHeader)

    void ShowPictures(const data::SocialCacheDto& pictures);

    Ref<Image> bannerImage;
    Ref<GroupEmblem> emblem;
    Ref<GroupLevelBar> levelBar;
    // On the picture of the next reward, when there is none.
    Ref<GreyEffect> presentImageGreyScale;
};

}  // namespace dezaz::social
