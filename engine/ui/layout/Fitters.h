#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {

// Lets an object that was given a size follow its content after all. One that was given none does so by itself.
class ContentFitter : public Component {
public:
    explicit ContentFitter(bool horizontal = false, bool vertical = true)
        : horizontal_(horizontal), vertical_(vertical) {}

private:
    REFLECTED(ContentFitter)

    void OnEnabled() override;

    bool horizontal_;
    bool vertical_;
};

// Makes the height follow the width.
class AspectFitter final : public Component, public ILayoutElement {
public:
    // Width over height.
    void SetAspect(float aspect);

    SizeWish WidthWish() override { return {}; }
    SizeWish HeightWish(float width) override { return {.preferred = aspect_ > 0 ? width / aspect_ : -1}; }
    int LayoutPriority() const override { return layoutPriority::overruling; }

private:
    REFLECTED(AspectFitter)

    float aspect_ = 1;
};

}  // namespace dezaz
