/*
 * Turns a figure's JSON description into shared, read-only SkeletonData. Load reads a named file
 * and remembers the result for as long as someone holds it; Build takes the text and pictures from
 * its caller and remembers nothing. Both end in ReadSkeleton, which adds the bones and then the
 * parts through AddJoint, turning names into indices, and last checks the animations against the
 * joints. The first failure is passed up as a Result, so no half-built figure gets out.
 */
#include "engine/graphics/animation/SkeletonData.h"

#include <map>

#include "engine/base/Files.h"
#include "engine/base/Global.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

struct JointDescription {
    // A bone names what it hangs on in parent, a part in bone; when both are given, bone wins.
    std::string name, parent, bone, sprite;
    float x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1, alpha = 1, width = 0, height = 0;
    Color color;
};

struct SkeletonDescription {
    std::vector<float> size;
    std::vector<JointDescription> bones, parts;
    std::vector<Clip> animations;
};

REFLECT(JointDescription, Required(name), parent, bone, sprite, x, y, rotation, scaleX, scaleY, alpha, width, height,
        color)
REFLECT(SkeletonDescription, size, bones, Required(parts), animations)

namespace {

using SpritesByName = std::map<std::string, Sprite>;

struct LoadedSkeletons {
    // Weak, so that this table does not keep a figure alive once its last user lets go.
    std::map<std::string, std::weak_ptr<const SkeletonData>> byName;
};

Result<SpritesByName> ReadSkeletonAtlas(std::string_view text, const std::vector<Texture>& textures) {
    const Result<JsonNode> pages = IsBlank(text) ? JsonNode() : JsonNode::Parse(text);
    if (!pages) return pages.GetFailure();
    SpritesByName sprites;
    for (const Texture& texture : textures) {
        // The whole texture goes in under its own name before its areas, so a single picture needs
        // no atlas entry. An area or later texture of the same name replaces it.
        sprites[texture.Name()] = Sprite(texture);
        for (const auto& [name, area] : (*pages)[texture.Name()].Members()) {
            // Each number is held between 0 and 65536, so -5 becomes 0.
            const auto number = [&area](size_t index) { return std::clamp(area[index].AsInt(), 0, 1 << 16); };
            sprites[name] = Sprite(texture, {number(0), number(1), number(2), number(3)});
        }
    }
    return sprites;
}

Result<> AddJoint(SkeletonData& data, const JointDescription& given, const SpritesByName& sprites) {
    // Bones and parts share one list, so a part may not take a bone's name either.
    if (data.FindJoint(given.name) >= 0) return Failure{Format("the name {} is used twice", given.name)};
    const std::string& parent = given.bone.empty() ? given.parent : given.bone;
    SkeletonJoint joint{given.name,
                        data.FindJoint(parent),
                        {{given.x, given.y, given.rotation, given.scaleX, given.scaleY, given.alpha}}};
    // Only joints added earlier can be found, so a joint that hangs on itself or on a later one is
    // refused here. This also rules out cycles.
    if (!parent.empty() && joint.parent < 0)
        return Failure{Format("{} hangs on the unknown bone {}", given.name, parent)};

    const auto own = sprites.find(given.sprite);
    // The figure's own pictures come before those that Sprite::Find knows.
    joint.sprite = own != sprites.end() ? own->second : Sprite::Find(given.sprite);
    if (!given.sprite.empty() && !joint.sprite) return Failure{Format("there is no sprite {}", given.sprite)};
    // A size counts only when both sides are positive; a width of 50 without a height gives the
    // sprite's own size.
    joint.size = given.width > 0 && given.height > 0 ? Vec2{given.width, given.height} : joint.sprite.Size();
    joint.color = given.color;
    data.joints.push_back(std::move(joint));
    return {};
}

Result<SkeletonDataAsset> ReadSkeleton(std::string_view name, std::string_view text, const SpritesByName& sprites) {
    Result<SkeletonDescription> given = FromJsonText<SkeletonDescription>(text);
    if (!given) return given.GetFailure();
    // Missing numbers become 0 and further ones are dropped: [200] is read as 200 by 0, which
    // turns fitting off in SkeletonGraphic.
    given->size.resize(2);
    SkeletonData data{std::string(name), {given->size[0], given->size[1]}, {}, std::move(given->animations)};
    // Bones first, so that a part can hang on any of them. The order within each list is kept, and
    // parts are drawn in it.
    for (const auto* joints : {&given->bones, &given->parts}) {
        for (const JointDescription& joint : *joints) {
            if (const Result<> added = AddJoint(data, joint, sprites); !added) return added.GetFailure();
        }
    }
    // SkeletonGraphic::Pose uses the index of a track's target unchecked, so an unknown target
    // must not get past this point.
    for (const Clip& animation : data.animations) {
        for (const ClipTrack& track : animation.tracks) {
            if (data.FindJoint(track.target) < 0)
                return Failure{Format("{} moves the unknown {}", animation.name, track.target)};
        }
    }
    return std::make_shared<const SkeletonData>(std::move(data));
}

}  // namespace

Result<SkeletonDataAsset> SkeletonData::Load(std::string_view name) {
    // A name asked for the first time gets an empty entry here, whose lock gives null. The
    // reference stays valid while the map grows.
    auto& known = Global<LoadedSkeletons>().byName[std::string(name)];
    if (SkeletonDataAsset data = known.lock()) return data;
    auto text = ReadFile(Format("{}/skeletons/{}.json", AssetsFolder(), name));
    if (!text) text = ReadFile(Format("{}/resources/skeletons/{}.json", AssetsFolder(), name));
    if (!text) return Failure{Format("there is no skeleton {}", name)};
    Result<SkeletonDataAsset> data = ReadSkeleton(name, *text, {});
    // A failure is not remembered, so the next call reads the files again.
    if (data) known = *data;
    return data;
}

Result<SkeletonDataAsset> SkeletonData::Build(std::string_view skeletonText, std::string_view atlasText,
                                              const std::vector<Texture>& textures) {
    const Result<SpritesByName> sprites = ReadSkeletonAtlas(atlasText, textures);
    if (!sprites) return sprites.GetFailure();
    return ReadSkeleton({}, skeletonText, *sprites);
}

int SkeletonData::FindJoint(std::string_view jointName) const {
    for (size_t index = 0; index < joints.size(); ++index) {
        if (joints[index].name == jointName) return static_cast<int>(index);
    }
    return -1;
}

const Clip* SkeletonData::FindAnimation(std::string_view animationName) const {
    for (const Clip& animation : animations) {
        if (animation.name == animationName) return &animation;
    }
    return nullptr;
}

}  // namespace dezaz
