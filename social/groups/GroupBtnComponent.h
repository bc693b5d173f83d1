#pragma once

#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "social/composition/api/ComponentAbstract.h"
#include "social/composition/api/Identifiers.h"

namespace dezaz::social {

// A button whose work needs nothing of its screen. Each variant is registered beside what it opens or sends.
//
//   <SmallButton with="GroupBtnComponent" identifier="OpenRoadmap" onClick="Press"/>
class GroupBtnComponent final : public ComponentAbstract<Identifiers::GroupBtn> {
public:
    void Press() { Execute(); }
};

// The variants that do nothing but open a popup.
template <class Popup>
class GroupBtn_OpenPopupService final : public ServiceAbstract<> {
    void Operation() override { foundation::Popups().OpenPopup<Popup>(); }
};

}  // namespace dezaz::social
