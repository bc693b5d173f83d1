#include "data/store/DataFields.h"
#include "devtools/rooms/AuthApi.h"
#include "engine/base/Global.h"
#include "engine/net/http/Url.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/ImmediateGui.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/startup/CommonConfigResponse.h"
#include "rooms/app/RoomBasedFeatureInitializer.h"
#include "rooms/app/ServiceContainer.h"
#include "server/account/TestAccounts.h"
#include "server/request/Send.h"

namespace dezaz::devtools {

// The rooms on the real backend, without the start-up and the menu: as the stored account, or else as a test account
// that is chosen in a window and not stored.
class RoomBasedMockLoginController final : public ImmediateGui {
private:
    void OnStart() override {
        if (!foundation::ServiceLocator::IsInited()) Instantiate(Template::Find("ApplicationRoot"));
        account_ = rooms::BootstrapData::FromStore();
        if (!account_.AccessToken.empty()) OpenRooms();
    }

    void OnGui() override {
        DrawLabel("Sign In");
        DrawLabel("Server URL");
        DrawLabel(IsBlank(account_.ApiAddress) ? "(server connection not ready)" : account_.ApiAddress);
        DrawLabel(mobileInput_.empty() ? "Phone Number (none)" : "Phone Number: " + mobileInput_);
        phoneSearch_ = DrawTextField(phoneSearch_);
        BeginScroll(640);
        for (const std::string& number : phoneNumbers_) {
            if (Contains(number, phoneSearch_) && DrawButton(number == mobileInput_ ? "> " + number : number))
                mobileInput_ = number;
        }
        End();
        if (DrawButton(signingIn_.IsDone() ? "Login" : "Signing in...") && signingIn_.IsDone())
            signingIn_ = LoginAndBootstrap();
        if (!statusMessage_.empty()) DrawLabel(statusMessage_);
    }

    Task<> LoginAndBootstrap() {
        const std::optional<Url> backend = Url::Parse(account_.ApiAddress);
        statusMessage_ = !backend                 ? "Server connection not ready."
                         : !backend->IsLoopback() ? "Test accounts exist only on this machine."
                         : mobileInput_.empty()   ? "Choose a phone number."
                                                  : "";
        if (!statusMessage_.empty()) co_return;
        statusMessage_ = "Signing in...";
        const auto answer = co_await AuthApi(std::make_shared<rooms::EngineHttpClient>(), account_.ApiAddress)
                                .SignInMobile(mobileInput_, mobileInput_);
        if (!answer.Data || IsBlank(answer.Data->credentials.access)) {
            statusMessage_ = FailureText(answer);
            co_return;
        }
        account_.AccessToken = answer.Data->credentials.access;
        account_.Player = {answer.Data->id, mobileInput_, answer.Data->uuid};
        OpenRooms();
    }

    // The stored address of the socket may be that of an earlier run.
    Task<> OpenRooms() {
        SetEnabled(false);
        const auto configuration = co_await server::Send(std::make_shared<foundation::GetCommonConfigsRequest>());
        if (configuration) account_.ZezuvEviSocketUrl = configuration->commonConfig.ZezuvEviSocketUrl;
        Global<rooms::RoomComposition>().readBootstrapData = [account = account_] { return account; };
        Instantiate<rooms::RoomBasedFeatureInitializer>(Template::Find("RoomBasedFeature"))->ShowRoomListView();
    }

    const std::vector<std::string> phoneNumbers_ = server::TestPhoneNumbers();
    rooms::BootstrapData account_;
    std::string mobileInput_, phoneSearch_, statusMessage_;
    Task<> signingIn_;
};

REFLECT(RoomBasedMockLoginController, Base(Component))

}  // namespace dezaz::devtools
