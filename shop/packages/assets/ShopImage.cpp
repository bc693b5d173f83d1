/*
 * Swaps the sprite of an Image and keeps a late download from overwriting a newer choice. Each
 * change takes a new number from latestWish_, and a load applies its sprite only if that number is
 * still the newest when it resumes.
 */
#include "shop/packages/assets/ShopImage.h"

#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "shop/packages/assets/ShopImageDownloader.h"

namespace dezaz::shop::packages {

REFLECT(ShopImage, Base(Component))

void ShopImage::Show(Sprite sprite) {
    ++latestWish_;
    Image& image = *Ref(GetObject().GetComponent<Image>());
    // Taken before the first swap, so a null sprite can later bring back the template's own.
    if (!placeholder_) placeholder_ = image.GetSprite();
    image.SetSprite(sprite ? std::move(sprite) : *placeholder_);
}

void ShopImage::ShowPlaceholder() {
    Show(Sprite());
}

Task<> ShopImage::Show(std::string url) {
    ShowPlaceholder();
    return ChangeTo(std::move(url));
}

Task<> ShopImage::ChangeTo(std::string url) {
    const int wish = ++latestWish_;
    // By now the count has gone up, so even an empty address drops a pending load, while the
    // picture stays as it is.
    if (url.empty()) co_return;
    const Sprite sprite = co_await ShopImageDownloader::Get().Load(url);
    if (sprite && wish == latestWish_) Show(sprite);
}

}  // namespace dezaz::shop::packages
