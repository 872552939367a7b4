#pragma once

#include "engine/base/clock.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/input/unanswered_presses.h"
#include "kits/base.h"
#include "kits/stages/of_the_moment.h"
#include "scenes/panel_back_button.h"
#include "scenes/waiting_press.h"

// Somebody asks and the player answers, round after round:
//
//     _presses = TellNumbers(_cards, &PointerEventsHandler::OnMouseClick, [this](int card) { Answer(card); });
//
// Nothing can be pressed while a task is shown or an answer has its consequences, except that the way back and the menu
// wait for no task. Then the stage is won, lost (if the state says so), or asks for more.
template <class T, class Base = StageShell<T>>
class RoundsStage : public Base, public IMgOfTheMoment {
    BOOST_DESCRIBE_CLASS(RoundsStage, (Base), (), (), ())

protected:
    virtual Routine Ask() = 0;              // shows the task of the present round
    virtual Routine Reply(int answer) = 0;  // shows what follows from it, changes and reports the state

    // The player may answer, with several presses, too.
    bool IsAsked() const { return this->IsActiveStage() && _isAsked; }
    void Answer(int answer) {
        if (IsAsked()) this->Play(Round(answer));
    }

    // It goes on as long as there is somebody to answer.
    Routine Run() override {
        const struct Asking {
            bool& isAsked;
            ~Asking() { isAsked = false; }
        } asking{_isAsked};
        InputLock::Token lock;
        if (this->LocksInput()) {
            lock = InputLock::Get().Take(&_isAsked);
            this->StartRoutine(GiveWay());
        }
        co_await Ask();
        lock.Release();
        _isAsked = true;
        co_await Until([] { return false; });
    }
    void Judge() override { this->CompleteOrFail(); }

private:
    // A task may be long, and a press that waits too long is forgotten. It may have come while the last answer was
    // still shown. Nobody can answer before the end all the same.
    Routine GiveWay() {
        const auto isLeaveWanted = [] {
            const auto press = UnansweredPresses::Get().Last();
            return press && press->hit && Clock::Get().Now() - press->time < WaitingPress::LongestShow &&
                   (press->hit->GetInParents<PanelBackButton>() || Pointer::IsPressedMeanwhile(*press->hit));
        };
        co_await Until([&] { return !InputLock::Get().IsHeldBy(&_isAsked) || isLeaveWanted(); });
        InputLock::Get().Release(&_isAsked);
    }

    // A reset or a skip that waits for the reply needn't hear the next question out.
    Routine Round(int answer) {
        co_await Reply(answer);
        if (_isAsked && !this->CheckWin() && !this->IsLost()) this->StartRun();
    }

    bool _isAsked = false;  // the player may answer; it also holds the lock beside the stage's own moves
};
