/*
 * Loads the emote configurations as one resource and looks an emote up in them by name.
 */
#include "data/items/EmotePresentationConfigRepository.h"

#include "engine/base/Strings.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"

namespace dezaz::data {

REFLECT(EmotePresentationConfigRepository, defaultSprite, emotePresentationConfigs)

std::shared_ptr<const EmotePresentationConfig> EmotePresentationConfigRepository::FindEmotePresentationConfig(
    std::string_view emoteName) const {
    // Searches in list order, so of two names that differ only in letter case the first wins.
    // Entries must not be null, as each is dereferenced.
    for (const auto& config : emotePresentationConfigs) {
        if (EqualsIgnoringCase(config->emoteName, emoteName)) return config;
    }
    return nullptr;
}

std::shared_ptr<const EmotePresentationConfigRepository> EmoteConfigs() {
    return Resources::Load<EmotePresentationConfigRepository>("Configuration/EmotePresentationConfigRepository");
}

}  // namespace dezaz::data
