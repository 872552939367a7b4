#pragma once

#include "engine/base/list.h"
#include "kits/exchange_stage.h"
#include "kits/marked_place.h"
#include "scenes/pointer_events_handler.h"

#include <array>

class MgIntosecondstoryStar final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgIntosecondstoryStar, (PointerEventsHandler), (), (), (_activeImage))

public:
    void SetActive(bool isActive, float seconds = 0.2f);

private:
    Ref<Tintable> _activeImage;
};

class MgIntosecondstoryArrow final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(MgIntosecondstoryArrow, (Component), (), (), (_arrowDirection))

public:
    Event<MgIntosecondstoryArrow&> OnClick;

    const std::array<int, 2>& ArrowDirection() const { return _arrowDirection; }
    void SetUsable(bool isUsable);  // it stays in sight
    void OnPointerClick(const PointerEvent&) override { OnClick(*this); }

private:
    std::array<int, 2> _arrowDirection{};  // columns and rows

    float _ownAlpha = -1;  // not known yet
};

struct PositionColumn {
    List<MarkedPlace> Positions;
};
BOOST_DESCRIBE_STRUCT(PositionColumn, (), (Positions))

// The sky, of which a window shows a part at a time. Arrows move it from one preset place to the next.
class MgIntosecondstoryCosmosController final : public Component {
    BOOST_DESCRIBE_CLASS(MgIntosecondstoryCosmosController, (Component), (), (), (_positionColums, _arrows, _speed))

public:
    using Ids = std::array<int, 2>;  // column and row

    Event<const Ids&> OnPositionChanged;

    void Init(const Ids& ids);  // at once
    Routine SetPosition(Ids ids);
    bool Has(const Ids& ids) const;

protected:
    void OnCreated() override;

private:
    Vec2 PlaceAt(const Ids& ids) const;
    Ids Beyond(const MgIntosecondstoryArrow& arrow) const;
    void SetArrows();

    List<PositionColumn> _positionColums;
    List<Ref<MgIntosecondstoryArrow>> _arrows;
    float _speed = 300;

    Ids _currentPositionIds{};
    List<Subscription> _presses;
};

struct WinRelations {
    List<Ref<MgIntosecondstoryStar>> Stars;  // two
};
BOOST_DESCRIBE_STRUCT(WinRelations, (), (Stars))

struct MgIntosecondstoryState : IMgStageState {
    List<List<int>> Relations;  // the two stars that each line joins
    std::array<int, 2> CurrentCosmosPosition{};
};
BOOST_DESCRIBE_STRUCT(MgIntosecondstoryState, (), (Relations, CurrentCosmosPosition))

// A star sign is drawn from star to star. There are just as many lines as it has: who has used them up wrongly
// begins anew.
class MgIntosecondstoryStage final : public ExchangeStage<MgIntosecondstoryState> {
    BOOST_DESCRIBE_CLASS(MgIntosecondstoryStage, (ExchangeStage<MgIntosecondstoryState>), (), (),
                         (_cosmosController, _winRelationsForStages, _stars, _linesRoot, _line, _defaultCosmosPosition,
                          _winCosmosPosition, _clickSfx))

public:
    using State = MgIntosecondstoryState;

    void Init() override;
    State GetDefaultState() override { return {.CurrentCosmosPosition = _defaultCosmosPosition}; }
    bool IsValid(const State& state) const override;
    bool IsLost() override { return IsUsedUp() && !CheckWin(); }
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

protected:
    float FadeTime() const override { return 0.4f; }
    void ShowState(const State& state) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;
    void Judge() override { CompleteOrFail(); }
    void Complete() override { StartRoutine(Win()); }
    Routine Run() override;

private:
    void OnStarClick(int star);
    std::vector<int> PairOf(const WinRelations& relation) const;
    int IsRelated(const std::vector<int>& pair) const;  // the line that joins them, -1: none
    bool IsUsedUp() const { return _state.Relations.size() >= _winRelationsForStages.size(); }
    void ShowLines();
    void LayLine(int line);  // between its stars
    Tween FadeLine(int line, float alpha, float seconds);
    Routine Win();

    Ref<MgIntosecondstoryCosmosController> _cosmosController;
    List<WinRelations> _winRelationsForStages;
    List<Ref<MgIntosecondstoryStar>> _stars;
    Ref<SceneObject> _linesRoot;
    Ref<SceneObject> _line;  // the pattern of those that are drawn, as long as it is high
    std::array<int, 2> _defaultCosmosPosition{}, _winCosmosPosition{};
    Asset<AudioClip> _clickSfx;

    List<Ref<SceneObject>> _lines;  // drawn ones, and others that wait to be used again
    List<Subscription> _hears;
};
