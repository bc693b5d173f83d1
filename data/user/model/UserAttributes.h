#pragma once

#include <optional>

#include "data/user/model/Kinds.h"
#include "data/user/model/UserAssets.h"

// A player is an ordered list of these. An attribute never changes; an update replaces it whole.
// The classes that implement them are in UserAttributeImplementations.h.
namespace dezaz::data {

class UserAttribute {
public:
    virtual ~UserAttribute() = default;
    // The server's id of the player, or a placeholder such as -1 in an attribute made only for display.
    virtual int GetID() const = 0;
};

using UserAttributePtr = std::shared_ptr<const UserAttribute>;
using UserAttributes = std::vector<UserAttributePtr>;

class UserIdentification : public UserAttribute {
public:
    // Empty when the account has none.
    virtual const std::string& GetPhoneNumber() const = 0;
};

class UserProfile : public UserAttribute {
public:
    // The player's account id with the maker.
    virtual const std::string& GetOrganizationID() const = 0;
    virtual const std::string& GetName() const = 0;
    // The golden-name theme; empty when the player has none.
    virtual const std::string& GetTheme() const = 0;
    virtual bool IsNameThemeVisible() const = 0;
};

class UserCosmetic : public UserAttribute {
public:
    virtual const UserAssets& GetAllUserAssets() const = 0;
    UserAssets GetUserAssetsOfTypes(const Kinds& userAssetsTypes) const {
        return AllOfKinds(GetAllUserAssets(), userAssetsTypes);
    }
};

struct XpLevel {
    int Id = 0;
    int Index = 0;
    int StartXp = 0;
};

struct XpData {
    data::XpLevel XpLevel;
    int CurrentXp = 0;
};

class UserProgression : public UserAttribute {
public:
    virtual int GetCupCount() const = 0;
    // None when the server sent no level.
    virtual const std::optional<XpData>& GetXpData() const = 0;
};

class UserTag : public UserAttribute {
public:
    virtual const std::string& GetTagName() const = 0;
    virtual const std::shared_ptr<const TagCosmetic>& GetTagCosmetic() const = 0;
};

}  // namespace dezaz::data
