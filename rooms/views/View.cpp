/*
 * Shows a view by moving it last among its siblings, and closes it by deactivating and then
 * destroying it.
 */
#include "rooms/views/View.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::rooms {

REFLECT(View, Operation(Close))
REFLECT(ViewRoot, category)

void View::Show() {
    GetObject().SetAsLastSibling();
    SetActive(true);
}

void View::Close() {
    SetActive(false);
    GetObject().Destroy();
}

}  // namespace dezaz::rooms
