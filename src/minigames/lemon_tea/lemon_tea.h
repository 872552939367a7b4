#pragma once

#include "engine/base/list.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "kits/hold_stage.h"
#include "kits/needed.h"
#include "kits/presses.h"
#include "kits/rail.h"
#include "kits/sounds.h"

namespace MG::Fixinggenerator {

// A handle that joins two rows of its line.
class MgFixinggeneratorDragable final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgFixinggeneratorDragable, (Component), (), (), ())

public:
    Event<MgFixinggeneratorDragable&> OnStartDrag;

    void OnPointerDown(const PointerEvent&) override { OnStartDrag(*this); }
};

class MgFixinggeneratorLight final : public Component {
    BOOST_DESCRIBE_CLASS(MgFixinggeneratorLight, (Component), (), (), (_correct, _unCorrect))

public:
    void SetCorrect(bool isCorrect, float time);

private:
    Ref<CanvasGroup> _correct, _unCorrect;
};

struct LightColumn {
    List<Ref<MgFixinggeneratorLight>> Column;  // from the first row on
};
BOOST_DESCRIBE_STRUCT(LightColumn, (), (Column))

// Leads from a row of one line to a row of the next, on one side of both; or joins two rows of one line as a handle
// does, but stays where it is.
struct StaticConnectionProprties {
    bool isRightSide = false;
    List<int> LineNums{0, 0}, Relation{0, 0};
};
BOOST_DESCRIBE_STRUCT(StaticConnectionProprties, (), (isRightSide, LineNums, Relation))

struct DragableProperties {
    bool isRightSide = false;
    List<int> Relation{0, 0};  // its ends, in rows from its stop on
    int LineNum = 0;
    List<Ref<SceneObject>> Positions;  // its stops, from above
    Ref<MgFixinggeneratorDragable> Dragable;
    int DefaultPosition = 0;
    int Offset = 0;  // the row of its first stop
};
BOOST_DESCRIBE_STRUCT(DragableProperties, (),
                      (isRightSide, Relation, LineNum, Positions, Dragable, DefaultPosition, Offset))

struct State : IMgStageState {
    List<int> Positions;  // the stop of each handle
};
BOOST_DESCRIBE_STRUCT(State, (), (Positions))

// Current goes down the lines, through one handle after another: each takes it to another row and to the other side.
class MgFixinggeneratorStage final : public HoldStage<State> {
    using Base = HoldStage<State>;
    BOOST_DESCRIBE_CLASS(MgFixinggeneratorStage, (Base), (), (),
                         (_dragables, _connections, _beginNum, _endNum, _rowsCount, _skipPosition, _lightColumns,
                          _spark, _coldColor, _startDragDotAudio, _dropDotAudio))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return Trace().isWon; }

protected:
    State GetSolvedState() const override { return {{}, Needed(_skipPosition)}; }
    std::optional<Routine> JourneyTo(const State& state) override { return Travel(state.Positions); }
    void Follow(int handle, Vec2 pointer) override;
    Routine LetGo(int handle) override;

private:
    struct Current {
        List<List<char>> lit;  // contacts by line and row, as far as it gets
        List<char> isPassed;   // handles
        bool isWon = false;
        int line = 0, row = 0;  // where it comes out and finds no way on
        bool isRight = true;

        void ComeTo(int toLine, int toRow);
        bool CrossTo(int first, int second);  // from one of these rows to the other one, and to the other side
    };
    Current Trace(int without = -1) const;
    bool FollowLink(Current& current) const;
    bool FollowHandle(Current& current, int without) const;
    void SetLights(bool animate, int without = -1) const;
    Rail RailOf(int handle) const;
    Routine Travel(std::vector<int> stops);

    List<DragableProperties> _dragables;
    List<StaticConnectionProprties> _connections;
    int _beginNum = 0, _endNum = 0;  // the rows where it enters the first line and leaves the last one
    int _rowsCount = 0;              // of every line
    List<int> _skipPosition;
    List<LightColumn> _lightColumns;
    Ref<SceneObject> _spark;  // waits for a handle there; there may be none
    Color _coldColor;         // of handles through which no current comes; white: they stay as they are
    Asset<AudioClip> _startDragDotAudio, _dropDotAudio;

    int _endLine = 0;  // the last one that has a handle
    List<Subscription> _presses;
};

}  // namespace MG::Fixinggenerator
