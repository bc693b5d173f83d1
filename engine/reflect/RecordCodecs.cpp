/*
 * Reads, writes and copies reflected classes field by field, using the TypeInfo for the layout and
 * each field's codec for the value. Pointers build on this: they settle which class to create or
 * which asset to load, and pass a new object on to ReadRecord. Links between scene objects are
 * found by name in authored files and redirected when objects are copied. Authored files are held
 * to stricter rules than other JSON, and the Reading tells the two apart.
 */
#include "engine/reflect/RecordCodecs.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/reflect/ContainerCodecs.h"

namespace dezaz {
namespace {

// WriteTarget writes this member, CreateTarget reads it, and ReadRecord lets it pass in an
// authored file although no field has that name.
constexpr std::string_view typeMember = "$type";

void ExpectReflected(const TypeInfo& type) {
    Expect(type.IsReflected(), "{} has no REFLECT line", type.Name());
}

// Members mostly come in the order of the fields, so the one after the last match is tried first.
const FieldInfo* MatchField(const TypeInfo& type, std::string_view key, const FieldInfo* previous,
                            const Reading& reading) {
    const std::vector<FieldInfo>& fields = type.Fields();
    // previous must point into this type's own fields. ReadRecord passes null at the start and
    // after an unknown member, and the search then begins at the first field. The end is checked
    // before next is used, which also covers a type without fields.
    const FieldInfo* next = previous ? previous + 1 : fields.data();
    if (next != fields.data() + fields.size() && next->name == key) return next;
    // Authored files need the exact name; other JSON falls through to a search that ignores case.
    if (const FieldInfo* exact = type.FindField(key); exact || reading.Authored()) return exact;
    for (const FieldInfo& field : fields) {
        if (EqualsIgnoringCase(field.name, key)) return &field;
    }
    return nullptr;
}

bool CheckRequiredFields(const TypeInfo& type, const JsonNode& json, Reading& reading) {
    for (const FieldInfo& field : type.Fields()) {
        // An authored file has to give what MustBeAuthored says, which includes links; other JSON
        // has to give only fields marked Required. A null counts as not given.
        if (reading.Authored() ? !MustBeAuthored(field) : field.need != Need::Required) continue;
        const bool given = std::any_of(json.Members().begin(), json.Members().end(), [&](const auto& member) {
            return EqualsIgnoringCase(member.key, field.name) && !member.value.IsNull();
        });
        if (given) continue;
        // The message is set first, and FailedIn then adds the field to its path.
        reading.Fail("is required");
        return reading.FailedIn(field.name);
    }
    return true;
}

}  // namespace

bool MustBeAuthored(const FieldInfo& field) {
    return field.need == Need::Required || (field.need == Need::ByDefault && field.codec->IsRequiredByDefault());
}

bool ReadRecord(const TypeInfo& type, void* record, const JsonNode& json, Reading& reading) {
    ExpectReflected(type);
    // An authored empty text stands for a record without members, and it still has to pass the
    // check for required fields.
    const bool emptyElement = reading.Authored() && json.IsString() && json.AsString().empty();
    if (!json.IsObject() && !emptyElement) return reading.Expected("an object", json);
    const FieldInfo* field = nullptr;
    for (const auto& [key, value] : json.Members()) {
        field = MatchField(type, key, field, reading);
        if (field && !ReadUnlessNull(*field->codec, field->In(record), value, reading)) return reading.FailedIn(key);
        // A misspelt name in an authored file is an error, while other JSON may carry members this
        // class does not know.
        if (!field && reading.Authored() && key != typeMember) {
            return reading.Fail(Format("{} has no field \"{}\"", type.Name(), key));
        }
    }
    return CheckRequiredFields(type, json, reading);
}

JsonNode WriteRecord(const TypeInfo& type, const void* record) {
    ExpectReflected(type);
    std::vector<JsonNode::Member> members;
    members.reserve(type.Fields().size());
    for (const FieldInfo& field : type.Fields()) {
        // Links are skipped here because their codec would write a null for each.
        if (!field.codec->AsLink()) members.emplace_back(std::string(field.name), field.codec->Write(field.In(record)));
    }
    return JsonNode::Object(std::move(members));
}

// Both records must be of exactly the layout that type describes, as the same offsets are applied
// to both.
void CopyRecord(const TypeInfo& type, void* to, const void* from, const Counterparts& counterparts) {
    for (const FieldInfo& field : type.Fields()) field.codec->Copy(field.In(to), field.In(from), counterparts);
}

bool RecordCodec::Read(void* record, const JsonNode& json, Reading& reading) const {
    return ReadRecord(Type(), record, json, reading);
}

JsonNode RecordCodec::Write(const void* record) const {
    return WriteRecord(Type(), record);
}

void RecordCodec::Copy(void* to, const void* from, const Counterparts& counterparts) const {
    CopyRecord(Type(), to, from, counterparts);
}

bool PointerCodec::Read(void* pointer, const JsonNode& json, Reading& reading) const {
    const bool isPath = reading.Authored() && json.IsString();
    if (json.IsNull() || (isPath && json.AsString().empty())) {
        Set(pointer, nullptr);
        return true;
    }
    const Result<Instance> target = isPath ? reading.Authored()->LoadAsset(json.AsString()) : CreateTarget(json);
    if (!target) return reading.Fail(target.Message());
    // A base class may lie at an offset inside the object, so there are two addresses: As gives
    // the one for the declared class, to be stored, while ReadRecord needs the one that belongs to
    // the actual type.
    const std::shared_ptr<void> record = target->As(Type());
    if (!record) return reading.Fail(Format("a {} is not a {}", target->type->Name(), Type().Name()));
    // A loaded asset is not read again, since the JSON here is only its path.
    if (!isPath && !ReadRecord(*target->type, target->address.get(), json, reading)) return false;
    // The pointer is set last, so a failed read leaves its old target in place.
    Set(pointer, record);
    return true;
}

// The text chooses among the heirs of the declared class only: a peer must not make us create anything else.
Result<Instance> PointerCodec::CreateTarget(const JsonNode& json) const {
    const TypeInfo* type = &Type();
    if (const JsonNode* named = json.Find(typeMember)) {
        // Peers add their module after a comma.
        std::vector<const TypeInfo*> heirs = TypesNamed(named->AsString().substr(0, named->AsString().find(',')));
        std::erase_if(heirs, [&](const TypeInfo* heir) { return !heir->IsA(Type()); });
        // The name has to fit exactly one heir; none or several is a failure, not a guess.
        if (heirs.size() != 1) return Failure{Format("{} names no one kind of {}", named->Dump(), Type().Name())};
        type = heirs.front();
    }
    if (!type->CanCreate()) return Failure{Format("a {} cannot be created", type->Name())};
    return type->CreateInstance();
}

JsonNode PointerCodec::WriteTarget(const TypeInfo& type, const void* record) const {
    if (!record) return nullptr;
    JsonNode fields = WriteRecord(type, record);
    // The name is written only when the actual class differs from the declared one, because
    // CreateTarget falls back to the declared class.
    if (type == Type()) return fields;
    std::vector<JsonNode::Member> members = fields.Members();
    members.emplace(members.begin(), std::string(typeMember), type.FullName());
    return JsonNode::Object(std::move(members));
}

bool LinkCodec::Read(void* link, const JsonNode& json, Reading& reading) const {
    // Other JSON can neither set nor clear a link: whatever it holds is ignored, and the read
    // still succeeds.
    if (!reading.Authored()) return true;
    if (!json.IsString()) return reading.Expected("the name of an object", json);
    const Result<Object*> target = reading.Authored()->FindLink(json.AsString(), *this);
    if (!target) return reading.Fail(target.Message());
    Set(link, *target);
    return true;
}

void LinkCodec::Copy(void* to, const void* from, const Counterparts& counterparts) const {
    // The copy gets the counterpart of the original's target, not that target itself, so that
    // copied objects can link to each other.
    Set(to, counterparts.Of(Get(from)));
}

}  // namespace dezaz
