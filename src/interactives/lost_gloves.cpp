#include "core/own_size.h"
#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/raised.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>

namespace InteractivesLibrary::InteractiveSkullsOnSuitcase::Scripts {

struct PieceInfo {
    int CurrentLeftItemId = 0, CurrentRightItemId = 0;
    List<int> CorrectItemIds;  // that belong on it; none: it takes any
};
BOOST_DESCRIBE_STRUCT(PieceInfo, (), (CurrentLeftItemId, CurrentRightItemId, CorrectItemIds))

// One of a row. Between two neighbours lies an item that both hold.
class InteractiveSkullsOnSuitcasePiece final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(InteractiveSkullsOnSuitcasePiece, (PointerEventsHandler), (), (), (_transforms, _contented))

public:
    void Hold(SceneObject& left, SceneObject& right) const {  // they turn with it from now on
        for (const int side : {0, 1}) {
            SceneObject& item = side == 0 ? left : right;
            item.SetParent(_transforms[_isTurned ? 1 - side : side].Get());
            item.SetLocalPosition({});
            item.SetLocalScale({1, 1, 1});
            item.SetActive(true);
        }
    }
    Tween Rotate(float seconds) { return Tween::TurnThrough(Object(), Object().LocalAngle() - 180, seconds); }
    void SetTurned(bool isTurned) { _isTurned = isTurned; }
    bool IsTurned() const { return _isTurned; }
    void ShowContented(bool isContented) const {  // upright, however it has turned
        if (_contented) _contented->SetLocalAngle(AuthoredAngle(*_contented) + (_isTurned ? 180 : 0));
        ShowIfSet(_contented, {}, isContented);
    }

private:
    List<Ref<SceneObject>> _transforms;  // where its items lie, left and right
    Ref<SceneObject> _contented;         // shown while both belong there; it may be left out
    bool _isTurned = false;              // so that what was left is right
};

struct PieceGroup {
    Ref<InteractiveSkullsOnSuitcasePiece> _piece;
    PieceInfo _pieceInfo;
};
BOOST_DESCRIBE_STRUCT(PieceGroup, (), (_piece, _pieceInfo))

struct State : IMgStageState {
    List<PieceInfo> PieceInfos;
};
BOOST_DESCRIBE_STRUCT(State, (), (PieceInfos))

// A piece makes half a turn with its two items, so that they trade places. Every second piece has wishes.
class InteractiveSkullsOnSuitcase final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(InteractiveSkullsOnSuitcase, (StageShell<State>), (), (),
                         (_pieceGroups, _items, _turnSound, _joinSound))

public:
    void Init() override {
        for (const auto& item : _items) _angles.push_back(item->Angle());
        std::vector<Ref<InteractiveSkullsOnSuitcasePiece>> pieces;
        for (const PieceGroup& group : _pieceGroups) pieces.push_back(group._piece);
        _presses = TellNumbers(pieces, &PointerEventsHandler::OnMouseClick, [this](int piece) {
            if (IsActiveStage()) Play(MakeRotation(piece));
        });
    }
    State GetDefaultState() override {
        State state;
        for (int i = 0; i < Count(); ++i) state.PieceInfos.push_back({i, i + 1, {}});
        return state;
    }
    bool IsValid(const State& state) const override {
        std::vector<int> items{state.PieceInfos[0].CurrentLeftItemId};
        for (const PieceInfo& info : state.PieceInfos) {
            if (info.CurrentLeftItemId != items.back()) return false;
            items.push_back(info.CurrentRightItemId);
        }
        return IsArrangement(items);
    }
    void UpdateState(const State& state) override {
        for (int i = 0; i < Count(); ++i) {  // what two of them hold lies on the right one
            InteractiveSkullsOnSuitcasePiece& piece = *_pieceGroups[i]._piece;
            piece.Object().SetLocalAngle(AuthoredAngle(piece.Object()));
            Raise(piece);
            piece.SetTurned(false);
            piece.Hold(*_items[state.PieceInfos[i].CurrentLeftItemId], *_items[state.PieceInfos[i].CurrentRightItemId]);
            piece.ShowContented(IsContented(i));
        }
        for (int place = 0; place <= Count(); ++place) {  // each half turn has brought it on by one
            const int item = ItemOn(place);
            _items[item]->SetAngle(_angles[item] + ((place - item) % 2 == 0 ? 0 : 180));
        }
    }
    bool CheckWin() override {
        for (int i = 0; i < Count(); i += 2)
            if (!IsContented(i)) return false;
        return true;
    }

    // From the left: what the first discontented piece lacks comes nearer by one place.
    std::vector<SceneObject*> GetHintObject() override {
        for (int place = 0; place <= Count(); ++place) {
            const int piece = place / 2 * 2;
            if (piece >= Count() || Suits(piece, ItemOn(place))) continue;
            for (int from = place + 1; from <= Count(); ++from)
                if (Suits(piece, ItemOn(from))) return {&_pieceGroups[from - 1]._piece->Object()};
        }
        return {};
    }

private:
    static constexpr float ROTATION_DURATION = 0.6f;

    int Count() const { return static_cast<int>(_pieceGroups.size()); }
    int ItemOn(int place) const {
        return place == 0 ? _state.PieceInfos[0].CurrentLeftItemId : _state.PieceInfos[place - 1].CurrentRightItemId;
    }
    bool Suits(int piece, int item) const { return IndexOf(_pieceGroups[piece]._pieceInfo.CorrectItemIds, item) != -1; }
    bool IsContented(int piece) const {
        return piece < Count() && Suits(piece, ItemOn(piece)) && Suits(piece, ItemOn(piece + 1));
    }

    void Raise(const InteractiveSkullsOnSuitcasePiece& piece) const {
        RaiseAmong(piece.Object(), [this](const SceneObject& other) {
            return other.Get<InteractiveSkullsOnSuitcasePiece>() || IndexOf(_items, &other) != -1;
        });
    }

    Routine MakeRotation(int index) {
        PlayIfSet(_turnSound);
        InteractiveSkullsOnSuitcasePiece& piece = *_pieceGroups[index]._piece;
        ShowContented(index, false);
        piece.Hold(*_items[ItemOn(index)], *_items[ItemOn(index + 1)]);
        Raise(piece);
        co_await piece.Rotate(ROTATION_DURATION).TiedTo(Object());
        piece.SetTurned(!piece.IsTurned());
        Exchange(index);
        RaiseStateUpdateEvent();
        ShowContented(index, true);
        if (!IsContented(index / 2 * 2) && !IsContented((index + 1) / 2 * 2)) co_return;
        PlayIfSet(_joinSound);
        if (CheckWin()) co_await Seconds(0.8f);
    }

    void ShowContented(int index, bool isAtRest) const {  // it and its neighbours
        for (int i = std::max(index - 1, 0); i <= std::min(index + 1, Count() - 1); ++i)
            _pieceGroups[i]._piece->ShowContented(isAtRest && IsContented(i));
    }
    void Exchange(int index) {
        PieceInfo& info = _state.PieceInfos[index];
        std::swap(info.CurrentLeftItemId, info.CurrentRightItemId);
        if (index > 0) _state.PieceInfos[index - 1].CurrentRightItemId = info.CurrentLeftItemId;
        if (index + 1 < Count()) _state.PieceInfos[index + 1].CurrentLeftItemId = info.CurrentRightItemId;
    }

    List<PieceGroup> _pieceGroups;  // from left to right
    List<Ref<SceneObject>> _items;  // one more than pieces
    std::vector<float> _angles;     // how they lie in the scene
    Asset<AudioClip> _turnSound, _joinSound;

    List<Subscription> _presses;
};

REGISTER_COMPONENT(InteractiveSkullsOnSuitcasePiece);
REGISTER_COMPONENT(InteractiveSkullsOnSuitcase);

}  // namespace InteractivesLibrary::InteractiveSkullsOnSuitcase::Scripts
