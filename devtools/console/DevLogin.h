#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::devtools {

// The steps of a quick sign-in with a test number. By itself it shows nothing and sends nothing.
class DevLogin final : public Component {
public:
    // Three buttons along the top edge, made once.
    void DrawDraggableButtons();

    static Task<bool> RequestOtpCode(std::string number);
    // Fails when the backend does not answer.
    static Task<bool> CheckPhoneExistState(std::string number);
    static Task<bool> CheckOtp(std::string phoneNumberHolder, std::string otp);
    static Task<> LoadServerAuthoritativeScene();

    std::vector<std::string> numbers;
    // The fake code of the account configuration, if the developer has set one there.
    std::string otpInput;
    bool showMenu = false;

private:
    REFLECTED(DevLogin)

    void OnCreated() override;
    void ShowMenu() { showMenu = true; }
    void ClosePopups();
    void DisconnectPeers();

    Ref<SceneObject> topButtons;
};

}  // namespace dezaz::devtools
