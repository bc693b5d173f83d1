#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "shop/inventory/InventoryRecords.h"

namespace dezaz {
class Image;
class SkeletonGraphic;
}  // namespace dezaz

namespace dezaz::shop {

// An item's picture or animation: the built-in one, else the one that the backend names, else that of its kind.
class ItemVisualView final : public Component {
public:
    enum class Motion { Frozen, Playing };

    void Show(InventoryKind kind, const std::string& slug, Motion motion);
    void ShowAvatar(const std::string& avatarId);

private:
    REFLECTED(ItemVisualView)

    bool ShowBuiltIn(InventoryKind kind, const std::string& slug, Motion motion);
    void Download(const std::string& slug);

    Ref<Image> picture;
    Ref<SkeletonGraphic> figure;
    // A download may end when the view has long been given another item.
    int showing_ = 0;
};

}  // namespace dezaz::shop
