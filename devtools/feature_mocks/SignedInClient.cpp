#include "data/services/config/CommonConfigDataCollector.h"
#include "data/store/DataFields.h"
#include "engine/async/Task.h"
#include "engine/async/Waits.h"
#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Component.h"
#include "engine/templates/WidgetEvent.h"
#include "foundation/startup/NamedGuest.h"

namespace dezaz::devtools {

// Gives a scene that talks to the backend the stored account, or else a new guest's, and the common configuration.
struct SignedInClient final : Component {
    void OnStart() override { SignIn(); }

    Task<> SignIn() {
        foundation::SignUpNamedGuest("نیلوفر");
        co_await Until([] { return data::Field<data::HasChooseName>().value; });
        data::CommonConfigDataCollector::GetCommonServerConfig(Bind(this, [this] { onReady.Emit(); }), {});
    }

    WidgetEvent<> onReady;
};

REFLECT(SignedInClient, onReady)

}  // namespace dezaz::devtools
