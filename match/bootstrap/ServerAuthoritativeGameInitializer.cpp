/*
 * Runs the start of a match as one sequence: empty the registry, make the scene, join, build the
 * feature table, prepare voice, then open the registry. Messages that arrive during the sequence
 * wait for that last step, so the presenters hear them only once the whole table stands. A failure
 * in making the scene, joining or building ends the sequence in CloseGameScene, and the registry
 * stays unopened. With a mocked server, joining, the start timeout and voice preparation are
 * skipped.
 */
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"

#include <chrono>

#include "data/analytics/dispatch/AnalyticsSdks.h"
#include "data/services/messages/Popup_Message.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/board/VoiceChatInitializer.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/GameplayTestMode.h"
#include "match/link/FlowLogger.h"
#include "match/link/JoinMatch.h"
#include "match/link/PresenterRegistry.h"
#include "match/link/api/GameServerConnectionService.h"
#include "match/panels/result/MetaNavigator.h"
#include "match/scene/LoadingOverlayViewManager.h"

namespace dezaz::match {
namespace {

// Long, because the server waits for the other players before it starts the match.
constexpr float secondsToWaitForTheStart = 120;

// A mocked server, as in tests and in the developer's scene, has no link.
bool HasRealServer() {
    return foundation::ServiceLocator::Find<GameServerConnectionService>().GetClient() != nullptr;
}

}  // namespace

REFLECT(ServerAuthoritativeGameInitializer, Base(Component), popupLayer, overlayLayer, voiceChatInitializer)

MatchScene& ServerAuthoritativeGameInitializer::GetMatchScene() const {
    Expect(scene_, "The match's scene has not started");
    return *scene_;
}

realtime::VoiceChat* ServerAuthoritativeGameInitializer::GetVoiceChat() const {
    // Without a link the scene's own initializer is never run, so a voice chat is taken from the
    // locator if one is registered there.
    if (!HasRealServer()) return foundation::ServiceLocator::TryFind<realtime::VoiceChat>();
    return voiceChatInitializer ? voiceChatInitializer->GetVoiceChat() : nullptr;
}

Task<> ServerAuthoritativeGameInitializer::Initialize() {
    PresenterRegistry::Clear();
    GameplayTestMode::MarkServerStart();
    // Here the caller must close the scene; Join and BuildFeatures do so themselves before they
    // return false.
    if (!RunLoggingFailure([this] { scene_ = std::make_shared<MatchScene>(*this); })) co_return CloseGameScene();
    if (!Join() || !BuildFeatures()) co_return;
    if (HasRealServer()) {
        // The timer is set before the voice chat is awaited, so a slow voice service does not
        // lengthen the 120 seconds.
        RunAfter(secondsToWaitForTheStart, [this] { CloseUnlessTheMatchHasStarted(); });
        co_await voiceChatInitializer->Initialize();
    }
    // Set before the registry opens, so a handler that runs on opening already sees IsReady() as
    // true.
    isReady_ = true;
    PresenterRegistry::SetReady();
}

bool ServerAuthoritativeGameInitializer::Join() {
    try {
        // No client means a mocked server: there is nothing to join, and that counts as success.
        if (GameServerClient* client = foundation::ServiceLocator::Find<GameServerConnectionService>().GetClient()) {
            JoinMatch(*client);
        }
        return true;
    } catch (const std::exception& failure) {
        Log::Exception(failure);
        FlowLog().AddLogToState(FlowStep::JoinZuraMatch,
                                Format("[Failed] cant join match.\n[Exception]: {}\n[StackTrace]: ", failure.what()));
        CloseGameScene();
        return false;
    }
}

bool ServerAuthoritativeGameInitializer::BuildFeatures() {
    Log::Info("[GameInitializer] Starting initialization of {0} features...", features.size());
    const auto start = std::chrono::steady_clock::now();
    // The first row that throws ends the build. Rows before it stay built until the scene goes;
    // rows after it are never run.
    for (const MatchFeature& feature : features) {
        try {
            feature.build(*scene_);
        } catch (const std::exception& failure) {
            Log::Error("[GameInitializer] Error initializing {0}: {1}", feature.name, failure.what());
            data::Analytics().gameAnalytics->NewErrorEvent("Error", Format("{} \n ", failure.what()));
            FlowLog().AddLogToState(FlowStep::Initializer, "[Failed] failed to initialize feature " + feature.name);
            CloseGameScene();
            return false;
        }
    }
    const auto taken = std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::steady_clock::now() - start);
    FlowLog().AddLogToState(FlowStep::Initializer,
                            Format("[Success] Initialers resolve dependency time: {0}", taken.count()));
    return true;
}

void ServerAuthoritativeGameInitializer::CloseUnlessTheMatchHasStarted() {
    // The presence of the record is the sign of a start. Read would not do, as it gives a default
    // record when none is stored.
    if (scene_->Model().GetGameStateAttribute<MyLogicalIdAttribute>()) return;
    Log::Error("[GameInitializer] The server has not started the match.");
    CloseGameScene();
}

void ServerAuthoritativeGameInitializer::CloseGameScene() {
    // This sends the flow log and empties it, so callers must add their failure entry first.
    FlowLog().SendAndClearLogs();
    // The scene is null when its own construction has failed.
    if (scene_) scene_->Get<LoadingOverlayViewManager>().HideLoading();
    data::OpenBlockingMessagePopup().Setup("خطا در اتصال", "خطا در اتصال به بازی لطفا مجددا تلاش کنید", "متوجه شدم", "",
                                           MetaNavigator::NavigateToMeta);
}

void ServerAuthoritativeGameInitializer::OnDestroyed() {
    // The handlers refer to presenters that the scene owns, so they must go before the scene does.
    PresenterRegistry::Clear();
    scene_.reset();
}

}  // namespace dezaz::match
