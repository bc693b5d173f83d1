#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {

// Overrules what its object would wish for by itself. A negative number leaves that wish alone.
class LayoutElement final : public Component, public ILayoutElement {
public:
    void SetMinimumSize(Vec2 size) { Change(minWidth_, minHeight_, size); }
    Vec2 PreferredSize() const { return {preferredWidth_, preferredHeight_}; }
    void SetPreferredSize(Vec2 size) { Change(preferredWidth_, preferredHeight_, size); }
    void SetPreferredHeight(float height) { SetPreferredSize({preferredWidth_, height}); }
    // Shares of a group's spare room.
    void SetFlexibleSize(Vec2 shares) { Change(flexibleWidth_, flexibleHeight_, shares); }
    void SetMaximumSize(Vec2 size) { Change(maxWidth_, maxHeight_, size); }
    // An ignored object is placed by its anchors, as if its parent had no group.
    void SetIgnoreLayout(bool ignore);

    SizeWish WidthWish() override { return {minWidth_, preferredWidth_, flexibleWidth_, maxWidth_}; }
    SizeWish HeightWish(float) override { return {minHeight_, preferredHeight_, flexibleHeight_, maxHeight_}; }
    int LayoutPriority() const override { return layoutPriority::overruling; }
    bool IsIgnoredByLayout() const override { return ignoreLayout_; }

private:
    REFLECTED(LayoutElement)

    void Change(float& width, float& height, Vec2 size);

    float minWidth_ = -1, minHeight_ = -1;
    float preferredWidth_ = -1, preferredHeight_ = -1;
    float flexibleWidth_ = -1, flexibleHeight_ = -1;
    float maxWidth_ = -1, maxHeight_ = -1;
    bool ignoreLayout_ = false;
};

// Takes up the spare room of a row or a column.
class Spacer final : public Component, public ILayoutElement {
public:
    SizeWish WidthWish() override { return {.flexible = 1}; }
    SizeWish HeightWish(float) override { return {.flexible = 1}; }
};

}  // namespace dezaz
