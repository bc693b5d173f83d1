#pragma once

#include <unordered_map>

#include "data/assets/records/DynamicAssetMapper.h"
#include "data/assets/resolution/AssetLoader.h"

namespace dezaz::data {

struct SpineEmotePresentationConfig;

// The assets that ship with the application (art/cosmetics/catalogue.mjs). They come from four stores: the stored
// records, the shop's records, the emote configurations and the season pass's coupon pictures.
class LocalAssetLoader final : public AssetLoader {
public:
    // The root is the folder that is searched for stored records; empty for all resources.
    LocalAssetLoader(std::string resourcesRoot, DynamicAssetMapper mapper)
        : resourcesRoot_(std::move(resourcesRoot)), mapper_(std::move(mapper)) {}

    std::shared_ptr<BaseAsset> GetAsset(const std::string& id) override;
    Task<std::shared_ptr<BaseAsset>> GetAssetAsync(std::string id) override;

private:
    using Records = std::vector<std::shared_ptr<const records::DynamicAsset>>;

    struct RecordIndex {
        std::unordered_map<std::string, Records> byId;
        std::vector<std::string> idsInLoadOrder;
    };

    std::shared_ptr<BaseAsset> Find(const std::string& id, const AssetKind& kind) override;
    std::vector<std::shared_ptr<BaseAsset>> FindAll(const AssetKind& kind) override;

    const RecordIndex& EnsureLoaded();
    std::span<const Records::value_type> RecordsOf(const std::string& id);
    std::shared_ptr<BaseAsset> TryResolveEmoteCouponSprite(const std::string& id);
    std::shared_ptr<BaseAsset> TryResolveEmote(const std::string& id);

    std::string resourcesRoot_;
    DynamicAssetMapper mapper_;
    // Each is read once, when it is first needed.
    std::optional<RecordIndex> assets_;
    std::optional<std::vector<std::shared_ptr<SpineEmotePresentationConfig>>> emoteConfigs_;
};

}  // namespace dezaz::data
