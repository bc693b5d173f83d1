#pragma once

#include <curl/curl.h>

#include <atomic>
#include <memory>

#include "engine/net/http/HttpCall.h"

namespace dezaz {

// One exchange as libcurl sees it. While it runs, only Percent may be read outside the worker's thread.
class HttpTransfer {
public:
    explicit HttpTransfer(HttpCall call) : call_(std::move(call)) {}

    // Null when the call cannot be sent; the reply then says why.
    CURL* Open();
    void Close(CURLcode result);

    int Percent() const { return percent_; }
    HttpReply TakeReply() { return std::move(reply_); }

private:
    bool SetHeaders();
    void SetDestination();
    static size_t OnBytes(char* bytes, size_t, size_t count, void* transfer);
    static int OnSending(void* transfer, char*, char*, int, int);
    static int OnProgress(void* transfer, curl_off_t total, curl_off_t received, curl_off_t, curl_off_t);

    HttpCall call_;
    HttpReply reply_;
    std::atomic<int> percent_ = 0;
    int sendings_ = 0;
    std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> headers_{nullptr, curl_slist_free_all};
    std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> handle_{nullptr, curl_easy_cleanup};
};

}  // namespace dezaz
