#pragma once

#include "data/services/loading/LoadingOverlay.h"
#include "data/user/model/UserAttributeImplementations.h"
#include "data/user/services/UserServices.h"
#include "engine/host/Driver.h"
#include "engine/templates/Instantiate.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/request/testing/BackendTest.h"

namespace dezaz::data {

// The client's real root, with its layers, around a signed-in player of the stand-in backend.
class UserTest : public server::BackendTest {
protected:
    static constexpr const char* refusalToast = "خطا در بروزرسانی اطلاعات";

    UserTest();

    template <class T>
    static T& Find() {
        return foundation::ServiceLocator::Find<T>();
    }
    template <class Kind>
    static std::shared_ptr<const Kind> Mine() {
        return Find<UserModelAttributeFetcherService>().FetchFirst<Kind>();
    }

    // Sets these members of the player's profile in the backend, then loads the model.
    void LoadProfileWith(const JsonNode& members);
    void Update(UserAttributes attributes);
    void Settle();

    UserAttributePtr Named(const std::string& name) const;
    UserAttributePtr Wearing(const std::string& avatar, const std::string& frame = "plain") const;
    std::string Path(std::string_view ending) const { return Format("/api/player/{}/{}", id, ending); }

    int id = 0;
    SceneObject* canvas = nullptr;
};

}  // namespace dezaz::data
