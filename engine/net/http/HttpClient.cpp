/*
 * Runs HTTP exchanges on a worker and hands their results to callbacks from a frame step. Start
 * stores the transfer under its own address and passes it to the worker; each Step reports
 * progress and then collects finished transfers. The maps own everything until delivery, and the
 * worker only gets references to the transfers.
 */
#include "engine/net/http/HttpClient.h"

#include <chrono>
#include <map>
#include <optional>

#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/loop/Engine.h"
#include "engine/loop/MainThread.h"
#include "engine/net/http/HttpTransfer.h"
#include "engine/net/http/HttpWorker.h"

namespace dezaz {
namespace {

// A burst of answers is spread over frames. A few are always delivered, or slow callbacks would get a frame each.
constexpr auto deliveryBudget = std::chrono::milliseconds(1);
constexpr int leastDeliveriesPerFrame = 8;

class HttpExchanges {
public:
    void Start(HttpCall call, Callback<const HttpReply&> onDone, Callback<int> onProgress) {
        auto transfer = std::make_unique<HttpTransfer>(std::move(call));
        HttpTransfer* key = transfer.get();
        // Moving the unique_ptr does not move the transfer, so key stays valid. The entry is made
        // before the worker starts.
        exchanges_.emplace(key, Exchange{std::move(transfer), std::move(onDone)});
        if (onProgress) watchers_.emplace(key, std::move(onProgress));
        if (!worker_) worker_.emplace();
        worker_->Start(*key);
    }

    void Step() {
        // Past this line worker_ exists, since Start creates it along with the first exchange.
        if (exchanges_.empty()) return;
        for (const auto& [transfer, onProgress] : watchers_)
            RunLoggingFailure([&] { onProgress(transfer->Percent()); });
        DeliverAnswers();
    }

    int Count() const { return static_cast<int>(exchanges_.size()); }

private:
    struct Exchange {
        std::unique_ptr<HttpTransfer> transfer;
        Callback<const HttpReply&> onDone;
        // Counts as outside work until the answer is delivered, which keeps RunUntil at real time.
        // Copies made on the way into the map raise the count and lower it again as they die.
        OutsideWork inFlight;
    };

    void DeliverAnswers() {
        const auto deadline = std::chrono::steady_clock::now() + deliveryBudget;
        // The first 8 answers go out whatever they cost; from the ninth on, the deadline decides.
        for (int count = 0; count < leastDeliveriesPerFrame || std::chrono::steady_clock::now() < deadline; ++count) {
            HttpTransfer* transfer = worker_->TakeFinished();
            if (!transfer) return;
            watchers_.erase(transfer);
            // The exchange leaves the map before its callback runs, so PendingCount no longer
            // includes it and the callback may call Send. The extracted node keeps the transfer
            // alive until the call is over.
            const auto ended = exchanges_.extract(transfer);
            RunLoggingFailure([&] { Call(std::move(ended.mapped().onDone), transfer->TakeReply()); });
        }
    }

    std::map<HttpTransfer*, Exchange> exchanges_;
    std::map<HttpTransfer*, Callback<int>> watchers_;
    std::optional<HttpWorker> worker_;  // last, so that it lets go of the transfers before they are destroyed
};

const FrameStep stepHttpExchanges(FramePhase::MainThreadQueue, [] { Global<HttpExchanges>().Step(); });

}  // namespace

void HttpClient::Send(HttpCall call, Callback<const HttpReply&> onDone, Callback<int> onProgress) {
    Global<HttpExchanges>().Start(std::move(call), std::move(onDone), std::move(onProgress));
}

int HttpClient::PendingCount() {
    return Global<HttpExchanges>().Count();
}

}  // namespace dezaz
