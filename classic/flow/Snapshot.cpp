/*
 * Packs a running match into two texts and rebuilds the match from them on another copy. One text
 * is the game data as JSON, the other the backup of whatever is registered with the
 * gameStateDataManager; both are gzipped and then put into Base64. RestoreSnapshot undoes this in
 * the reverse order and checks the seats before it changes the model's game data. HostFlow adds
 * the room and the addressee and sends the result to that one user.
 */
#include "classic/flow/Snapshot.h"

#include "classic/flow/HostFlow.h"
#include "classic/online/CommandDealer.h"
#include "engine/crypto/Encoding.h"
#include "engine/crypto/Gzip.h"
#include "engine/reflect/Json.h"

namespace dezaz::classic {

std::string CompressAndEncodeToBase64(std::string_view text) {
    return ToBase64(Gzip(text));
}

std::string DecodeBase64AndDecompress(std::string_view state) {
    constexpr size_t largestSnapshot = 8 * 1024 * 1024;
    // The limit is on the unpacked size, because a short gzipped text can unfold into a huge one.
    std::optional<std::string> text = Gunzip(FromBase64(state).value_or(""), largestSnapshot);
    Expect(text, "The snapshot is damaged or too large");
    return std::move(*text);
}

SendGameDataCommandData TakeSnapshot(GameModel& model) {
    MatchCourse course = MatchCourse::Of(model);
    // The course joins the registered data just for this backup. It is a local object, so it has
    // to be taken out again before the function returns.
    model.gameStateDataManager.Register(course);
    const std::string backup = model.gameStateDataManager.BackupAllData();
    model.gameStateDataManager.UnRegister(course);
    return {.gameData = CompressAndEncodeToBase64(model.UpdateAndRetreiveGameData().GetSerializeData()),
            .backupData = CompressAndEncodeToBase64(backup)};
}

RestoredSnapshot RestoreSnapshot(GameModel& model, const SendGameDataCommandData& snapshot) {
    RestoredSnapshot restored{*FromJsonText<GameData>(DecodeBase64AndDecompress(snapshot.gameData))};
    const std::string backup = DecodeBase64AndDecompress(snapshot.backupData);
    model.gameStateDataManager.Register(restored.course);
    model.gameStateDataManager.RestoreAllData(backup);
    model.gameStateDataManager.UnRegister(restored.course);
    // Stands before RestoreData and ApplyTo, so that a course with an impossible seat does not
    // reach them. RestoreAllData has already run by now, which is why a failure leaves a half
    // restored copy.
    Expect(restored.course.IsSound({model.playerCount}), "The snapshot names a seat that the match does not have");
    model.RestoreData(restored.gameData);
    // An empty runningStep means that no step was under way, and then there is no course to
    // resume.
    if (!restored.course.runningStep.empty()) restored.course.ApplyTo(model);
    return restored;
}

void HostFlow::SendGameDataToRejoinedUser(int rejoinedUserId) {
    SendGameDataCommandData snapshot = TakeSnapshot(gameModel);
    snapshot.voiceChatRoomId = voice.voiceChatRoomId;
    snapshot.rejoinedUserId = rejoinedUserId;
    commandDealer.SendCommandToUser(Command<SendGameDataCommandData>(gameModel, Stamp(std::move(snapshot))),
                                    {rejoinedUserId});
}

}  // namespace dezaz::classic
