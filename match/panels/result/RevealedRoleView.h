#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::match {

struct RevealedRoleCosmeticAsset;

// The plate on a seat that names its player's role, or only his side.
class RevealedRoleView final : public UnityView {
public:
    // Or his side.
    void SetRoleText(const std::string& playerRole);
    void SetRoleSideCosmetic(const RevealedRoleCosmeticAsset& cosmetic);
    Task<> playScaleUpAnimation();

private:
    REFLECTED(RevealedRoleView)

    Ref<Image> content;
    Ref<Label> playerRoleText;
};

}  // namespace dezaz::match
