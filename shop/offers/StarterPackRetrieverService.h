#pragma once

#include "foundation/locator/Service.h"

namespace dezaz::shop {

class StarterPackRetrieverService : public foundation::Service {
public:
    // The pack on offer was another account's: none is offered for the rest of this run.
    virtual void ResetStarterPack() = 0;
};

}  // namespace dezaz::shop
