/*
 * Opens a button's link in the browser when it is pressed; the one-off variant does the same and
 * then logs an error, as it has no reward to ask for.
 */
#include "meta/rewards/free/BtnOpenLink.h"

#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::meta {

REFLECT(BtnOpenLink, Base(Button), link)
REFLECT(BtnOpenLinkOneoffReward, Base(BtnOpenLink))

void BtnOpenLink::OnCreated() {
    Button::OnCreated();
    // A call through a pointer to a virtual method reaches the override, so
    // BtnOpenLinkOneoffReward needs no connection of its own.
    onClick.Connect(this, &BtnOpenLink::OnClick);
}

void BtnOpenLink::OnClick() {
    Device::Launcher().OpenUrl(link);
}

void BtnOpenLinkOneoffReward::OnClick() {
    BtnOpenLink::OnClick();
    Log::Error("The reward request of a link's button is not implemented");
}

}  // namespace dezaz::meta
