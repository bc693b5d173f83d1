/*
 * Separates choosing what to show from drawing it. A presenter packs its values into a typed
 * record, and a component that holds the widget references takes the record through Setup. The
 * records are plain values, so a presenter can fill one in its own Setup and hand it over later,
 * in Present.
 */
#pragma once

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

// The components that own the widgets of the attribute presenters, and the records that they are handed.
namespace dezaz::data {

template <class T>
class UserPresentationDTO {
public:
    // The default argument lets a presenter hold an empty record as a member until its first Setup
    // replaces it.
    explicit UserPresentationDTO(T data = {}) : data_(std::move(data)) {}

    const T& GetData() const { return data_; }

private:
    T data_;
};

// It stays an aggregate, so that a caller can write {name} and leave the sprite at its default.
struct TagPresentationData {
    const std::string& GetTagText() const { return tag; }
    const Sprite& GetSprite() const { return sprite; }

    std::string tag;
    Sprite sprite;  // None leaves the plate as the template has it.
};

using UserSpritePresentationDTO = UserPresentationDTO<Sprite>;
using UserTextPresentationDTO = UserPresentationDTO<std::string>;
using UserTagPresentationDTO = UserPresentationDTO<TagPresentationData>;

// The record type is the template parameter, so a presentation that is handed the wrong kind of
// record is refused at compile time.
template <class Dto>
class UserPresentation {
public:
    virtual ~UserPresentation() = default;
    virtual void Setup(const Dto& userPresentationDto) = 0;
};

class UserAvatarPresentation final : public Component, public UserPresentation<UserSpritePresentationDTO> {
    REFLECTED(UserAvatarPresentation)

public:
    void Setup(const UserSpritePresentationDTO& dto) override;

private:
    Ref<Image> avatarImage;
};

class UserCupPresentation final : public Component, public UserPresentation<UserTextPresentationDTO> {
    REFLECTED(UserCupPresentation)

public:
    void Setup(const UserTextPresentationDTO& dto) override;

private:
    Ref<Label> text;
};

class UserNamePresentation final : public Component, public UserPresentation<UserTextPresentationDTO> {
    REFLECTED(UserNamePresentation)

public:
    void Setup(const UserTextPresentationDTO& dto) override;

private:
    Ref<Label> nameText;
};

// Keeps the plate that its template gives it.
class UserPlatePresentation final : public Component, public UserPresentation<UserSpritePresentationDTO> {
    REFLECTED(UserPlatePresentation)

public:
    void Setup(const UserSpritePresentationDTO&) override {}

private:
    Ref<Image> plateImage;
};

// The top is not part of the record, so redrawing a whole tag takes both calls: Setup for the text
// and plate, SetTopAsset for the top.
class UserTagPresentation final : public Component, public UserPresentation<UserTagPresentationDTO> {
    REFLECTED(UserTagPresentation)

public:
    void Setup(const UserTagPresentationDTO& dto) override;
    // No sprite takes the top away.
    void SetTopAsset(const Sprite& sprite);

private:
    Ref<Image> plateImage;
    Ref<Label> tagNameText;
    Ref<Image> topAssetImage;
};

}  // namespace dezaz::data
