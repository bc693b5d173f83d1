#pragma once

#include "data/user/model/UserAssets.h"
#include "engine/base/Ref.h"
#include "foundation/locator/Service.h"

// This player's clan tag, as the clan feature offers it to the profile.
namespace dezaz::data {

struct PlayerTagProfileData {
    const std::string& GetTagName() const { return tagName; }
    const std::shared_ptr<const data::TagCosmetic>& GetTagCosmetic() const { return tagCosmetic; }
    bool IsTagHidden() const { return isTagHidden; }

    std::string tagName;
    std::shared_ptr<const data::TagCosmetic> tagCosmetic;
    bool isTagHidden = false;
};

class PlayerTagDataPropagatorSecondaryPort {
public:
    virtual ~PlayerTagDataPropagatorSecondaryPort() = default;
    // Null when the tag could not be fetched.
    virtual void PropagateData(const PlayerTagProfileData* playerTagProfileData) = 0;
};

class PlayerTagProfileDataPropagator final {
public:
    void Register(PlayerTagDataPropagatorSecondaryPort* listener);
    void UnRegister(PlayerTagDataPropagatorSecondaryPort* listener);
    void PropagateData(const PlayerTagProfileData* tagData) const;

private:
    std::vector<Ref<PlayerTagDataPropagatorSecondaryPort>> listeners_;
};

class PlayerTagDataSetupper {
public:
    virtual ~PlayerTagDataSetupper() = default;
    // Fetches the tag; the answer goes to the propagator's listeners.
    virtual void Setup() = 0;
};

class ClanDataPropagatorService : public foundation::Service {
public:
    virtual PlayerTagProfileDataPropagator& RetrievePlayerTagPropagator() = 0;
};

class ClanDataSetuperService : public foundation::Service {
public:
    virtual PlayerTagDataSetupper& RetrievePlayerTagSetupper() = 0;
};

class TagAppearanceChangerService : public foundation::Service {
public:
    virtual void ChangeAppearanceStatus(bool isTagHidden) = 0;
};

}  // namespace dezaz::data
