/*
 * Sends one request to the main server and logs what becomes of it. The response type logs the
 * reply while it is being constructed, and the callbacks in SendReq log whether the request
 * succeeded.
 */
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Component.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::devtools {
namespace {

struct SimpleResponse : server::IData {
    // No field is kept, so the reply's content can be seen in the log alone.
    explicit SimpleResponse(const JsonNode& reply) { Log::Info("{}", reply.Dump()); }
};

struct SimpleRequest final : server::GeneralPurposeMainServerRequest<SimpleResponse> {
    SimpleRequest() : GeneralPurposeMainServerRequest(Post("/users?page=2", JsonNode::Object())) {}
};

}  // namespace

struct SimpleServerConnectionTest final : Component {
    void SendReq() {
        Log::Info("[SimpleServerConnectionTest]: Sending a test request...");
        const auto request = std::make_shared<SimpleRequest>();
        request->SetHandleError(false);
        request->SendRequest([](const SimpleResponse&) { Log::Info("Succeed"); },
                             [](const std::string&) { Log::Info("Fail"); });
    }
};

REFLECT(SimpleServerConnectionTest, Operation(SendReq))

}  // namespace dezaz::devtools
