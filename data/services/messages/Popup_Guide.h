#pragma once

#include "data/services/messages/Popup_Message.h"

namespace dezaz::data {

// The message popup in the dress of a hint.
class Popup_Guide final : public Popup_Message {
public:
    void OnXbuttonClick() override;
};

}  // namespace dezaz::data
