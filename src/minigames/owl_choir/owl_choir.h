#pragma once

#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "kits/ordered_stage.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "scenes/pointer_events_handler.h"

namespace MiniGames::mg_thereminplaying::Scripts {

enum class ArrowType { Left, Right, Up, Down };
BOOST_DESCRIBE_ENUM(ArrowType, Left, Right, Up, Down)

// It sounds whenever it is pressed.
class MmgThereminPlayingArrow final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgThereminPlayingArrow, (PointerEventsHandler), (), (),
                         (_arrowType, _clickAudioClip, _wrongArrow))

public:
    ArrowType GetArrowType() const { return _arrowType; }
    void SetWrongArrowState(bool state) const { ShowIfSet(_wrongArrow, nullptr, state); }
    void OnPointerClick(const PointerEvent& event) override;

private:
    ArrowType _arrowType = ArrowType::Left;
    Asset<AudioClip> _clickAudioClip;
    Ref<SceneObject> _wrongArrow;
};

struct MmgThereminPlayingState : IMgStageState {
    bool StageEnd = false;                // the whole melody has been heard
    int LastPlayerIndex = 0;              // so many notes were right
    List<ArrowType> PlayerArrowSequence;  // these
};
BOOST_DESCRIBE_STRUCT(MmgThereminPlayingState, (), (StageEnd, LastPlayerIndex, PlayerArrowSequence))

// A melody is played note by note. After each press the arrows change places: unseen if they have a group that can be
// faded out, else one sees them hop.
class MmgThereminPlayingStage final : public OrderedStage<MmgThereminPlayingState> {
    BOOST_DESCRIBE_CLASS(MmgThereminPlayingStage, (OrderedStage<MmgThereminPlayingState>), (), (),
                         (_clickArrows, _arrows, _arrowSequence, _wrongBbtLocalizationKey, _finalMelody,
                          _wrongClickAudioClip, _clickArrowsGroup))

public:
    using State = MmgThereminPlayingState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void SetVisibleForReset(bool, Callback onComplete) override { onComplete(); }  // only the marks go
    bool CheckWin() override { return _state.StageEnd; }
    Routine Skip(bool isChained) override;

protected:
    bool HasGrowingLists() const override { return true; }
    bool IsNext(const Component& arrow) const override;
    Routine DoNext(const Component& arrow) override;
    Routine Miss(const Component& arrow) override;
    void Judge() override;
    Routine Run() override;

private:
    int Count() const { return static_cast<int>(_arrowSequence.size()); }
    void ShowMarks(int count);
    Routine ShuffleArrowsPositions();
    Routine PlayFinalMelody();

    List<Ref<MmgThereminPlayingArrow>> _clickArrows;
    List<Ref<SceneObject>> _arrows;  // one mark for each note
    List<ArrowType> _arrowSequence;
    std::string _wrongBbtLocalizationKey;
    Asset<AudioClip> _finalMelody, _wrongClickAudioClip;
    Ref<CanvasGroup> _clickArrowsGroup;

    List<Home> _places;  // of the arrows, at first each has its own
    List<Subscription> _presses;
};

}  // namespace MiniGames::mg_thereminplaying::Scripts
