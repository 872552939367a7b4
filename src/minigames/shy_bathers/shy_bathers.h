#pragma once

#include "engine/base/at_least_one.h"
#include "engine/base/list.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "kits/dials_stage.h"
#include "kits/sounds.h"
#include "scenes/pointer_events_handler.h"

namespace MG::Darktradition {

// A picture that is tinted, as a blind of coloured glass before a row or a column of panes.
class MgDarktraditionClickableObject final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgDarktraditionClickableObject, (PointerEventsHandler), (), (), (_sign))

public:
    Tween SetColor(const Color& color, float seconds);
    void SetSign(const Asset<Sprite>& sign);  // none: it has no colour yet

private:
    Ref<SceneObject> _sign;  // for whoever can't tell colours; may be missing
};

// A pane, with somebody behind it who can be seen unless the glass has his own colour.
class MgDarktraditionPane final : public Component {
    BOOST_DESCRIBE_CLASS(MgDarktraditionPane, (Component), (), (), (_image, _shadow))

public:
    void Show(const Color& color, bool isHidden, float seconds);

private:
    Ref<Tintable> _image, _shadow;
};

struct State : IMgStageState {
    List<int> ObjectsColor;  // of each picture; -1: none yet
};
BOOST_DESCRIBE_STRUCT(State, (), (ObjectsColor))

// Each press gives a picture the next colour. Where there are panes, two of them lie before each, and their colours
// mix.
class MgDarktraditionStage final : public DialsStage<State> {
    BOOST_DESCRIBE_CLASS(MgDarktraditionStage, (DialsStage<State>), (), (),
                         (_colorVariants, _clickableObjects, _winColorIndexes, _optionalCheckColorsButton,
                          _clickImageAudios, _signs, _panes, _columnsCount, _mixedColors))

public:
    void Init() override;
    State GetDefaultState() override { return {.ObjectsColor = std::vector<int>(_clickableObjects.size(), -1)}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;

protected:
    State GetSolvedState() const override { return {.ObjectsColor = _winColorIndexes}; }
    std::optional<Routine> JourneyTo(const State& state) override { return Travel(state.ObjectsColor); }
    int Value(int picture) const override { return _state.ObjectsColor[picture]; }
    void SetValue(int picture, int value) override { _state.ObjectsColor[picture] = value; }
    std::vector<int> Targets() const override { return _winColorIndexes; }
    int Count(int) const override { return static_cast<int>(_colorVariants.size()); }
    Routine ShowTurn(int picture, int steps) override;
    void Complete() override;

private:
    Color ColorOf(int value) const { return value == -1 ? Color() : _colorVariants[value]; }
    Tween Dye(int picture, int value, float seconds);
    int MixtureAt(int pane, const List<int>& colors) const;  // beyond the pure colours: a mixed one
    void Show(const List<int>& colors, float seconds);
    void ShowButton(bool isShown);
    Routine Travel(List<int> colors);
    Routine HintCorrectColors();

    List<Color> _colorVariants;
    List<Ref<MgDarktraditionClickableObject>> _clickableObjects;  // with panes: of the columns, then of the rows
    List<int> _winColorIndexes;
    Ref<Button> _optionalCheckColorsButton;  // shows for a while what each should be
    List<Asset<AudioClip>> _clickImageAudios;
    List<Asset<Sprite>> _signs;  // of the colours

    List<Ref<MgDarktraditionPane>> _panes;  // row by row
    AtLeastOne _columnsCount = 4;
    List<Color> _mixedColors;  // the first with the second, with the third…, the second with the third…

    List<Subscription> _presses;
    SoundRound _clicks;
};

}  // namespace MG::Darktradition
