#pragma once

#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "kits/picture_place.h"
#include "kits/stages/stage_shell.h"
#include "kits/strand.h"
#include "scenes/pointer_events_handler.h"

#include <optional>

class MgLondonmapChoice final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgLondonmapChoice, (PointerEventsHandler), (), (), ())
};

// A place on the map. Its press spreads a fan of pictures, one of which it then shows.
class MgLondonmapPoint final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgLondonmapPoint, (PointerEventsHandler), (), (),
                         (_activeImage, _addImage, _choicesCanvasGroup, _choices, _winChoiceNum, _hideShowTime))

public:
    Event<MgLondonmapPoint&, int> OnChoiceClicked;

    int WinChoiceNum() const { return _winChoiceNum; }
    int Count() const { return static_cast<int>(_choices.size()); }

    void Init();
    void SetImage(int choice);  // -1: its own picture
    void SetActive(bool isActive);
    void SetCurrentPoint(bool isCurrent);
    void CloseAtOnce();
    Routine ShowChoices();
    Routine HideChoices();

    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;

private:
    Routine Spread(bool isOpen);
    void Highlight(bool isOn);

    Ref<Pictured> _activeImage;
    Ref<Tintable> _addImage;
    Ref<CanvasGroup> _choicesCanvasGroup;
    List<Ref<MgLondonmapChoice>> _choices;
    int _winChoiceNum = 0;
    float _hideShowTime = 0.3f;

    List<Vec2> _originalChoicesPosition;
    std::optional<PicturePlace> _shown;
    bool _isCurrent = false;
    List<Subscription> _presses;
};

// Keeps one fan open at a time.
class MgLondonmapPointsConnector final : public Component {
    BOOST_DESCRIBE_CLASS(MgLondonmapPointsConnector, (Component), (), (), ())

public:
    void SetCurrentChoicesPoint(Ref<MgLondonmapPoint> point);  // a second press closes it
    bool HideShownChoices();                                   // false: there were none
    void Forget() { _choicesShownPoint = nullptr; }

private:
    Ref<MgLondonmapPoint> _choicesShownPoint;
};

struct Relation {
    List<Ref<MgLondonmapPoint>> Points;  // two
    Ref<CanvasGroup> RelationLine;
    std::string BbtKey;  // said when it is made
};
BOOST_DESCRIBE_STRUCT(Relation, (), (Points, RelationLine, BbtKey))

struct MgLondonmapState : IMgStageState {
    List<bool> RelationsState;  // which links are made
    List<int> PointsState;      // the choice that each point shows
};
BOOST_DESCRIBE_STRUCT(MgLondonmapState, (), (RelationsState, PointsState))

// Points of a map are joined by choosing pictures: first at one, then at the other, and both must be right. In
// between a line runs from the first one to the pointer. Where both have been chosen before, two presses do.
class MgLondonmapStage final : public StageShell<MgLondonmapState> {
    BOOST_DESCRIBE_CLASS(MgLondonmapStage, (StageShell<MgLondonmapState>), (), (),
                         (_points, _winRelations, _pointsConnector, _line, _radius, _clickSfx, _setLineSfx,
                          _defaultPointState))

public:
    using State = MgLondonmapState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;

protected:
    State GetSolvedState() const override;
    void OnUpdate() override;

private:
    void OnPointClick(int point);
    void OnChoiceClicked(MgLondonmapPoint& point, int choice);
    bool TryToJoin(Ref<MgLondonmapPoint> first, MgLondonmapPoint& second);
    int GetRelationId(const MgLondonmapPoint& first, const MgLondonmapPoint& second) const;
    bool IsRight(const MgLondonmapPoint& point) const;
    void MakeRelation(int relation);
    void StartLineAt(MgLondonmapPoint& point);
    void Lead();
    void StopDrag();

    List<Ref<MgLondonmapPoint>> _points;
    List<Relation> _winRelations;
    Ref<MgLondonmapPointsConnector> _pointsConnector;
    Ref<SceneObject> _line;
    float _radius = 0;  // of a point: so far from its middle the line ends
    Asset<AudioClip> _clickSfx, _setLineSfx;
    int _defaultPointState = -1;

    Ref<Strand> _strand;                  // which stretches the line
    Ref<MgLondonmapPoint> _currentPoint;  // where the line begins
    Ref<MgLondonmapPoint> _over;          // under the pointer
    Ref<MgLondonmapPoint> _clicked;       // the line stays there until the next choice
    Ref<MgLondonmapPoint> _pressed;       // last
    List<Subscription> _hears;
};
