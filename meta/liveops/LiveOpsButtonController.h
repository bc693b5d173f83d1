#pragma once

#include "engine/base/Action.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

class LiveOpsController;
struct LiveOpsElement;

// An event's button on the home page.
class LiveOpsButtonController final : public Component {
public:
    // The order is the event's place in the server's list.
    void Setup(const LiveOpsElement& liveOpsInfo, Action startMatchmakingCallback, int eventOrder);
    void OpenLiveOpsEvent();

private:
    REFLECTED(LiveOpsButtonController)

    Ref<Label> text;
    Ref<Image> icon;
    std::shared_ptr<LiveOpsController> liveOpsController_;
};

}  // namespace dezaz::meta
