#pragma once

#include "core/sound/sound_list.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/arrange_stage.h"

class Tintable;
class UiRect;

namespace MG::Longtimefriendship {

// What cells and items have in common: one set of lights while the right ones are together, another one while not.
class LitByFit : public Component {
    BOOST_DESCRIBE_CLASS(LitByFit, (Component), (), (), (_correctLights, _wrongLights))

public:
    static constexpr float CORRECT_WRONG_ANIMATION_TIME = 0.5f;

    void UpdateLights(bool isCorrect, float seconds);
    void PutLightsOut(float seconds);

private:
    List<Ref<Tintable>> _correctLights, _wrongLights;
};

class MmgLongtimefriendshipItem final : public LitByFit, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MmgLongtimefriendshipItem, (LitByFit), (), (), (_mass, _selectionLights))

public:
    static constexpr float LIGHT_ANIMATION_TIME = 0.1f;

    Event<MmgLongtimefriendshipItem&> OnPressed;

    float Mass() const { return _mass; }
    void SetSelectionLight(bool isLit);

    void OnPointerDown(const PointerEvent&) override { OnPressed(*this); }

private:
    float _mass = 1;
    List<Ref<Tintable>> _selectionLights;
};

// A cell on a spring, which gives way to what it carries.
class MmgLongtimefriendshipCell final : public LitByFit {
    BOOST_DESCRIBE_CLASS(MmgLongtimefriendshipCell, (LitByFit), (), (), (_spring, springImage))

public:
    static constexpr float ANIMATION_TIME = 0.5f;

    void Init();
    void Sink(float mass, bool useAnim);  // without weight it stands as in the scene

private:
    void Bounce(const Vec3& target);

    float _spring = 1;  // its stiffness
    Ref<UiRect> springImage;

    Vec3 _defaultLocalPosition;
    Vec2 _defaultSpringImageSizeDelta;
};

struct State : IMgStageState {
    List<int> LongtimefriendshipState;  // the cell of each item
};
BOOST_DESCRIBE_STRUCT(State, (), (LongtimefriendshipState))

// Items of different weight trade their cells, until each is on the spring that was made for it.
class MmgLongtimefriendshipStage final : public ArrangeStage<State, MmgLongtimefriendshipItem> {
    using Arranging = ArrangeStage<State, MmgLongtimefriendshipItem>;
    BOOST_DESCRIBE_CLASS(MmgLongtimefriendshipStage, (Arranging), (), (),
                         (_items, _cells, _startState, _winState, _selectSound, _deselectSound, _swapSound))

public:
    void Init() override;
    State GetDefaultState() override { return {.LongtimefriendshipState = _startState}; }
    bool IsValid(const State& state) const override;
    Routine Skip(bool isChained) override;

protected:
    State GetSolvedState() const override { return {.LongtimefriendshipState = _winState}; }
    const List<Ref<MmgLongtimefriendshipItem>>& Pieces() const override { return _items; }
    int PlaceOf(int piece) const override { return _state.LongtimefriendshipState[piece]; }
    void Put(int piece, int place) override { _state.LongtimefriendshipState[piece] = place; }
    bool IsRight(int piece) const override { return PlaceOf(piece) == _winState[piece]; }

    void ShowState(const State& state) override;
    Routine Run() override;
    void Lay(int piece, int place) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;
    Routine Travel(const std::vector<Move>& moves) override;
    std::optional<Routine> JourneyTo(const State& state) override { return GoHome(state.LongtimefriendshipState); }
    void Complete() override { StartRoutine(Win()); }

private:
    void OnClickItem(MmgLongtimefriendshipItem& item) { BeginPress(IndexOf(_items, &item)); }
    Routine Settle(std::vector<int> pieces);
    Routine GoHome(std::vector<int> cells);
    void ShowFit(int piece, float seconds);
    Routine Win();

    List<Ref<MmgLongtimefriendshipItem>> _items;
    List<Ref<MmgLongtimefriendshipCell>> _cells;
    List<int> _startState{3, 1, 2, 0}, _winState{0, 1, 2, 3};  // the cell of each item
    SoundList _selectSound, _deselectSound, _swapSound;
};

}  // namespace MG::Longtimefriendship
