#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Component.h"

namespace dezaz::foundation {

// A main-menu feature that needs no installer. It joins by naming this as a Base in its REFLECT line.
class MetaFeature {
public:
    virtual ~MetaFeature() = default;
    virtual void Initialize() = 0;
};

class MetaFeatureInitializer {
public:
    virtual ~MetaFeatureInitializer() = default;
    virtual void InitializeAllFeatures() = 0;
};

// Creates and initialises one object of each feature class, in the order of their names, and keeps none.
class MetaFeatureInitializerImplementation final : public MetaFeatureInitializer {
public:
    void InitializeAllFeatures() override;
};

class FeatureRegistry {
public:
    void Register(std::shared_ptr<MetaFeature> feature) { features_.push_back(std::move(feature)); }
    const std::vector<std::shared_ptr<MetaFeature>>& GetAll() const { return features_; }

private:
    std::vector<std::shared_ptr<MetaFeature>> features_;
};

// Starts the features each time its scene loads.
class FeaturesInitializerMain final : public Component {
private:
    void OnCreated() override;
};

}  // namespace dezaz::foundation
