/*
 * Wraps a batch of log text in a POST to the main server and reports the outcome through two
 * callbacks that do not get the reply. LogSendRequest only shapes the body; SendLog creates it,
 * configures it and sends it.
 */
#include "server/support/LogSender.h"

#include "data/store/ApplicationMetaDataUtilities.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::server {
namespace {

struct LogSendResponseData : IData {};

// For a batch from LogSaver, the content is a JSON array already dumped to text, and it goes in as
// a single string. The category travels as its number, Gameplay as 2 for instance, so reordering
// LogCategory would change what the server receives.
struct LogSendRequest final : GeneralPurposeMainServerRequest<LogSendResponseData> {
    LogSendRequest(const std::string& name, const std::string& content, LogCategory category,
                   const std::string& targetId, const std::string& secondaryId)
        : GeneralPurposeMainServerRequest(
              Post("/api/common/log/", {{"name", name},
                                        {"content", content},
                                        {"config", data::ApplicationMetaDataUtilities::GetDeviceInfoAsJsonObject()},
                                        {"category", static_cast<int>(category)},
                                        {"target_id", targetId},
                                        {"secondary_id", secondaryId}})) {}
};

}  // namespace

void LogSender::SendLog(const std::string& name, const std::string& content, LogCategory category,
                        const std::string& targetId, const std::string& secondaryId, Action onSuccess, Action onFail) {
    const auto request = std::make_shared<LogSendRequest>(name, content, category, targetId, secondaryId);
    // Must come before SendRequest, so that the setting is in place when the request goes out.
    request->SetHandleError(false);
    request->SendRequest(IgnoringReply(std::move(onSuccess)), IgnoringReply(std::move(onFail)));
}

}  // namespace dezaz::server
