/*
 * Fills a section's header, which may be handed another section at any time.
 */
#include "social/hub/tabs/SetupSocialPartComponent.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::social {

REFLECT(SetupSocialPartComponent, Base(Component), title, expandCollapseArrow, expandCollapseListBtn,
        refreshSocialButton)

void SetupSocialPartComponent::Setup(const SocialTabSection& section, Action onFold, Action onRefresh) {
    title->SetText(Format("{} ({})", section.name, PersianNumber(section.items.size())));
    // Swaps in the new name and compares the old one. The arrow turns over 0.4 seconds when the
    // same section folds, but jumps when the header now shows another.
    const bool isSameSection = std::exchange(shownSection_, section.name) == section.name;
    Tweens::KillAll(expandCollapseArrow.Get());
    Tweens::Rotate(*expandCollapseArrow, section.isOpen ? 0 : -90, isSameSection ? 0.4f : 0);
    expandCollapseListBtn->SetListener(this, std::move(onFold));
    // Must precede the next line, which moves onRefresh away.
    refreshSocialButton->SetActive(onRefresh != nullptr);
    refreshSocialButton->SetListener(this, std::move(onRefresh));
}

}  // namespace dezaz::social
