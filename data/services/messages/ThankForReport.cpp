/*
 * Shows the loading overlay for a given or a random time, hides it and then shows a toast of
 * thanks.
 */
#include "data/services/messages/ThankForReport.h"

#include "data/services/loading/LoadingOverlay.h"
#include "engine/async/Waits.h"
#include "engine/base/Random.h"
#include "foundation/ui/toast/ToastController.h"

namespace dezaz::data {

Task<> ThankForReport() {
    return ThankForReport(Random::Range(0.3f, 0.8f), "با تشکر، گزارش شما بررسی خواهد شد.");
}

// Takes the text by value, since a reference could dangle by the time the wait ends.
Task<> ThankForReport(float seconds, std::string thanks) {
    Overlay().StartShowingLoadingOverlay();
    co_await Seconds(seconds);
    Overlay().StopShowingLoadingOverlay();
    foundation::Toast(thanks);
}

}  // namespace dezaz::data
