#pragma once

namespace dezaz::shop::payment {

// For a purchase that went through when nobody waited for it any more: all that it may have changed is read again.
void TakeInLateGoods();

}  // namespace dezaz::shop::payment
