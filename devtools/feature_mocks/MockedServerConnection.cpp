/*
 * Answers HTTP requests from memory by looking at the address alone. The common configuration is
 * tried first, then the pieces taught through Answer() in their order, and what fits none fails
 * with 404. Replies are posted to the main thread instead of being called from within the request.
 */
#include "devtools/feature_mocks/MockedServerConnection.h"

#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/loop/MainThread.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::devtools {
namespace {

constexpr const char* notMocked = R"({"code":"not_found"})";

// Reads the fields at each request, so later changes to them show. With the values of FillFields()
// there are two images of 8 seconds each and a start time of 2.
std::string MockedCommonConfiguration() {
    std::vector<std::string> pictures;
    for (const std::string& address : data::Field<data::SponsorInGameData>().value) {
        pictures.push_back(Format(R"({"ad_image_url":"{0}","ad_image_timeout_in_seconds":{1}})", address,
                                  data::Field<data::SponsorInGameDataTimeout>().value));
    }
    return Format(R"([{"json_config":[{"name":"advertisement_table_images","config":{"is_active":true,"ad_mode":1,)"
                  R"("start_time_in_seconds":{0},"interval_time_in_seconds":1,"advertisement_images":[{1}]}}]}])",
                  data::Field<data::SponsorInGameDataStartTimeout>().value, Join(pictures, ","));
}

// The lambda copies the callback and the body, because the caller's own are gone when it runs.
void ReplyNextFrame(server::ReplyCallback callback, std::string body, int status) {
    MainThread::Post([=] { Call(callback, body, status); });
}

}  // namespace

void MockedServerConnection::Request(const server::HTTPRequest& request, server::ReplyCallback onSuccess,
                                     server::ReplyCallback onFailure, Callback<int>) {
    // Tested before the taught pieces, so Answer() cannot override it. The address must end this
    // way, while a taught piece may stand anywhere in it.
    if (request.url.ends_with("/api/common/configuration/"))
        return ReplyNextFrame(onSuccess, MockedCommonConfiguration(), 200);
    for (const auto& [piece, body] : replies_) {
        if (Contains(request.url, piece)) return ReplyNextFrame(onSuccess, body, 200);
    }
    ReplyNextFrame(onFailure, notMocked, 404);
}

// The body is turned into text here, so changing the node afterwards does not change the reply.
void MockedServerConnection::Answer(std::string pieceOfAddress, const JsonNode& body) {
    if (auto* mock = foundation::ServiceLocator::TryFind<MockedServerConnection>())
        mock->replies_.emplace_back(std::move(pieceOfAddress), body.Dump());
}

// The ID is read now, so it must be set before this call, and a later change is not followed.
void MockedServerConnection::AnswerOwnProfile() {
    Answer(Format("/api/player/{}/", data::Field<data::ID>().value),
           {{"id", 1}, {"cohort", {{"name", "sample"}}}, {"profile_name", "نیلوفر"}, {"avatar", {{"current", "2"}}}});
}

void MockedServerConnection::RequestGetTexture(const server::HTTPRequest&, Callback<const Texture&>,
                                               server::ReplyCallback onFailure) {
    ReplyNextFrame(onFailure, notMocked, 404);
}

void MockedServerConnection::RequestGetSound(const server::HTTPRequest&, Callback<const AudioClip&>,
                                             Callback<const std::string&> onFailure) {
    // This failure callback takes no status, so ReplyNextFrame() does not fit it.
    MainThread::Post([onFailure] { Call(onFailure, notMocked); });
}

}  // namespace dezaz::devtools
