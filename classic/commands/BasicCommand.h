#pragma once

#include "classic/commands/CommandData.h"
#include "classic/commands/ICommand.h"
#include "engine/base/Object.h"
#include "engine/base/Result.h"

namespace dezaz {
class JsonNode;
}

namespace dezaz::classic {

class GameModel;
struct CommandKind;

class BasicCommand : public Object, public ICommand {
public:
    BasicCommand(const BasicCommand&) = delete;

    OpCode GetOpCode() const override { return payload_.opCode; }
    int GetDayNumber() const override { return payload_.dayNumber; }
    int Number() const override { return payload_.commandNumber; }
    void SetNumber(int number) override { payload_.commandNumber = number; }
    std::string_view Name() const override;
    std::string ToString() const override;
    bool IsFinished() const override { return isFinished; }
    void RegisterOnComplete(Action callback) override { onComplete = std::move(callback); }

    // Lets the next command start and, on the host, runs the script's next step. Only the first call counts.
    void Finish();
    // For a command that is filed in the history without being run.
    void FakeFinish() { isFinished = true; }

    const CommandKind& Kind() const;
    // Null when the command is of another kind.
    template <class Data>
    const Data* As() const {
        return GetOpCode() == Data::code ? static_cast<const Data*>(&payload_) : nullptr;
    }
    // Fills the payload from a received text, and refuses one that is malformed or names a seat outside the table.
    Result<> ReadPayload(const JsonNode& json, SeatRange seats);

    // Who sent it, as far as the transport can tell.
    int senderSeat = nobody;

protected:
    explicit BasicCommand(CommandData& payload) : payload_(payload) {}

    // Finish, as the done action for a port.
    Action Finisher();

private:
    virtual bool IsSound(SeatRange seats) const = 0;

    CommandData& payload_;
    Action onComplete;
    bool isFinished = false;
};

// The base of the command classes:
//
//   class KillingMurrovaneCommand final : public Command<KillingMurrovaneCommandData> {
//   public:
//       using Command::Command;
//       void Execute() override;
//   };
//
// By itself it is a command that only carries its payload, which is all that sending needs.
template <class Payload>
class Command : public BasicCommand {
public:
    using Data = Payload;

    explicit Command(GameModel& model, Data payload = {})
        : BasicCommand(data), gameModel(model), data(std::move(payload)) {
        data.opCode = Data::code;
    }

    void Execute() override { Finish(); }

protected:
    GameModel& gameModel;
    Data data;

private:
    bool IsSound(SeatRange seats) const override { return data.IsSound(seats); }
};

}  // namespace dezaz::classic
