#pragma once

#include "devtools/kits/ElementConfigurations.h"

namespace dezaz {
class SceneObject;
}

// Three kinds of element, built without templates. A missing sprite or font gives a fallback and a warning.
namespace dezaz::devtools {

namespace UnityButtonFactory {
SceneObject& CreateButton(const ButtonConfiguration& configuration, SceneObject* parent);
}

namespace UnityTitleFactory {
SceneObject& CreateTitle(const TitleConfiguration& configuration, SceneObject* parent);
}

namespace UnityCurrencyCountFactory {
SceneObject& CreateCurrencyCount(const CurrencyCountConfiguration& configuration, SceneObject* parent);
}

// These two give null, and log an error, for an empty label.
namespace CreateButtonUseCase {
SceneObject* Execute(const ButtonConfiguration& configuration, SceneObject* parent);
}

namespace CreateTitleUseCase {
SceneObject* Execute(const TitleConfiguration& configuration, SceneObject* parent);
}

}  // namespace dezaz::devtools
