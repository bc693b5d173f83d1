#include "meta/rewards/free/BtnOpenLink.h"

#include "engine/device/Device.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::meta {

REFLECT(BtnOpenLink, Base(Button), link)

void BtnOpenLink::OnCreated() {
    Button::OnCreated();
    onClick.Connect(this, [this] { Device::Launcher().OpenUrl(link); });
}

}  // namespace dezaz::meta
