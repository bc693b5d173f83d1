/*
 * Puts an icon on the main menu while the activation service is active, and opens the popup from
 * it. Open makes a fresh session, picks its repository, and loads the ecosystem and the pending
 * rewards under the loading overlay. The popup then gets the same shared session, so it shows just
 * what was loaded.
 */
#include "meta/ecosystem/OmvexaMainMenuIcon.h"

#include "data/assets/images/RemoteImage.h"
#include "data/services/loading/LoadingOverlay.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "foundation/app/CreateMock.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/toast/ToastController.h"
#include "meta/ecosystem/OmvexaActivationService.h"
#include "meta/ecosystem/OmvexaSession.h"
#include "meta/ecosystem/Popup_Omvexa.h"
#include "meta/ecosystem/ServerOmvexRepository.h"

namespace dezaz::meta::ecosystem {

namespace {

// Outside the icon, so that the overlay comes down even if the menu is gone by then.
Task<bool> LoadUnderOverlay(std::shared_ptr<OmvexaSession> session) {
    data::Overlay().StartShowingLoadingOverlay();
    // Created before the ecosystem is awaited and awaited after it, so neither result is judged
    // until both have come.
    const auto loadingPending = session->repository->GetPendingRewards();
    const auto ecosystem = co_await session->repository->GetEcosystem();
    const auto pending = co_await loadingPending;
    data::Overlay().StopShowingLoadingOverlay();
    // Both or nothing: if only the ecosystem arrives, the session keeps its old ecosystem too.
    if (!ecosystem || !pending) co_return false;
    session->ecosystem = *ecosystem;
    session->pending = *pending;
    co_return true;
}

}  // namespace

REFLECT(OmvexaMainMenuIcon, iconNameText, iconImage, isMock, Operation(Open))

void OmvexaMainMenuIcon::TrySpawnIcon(SceneObject& iconParent) {
    const auto& activation = foundation::ServiceLocator::Find<OmvexaActivationService>();
    if (!activation.IsActive()) return;
    auto* icon = Instantiate<OmvexaMainMenuIcon>(&iconParent);
    if (!activation.iconName.empty()) icon->iconNameText->SetText(activation.iconName);
    data::ShowRemoteImage(*icon->iconImage, activation.iconUrl);
}

Task<> OmvexaMainMenuIcon::Open() {
    // The exchange yields the old value: a first call reads false and goes on, a second one during
    // the load reads true and leaves.
    if (std::exchange(isOpening_, true)) co_return;
    const auto session = std::make_shared<OmvexaSession>();
    if (isMock) session->repository = foundation::CreateMock<OmvexRepository>("MockOmvexRepository");
    // Also catches a mock that came back null, so the load has a repository to call.
    if (!session->repository) session->repository = std::make_shared<ServerOmvexRepository>();
    session->config = OmvexaConfig::Load();
    const bool isLoaded = co_await LoadUnderOverlay(session);
    // Reset before the result is checked, so that a failed load can be tried again.
    isOpening_ = false;
    if (!isLoaded) co_return foundation::Toast(session->config.serverError);
    if (auto* popup = foundation::Popups().OpenPopup<Popup_Omvexa>()) popup->Setup(session);
}

}  // namespace dezaz::meta::ecosystem
