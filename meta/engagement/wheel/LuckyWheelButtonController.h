#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::data {
class CountdownLabel;
}  // namespace dezaz::data

namespace dezaz::meta {

// A button that counts down to the next spin. It takes no tap until then, nor before the server has told the time.
class LuckyWheelButtonController final : public Component {
public:
    Task<> SetupLuckyWheel();

private:
    REFLECTED(LuckyWheelButtonController)

    void OfferSpin();

    Ref<data::CountdownLabel> message;
};

}  // namespace dezaz::meta
