/*
 * Opens a popup by its type through the same facade and service path that components use, so a
 * failure while opening is logged and cleaned up by the service.
 */
#include "social/composition/api/ShowPopup.h"

#include "engine/base/Error.h"
#include "engine/reflect/TypeInfo.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "social/composition/api/Facade.h"
#include "social/composition/api/Identifiers.h"

namespace dezaz::social {

namespace {

class Show_PopupService final : public ServiceAbstract<ShowDto> {
    void Operation() override { foundation::Popups().OpenPopupUntyped(*dto.PopupType); }

    // A popup that failed half way would stand empty in front of everything.
    void HandleException(const std::exception&) override {
        for (foundation::Page* popup : foundation::Popups().OpenPopups()) {
            // Compares the exact type, so open popups of a derived class stay.
            if (&TypeOf(*popup) == dto.PopupType) foundation::Popups().ClosePopup(popup);
        }
    }
};

// Fresh, so no call can see the popup type of another.
const Variants showVariants(Container::Base, "Show", {Fresh<Show_PopupService>(Identifiers::Show::Popup)});

}  // namespace

void ShowPopup(const TypeInfo& popupType) {
    Facade::Of("Show")->Find(Identifiers::Show::Popup)->Execute({.Dto = ShowDto{&popupType}});
}

}  // namespace dezaz::social
