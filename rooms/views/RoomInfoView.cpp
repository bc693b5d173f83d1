/*
 * Fills the help dialog with a title and one row for each info entry, both chosen by the context.
 */
#include "rooms/views/RoomInfoView.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "rooms/app/ServiceContainer.h"

namespace dezaz::rooms {

// A row has no methods of its own, as Initialize writes to its labels directly.
class RoomInfoRowView final : public Component {
public:
    Ref<Label> titleText;
    Ref<Label> descriptionText;
};

REFLECT(RoomInfoRowView, Base(Component), titleText, descriptionText)
REFLECT(RoomInfoView, Base(RoomDialog), titleText_, content_)

void RoomInfoView::Initialize(RoomInfoContext context) {
    // A context other than RoomList gets the texts of the create form.
    const bool isForList = context == RoomInfoContext::RoomList;
    const RoomInfoService& service = *Services().roomInfoService;
    titleText_->SetText(isForList ? "بازی با دوستان" : "اطلاعات ساخت اتاق");
    // The rows of a former call would otherwise stay beside the new ones.
    content_->DestroyChildren();
    for (const RoomInfo& info : isForList ? service.GetRoomListInfo() : service.GetCreateRoomInfo()) {
        const auto* row = Instantiate<RoomInfoRowView>(content_);
        row->titleText->SetText(info.Title);
        row->descriptionText->SetText(info.Description);
    }
}

}  // namespace dezaz::rooms
