/*
 * On start this waits a second, checks that push messaging is available, connects two log lines to
 * its signals and asks for the device's token. Sending the token is a separate path that OnStart
 * does not take: SendToken decides whether it is due, and SendTokenToServer delivers it and
 * records the success in the stored fields that SendToken reads next time.
 */
#include "devtools/harnesses/cardgame/FirebaseNotificationController.h"

#include "data/store/DataFields.h"
#include "devtools/harnesses/cardgame/PushService.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "server/account/ProfileRequests.h"
#include "server/request/Send.h"
#include "server/support/Utility.h"

namespace dezaz::devtools {

using data::Field;

REFLECT(FirebaseNotificationController, resendTokenDayInterval)

Task<> FirebaseNotificationController::CheckDependencies() {
    co_await Seconds(1);
    if (!Global<PushService>().isAvailable)
        co_return Log::Error("[FirebaseNotificationController]: Dependencies: Unavailable");
    Log::Info("[FirebaseNotificationController]: Dependencies: Available");
    // The signals are connected before the token is asked for, because PushService raises
    // tokenReceived inside GetToken, and only for a newly made token.
    OnCheckDependenciesFininshed();
    GetTokenAsync();
}

void FirebaseNotificationController::OnCheckDependenciesFininshed() {
    Log::Info("[FirebaseNotificationController]: OnCheckDependenciesFininshed method...");
    PushService& push = Global<PushService>();
    push.tokenReceived.Connect(this,
                               [] { Log::Info("[FirebaseNotificationController]: Received a registration token"); });
    push.messageReceived.Connect(this, [](const std::string& sender) {
        Log::Info("[FirebaseNotificationController]: Received a new message from: {}", Log::OneLine(sender));
    });
}

Task<> FirebaseNotificationController::GetTokenAsync() {
    co_await Global<PushService>().GetToken();
    Log::Info("[FirebaseNotificationController]: The token was obtained");
}

// The token is taken by value, so the coroutine keeps its own copy across the waits.
Task<> FirebaseNotificationController::SendToken(std::string token) {
    // Whole days only: 14 days and 23 hours count as 14, which is still below an interval of 15.
    const std::int64_t days =
        (server::Utility::GetCurrentUnixTime() - Field<data::LastFCMTokenSendTime>().value) / 86400;
    if (!Field<data::FCMToken>().value.empty() && days < resendTokenDayInterval) co_return;
    Log::Info("[FirebaseNotificationController]: Sending FCM Token...");
    co_await SendTokenToServer(token);
}

Task<> FirebaseNotificationController::SendTokenToServer(std::string token) {
    for (int retryCount = 0; retryCount <= 2; ++retryCount) {
        if (co_await server::Send<server::RefreshFCMTokenRequest>(Field<data::ProfileName>().value,
                                                                  Field<data::DeviceID>().value, token)) {
            Log::Info("Token sent successfully");
            // Only a success is recorded. After three failures both fields stay as they were, so
            // the next SendToken tries again.
            Field<data::FCMToken>().SetValue(token);
            Field<data::LastFCMTokenSendTime>().SetValue(server::Utility::GetCurrentUnixTime());
            co_return;
        }
        Log::Warning("[FirebaseNotificationController]: Token sending failed");
    }
}

}  // namespace dezaz::devtools
