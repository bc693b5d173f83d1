/*
 * Keeps the wheel's button from being pressed until the next spin is due. SetupLuckyWheel gets the
 * time from the server through LuckyWheelManager, and OfferSpin then runs either at once or when
 * the countdown ends.
 */
#include "meta/engagement/wheel/LuckyWheelButtonController.h"

#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Bind.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/engagement/wheel/LuckyWheelManager.h"
#include "server/support/Utility.h"

namespace dezaz::meta {

REFLECT(LuckyWheelButtonController, message)

Task<> LuckyWheelButtonController::SetupLuckyWheel() {
    GetObject().GetComponent<Button>()->SetInteractable(false);
    // A failed request leaves the manager's time unchanged, so the time read next may be that of
    // an earlier answer.
    co_await foundation::ServiceLocator::Find<LuckyWheelManager>().GetNextAvailableSpinTimeFromServer();
    const DateTime nextSpin = foundation::ServiceLocator::Find<LuckyWheelManager>().NextSpinTime();
    if (nextSpin <= server::Utility::GetDateTimeUtc()) co_return OfferSpin();
    message->CountTo(nextSpin, Bind(this, &LuckyWheelButtonController::OfferSpin));
}

void LuckyWheelButtonController::OfferSpin() {
    GetObject().GetComponent<Button>()->SetInteractable(true);
    message->GetObject().GetComponent<Label>()->SetText("چرخاندن");
}

}  // namespace dezaz::meta
