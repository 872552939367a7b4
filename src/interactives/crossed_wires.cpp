#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/slot_stage.h"
#include "kits/sounds.h"
#include "kits/strand.h"
#include "kits/track.h"

namespace InteractivesLibrary::InteractiveDragWithWires {

// The loose end of a wire.
class InteractiveDragWithWiresDot final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(InteractiveDragWithWiresDot, (SlotPiece), (), (), (_fixedEnd, _line, _content))

public:
    void TieWire() const { _line->Tie(*_fixedEnd, Object()); }
    Vec2 FixedEnd() const { return _fixedEnd->LocalPosition(); }  // as the dots and sockets lie
    void ShowContent(bool isContent) const { _content->SetActive(isContent); }

private:
    Ref<SceneObject> _fixedEnd;
    Ref<Strand> _line;
    Ref<SceneObject> _content;  // shown while its wire crosses no other
};

struct State : IMgStageState {
    List<int> Positions;  // the socket of each
};
BOOST_DESCRIBE_STRUCT(State, (), (Positions))

// Wires are plugged in elsewhere until no two of them cross. That can be seen while one is still being carried.
class InteractiveDragWithWires final : public SlotStage<State, InteractiveDragWithWiresDot, SceneObject> {
    using Base = SlotStage<State, InteractiveDragWithWiresDot, SceneObject>;
    BOOST_DESCRIBE_CLASS(InteractiveDragWithWires, (Base), (), (),
                         (_dots, _allDropZones, _distanceToDrop, _defaultState, _winState, _startDragDotAudio,
                          _dropDotAudio))

public:
    State GetDefaultState() override { return {.Positions = _defaultState}; }
    bool IsValid(const State& state) const override {
        return IsArrangement(state.Positions, static_cast<int>(_allDropZones.size()));
    }
    void UpdateState(const State& state) override {
        Base::UpdateState(state);
        for (const auto& dot : _dots) dot->TieWire();
        ShowFreeSockets();
        ShowWhoIsContent();
    }
    bool CheckWin() override {
        for (int i = 0; i < Count(); ++i)
            if (CrossesAny(i, [this](int dot) { return Vec2(_allDropZones[SlotOf(dot)]->LocalPosition()); }))
                return false;
        return true;
    }

    // One that can go where it belongs; if they wait for each other, one of them makes room.
    std::vector<SceneObject*> GetHintObject() override {
        int waits = -1;
        for (int i = 0; i < Count(); ++i) {
            if (SlotOf(i) == _winState[i]) continue;
            if (IndexOf(_state.Positions, _winState[i]) == -1) return Way(i, _winState[i]);
            waits = i;
        }
        for (int slot = 0; waits != -1; ++slot)
            if (IndexOf(_state.Positions, slot) == -1) return Way(waits, slot);
        return {};
    }

protected:
    void OnUpdate() override {
        Base::OnUpdate();
        if (BaseDragNDrop::IsDragging()) ShowWhoIsContent();
    }

    const List<Ref<InteractiveDragWithWiresDot>>& Pieces() const override { return _dots; }
    const List<Ref<SceneObject>>& Slots() const override { return _allDropZones; }
    int SlotOf(int dot) const override { return _state.Positions[dot]; }
    void Put(int dot, int slot) override { _state.Positions[dot] = slot; }
    int FindSlot(int dot) override { return Nearest(dot, _distanceToDrop); }
    void OnTaken(InteractiveDragWithWiresDot&) override { PlayIfSet(_startDragDotAudio); }
    Routine Settle(InteractiveDragWithWiresDot& dot, int slot) override {
        co_await Fly(dot, slot, 0.25f);
        PlayIfSet(_dropDotAudio);
        ShowFreeSockets();
        ShowWhoIsContent();
        if (CheckWin()) co_await Seconds(0.6f);
    }

private:
    int Count() const { return static_cast<int>(_dots.size()); }
    std::vector<SceneObject*> Way(int dot, int slot) const {
        return {&_dots[dot]->Object(), _allDropZones[slot].Get()};
    }

    void ShowFreeSockets() const {  // they lie above the dots, and would be taken in their place
        for (int slot = 0; slot < static_cast<int>(_allDropZones.size()); ++slot)
            _allDropZones[slot]->SetActive(IndexOf(_state.Positions, slot) == -1);
    }

    template <class EndOf>
    bool CrossesAny(int dot, const EndOf& endOf) const {
        for (int i = 0; i < Count(); ++i)
            if (i != dot && LineIntersection(_dots[dot]->FixedEnd(), endOf(dot), _dots[i]->FixedEnd(), endOf(i), 1))
                return true;
        return false;
    }
    void ShowWhoIsContent() const {
        const auto endOf = [this](int dot) { return Vec2(_dots[dot]->Object().LocalPosition()); };
        for (int i = 0; i < Count(); ++i) _dots[i]->ShowContent(!CrossesAny(i, endOf));
    }

    List<Ref<InteractiveDragWithWiresDot>> _dots;
    List<Ref<SceneObject>> _allDropZones;
    float _distanceToDrop = 30;
    List<int> _defaultState, _winState;  // the socket of each; other ways to win count as well
    Asset<AudioClip> _startDragDotAudio, _dropDotAudio;
};

REGISTER_COMPONENT(InteractiveDragWithWiresDot);
REGISTER_COMPONENT(InteractiveDragWithWires);

}  // namespace InteractivesLibrary::InteractiveDragWithWires
