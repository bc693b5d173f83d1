#include "match/bootstrap/FeatureTable.h"
#include "match/scene/HeaderDayIndicatorPresenter.h"
#include "match/scene/LoadingOverlayViewManager.h"
#include "match/scene/SFXViewManager.h"

namespace dezaz::match {
namespace {

// It stays until the seats or the deal take it away.
void CoverTheEmptyTable(MatchScene& scene) {
    auto& overlay = scene.Get<LoadingOverlayViewManager>();
    overlay.SetMessage("در حال گرفتن اطلاعات از سرور");
    overlay.ShowLoading();
}

}  // namespace

MatchFeatures SharedFeatures() {
    return {
        {"LoadingOverlay", CoverTheEmptyTable},
        {"SoundPlayer", [](MatchScene& scene) { scene.Get<SFXViewManager>().TakeOverFromTheMenu(); }},
        Presenter<HeaderDayIndicatorPresenter>(),
    };
}

}  // namespace dezaz::match
