/*
 * Collects what happens on the way into a match and posts it as one JSON document. Entries land in
 * the state that current_ names, and ChangeState moves it on and stamps the times.
 * SendAndClearLogs builds the document, starts the post, and then moves to Done and empties the
 * entries. While the logger is inactive, entries, changes of state and posts are all dropped.
 */
#include "match/link/FlowLogger.h"

#include "data/store/DataFields.h"
#include "engine/async/Tasks.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/loop/Time.h"
#include "engine/net/http/HttpClient.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::match {
namespace {

constexpr int flowPostAttempts = 3;
// The pause stands before the second and third attempts only, so waiting adds at most 4 seconds to
// the requests themselves.
constexpr int millisecondsBetweenFlowPosts = 2000;
constexpr double flowPostSeconds = 120;

bool IsFlowLogSwitchedOn() {
    // Without a data manager the switch counts as off and the field is not read.
    return foundation::ServiceLocator::TryFind<data::DataManager>() &&
           data::Field<data::MatchMakerLoggerActivate>().value;
}

std::string OrUnknown(const std::string& value) {
    return value.empty() ? "Unknown" : value;
}

const char* AnswerOf(const std::function<bool()>& isConnected) {
    // A callback that nobody has set is noted as False, just like a closed connection.
    return isConnected && isConnected() ? "True" : "False";
}

struct FlowLogger_Installer final : foundation::AbstractSingleServiceInstaller {
    void Install() override { RegisterService(std::make_shared<FlowLogger>(IsFlowLogSwitchedOn())); }
};
REGISTER_INSTALLER(FlowLogger_Installer)

}  // namespace

FlowLogger& FlowLog() {
    FlowLogger* logger = foundation::ServiceLocator::TryFind<FlowLogger>();
    return logger ? *logger : Global<FlowLogger>();
}

FlowLogger::FlowLogger(bool isSwitchedOn) : wasSwitchedOn_(isSwitchedOn) {
    for (State& state : states_) state.creationTime = Time::UtcNow();
}

bool FlowLogger::IsActive() const {
    // Switching the field off later silences the logger at once, while switching it on later does
    // not wake one that was made while it was off.
    return wasSwitchedOn_ && IsFlowLogSwitchedOn();
}

void FlowLogger::ChangeState(FlowState state) {
    if (!IsActive()) return;
    // One timestamp closes the state being left and opens the next. Entering a state again
    // overwrites its earlier creation time.
    StateOf(current_).exitDateTime = StateOf(state).creationTime = Time::UtcNow();
    current_ = state;
}

void FlowLogger::AddLogToState(FlowStep step, std::string_view data) {
    if (!IsRecording() || data.empty()) return;
    const std::string label = Format("[{}]", EnumName(step));
    // The first 19 characters of an ISO time end with the seconds: 2024-05-01T10:20:30.123Z
    // becomes 2024-05-01 10:20:30.
    const std::string time = ReplaceAll(Time::UtcNow().ToIso().substr(0, 19), "T", " ");
    const std::string entry =
        Format("[{}]\n{}\n{}\n[NetworkStatus]\nGameServerSocketConnection: {}\nMatchMakerSocketConnection: {}\n", time,
               label, data, AnswerOf(GetGameServerSocketConnection), AnswerOf(GetMatchMakerSocketConnection));
    StateOf(current_).stepParams.Add({{"Key", label}, {"Value", entry}});
}

void FlowLogger::AddFailure(FlowStep step, std::string_view what, std::string_view exception) {
    AddLogToState(step, Format("[Failed] {}\n[Exception] {}\n[Stack Trace] ", what, exception));
}

void FlowLogger::SetMatchTicket(const std::string& ticket) {
    // An empty ticket keeps the last known one, and ClearLogs does not touch it either.
    if (!ticket.empty()) matchTicket_ = ticket;
}

void FlowLogger::ClearLogs() {
    // Only the entries go; the times and the current state stay until ChangeState sets them.
    for (State& state : states_) state.stepParams = JsonNode::Array();
}

Task<> FlowLogger::SendAndClearLogs() {
    if (!IsActive()) return {};
    // Returns before anything is changed, so the entries recorded meanwhile are kept. The task
    // given back is already done and does not follow the running post.
    if (!sending_.IsDone()) {
        Log::Warning("[FlowLogger] Send already in progress, skipping");
        return {};
    }
    // Initializer and Done are not posted: in the first no attempt has got under way, in the
    // second it is already closed. The document is dumped to text here, before the clearing below,
    // so the post has its own copy.
    if (current_ != FlowState::Initializer && current_ != FlowState::Done) sending_ = Post(Document().Dump());
    // Now, and not after the post: by then the record may be the next attempt's.
    ChangeState(FlowState::Done);
    ClearLogs();
    return sending_;
}

JsonNode FlowLogger::Document() {
    JsonNode states = JsonNode::Array();
    // Every state gets its place in the document, even one that was never entered and has no
    // entries.
    for (const FlowState name : EnumValues<FlowState>()) {
        const State& state = StateOf(name);
        states.Add({{"stateName", EnumName(name)},
                    {"creationTime", state.creationTime.ToIso()},
                    {"exitDateTime", state.exitDateTime.ToIso()},
                    {"stepParams", state.stepParams}});
    }
    return {{"states", states},
            {"playerVelkorId", OrUnknown(data::Field<data::VelkorID>().value)},
            {"gameServerMatchGuid", OrUnknown(data::Field<data::ZuraMatchId>().value)},
            {"matchTicket", OrUnknown(matchTicket_)},
            {"playerGameServerGuid", OrUnknown(data::Field<data::ClientGuid>().value)},
            {"matchType", OrUnknown(data::Field<data::DesiredMatchTypeName>().value)}};
}

Task<> FlowLogger::Post(std::string document) {
    HttpCall call{.method = "POST",
                  .url = data::Field<data::MatchMakerLoggerEndpoint>().value,
                  .body = std::move(document),
                  .timeLimitSeconds = flowPostSeconds};
    if (call.url.empty()) co_return Log::Warning("[FlowLogger] No endpoint configured");
    call.headers.Set("Content-Type", "application/json");

    for (int attempt = 1; attempt <= flowPostAttempts; ++attempt) {
        if (attempt > 1) co_await RealDelay(millisecondsBetweenFlowPosts);
        // Turns the callback of HttpClient into something the loop can wait for, so attempts
        // follow one another and never overlap.
        const HttpReply reply = co_await Answer<HttpReply>([&](Promise<HttpReply> done) {
            HttpClient::Send(call, [done](const HttpReply& answer) { done.Resolve(answer); });
        });
        if (reply.status / 100 == 2) co_return Log::Info("[FlowLogger] Logs successfully sent and cleared");
        // Another attempt is made only when the request itself failed or the server answered with
        // a timeout, 408 or 504. A 404 ends the task after one attempt, since the server has given
        // its answer.
        if (reply.failure == HttpFailure::None && reply.status != 408 && reply.status != 504) {
            co_return Log::Warning("[FlowLogger] Failed to send logs: {0} - {1}", reply.status, reply.error);
        }
        Log::Warning("[FlowLogger] {0}. Retry {1}/{2}", reply.error, attempt, flowPostAttempts);
    }
    Log::Error("[FlowLogger] Failed after {0} retries", flowPostAttempts);
}

}  // namespace dezaz::match
