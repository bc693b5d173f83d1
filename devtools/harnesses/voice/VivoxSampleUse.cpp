/*
 * Lets a person try signing in, entering, leaving and rejoining a voice room, with one group of
 * controls for each stage. The operations pass the request to the service and, apart from leaving,
 * move to the next stage from its callback. The service is created with the component and its
 * session is killed with it. The id of the room just left is kept here, because rejoining needs
 * it.
 */
#include "devtools/harnesses/voice/TestVoiceSettings.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/TextInput.h"
#include "realtime/voice/VivoxCoreService.h"

namespace dezaz::devtools {

// A screen for the classic match's token-and-channel voice, on a service of its own.
class VivoxSampleUse final : public Component {
    REFLECTED(VivoxSampleUse)

    enum class Stage { SignedOut, SignedIn, InRoom, LeftRoom };

    void OnCreated() override {
        service_ = std::make_shared<realtime::VivoxCoreService>();
        // The settings are built from the store at this moment, so the server data must already be
        // there when the component is created.
        service_->SetClientSettings(TestVoiceSettings());
        Show(Stage::SignedOut);
    }

    void OnStart() override {
        if (!realtime::DevicePermissionsUtilities::ConfirmMicrophoneByUser())
            Log::Error("[VivoxSampleUse]: The microphone is not granted");
    }

    void OnDestroyed() override { service_->KillSession(); }

    // Sets every group anew, so a stage does not depend on the one before. LeftRoom shows the
    // entry controls together with the rejoin button, so the person can return or choose another
    // room.
    void Show(Stage stage) {
        authenticate->SetActive(stage == Stage::SignedOut);
        entryControls->SetActive(stage == Stage::SignedIn || stage == Stage::LeftRoom);
        rejoinRoom->SetActive(stage == Stage::LeftRoom);
        inRoomControls->SetActive(stage == Stage::InRoom);
    }

    void Authenticate() {
        roomId->SetText("user is logging in...");
        // The service also calls back after a failed attempt.
        service_->Authenticate(Bind(this, [this] {
            // The stage is still SignedOut then, so the button stays in place for another try.
            if (service_->Status() == realtime::VivoxStatus::NotAuthenticated) return;
            roomId->SetText("");
            Show(Stage::SignedIn);
        }));
    }

    void CreateRoom() {
        service_->CreateRoom(Bind(this, [this](const std::string& id) {
            roomId->SetText(id);
            Show(Stage::InRoom);
        }));
    }

    void JoinRoom() {
        // Spaces around a typed or pasted id would make it a different room, so they are cut off.
        service_->JoinRoom(Trim(inputRoomId->Text()), /*joinDeaf=*/false, Bind(this, [this] {
                               // The callback alone does not prove that the room was entered.
                               // After a failed join the entry controls stay up.
                               if (service_->Status() == realtime::VivoxStatus::JoinedRoom) Show(Stage::InRoom);
                           }));
    }

    void RejoinRoom() {
        // Leaving makes the service forget the room.
        realtime::VivoxPrefs::SetVivoxRoomId(lastRoom_);
        service_->RejoinRoom(Bind(this, [this] { Show(Stage::InRoom); }));
    }

    void LeaveRoom() {
        // Has to be read before LeaveRoom, which makes the service drop the id.
        lastRoom_ = realtime::VivoxPrefs::GetVivoxRoomId();
        service_->LeaveRoom();
        Show(Stage::LeftRoom);
    }

    void ActivateUserTalkAbility() { service_->ActivateUserTalkAbility(); }
    void DeactivateUserTalkAbility() { service_->DeactivateUserTalkAbility(); }

    void AdjustVolume() {
        // Goes down in steps of 10 and starts again from the top: the first press gives 40, the
        // tenth gives -50, and the eleventh gives 50 again.
        outputVolume_ = outputVolume_ <= -50 ? 50 : outputVolume_ - 10;
        volumeText->SetText(Format("Volume: {}", outputVolume_));
        service_->AdjustOutputVolume(outputVolume_);
    }

    Ref<SceneObject> authenticate, entryControls, rejoinRoom, inRoomControls;
    Ref<Label> roomId, volumeText;
    Ref<TextInput> inputRoomId;
    std::shared_ptr<realtime::VivoxCoreService> service_;
    // Empty until a room has been left. The rejoin button is shown only in the LeftRoom stage,
    // which LeaveRoom enters after filling this.
    std::string lastRoom_;
    int outputVolume_ = 50;
};

REFLECT(VivoxSampleUse, authenticate, entryControls, rejoinRoom, inRoomControls, roomId, volumeText, inputRoomId,
        Operation(Authenticate), Operation(CreateRoom), Operation(JoinRoom), Operation(RejoinRoom),
        Operation(LeaveRoom), Operation(ActivateUserTalkAbility), Operation(DeactivateUserTalkAbility),
        Operation(AdjustVolume))

}  // namespace dezaz::devtools
