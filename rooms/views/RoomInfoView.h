#pragma once

#include "rooms/views/RoomDialog.h"

namespace dezaz {
class Label;
}

namespace dezaz::rooms {

enum class RoomInfoContext { CreateRoom, RoomList };

// The help of the room list or of the create form.
class RoomInfoView final : public RoomDialog {
public:
    static constexpr auto category = ViewCategory::Shared;

    void Initialize(RoomInfoContext context);

private:
    REFLECTED(RoomInfoView)

    Ref<Label> titleText_;
    Ref<SceneObject> content_;
};

}  // namespace dezaz::rooms
