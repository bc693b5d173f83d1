/*
 * Fills two popups that report an inquiry's outcome. Setup in the base class chooses between the
 * result panel and the "not inquired" panel, and calls the virtual ShowRoles only when it has both
 * a role list and a day. One subclass reduces the list to counts per side, the other creates an
 * entry for each role under its side's object.
 */
#include "classic/popups/InquiryPopups.h"

#include <algorithm>

#include "classic/popups/PopupsStaticTexts.h"
#include "classic/ui/PresenterUtilities.h"
#include "engine/base/Lists.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"

namespace dezaz::classic {

namespace {

void ShowCountOnBadge(Label& label, int count) {
    label.SetText(PresenterUtility::ConvertToPersianNumber(count));
    // The badge is the label's parent object, so a zero count hides it along with the number.
    label.GetObject().Parent()->SetActive(count > 0);
}

}  // namespace

REFLECT(InquiryPopup, Base(foundation::BasePopup), insidePanelObject, notInquiried, lastInquiryDayCounter)
REFLECT(Popup_InquiryResult, Base(InquiryPopup), dezazSideInquiryPresnter, citySideInquiryPresnter,
        kestruneSideInquiryPresnter, nobodyLeft)
REFLECT(Popup_DiehardInquiry, Base(InquiryPopup), dezazSide, citySide)
REFLECT(RoleInquiryPresnter, Base(Component), label)

void InquiryPopup::Setup(const std::optional<Roles>& roles, int lastInquiryDay) {
    const bool hasInquired = roles && lastInquiryDay != 0;
    insidePanelObject->SetActive(hasInquired);
    notInquiried->SetActive(!hasInquired);
    if (!hasInquired) return;
    lastInquiryDayCounter->SetText(
        Format(PopupsStaticTexts::LastInquiryText, PresenterUtility::ConvertToPersianNumber(lastInquiryDay)));
    ShowRoles(*roles);
}

void Popup_InquiryResult::ShowRoles(const Roles& roles) {
    const auto dezaz = static_cast<int>(std::ranges::count_if(roles, PresenterUtility::IsDezaz));
    const int independent = Contains(roles, RoleList::Murrovane) ? 1 : 0;
    ShowCountOnBadge(*dezazSideInquiryPresnter, dezaz);
    ShowCountOnBadge(*kestruneSideInquiryPresnter, independent);
    // The city gets whatever the other two counts leave: five roles with two Dezaz ones and
    // Murrovane give 5 - 2 - 1 = 2.
    ShowCountOnBadge(*citySideInquiryPresnter, static_cast<int>(roles.size()) - dezaz - independent);
    nobodyLeft->SetActive(roles.empty());
}

void Popup_DiehardInquiry::ShowRoles(const Roles& roles) {
    int index = 0;
    for (const RoleList role : roles) {
        auto* entry = Instantiate<RoleInquiryPresnter>(FindParent(role));
        entry->Setup(role);
        entry->Show(index++);
    }
}

SceneObject& Popup_DiehardInquiry::FindParent(RoleList role) const {
    return PresenterUtility::IsDezaz(role) ? *dezazSide : *citySide;
}

void RoleInquiryPresnter::Setup(RoleList role) {
    label->SetText(PresenterUtility::TranslateRoleToPersian(role));
    GetTransform().SetScale(0);
}

void RoleInquiryPresnter::Show(int index) {
    // Entry 0 waits 0.25 seconds and entry 2 waits 0.75. Setup must have run first, because the
    // growth starts from its zero scale.
    Tweens::Scale(GetObject(), 1, 0.25f).SetDelay(static_cast<float>(index + 1) * 0.25f);
}

}  // namespace dezaz::classic
