/*
 * Fills one panel of the group shop, with avatars or banners as its identifier says, and keeps
 * track of which item is marked. Loading takes two requests in a row: the group, for its gems,
 * level and inventory, then the packages, which are turned into items and cells. A click on an
 * owned item marks it at once, while another is bought first and marked when the purchase
 * succeeds. Items and cells lie in two lists that share their indices, and the mark stays local
 * until the popup reads it through SelectedAssetId.
 */
#include "social/groups/shop/SetupShopPanelComponent.h"

#include "data/services/loading/LoadingOverlay.h"
#include "engine/base/Bind.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/base/StableSort.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "foundation/app/EventManager.h"
#include "server/request/ServerRequest.h"
#include "social/groups/api/GroupPictures.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/OpenGroup.h"
#include "social/groups/shop/BuyShopPackage.h"

namespace dezaz::social {

namespace {

// A banner has another number as a package than as an asset.
struct ShopKind {
    ShopPackageType packageType;
    int assetType;
    GroupPictureKind picture;
    // Points to the field of the group that names the picture now in use, so ItemOf needs no
    // branch per kind.
    std::string GroupResponse::* current;
};

// Any identifier but Banner, Null included, gives the avatars.
ShopKind KindOf(Identifiers::SetupShopPanel panel) {
    if (panel == Identifiers::SetupShopPanel::Banner)
        return {ShopPackageType::Banner, GroupInventory::Asset::Banner, GroupPictureKind::Banner,
                &GroupResponse::BannerImage};
    return {ShopPackageType::Avatar, GroupInventory::Asset::Avatar, GroupPictureKind::Avatar, &GroupResponse::Image};
}

// Joins a package with the group's state, or gives nothing when the package has no usable asset,
// so that one bad package does not stop the rest.
std::optional<GroupShopItemDto> ItemOf(const GroupShopPackageModel& package, const GroupResponse& group,
                                       const ShopKind& kind) {
    // The asset's id comes as text in the first package item. An empty list and a text that is no
    // number both end in nullopt.
    const std::optional<int> assetId =
        package.package_items.empty() ? std::nullopt : ParseInt(package.package_items.front().Id);
    if (!assetId) {
        Log::Error("The group shop's package {} names no asset", package.Id);
        return {};
    }
    // Type and id must both match, so an avatar and a banner with the same id are not confused.
    const bool isOwned = FindIf(group.Inventory, [&](const GroupInventory& held) {
        return held.Type.Type == kind.assetType && held.Type.Id == assetId;
    });
    // At group level 3, a package with UnlockLevel 5 is locked and one with 3 is not. The mark at
    // loading is found by comparing picture names, as the group's response is read here for its
    // image and not for an asset id.
    return GroupShopItemDto{.Id = *assetId,
                            .PackageId = package.Id,
                            .Price = package.Price,
                            .UnlockLevel = package.UnlockLevel,
                            .Picture = GroupPicture(kind.picture, package.Image),
                            .IsLocked = GroupProgress::Of(group).level < package.UnlockLevel,
                            .IsOwned = isOwned,
                            .IsSelected = isOwned && package.Image == group.*kind.current};
}

}  // namespace

REFLECT(SetupShopPanelComponent, Base(Component), identifier, ItemComponent, state, cells, Operation(Load))

void SetupShopPanelComponent::Load() {
    data::Overlay().StartShowingLoadingOverlay();
    // Not wrapped in AfterOverlay, because the overlay has to stay up for the second request. If
    // the panel is gone by now, that request is never made, so the overlay is stopped here.
    const auto onGroup = [panel = Ref(this)](const GroupResponse& group) {
        panel ? panel->LoadPackages(group) : data::Overlay().StopShowingLoadingOverlay();
    };
    GroupServer().RetrieveGroup(OpenGroupId(), onGroup, server::IgnoringReply(Failure()));
}

void SetupShopPanelComponent::LoadPackages(const GroupResponse& group) {
    foundation::Events().Propagate(OnGroupWalletChangeGameEvent(group.Gems), this);
    // The group is captured by value, since the packages arrive after this method has returned and
    // its reference may no longer hold.
    const auto generate = [this, group](const auto& packages) { GenerateItems(group, packages); };
    GroupServer().RetrieveGroupShopPackages(
        KindOf(identifier).packageType,
        data::AfterOverlay<const std::vector<GroupShopPackageModel>&>(Bind(this, generate)), Failure());
}

// Serves both requests, so a failure in either one ends the overlay's wait and shows the same
// failed state.
Action SetupShopPanelComponent::Failure() {
    return data::AfterOverlay(Bind(this, [this] { state->ShowFailed(); }));
}

void SetupShopPanelComponent::GenerateItems(const GroupResponse& group, std::vector<GroupShopPackageModel> packages) {
    const ShopKind kind = KindOf(identifier);
    // Packages of equal priority keep the order in which they came. The list is taken by value,
    // which lets it be sorted here.
    StableSort(packages, std::less(), &GroupShopPackageModel::Priority);
    for (const GroupShopPackageModel& package : packages) {
        const auto item = package.Type == kind.packageType ? ItemOf(package, group, kind) : std::nullopt;
        if (!item) continue;
        auto* view = Instantiate<SetupItemComponent>(ItemComponent, cells);
        view->GetObject().SetName(package.Name);
        // The size is read before the push below, so it is this item's own index: the third item
        // shown gets 2. Skipped packages take no index, which keeps items_ and views_ in step.
        view->onChosen = Bind(this, [this, index = items_.size()] { HandleItemSelection(index); });
        view->Execute(*item);
        items_.push_back(*item);
        views_.push_back(view);
    }
    // Counts the items made, not the packages received.
    state->ShowLoaded(items_.size());
}

void SetupShopPanelComponent::HandleItemSelection(size_t index) {
    const GroupShopItemDto& item = items_[index];
    if (item.IsOwned) return Select(index);
    // The purchase ends later, so the index is captured and not the reference above. Ownership is
    // then set locally, without loading the group again.
    BuyShopPackage(item.PackageId, item.Price, Bind(this, [this, index] {
                       items_[index].IsOwned = true;
                       Select(index);
                   }));
}

// Redraws all cells, because the one that loses the mark needs a new skin and text as much as the
// one that gains it.
void SetupShopPanelComponent::Select(size_t index) {
    for (size_t each = 0; each < items_.size(); ++each) {
        items_[each].IsSelected = each == index;
        views_[each]->Execute(items_[each]);
    }
}

std::optional<int> SetupShopPanelComponent::SelectedAssetId() const {
    const GroupShopItemDto* selected = FindIf(items_, [](const GroupShopItemDto& item) { return item.IsSelected; });
    return selected ? std::optional(selected->Id) : std::nullopt;
}

}  // namespace dezaz::social
