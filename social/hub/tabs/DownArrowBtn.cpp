#include "engine/reflect/Reflect.h"
#include "engine/scene/Component.h"

namespace dezaz::social {

namespace {

// On the button of a hint arrow, which goes away at a tap.
class DownArrowBtn final : public Component {
public:
    void Execute() { SetActive(false); }
};
REFLECT(DownArrowBtn, Base(Component), Operation(Execute))

}  // namespace

}  // namespace dezaz::social
