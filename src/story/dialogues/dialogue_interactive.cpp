#include "core/saving/saver_adapter.h"
#include "engine/animation/tween.h"
#include "engine/base/list.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/reflection/saved_record.h"
#include "engine/ui/canvas_group.h"
#include "kits/acting.h"

#include <algorithm>

// How a talk goes, as scales that the answers move.

namespace {

constexpr float FADE_TIME = 0.3f;

// The first ones of its marks are seen.
class DialogueInteractiveScale final : public Component {
    BOOST_DESCRIBE_CLASS(DialogueInteractiveScale, (Component), (), (), (_images))

public:
    void SetState(int value) {
        Appear(Object());
        Show(0, static_cast<int>(_images.size()), value, 0);
    }
    void UpdateState(int value) { Show(std::min(_state, value), std::max(_state, value), value, FADE_TIME); }

private:
    void Show(int from, int to, int value, float seconds) {
        _state = value;
        for (int i = from; i < std::min(to, static_cast<int>(_images.size())); ++i)
            Tween::Fade(_images[i], i < value ? 1 : 0, seconds);
    }

    List<Ref<Tintable>> _images;
    int _state = 0;
};

struct DialogueScalesState {
    List<int> State;  // of each scale
};
BOOST_DESCRIBE_STRUCT(DialogueScalesState, (), (State))

// Each update adds all that the answers so far have counted up. So what was said first weighs most.
class DialogueInteractive final : public Component {
    BOOST_DESCRIBE_CLASS(DialogueInteractive, (Component), (UpdateState, FinishInteractive), (),
                         (_dialogName, _defaultState, _scales, _winActionOnEnable, _failActionOnEnable, _maxValue,
                          _minValue))

public:
    void UpdateState() {
        Read();
        for (std::size_t i = 0; i < _scales.size(); ++i) {
            const int added = SaverAdapter::GetInt(_saveName + "_" + std::to_string(i + 1));
            int& level = _levels.State[i];
            level = std::max(std::min(level + added, _maxValue), _minValue);
            _scales[i]->UpdateState(level);
        }
        SaveState();
    }
    void FinishInteractive() {
        Read();
        const auto& end = IsWon() ? _winActionOnEnable : _failActionOnEnable;
        if (end) end->SetActive(true);
        Appear();
    }

protected:
    void OnStarted() override {
        Read();
        Appear();
    }

private:
    // The talk may go on, or be over, before the scales are seen for the first time.
    void Read() {
        if (!_saveName.empty()) return;
        _saveName = _dialogName + "_interactive";
        if (SaverAdapter::HasKey(_saveName)) FromJson(SaverAdapter::GetString(_saveName), _levels);
        if (_levels.State.size() != _scales.size()) {
            _levels.State = _defaultState;
            SaveState();
        }
        for (std::size_t i = 0; i < _scales.size(); ++i) _scales[i]->SetState(_levels.State[i]);
    }
    void Appear() { Tween::Fade(Object().Get<CanvasGroup>(), 1, FADE_TIME).Unscaled(); }

    // The first two scales speak against the player, the others for them.
    bool IsWon() const {
        const List<int>& levels = _levels.State;
        return levels[0] + levels[1] < levels[2] + levels[3];
    }
    void SaveState() const {
        SaverAdapter::SetString(_saveName, ToJson(_levels));
        SaverAdapter::Save();
    }

    std::string _dialogName;  // answers count for the scale 1 as "NAME_interactive_1"
    List<int> _defaultState;
    List<Ref<DialogueInteractiveScale>> _scales;
    Ref<SceneObject> _winActionOnEnable, _failActionOnEnable;
    int _maxValue = 0, _minValue = 0;

    DialogueScalesState _levels;
    std::string _saveName;
};

REGISTER_COMPONENT(DialogueInteractiveScale);
REGISTER_COMPONENT(DialogueInteractive);

}  // namespace
