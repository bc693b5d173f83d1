#pragma once

#include <optional>

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::shop::packages {

// One part of a card, such as its badge or its timer. It is hidden until a presenter has something to show on it.
class ShopAttributeUnityView : public Component {
public:
    void SetActivationState(bool active) { SetActive(active); }
    // Of all its labels, until the next reset.
    void SetTextColor(std::optional<Color> color);

    virtual void PlayShowingAnimation() {}
    // Hides it and brings the template's look back. An heir that overrides it calls this one.
    virtual void ResetView();

private:
    std::vector<std::pair<Ref<Label>, Color>> ownColors_;
};

}  // namespace dezaz::shop::packages
