#pragma once

#include "data/user/tags/PlayerTag.h"
#include "engine/async/Task.h"

namespace dezaz::social::clans {

// The player's own tag in his profile, where he can hide it.
class PlayerClanTag final : public Object,
                            public data::ClanDataPropagatorService,
                            public data::ClanDataSetuperService,
                            public data::TagAppearanceChangerService,
                            public data::PlayerTagDataSetupper {
public:
    data::PlayerTagProfileDataPropagator& RetrievePlayerTagPropagator() override { return propagator_; }
    data::PlayerTagDataSetupper& RetrievePlayerTagSetupper() override { return *this; }
    void Setup() override { FetchTag(); }
    void ChangeAppearanceStatus(bool isTagHidden) override { SendAppearance(isTagHidden); }

private:
    Task<> FetchTag();
    Task<> SendAppearance(bool isTagHidden);

    data::PlayerTagProfileDataPropagator propagator_;
    // As the server has it.
    data::PlayerTagProfileData tag_;
};

}  // namespace dezaz::social::clans
