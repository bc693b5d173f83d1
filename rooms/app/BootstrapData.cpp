/*
 * Gathers from the stored fields and the live server connection what the rooms need to start:
 * addresses, token and player. Where a value has several sources, they are listed by preference
 * and the first usable one is taken.
 */
#include "rooms/app/BootstrapData.h"

#include "data/store/DataFields.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/request/ServerConnection.h"
#include "server/request/ServerConnectionConfigurer.h"

namespace dezaz::rooms {
namespace {

// Texts of mere spaces are passed over too: {"", " ", "b"} gives "b". When all are blank the
// result is empty, which the caller must expect.
std::string FirstGiven(std::initializer_list<std::string> texts) {
    for (const std::string& text : texts) {
        if (!IsBlank(text)) return text;
    }
    return {};
}

}  // namespace

BootstrapData BootstrapData::FromStore() {
    using data::Field;
    // May be null, in which case an empty address stands in and the stored one is tried next.
    const auto* connection = foundation::ServiceLocator::TryFind<server::ServerConnection>();
    // The connection knows the address that answers now; the stored one may be of an earlier run.
    return {.ApiAddress = FirstGiven({connection ? connection->GetBaseUrl() : "", Field<data::ServerUrlField>().value,
                                      server::ServerConnectionConfigurer::LastConfiguredUrl()}),
            .AccessToken = Field<data::AccessToken>().value,
            .Player = {data::OwnPlayerId(),
                       FirstGiven({Field<data::ProfileName>().value, Field<data::Username>().value,
                                   Field<data::UserName>().value}),
                       Field<data::UUID>().value},
            .ZezuvEviSocketUrl = Field<data::ZezuvEviSocketUrl>().value,
            .GameServerHost = Field<data::GameServerIp>().value,
            .GameServerPort = Field<data::GameServerPort>().value};
}

}  // namespace dezaz::rooms
