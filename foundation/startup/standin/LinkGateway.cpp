#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

// A shared link is a web address, since messengers make no other kind tappable. It leads to the application only.
Reply LeadToApplication(World&, const Request& request) {
    return request.queryText.starts_with("dravok://") ? Reply::Redirect(request.queryText) : Reply::NotFound();
}

const Routes linkGatewayRoutes{
    {"GET /api/dl/", Access::Open, LeadToApplication},
};

}  // namespace
}  // namespace dezaz::standin
