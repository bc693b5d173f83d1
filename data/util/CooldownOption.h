#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Button;
class Image;
}  // namespace dezaz

namespace dezaz::data {

// Makes a report button rest between presses, for as long as the server says. The end of the rest is stored, so that
// neither closing the screen nor a restart cuts it short.
class CooldownOption final : public Component {
    REFLECTED(CooldownOption)

public:
    void SetKey(std::string key) { FINISH_TIME_KEY = std::move(key); }
    void Active(bool state);
    void CheckCooldown();
    void StartCooldown(std::int64_t seconds);

private:
    void OnStart() override;
    void OnEnabled() override { CheckCooldown(); }
    Routine CountDown(std::int64_t whole);
    void FinishCooldown();

    Ref<Button> button;
    Ref<Image> cover;
    std::string FINISH_TIME_KEY;
    int time = 0;
    bool activate = false;
    bool isCoolingDown_ = false;
};

}  // namespace dezaz::data
