/*
 * Shows an item's sprite and skeleton at once, then replaces the sprite when a download arrives.
 */
#include "data/items/ItemPresentation.h"

#include "data/assets/images/ImageDownloader.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(ItemPresentation, itemImage, skeletonUI)

void ItemPresentation::Present(const ItemPresentationData& data) {
    itemImage->SetSprite(data.sprite);
    skeletonUI->SetActive(data.skeleton != nullptr);
    skeletonUI->SetSkeleton(data.skeleton);
    skeletonUI->SetMaterial(data.material.value_or(Material()));
    if (skeletonUI->Duration(data.animation)) skeletonUI->Play(data.animation);
    // Set even when empty, so that a download still under way for the previous item no longer
    // matches.
    imageUrl_ = data.imageUrl;
    if (!imageUrl_.empty()) ShowDownload();
}

Task<> ItemPresentation::ShowDownload() {
    // A copy, because Present may change the member during the wait; a late picture is then
    // dropped.
    const std::string url = imageUrl_;
    const Sprite sprite = co_await ImageDownloader::Get().Load(url);
    if (url == imageUrl_) itemImage->SetSprite(sprite);
}

}  // namespace dezaz::data
