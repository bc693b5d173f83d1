#pragma once

#include <map>

#include "foundation/app/ConfigurationManager.h"
#include "foundation/platform/sockets/SocketConfig.h"

namespace dezaz::foundation {

class ISocketManagementService : public Service {
public:
    // Made on first request, and not opened. Null, with a line in the log, when the id has no sound configuration.
    virtual std::shared_ptr<ISocket> GetSocket(const std::string& id) = 0;
    // Both fail for an id that GetSocket has not made.
    virtual void OpenSocket(const std::string& id) = 0;
    virtual void CloseSocket(const std::string& id) = 0;
    virtual void CloseAllSockets() = 0;
};

struct SocketConfigRepository;

// Named connections, as the build's SocketConfigRepository describes them. No layer installs it: the feature that
// wants it builds it, and lists its repository in the configuration master.
class SocketManagementService final : public Object, public ISocketManagementService {
public:
    SocketManagementService() { ConfigureService(*this); }
    void SetConfig(std::shared_ptr<const SocketConfigRepository> repository);

    std::shared_ptr<ISocket> GetSocket(const std::string& id) override;
    void OpenSocket(const std::string& id) override;
    void CloseSocket(const std::string& id) override;
    void CloseAllSockets() override;

private:
    std::shared_ptr<ISocket> CreateSocket(const std::string& id) const;
    std::shared_ptr<ISocket> ExistingSocket(const std::string& id) const;

    std::shared_ptr<const SocketConfigRepository> _socketConfigRepository;
    std::map<std::string, std::shared_ptr<ISocket>> _sockets;
};

struct SocketConfigRepository final : Configurer<SocketManagementService> {
    void Configure(SocketManagementService& entity) const override { entity.SetConfig(Shared(this)); }

    std::vector<SocketConfig> socketConfigs;
};

}  // namespace dezaz::foundation
