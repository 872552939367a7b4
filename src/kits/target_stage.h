#pragma once

#include "engine/base/list.h"
#include "engine/routines/routine.h"
#include "kits/base.h"

#include <boost/describe/class.hpp>

#include <algorithm>
#include <vector>

// Something goes to one of the places that are open to it. They are shown, and only they can be pressed. Places
// go by a number: of a cell in its Grid, or of a node in its graph. When no way is left, the stage is lost.
template <class T, class Base = StageShell<T>>
class TargetStage : public Base {
    BOOST_DESCRIBE_CLASS(TargetStage, (Base), (), (), ())

public:
    virtual bool IsLost() { return !this->CheckWin() && FindTargets().empty(); }  // a saved game begins anew then

protected:
    void Press(int place) {
        const bool isOpen = std::find(_targets.begin(), _targets.end(), place) != _targets.end();
        if (this->IsActiveStage() && isOpen) this->Play(Move(place));
    }
    // After every change of the state. Who has won needn't go anywhere any more.
    void RefreshTargets(float seconds) {
        _targets = this->CheckWin() ? std::vector<int>() : FindTargets();
        ShowTargets(_targets, seconds);
    }

    virtual std::vector<int> FindTargets() const = 0;
    virtual void ShowTargets(const std::vector<int>& places, float seconds) = 0;
    virtual Routine GoTo(int place) = 0;  // changes both looks and state
    virtual void Lose() { this->OnStageFailed(); }

private:
    Routine Move(int place) {
        co_await GoTo(place);
        RefreshTargets(0.2f);
        this->RaiseStateUpdateEvent();
        if (IsLost()) Lose();
    }

    List<int> _targets;
};
