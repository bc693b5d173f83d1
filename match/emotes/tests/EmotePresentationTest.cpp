/*
 * Flies one skeleton emote and one still emote through their whole life on simulated time,
 * checking the state in mid-flight, on arrival and after the fade.
 */
#include "match/emotes/EmotePresentation.h"

#include "app/testing/ClientTest.h"
#include "data/items/EmotePresentationConfigRepository.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/animation/SkeletonGraphic.h"

namespace dezaz::match {
namespace {

using EmotePresentationTest = ClientTest;

TEST_F(EmotePresentationTest, FliesHitsOnArrivalAndGoesAway) {
    StartAsGuest();
    EXPECT_EQ(data::EmoteConfigs()->FindEmotePresentationConfig("anvil"), nullptr);
    const auto axe = data::EmoteConfigs()->FindEmotePresentationConfig("AXE");
    SceneObject& table = SceneObject::Create("table");
    int arrivals = 0;
    const Ref emote = EmotePresentation::Throw(*axe, table, {0, 0}, {300, 400}, [&] { ++arrivals; });
    const auto& figure = *emote->GetObject().GetComponent<SkeletonGraphic>();

    RunFor(axe->movingDurationInSeconds / 2);
    // Half the flight is the top of the swell; the tolerance allows for the frame not falling
    // exactly on it.
    EXPECT_NEAR(emote->GetTransform().Scale().x, 1.25f, 0.02f);
    EXPECT_GT(emote->GetTransform().Rotation(), 90);
    // The hit must not start before the arrival.
    EXPECT_EQ(figure.TrackTime(), 0);

    RunFor(axe->movingDurationInSeconds);
    EXPECT_EQ(emote->GetTransform().WorldPosition(), (Vec2{300, 400}));
    EXPECT_GT(figure.TrackTime(), 0);
    // The extra second covers the fade, after which the emote has left the table.
    RunFor(axe->remainOnPlayerDurationInSeconds + 1);
    EXPECT_EQ(Format("{} {}", arrivals, table.ChildCount()), "1 0");

    // This configuration keeps its default durations, so the end is awaited rather than timed. The
    // arrivals count on from 1.
    data::SpriteEmotePresentationConfig still;
    still.emoteSprite = axe->emoteIcon;
    EmotePresentation::Throw(still, table, {0, 0}, {300, 400}, [&] { ++arrivals; });
    EXPECT_EQ(table.GetComponentInChildren<Image>()->GetSprite(), axe->emoteIcon);
    EXPECT_TRUE(RunUntil([&] { return arrivals == 2 && table.ChildCount() == 0; }));
}

}  // namespace
}  // namespace dezaz::match
