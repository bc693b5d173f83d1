#pragma once

#include <deque>

#include "server/request/ServerConnection.h"

namespace dezaz {

// Stands in front of the client's own connection, and gives the next requests the answers of an input: in the next
// frame and without a socket. The others go on to the stand-in backend.
class ScriptedConnection final : public Object, public server::ServerConnection {
public:
    // In the service locator, it takes the place of the present one.
    static ScriptedConnection& Install();

    explicit ScriptedConnection(std::shared_ptr<ServerConnection> own) : own_(std::move(own)) {}

    // Each goes to one request.
    void AnswerNext(int status, std::string body) { answers_.push_back({status, std::move(body)}); }
    void ForgetAnswers() { answers_.clear(); }

    void Request(const server::HTTPRequest& request, server::ReplyCallback onSuccess, server::ReplyCallback onFailure,
                 Callback<int> downloadProgress) override;
    void RequestGetTexture(const server::HTTPRequest& request, Callback<const Texture&> onSuccess,
                           server::ReplyCallback onFailure) override;
    void RequestGetSound(const server::HTTPRequest& request, Callback<const AudioClip&> onSuccess,
                         Callback<const std::string&> onFailure) override;

    void SetUrl(std::string url) override { own_->SetUrl(std::move(url)); }
    void SetConnectionPrefab(const server::UnityServerConnection& connection) override {
        own_->SetConnectionPrefab(connection);
    }
    const std::string& GetBaseUrl() const override { return own_->GetBaseUrl(); }

private:
    struct Answer {
        int status;
        std::string body;
    };

    std::shared_ptr<ServerConnection> own_;
    std::deque<Answer> answers_;
};

}  // namespace dezaz
