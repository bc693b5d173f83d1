#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "shop/offers/OfferItem.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::shop::offers {

// All the items of one kind on one card. Several take turns.
class SpecialOfferSingleItem final : public Component {
public:
    void Setup(const std::vector<OfferItem>& items, bool followsAnother);

private:
    REFLECTED(SpecialOfferSingleItem)

    Routine RunCarousel();

    Template pictureTemplate;
    Ref<Image> background;
    Ref<SceneObject> itemsHolder;
    Ref<Label> count;
    Ref<SceneObject> divider;
};

}  // namespace dezaz::shop::offers
