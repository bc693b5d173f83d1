#pragma once

#include <string>

#include "foundation/locator/Service.h"

namespace dezaz {
class SceneObject;
}

namespace dezaz::meta {

// The season pass's share of the splash and of the home page.
class SeasonPassMenuService : public foundation::Service {
public:
    // For the SeasonPassCurrencyMetaUpdater, which keeps what a match has added until the home page can show it.
    virtual void CreateCurrencyMetaUpdater() = 0;
    // The introduction and the end notice then wait for the main menu to be announced.
    virtual void CreateNoticePresenters() = 0;
    virtual void SetupIndicator(SceneObject& parent) = 0;
    // Adds what a match has earned.
    virtual void Progress(int score) = 0;
    // Of the season's currency, for the result of a match.
    virtual std::string CurrencyImageUrl() const { return {}; }
};

}  // namespace dezaz::meta
