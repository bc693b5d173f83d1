#include "engine/graphics/Canvas.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::devtools {

// A canvas on the screen follows the scene's camera by itself, so all that is left to do is to see that there is one.
struct MainCameraFinder final : Component {
    void OnStart() override { Expect(GetObject().GetComponent<Canvas>(), "{} has no canvas", GetObject().Path()); }
};

REFLECT(MainCameraFinder)

}  // namespace dezaz::devtools
