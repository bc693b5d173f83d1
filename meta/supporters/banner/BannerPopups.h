#pragma once

#include "engine/templates/Template.h"
#include "foundation/ui/BasePopup.h"
#include "meta/supporters/model/SupportBannerModel.h"

namespace dezaz {
class Label;
}

namespace dezaz::meta {

// The bubble of all reactions, beside a banner's plus button.
class Popup_ChooseSupportReaction final : public foundation::BasePopup {
public:
    void Setup(const std::string& selectedSlug, const SceneObject& plusButton, Callback<const std::string&> onChosen);

private:
    REFLECTED(Popup_ChooseSupportReaction)

    Ref<SceneObject> bubble;
    Template iconTemplate;
    Vec2 offset{-40, 5};
};

class Popup_RepliedSupportBanner final : public foundation::BasePopup {
public:
    void Setup(SharedBanner banner);

private:
    REFLECTED(Popup_RepliedSupportBanner)

    Ref<SceneObject> supportBannerSection;
};

// Explains the tiers.
class SupportInfoPopup final : public foundation::BasePopup {
public:
    static void Present();
    // Each of the infos has a "description" and an "image_url".
    static void Open(const std::string& description, const JsonNode& infos);

private:
    REFLECTED(SupportInfoPopup)

    Ref<Label> headerDescription;
    Ref<SceneObject> bannerSection;
    Template cardTemplate;
};

}  // namespace dezaz::meta
