#pragma once

#include "engine/async/Task.h"
#include "engine/templates/Template.h"
#include "foundation/app/EventManager.h"
#include "foundation/ui/BasePopup.h"
#include "meta/supporters/model/SupportBannerModel.h"

namespace dezaz {
class Badge;
}

namespace dezaz::meta {

// The player's unused banners, each as its draft if it has one.
class DraftedSupportBannersPopup final : public foundation::BasePopup {
public:
    void Setup(const std::vector<SharedBanner>& unused);

private:
    REFLECTED(DraftedSupportBannersPopup)

    Ref<SceneObject> content;
    Template rowTemplate;
};

// Keeps the home page's icon that counts the unused banners.
class DraftedSupportsIconInitializer final : public Component, public foundation::EventListener {
public:
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    REFLECTED(DraftedSupportsIconInitializer)

    void OnCreated() override { foundation::Events().Register(this); }
    Task<> UpdateIcon();
    Task<> PresentDraftedSupportBanners();

    Template draftIconTemplate;
    Ref<SceneObject> leftSideIconsParent;
    Ref<SceneObject> icon_;
    int latestUpdate_ = 0;
    bool isOpening_ = false;
};

}  // namespace dezaz::meta
