/*
 * Creates a random token at the first request, keeps it in the data folder and answers later
 * requests from there.
 */
#include "devtools/harnesses/cardgame/PushService.h"

#include "engine/base/Files.h"
#include "engine/crypto/SecureRandom.h"
#include "engine/device/Device.h"

namespace dezaz::devtools {

Task<std::string> PushService::GetToken() {
    const std::string path = Device::DataFolder() + "/push-token";
    if (const std::optional<std::string> stored = ReadFile(path)) co_return *stored;
    const std::string token = NewUuid();
    // Storing comes before the signal, so the token announced is the one on disk.
    Expect(WriteFileAtomically(path, token, FileAccess::OwnerOnly), "The push token cannot be stored");
    tokenReceived.Emit();
    co_return token;
}

}  // namespace dezaz::devtools
