/*
 * Puts a connection into the service locator that answers from a queue, and passes requests on to
 * the one it replaced when the queue is empty. Textures and sounds bypass the queue, so a download
 * never uses up an answer.
 */
#include "app/fuzz/ScriptedConnection.h"

#include "engine/loop/MainThread.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz {

using foundation::ServiceLocator;

ScriptedConnection& ScriptedConnection::Install() {
    auto& own = ServiceLocator::Find<ServerConnection>();
    // Shares ownership of the whole object but points to its connection part. It has to be made
    // before UnRegister, which may let go of the last other owner.
    const std::shared_ptr<ServerConnection> kept(Shared(const_cast<Object*>(AsObject(&own))), &own);
    ServiceLocator::UnRegister<ServerConnection>();
    const auto scripted = std::make_shared<ScriptedConnection>(kept);
    ServiceLocator::Register(scripted);
    return *scripted;
}

void ScriptedConnection::Request(const server::HTTPRequest& request, server::ReplyCallback onSuccess,
                                 server::ReplyCallback onFailure, Callback<int> downloadProgress) {
    if (answers_.empty())
        return own_->Request(request, std::move(onSuccess), std::move(onFailure), std::move(downloadProgress));
    // Posted, so Request returns before a callback runs. Status 399 still counts as success, 400
    // as failure.
    MainThread::Post([answer = std::move(answers_.front()), onSuccess, onFailure] {
        Call(answer.status < 400 ? onSuccess : onFailure, answer.body, answer.status);
    });
    answers_.pop_front();
}

void ScriptedConnection::RequestGetTexture(const server::HTTPRequest& request, Callback<const Texture&> onSuccess,
                                           server::ReplyCallback onFailure) {
    own_->RequestGetTexture(request, std::move(onSuccess), std::move(onFailure));
}

void ScriptedConnection::RequestGetSound(const server::HTTPRequest& request, Callback<const AudioClip&> onSuccess,
                                         Callback<const std::string&> onFailure) {
    own_->RequestGetSound(request, std::move(onSuccess), std::move(onFailure));
}

}  // namespace dezaz
