/*
 * Fills the popup with one role. Page only emits a direction, so whoever listens to paged must
 * choose the next role and call ShowRole again.
 */
#include "match/roles/cards/DescriptionRolePopupView.h"

#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::match {

REFLECT(DescriptionRolePopupView, Base(PopupView), title, roleCard, description, Operation(Page))

void DescriptionRolePopupView::ShowRole(const CardFace& face, const std::string& roleDescription) {
    title->SetText(face.title);
    roleCard->SetSprite(face.picture);
    description->SetText(roleDescription);
}

}  // namespace dezaz::match
