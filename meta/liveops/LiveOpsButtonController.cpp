/*
 * Fills an event's button on the home page with its name and icon, and gives it a controller
 * through which a press opens the event's page. Setup must run before the first press, since the
 * controller pointer is null until then.
 */
#include "meta/liveops/LiveOpsButtonController.h"

#include "data/assets/images/RemoteImage.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "meta/liveops/LiveOpsController.h"

namespace dezaz::meta {

REFLECT(LiveOpsButtonController, text, icon, Operation(OpenLiveOpsEvent))

void LiveOpsButtonController::Setup(const LiveOpsElement& liveOpsInfo, Action startMatchmakingCallback,
                                    int eventOrder) {
    text->SetText(liveOpsInfo.name);
    data::ShowRemoteImage(*icon, liveOpsInfo.iconUrl);
    liveOpsController_ =
        std::make_shared<LiveOpsController>(liveOpsInfo, std::move(startMatchmakingCallback), eventOrder);
}

void LiveOpsButtonController::OpenLiveOpsEvent() {
    liveOpsController_->ShowMainPopup();
}

}  // namespace dezaz::meta
