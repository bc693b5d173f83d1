#pragma once

#include "data/items/ItemPresentationData.h"
#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
class SkeletonGraphic;
}  // namespace dezaz

namespace dezaz::data {

// Shows any item's picture in its rectangle.
//
//   <ItemPicture name="picture" size="160"/>
//   picture->Present(ItemPresentationData::Of(asset));
class ItemPresentation final : public Component {
public:
    void Present(const ItemPresentationData& data);

private:
    REFLECTED(ItemPresentation)

    Task<> ShowDownload();

    Ref<Image> itemImage;
    Ref<SkeletonGraphic> skeletonUI;
    std::string imageUrl_;
};

}  // namespace dezaz::data
