#pragma once

#include <vector>

#include "engine/base/Ref.h"
#include "foundation/locator/Service.h"
#include "foundation/ui/toast/ToastModel.h"

namespace dezaz::foundation {

class ToastsParent;

// Shows short messages above everything else. They take no touches and survive scene changes.
class ToastController final : public Object, public Service {
public:
    ToastController();

    // Only a toast for TriggerPlace::Instantly is shown.
    void FireToast(std::string text, float duration, TriggerPlace triggerPlace);
    // Makes a parent of its own, for when the root has none to give.
    void SetToastParent();

private:
    Ref<ToastsParent> toastParentObject_;
    std::vector<ToastModel> metaLoadedQueue_;
};

inline constexpr char operationFailedText[] = "خطا در انجام عملیات";
inline constexpr char comingSoonText[] = "این قابلیت به زودی اضافه میشود";

// At once, through the controller in the service locator.
void Toast(std::string text, float duration = 3);

}  // namespace dezaz::foundation
