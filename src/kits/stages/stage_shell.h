#pragma once

#include "kits/stages/stage_board.h"
#include "kits/stages/stage_controller.h"

#include <optional>

// What most stages have in common. The board fades out and in as it is reset; a skip shows it solved the same
// way. Where only pieces fade, name them (FadingPieces); where they travel, say how (JourneyTo). Whatever the player
// does is a Routine given to Play:
//
//     Play(Exchange(first, second));    // moves the pieces, changes _state, reports it
//
// The input is locked until it ends, and then the stage is judged. When the close-up is closed meanwhile, the
// routine ends where it is. So change and report _state in one go, and tie tweens to the object with TiedTo, so
// that they end, too.
template <class T>
class StageShell : public AMgStageController<T, StageBoard> {
    using Stage = AMgStageController<T, StageBoard>;
    BOOST_DESCRIBE_CLASS(StageShell, (Stage), (), (), ())

public:
    std::string GetSerializedDefaultState() final { return ToJson(_start ? *_start : this->GetDefaultState()); }
    Routine Skip(bool /*isChained*/) override { return ShowSolved(); }

protected:
    // For skips that show the solved board. Others play their moves and end with CompleteIfWon.
    virtual T GetSolvedState() const { return this->_state; }
    Routine ShowSolved(bool fadesOut = true, float pause = 0) {
        const T solved = GetSolvedState();
        return this->ShowChange(
            JourneyTo(solved), [this, solved] { ChangeTo(solved); }, fadesOut, pause);
    }
    void ChangeTo(const T& state) {  // it is saved and shown at once
        this->_state = state;
        this->RaiseStateUpdateEvent();
        this->UpdateState(this->_state);
    }

    // How the pieces travel to a state, for boards that don't fade when they are reset or skipped. It only shows it.
    virtual std::optional<Routine> JourneyTo(const T& /*state*/) { return {}; }

    void OnDisabled() override {
        StageBoard::OnDisabled();
        _start.reset();
    }

private:
    std::optional<Routine> JourneyToStart() final {
        const T start = this->GetDefaultState();
        std::optional<Routine> journey = JourneyTo(start);
        if (journey) _start = start;
        return journey;
    }

    std::optional<T> _start;  // to which the pieces travel
};
