/*
 * Shows on a player's seat what a message tells about his role or side. Live messages first play
 * their sound or banner and mark the seat afterwards, while catch-up messages go straight to the
 * mark. Disclosures and RevealRoleResponse also store the role in the model. RevealRoleResponse
 * has no banner, so it is handled the same way in both cases.
 */
#include "match/roles/reveals/RoleRevealsPresenter.h"

#include "match/bootstrap/GameStateAttributes.h"
#include "match/link/contract/LastMoveResponses.h"
#include "match/link/contract/RoleResponses.h"
#include "match/link/contract/VoteResponses.h"
#include "match/phases/PhaseAnnouncerViewManager.h"
#include "match/roles/RoleMarks.h"

namespace dezaz::match {
namespace {

constexpr float wizardBannerSeconds = 5;

// A role that is not listed here is disclosed without a sound of its own.
constexpr std::pair<RoleType, SoundTypeAssetUniqueIdentifier> disclosureSounds[] = {
    {RoleType::Dravok, SoundTypeAssetUniqueIdentifier::RoleRevealDravokSoundAsset},
    {RoleType::Negotiator, SoundTypeAssetUniqueIdentifier::RoleRevealNegotiatorSoundAsset},
    {RoleType::Trickster, SoundTypeAssetUniqueIdentifier::RoleRevealMatadorSoundAsset},
    {RoleType::Priest, SoundTypeAssetUniqueIdentifier::RoleRevealPriestSoundAsset},
    {RoleType::Citizen, SoundTypeAssetUniqueIdentifier::RoleRevealCitySoundAsset},
    {RoleType::Professional, SoundTypeAssetUniqueIdentifier::RoleRevealProfessionalSoundAsset},
    {RoleType::Martyr, SoundTypeAssetUniqueIdentifier::RoleRevealQuillardSoundAsset},
};

}  // namespace

// Each catch-up handler must leave the seat as its live counterpart does at its end, so a change
// to one belongs in the other too.
void RoleRevealsPresenter::Listen(Handlers& handlers) {
    using Martyr = MartyrInquiryResultResponse;
    using Wizard = RevealWizardAnnouncementResponse;
    using Disclosure = IdentityDisclosureAnnouncementResponse;
    handlers.Live<Martyr>([this](const Martyr& found) { AnnounceDezaz(found.playerId); })
        .CatchUp<Martyr>([this](const Martyr& found) { RevealPlayerAsDezaz(scene, found.playerId); })
        .Live<Wizard>([this](const Wizard& wizard) { AnnounceWizard(wizard.playerId); })
        .CatchUp<Wizard>([this](const Wizard& wizard) { RevealPlayerRole(scene, {wizard.playerId, RoleType::Wizard}); })
        .Live<Disclosure>([this](const Disclosure& card) { AnnounceIdentityDisclosure(card.RevealedPlayer); })
        .CatchUp<Disclosure>([this](const Disclosure& card) {
            CacheRevealedRole(card.RevealedPlayer);
            ShowDisclosedRole(card.RevealedPlayer);
        })
        .Both<RevealRoleResponse>([this](const RevealRoleResponse& reveal) {
            CacheRevealedRole(reveal.PlayerRoleDto);
            RevealPlayerRole(scene, reveal.PlayerRoleDto);
        });
}

// The sound and the banner come one after the other, and the seat is marked last, so it does not
// give the result away early.
Task<> RoleRevealsPresenter::AnnounceDezaz(int playerId) {
    co_await Play(Sound::QuillardRevealDezazRoleSoundAsset);
    co_await Announcer().AnnouncePlayersSideReveal(playerId, Banner::MartyrRevealedDezazAnnouncement);
    RevealPlayerAsDezaz(scene, playerId);
}

// The message brings only a player id; the role follows from the kind of message.
Task<> RoleRevealsPresenter::AnnounceWizard(int playerId) {
    const std::string title = Format("شماره {0} جادوگر بود", SeatNumber(playerId));
    co_await Announcer().PresentPhaseAnnouncerAsyncWithCustomTitle(wizardBannerSeconds, title);
    RevealPlayerRole(scene, {playerId, RoleType::Wizard});
}

Task<> RoleRevealsPresenter::AnnounceIdentityDisclosure(PlayerRoleDto player) {
    // Stored before the banner, so the model knows the role while the seat still hides it.
    CacheRevealedRole(player);
    Header().SetTitle(Format(" افشای هویت بازیکن شماره {0} ", SeatNumber(player.PlayerId)));
    for (const auto& [role, sound] : disclosureSounds) {
        // Not awaited, so the sound runs along with the banner.
        if (role == player.Role) Play(sound);
    }
    co_await Announcer().AnnouncePlayersRoleReveal(player.PlayerId, Banner::IdentityDisclosureAnnouncement);
    ShowDisclosedRole(player);
}

// Shared by the live and catch-up paths. A role outside the city loses its cosmetic before the
// role is revealed on the seat.
void RoleRevealsPresenter::ShowDisclosedRole(PlayerRoleDto player) {
    if (!IsOfTheCity(player.Role)) TakeOffRoleCosmetic(scene, player.PlayerId);
    RevealPlayerRole(scene, player);
}

void RoleRevealsPresenter::CacheRevealedRole(PlayerRoleDto player) {
    // Keyed by player, so a later reveal of the same player replaces the earlier role.
    Model().Edit<RevealedRolesAttribute>().RevealedRoles[player.PlayerId] = player.Role;
}

}  // namespace dezaz::match
