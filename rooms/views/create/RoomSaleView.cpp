/*
 * Fills the three labels of a sale dialog from one sale. Only the first label has its digits
 * turned into Persian ones; the others are passed on as they come.
 */
#include "rooms/views/create/RoomSaleView.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "rooms/domain/RoomValues.h"

namespace dezaz::rooms {

REFLECT(RoomSaleView, Base(RoomDialog), popupLabelText_, firstLabelText_, secondLabelText_)

void RoomSaleView::Initialize(const RoomSale& sale) {
    popupLabelText_->SetText(sale.PopupName);
    firstLabelText_->SetText(ToPersianDigits(sale.FirstLabel));
    secondLabelText_->SetText(sale.SecondLabel);
}

}  // namespace dezaz::rooms
