#include "engine/reflect/Reflect.h"
#include "engine/scene/Component.h"

namespace dezaz::devtools {

// A part of a scene that an event of its template shows and hides.
struct DevSection final : Component {
    void Show(bool isShown) { SetActive(isShown); }
};

REFLECT(DevSection, Operation(Show))

}  // namespace dezaz::devtools
