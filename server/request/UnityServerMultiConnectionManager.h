#pragma once

#include "engine/base/Object.h"
#include "foundation/locator/Service.h"

namespace dezaz::server {

struct RequestList;

// Sends the requests of a list one after another, and goes on after a failure. Several lists may run at once.
class UnityServerMultiConnectionManager final : public Object, public foundation::Service {
public:
    void StartRequsts(const RequestList& requestList);

private:
    void DoRequest(size_t currentRequest, const std::shared_ptr<const RequestList>& requestList);
    void NextRequest(size_t currentRequest, const std::shared_ptr<const RequestList>& requestList);
};

}  // namespace dezaz::server
