#pragma once

#include <optional>

#include "data/user/presenters/MetaUserPresenter.h"
#include "data/user/presenters/UserPresenterBuilder.h"

namespace dezaz::data {

// Another player as boards and rows describe him.
struct OtherUserLook {
    int id = 0;
    std::string name;
    std::string avatarId;
    std::string profileTheme;
    std::optional<std::string> clanTag;
    // "owner" wears a crown on his tag.
    std::string clanRole;

    UserAttributes CreateUserAttributes() const;
};

// Fills the places of the transform container on its object with another player's look.
class OtherUserPresenter final : public BaseUserPresenter {
    REFLECTED(OtherUserPresenter)

public:
    void Present(UserAttributes userAttributes);
    void Present(const OtherUserLook& look) { Present(look.CreateUserAttributes()); }

private:
    std::shared_ptr<const UserPresenterRepository> userPresenterRepository;
    OtherUserPresenterBuilderImplementation _userPresenterBuilder;
};

}  // namespace dezaz::data
