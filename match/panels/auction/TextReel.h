#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "match/link/Pace.h"

namespace dezaz {
class Label;
}

namespace dezaz::match {

// Replaces the text of its "slot" as a slot machine does: the old one rolls out at the top and the new one in.
class TextReel final : public Component {
    REFLECTED(TextReel)

public:
    void SetText(const std::string& text, Pace pace);

private:
    void StopReel();
    std::string Decoy(const std::string& incoming) const;
    void Turn(float cellsPassed);

    Ref<Label> slot;
    // Above 1, cells of jumbled letters pass between the two texts.
    int cellCount = 1;
    float duration = 0.85f;

    std::vector<Ref<Label>> cells_;
    Tween spin_;
};

}  // namespace dezaz::match
