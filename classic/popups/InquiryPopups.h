#pragma once

#include "classic/model/Enums.h"
#include "data/services/widgets/BasePresenter.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Label;
}

namespace dezaz::classic {

// Base of the two popups that tell which roles have left the game.
class InquiryPopup : public foundation::BasePopup {
public:
    // Day 0 means that nobody has inquired yet.
    void Setup(const std::optional<Roles>& roles, int lastInquiryDay);

private:
    REFLECTED(InquiryPopup)

    virtual void ShowRoles(const Roles& roles) = 0;

    Ref<SceneObject> insidePanelObject;
    Ref<SceneObject> notInquiried;
    Ref<Label> lastInquiryDayCounter;
};

// The day's inquiry: how many of each side.
class Popup_InquiryResult final : public InquiryPopup {
    REFLECTED(Popup_InquiryResult)

    void ShowRoles(const Roles& roles) override;

    Ref<Label> dezazSideInquiryPresnter, citySideInquiryPresnter, kestruneSideInquiryPresnter;
    Ref<SceneObject> nobodyLeft;
};

// The die-hard's inquiry: the roles by name.
class Popup_DiehardInquiry final : public InquiryPopup {
    REFLECTED(Popup_DiehardInquiry)

    void ShowRoles(const Roles& roles) override;
    SceneObject& FindParent(RoleList role) const;

    Ref<SceneObject> dezazSide, citySide;
};

class RoleInquiryPresnter final : public data::BasePresenter {
public:
    void Setup(RoleList role);
    // Pops in after the entries before it.
    void Show(int index);

private:
    REFLECTED(RoleInquiryPresnter)

    Ref<Label> label;
};

}  // namespace dezaz::classic
