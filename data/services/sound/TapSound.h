#pragma once

#include <optional>

#include "engine/scene/Component.h"

namespace dezaz::data {

// Beside the AudioManager. Clicks for every tap on a control, unless what the tap set off has a sound of its own.
class TapSound final : public Component {
private:
    void OnCreated() override;
    void LateUpdate() override;

    std::optional<unsigned> soundCountAtTap_;
};

}  // namespace dezaz::data
