#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/dials_stage.h"
#include "kits/sounds.h"
#include "scenes/pointer_events_handler.h"

namespace MG::Darktradition {

// A blind of coloured glass before a row or a column of panes.
class MgDarktraditionClickableObject final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgDarktraditionClickableObject, (PointerEventsHandler), (), (), (_image))

public:
    void SetLook(const Asset<Sprite>& look);

private:
    Ref<Image> _image;
};

// A pane, with somebody behind it who can be seen unless the glass has his own colour.
class MgDarktraditionPane final : public Component {
    BOOST_DESCRIBE_CLASS(MgDarktraditionPane, (Component), (), (), (_image, _shadow))

public:
    void Show(const Color& color, bool isHidden, float seconds);

private:
    Ref<Image> _image, _shadow;
};

struct State : IMgStageState {
    List<int> ObjectsColor;  // of each blind
};
BOOST_DESCRIBE_STRUCT(State, (), (ObjectsColor))

// Each press gives a blind the next colour. Two of them lie before each pane, and their colours mix.
class MgDarktraditionStage final : public DialsStage<State> {
    BOOST_DESCRIBE_CLASS(MgDarktraditionStage, (DialsStage<State>), (), (),
                         (_colorVariants, _looks, _clickableObjects, _panes, _columnsCount, _startColorIndexes,
                          _winColorIndexes, _clickImageAudios))

public:
    void Init() override;
    State GetDefaultState() override { return {.ObjectsColor = _startColorIndexes}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;

protected:
    State GetSolvedState() const override { return {.ObjectsColor = _winColorIndexes}; }
    std::optional<Routine> JourneyTo(const State& state) override { return Travel(state.ObjectsColor); }
    int Value(int blind) const override { return _state.ObjectsColor[blind]; }
    void SetValue(int blind, int value) override { _state.ObjectsColor[blind] = value; }
    std::vector<int> Targets() const override { return _winColorIndexes; }
    int Count(int) const override { return static_cast<int>(_looks.size()); }
    Routine ShowTurn(int blind, int steps) override;

private:
    int MixtureAt(int pane, const std::vector<int>& blinds) const;
    void Show(const std::vector<int>& blinds, float seconds);
    Routine Travel(std::vector<int> blinds);

    List<Color> _colorVariants;  // the pure ones, then the first with the second, with the third, and those two
    List<Asset<Sprite>> _looks;  // of a blind
    List<Ref<MgDarktraditionClickableObject>> _clickableObjects;  // of the columns, then of the rows
    List<Ref<MgDarktraditionPane>> _panes;                        // row by row
    int _columnsCount = 4;
    List<int> _startColorIndexes, _winColorIndexes;
    List<Asset<AudioClip>> _clickImageAudios;

    List<Subscription> _presses;
    SoundRound _clicks;
};

}  // namespace MG::Darktradition
