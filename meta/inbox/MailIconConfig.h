#pragma once

#include "engine/gfx/Sprite.h"
#include "meta/inbox/InboxData.h"

namespace dezaz::meta {

struct IconConfigData {
    CategoryType categoryType = CategoryType::Default;
    Sprite iconSprite, logoSprite;
};

// A configuration asset.
struct MailIconConfig {
    // Without pictures when the category has no entry.
    static IconConfigData Of(CategoryType category);

    std::vector<IconConfigData> iconConfigDatas;
};

}  // namespace dezaz::meta
