#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "social/clans/rules/Clan.h"

namespace dezaz {
class Toggle;
}  // namespace dezaz

namespace dezaz::social::clans {

// The choice of an emblem and a join policy, for founding a clan and for editing it.
class ClanLookChooser final : public Component {
public:
    // Without an avatar the first one is chosen; none is when the clan's own is no longer on offer.
    void Setup(int avatarId, ClanMemberAdditionPolicy policy);

    const ClanAvatarAsset& Avatar() const { return avatar_; }
    ClanMemberAdditionPolicy Policy() const;

private:
    REFLECTED(ClanLookChooser)

    Ref<SceneObject> avatarsContainer;
    Template avatarCell;
    // In the order of ClanMemberAdditionPolicy.
    std::vector<Ref<Toggle>> policyToggles;
    ClanAvatarAsset avatar_;
};

}  // namespace dezaz::social::clans
