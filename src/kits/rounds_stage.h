#pragma once

#include "kits/stages/stage_shell.h"

// Somebody asks and the player answers, round after round:
//
//     _presses = TellNumbers(_cards, &PointerEventsHandler::OnMouseClick, [this](int card) { Answer(card); });
//
// Nothing can be pressed while a task is shown or an answer has its consequences. Then the stage is won, lost (if the
// state says so), or asks for more.
template <class T>
class RoundsStage : public StageShell<T> {
    BOOST_DESCRIBE_CLASS(RoundsStage, (StageShell<T>), (), (), ())

protected:
    virtual Routine Ask() = 0;              // shows the task of the present round
    virtual Routine Reply(int answer) = 0;  // shows what follows from it, changes and reports the state

    void Answer(int answer) {
        if (this->IsActiveStage()) this->Play(Round(answer));
    }

    Routine Run() override {
        InputLock::Token lock;
        if (this->LocksInput()) lock = InputLock::Get().Take(&_asking);
        co_await Ask();
    }
    void Judge() override {
        if (this->CheckWin())
            this->Complete();
        else if (this->IsLost())
            this->OnStageFailed();
    }

private:
    Routine Round(int answer) {
        co_await Reply(answer);
        if (!this->CheckWin() && !this->IsLost()) co_await Ask();
    }

    char _asking = 0;  // holds the lock beside the stage's own moves
};
