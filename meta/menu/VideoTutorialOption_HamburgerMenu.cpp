/*
 * Hides the tutorial entry on creation if the stored link is blank, and opens that link on a
 * click, reading it afresh each time.
 */
#include "meta/menu/VideoTutorialOption_HamburgerMenu.h"

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::meta {

REFLECT(VideoTutorialOption_HamburgerMenu, videoTutorialOption, Operation(OnOptionClicked))

void VideoTutorialOption_HamburgerMenu::OnCreated() {
    if (IsBlank(data::Field<data::VideoTutorialLink>().value)) videoTutorialOption->SetActive(false);
}

// HamburgerMenu also calls this when its own address is empty.
void VideoTutorialOption_HamburgerMenu::OnOptionClicked() {
    Device::Launcher().OpenUrl(data::Field<data::VideoTutorialLink>().value);
}

}  // namespace dezaz::meta
