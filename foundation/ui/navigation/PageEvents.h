#pragma once

#include "foundation/app/GameEvent.h"
#include "foundation/ui/navigation/GamePages.h"
#include "foundation/ui/navigation/SectionType.h"

namespace dezaz::foundation {

// Moves the strip and leaves the bar's selection as it is.
struct ChangePageEvent final : GameEvent {
    explicit ChangePageEvent(int targetIndex) : targetIndex(targetIndex) {}
    explicit ChangePageEvent(GamePages page) : targetIndex(static_cast<int>(page)) {}
    int targetIndex;
};

// These move the strip and the bar.
struct ReturnToHomeEvent final : GameEvent {};
struct GoToHomeEvent final : GameEvent {};
struct GoToLeaderboardEvent final : GameEvent {};
struct GoToShopEvent final : GameEvent {
    explicit GoToShopEvent(Section targetSection = {}) : targetSection(std::move(targetSection)) {}
    Section targetSection;
};

// Not for the navigation, which ignores it.
struct GoToSocialEvent final : GameEvent {};

// The bar has selected a page.
struct PageChangedEvent final : GameEvent {
    explicit PageChangedEvent(GamePages page) : page(page) {}
    GamePages page;
};

// The strip has a new current page, and starts to move there.
struct PageWasChangedEvent final : GameEvent {};

}  // namespace dezaz::foundation
