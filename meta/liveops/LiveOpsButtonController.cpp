#include "meta/liveops/LiveOpsButtonController.h"

#include "data/assets/images/ImageLoadManager.h"
#include "engine/base/Bind.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/NotBuiltYet.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/toast/ToastController.h"
#include "meta/liveops/LiveOpsEvents.h"

namespace dezaz::meta {

REFLECT(LiveOpsButtonController, text, icon, Operation(OpenLiveOpsEvent))

void LiveOpsButtonController::Setup(const LiveOpsElement& liveOpsInfo, Action startMatchmakingCallback,
                                    int eventOrder) {
    text->SetText(liveOpsInfo.name);
    open_ = [=] {
        auto* screens = foundation::IfBuilt<LiveOpsScreens>();
        screens ? screens->ShowMainPopup(liveOpsInfo, startMatchmakingCallback, eventOrder)
                : foundation::Toast(foundation::comingSoonText);
    };
    if (liveOpsInfo.iconUrl.empty()) return;
    foundation::ServiceLocator::Find<data::ImageLoadManager>().SetImage(
        liveOpsInfo.iconUrl, Bind(this, [this](const Texture& texture) { icon->SetSprite(Sprite(texture)); }));
}

}  // namespace dezaz::meta
