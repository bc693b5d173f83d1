#pragma once

#include <map>

#include "engine/async/Task.h"
#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::data {

// A source of the items' pictures.
class AssetProvider {
public:
    virtual ~AssetProvider() = default;
    // No sprite when it has none of that name, or cannot get it.
    virtual Task<Sprite> TryLoadSprite(std::string name) = 0;
};

// The pictures that its template lists.
class LocalAssetProvider final : public Component, public AssetProvider {
public:
    Task<Sprite> TryLoadSprite(std::string name) override;

private:
    REFLECTED(LocalAssetProvider)

    std::map<std::string, std::string> sprites;
};

// Asks the providers that are present, in order.
class CompositedAssetProvider final : public AssetProvider {
public:
    explicit CompositedAssetProvider(std::vector<Ref<AssetProvider>> providers) : providers_(std::move(providers)) {}
    Task<Sprite> TryLoadSprite(std::string name) override;

private:
    std::vector<Ref<AssetProvider>> providers_;
};

}  // namespace dezaz::data
