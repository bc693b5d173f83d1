#include "data/assets/images/RequestDwonloadImage.h"

#include "engine/base/Log.h"
#include "engine/net/http/Url.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::data {
namespace {

bool HaveSameOrigin(std::string_view first, std::string_view second) {
    const std::optional<Url> a = Url::Parse(first), b = Url::Parse(second);
    return a && b && a->scheme == b->scheme && a->host == b->host && a->port == b->port;
}

}  // namespace

// Pictures may lie on any host, such as a sponsor's; only the backend may see the player's token.
void RequestDwonloadImage::SetDefaultHeader() {
    if (HaveSameOrigin(link_, GetURL())) {
        AddDefaultHeadersWithTokenTo(*requestBuilder);
    } else {
        AddDefaultHeadersTo(*requestBuilder);
    }
}

void RequestDwonloadImage::SendRequest() {
    foundation::ServiceLocator::Find<server::ServerConnection>().RequestGetTexture(
        requestBuilder->Build(), [self = Shared(this)](const Texture& texture) { self->OnSucceed(texture); },
        [self = Shared(this)](const std::string& error, int status) { self->Failure(error, status); });
}

void RequestDwonloadImage::ManageFailureResponse(const std::string& error, int status) {
    if (!onFailureDownload_) Log::Error("{}", error);
    Call(onFailureDownload_, error, status);
}

}  // namespace dezaz::data
