/*
 * Declares the step from a backend record to a user model, as an interface for callers and a
 * builder that does the work. A builder serves one record: it creates an empty model at
 * construction, the Add methods fill it, and BuildUserModel returns it.
 */
#pragma once

#include "data/user/model/UserModel.h"

namespace dezaz::data {

// Used by reference alone in this header, so a declaration is enough and includers are spared the
// large record.
struct UserData;

class UserModelGenerator {
public:
    virtual ~UserModelGenerator() = default;
    // Identification, profile, cosmetic and progression, in this order.
    virtual std::shared_ptr<UserModel> GenerateUserModel(const UserData& userData) const = 0;
};

class UserModelGeneratorImplementation final : public UserModelGenerator {
public:
    std::shared_ptr<UserModel> GenerateUserModel(const UserData& userData) const override;
};

class UserModelBuilder {
public:
    virtual ~UserModelBuilder() = default;
    virtual std::shared_ptr<UserModel> BuildUserModel() = 0;
    virtual void AddUserIdentification() = 0;
    virtual void AddUserProfile() = 0;
    virtual void AddUserCosmetic() = 0;
};

// The record must outlive the builder.
class UserModelBuilderImplementation final : public UserModelBuilder {
public:
    explicit UserModelBuilderImplementation(const UserData& userData) : userData_(userData) {}

    // Hands out the builder's own model, not a copy. An attribute added after this call would also
    // appear in the model already returned.
    std::shared_ptr<UserModel> BuildUserModel() override { return userModel_; }
    void AddUserIdentification() override;
    void AddUserProfile() override;
    void AddUserCosmetic() override;
    // Not part of UserModelBuilder, so it can be called only through the concrete type.
    void AddUserProgression();

private:
    UserAssets CreateUserAssets() const;

    std::shared_ptr<UserModelImplementation> userModel_ = std::make_shared<UserModelImplementation>();
    const UserData& userData_;
};

}  // namespace dezaz::data
