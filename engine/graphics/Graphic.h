#pragma once

#include <optional>

#include "engine/gfx/Painter.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Visual.h"
#include "engine/scene/ILayoutElement.h"

namespace dezaz {

// Base of all that draws. Of several on one object the later lies on top, and children on top of all.
class Graphic : public Visual, public ILayoutElement {
public:
    Color GetColor() const;
    void SetColor(Color color);
    float Alpha() const { return GetColor().a; }
    void SetAlpha(float alpha) { SetLook(alpha_, alpha); }

    // A graphic that takes touches does so in all of its rectangle, even when it is fully transparent.
    bool TakesTouches() const { return takesTouches_; }
    void SetTakesTouches(bool takesTouches) { takesTouches_ = takesTouches; }

    const Material& GetMaterial() const { return material_; }
    void SetMaterial(Material material) { SetLook(material_, std::move(material)); }
    void SetMaterialNumber(const std::string& name, float value) { SetLook(material_.numbers[name], value); }

    SizeWish WidthWish() override { return {}; }
    SizeWish HeightWish(float) override { return {}; }

    // The painter is set to the object's local space.
    virtual void Draw(Painter& painter) = 0;
    // The local rectangle outside of which nothing is drawn, give or take shadows and outlines.
    virtual Rect DrawnRect() { return GetTransform().LocalRect(); }

    Graphic* AsGraphic() final { return this; }

protected:
    enum class Touches { Pass, Take };
    explicit Graphic(Touches touches = Touches::Pass) : takesTouches_(touches == Touches::Take) {}

    // The colour until one is set.
    virtual Color DefaultColor() const { return Color::White(); }
    bool HasOwnColor() const { return color_.has_value(); }
    void MarkWishesChanged() const;

private:
    REFLECTED(Graphic)

    std::optional<Color> color_;
    std::optional<float> alpha_;
    bool takesTouches_;
    Material material_;
};

}  // namespace dezaz
