/*
 * Sets up one libcurl request from an HttpCall and turns its outcome into an HttpReply. Open
 * prepares the handle, the static callbacks collect the body and progress while libcurl runs it,
 * and Close fills in the reply and gives up the handle. libcurl keeps pointers to the transfer,
 * its body and its header list, so these must stay in place until Close.
 */
#include "engine/net/http/HttpTransfer.h"

#include <algorithm>
#include <cmath>

#include "engine/net/http/Url.h"

namespace dezaz {
namespace {

// One redirect more ends the exchange as a Connection failure.
constexpr long maxRedirects = 8;

HttpFailure FailureOf(CURLcode result) {
    switch (result) {
        case CURLE_OK: return HttpFailure::None;
        case CURLE_COULDNT_RESOLVE_HOST:
        case CURLE_COULDNT_RESOLVE_PROXY: return HttpFailure::HostNotResolved;
        case CURLE_OPERATION_TIMEDOUT: return HttpFailure::TimedOut;
        case CURLE_FILESIZE_EXCEEDED:
        // OnBytes causes this error itself when the size limit is passed.
        case CURLE_WRITE_ERROR: return HttpFailure::TooLarge;
        default: return HttpFailure::Connection;
    }
}

// A nonzero result makes libcurl give up the lookup before it starts.
int RefuseToResolve(void*, void*, void*) {
    return 1;
}

}  // namespace

CURL* HttpTransfer::Open() {
    handle_.reset(curl_easy_init());
    if (!handle_ || !SetHeaders()) {
        // Leaves a failure in the reply, so a request that never started can be reported like
        // others. Only a result of CURLE_OK makes Close touch the handle, which may be null here.
        Close(CURLE_BAD_FUNCTION_ARGUMENT);
        return nullptr;
    }
    SetDestination();
    CURL* handle = handle_.get();
    if (call_.body) {
        // Without an explicit size libcurl would measure the body as a C string and stop at a zero
        // byte. It does not copy the body.
        curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(call_.body->size()));
        curl_easy_setopt(handle, CURLOPT_POSTFIELDS, call_.body->data());
    }
    // A forced method would outlive a redirect that asks for GET, so the two that libcurl picks itself are not forced.
    if (call_.method != (call_.body ? "POST" : "GET")) {
        curl_easy_setopt(handle, CURLOPT_CUSTOMREQUEST, call_.method.c_str());
    }
    if (call_.method != "GET") {
        curl_easy_setopt(handle, CURLOPT_PREREQFUNCTION, OnSending);
        curl_easy_setopt(handle, CURLOPT_PREREQDATA, this);
    }
    // Keeps libcurl from using signals for time-outs, which would affect the whole process when
    // threads are in use.
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(handle, CURLOPT_ACCEPT_ENCODING, "");
    // 1.5 becomes 1500 ms, and 0 stays 0, libcurl's value for no limit.
    curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, std::lround(call_.timeLimitSeconds * 1000));
    // Can refuse an answer by its announced length; OnBytes counts what arrives after decoding.
    curl_easy_setopt(handle, CURLOPT_MAXFILESIZE_LARGE, static_cast<curl_off_t>(call_.maxReplySize));
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, OnBytes);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(handle, CURLOPT_XFERINFOFUNCTION, OnProgress);
    curl_easy_setopt(handle, CURLOPT_XFERINFODATA, this);
    // Progress is off by default, and OnProgress would not be called without this.
    curl_easy_setopt(handle, CURLOPT_NOPROGRESS, 0L);
    return handle;
}

bool HttpTransfer::SetHeaders() {
    // A name with nothing after the colon removes libcurl's own header, so a large body is not
    // held back to wait for a 100 Continue.
    headers_.reset(curl_slist_append(nullptr, "Expect:"));
    for (const auto& [name, value] : call_.headers) {
        // For the same reason an empty value is written with a semicolon, which libcurl sends as a
        // header without a value.
        const std::string line = value.empty() ? name + ";" : name + ": " + value;
        // Values such as tokens come from servers; a line break in one would smuggle in further headers.
        if (line.find_first_of("\r\n") != line.npos) return false;
        headers_.reset(curl_slist_append(headers_.release(), line.c_str()));
    }
    return curl_easy_setopt(handle_.get(), CURLOPT_HTTPHEADER, headers_.get()) == CURLE_OK;
}

void HttpTransfer::SetDestination() {
    CURL* handle = handle_.get();
    const Url url = Url::Parse(call_.url).value_or(Url{});
    curl_easy_setopt(handle, CURLOPT_URL, call_.url.c_str());
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
    // An exchange begun over https cannot be redirected to plain http. An address that does not
    // parse gives an empty scheme and is left for libcurl to judge.
    curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, url.scheme == "https" ? "https" : "http,https");
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(handle, CURLOPT_MAXREDIRS, maxRedirects);
    if (!call_.trustedAuthority.empty()) {
        curl_blob authority{call_.trustedAuthority.data(), call_.trustedAuthority.size(), CURL_BLOB_COPY};
        curl_easy_setopt(handle, CURLOPT_CAINFO_BLOB, &authority);
        // Drops the default certificate directory too, so that the given authority replaces the
        // system's and does not join them.
        curl_easy_setopt(handle, CURLOPT_CAPATH, nullptr);
    }
    // Names under "invalid" never exist (RFC 6761), so neither a name server nor a proxy is asked about them.
    const bool isInvalid = url.host.ends_with(".invalid");
    if (isInvalid) curl_easy_setopt(handle, CURLOPT_RESOLVER_START_FUNCTION, RefuseToResolve);
    if (isInvalid || url.IsLoopback()) curl_easy_setopt(handle, CURLOPT_PROXY, "");
}

void HttpTransfer::Close(CURLcode result) {
    reply_.failure = FailureOf(result);
    if (result == CURLE_OK) {
        long status = 0;
        curl_easy_getinfo(handle_.get(), CURLINFO_RESPONSE_CODE, &status);
        reply_.status = static_cast<int>(status);
        char* contentType = nullptr;
        curl_easy_getinfo(handle_.get(), CURLINFO_CONTENT_TYPE, &contentType);
        // The text belongs to the handle and must be copied before the reset below.
        if (contentType) reply_.contentType = contentType;
        // A 404 keeps its body and has no failure, only the error text "HTTP 404".
        if (!reply_.Succeeded()) reply_.error = "HTTP " + std::to_string(status);
    } else {
        // Part of an answer may have arrived; it is not passed on as if it were whole.
        reply_.body = std::string();
        reply_.error = reply_.failure == HttpFailure::TooLarge ? "The answer is too large" : curl_easy_strerror(result);
    }
    handle_.reset();
}

size_t HttpTransfer::OnBytes(char* bytes, size_t, size_t count, void* transfer) {
    auto& self = *static_cast<HttpTransfer*>(transfer);
    // Returning fewer bytes than came makes libcurl stop. With a limit of 100 and 90 stored, a
    // piece of 20 is refused whole.
    if (self.reply_.body.size() + count > self.call_.maxReplySize) return 0;
    self.reply_.body.append(bytes, count);
    return count;
}

// When a connection that was kept open ends without an answer, libcurl sends the request again. But it may have been
// served, and an order would be paid for twice.
int HttpTransfer::OnSending(void* transfer, char*, char*, int, int) {
    auto& self = *static_cast<HttpTransfer*>(transfer);
    long redirects = 0;
    curl_easy_getinfo(self.handle_.get(), CURLINFO_REDIRECT_COUNT, &redirects);
    // Each redirect allows one more sending. Counting from 0, the first passes as 0 > 0 is false;
    // a second without a redirect gives 1 > 0 and is aborted, but after one redirect 1 > 1 lets it
    // through.
    return self.sendings_++ > redirects ? CURL_PREREQFUNC_ABORT : CURL_PREREQFUNC_OK;
}

// A total of 0 means the length is not known, and the last percentage stays. 50 of 200 bytes give
// 25.
int HttpTransfer::OnProgress(void* transfer, curl_off_t total, curl_off_t received, curl_off_t, curl_off_t) {
    if (total > 0)
        static_cast<HttpTransfer*>(transfer)->percent_ = static_cast<int>(std::min(received, total) * 100 / total);
    return 0;
}

}  // namespace dezaz
