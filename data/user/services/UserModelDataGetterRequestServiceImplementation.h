#pragma once

#include "data/user/services/UserServices.h"

namespace dezaz::data {

struct UserData;

// Presenters that show the old model are not told of the new one.
class UserModelDataGetterRequestServiceImplementation final : public Object, public UserModelDataGetterRequestService {
public:
    void SendUserDataGetterRequest(Action onSuccess, Action onFailure) override;

private:
    static void InitializeUserModel(const UserData& userData);
    static void InitailizeUserXpData();
};

}  // namespace dezaz::data
