#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/leaderboards/api/SupportersTab.h"
#include "meta/supporters/model/SupportBannerModel.h"

namespace dezaz {
class Label;
class LoadStateView;
class RecyclingListView;
}  // namespace dezaz

namespace dezaz::meta {

class SupporterTabUnityView;

// The leaderboard page's tab that lists all banners of the last days.
class SupportersPageController final : public Component, public SupportersTab {
public:
    void Initialize(Action onShown) override;
    void Hide() override;

private:
    REFLECTED(SupportersPageController)

    void Present();
    void Reload();
    void LoadMore();
    Task<> LoadPage();
    void OnInfoButtonClicked();

    Ref<SceneObject> supporterTabParent, page, loadingIndicator;
    Ref<Label> titleText;
    Ref<LoadStateView> state;
    Ref<RecyclingListView> banners;

    Ref<SupporterTabUnityView> tab_;
    Action onShown_;
    std::vector<SharedBanner> models_;
    int latestLoadPage_ = 0;
    // Tells the replies to an earlier opening apart.
    int opening_ = 0;
    bool canLoadMore_ = false;
};

}  // namespace dezaz::meta
