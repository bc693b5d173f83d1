/*
 * Finds an item's picture by name, in a template's list or by asking several providers.
 */
#include "data/items/AssetProvider.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(LocalAssetProvider, sprites)

Task<Sprite> LocalAssetProvider::TryLoadSprite(std::string name) {
    const auto entry = sprites.find(name);
    co_return entry == sprites.end() ? Sprite() : Sprite::Find(entry->second);
}

Task<Sprite> CompositedAssetProvider::TryLoadSprite(std::string name) {
    for (const Ref<AssetProvider>& provider : providers_) {
        if (!provider) continue;
        // Each answer is awaited before the next provider is asked, so the first sprite found wins
        // and later providers are not troubled.
        const Sprite sprite = co_await provider->TryLoadSprite(name);
        if (sprite) co_return sprite;
    }
    co_return Sprite();
}

}  // namespace dezaz::data
