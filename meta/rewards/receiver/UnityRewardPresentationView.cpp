/*
 * Carries out the steps of a presentation on the overlay: it builds the items, brings one to the
 * centre, sends it off and settles the header section lifted for it. OpenOverlay has to come
 * first, as the later steps use root_. A RewardInstanceId is an index into both the entries and
 * views_, so the views are added in entry order and their slots stay. Animations that must finish
 * before the next step are awaited.
 */
#include "meta/rewards/receiver/UnityRewardPresentationView.h"

#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/templates/Instantiate.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/menu/MetaHUDController.h"
#include "meta/rewards/receiver/RewardReceiverServiceConfig.h"
#include "meta/rewards/receiver/RewardVisuals.h"
#include "meta/rewards/receiver/UnityRewardItemView.h"
#include "meta/rewards/receiver/UnityRewardPresentationRootView.h"

namespace dezaz::meta::rewards {

namespace {

// A hidden header counts as none, so callers need a single null check.
MetaHUDController* ShownHeader() {
    auto* hud = foundation::ServiceLocator::TryFind<MetaHUDController>();
    return hud && hud->IsActive() ? hud : nullptr;
}

SceneObject& SectionOf(const MetaHUDController& hud, const RewardItem& reward) {
    const std::string currency =
        std::holds_alternative<CurrencyRewardItem>(reward) ? ToLower(IdentifierOf(reward)) : "";
    // Rewards that are no currency have an empty name here and, like currencies other than coin
    // and gem, go to the player info.
    return currency == "coin" ? hud.CoinSection() : currency == "gem" ? hud.GemSection() : hud.PlayerInfo();
}

}  // namespace

UnityRewardPresentationView::UnityRewardPresentationView(std::shared_ptr<RewardPresentationSession> session,
                                                         std::shared_ptr<const RewardReceiverServiceConfig> config)
    : session_(std::move(session)), config_(std::move(config)), animator_(config_->timings) {}

UnityRewardPresentationRootView& UnityRewardPresentationView::OpenOverlay() {
    root_ = &UnityRewardPresentationRootView::Open(config_->presentationRootPrefab);
    return *root_;
}

Task<> UnityRewardPresentationView::ShowIntroAsync() {
    const RewardPresentationEntries& entries = session_->Entries();
    std::vector<Task<data::ItemPresentationData>> visuals;
    // All pictures are requested before the first is awaited. Loads of 1 and 3 seconds thus take
    // about 3 together, not 4.
    for (const auto& entry : entries) visuals.push_back(GetVisualAsync(entry.Reward, config_->fallbackSprite));
    for (const auto& visual : visuals) co_await visual;
    // A cancel during the loading ends the intro here, before any item is built.
    session_->Playback().ThrowIfCancelled();

    for (RewardInstanceId id = 0; id < entries.size(); ++id) {
        const RewardItem& reward = entries[id].Reward;
        auto* view = Instantiate<UnityRewardItemView>(config_->PrefabOf(reward), root_->content);
        view->GetObject().SetName(Format("{}_{}", IdentifierOf(reward), id));
        view->Show(reward, visuals[id].Get());
        views_.push_back(view);
    }
    // Done after the loop, because the places depend on the full set of views.
    animator_.ArrangeAroundCenter(views_, root_->content->GetTransform().Size());
    co_await Play(animator_.Intro(*root_->canvasGroup, views_));
    root_->SetHintShown(true);
}

Task<> UnityRewardPresentationView::MoveToCenterAsync(RewardInstanceId id) {
    co_await Play(animator_.MoveToCenter(*views_[id]));
    LiftAndRevealSection(id);
}

void UnityRewardPresentationView::LiftAndRevealSection(RewardInstanceId id) {
    const MetaHUDController* hud = ShownHeader();
    if (!hud) return;
    SceneObject& section = SectionOf(*hud, session_->Entries()[id].Reward);
    // Remembered even if Lift returns false, since SettleAsync has to release the section for this
    // id too. Two coin rewards, for example, share one section.
    liftedSections_[id] = &section;
    // Started without being awaited, so the section appears while the item's own steps go on.
    if (sectionLifter_.Lift(section, *root_->overlayLiftHost))
        Play(animator_.RevealSection(section, sectionLifter_.BaseScaleOf(section)));
}

Task<> UnityRewardPresentationView::EmphasizeAsync(RewardInstanceId id) {
    return Play(animator_.Emphasize(*views_[id]));
}

// The result is true if the item flew to the header and false if it was hidden where it was.
Task<bool> UnityRewardPresentationView::DepartAsync(RewardInstanceId id) {
    const std::optional<Vec2> destination = DestinationOf(id);
    const Tween departure = destination ? animator_.FlyTo(*views_[id], *destination) : animator_.Hide(*views_[id]);
    co_await Play(departure);
    views_[id]->GetObject().Destroy();
    co_return destination.has_value();
}

// No shown header, no binding and an item name other than these three all give no destination.
std::optional<Vec2> UnityRewardPresentationView::DestinationOf(RewardInstanceId id) const {
    MetaHUDController* hud = ShownHeader();
    const std::string item = config_->HudItemOf(session_->Entries()[id].Destination);
    if (hud && item == "avatar") return hud->GetPlayerAvatarPosition();
    if (hud && (item == "coin" || item == "gem")) return hud->GetCoinOrGemPosition(item);
    return std::nullopt;
}

Task<> UnityRewardPresentationView::SettleAsync(RewardInstanceId id, bool hasArrived) {
    const bool isCurrency = std::holds_alternative<CurrencyRewardItem>(session_->Entries()[id].Reward);
    if (hasArrived) co_await Play(animator_.HoldSection(*root_->canvasGroup, isCurrency));
    const Ref<SceneObject> section = liftedSections_[id];
    // Nothing is left to do if no section was lifted for this id or if Release returns false;
    // otherwise the section is hidden and put back.
    if (!section || !sectionLifter_.Release(*section)) co_return;
    co_await Play(animator_.HideSection(*section, sectionLifter_.BaseScaleOf(*section)));
    // Tested again because the section may have gone while the animation ran.
    if (section) sectionLifter_.Restore(*section);
}

Task<> UnityRewardPresentationView::CleanupAsync() {
    // The sections go back before the outro, since the overlay that holds their lift host is
    // removed after it.
    sectionLifter_.RestoreAll();
    if (!root_) co_return;
    co_await animator_.Outro(*root_->canvasGroup);
    // The overlay may have been destroyed during the outro.
    if (root_) root_->Remove();
}

}  // namespace dezaz::meta::rewards
