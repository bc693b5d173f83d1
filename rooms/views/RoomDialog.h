#pragma once

#include "engine/reflect/Reflected.h"
#include "rooms/views/View.h"

namespace dezaz::rooms {

// A view on the kit's PopupFrame, which opens and closes as the game's other popups do.
class RoomDialog : public View {
public:
    void Show() override;
    void Close() override;

protected:
    SceneObject& Frame() const { return *frame_; }

private:
    REFLECTED(RoomDialog)

    Ref<SceneObject> frame_;
};

}  // namespace dezaz::rooms
