/*
 * Fills a row with one picture for each of a player's highest achievements. Show needs both the
 * owned and the full list; if one is missing or nothing was achieved, the notice appears instead.
 * Pictures load separately, and each fades in by its place in the row.
 */
#include "meta/profile/AchievementsRow.h"

#include "data/assets/images/ImageLoadManager.h"
#include "engine/base/Bind.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/achievements/AchievementModels.h"

namespace dezaz::meta {

REFLECT(AchievementsRow, AchivementParent, emptyNotice, singleAchivementPrefab)

void AchievementsRow::Show(const OwnedAchievements& owned, const AllAchievements& all) {
    constexpr float secondsBetween = 0.5f, fadeSeconds = 1;
    const auto highest = owned && all ? owned->GetHighestAchievements(*all) : std::vector<AchievementDataModel>();
    emptyNotice->SetActive(highest.empty());
    float delay = 0;
    for (const auto& achievement : highest) {
        Image* picture = Instantiate(singleAchivementPrefab, AchivementParent)->Find("picture")->GetComponent<Image>();
        // Grows before use, so the first three pictures wait 0.5, 1 and 1.5 s. The callback copies
        // the value, as the loop has moved on when a picture arrives.
        delay += secondsBetween;
        const auto show = [=](const Texture& texture) {
            picture->SetSprite(Sprite(texture));
            Tweens::Fade(*picture, 1, fadeSeconds).SetDelay(delay);
        };
        foundation::ServiceLocator::Find<data::ImageLoadManager>().SetImage(achievement.imageModel.compeleteLink,
                                                                            Bind(picture, show));
    }
}

}  // namespace dezaz::meta
