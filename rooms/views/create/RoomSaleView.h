#pragma once

#include "rooms/views/RoomDialog.h"

namespace dezaz {
class Label;
}

namespace dezaz::rooms {

struct RoomSale;

// Announces a discount on the room's matches.
class RoomSaleView final : public RoomDialog {
public:
    static constexpr auto category = ViewCategory::Shared;

    void Initialize(const RoomSale& sale);

private:
    REFLECTED(RoomSaleView)

    Ref<Label> popupLabelText_;
    Ref<Label> firstLabelText_;
    Ref<Label> secondLabelText_;
};

}  // namespace dezaz::rooms
