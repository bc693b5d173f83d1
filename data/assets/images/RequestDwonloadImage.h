/*
 * Describes a picture download as a server request whose result is a texture instead of JSON. Set
 * the failure action before sending, so that it is there when the reply comes.
 */
#pragma once

#include "engine/gfx/Texture.h"
#include "server/request/MainServerRequest.h"
#include "server/request/ServerConnection.h"

namespace dezaz::data {

class RequestDwonloadImage final : public server::MainServerRequest<Texture> {
public:
    explicit RequestDwonloadImage(std::string link) : link_(std::move(link)) {}

    using MainServerRequest::SendRequest;

    std::string GetLink() const override { return link_; }
    server::HTTPRequestType GetRequestType() const override { return server::HTTPRequestType::GET_IMAGE; }

    // It hears of a failure in place of the callback given to SendRequest.
    void SetupOnFailureAction(server::ReplyCallback action) { onFailureDownload_ = std::move(action); }
    void EnableLoading() { hasLoading = true; }

private:
    // Declaring this name hides the base class's overloads, so the using declaration above is
    // needed to keep them callable.
    void SendRequest() override;
    // Empty because the texture goes straight to OnSucceed.
    void ManageSucceedResponse(const JsonNode&) override {}
    void ManageFailureResponse(const std::string& error, int status) override;

    std::string link_;
    server::ReplyCallback onFailureDownload_;
};

}  // namespace dezaz::data
