#pragma once

#include "rooms/views/RoomDialog.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::rooms {

struct PlayerDto;

// Tells who has paid for the whole table.
class RoomFeePaidView final : public RoomDialog {
public:
    static constexpr auto category = ViewCategory::Shared;

    void Initialize(const PlayerDto& payer);

private:
    REFLECTED(RoomFeePaidView)

    Ref<Label> playerNameText_;
    Ref<Image> playerAvatarImage_;
};

}  // namespace dezaz::rooms
