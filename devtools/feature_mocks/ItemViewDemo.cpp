/*
 * Shows three items as plain images, each in a content object of its own, once at the start. Two
 * are named by kind and slug, while the third brings the address of its picture along.
 */
#include "devtools/feature_mocks/StoredPictureAddress.h"
#include "engine/reflect/Reflect.h"
#include "shop/packages/views/ItemViews.h"

namespace dezaz::devtools {

// Items outside any card: two built-in pictures and a served one.
class ItemViewDemo final : public Component {
public:
    // All three must be assigned in the scene, since OnStart dereferences them untested.
    Ref<SceneObject> avatarContent, stickerContent, currencyContent;

private:
    void OnStart() override {
        using namespace shop::packages;
        const std::string address = StoredPictureAddress("shop/piles/gem_3");
        DisplayItem({.kind = ItemKind::Avatar, .slug = "1"}, PresentationType::Image, *avatarContent);
        DisplayItem({.kind = ItemKind::Sticker, .slug = "1"}, PresentationType::Image, *stickerContent);
        // The address doubles as the identifier.
        DisplayItem({.identifier = address, .amount = 1, .url = address}, PresentationType::Image, *currencyContent);
    }
};

REFLECT(ItemViewDemo, avatarContent, stickerContent, currencyContent)

}  // namespace dezaz::devtools
