/*
 * Scrolls names that are too long to stand still. OnStart measures and aligns the text once, and
 * Scroll then repeats its round: out to the left, in again from the right, and a pause at the
 * resting place.
 */
#include "data/assets/widgets/PlayerNameAutoScroll.h"

#include "engine/base/Utf8.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/Screen.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {
namespace {

// Counted in UTF-16 units: a name of 9 stays centred, one of 10 scrolls.
constexpr size_t longestStillName = 9;

// The first Latin letter or character of the Arabic block decides; others, such as spaces and the
// digits 0 to 9, are skipped. A name with neither goes left.
TextAlign SideOfFirstLetter(std::string_view name) {
    for (const char32_t point : DecodeUtf8(name)) {
        if ((point >= U'A' && point <= U'Z') || (point >= U'a' && point <= U'z')) break;
        if (point >= U'\u0600' && point <= U'\u06FF') return TextAlign::Right;
    }
    return TextAlign::Left;
}

}  // namespace

REFLECT(PlayerNameAutoScroll, Base(Component), mainText, waitTime, Speed, textPosBegin, boundaryTextEnd)

void PlayerNameAutoScroll::OnStart() {
    mainText->SetWrap(false);
    mainText->SetOverflow(TextOverflow::Visible);
    osLooping = Utf16Length(mainText->Text()) > longestStillName;
    mainText->SetAlign(osLooping ? SideOfFirstLetter(mainText->Text()) : TextAlign::Center);
    // Until now osLooping was false, so an earlier call could not have started the routine.
    OnEnabled();
}

// Hiding ends the routine, perhaps with the name out of sight.
void PlayerNameAutoScroll::OnEnabled() {
    if (osLooping && !scrolling_.IsRunning()) scrolling_ = StartRoutine(Scroll());
}

Routine PlayerNameAutoScroll::Scroll() {
    while (osLooping) {
        co_await SlideLeft(0, boundaryTextEnd);
        co_await SlideLeft(textPosBegin, 0);
        co_await Seconds(waitTime);
    }
}

Routine PlayerNameAutoScroll::SlideLeft(float from, float to) {
    // With a design height of 1000 and a Speed of 0.75, the name moves 75 units a second.
    for (float x = from; x > to; x -= Speed * Screen::designSize.y / 10 * Time::Delta()) {
        GetTransform().SetLocalPosition({x, 0});
        co_await NextFrame();
    }
    // The last step may overshoot, so the end is set exactly.
    GetTransform().SetLocalPosition({to, 0});
}

}  // namespace dezaz::data
