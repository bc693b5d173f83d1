#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/clans/rules/Clan.h"

namespace dezaz {
class Label;
class TextInput;
class Toggle;
}  // namespace dezaz

namespace dezaz::social::clans {

class PagedListView;
class PurchaseButtonPresentation;

// Days, else hours, else minutes; never less than none.
std::string TagTimeLeftText(TimeSpan left);

// Typing a new tag of a chosen length.
class SubmitTagPresentation final : public Component {
public:
    void Setup();

private:
    REFLECTED(SubmitTagPresentation)

    void ShowChosenLength();
    static void RefreshVisualState(SceneObject& chosen);
    void ShowDashes();
    void SubmitTag();
    void OnClickInfo();

    Ref<Toggle> twoLetters, threeLetters;
    Ref<TextInput> tagInputField;
    Ref<Label> dashDisplay;
    Ref<PurchaseButtonPresentation> submitButton;
};

// Extends the clan's tag or, once it has run out, takes it back.
class ExtendTagPresentation final : public Component {
public:
    void Setup(const ClanTag& tag);

private:
    REFLECTED(ExtendTagPresentation)

    void ExtendTag();
    void OnClickInfo();

    Ref<Label> tagName, expirationTimeTitle, expirationTimeMessage, extenstionTime, extendText;
    Ref<PurchaseButtonPresentation> extendTagButton;
};

class ClanSearchTagPresenter final : public Component {
public:
    // Lists all released tags.
    void Setup();

private:
    REFLECTED(ClanSearchTagPresenter)

    void SearchTag();
    void OnQueryChanged(const std::string& text);
    void ShowMatchesOf(const std::string& query);
    void OnClickInfo();

    Ref<TextInput> tagQuery;
    Ref<PagedListView> releasedTags;
    // Of the search whose matches are listed; empty for all tags.
    std::string shownQuery_;
};

class ClanReleasedTagRowItemPresenter final : public Component {
public:
    void Setup(const ClanTag& tag);

private:
    REFLECTED(ClanReleasedTagRowItemPresenter)

    void Choose();

    Ref<Label> tagName;
    Ref<PurchaseButtonPresentation> submitTagButton;
    ClanTag tag_;
};

}  // namespace dezaz::social::clans
