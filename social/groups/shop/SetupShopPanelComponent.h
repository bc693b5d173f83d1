#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "social/composition/api/Identifiers.h"
#include "social/groups/api/GroupEconomy.h"
#include "social/groups/shop/SetupItemComponent.h"

namespace dezaz {
class LoadStateView;
}  // namespace dezaz

namespace dezaz::social {

// The shop's avatars, or its banners. It loads when it is first shown.
class SetupShopPanelComponent final : public Component {
public:
    // Absent until an item is marked.
    std::optional<int> SelectedAssetId() const;

private:
    REFLECTED(SetupShopPanelComponent)

    void OnStart() override { Load(); }
    void Load();
    void LoadPackages(const GroupResponse& group);
    Action Failure();
    void GenerateItems(const GroupResponse& group, std::vector<GroupShopPackageModel> packages);
    void HandleItemSelection(size_t index);
    void Select(size_t index);

    Identifiers::SetupShopPanel identifier = Identifiers::SetupShopPanel::Null;
    Template ItemComponent;
    Ref<LoadStateView> state;
    Ref<SceneObject> cells;
    std::vector<GroupShopItemDto> items_;
    std::vector<Ref<SetupItemComponent>> views_;
};

}  // namespace dezaz::social
