/*
 * Shows a loan's remaining time by setting the timer's pictures, turning the view on and starting
 * the label.
 */
#include "data/items/ItemCountdownView.h"

#include "data/services/widgets/CountdownLabel.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(ItemCountdownView, banner, icon, timeLeft)

void ItemCountdownView::Begin(const LoanItemExpiry& expiry, const TimerVisual& timer) {
    banner->SetSprite(timer.Banner);
    icon->SetSprite(timer.Icon);
    SetActive(true);
    // Takes the end time itself, not a remaining length.
    timeLeft->CountTo(expiry.EndTime);
}

}  // namespace dezaz::data
