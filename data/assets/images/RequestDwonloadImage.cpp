/*
 * Sends the picture request through the server connection and passes its outcome on to the base
 * class.
 */
#include "data/assets/images/RequestDwonloadImage.h"

#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::data {

void RequestDwonloadImage::SendRequest() {
    // Both callbacks hold the request, so it lives until the reply even if the sender lets go of
    // it.
    foundation::ServiceLocator::Find<server::ServerConnection>().RequestGetTexture(
        requestBuilder->Build(), [self = Shared(this)](const Texture& texture) { self->OnSucceed(texture); },
        [self = Shared(this)](const std::string& error, int status) { self->Failure(error, status); });
}

void RequestDwonloadImage::ManageFailureResponse(const std::string& error, int status) {
    if (!onFailureDownload_) Log::Error("{}", error);
    Call(onFailureDownload_, error, status);
}

}  // namespace dezaz::data
