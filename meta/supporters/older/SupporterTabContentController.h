#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "meta/supporters/older/SupporterRowData.h"

namespace dezaz {
class Label;
class LoadStateView;
}  // namespace dezaz

namespace dezaz::meta {

// The list of the supporters of the last days.
class SupporterTabContentController final : public Component {
public:
    void Setup(Action getSupporterDataAction);
    // They come one after another, in place of those before.
    void InstantiateSupporterRows(std::vector<SupporterRowData> rows);
    // Rows that are there stay.
    void ShowFailure();

private:
    REFLECTED(SupporterTabContentController)

    Routine AddRows(std::vector<SupporterRowData> rows);
    void OnThisPeriodClick() { Call(getSupporterDataAction_); }
    void ShowSupporterInformation() const;

    Ref<Label> contentHeader;
    Ref<LoadStateView> state;
    Ref<SceneObject> supporterRowParent;
    Template supporterRow;

    Action getSupporterDataAction_;
};

}  // namespace dezaz::meta
