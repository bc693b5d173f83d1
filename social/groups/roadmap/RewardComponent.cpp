/*
 * Writes to the device's data fields what a group's reward brings, with a small service for each
 * kind of effect. The table registers the services as variants of "Reward", keyed by the
 * identifiers that a RewardComponent can carry. An offer service takes its group from the dto.
 */
#include "social/groups/roadmap/RewardComponent.h"

#include "data/store/DataFields.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::social {

namespace {

using RewardAbstract = ServiceAbstract<RewardDto>;

// The flag holds no group id, so it stands for the whole device, and nothing here sets it back to
// false.
class Reward_SearchableService final : public RewardAbstract {
    void Operation() override { data::Field<data::HasGroupSearchableOption>().SetValue(true); }
};

// Only the last group is kept.
template <class OfferField>
class Reward_OfferService final : public RewardAbstract {
    void Operation() override {
        data::Field<OfferField>().WipeList();
        data::Field<OfferField>().AddValue(dto.GroupId);
    }
};

// For the rewards that only the backend keeps.
class Reward_NothingService final : public RewardAbstract {
    void Operation() override {}
};

// The two offers share a template and differ in the field that they write, so recording one kind
// leaves the group of the other kind in place.
const Variants rewardVariants(
    Container::Social, "Reward",
    {Cached<Reward_SearchableService>(Identifiers::Reward::Searchable),
     Cached<Reward_OfferService<data::GroupsThatHavePermanentOffer>>(Identifiers::Reward::PermanentOffer),
     Cached<Reward_OfferService<data::GroupsThatHaveTimeLimitedOffer>>(Identifiers::Reward::TimeLimitedOffer),
     Cached<Reward_NothingService>(Identifiers::Reward::Sticker),
     Cached<Reward_NothingService>(Identifiers::Reward::Coin),
     Cached<Reward_NothingService>(Identifiers::Reward::CustomLobby)});

}  // namespace

REFLECT(RewardComponent, Base(Component), identifier)

}  // namespace dezaz::social
