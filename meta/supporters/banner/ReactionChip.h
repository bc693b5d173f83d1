#pragma once

#include <string>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Button;
class Image;
class Label;
class ParticleSystem;
}  // namespace dezaz

namespace dezaz::meta {

// One kind of reaction: with its count on a banner, without in the bubble.
class ReactionChip final : public Component {
public:
    void Show(const std::string& slug, bool isMine, Action onClick);
    void SetAmount(int count);
    void Celebrate();
    const std::string& Slug() const { return slug_; }

private:
    REFLECTED(ReactionChip)

    Ref<Button> button;
    Ref<Image> iconImage;
    Ref<SceneObject> selectedMark;
    Ref<Label> amount;
    Ref<ParticleSystem> particle;
    float selectedScale = 1;
    std::string slug_;
};

}  // namespace dezaz::meta
