#pragma once

#include "engine/base/Action.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

struct LiveOpsElement;

// A running event's button on the home page.
class LiveOpsButtonController final : public Component {
public:
    void Setup(const LiveOpsElement& liveOpsInfo, Action startMatchmakingCallback, int eventOrder);
    void OpenLiveOpsEvent() { Call(open_); }

private:
    REFLECTED(LiveOpsButtonController)

    Ref<Label> text;
    Ref<Image> icon;
    Action open_;
};

}  // namespace dezaz::meta
