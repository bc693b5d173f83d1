/*
 * Runs a test screen that signs in to a voice server, joins one room and shows who else is there.
 * Control passes from Boot to ConnectToPhotonServer, then to the start button and JoinRoom, and
 * each step shows the control for the next one. From then on the link's signals drive the screen:
 * members get a view when they enter and lose it when they leave, and leaving the room brings back
 * the start button. Sample operations for a test game and a letter list hang on the same
 * component.
 */
#include "classic/commands/CommandInvoker.h"
#include "data/store/DataFields.h"
#include "devtools/harnesses/TestOperations.h"
#include "devtools/harnesses/TestServices.h"
#include "engine/base/Log.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/TextInput.h"
#include "realtime/link/GameplaySessionService.h"
#include "realtime/voice/client/ConnectAndJoin.h"

namespace dezaz::devtools {

// Stands for one member of the room, and is named after him.
struct ChangeName final : Component {
    // The name is made once, at the start, so ownerActorNumber has to be set before the object
    // starts. OnPlayerEnteredRoom does so before it activates the view.
    void OnStart() override { GetObject().SetName(Format("ActorNumber {0}", ownerActorNumber)); }

    int ownerActorNumber = 0;
};

// Meets others in one fixed room of the room-and-speaker service, and sends events to the first of them.
class PhotonTestMonoBehaviour final : public Component {
    REFLECTED(PhotonTestMonoBehaviour)

    // The service has no lobbies, so the lobby is part of the room's name.
    static constexpr const char* roomName = "random_2/TEST_ROOM";

    // Looks up the connection on the object that carries network, so that object must have a
    // VoiceConnection too.
    realtime::VoiceLink& Link() const { return network->GetObject().GetComponent<realtime::VoiceConnection>()->Link(); }

    void OnCreated() override { TestServices::Install(); }

    void OnStart() override {
        // The handlers are connected before Boot, so that none of the link's signals can come
        // before there is somebody to hear them.
        Link().memberEntered.Connect(this, &PhotonTestMonoBehaviour::OnPlayerEnteredRoom);
        Link().memberLeft.Connect(this, &PhotonTestMonoBehaviour::OnPlayerLeftRoom);
        Link().roomLeft.Connect(this, &PhotonTestMonoBehaviour::OnLeftRoom);
        Link().eventReceived.Connect([](int actor, int code, const std::string& text) {
            // The text was typed by another member, so it is put on one line and cannot break up
            // the log entry.
            Log::Info("Event {} from actor {}: {}", code, actor, Log::OneLine(text));
        });
        Boot();
    }

    Task<> Boot() {
        // Without the servers there is no address to connect to, so the sign-in is not brought up.
        if (!co_await TestServices::FetchServers()) co_return;
        realtime::InstallGameplaySessionServices(realtime::ClassicVoice::None);
        // Must come before the sign-in is shown, because pressing it connects to this address.
        network->SetServer(data::Field<data::PhotonVoiceUrl>().value, data::Field<data::PhotonVoicePort>().value);
        signIn->SetActive(true);
    }

    Task<> ConnectToPhotonServer() {
        // Kept apart from the text field, so that every later join uses the id that was connected,
        // even if the field is edited meanwhile.
        userId_ = userUniqeId->Text();
        Log::Info("UserID {}", userId_);
        // Hidden while the answer is awaited, so that a second press cannot start another
        // connection. It comes back if the attempt fails.
        signIn->SetActive(false);
        const realtime::VoiceAnswer answer = co_await network->Connect(userId_);
        answer ? Log::Warning("Connected to the master server") : Log::Warning("Failed to connect: {}", answer.message);
        (answer ? startButton : signIn)->SetActive(true);
    }

    void OnStartButtonPressed() {
        // Hidden at once, as JoinRoom may go on for a long time and a second press would start a
        // second loop.
        startButton->SetActive(false);
        JoinRoom();
    }

    Task<> JoinRoom() {
        // Tries without a limit until the room opens. With a retryDelay of 5, a failed attempt is
        // followed by the next one five seconds later.
        while (true) {
            const realtime::VoiceAnswer answer = co_await network->JoinOrCreateRoom(userId_, roomName);
            // Follows the last answer: the first refusal shows the text, and the attempt that
            // succeeds hides it. If the first attempt works, it is never shown.
            loadingText->SetActive(!answer);
            if (answer) break;
            Log::Warning("Failed to join/rejoin room: {}", answer.message);
            Log::Warning("Please wait");
            co_await Seconds(retryDelay);
            Log::Info(" trying to join the room ...");
        }
        Log::Warning("Joined the room as actor {}", Link().ActorNumber());
        inRoom->SetActive(true);
    }

    void OnPlayerEnteredRoom(const realtime::VoiceMember& member) {
        Log::Warning("{} has entered the room", Log::OneLine(member.userId));
        ChangeName& view = *Instantiate(memberView, members);
        view.ownerActorNumber = member.actorNumber;
        // The template must carry its Label on the same object as ChangeName.
        view.GetObject().GetComponent<Label>()->SetText(Format("{}: {}", member.actorNumber, member.userId));
        view.SetActive(true);
    }

    void OnPlayerLeftRoom(const realtime::VoiceMember& member) {
        Log::Warning("A player has left the room");
        for (ChangeName* view : members->GetComponentsInChildren<ChangeName>()) {
            // Views are matched by actor number and not by user id, since the number is what the
            // view has kept.
            if (view->ownerActorNumber == member.actorNumber) view->GetObject().Destroy();
        }
    }

    void OnLeftRoom() {
        // Takes down all views at once, because the others are still in the room and no signal
        // about their leaving can be counted on. The start button then joins again with the same
        // userId_, without a new sign-in.
        members->DestroyChildren();
        inRoom->SetActive(false);
        startButton->SetActive(true);
    }

    void RaiseEvent(int code) { Link().SendEvent(code, eventData->Text()); }
    void LeaveLobby() { Link().Leave(realtime::VoiceLink::Seat::Keep); }
    void StartGame(int playerCount) { testGame_ = GenerateTestGameModel(playerCount, *commandInvoke); }
    // An index past the last letter makes MoveLetterToFront throw.
    void MoveItemOfIndexToFront() { MoveLetterToFront(fromIndex); }

    Ref<realtime::ConnectAndJoin> network;
    Ref<classic::CommandInvoker> commandInvoke;
    Ref<TextInput> userUniqeId, eventData;
    Ref<SceneObject> signIn, startButton, loadingText, inRoom, members;
    Ref<ChangeName> memberView;
    float retryDelay = 5;
    int fromIndex = 0;
    std::string userId_;
    // Shares ownership of the newest test game. Another StartGame lets go of the one before.
    std::shared_ptr<classic::MultipleAgentGameplayController> testGame_;
};

REFLECT(ChangeName)
REFLECT(PhotonTestMonoBehaviour, network, commandInvoke, userUniqeId, eventData, signIn, startButton, loadingText,
        inRoom, members, memberView, retryDelay, fromIndex, Operation(ConnectToPhotonServer),
        Operation(OnStartButtonPressed), Operation(RaiseEvent), Operation(LeaveLobby), Operation(StartGame),
        Operation(MoveItemOfIndexToFront))

}  // namespace dezaz::devtools
