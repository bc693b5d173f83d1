/*
 * Hands out cards by kind, and takes a pooled one before it makes a new one. A card is blanked
 * when it is cleared or newly made, so one from the pool needs no further reset.
 */
#include "shop/packages/views/ShopPackageUnityViewFactory.h"

#include "engine/templates/Instantiate.h"

namespace dezaz::shop::packages {

ShopPackageUnityView& ShopPackageUnityViewFactory::CreateView(SceneObject& parent, PackageKind kind) {
    for (auto& pooled = pool_[kind]; !pooled.empty();) {
        const Ref<ShopPackageUnityView> card = pooled.front();
        pooled.pop_front();
        // A card destroyed while it lay in the pool leaves an empty reference, which is dropped
        // here.
        if (!card) continue;
        card->GetObject().SetParent(&parent);
        card->SetActive(true);
        return *card;
    }
    // The kind is the index, so the names must stand in the order of the enum's values.
    constexpr const char* templates[] = {"CurrencyPackageCard", "DailyPackageCard", "LimitedPackageCard"};
    auto& card = *Instantiate<ShopPackageUnityView>(Template::Find(templates[static_cast<int>(kind)]), parent);
    card.modelType = kind;
    card.ResetAttributeView();
    return card;
}

void ShopPackageUnityViewFactory::Clear(SceneObject& parent) {
    for (ShopPackageUnityView* card : parent.GetComponentsInChildren<ShopPackageUnityView>(Inactive::Include)) {
        card->ResetAttributeView();
        card->SetActive(false);
        // It must leave the parent before the children are destroyed below, or it would go with
        // them.
        card->GetObject().SetParent(nullptr);
        pool_[card->modelType].push_back(card);
    }
    parent.DestroyChildren();
}

}  // namespace dezaz::shop::packages
