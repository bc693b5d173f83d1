#pragma once

#include <optional>

#include "data/user/tags/PlayerTag.h"

namespace dezaz::data {

// Stands in for the clan feature's tag services. It asks no server: the player has the tag that it is given, or none.
class LocalClanTag final : public Object,
                           public ClanDataPropagatorService,
                           public ClanDataSetuperService,
                           public TagAppearanceChangerService,
                           public PlayerTagDataSetupper {
public:
    PlayerTagProfileDataPropagator& RetrievePlayerTagPropagator() override { return propagator_; }
    PlayerTagDataSetupper& RetrievePlayerTagSetupper() override { return *this; }
    void Setup() override { propagator_.PropagateData(tag ? &*tag : nullptr); }
    void ChangeAppearanceStatus(bool isTagHidden) override {
        if (tag) tag->isTagHidden = isTagHidden;
    }

    std::optional<PlayerTagProfileData> tag;

private:
    PlayerTagProfileDataPropagator propagator_;
};

}  // namespace dezaz::data
