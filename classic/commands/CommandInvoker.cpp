/*
 * Steps the command queue once a frame after SetReadyToExecute, while each pending action waits in
 * a routine of its own.
 */
#include "classic/commands/CommandInvoker.h"

#include "classic/model/GameModel.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(CommandInvoker, Base(Component))

void CommandInvoker::SetReadyToExecute() {
    Log::Info("READY TO EXECUTE SET");
    readyToExecute = true;
}

void CommandInvoker::Update() {
    if (!readyToExecute) return;
    if (!gameModel) return Log::Error("command manager is null");
    gameModel->commandManager.HandleCommands();
}

void CommandInvoker::AddToPendingCommandList(Action doneAction) {
    StartRoutine(ActWhenIdle(std::move(doneAction)));
}

Routine CommandInvoker::ActWhenIdle(Action doneAction) {
    while (!gameModel->commandManager.IsIdle()) co_await EndOfFrame();
    // Nothing is awaited between the last check and this call, so the queue is still idle when the
    // action begins.
    Call(doneAction);
}

}  // namespace dezaz::classic
