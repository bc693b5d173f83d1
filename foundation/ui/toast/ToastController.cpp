/*
 * Takes requests for toasts and passes those to be shown at once to a ToastsParent, which puts
 * them on screen. An installer registers the controller as a service, and Toast finds it there.
 * The parent comes from the application root, or from SetToastParent.
 */
#include "foundation/ui/toast/ToastController.h"

#include "engine/base/Log.h"
#include "engine/templates/Instantiate.h"
#include "foundation/app/ApplicationManager.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/ui/toast/ToastsParent.h"

namespace dezaz::foundation {
namespace {

struct ToastController_ServiceInstaller final : AbstractSingleServiceInstaller {
    void Install() override {
        ServiceLocator::Register(std::make_shared<ToastController>());
        Log::Info("Toast Service Installer");
    }
};

}  // namespace

REGISTER_INSTALLER(ToastController_ServiceInstaller)

ToastController::ToastController() {
    // The root may be absent, and then the reference stays null until SetToastParent is called.
    if (const auto* root = ServiceLocator::TryFind<ApplicationManager>()) {
        toastParentObject_ = root->GetToastsParent();
    } else {
        Log::Error("[ToastController] There is no application root to take the toasts' parent from");
    }
}

void ToastController::FireToast(std::string text, float duration, TriggerPlace triggerPlace) {
    ToastModel model{std::move(text), duration, triggerPlace};
    if (triggerPlace == TriggerPlace::MetaLoaded) metaLoadedQueue_.push_back(std::move(model));
    if (triggerPlace != TriggerPlace::Instantly) return;
    // The reference also turns null when the parent has been destroyed.
    if (!toastParentObject_) return Log::Error("[ToastController] A toast has no parent to be shown in");
    toastParentObject_->Show(model);
}

void ToastController::SetToastParent() {
    toastParentObject_ = Instantiate<ToastsParent>(Template::Find("ToastParent"));
    // Otherwise the parent would go with the scene that was loaded when it was made.
    toastParentObject_->GetObject().KeepAcrossScenes();
    toastParentObject_->Setup();
}

void Toast(std::string text, float duration) {
    ServiceLocator::Find<ToastController>().FireToast(std::move(text), duration, TriggerPlace::Instantly);
}

}  // namespace dezaz::foundation
