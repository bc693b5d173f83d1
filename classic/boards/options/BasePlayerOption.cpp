/*
 * Prepares an option's content and hangs it on the anchor for its side of the table.
 */
#include "classic/boards/options/BasePlayerOption.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(BasePlayerOptionContent, Base(Component), isOpposite)
REFLECT(BasePlayerOption, Base(Component), presenter, Optional(left), Optional(right))

void BasePlayerOptionContent::Mirror(SceneObject& object, bool isMirrored) {
    object.GetTransform().SetScale({isMirrored ? -1.f : 1.f, 1});
}

void BasePlayerOption::Setup(const PlayerOptionDataHolder& holder) {
    presenter->Setup(holder);
    if (!left || !right) return;
    // For a player at the right, an ordinary content goes to the right anchor and an opposite one
    // to the left.
    presenter->GetObject().SetParent((holder.IsOptionInRight(presenter->IsOpposite()) ? right : left).Get());
    // Drops the offset from the former parent, so the content sits exactly on the anchor.
    presenter->GetTransform().SetAnchoredPosition({});
}

}  // namespace dezaz::classic
