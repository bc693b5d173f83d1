/*
 * Looks up the pictures of a mail category in a configuration asset, by a search through its
 * entries.
 */
#include "meta/inbox/MailIconConfig.h"

#include "engine/base/Lists.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"

namespace dezaz::meta {

REFLECT(IconConfigData, Required(categoryType), iconSprite, logoSprite)
REFLECT(MailIconConfig, iconConfigDatas)

IconConfigData MailIconConfig::Of(CategoryType category) {
    const auto config = Resources::Load<MailIconConfig>("MailBox Logo Config");
    const auto* entry =
        FindIf(config->iconConfigDatas, [&](const auto& each) { return each.categoryType == category; });
    // Returned by value, so the result does not depend on how long the loaded asset is held.
    return entry ? *entry : IconConfigData();
}

}  // namespace dezaz::meta
