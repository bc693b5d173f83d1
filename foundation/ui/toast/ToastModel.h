#pragma once

#include <string>

namespace dezaz::foundation {

enum class TriggerPlace { Default, MetaLoaded, Instantly };
enum class ToastPosition { Top, Down };

struct ToastModel {
    std::string text;
    // Seconds from the start of the fade-in to the start of the fade-out.
    float duration = 0;
    TriggerPlace triggerPlace = TriggerPlace::Default;
    ToastPosition toastPosition = ToastPosition::Top;
};

}  // namespace dezaz::foundation
