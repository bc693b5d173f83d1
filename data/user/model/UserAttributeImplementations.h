/*
 * Stores the values behind the attribute interfaces. They are set in the constructor and have no
 * setters, so a change means building a new object and giving it to the updater, which finds the
 * old one by exact class. String and list getters return references into the object, so hold its
 * shared pointer while using them.
 */
#pragma once

#include "data/user/model/UserAttributes.h"

namespace dezaz::data {

class UserIdentificationImplementation final : public UserIdentification {
public:
    UserIdentificationImplementation(int id, std::string phoneNumber) : id_(id), phoneNumber_(std::move(phoneNumber)) {}

    int GetID() const override { return id_; }
    const std::string& GetPhoneNumber() const override { return phoneNumber_; }

private:
    int id_;
    std::string phoneNumber_;
};

class UserProfileImplementation final : public UserProfile {
public:
    // Code that rebuilds a profile to change one value must pass theme and flag along, or they
    // fall back to no theme and visible.
    UserProfileImplementation(int id, std::string organizationId, std::string name, std::string theme = {},
                              bool isNameThemeVisible = true)
        : id_(id),
          organizationId_(std::move(organizationId)),
          name_(std::move(name)),
          theme_(std::move(theme)),
          isNameThemeVisible_(isNameThemeVisible) {}

    int GetID() const override { return id_; }
    const std::string& GetOrganizationID() const override { return organizationId_; }
    const std::string& GetName() const override { return name_; }
    const std::string& GetTheme() const override { return theme_; }
    // Does not tell whether there is a theme: a profile made with the defaults gives true with an
    // empty theme.
    bool IsNameThemeVisible() const override { return isNameThemeVisible_; }

private:
    int id_;
    std::string organizationId_;
    std::string name_;
    std::string theme_;
    bool isNameThemeVisible_;
};

class UserCosmeticImplementation final : public UserCosmetic {
public:
    // The list holds shared pointers, so copying it shares the assets.
    UserCosmeticImplementation(int id, UserAssets userAssets) : id_(id), userAssets_(std::move(userAssets)) {}

    int GetID() const override { return id_; }
    const UserAssets& GetAllUserAssets() const override { return userAssets_; }

private:
    int id_;
    UserAssets userAssets_;
};

class UserProgressionImplementation final : public UserProgression {
public:
    // Leaving out xpData means no level is known, which is not the same as a level of zeros.
    // Readers must test GetXpData before using it.
    UserProgressionImplementation(int id, int cupCount, std::optional<XpData> xpData = {})
        : id_(id), cupCount_(cupCount), xpData_(xpData) {}

    int GetID() const override { return id_; }
    int GetCupCount() const override { return cupCount_; }
    const std::optional<XpData>& GetXpData() const override { return xpData_; }

private:
    int id_;
    int cupCount_;
    std::optional<XpData> xpData_;
};

class UserTagImplementation final : public UserTag {
public:
    // The cosmetic is stored as given, and a null stays null. For a tag without assets, pass an
    // empty TagCosmeticImplementation.
    UserTagImplementation(int id, std::string tagName, bool isHidden, std::shared_ptr<const TagCosmetic> tagCosmetic)
        : id_(id), tagName_(std::move(tagName)), isHidden_(isHidden), tagCosmetic_(std::move(tagCosmetic)) {}

    int GetID() const override { return id_; }
    const std::string& GetTagName() const override { return tagName_; }
    // Not part of UserTag, so it can be called just through this class.
    bool IsHidden() const { return isHidden_; }
    const std::shared_ptr<const TagCosmetic>& GetTagCosmetic() const override { return tagCosmetic_; }

private:
    int id_;
    std::string tagName_;
    bool isHidden_;
    std::shared_ptr<const TagCosmetic> tagCosmetic_;
};

}  // namespace dezaz::data
