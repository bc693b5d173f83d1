/*
 * Starts the features that wire themselves: reflection yields the classes based on MetaFeature,
 * and each is created and initialised in turn when the component is created.
 */
#include "foundation/app/MetaFeature.h"

#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/SceneReference.h"

namespace dezaz::foundation {

REFLECT(FeaturesInitializerMain)
REFLECT(SceneReference, As(name, "m_Name"), As(path, "m_Path"), As(buildIndex, "m_BuildIndex"))

void MetaFeatureInitializerImplementation::InitializeAllFeatures() {
    for (const TypeInfo* type : TypesOfKind(TypeOf<MetaFeature>())) {
        const auto feature = type->Create<MetaFeature>();
        Expect(feature, "{} has no constructor without arguments", type->Name());
        feature->Initialize();
    }
}

void FeaturesInitializerMain::OnCreated() {
    try {
        // An exception leaves the loop at the feature that threw it, so the features after that
        // one are not initialised.
        MetaFeatureInitializerImplementation().InitializeAllFeatures();
    } catch (const std::exception& failure) {
        Log::Error("Failed to initialize features initializer: {}", failure.what());
    }
}

}  // namespace dezaz::foundation
