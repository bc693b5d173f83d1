#include "data/services/messages/Popup_Guide.h"

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::data {
namespace {

// The codes in the tags keep their digits.
std::string WithPersianDigits(std::string_view richText) {
    std::vector<std::string> pieces = Split(richText, "<");
    for (std::string& piece : pieces) {
        // None before the first tag, where the search ends at npos.
        const size_t tagLength = piece.find('>') + 1;
        piece = piece.substr(0, tagLength) + ToPersianDigits(piece.substr(tagLength));
    }
    return Join(pieces, "<");
}

}  // namespace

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
    Setup("راهنما", ReplaceAll(WithPersianDigits(text), "<color=yellow>", "<color=#C25E00>"));
}

void ShowRichGuide(std::string text) {
    if (auto* guide = foundation::Popups().OpenPopup<Popup_Guide>()) guide->SetupRich(std::move(text));
}

}  // namespace dezaz::data
