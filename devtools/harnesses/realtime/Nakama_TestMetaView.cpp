/*
 * Puts the match controller's requests on buttons and shows the resulting ids in labels. Connect
 * runs once at the start and makes the controller; until then controller_ is null. The button
 * handlers read lobby sizes and ids from the widgets, and ShowingIn builds the callback that
 * writes an id to a label and unlocks the gameplay button.
 */
#include "devtools/console/Keys.h"
#include "devtools/harnesses/TestServices.h"
#include "devtools/harnesses/realtime/Nakama_TestMetaController.h"
#include "devtools/options/ArgumentText.h"
#include "engine/base/Log.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Dropdown.h"
#include "engine/ui/widgets/TextInput.h"
#include "realtime/link/NakamaManager.h"

namespace dezaz::devtools {

// Creates, joins, rejoins and finds a match. Its controls show once the connection stands.
class Nakama_TestMetaView final : public Component {
    REFLECTED(Nakama_TestMetaView)

    void OnStart() override { Connect(); }

    void Update() override {
        // The key can be pressed before the connection stands, hence the test. The label becomes
        // empty while the matchmaking is not done.
        if (controller_ && IsPressed(Key::M)) matchmakeJointedMatchId->SetText(controller_->GetMatchmakedMatchID());
    }

    Task<> Connect() {
        // Without a server list the controller is never made, and this view does not try again.
        if (!co_await TestServices::FetchServers()) co_return;
        TestServices::ApplyRealtimeSettings();
        co_await TestServices::Connection().HandleNakamaActivityPrequesites({});
        // The controller registers with the matchmaker as it is built, so this follows the
        // connection's preparation. The controls come last because their handlers use controller_
        // without a test.
        controller_ = std::make_shared<Nakama_TestMetaController>();
        controls->SetActive(true);
    }

    void OnStartMatchButtonAction() {
        controller_->MakeMatch(ShowingIn(*createdMatchId));
        // Locked without waiting for the answer, and nothing in this view unlocks it.
        matchmakeReqButton->SetInteractable(false);
    }

    void OnRejoinMatchButtonAction() {
        Log::Info("Rejoin button clicked");
        controller_->RejoinPreviousMatch(ShowingIn(*joinedMatchId));
    }

    void OnJoinMatchButtonAction() { controller_->JoinMatch(Trim(matchidinput->Text()), ShowingIn(*joinedMatchId)); }
    void OnFindMatchButton() { controller_->RequestToJoinAMatch(NumberOf(*minLobbySize), NumberOf(*maxLobbySize)); }
    void OnMakeOfflineMatchButton() { controller_->MakeOfflineMatch(NumberOf(*offlineMatchLobbySize)); }
    void OpenGameplay() { Nakama_TestMetaController::OpenGameplay(); }

    Nakama_TestMetaController::Entered ShowingIn(Label& label) {
        return Bind(this, [this, &label](const std::string& id) {
            label.SetText(id);
            gameplayButton->SetInteractable(true);
        });
    }

    // Takes the chosen option's text, not its position: with the options "5" and "8", a value of 1
    // gives 8.
    static int NumberOf(const Dropdown& list) { return ArgumentText<int>::Convert(list.Options().at(list.Value())); }

    Ref<SceneObject> controls;
    Ref<TextInput> matchidinput;
    Ref<Label> createdMatchId, joinedMatchId, matchmakeJointedMatchId;
    Ref<Dropdown> minLobbySize, maxLobbySize, offlineMatchLobbySize;
    Ref<Button> matchmakeReqButton, gameplayButton;
    std::shared_ptr<Nakama_TestMetaController> controller_;
};

REFLECT(Nakama_TestMetaView, controls, matchidinput, createdMatchId, joinedMatchId, matchmakeJointedMatchId,
        minLobbySize, maxLobbySize, offlineMatchLobbySize, matchmakeReqButton, gameplayButton,
        Operation(OnStartMatchButtonAction), Operation(OnRejoinMatchButtonAction), Operation(OnJoinMatchButtonAction),
        Operation(OnFindMatchButton), Operation(OnMakeOfflineMatchButton), Operation(OpenGameplay))

}  // namespace dezaz::devtools
