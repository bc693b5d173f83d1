#include "engine/reflect/Reflect.h"
#include "engine/scene/Component.h"

namespace dezaz::meta {

// Shrinks a column of side icons that has grown longer than its parent.
class SideIconsFitter final : public Component {
    void OnRectChanged() override {
        const float room = GetObject().Parent()->GetTransform().Size().y, length = GetTransform().Size().y;
        GetTransform().SetScale(length > room && room > 0 ? room / length : 1);
    }
};

REFLECT(SideIconsFitter, Base(Component))

}  // namespace dezaz::meta
