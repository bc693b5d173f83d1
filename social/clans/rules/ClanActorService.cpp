/*
 * Carries out the player's clan actions. A public method checks what it can on the spot and
 * describes the action as a Plan; Perform then turns away repeats and missing credit, sends the
 * request, takes the price, applies the change to the shared state behind Clans() and emits the
 * changed signal. Local changes wait for the server's consent, so a refusal leaves the clan as it
 * was.
 */
#include "social/clans/rules/ClanActorService.h"

#include "data/services/wallet/Wallet.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "social/clans/rules/ClanAnalytics.h"
#include "social/clans/rules/ClanContainer.h"
#include "social/clans/server/ClanDataAdapter.h"
#include "social/clans/server/ClanRequests.h"

namespace dezaz::social::clans {

namespace {

using Kind = ClanActionKind;
using Run = ClanActorService::Run;

// Wraps an outcome in a task of the same type as Perform's, so that a method can refuse without
// sending anything and its caller needn't tell the difference.
Run RefuseWith(ClanOutcome outcome = ClanOutcome::RequesterFailureError) {
    co_return ClanResult{outcome};
}

// The path of clan 0 leads nowhere, so the server refuses.
int OwnClanId() {
    const Clan* clan = Clans().RetrieveClan();
    return clan ? clan->id : 0;
}

// A load may have taken the clan away while the request was under way.
template <class Change>
auto InOwnClan(Change change) {
    // The clan is looked up when the reply is applied. A pointer taken before the request could be
    // stale by then.
    return [change](const JsonNode& reply) {
        if (std::optional<Clan>& clan = Clans().state.clan) change(*clan, reply);
    };
}

void ForgetOwnClan(const JsonNode&) {
    // The state is still known, namely that there is no clan. Were isKnown false, the clan page
    // would show a failure instead of the suggestions. The assignment also drops the kept requests
    // and history.
    Clans().state = {.isKnown = true};
}

void ForgetJoinRequest(int requestId) {
    auto& requests = Clans().state.joinRequests;
    if (!requests) return;
    std::erase_if(requests->items, [&](const ClanJoinRequest& request) { return request.id == requestId; });
    // The total covers all pages, so it falls even if the request isn't on the kept page. With 10
    // kept of 25, forgetting one from a later page leaves 10 items and a total of 24.
    requests->total = std::max(0, requests->total - 1);
}

// The request of a player who has joined another clan meanwhile is over too, and leaves the badge.
ChangeTask AcceptUnlessTaken(int requestId) {
    const RequesterResult answer = co_await RequestToAcceptJoinRequest(requestId);
    // Perform emits the signal only after a success, so this failure has to emit it by itself. The
    // answer is still returned as a failure, which lets the player learn why nobody was admitted.
    if (!answer && answer.failure->outcome == ClanOutcome::OtherUserAlreadyHasClanError) {
        ForgetJoinRequest(requestId);
        Clans().changed.Emit();
    }
    co_return answer;
}

// Two requests count as one action here. Once the clan is founded, a failed avatar is merely
// logged: returning that failure would keep Perform from taking the price and adopting a clan that
// already exists.
ChangeTask FoundWithAvatar(std::string name, int avatarId, ClanMemberAdditionPolicy policy) {
    const RequesterResult founded = co_await RequestToCreateClan(name, policy);
    if (!founded) co_return founded;
    const RequesterResult dressed = co_await RequestToChangeClanCosmetics(avatarId);
    if (!dressed) Log::Warning("[Clans] The clan was founded, but its avatar could not be set.");
    co_return founded;
}

}  // namespace

Run ClanActorService::Perform(Plan plan) {
    // Kind and subject together identify a run. Kicking members 7 and 8 may overlap, whereas a
    // second kick of 7 is refused until the first has ended. Plans without a subject run one at a
    // time for their kind.
    const std::pair run(plan.kind, plan.subject);
    if (running_.contains(run)) co_return ClanResult{ClanOutcome::AlreadyRunning};
    // An absent price and one of 0 both mean free: the wallet is neither asked here nor charged
    // below.
    if (plan.price && plan.price->amount > 0 &&
        !data::Wallet().DoIHaveEnoughCurrency(plan.price->currencyName, plan.price->amount)) {
        co_return ClanResult{ClanOutcome::NotEnoughCreditError};
    }

    // No await lies between the check above and this insertion, so a second call can't slip in
    // between. The refusals above return before it and have nothing to erase.
    running_.insert(run);
    // If the request throws before it answers, this starting value remains and is returned below
    // as the failure.
    RequesterResult answer{ClanResult()};
    try {
        answer = co_await plan.request();
        // The price is taken after the server has agreed but before the reply is read, so a reply
        // that can't be understood doesn't undo the payment.
        if (answer && plan.price && plan.price->amount > 0)
            data::Wallet().Withdraw(plan.price->currencyName, plan.price->amount);
        if (answer && plan.apply) plan.apply(answer.reply);
    } catch (const Error& failure) {
        // What the server has agreed to is done, even if its reply makes no sense. The next load will show it.
        Log::Warning("[Clans] {}", failure.what());
    }
    // This is reached after a caught error too. Otherwise the same action would be answered with
    // AlreadyRunning from then on.
    running_.erase(run);
    if (!answer) co_return *answer.failure;

    // The kept history lacks the action just done. It goes before the signal, because listeners
    // read the state when they redraw.
    Clans().state.history.reset();
    Clans().changed.Emit();
    co_return ClanResult{plan.success};
}

Run ClanActorService::CreateClan(const std::string& name, const ClanAvatarAsset& avatar,
                                 ClanMemberAdditionPolicy policy) {
    if (IsBlank(name)) return RefuseWith(ClanOutcome::ClanNameIsEmptyError);
    // Perform treats an absent price as free, so founding is refused until the terms contain one.
    if (!Clans().terms.createClanCost) return RefuseWith();
    // InOwnClan would skip this step, as there is no clan yet. The whole state is replaced, and
    // the avatar is filled in by hand because the reply is that of the founding request, which was
    // answered before the avatar was sent.
    const auto adopt = [avatar](const JsonNode& reply) {
        foundation::Events().Propagate(ClanCreatedClansAnalyticsEvent(), nullptr);
        // The qualified name picks the free function that reads a reply; unqualified, it would
        // mean this method.
        Clans().state = {.isKnown = true, .clan = clans::CreateClan(reply)};
        Clans().state.clan->avatar = avatar;
    };
    return Perform({.kind = Kind::CreateClan,
                    .price = Clans().terms.createClanCost,
                    .request = [=] { return FoundWithAvatar(name, avatar.id, policy); },
                    .apply = adopt,
                    .success = ClanOutcome::ClanCreationSucceed});
}

Run ClanActorService::JoinClan(int clanId, ClanMemberAdditionPolicy policy) {
    // The caller passes the policy it has loaded, so a closed clan is refused without a request.
    if (policy == ClanMemberAdditionPolicy::CloseToJoinPolicy) return RefuseWith(ClanOutcome::ClanIsClosedToJoinError);
    const bool isOpen = policy == ClanMemberAdditionPolicy::AddEveryonePolicy;
    // There is no apply step, so even joining an open clan leaves state.clan as it is until a load
    // brings the new one. The two success outcomes let the caller tell membership from a request
    // that is still pending.
    return Perform({.kind = Kind::JoinClan,
                    .request = [=] { return isOpen ? RequestToJoinClan(clanId) : RequestToCreateJoinRequest(clanId); },
                    .success = isOpen ? ClanOutcome::JoinedToClanSucceed : ClanOutcome::JoinRequestSentSucceeded});
}

Run ClanActorService::LeaveClan() {
    // Whether a leader or a last member may go is not checked here; those refusals come back as
    // outcomes, which the manage popup handles.
    return Perform({.kind = Kind::LeaveClan,
                    .request = [] { return RequestToLeaveClan(OwnClanId()); },
                    .apply = ForgetOwnClan,
                    .success = ClanOutcome::ClanLeaveSucceed});
}

Run ClanActorService::DisbandClan() {
    return Perform({.kind = Kind::DeleteClan,
                    .request = [] { return RequestToDisbandClan(OwnClanId()); },
                    .apply = ForgetOwnClan,
                    .success = ClanOutcome::ClanDisbandSucceed});
}

Run ClanActorService::KickMember(int membershipId) {
    return Perform({.kind = Kind::KickMember,
                    .subject = membershipId,
                    .request = [=] { return RequestToKickMember(membershipId); },
                    .apply = InOwnClan([=](Clan& clan, const JsonNode&) { clan.RemoveMemberFromClan(membershipId); }),
                    .success = ClanOutcome::KickMemberSucceed});
}

Run ClanActorService::TransferOwnership(int membershipId) {
    std::optional<Clan>& own = Clans().state.clan;
    // The heir has to be in the loaded list. Otherwise the loop below would make everybody a
    // normal member and leave the clan without a leader.
    if (!own || !own->FindMember(membershipId)) return RefuseWith();
    const auto handOver = [=](Clan& clan, const JsonNode&) {
        for (Member& member : clan.members)
            member.role = member.id == membershipId ? ClanRole::Leader : ClanRole::NormalMember;
        // Join requests are the leader's business, and the player has just ceased to be one, so an
        // empty page takes their place.
        Clans().state.joinRequests.emplace();
    };
    // No subject is given, so transfers to two different members can't overlap, as kicks of two
    // members can.
    return Perform({.kind = Kind::PromoteMember,
                    .request = [=] { return RequestToTransferOwnership(OwnClanId(), membershipId); },
                    .apply = InOwnClan(handOver),
                    .success = ClanOutcome::OwnerTransferSucceed});
}

Run ClanActorService::AcceptJoinRequest(int requestId) {
    const auto admit = [=](Clan& clan, const JsonNode& reply) {
        ForgetJoinRequest(requestId);
        // If the reply carries no member, the request still disappears, and the newcomer appears
        // with the next load.
        if (reply["member"].IsObject()) clan.AddMemberToClan(CreateMember(reply["member"]));
    };
    return Perform({.kind = Kind::AcceptJoinRequest,
                    .subject = requestId,
                    .request = [=] { return AcceptUnlessTaken(requestId); },
                    .apply = InOwnClan(admit)});
}

Run ClanActorService::DeclineJoinRequest(int requestId) {
    // Forgetting a request needs no clan and copes with an absent page, so InOwnClan isn't used.
    return Perform({.kind = Kind::DeclineJoinRequest,
                    .subject = requestId,
                    .request = [=] { return RequestToDeclineJoinRequest(requestId); },
                    .apply = [=](const JsonNode&) { ForgetJoinRequest(requestId); }});
}

Run ClanActorService::ChangeClanName(const std::string& newName) {
    if (IsBlank(newName)) return RefuseWith(ClanOutcome::ClanNameIsEmptyError);
    // The lambdas copy the name, since the caller's string may be gone before the request ends.
    return Perform({.kind = Kind::EditClanName,
                    .request = [=] { return RequestToEditClanName(OwnClanId(), newName); },
                    .apply = InOwnClan([=](Clan& clan, const JsonNode&) { clan.name = newName; })});
}

Run ClanActorService::ChangePolicy(ClanMemberAdditionPolicy policy) {
    return Perform({.kind = Kind::ChangeMemberAdditionPolicy,
                    .request = [=] { return RequestToChangeMemberAdditionPolicy(OwnClanId(), policy); },
                    .apply = InOwnClan([=](Clan& clan, const JsonNode&) { clan.policy = policy; })});
}

Run ClanActorService::ChangeClanCosmetic(const ClanAvatarAsset& avatar) {
    // The server gets the id alone, but the whole avatar is stored, so that its picture can be
    // shown without a load.
    return Perform({.kind = Kind::EditCosmetic,
                    .request = [=] { return RequestToChangeClanCosmetics(avatar.id); },
                    .apply = InOwnClan([=](Clan& clan, const JsonNode&) { clan.avatar = avatar; })});
}

Run ClanActorService::SubmitTag(const std::string& name) {
    // A temporary tag does the counting, so the length that selects the type and its price follows
    // the same UTF-16 rule as elsewhere.
    const int letterCount = ClanTag{.name = name}.LetterCount();
    const TagType* type = Clans().terms.TagTypeOf(letterCount);
    if (!type || !type->submitCost) return RefuseWith();
    const auto wear = [=](Clan& clan, const JsonNode& reply) {
        foundation::Events().Propagate(ClanRegisteredTagsAnalyticsEvent(Format("{}-LetterTag", letterCount)), nullptr);
        // The tag is built from the reply, which makes the server's version the one that is kept.
        clan.tag = CreateTag(reply);
    };
    return Perform({.kind = Kind::SubmitTag,
                    .price = type->submitCost,
                    .request = [name, typeId = type->id] { return RequestToSubmitTag(typeId, name); },
                    .apply = InOwnClan(wear),
                    .success = ClanOutcome::SubmitTagSucceed});
}

Run ClanActorService::ExtendTag() {
    const ClanTag* tag = Clans().GetClanTag();
    const auto extension = tag ? Clans().terms.ExtensionOf(*tag) : std::nullopt;
    // Without a tag there is no extension either, so this check also protects the uses of the tag
    // below.
    if (!extension || !extension->cost) return RefuseWith();
    // The new end is reckoned from the old one and not from now: with 5 days left, an extension of
    // 30 days leaves 35.
    const auto extend = [expiration = tag->expiration + extension->duration](Clan& clan, const JsonNode&) {
        // The state is read before the tag is replaced, because the event reports how the tag
        // stood before the extension.
        const std::string stateBefore(EnumName(Clans().GetTagState()));
        foundation::Events().Propagate(ClanTagRenewalAnalyticsEvent(stateBefore), nullptr);
        // Naming just three fields leaves reservationEnd empty in the new tag.
        if (clan.tag) clan.tag = ClanTag{clan.tag->id, clan.tag->name, expiration};
    };
    // The tag's id is copied, because the pointer may no longer be valid when the request is made
    // or answered.
    return Perform({.kind = Kind::ExtendTag,
                    .price = extension->cost,
                    .request = [tagId = tag->id, extension] { return RequestToExtendTag(tagId, extension->id); },
                    .apply = InOwnClan(extend),
                    .success = ClanOutcome::TagExtensionSucceed});
}

Run ClanActorService::RenewTag() {
    const ClanTag* tag = Clans().GetClanTag();
    const auto extension = tag ? Clans().terms.ExtensionOf(*tag) : std::nullopt;
    if (!extension) return RefuseWith();
    // Nothing is applied locally, so the tag in the state keeps its old dates until a load
    // replaces it.
    return Perform({.kind = Kind::RenewTag,
                    .request = [tagId = tag->id, extension] { return RequestToRenewTag(tagId, extension->id); },
                    .success = ClanOutcome::TagRenewSucceed});
}

Run ClanActorService::RelinquishTag() {
    const ClanTag* tag = Clans().GetClanTag();
    if (!tag) return RefuseWith();
    // The id is read now and the tag removed after the server's consent, so a refusal leaves it in
    // place.
    return Perform({.kind = Kind::RelinquishTag,
                    .request = [tagId = tag->id] { return RequestToRelinquishTag(tagId); },
                    .apply = InOwnClan([](Clan& clan, const JsonNode&) { clan.tag.reset(); }),
                    .success = ClanOutcome::TagRelinquishSucceed});
}

ClanActorService& Actors() {
    return foundation::ServiceLocator::Find<ClanActorService>();
}

}  // namespace dezaz::social::clans
