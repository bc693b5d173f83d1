/*
 * Locks a button for a number of seconds and shows the wait on its cover. A press, or a stored end
 * still ahead when the component is enabled, leads to StartCooldown, which runs CountDown until
 * FinishCooldown unlocks the button.
 */
#include "data/util/CooldownOption.h"

#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/graphics/Image.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::data {

REFLECT(CooldownOption, Base(Component), button, cover, FINISH_TIME_KEY, Operation(SetKey), Operation(Active),
        Operation(CheckCooldown))

void CooldownOption::OnStart() {
    time = Field<ReportCooldownTime>().value;
    activate = Field<ReportCooldownActivate>().value;
    if (activate) button->onClick.Connect(this, [this] { StartCooldown(time); });
}

void CooldownOption::Active(bool state) {
    button->SetInteractable(state);
}

void CooldownOption::CheckCooldown() {
    // Text that is no number becomes -1, an end long past, so nothing remains.
    const std::int64_t end = ParseLong(Device::Preferences().GetString(FINISH_TIME_KEY)).value_or(-1);
    const std::int64_t now = Time::UtcNow().ToUnixSeconds();
    const std::int64_t remaining = now < end ? end - now : 0;
    Log::Info("remain time {0}", remaining);
    // With 20 of 60 seconds left, the countdown starts anew with 20 as its whole, so the cover
    // begins full again.
    if (remaining > 0) return StartCooldown(remaining);
    // It ran out while the button was hidden.
    if (isCoolingDown_) FinishCooldown();
}

void CooldownOption::StartCooldown(std::int64_t seconds) {
    Device::Preferences().SetString(FINISH_TIME_KEY, ToText(Time::UtcNow().ToUnixSeconds() + seconds));
    isCoolingDown_ = true;
    Active(false);
    // Otherwise an earlier countdown would go on changing the cover beside the new one.
    StopAllRoutines();
    StartRoutine(CountDown(seconds));
}

Routine CooldownOption::CountDown(std::int64_t whole) {
    for (std::int64_t remaining = whole; remaining > 0; --remaining) {
        // For a whole of 4 the cover goes 1, 0.75, 0.5, 0.25.
        cover->SetFillAmount(static_cast<float>(remaining) / static_cast<float>(whole));
        co_await Seconds(1);
    }
    FinishCooldown();
}

void CooldownOption::FinishCooldown() {
    StopAllRoutines();
    isCoolingDown_ = false;
    Active(true);
    cover->SetFillAmount(1);
}

}  // namespace dezaz::data
