/*
 * Shows a group's progress as a number, a fill colour and a bar that moves to its new length in
 * 0.8 seconds.
 */
#include "social/groups/widgets/GroupLevelBar.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "engine/ui/widgets/WidgetTweens.h"
#include "social/groups/api/GroupLevels.h"

namespace dezaz::social {

REFLECT(GroupLevelBar, Base(Component), groupLevel, xpBar, fill)

void GroupLevelBar::Show(const GroupProgress& progress) {
    constexpr float fillSeconds = 0.8f;
    groupLevel->SetText(PersianNumber(progress.level));
    fill->SetSkin(progress.isAtTop ? "blueBarFill" : "greenBarFill");
    // Stops an earlier call's tween first, or two would pull the bar to different ends.
    Tweens::KillAll(xpBar.Get());
    Tweens::Fill(*xpBar, progress.fill, fillSeconds).SetEase(Ease::Linear);
}

}  // namespace dezaz::social
