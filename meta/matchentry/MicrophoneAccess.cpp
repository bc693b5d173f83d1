#include "meta/matchentry/MicrophoneAccess.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "engine/device/Device.h"
#include "engine/device/Ports.h"

namespace dezaz::meta {

// True only when access is already granted. Otherwise the caller has to stop, and try again once
// the player has answered.
bool RequireMicrophone() {
    if (Device::Permissions().IsGranted(Permission::RecordAudio)) return true;
    // The answer is dropped, since the next call asks for the granted state anew.
    const auto ask = [] { Device::Permissions().Request(Permission::RecordAudio, [](PermissionAnswer) {}); };
    data::OpenMessagePopup().Setup({.Title = data::DialogTexts::title_microphonepermission,
                                    .Content = data::DialogTexts::message_microphonepermission,
                                    .ConfirmButtonAction = ask});
    return false;
}

}  // namespace dezaz::meta
