/*
 * Keeps one socket per id, made from the first configuration with that id. GetSocket turns
 * failures into a log line and null, while opening and closing let them through to the caller.
 */
#include "foundation/platform/sockets/SocketManagementService.h"

#include "engine/reflect/Reflect.h"
#include "foundation/platform/sockets/ISocket.h"

namespace dezaz::foundation {

REFLECT(SocketConfigRepository, Base(ScriptableConfiguration), socketConfigs)

void SocketManagementService::SetConfig(std::shared_ptr<const SocketConfigRepository> repository) {
    _socketConfigRepository = std::move(repository);
}

std::shared_ptr<ISocket> SocketManagementService::GetSocket(const std::string& id) {
    try {
        // If CreateSocket throws, nothing has been added, so a later request tries again.
        if (!_sockets.contains(id)) _sockets.emplace(id, CreateSocket(id));
        return ExistingSocket(id);
    } catch (const Error& failure) {
        Log::Error("Failed to get socket with id {}: {}", id, failure.what());
        return nullptr;
    }
}

void SocketManagementService::OpenSocket(const std::string& id) {
    ExistingSocket(id)->Open();
}

void SocketManagementService::CloseSocket(const std::string& id) {
    const auto socket = ExistingSocket(id);
    // Forgotten before it is closed, so the next GetSocket makes a new one; the local pointer
    // keeps this one alive meanwhile.
    _sockets.erase(id);
    socket->Close();
}

void SocketManagementService::CloseAllSockets() {
    // The map is emptied before the first Close runs.
    for (const auto& [id, socket] : std::exchange(_sockets, {})) socket->Close();
}

std::shared_ptr<ISocket> SocketManagementService::CreateSocket(const std::string& id) const {
    for (const SocketConfig& config : _socketConfigRepository->socketConfigs) {
        if (config.id != id) continue;
        // The authenticator lives only until CreateSocket returns, so a socket must not keep a
        // reference to it.
        return config.socketBaseConfig->CreateSocket(*config.socketAuthenticateConfig->GetAuthenticator());
    }
    Fail("No socket is configured under this id");
}

std::shared_ptr<ISocket> SocketManagementService::ExistingSocket(const std::string& id) const {
    Expect(_sockets.contains(id), "There is no socket {}", id);
    return _sockets.at(id);
}

}  // namespace dezaz::foundation
