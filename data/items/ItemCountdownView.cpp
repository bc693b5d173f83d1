#include "data/items/ItemCountdownView.h"

#include <cmath>

#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "server/support/Utility.h"

namespace dezaz::data {
namespace {

std::string InLargestUnit(TimeSpan left) {
    if (left.TotalDays() >= 1) return PersianNumber(static_cast<int>(left.TotalDays())) + " روز";
    if (left.TotalHours() >= 1) return PersianNumber(static_cast<int>(left.TotalHours())) + " ساعت";
    return PersianNumber(static_cast<int>(std::ceil(std::max(left.TotalMinutes(), 0.0)))) + " دقیقه";
}

}  // namespace

REFLECT(ItemCountdownView, banner, icon, timeLeft)

void ItemCountdownView::Begin(const LoanItemExpiry& expiry, const TimerVisual& timer) {
    expiry_ = expiry;
    banner->SetSprite(timer.Banner);
    icon->SetSprite(timer.Icon);
    SetActive(true);
    Update();
}

void ItemCountdownView::Update() {
    timeLeft->SetText(InLargestUnit(expiry_.EndTime - server::Utility::GetDateTimeUtc()));
}

}  // namespace dezaz::data
