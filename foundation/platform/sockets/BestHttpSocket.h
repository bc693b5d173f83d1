#pragma once

#include "engine/base/Ref.h"
#include "foundation/platform/sockets/ISocket.h"
#include "foundation/platform/sockets/SocketConfig.h"

namespace dezaz {
class SocketIoManager;
class SocketIoSocket;
}  // namespace dezaz

namespace dezaz::foundation {

struct BestHttpConfig final : SocketBaseConfig {
    std::shared_ptr<ISocket> CreateSocket(const ISocketAuthenticator& authenticator) const override;

    bool autoConnect = false;
    std::string socketNamespace = "/";
};

// One Socket.IO namespace on a connection of its own. It signs in with the payload of the moment of its making.
class BestHttpSocket final : public ISocket {
public:
    BestHttpSocket(const BestHttpConfig& socketConfig, const ISocketAuthenticator& socketAuthenticator);
    ~BestHttpSocket() override;

    void Open() override;
    void Close() override;
    void Emit(const ISocketEmitter<>& emitter) override;
    void RegisterListener(std::shared_ptr<ISocketListener<>> listener) override;
    void UnregisterListener(const ISocketListener<>& listener) override;

private:
    std::unique_ptr<SocketIoManager> _socketManager;
    Ref<SocketIoSocket> _socket;
};

}  // namespace dezaz::foundation
