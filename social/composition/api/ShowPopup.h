#pragma once

namespace dezaz {
class TypeInfo;
}

namespace dezaz::social {

struct ShowDto {
    const TypeInfo* PopupType = nullptr;
};

// Runs the action "Show" without a component.
void ShowPopup(const TypeInfo& popupType);

}  // namespace dezaz::social
