#pragma once

#include <optional>

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"
#include "server/account/LoginMessageTotalDto.h"
#include "server/account/RewardDto.h"

namespace dezaz::server {

struct VerifyEmailOtpChangeAccountResponse;

// Links an e-mail address to the account, moves the device to the account that owns an address, and knows the rewards
// for linking. Any callback may be empty; a failure's message is a text for the player.
class EmailAuthentication_Service final : public Object, public foundation::Service {
public:
    using MessageCallback = Callback<const std::string&>;

    // Has a code sent to the address, and then links it.
    void SendSyncEmailRequest(const std::string& emailAddress, Action onSuccess, MessageCallback onFailed);
    void SendVerifyOtpRequest(const std::string& emailAddress, const std::string& otpCode, Action onSuccess,
                              MessageCallback onFailed);

    // Has a code sent to the address, and then changes account: after onSuccess the client starts again under it.
    void SendChangeEmailRequest(const std::string& emailAddress, Action onSuccess, Action onFailed);
    void SendVerifyOtpChangeEmailRequest(const std::string& emailAddress, const std::string& otpCode, Action onSuccess,
                                         MessageCallback onFailed);

    // Any successful reply counts as yes.
    void DoesThisEmailExist(const std::string& emailAddress, Action onSuccess, Action onFailed);
    // Refreshes the two rewards; one that cannot be fetched keeps its value.
    void SendGettingRewardRequest();

    // Null while there is no LoginMessageTotalDto.
    const LoginFlowMessage* GetMessageDtoForSync() const;
    const LoginFlowMessage* GetMessageDtoForChange() const;

    RewardDto EmailRewardDto{RewardType::Coin, 500};
    RewardDto MobileRewardDto{RewardType::Gem, 300};
    std::optional<server::LoginMessageTotalDto> LoginMessageTotalDto;

private:
    static void SwitchAccount(const VerifyEmailOtpChangeAccountResponse& account);
};

}  // namespace dezaz::server
