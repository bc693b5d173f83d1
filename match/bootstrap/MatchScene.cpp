/*
 * Keeps a match's products in the order they were made, finds them by type and links presenters to
 * the registry. Adding a presenter stores it first and then lets it name its messages, so other
 * code can already find it while it listens. Calls for the server, voice and popups are passed on.
 */
#include "match/bootstrap/MatchScene.h"

#include "foundation/locator/ServiceLocator.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"
#include "match/link/PresenterRegistry.h"
#include "match/link/api/GameServer.h"
#include "server/support/Utility.h"

namespace dezaz::match {

MatchScene::MatchScene(ServerAuthoritativeGameInitializer& root) : root_(root), configs_("MatchViews") {}

// The latest first, so that each can still use those it was built on.
MatchScene::~MatchScene() {
    while (!products_.empty()) {
        // The product leaves the list before it is destroyed at the end of the round, so a lookup
        // from its destructor meets only older products.
        const Product last = std::move(products_.back());
        products_.pop_back();
    }
}

GameServer& MatchScene::Server() const {
    return foundation::ServiceLocator::Find<GameServer>();
}

int MatchScene::Me() const {
    return model_.Read<MyLogicalIdAttribute>().LogicalId;
}

realtime::VoiceChat* MatchScene::Voice() const {
    return root_.GetVoiceChat();
}

DateTime MatchScene::Now() {
    return server::Utility::GetDateTimeUtc();
}

SceneObject& MatchScene::PopupLayer() const {
    return root_.PopupLayer();
}

void MatchScene::FailMissing(const std::type_info& type) {
    Fail("Manager of type {0} not found.", ReadableName(type));
}

void MatchScene::Register(MatchPresenter& presenter) {
    Handlers handlers(&presenter);
    presenter.Listen(handlers);
    PresenterRegistry::Register(handlers);
}

void* MatchScene::FindProduct(std::type_index type) const {
    // The match is on the exact type given to Keep, so a product kept under an interface is not
    // found under its own class. Of two under one type, the earlier wins.
    const auto found = std::ranges::find(products_, type, &Product::type);
    return found == products_.end() ? nullptr : found->object.get();
}

}  // namespace dezaz::match
