#pragma once

#include "data/services/messages/Popup_Message.h"

namespace dezaz::data {

// The message popup in the dress of a hint.
class Popup_Guide final : public Popup_Message {
public:
    void OnXbuttonClick() override;
    // For a text of our own, with tags and several lines.
    void SetupRich(std::string text);
};

void ShowRichGuide(std::string text);

}  // namespace dezaz::data
