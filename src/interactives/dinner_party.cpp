#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/figure_stage.h"
#include "kits/stages/begins_anew.h"
#include "scenes/actions/action_list.h"

namespace {

struct TimePaxVersionState : IMgStageState {
    List<int> Positions;  // of each object, among its own; -1: it isn't placed
};
BOOST_DESCRIBE_STRUCT(TimePaxVersionState, (), (Positions))

// Objects are placed one after another, each on one of its own positions, whose steps show it there. Nobody says a word
// before all are placed; then they are right, or all begin anew. Who is placed can be dragged on from there.
class InteractiveTimePaxVersion final : public FigureStage<TimePaxVersionState>,
                                        public IMgBeginsAnew,
                                        public IPointerDrag {
    BOOST_DESCRIBE_CLASS(InteractiveTimePaxVersion, (FigureStage<TimePaxVersionState>), (Select, SetPosition, TakeBack),
                         (), (_objectsToSet, _objectPositionsParents, _correctPositionsIndices, _wrongClickSteps))

public:
    void Init() override {
        List<Ref<PointerEventsHandler>> objects;
        List<Ref<OpenPlace>> positions;
        for (std::size_t i = 0; i < _objectsToSet.size(); ++i) {
            objects.emplace_back(PointerEventsHandler::Of(*_objectsToSet[i]));
            _homes.push_back(PlaceOf(*_objectsToSet[i]));
            _firstPositions.push_back(static_cast<int>(positions.size()));
            for (SceneObject* position : _objectPositionsParents[i]->Children())
                positions.emplace_back(OpenPlace::Of(*position));
        }
        Gather(objects, positions);
    }
    TimePaxVersionState GetDefaultState() override { return {{}, List<int>(_objectsToSet.size(), -1)}; }
    bool IsValid(const TimePaxVersionState& state) const override {
        for (int i = 0; i < Count(); ++i)
            if (state.Positions[i] < -1 || state.Positions[i] >= std::ssize(PositionsOf(i))) return false;
        return true;
    }
    bool CheckWin() override { return _state.Positions == _correctPositionsIndices; }
    bool IsLost() override { return IndexOf(_state.Positions, -1) == -1 && !CheckWin(); }  // somebody left meanwhile

    std::vector<SceneObject*> GetHintObject() override {
        if (Picked() != -1) return {PositionsOf(Picked()).at(_correctPositionsIndices[Picked()])};
        for (int i = 0; i < Count(); ++i)
            if (_state.Positions[i] == -1) return {_objectsToSet[i].Get()};
        return {};
    }

    void Select(SceneObject& clickedObject) {
        if (const int object = IndexOf(_objectsToSet, &clickedObject); object != -1) PressFigure(object);
    }
    void SetPosition(SceneObject& positionClicked) {
        if (Picked() == -1) return;
        const auto& positions = PositionsOf(Picked());
        const auto clicked = std::ranges::find(positions, &positionClicked) - positions.begin();
        if (clicked != std::ssize(positions)) Press(_firstPositions[Picked()] + static_cast<int>(clicked));
    }
    // Only what shows them in their places has no ear for this itself.
    void OnBeginDrag(const PointerEvent& event) override {
        const int object = event.pressed ? WhoIsNear(event.position - event.delta) : -1;
        _dragged = object == -1 ? nullptr : _objectsToSet[object]->Get<PointerEventsHandler>();
        if (!_dragged) return;
        TakeBack(_dragged->Object());
        _dragged->OnBeginDrag(event);
    }
    void OnDrag(const PointerEvent& event) override {
        if (_dragged) _dragged->OnDrag(event);
    }
    void OnEndDrag(const PointerEvent& event) override {
        if (_dragged) _dragged->OnEndDrag(event);
        _dragged = nullptr;
    }
    void TakeBack(SceneObject& placed) {  // before all of them are
        const int object = IndexOf(_objectsToSet, &placed);
        if (!IsActiveStage() || object == -1 || _state.Positions[object] == -1) return;
        SendHome(object);
        RaiseStateUpdateEvent();
    }

protected:
    bool KeepsPick() const override { return true; }
    void ShowState(const TimePaxVersionState& state) override {
        for (int i = 0; i < Count(); ++i) {
            ShowPicked(i, false);
            Show(i);
        }
        ShowSeated(state.Positions);
    }
    void ShowPicked(int object, bool isPicked) override {
        const SceneObject& picked = *_objectsToSet[object];
        if (auto* light = picked.Get<MG::SelectionController>())
            light->SetSelected(isPicked, true);
        else if (!picked.Children().empty())
            picked.Children().front()->SetActive(isPicked);
        _objectPositionsParents[object]->SetActive(isPicked);
    }
    std::vector<int> TargetsOf(int object) const override {
        std::vector<int> places = InOrder(PositionsOf(object).size());
        for (int& place : places) place += _firstPositions[object];
        return places;
    }

    Routine GoTo(int object, int place) override {
        LetGo();
        const int position = place - _firstPositions[object];
        _objectsToSet[object]->SetActive(false);
        if (const int former = WhoIsAt(*PositionsOf(object)[position]); former != -1) SendHome(former);
        _state.Positions[object] = position;
        RaiseStateUpdateEvent();
        co_await RunSteps(StepsOf(object, position));
        if (IndexOf(_state.Positions, -1) != -1 || CheckWin()) co_return;
        co_await RunSteps(_wrongClickSteps);
        _state = GetDefaultState();
        ShowState(_state);
    }

private:
    int Count() const { return static_cast<int>(_objectsToSet.size()); }
    const std::vector<SceneObject*>& PositionsOf(int object) const {
        return _objectPositionsParents[object]->Children();
    }
    const StepList& StepsOf(int object, int position) const {
        return PositionsOf(object)[position]->Need<ActionList>().ActionSteps();
    }
    // Positions of several objects may be one place, which then has room for one of them.
    int WhoIsAt(const SceneObject& place) const {
        for (int i = 0; i < Count(); ++i)
            if (const int position = _state.Positions[i]; position != -1)
                if (Vec2(PositionsOf(i)[position]->Position() - place.Position()).Length() < 1) return i;
        return -1;
    }
    int WhoIsNear(Vec2 place) const {
        int nearest = -1;
        float way = 120 * BoardScaleOf(Object());
        for (int i = 0; i < Count(); ++i)
            if (_state.Positions[i] != -1)
                if (const float other = (Vec2(PositionsOf(i)[_state.Positions[i]]->Position()) - place).Length();
                    other < way) {
                    nearest = i;
                    way = other;
                }
        return nearest;
    }
    void SendHome(int object) {
        _state.Positions[object] = -1;
        ShowSeated(_state.Positions);
        Show(object);
    }
    void ShowSeated(const List<int>& positions) {
        for (int i = 0; i < Count(); ++i)
            for (int position = 0; position < std::ssize(PositionsOf(i)); ++position) StepsOf(i, position).Undo();
        for (int i = 0; i < Count(); ++i)
            if (positions[i] != -1) StepsOf(i, positions[i]).Show();
    }
    void Show(int object) {
        PutOn(*_objectsToSet[object], _homes[object]);
        _objectsToSet[object]->SetActive(_state.Positions[object] == -1);
    }

    List<Ref<SceneObject>> _objectsToSet;            // the first child of each is shown while it is picked
    List<Ref<SceneObject>> _objectPositionsParents;  // of each, above the positions open to it
    List<int> _correctPositionsIndices;              // of each, among them
    StepList _wrongClickSteps;

    List<Place> _homes;
    List<int> _firstPositions;  // of each, among those of all
    Ref<PointerEventsHandler> _dragged;
};

REGISTER_COMPONENT(InteractiveTimePaxVersion);

}  // namespace
