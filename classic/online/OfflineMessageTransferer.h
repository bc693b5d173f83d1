#pragma once

#include "classic/online/BaseMessageTransferer.h"
#include "classic/session/OfflineMessageBus.h"
#include "engine/base/Ref.h"

namespace dezaz::classic {

// Shared by all agents of a match that runs in one process. Everybody gets every message, whoever it is meant for.
class OfflineMessageTransferer final : public BaseMessageTransferer {
public:
    explicit OfflineMessageTransferer(classic::OfflineMessageBus& bus) : bus_(&bus) {}

    MatchType GetMatchType() const override { return MatchType::Offline; }
    void SendMessage(int opCode, const std::string& message, const std::vector<int>&) override {
        bus_->BroadcastMessage(opCode, message);
    }

private:
    Ref<classic::OfflineMessageBus> bus_;
};

}  // namespace dezaz::classic
