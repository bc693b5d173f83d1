/*
 * Supplies the tour's steps, from a resource if that has any and otherwise from the built-in list.
 * Validate goes through the loaded list and its messages are logged, but nothing is corrected or
 * dropped: a step with a mistake stays in. GetSteps then leaves out the disabled ones and keeps
 * the order of the rest, which is the order of the tour.
 */
#include "rooms/tutorial/RoomTutorialStepsConfig.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <set>

#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"
#include "rooms/tutorial/RoomTutorialTargetKeys.h"

namespace dezaz::rooms {

REFLECT(RoomTutorialStep, As(Enabled, "enabled"), As(Id, "id"), As(Context, "context"), As(TargetKey, "targetKey"),
        As(Title, "title"), As(Body, "body"), As(PreferredPlacement, "preferredPlacement"),
        As(TooltipAlignment, "tooltipAlignment"), As(AdvanceMode, "advanceMode"), As(Skippable, "skippable"),
        As(RequiresTarget, "requiresTarget"), As(ShowSpotlight, "showSpotlight"),
        As(AllowTargetInteraction, "allowTargetInteraction"), As(TooltipVariant, "tooltipVariant"),
        As(ShowDelaySeconds, "showDelaySeconds"))
REFLECT(RoomTutorialStepsConfig, version, tutorialEnabled, steps)

RoomTutorialStepsConfig RoomTutorialStepsConfig::LoadOrDefault() {
    const auto authored = Resources::Load<RoomTutorialStepsConfig>(ResourceName);
    // A resource without steps is passed over as a whole, so its version and tutorialEnabled do
    // not count either.
    if (!authored || authored->steps.empty()) return BuiltIn();
    for (const std::string& mistake : authored->Validate()) Log::Warning("[RoomTutorial] {}", mistake);
    return *authored;
}

std::vector<RoomTutorialStep> RoomTutorialStepsConfig::GetSteps() const {
    std::vector<RoomTutorialStep> enabled;
    // A tour that is switched off is simply an empty list.
    if (tutorialEnabled) std::ranges::copy_if(steps, std::back_inserter(enabled), &RoomTutorialStep::Enabled);
    return enabled;
}

std::vector<std::string> RoomTutorialStepsConfig::Validate() const {
    std::vector<std::string> mistakes;
    std::set<RoomTutorialStepId> seen;
    for (size_t index = 0; index < steps.size(); ++index) {
        const RoomTutorialStep& step = steps[index];
        const auto report = [&](bool isWrong, const std::string& what) {
            if (isWrong) mistakes.push_back(Format("Step {} ({}): {}", index, EnumName(step.Id), what));
        };
        const bool hasKey = !IsBlank(step.TargetKey);
        report(step.Id == RoomTutorialStepId::None, "id is None, progress cannot be saved for it.");
        // The insertion fails for an id already seen, so three steps with one id give two
        // messages.
        report(!seen.insert(step.Id).second, "duplicate id, only the first one will ever run.");
        report(step.Context == RoomTutorialContext::None, "context is None, the step will never match a screen.");
        // A step that needs no target may leave its key empty; a key that is given is checked
        // below in either case.
        report(!hasKey && step.RequiresTarget, "target key is empty.");
        report(hasKey && std::ranges::count(RoomTutorialTargetKeys::all, step.TargetKey) == 0,
               Format("target key '{}' is not declared in RoomTutorialTargetKeys.", step.TargetKey));
        report(IsBlank(step.Title), "title is empty.");
        report(IsBlank(step.Body), "body is empty.");
    }
    return mistakes;
}

}  // namespace dezaz::rooms
