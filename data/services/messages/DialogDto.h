/*
 * Carries all the settings of one message dialog. The long Popup_Message::Setup fills it by
 * position, so the order of the fields must match the arguments there.
 */
#pragma once

#include <string>

#include "engine/base/Action.h"

namespace dezaz::data {

struct DialogDto {
    // As a caption: the button's usual one.
    static constexpr char defaultCaption[] = "!#";

    std::string Title;
    std::string Content;
    std::string ConfirmButtonTitle = defaultCaption;
    std::string CancelButtonTitle = defaultCaption;
    Action ConfirmButtonAction;
    Action CancelButtonAction;
    Action OnSetupAction;
    float WaitTime = 0;
    bool MustDisableBackgroundButton = false;
    Action OnCloseAction;
};

}  // namespace dezaz::data
