#include "data/services/messages/Popup_Guide.h"

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::data {

REFLECT(Popup_Guide, Base(Popup_Message))

void Popup_Guide::OnXbuttonClick() {
    Log::Info("{}", Content->Text());
    Dismiss();
}

void Popup_Guide::SetupRich(std::string text) {
    Content->SetRichText(true);
    Content->SetAlign(TextAlign::Right);
    Content->SetFontSize(32);
    // Yellow cannot be read on the card.
    Setup("راهنما", ReplaceAll(text, "<color=yellow>", "<color=#C25E00>"));
}

void ShowRichGuide(std::string text) {
    if (auto* guide = foundation::Popups().OpenPopup<Popup_Guide>()) guide->SetupRich(std::move(text));
}

}  // namespace dezaz::data
