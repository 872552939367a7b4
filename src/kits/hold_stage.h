#pragma once

#include "engine/input/input.h"
#include "kits/small_steps.h"
#include "kits/stages/stage_shell.h"

// A thing is taken hold of and led until it is let go. Only there it counts. Meanwhile the input stays open.
template <class T>
class HoldStage : public StageShell<T> {
    BOOST_DESCRIBE_CLASS(HoldStage, (StageShell<T>), (), (), ())

public:
    void PutBack() override { _isHeld = false; }  // it is let go where it is

protected:
    void Hold(int thing) {  // from its press on
        if (this->IsActiveStage()) this->PlayOpen(Lead(thing));
    }
    virtual void Follow(int thing, Vec2 pointer) = 0;  // to each place on its way, the last of them where it is let go
    virtual Routine LetGo(int thing) = 0;              // shows and saves what follows; then it is judged

private:
    Routine Lead(int thing) {
        Vec2 pointer = Input::Get().Position();
        _isHeld = true;
        Follow(thing, pointer);
        while (_isHeld && Input::Get().IsHeld()) {
            co_await NextFrame();
            if (!_isHeld) break;
            InSmallSteps(pointer, Input::Get().Position(), [&](Vec2 place) { Follow(thing, place); });
            pointer = Input::Get().Position();
        }
        _isHeld = false;
        co_await LetGo(thing);
    }

    bool _isHeld = false;
};
