#pragma once

#include "engine/base/at_least_one.h"
#include "engine/base/list.h"
#include "engine/ui/canvas_group.h"
#include "kits/sounds.h"
#include "kits/stages/of_the_moment.h"
#include "kits/stages/stage_shell.h"

namespace MG::Scanningbarrier {

// Sends the drone of its row.
class MgScanningbarrierButton final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgScanningbarrierButton, (Component), (), (), (_complited, _uncomplited))

public:
    Event<MgScanningbarrierButton&> OnClick;

    void OnPointerDown(const PointerEvent&) override;
    void Show(bool isReady, bool isCompleted, float seconds);
    void ShakeHead() const;

private:
    Ref<CanvasGroup> _complited, _uncomplited;
    bool _isCompleted = false;
};

// Flies from point to point, whatever happens.
class MgScanningbarrierEnemyDron final : public Component {
    BOOST_DESCRIBE_CLASS(MgScanningbarrierEnemyDron, (Component), (), (), (_points, _speed))

public:
    void Begin();
    void FlyOn(float seconds, float scale);  // which is the board's

private:
    List<Ref<SceneObject>> _points;
    int _speed = 500;

    std::size_t _next = 0;
};

struct Source {
    Ref<SceneObject> SourceGO;
    List<int> Position;  // column and row
};
BOOST_DESCRIBE_STRUCT(Source, (), (SourceGO, Position))

struct State : IMgStageState {
    List<List<bool>> CompletedTiles;  // by column and row
};
BOOST_DESCRIBE_STRUCT(State, (), (CompletedTiles))

// Drones fly over the rows of a field. What they have passed is cleared, and shows what it hid. Near an enemy they turn
// back, and can be sent again.
class MgScanningbarrierStage final : public StageShell<State>, public IMgOfTheMoment {
    BOOST_DESCRIBE_CLASS(MgScanningbarrierStage, (StageShell<State>), (), (),
                         (_buttons, _ourDrones, _loads, _ourDroneSpeed, _enemyDrones, _sources, _pivot, _xOffset,
                          _yOffset, _dangerousDistance, _droneAppearanceX, _droneDisppearanceX, _columnsCount, _redTile,
                          _greenTile, _tilesRoot, _clickSound, _greenAppearanceSound, _failSound, _scannedSound))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

protected:
    Routine Run() override;

private:
    void OnButtonClick(MgScanningbarrierButton& button);
    static void AnswerPresses();
    Routine Fly(int row);
    Routine FlyTo(int row, float x);
    bool IsInDanger(int row) const;
    void Scan(int row, float from, float to);
    void ShowTile(int column, int row) const;

    int Rows() const { return static_cast<int>(_buttons.size()); }
    bool IsScanned(const Source& source) const { return _state.CompletedTiles[source.Position[0]][source.Position[1]]; }
    bool IsRowScanned(int row) const;
    void ShowLoad(int row) const;
    Vec2 Seen(const SceneObject& thing) const { return Object().ToWorld().InversePoint(thing.Position()); }
    Vec3 PlaceAt(float x, int row) const;

    List<Ref<MgScanningbarrierButton>> _buttons;
    List<Ref<SceneObject>> _ourDrones;  // one in each row
    List<Ref<SceneObject>> _loads;      // what each of them carries, if anything
    AtLeastOne _ourDroneSpeed = 400;
    List<Ref<MgScanningbarrierEnemyDron>> _enemyDrones;
    List<Source> _sources;
    Ref<SceneObject> _pivot;  // the left end of the first row
    float _xOffset = 100, _yOffset = 100, _dangerousDistance = 60, _droneAppearanceX = 0, _droneDisppearanceX = 0;
    int _columnsCount = 1;
    Ref<SceneObject> _redTile, _greenTile, _tilesRoot;  // patterns, and what their copies lie in
    Asset<AudioClip> _clickSound, _greenAppearanceSound, _failSound, _scannedSound;

    List<List<Ref<SceneObject>>> _redTiles, _greenTiles;
};

}  // namespace MG::Scanningbarrier
