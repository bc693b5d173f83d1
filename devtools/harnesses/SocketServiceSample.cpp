/*
 * Brings up one socket in a chain of callbacks. Connect fetches the common configuration, its
 * success starts the sign-in, and that leads to Open, which registers the socket's settings,
 * creates the service and opens the socket. The address is read from its data field only in this
 * last step.
 */
#include "data/services/config/CommonConfigDataCollector.h"
#include "data/store/DataFields.h"
#include "engine/net/http/Url.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Component.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/platform/sockets/BestHttpSocket.h"
#include "foundation/platform/sockets/SocketManagementService.h"
#include "server/account/UserAccountManager.h"

namespace dezaz::devtools {

// Signs in and opens the social socket through the general socket service. The log shows the server's answer.
class SocketServiceSample final : public Component {
public:
    void Connect() {
        const auto signIn = [this] {
            foundation::ServiceLocator::Find<server::UserAccountManager>().AuthenticateUser(
                Bind(this, &SocketServiceSample::Open), {});
        };
        data::CommonConfigDataCollector::GetCommonServerConfig(
            Bind(this, signIn), [](const std::string&) { Log::Error("[SocketServiceSample]: No configuration"); });
    }

private:
    // The settings are stored under this id, and the socket is looked up and opened by it, so all
    // three have to use the same one.
    static constexpr char socketId[] = "social";

    // Not an authored asset, since the stand-in has another address in every run.
    static void RegisterRepository() {
        const auto settings = std::make_shared<foundation::BestHttpConfig>();
        settings->serverUri = data::Field<data::SocketIP>().value;
        // The path of the address doubles as the namespace: an address that ends in /social after
        // its host gives /social.
        settings->socketNamespace = Url::Parse(settings->serverUri).value().path;
        const auto repository = std::make_shared<foundation::SocketConfigRepository>();
        repository->socketConfigs = {{socketId, std::make_shared<foundation::SocketAuthenticatorConfig>(), settings}};
        repository->RegisterSelf(foundation::ServiceLocator::Find<foundation::ConfigurationManager>());
    }

    void Open() {
        RegisterRepository();
        service_ = std::make_shared<foundation::SocketManagementService>();
        const auto socket = service_->GetSocket(socketId);
        // The listeners are added before the socket opens, so that an early connect or error event
        // is not missed.
        socket->RegisterListener(std::make_shared<foundation::SocketConnectSocketListener>());
        socket->RegisterListener(std::make_shared<foundation::SocketErrorSocketListener>());
        service_->OpenSocket(socketId);
    }

    // Kept as a member because the socket has to outlast Open. Another Connect replaces it.
    std::shared_ptr<foundation::SocketManagementService> service_;
};

REFLECT(SocketServiceSample, Operation(Connect))

}  // namespace dezaz::devtools
