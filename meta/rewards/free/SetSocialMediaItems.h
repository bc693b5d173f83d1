#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "foundation/startup/SocialMediaModel.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::meta {

class BtnOpenLink;

// A plain link, without a reward, to one of the pages that the common configuration lists.
class SetSocialMediaItems final : public Component {
public:
    void Execute(const foundation::SocialMediaModel& model);

private:
    REFLECTED(SetSocialMediaItems)

    Ref<Label> title;
    Ref<BtnOpenLink> btn;
};

}  // namespace dezaz::meta
