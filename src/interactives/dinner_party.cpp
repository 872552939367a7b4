#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/figure_stage.h"
#include "kits/sounds.h"
#include "scenes/actions/executor.h"

#include <algorithm>

namespace {

struct TimePaxVersionState : IMgStageState {
    List<int> Positions;  // of each guest; -1: still standing
};
BOOST_DESCRIBE_STRUCT(TimePaxVersionState, (), (Positions))

// Guests are seated one after another. Nobody says a word before the table is full; then all are content, or all get
// up.
class InteractiveTimePaxVersion final : public FigureStage<TimePaxVersionState> {
    BOOST_DESCRIBE_CLASS(InteractiveTimePaxVersion, (FigureStage<TimePaxVersionState>), (), (),
                         (_objectsToSet, _positions, _correctPositionsIndices, _wrongClickSteps, _sitSound))

public:
    void Init() override {
        for (const auto& guest : _objectsToSet) _homes.push_back(PlaceOf(guest->Object()));
        Gather(_objectsToSet, _positions);
    }
    TimePaxVersionState GetDefaultState() override { return {{}, std::vector<int>(_objectsToSet.size(), -1)}; }
    bool CheckWin() override { return _state.Positions == _correctPositionsIndices; }
    bool IsLost() override { return false; }

    std::vector<SceneObject*> GetHintObject() override {
        if (Picked() != -1) return {&_positions[_correctPositionsIndices[Picked()]]->Object()};
        const int standing = IndexOf(_state.Positions, -1);
        if (standing == -1) return {};
        return {&_objectsToSet[standing]->Object()};
    }

protected:
    void ShowState(const TimePaxVersionState& state) override {
        for (std::size_t i = 0; i < _objectsToSet.size(); ++i)
            PutOn(_objectsToSet[i]->Object(), PlaceFor(i, state.Positions[i]));
    }
    std::vector<int> TargetsOf(int guest) const override {
        std::vector<int> seats = InOrder(_positions.size());
        std::erase(seats, _state.Positions[guest]);
        return seats;
    }

    // Whoever sat there has to stand up.
    Routine GoTo(int guest, int seat) override {
        LetGo();
        if (const int other = IndexOf(_state.Positions, seat); other != -1) {
            _state.Positions[other] = -1;
            SendTo(_objectsToSet[other]->Object(), _homes[other], 0.4f);
        }
        _state.Positions[guest] = seat;
        PlayIfSet(_sitSound);
        co_await SendTo(_objectsToSet[guest]->Object(), PlaceFor(guest, seat), 0.4f);
        if (IndexOf(_state.Positions, -1) == -1 && !CheckWin()) co_await GetUp();
    }

private:
    Place PlaceFor(std::size_t guest, int seat) const {
        return seat == -1 ? _homes[guest] : PlaceOn(_positions[seat]->Object(), _objectsToSet[guest]->Object());
    }

    Routine GetUp() {
        for (std::size_t i = 0; i < _objectsToSet.size(); ++i)
            if (_state.Positions[i] != _correctPositionsIndices[i])
                Tween::PunchAngle(_objectsToSet[i]->Object(), 10, 0.9f).TiedTo(Object());
        co_await Executor::Execute(_wrongClickSteps, Object());
        co_await Seconds(0.9f);
        std::fill(_state.Positions.begin(), _state.Positions.end(), -1);
        Tween last;
        for (std::size_t i = 0; i < _objectsToSet.size(); ++i)
            last = SendTo(_objectsToSet[i]->Object(), _homes[i], 0.5f);
        co_await last;
    }

    List<Ref<PointerEventsHandler>> _objectsToSet;  // in the scene each stands where it waits
    List<Ref<OpenPlace>> _positions;
    List<int> _correctPositionsIndices;
    StepList _wrongClickSteps;
    Asset<AudioClip> _sitSound;

    List<Place> _homes;
};

REGISTER_COMPONENT(InteractiveTimePaxVersion);

}  // namespace
