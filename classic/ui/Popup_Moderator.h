#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::classic {

struct ModeratorData;

// Types a message of the narrator, and closes by itself when there has been time to read it.
class Popup_Moderator final : public foundation::BasePopup {
public:
    Popup_Moderator* Setup(const ModeratorData& entry, Action onCloseCurrentModerator);

private:
    REFLECTED(Popup_Moderator)

    void OnDestroyed() override;
    Routine Tell(std::u32string text);
    void LineUp(const std::vector<Ref<SceneObject>>& objects);
    void PointAt(SceneObject& element, float writeTime);

    Ref<SceneObject> imageTransform;
    Ref<Image> mainImage;
    Ref<Label> message;
    Action onClosed_;
};

}  // namespace dezaz::classic
