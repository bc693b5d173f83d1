#pragma once

#include "engine/async/Task.h"
#include "engine/templates/Template.h"
#include "engine/tween/Tween.h"
#include "foundation/ui/BasePopup.h"
#include "meta/supporters/server/SupporterRequests.h"

namespace dezaz {
class TextInput;
class Label;
class ScrollView;
class Toggle;
}  // namespace dezaz

namespace dezaz::data {
class FixedCustomRTLInputField;
}

namespace dezaz::meta {

class SubmitSupporterPreview;

// Where one unused banner is written. Every way out but giving up keeps what was typed.
class SubmitSupporterPanel final : public foundation::BasePopup {
public:
    enum class Origin { Purchase, Draft };

    static void Present(SharedBanner unused, Origin origin);
    void Back() override { SaveDraft(); }
    void SaveDraft();
    void Submit();
    void ShowWrongId(data::FixedCustomRTLInputField& field);

private:
    REFLECTED(SubmitSupporterPanel)

    using Field = Ref<data::FixedCustomRTLInputField>;

    void CreateRelationToggles();
    void SetDraftData();
    SubmitSupporterDto ReadForm();
    // Null when an id is wrong; its field then says so. Without the own profile the banner has no supporter.
    Task<SharedBanner> Compose(SubmitSupporterDto form);
    // One step at a time, under the overlay.
    Task<> Run(Task<> (SubmitSupporterPanel::*step)());
    Task<> OpenPreview();
    Task<> StoreDraft();
    Task<> SendSubmission();
    Task<> GiveUp();
    void SendEvents(const SubmitSupporterDto& form);
    void Finish();
    void Continue();
    void AskToGiveUp();

    Ref<TextInput> mottoInputField;
    Ref<Label> mottoHint;
    Field replySupporterInputField, mentionedUserIdInputField, telegramInputField, instagramInputField,
        rubikaInputField;
    Ref<SceneObject> relationIconContainer;
    Template relationToggleTemplate;
    Ref<ScrollView> scrollRect;
    float autoScrollDuration = 0.3f;

    SharedBanner unused_;
    Origin origin_ = Origin::Purchase;
    std::vector<std::pair<std::string, Ref<Toggle>>> relations_;
    Ref<SubmitSupporterPreview> preview_;
    Tween scrollTween_;
    bool isBusy_ = false;
    bool isFinished_ = false;
};

// The written banner as others will see it.
class SubmitSupporterPreview final : public foundation::BasePopup {
public:
    void Setup(SubmitSupporterPanel& panel, SharedBanner banner);

private:
    REFLECTED(SubmitSupporterPreview)

    void Submit();
    void SaveDraft();

    Ref<SceneObject> supportBannerViewPlacement;
    Ref<SubmitSupporterPanel> panel_;
};

}  // namespace dezaz::meta
