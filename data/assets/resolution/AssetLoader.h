#pragma once

#include <typeinfo>

#include "data/assets/resolution/Assets.h"
#include "engine/async/Task.h"

namespace dezaz::data {

// The class of asset that a caller asks for.
class AssetKind {
public:
    template <class T>
    static AssetKind Of() {
        return AssetKind(typeid(T), [](const BaseAsset* asset) { return dynamic_cast<const T*>(asset) != nullptr; });
    }

    template <class... Kinds>
    bool IsExactlyOneOf() const {
        return ((type_ == typeid(Kinds)) || ...);
    }
    // Derived classes count; null does not.
    bool Includes(const std::shared_ptr<BaseAsset>& asset) const { return includes_(asset.get()); }

private:
    AssetKind(const std::type_info& type, bool (*includes)(const BaseAsset*)) : type_(type), includes_(includes) {}

    const std::type_info& type_;
    bool (*includes_)(const BaseAsset*);
};

class AssetLoader {
public:
    virtual ~AssetLoader() = default;

    // Never null: a NullAsset stands for nothing.
    virtual std::shared_ptr<BaseAsset> GetAsset(const std::string& id) = 0;
    virtual Task<std::shared_ptr<BaseAsset>> GetAssetAsync(std::string id) = 0;

    // Null when the id has no asset of that kind.
    template <class T>
    std::shared_ptr<T> GetAssetOfType(const std::string& id) {
        return std::dynamic_pointer_cast<T>(Find(id, AssetKind::Of<T>()));
    }

    template <class T>
    std::vector<std::shared_ptr<T>> GetAllAssetsOfType() {
        std::vector<std::shared_ptr<T>> assets;
        for (const auto& candidate : FindAll(AssetKind::Of<T>())) {
            if (auto asset = std::dynamic_pointer_cast<T>(candidate)) assets.push_back(std::move(asset));
        }
        return assets;
    }

private:
    // What these give of another kind is left out by the callers above.
    virtual std::shared_ptr<BaseAsset> Find(const std::string& id, const AssetKind& kind) = 0;
    virtual std::vector<std::shared_ptr<BaseAsset>> FindAll(const AssetKind& kind) = 0;
};

}  // namespace dezaz::data
