#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "foundation/app/EventManager.h"

namespace dezaz {
class Badge;
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta::season {

// The season on the home page. When the menu has loaded it has the season introduced, and takes in the last match's
// points.
class SeasonPassIndicator final : public Component, public foundation::EventListener {
public:
    // Only while a season runs.
    static void TryCreate(SceneObject& parent);

    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    REFLECTED(SeasonPassIndicator)

    void ShowUnclaimedRewards();
    void OpenSeasonPassMainPage();
    void ReleaseCoin();
    void Pulse();

    Ref<Label> title;
    Ref<Image> iconSprite;
    Ref<Badge> unclaimedTiers;
    Ref<SceneObject> spawnPoint;
    Template seasonPassProgressCurrency;
    float spawnNoiseRadius = 100;
    float moveToButtonDuration = 1;
};

}  // namespace dezaz::meta::season
