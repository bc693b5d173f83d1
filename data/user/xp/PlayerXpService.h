/*
 * Holds the player's latest experience in memory. Each set replaces the whole record, and
 * forgetting it brings back the state before the first profile.
 */
#pragma once

#include "data/user/xp/PlayerXpData.h"
#include "foundation/locator/Service.h"

namespace dezaz::data {

class IPlayerXpService : public foundation::Service {
public:
    virtual void SetPlayerXpData(PlayerXpData playerXpData) = 0;
    virtual void ForgetPlayerXpData() = 0;
    // None before the first profile has arrived.
    virtual const std::optional<PlayerXpData>& GetPlayerXpData() const = 0;
};

class PlayerXpService final : public Object, public IPlayerXpService {
public:
    void SetPlayerXpData(PlayerXpData playerXpData) override { playerXpData_ = std::move(playerXpData); }
    void ForgetPlayerXpData() override { playerXpData_.reset(); }
    // Refers to the field itself, so a later set or forget shows through; copy what must outlast
    // it.
    const std::optional<PlayerXpData>& GetPlayerXpData() const override { return playerXpData_; }

private:
    std::optional<PlayerXpData> playerXpData_;
};

}  // namespace dezaz::data
