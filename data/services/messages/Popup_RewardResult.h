#pragma once

#include <optional>

#include "data/items/RewardItem.h"
#include "engine/templates/Template.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz::data {

class CurrencyHeader;
struct ItemPresentationData;

// A bought package, as far as its result shows it.
struct RewardResultPackage {
    struct Item {
        std::string itemName;
        int amount = 0;
    };

    std::vector<Item> items;
    std::string imageId;
    // Blank without a supporter's banner.
    std::string supportType;
};

// Lists what the server has granted, and refreshes the wallet. When the last item is coins or gems, they burst into
// the header on the way out.
class Popup_RewardResult final : public foundation::BasePopup {
public:
    // The name says what it is: "coin", "gem", or one that contains "avatar", "sticker", "supporter" or "coupon".
    Popup_RewardResult* Setup(const std::string& itemName, int amount, const std::string& imageID);
    Popup_RewardResult* Setup(const RewardResultPackage& package);
    Popup_RewardResult* Setup(const std::vector<RewardItem>& rewardItems);

    void OnClose();
    void Back() override { OnClose(); }

private:
    REFLECTED(Popup_RewardResult)

    struct Burst {
        std::string itemName;
        int amount = 0;
        Ref<SceneObject> origin;
    };

    void OnDestroyed() override { ReleaseHeader(); }
    void InstansiateItem(const std::string& itemName, int amount, const std::string& imageID);
    void AddAsset(const ItemPresentationData& picture);
    SceneObject& AddTile(const ItemPresentationData& picture, std::optional<int> amount);
    Popup_RewardResult* FinishSetup();
    void Animate();
    void OnIconLanded();
    void ClosePopupAfterAnimation();
    void ReleaseHeader();

    Ref<SceneObject> itemParent, blockTouching, parent;
    Template singleItem, animatedIconPrefab;
    int coinCount = 10;
    float explosionRadius = 100;

    std::optional<Burst> burst_;
    Ref<CurrencyHeader> header_;
    int landedCount_ = 0;
    bool hasSupporter_ = false;
};

}  // namespace dezaz::data
