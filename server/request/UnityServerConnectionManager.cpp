/*
 * Passes requests on to the one UnityServerConnection it holds, with log lines for the text
 * requests. The constructor has the object configured, which supplies the base address. That
 * address is not put in front of a request here: request.url goes out as it stands, so callers
 * must build it in full.
 */
#include "server/request/UnityServerConnectionManager.h"

#include "engine/base/Log.h"
#include "foundation/app/ConfigurationManager.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/support/Redaction.h"

namespace dezaz::server {

PLAIN_INSTALLER(UnityServerConnectionManager_Installer, UnityServerConnectionManager)

UnityServerConnectionManager::UnityServerConnectionManager() {
    // Done in the constructor, so the base address can be read as soon as the object exists.
    foundation::ConfigureService(*this);
}

void UnityServerConnectionManager::Request(const HTTPRequest& request, ReplyCallback onSuccess, ReplyCallback onFailure,
                                           Callback<int> downloadProgress) {
    Log::Info("requesting ~~ {}", RedactAddress(request.url));
    Log::Trace("request type ~~ {}", EnumName(request.requestType));
    conPrefab.Request(request, std::move(onSuccess), std::move(onFailure), std::move(downloadProgress));
}

// Takes the same path as Request; the difference is the trace of the request type.
void UnityServerConnectionManager::RequestWithoutLoading(const HTTPRequest& request, ReplyCallback onSuccess,
                                                         ReplyCallback onFailure, Callback<int> downloadProgress) {
    Log::Info("requesting {}", RedactAddress(request.url));
    conPrefab.Request(request, std::move(onSuccess), std::move(onFailure), std::move(downloadProgress));
}

// Not logged here, since DownloadAsset logs the address.
void UnityServerConnectionManager::RequestGetTexture(const HTTPRequest& request, Callback<const Texture&> onSuccess,
                                                     ReplyCallback onFailure) {
    conPrefab.RequestGetTexture(request, std::move(onSuccess), std::move(onFailure));
}

void UnityServerConnectionManager::RequestGetSound(const HTTPRequest& request, Callback<const AudioClip&> onSuccess,
                                                   Callback<const std::string&> onFailure) {
    conPrefab.RequestGetSound(request, std::move(onSuccess), std::move(onFailure));
}

}  // namespace dezaz::server
