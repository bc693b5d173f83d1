/*
 * Lists the socket settings that reflection can fill, and builds the sign-in payload from the
 * stored access token.
 */
#include "foundation/platform/sockets/SocketConfig.h"

#include "data/store/DataFields.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::foundation {

REFLECT(SocketAuthenticateConfig)
REFLECT(SocketAuthenticatorConfig, Base(SocketAuthenticateConfig))
REFLECT(MiddleWareAuthenticatorConfig, Base(SocketAuthenticateConfig))
REFLECT(SocketBaseConfig, serverUri, timeoutInSeconds)
REFLECT(SocketConfig, Required(id), Required(socketAuthenticateConfig), Required(socketBaseConfig))

JsonNode SocketAuthenticator::GetAuthPayload(const JsonNode&) const {
    // Read anew at each call; the payload passed in is ignored.
    return {{"authorization", data::Field<data::AccessToken>().value}};
}

}  // namespace dezaz::foundation
