#include "data/services/messages/Popup_Guide.h"

#include "engine/base/Log.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(Popup_Guide, Base(Popup_Message))

void Popup_Guide::OnXbuttonClick() {
    Log::Info("{}", Content->Text());
    Dismiss();
}

}  // namespace dezaz::data
