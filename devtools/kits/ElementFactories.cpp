/*
 * Builds buttons, titles and currency counts in code from their configurations. The factories put
 * together scene objects with the shared helpers for pictures, rows and fitted text; the use cases
 * at the end stand in front of two of them and refuse empty labels. Missing sprites or fonts do
 * not stop the work: the helpers log a warning and go on with a grey picture or the default font.
 */
#include "devtools/kits/ElementFactories.h"

#include "engine/base/Log.h"
#include "engine/graphics/Effects.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/layout/LinearGroup.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::devtools {
namespace {

// Starts its routine whenever it is enabled. After half a second it repeats a cycle of three: the
// factor runs from 0 to 1 in the first second and rests for two.
struct LoopingShine final : ShineEffect {
    void OnEnabled() override { StartRoutine(Play()); }

    Routine Play() {
        co_await Seconds(0.5);
        while (true) {
            // The last sweep left the factor at 1, so it has to go back before the next one.
            SetFactor(0);
            Tweens::EffectFactor(*this, 1, 1);
            // The tween is not awaited, so this wait covers its one second as well as the pause of
            // two.
            co_await Seconds(1 + 2);
        }
    }
};

SceneObject& CreateElement(std::string name, SceneObject* parent, Vec2 size) {
    SceneObject& element = SceneObject::Create(std::move(name), parent);
    element.GetTransform().SetSize(size);
    return element;
}

// Returns the image even without a sprite, so that callers can go on to set its fit or slices.
Image& AddPicture(SceneObject& object, const Sprite& sprite, const std::string& warningWithoutSprite) {
    Image& image = object.AddComponent<Image>();
    image.SetSprite(sprite);
    if (sprite) return image;
    image.SetColor({0.5f, 0.5f, 0.5f, 1});
    Log::Warning("{}", warningWithoutSprite);
    return image;
}

SceneObject& AddContentContainer(SceneObject& element, float spacing, const Padding& padding, Align justify) {
    SceneObject& container = SceneObject::Create("ContentContainer", &element);
    // Anchored to opposite corners, the container follows the element's size; the padding alone
    // keeps its contents off the edges.
    container.GetTransform().SetAnchors({0, 0}, {1, 1});
    Row& row = container.AddComponent<Row>();
    row.SetLeftToRight(true);
    row.SetSpacing(spacing);
    row.SetPadding(padding);
    row.SetJustify(justify);
    row.SetAlign(Align::Stretch);
    return container;
}

// The text takes the largest size that fits.
Label& AddText(SceneObject& object, const std::string& text, const TextStyle* font, float minSize, float maxSize) {
    Label& label = object.AddComponent<Label>();
    if (!font) Log::Warning("No font is given for \"{}\". Using the default font.", text);
    label.SetStyle(font);
    label.SetText(text);
    label.SetColor(Color::White());
    // The largest size is the starting point and the minimum is the limit to which the text may
    // shrink.
    label.SetFontSize(maxSize);
    label.SetMinFontSize(minSize);
    // Lets the text take the room that the row has left beside an icon.
    object.AddComponent<LayoutElement>().SetFlexibleSize({1, 1});
    return label;
}

}  // namespace

SceneObject& UnityButtonFactory::CreateButton(const ButtonConfiguration& configuration, SceneObject* parent) {
    const Sprite& sprite = configuration.ButtonSprite;
    const Vec2 size = configuration.UseCustomSize ? configuration.Size : sprite ? sprite.Size() : Vec2{150, 50};
    SceneObject& button = CreateElement(configuration.Label + "Button", parent, size);
    AddPicture(button, sprite, "Button sprite not found at path. Using solid color and default/custom size.");
    button.AddComponent<Button>().SetInteractable(configuration.IsInteractable);

    SceneObject& content =
        AddContentContainer(button, 20, {.top = 10, .right = 15, .bottom = 10, .left = 30}, Align::Center);
    // The icon is created before the label because the row places its children in order, which
    // puts it on the left.
    if (configuration.HasCurrencyIcon) {
        // The 20 is the container's top and bottom padding of 10 each, so change them together. A
        // button 50 high gets an icon of 30 by 30.
        const float side = size.y - 20;
        AddPicture(CreateElement("CurrencyIcon", &content, {side, side}), configuration.CurrencyIconSprite,
                   "Currency icon sprite not found. Using fallback color.")
            .SetFit(ImageFit::Contain);
    }
    AddText(SceneObject::Create("Label", &content), configuration.Label, configuration.LabelFontAsset, 18, 72)
        .SetWrap(true);
    if (configuration.HasShineEffect) {
        button.AddComponent<LoopingShine>();
        Log::Info("The button \"{}\" shines.", configuration.Label);
    }
    return button;
}

SceneObject& UnityTitleFactory::CreateTitle(const TitleConfiguration& configuration, SceneObject* parent) {
    // In the order of TitleColor.
    constexpr Color colors[] = {Color::White(),    Color::Black(),           {1, 0, 0, 1}, {0, 1, 0, 1}, {0, 0, 1, 1},
                                {1, 0.647f, 0, 1}, {0.25f, 0.235f, 0.15f, 1}};
    SceneObject& title = CreateElement(configuration.label + "Title", parent, {300, 80});
    Label& label = AddText(title, configuration.label, configuration.LabelFontAsset, 24, 72);
    // Has to follow AddText, which makes the text white.
    label.SetColor(colors[static_cast<int>(configuration.TitleColor)]);
    label.SetMaterial(configuration.LabelFontMaterial.value_or(Material()));
    label.SetWrap(true);
    // A page title spans the top of its parent: the anchors give it the full width, the size delta
    // of 0 by 80 replaces the 300 by 80 from above, and it covers the strip from 40 to 120 below
    // the top edge. A popUp title keeps its 300 by 80.
    if (configuration.TitleType == TitleType::Page) {
        Transform& place = title.GetTransform();
        place.SetAnchors({0, 1}, {1, 1});
        place.SetPivot({0.5f, 1});
        place.SetSizeDelta({0, 80});
        place.SetAnchoredPosition({0, -40});
    }
    return title;
}

SceneObject& UnityCurrencyCountFactory::CreateCurrencyCount(const CurrencyCountConfiguration& configuration,
                                                            SceneObject* parent) {
    // In the order of CurrencyCountStyle.
    constexpr Vec2 sizes[] = {{200, 60}, {150, 40}, {250, 80}};
    // The icon sticks out by shares of the standard height, whatever the style.
    constexpr float iconOutsideHeightPadding = sizes[0].y * 0.5f,
                    iconOutsideWidthPadding = iconOutsideHeightPadding * 1.5f;
    SceneObject& count =
        CreateElement("CurrencyCount_" + configuration.Value, parent, sizes[static_cast<int>(configuration.Style)]);
    // A third of the sprite's height, but at most 20: a sprite 45 high gets borders of 15, one 90
    // high gets 20.
    const float border = std::min(configuration.BackgroundSprite.Size().y / 3, 20.f);
    AddPicture(count, configuration.BackgroundSprite,
               "No background sprite found for Currency Count. Using solid color fallback.")
        .SetSlices({border, border, border, border});
    SceneObject& content =
        AddContentContainer(count, 5, {.top = 5, .right = 10, .bottom = 5, .left = 10}, Align::Start);

    const Sprite& sprite = configuration.IconSprite;
    // The height is 60 + 30 = 90 in every style, and the width follows the sprite's proportions.
    // On a compact count, 40 high, the icon sticks out by 25 above and below; on a large one, 80
    // high, by 5.
    const float iconHeight = sizes[0].y + iconOutsideHeightPadding,
                aspect = sprite ? sprite.Size().x / sprite.Size().y : 1;
    SceneObject& icon = CreateElement("Icon", &content, {iconHeight * aspect, iconHeight});
    // Without this the row would place the icon like its other children and override the position
    // set below.
    icon.AddComponent<LayoutElement>().SetIgnoreLayout(true);
    icon.GetTransform().SetAnchors({0, 0.5f}, {0, 0.5f});
    icon.GetTransform().SetPivot({0, 0.5f});
    // Moves the icon 45 to the left of the count's edge. A square icon, 90 wide, then lies half
    // outside.
    icon.GetTransform().SetAnchoredPosition({-iconOutsideWidthPadding, 0});
    AddPicture(icon, sprite,
               Format("Icon sprite for type '{0}' not found. Using fallback color.", EnumName(configuration.Type)));

    Label& text = AddText(SceneObject::Create("Text", &content), configuration.Value, configuration.FontAsset, 10, 60);
    text.SetMaterial(configuration.FontMaterial.value_or(Material()));
    // The icon takes no room in the row, so this margin of 45 keeps the text clear of the half of
    // a square icon that lies inside.
    text.SetMargins({.left = iconOutsideWidthPadding});
    return count;
}

// The factory does not check the label itself, so the check belongs here. Callers must be ready
// for null, which is returned after the error is logged and before anything is created.
SceneObject* CreateButtonUseCase::Execute(const ButtonConfiguration& configuration, SceneObject* parent) {
    if (!configuration.Label.empty()) return &UnityButtonFactory::CreateButton(configuration, parent);
    Log::Error("Button label cannot be empty.");
    return nullptr;
}

// Follows the same contract as the button's use case: an empty label gives an error in the log and
// null.
SceneObject* CreateTitleUseCase::Execute(const TitleConfiguration& configuration, SceneObject* parent) {
    if (!configuration.label.empty()) return &UnityTitleFactory::CreateTitle(configuration, parent);
    Log::Error("Title label cannont be empty.");
    return nullptr;
}

}  // namespace dezaz::devtools
