#pragma once

#include "engine/graphics/Graphic.h"
#include "engine/reflect/Enum.h"

namespace dezaz {

// Contain keeps the aspect and shows all of the sprite; Cover keeps it and crops the sprite to fill the rectangle.
enum class ImageFit { Stretch, Contain, Cover };
REFLECT_ENUM(ImageFit, Stretch, Contain, Cover)

// The edge that a bar grows from, or the way a radial fill turns from the top.
enum class FillMethod { FromRight, FromLeft, FromBottom, FromTop, Clockwise, CounterClockwise };
REFLECT_ENUM(FillMethod, FromRight, FromLeft, FromBottom, FromTop, Clockwise, CounterClockwise)

// Shows its sprite, else its skin, else the plain colour if one was set. The colour tints sprite and skin.
//
//   <Image sprite="icons/coin" fit="contain"/>   <Image skin="card"/>   <Image color="backdrop"/>
class Image : public Graphic {
public:
    Image() : Graphic(Touches::Take) {}

    const Sprite& GetSprite() const { return sprite_; }
    void SetSprite(Sprite sprite);
    const Skin* GetSkin() const { return skin_; }
    void SetSkin(const Skin* skin) { SetLook(skin_, skin); }
    // By its name in the theme.
    void SetSkin(std::string_view name);

    void SetFit(ImageFit fit) { SetLook(fit_, fit); }
    // The borders, in pixels of the sprite, keep their size while the middle stretches.
    void SetSlices(const Padding& borders) { SetLook(slices_, borders); }

    float FillAmount() const { return fillAmount_; }
    void SetFillAmount(float amount) { SetLook(fillAmount_, Clamp01(amount)); }
    void SetFillMethod(FillMethod method) { SetLook(fillMethod_, method); }

    SizeWish WidthWish() override;
    SizeWish HeightWish(float width) override;
    void Draw(Painter& painter) override;

private:
    REFLECTED(Image)

    Picture SpritePicture(Painter& painter, const Rect& rect) const;
    Rect FilledPart(const Rect& rect) const;
    void DrawRadial(Painter& painter, const Picture& picture) const;

    Sprite sprite_;
    const Skin* skin_ = nullptr;
    ImageFit fit_ = ImageFit::Stretch;
    Padding slices_;
    bool circular_ = false;
    float fillAmount_ = 1;
    FillMethod fillMethod_ = FillMethod::FromRight;
};

}  // namespace dezaz
