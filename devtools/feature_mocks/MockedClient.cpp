#include "devtools/feature_mocks/FeatureMockerInitializer.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/templates/WidgetEvent.h"

namespace dezaz::devtools {

// As the first object of a scene, it gives the others a client on mocks.
struct MockedClient final : Component {
    void OnCreated() override { FeatureMockerInitializer::InstallFor(Scene::Name()); }
    void OnStart() override { onReady.Emit(); }

    WidgetEvent<> onReady;
};

REFLECT(MockedClient, onReady)

}  // namespace dezaz::devtools
