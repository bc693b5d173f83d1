#pragma once

#include <curl/curl.h>

#include <atomic>
#include <deque>
#include <mutex>
#include <thread>
#include <unordered_map>
#include <vector>

namespace dezaz {

class HttpTransfer;

// The thread on which all transfers run side by side, so that handshakes and copying never cost a frame anything.
// A transfer must live until TakeFinished has returned it or the worker is gone.
class HttpWorker {
public:
    HttpWorker();
    ~HttpWorker();

    void Start(HttpTransfer& transfer);
    // In the order they finished; null when there is none.
    HttpTransfer* TakeFinished();

private:
    void Run();
    void OpenNewTransfers();
    void CloseEndedTransfers();
    void HandBack(HttpTransfer& transfer);

    CURLM* multi_ = nullptr;
    std::unordered_map<CURL*, HttpTransfer*> running_;
    std::mutex mutex_;
    std::vector<HttpTransfer*> started_;
    std::deque<HttpTransfer*> finished_;
    std::atomic<bool> stopping_ = false;
    std::thread thread_;
};

}  // namespace dezaz
