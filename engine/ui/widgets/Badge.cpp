/*
 * Puts a count into a label and shows the object only for counts above 0, so a negative one hides
 * it too.
 */
#include "engine/ui/widgets/Badge.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(Badge, Base(Component), count_, label_)

void Badge::SetCount(int count) {
    count_ = count;
    label_->SetText(PersianNumber(count));
    SetActive(count > 0);
}

}  // namespace dezaz
