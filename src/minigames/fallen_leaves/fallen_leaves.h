#pragma once

#include "core/sound/sound_list.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/drawn_board.h"
#include "kits/pictures.h"
#include "kits/target_stage.h"

// A place on the terrace to which leaves can be swept. It is seen and pressed only while that makes sense.
class MgCluesresearchPoint final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgCluesresearchPoint, (Component), (), (), (X, Y, _target))

public:
    Event<MgCluesresearchPoint&> OnClick;

    void SetClickable(bool isClickable);
    void OnPointerDown(const PointerEvent&) override { OnClick(*this); }

private:
    int X = 0, Y = 0;          // column and row, for who reads the scene; the board knows them
    Ref<SceneObject> _target;  // there only while it can be pressed; else it is pressed itself
};

// A print that was hidden below the leaves.
class MgCluesresearchTrace final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgCluesresearchTrace, (Component), (), (), (_addSelected, _next))

public:
    Event<MgCluesresearchTrace&> OnClick;

    void SetClickable(bool isClickable);
    void SetAddVisible(bool isVisible) { ShowIfSet(_addSelected, {}, isVisible); }
    void OnPointerDown(const PointerEvent&) override { OnClick(*this); }

private:
    Ref<SceneObject> _addSelected;
    Ref<SceneObject> _next;  // calls for the press while it is this one's turn; off if it is left out
};

// The terrace: whatever stands there at the beginning is a pile of leaves. Every cell has a point. Animals sleep on
// some, or below the leaves, and nobody sweeps leaves onto them. Instead of being drawn, points and piles may lie in
// the scene, and stand in tables.
class MgCluesresearchBoard final : public DrawnBoard {
    BOOST_DESCRIBE_CLASS(MgCluesresearchBoard, (DrawnBoard), (), (),
                         (_point, _points, _trashes, DefaultPosition, _sleepers))

public:
    void Generate();

    const List<Ref<MgCluesresearchPoint>>& Points() const { return _allPoints; }  // by the cell's index
    const List<Ref<SceneObject>>& Trashes() const { return _piles; }              // column after column
    const List<Cell>& StartCells() const { return _startCells; }                  // theirs
    bool IsAsleep(Cell cell) const;                                               // somebody is, there

protected:
    void Draw() override;

private:
    using Table = List<List<Ref<SceneObject>>>;  // by column and row
    static SceneObject* In(const Table& table, Cell cell);

    Ref<SceneObject> _point;
    Table _points, _trashes;
    Table DefaultPosition;  // patterns of the piles
    List<Ref<SceneObject>> _sleepers;

    List<Ref<MgCluesresearchPoint>> _allPoints;
    List<Ref<SceneObject>> _piles;
    List<Cell> _startCells;
};

struct MgCluesresearchPosition {
    int X = 0, Y = 0;
    friend bool operator==(const MgCluesresearchPosition&, const MgCluesresearchPosition&) = default;
};
BOOST_DESCRIBE_STRUCT(MgCluesresearchPosition, (), (X, Y))

struct MgCluesresearchState : IMgStageState {
    List<MgCluesresearchPosition> Trashes;  // the point on which each pile lies
    List<bool> Traces;                      // which have been followed
};
BOOST_DESCRIBE_STRUCT(MgCluesresearchState, (), (Trashes, Traces))

// Leaves are swept to one heap: each empty point draws the nearest ones from its row and its column. The last
// heaps may have no such point in common; then the player begins anew. On one heap, they make room for the prints below
// them, which are followed one by one, and the next terrace comes into view.
class MgCluesresearchStage final : public TargetStage<MgCluesresearchState> {
    BOOST_DESCRIBE_CLASS(MgCluesresearchStage, (TargetStage<MgCluesresearchState>), (), (),
                         (_autoClickTraces, _speed, _isNeedToMoveDownOnWin, _stageOffset, _mainRoot, _board, _traces,
                          _setLeavesAudio, _traceClicksAudio, _leavesOutAudio, _nextStageAudio, _stuckAudio))

public:
    using State = MgCluesresearchState;
    using Position = MgCluesresearchPosition;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return AreTracesFollowed(); }
    bool IsLost() override { return false; }  // only the player begins anew
    Routine Skip(bool isChained) override;

protected:
    float FadeTime() const override { return 0.4f; }
    Fading::Pieces FadingPieces() const override { return {_board->Object()}; }
    std::vector<int> FindTargets() const override;
    void ShowTargets(const std::vector<int>& places, float seconds) override;
    Routine GoTo(int place) override;
    Routine Run() override;

private:
    void OnClickPoint(MgCluesresearchPoint& point);
    std::vector<int> GetNearbyTrashes(Cell cell) const;
    Vec2 PlaceOfNext() const;     // of the root, when the next terrace is in view
    bool PointsWinCheck() const;  // all leaves lie on one point
    bool AreTracesFollowed() const;
    Routine Shudder();
    Routine SendLeavesOff();
    void SetTraces(bool activate);
    void ClickTrace(MgCluesresearchTrace& trace);
    void Follow(int trace);
    Routine FollowAll();
    Routine Win();

    bool _autoClickTraces = false;  // whoever left them comes into sight by itself
    float _speed = 500;
    bool _isNeedToMoveDownOnWin = true;
    float _stageOffset = 768;
    Ref<SceneObject> _mainRoot;  // of all stages, one above the other, if there are several
    Ref<MgCluesresearchBoard> _board;
    List<Ref<MgCluesresearchTrace>> _traces;  // in their order
    SoundList _setLeavesAudio, _traceClicksAudio;
    Asset<AudioClip> _leavesOutAudio, _nextStageAudio, _stuckAudio;
};
