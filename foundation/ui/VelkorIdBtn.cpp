/*
 * Copies an account id from a label to the clipboard and confirms with a toast.
 */
#include "foundation/ui/VelkorIdBtn.h"

#include "engine/device/Device.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/toast/ToastController.h"

namespace dezaz::foundation {

REFLECT(VelkorIdBtn, idText, Operation(Execute))

void VelkorIdBtn::Execute() {
    const std::string& text = idText->Text();
    const size_t start = text.find("VLK");
    // "ID: VLK42" gives "VLK42"; a text without the prefix is copied whole.
    Device::Clipboard().SetText(start == std::string::npos ? text : text.substr(start));
    Toast("شناسه کاربری کپی شد.", 1.5f);
}

}  // namespace dezaz::foundation
