/*
 * Delivers one finished batch of log text to a file, to LogSender, or to both. The hybrid
 * processor does no work of its own: it hands the batch first to its online part and then to its
 * offline part, which writes whatever the active flag says.
 */
#include "server/support/LogProcessors.h"

#include "engine/base/Files.h"
#include "engine/device/Device.h"
#include "server/support/LogSender.h"

namespace dezaz::server {

void OfflineLogProcessor::Save(const std::string& content, const std::string& name, LogCategory, const std::string&,
                               const std::string&) {
    const Result<> written = WriteFileAtomically(Format("{}/{}.txt", Device::DataFolder(), name), content);
    Expect(written, "{}", written.Message());
}

void OnlineLogProcessor::Save(const std::string& content, const std::string& name, LogCategory category,
                              const std::string& matchId, const std::string& playerId) {
    if (IsActive()) LogSender::SendLog(name, content, category, matchId, playerId, {}, {});
}

void HybridLogProcessor::Save(const std::string& content, const std::string& name, LogCategory category,
                              const std::string& matchId, const std::string& playerId) {
    // The online part has its own flag, which starts as false. Without this copy the hybrid's
    // switch would not reach it.
    online_.SetIsActive(IsActive());
    online_.Save(content, name, category, matchId, playerId);
    offline_.Save(content, name, category, matchId, playerId);
}

}  // namespace dezaz::server
