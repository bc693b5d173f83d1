#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "match/bootstrap/FeatureTable.h"

namespace dezaz::match {

class VoiceChatInitializer;

// Starts the match's scene: joins the match, builds the features in order, prepares the voice chat, and then lets
// the presenters have the messages that came meanwhile.
class ServerAuthoritativeGameInitializer final : public Component {
    REFLECTED(ServerAuthoritativeGameInitializer)

public:
    static constexpr const char* sceneName = "ServerAuthoritativeGameplay";

    // From the scene's first frame on.
    MatchScene& GetMatchScene() const;
    bool IsReady() const { return isReady_; }

    // Tells the player that the match cannot be had, and leads back to the menu.
    void CloseGameScene();

    realtime::VoiceChat* GetVoiceChat() const;
    SceneObject& PopupLayer() const { return *popupLayer; }
    SceneObject& OverlayLayer() const { return *overlayLayer; }

    // May be changed before the first frame.
    MatchFeatures features;

private:
    void OnCreated() override { features = AllMatchFeatures(); }
    void OnStart() override { Initialize(); }
    void OnDestroyed() override;

    Task<> Initialize();
    bool Join();
    bool BuildFeatures();
    void CloseUnlessTheMatchHasStarted();

    Ref<SceneObject> popupLayer;
    Ref<SceneObject> overlayLayer;
    Ref<VoiceChatInitializer> voiceChatInitializer;
    std::shared_ptr<MatchScene> scene_;
    bool isReady_ = false;
};

}  // namespace dezaz::match
