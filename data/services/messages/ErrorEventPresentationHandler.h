#pragma once

#include "foundation/app/EventManager.h"

namespace dezaz::data {

// Raised by a feature whose request for data failed.
struct CouldntGetDataFromServerEvent final : foundation::GameEvent {};

class ErrorEventPresentationHandler final : public Object,
                                            public foundation::Service,
                                            public foundation::EventListener {
public:
    ErrorEventPresentationHandler();
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;
};

}  // namespace dezaz::data
