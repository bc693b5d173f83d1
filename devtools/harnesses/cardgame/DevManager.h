#pragma once

#include "foundation/app/ConfigurationManager.h"

namespace dezaz::devtools {

// A card game's developer flag, as its DevConfigurer gives it.
class DevManager final : public Object, public foundation::Service {
public:
    DevManager() { foundation::ConfigureService(*this); }

    void SetDevState(bool isDev) { isDev_ = isDev; }
    bool IsDev() const { return isDev_; }

private:
    bool isDev_ = false;
};

struct DevConfigurer final : foundation::Configurer<DevManager> {
    void Configure(DevManager& entity) const override { entity.SetDevState(enabled); }

    bool enabled = false;
};

}  // namespace dezaz::devtools
