/*
 * Drives libcurl's multi interface from one thread, so that many transfers share a single loop.
 * Callers queue transfers in started_; the loop opens them, lets libcurl move their bytes and puts
 * the ended ones in finished_, where TakeFinished picks them up. The mutex guards these two queues
 * alone. running_ belongs to the loop's thread until the destructor has joined it, so it needs no
 * lock.
 */
#include "engine/net/http/HttpWorker.h"

#include <utility>

#include "engine/net/http/HttpTransfer.h"

namespace dezaz {
namespace {

// Further transfers wait for a free connection, which keeps a burst within the process's file descriptors.
constexpr long maxConnections = 256;
constexpr int idleWaitMilliseconds = 10'000;

}  // namespace

HttpWorker::HttpWorker() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    multi_ = curl_multi_init();
    curl_multi_setopt(multi_, CURLMOPT_MAX_TOTAL_CONNECTIONS, maxConnections);
    thread_ = std::thread([this] { Run(); });
}

HttpWorker::~HttpWorker() {
    // Set before the wakeup, or the loop could see the old value and sleep again for up to ten
    // seconds.
    stopping_ = true;
    curl_multi_wakeup(multi_);
    thread_.join();
    for (const auto& [handle, transfer] : running_) {
        curl_multi_remove_handle(multi_, handle);
        transfer->Close(CURLE_ABORTED_BY_CALLBACK);
    }
    curl_multi_cleanup(multi_);
    curl_global_cleanup();
}

void HttpWorker::Start(HttpTransfer& transfer) {
    const std::lock_guard lock(mutex_);
    started_.push_back(&transfer);
    // OpenNewTransfers takes the whole list at once, so the wakeup for the first entry serves
    // those added behind it.
    if (started_.size() == 1) curl_multi_wakeup(multi_);
}

HttpTransfer* HttpWorker::TakeFinished() {
    const std::lock_guard lock(mutex_);
    if (finished_.empty()) return nullptr;
    HttpTransfer* transfer = finished_.front();
    finished_.pop_front();
    return transfer;
}

void HttpWorker::Run() {
    while (!stopping_) {
        OpenNewTransfers();
        int stillRunning = 0;
        curl_multi_perform(multi_, &stillRunning);
        CloseEndedTransfers();
        // A wakeup sent while the loop was busy is not lost: it makes this poll return at once.
        curl_multi_poll(multi_, nullptr, 0, idleWaitMilliseconds, nullptr);
    }
}

void HttpWorker::OpenNewTransfers() {
    std::unique_lock lock(mutex_);
    const auto transfers = std::exchange(started_, {});
    lock.unlock();
    for (HttpTransfer* transfer : transfers) {
        if (CURL* handle = transfer->Open()) {
            running_[handle] = transfer;
            curl_multi_add_handle(multi_, handle);
        } else {
            HandBack(*transfer);
        }
    }
}

void HttpWorker::CloseEndedTransfers() {
    int messagesLeft = 0;
    while (const CURLMsg* message = curl_multi_info_read(multi_, &messagesLeft)) {
        if (message->msg != CURLMSG_DONE) continue;
        // Removing the handle invalidates the message, so the result is copied first.
        const CURLcode result = message->data.result;
        const auto ended = running_.extract(message->easy_handle);
        curl_multi_remove_handle(multi_, ended.key());
        ended.mapped()->Close(result);
        HandBack(*ended.mapped());
    }
}

void HttpWorker::HandBack(HttpTransfer& transfer) {
    const std::lock_guard lock(mutex_);
    finished_.push_back(&transfer);
}

}  // namespace dezaz
