#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Image;
class SkeletonGraphic;
}  // namespace dezaz

namespace dezaz::match {

struct AvatarIconAsset;
struct EliminatedItemAsset;

// The grave on the seat of a dead player. Until it is given one it has the default grave.
class PlayerEliminatedView final : public UnityView {
public:
    void SetEliminated(const EliminatedItemAsset& item, const AvatarIconAsset& avatar);
    // A grave that is a picture rises out of the ground.
    void ShowView();
    void ShowViewWithFastForward();
    void SetEliminatedWithDelay(float delayTime);
    void HideView();
    void ResetView() override { HideView(); }
    bool IsShown() const { return content->IsActiveSelf(); }

private:
    REFLECTED(PlayerEliminatedView)
    void PlaceGrave(float progress);

    Ref<SceneObject> content;
    Ref<SceneObject> graveContainer;
    Ref<Image> playerEliminated;
    Ref<Image> avatarIcon;
    Ref<SkeletonGraphic> figure;
    Tween rising_;
};

}  // namespace dezaz::match
