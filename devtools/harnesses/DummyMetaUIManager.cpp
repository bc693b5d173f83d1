/*
 * Takes a tester from the server lookup to the loading of the match scene. CheckHasOngoingMatch
 * runs at the start, sets connection_, registers the callback for match data and then enables
 * either finding or rejoining. A found match leaves its players in players_ until the start button
 * is pressed, while a rejoin asks for them anew, and both ways end in EnterMatch. The button
 * handlers use connection_, so they may run only after FetchServers has succeeded.
 */
#include "data/store/DataFields.h"
#include "data/store/PlayerPrefsKeyManager.h"
#include "devtools/console/Keys.h"
#include "devtools/harnesses/TestOperations.h"
#include "devtools/harnesses/TestServices.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/matchentry/GameplayRequestsAndResponses.h"
#include "realtime/link/AbstractMetaGameplayPort.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchmaker.h"

namespace dezaz::devtools {

// A bare menu for a classic match: find one, or go back into the last.
class DummyMetaUIManager final : public Component {
    REFLECTED(DummyMetaUIManager)

    using Players = std::vector<realtime::RoomPlayerData>;

    static realtime::AbstractMetaGameplayPort& Port() {
        return foundation::ServiceLocator::Find<realtime::AbstractMetaGameplayPort>();
    }

    void OnStart() override { CheckHasOngoingMatch(); }

    void Update() override {
        // The status's number is the index here, so the names must keep the order of that enum.
        constexpr const char* statusNames[] = {"Connected", "IsConnecting", "Disconnected"};
        if (connection_) nakamaStatusText->SetText(statusNames[static_cast<int>(connection_->GetConnectionStatus())]);
        if (IsPressed(Key::K)) Device::Preferences().DeleteKey("nakama_username");
    }

    Task<> CheckHasOngoingMatch() {
        // Without servers the check ends here: connection_ stays empty, Update leaves the status
        // text alone and the buttons keep the state the scene gave them.
        if (!co_await TestServices::FetchServers()) co_return;
        Port().SetupANewGameplaySession(/*isFriendly=*/false);
        connection_ = &TestServices::Connection();
        // Registered before the first wait on the connection, so that match data arriving during
        // that wait already finds its handler.
        connection_->RegisterMatchDataRetrieveCallback(Bind(this, &DummyMetaUIManager::MatchmakingSuccessCallback));
        const std::string lastMatch = data::PlayerPrefsKeyManager::Get_LastOngoingMatchId();
        Log::Info("Last unfinished match: {}", lastMatch);
        co_await connection_->HandleNakamaActivityPrequesites({});
        // Not awaited, so the buttons do not wait for the clock.
        SyncClientServerTime();
        // An empty id means that no match was left behind, and the server is then not asked at
        // all.
        const bool isAlive = !lastMatch.empty() && co_await connection_->GetMatchAliveFromServer(lastMatch);
        Log::Info(isAlive ? "True" : "False");
        // Just one of the two buttons is enabled: a match that still lives has to be rejoined
        // before another can be sought.
        rejoinMatchButton->SetInteractable(isAlive);
        findMatchButton->SetInteractable(!isAlive);
    }

    Task<> SyncClientServerTime() {
        try {
            // Both the request and the reading of its reply stand inside the try, so an Error from
            // either costs only the clock's correction, not the menu.
            ApplyServerTimeReply(co_await connection_->GetCurrentUTCTimeFromServer());
        } catch (const Error& failure) {
            Log::Warning("[DummyMetaUIManager]: The server's time is not known: {}", failure.what());
        }
    }

    void MatchmakingRequestButtonPressed() {
        constexpr int plainMatchType = 1;
        data::Field<data::MatchType>().value = plainMatchType;
        // Both bounds are lobbySize, so at its default of 5 the request is for a lobby of five at
        // least and five at most.
        connection_->Matchmaker().RequestToFindAMatch(TestMatchSettings(lobbySize, lobbySize));
        // Keeps a second press from sending a second request. This class enables the button again
        // only in the check at the start.
        findMatchButton->SetInteractable(false);
        matchmakingStatusTitleText->SetActive(true);
        matchmakingStatusText->SetActive(true);
        matchmakingStatusText->SetText("Pending");
    }

    // Not the matchmaker's own callback, which comes before the match has said who plays in it.
    void MatchmakingSuccessCallback(const std::string& roomData) {
        players_ = meta::GetRoomPlayersInfoResponseData::FromRoomData(roomData).roomPlayersProccessedData;
        startGameButton->SetActive(true);
        matchmakingStatusText->SetText("FOUND A MATCH AND READY");
    }

    void OnStartGameButtonPressed() { EnterMatch(players_, /*isRejoining=*/false); }

    void OnRejoinButtonPressed() {
        const auto onFail = [] { Log::Warning("[DummyMetaUIManager]: The last match cannot be rejoined"); };
        const auto enter = Bind(this, [this](const Players& players) { EnterMatch(players, /*isRejoining=*/true); });
        realtime::NakamaMatchmaker& matchmaker = connection_->Matchmaker();
        // The join has to answer first, since the cleaned id is read from the matchmaker inside
        // the callback. A refused join and a failed request for the players both end in onFail,
        // which logs a line and leaves the menu as it is.
        matchmaker.JoinMatchOfID(data::PlayerPrefsKeyManager::Get_LastOngoingMatchId(), [&matchmaker, enter, onFail](
                                                                                            bool isIn, bool) {
            isIn ? meta::GameplayRequestsAndResponses::GetRoomPlayersData(matchmaker.GetCleanedMatchID(), enter, onFail)
                 : onFail();
        });
    }

    void EnterMatch(const Players& players, bool isRejoining) {
        Port().MakeThePlayersPresentationDataReadyForGameplay(players, isRejoining);
        GotoSceneAsync("VezaRizerEzidodOder");
    }

    static Task<> GotoSceneAsync(std::string sceneName) {
        // The load is requested while activation is blocked, so the new scene cannot take over
        // within the frame of the button press. The switch belongs to Scene and not to this one
        // load, so it has to be turned on again afterwards.
        Scene::AllowActivation(false);
        Scene::Load(sceneName);
        co_await NextFrame();
        Scene::AllowActivation(true);
    }

    Ref<Button> startGameButton, findMatchButton, rejoinMatchButton;
    Ref<Label> matchmakingStatusText, matchmakingStatusTitleText, nakamaStatusText;
    int lobbySize = 5;
    Ref<realtime::NakamaManager> connection_;
    Players players_;
};

REFLECT(DummyMetaUIManager, startGameButton, findMatchButton, rejoinMatchButton, matchmakingStatusText,
        matchmakingStatusTitleText, nakamaStatusText, lobbySize, Operation(MatchmakingRequestButtonPressed),
        Operation(OnStartGameButtonPressed), Operation(OnRejoinButtonPressed))

}  // namespace dezaz::devtools
