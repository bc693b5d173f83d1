/*
 * Keeps the list of muted seats in a stored data field as JSON. Questions and changes start by
 * loading that field, so the stored text, not the member, is what counts. MutePlayer and
 * UnmutePlayer alone change only the member, and the next load discards that unless SaveData ran
 * first.
 */
#include "classic/model/MutePlayerLocallyModel.h"

#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(MutePlayerLocallyModel, mutedPlayerIds)

// The manager exists before the match's start empties the field, so an empty field must empty the list too.
void MutePlayerLocallyModel::LoadData() {
    auto& field = data::Field<data::MutePlayerLocally>();
    const auto stored = FromJsonText<MutePlayerLocallyModel>(field.value);
    if (!stored) field.SetValue("");
    mutedPlayerIds = stored ? stored->mutedPlayerIds : std::vector<int>();
}

void MutePlayerLocallyModel::SaveData() const {
    data::Field<data::MutePlayerLocally>().SetValue(ToJson(*this).Dump());
}

bool MutePlayerLocallyModel::IsPlayerMute(int id) {
    LoadData();
    return Contains(mutedPlayerIds, id);
}

void MutePlayerLocallyModel::UnmutePlayer(int id) {
    RemoveFirst(mutedPlayerIds, id);
}

bool MutePlayerLocallyModel::ChangePlayerMuteState(int id) {
    // This loads the list, so the flip starts from what is stored. A seat is added only when
    // absent, so removing the first match is enough to unmute it.
    const bool mutes = !IsPlayerMute(id);
    mutes ? MutePlayer(id) : UnmutePlayer(id);
    SaveData();
    return mutes;
}

bool MutePlayerLocallyModel::GetMutePlayerState(int speakerId, bool isChange) {
    return isChange ? ChangePlayerMuteState(speakerId) : IsPlayerMute(speakerId);
}

}  // namespace dezaz::classic
