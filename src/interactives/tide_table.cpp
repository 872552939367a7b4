#include "core/own_size.h"
#include "engine/base/list.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "interface/pointer_enter_handler.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>
#include <map>

namespace Interactive::TextVariants {

// A place in a text that can't be read any more, and what may have stood there.
struct InteractiveTextVariant {
    Ref<Tintable> BlurImage;
    Ref<Text> TextField;
    Ref<SceneObject> VariantsParent;  // its children have the variants as their texts
    int WinIndex = 0;
};
BOOST_DESCRIBE_STRUCT(InteractiveTextVariant, (), (BlurImage, TextField, VariantsParent, WinIndex))

struct InteractiveTextVariantsState : IMgStageState {
    List<int> Variants;  // chosen for each field; -1: none yet
};
BOOST_DESCRIBE_STRUCT(InteractiveTextVariantsState, (), (Variants))

// A press on a field shows its variants, another one chooses, or one of them is dragged there. What was chosen can be
// changed.
class InteractiveTextVariants final : public StageShell<InteractiveTextVariantsState> {
    BOOST_DESCRIBE_CLASS(InteractiveTextVariants, (StageShell<InteractiveTextVariantsState>),
                         (OnBlurredTextClick, OnVariantClick), (),
                         (_interactiveFields, _correctAnswerColor, _wrongAnswerColor, _wrongAnswerSteps,
                          _clickOnBlurredPartAudio, _clickOnTextVariantAudio))

public:
    void Init() override {
        std::vector<Ref<PointerEventsHandler>> fields;
        for (const InteractiveTextVariant& field : _interactiveFields) {
            fields.emplace_back(PointerEventsHandler::Of(ObjectWith(*field.BlurImage)));
            _homes.push_back(field.VariantsParent->LocalPosition());
            _blurs.push_back(field.BlurImage->GetColor().a);
            _unread.emplace_back(field.TextField->GetText(), field.TextField->GetColor());
            OwnSize(*field.VariantsParent);
            const auto* pointer = ObjectWith(*field.BlurImage).Get<PointerEnterHandler>();
            _lights.push_back(pointer ? pointer->FocusObject() : nullptr);
            std::vector<Ref<PointerEventsHandler>> variants;
            for (SceneObject* variant : field.VariantsParent->Children())
                variants.emplace_back(PointerEventsHandler::Of(*variant));
            Keep(_presses, TellNumbers(variants, &PointerEventsHandler::OnMouseClick,
                                       [this](int variant) { OnVariantClick(variant); }));
            Keep(_presses,
                 TellNumbers(variants, &PointerEventsHandler::OnMouseDrag, [this](int variant) { Lead(variant); }));
            Keep(_presses,
                 TellNumbers(variants, &PointerEventsHandler::OnEndMouseDrag, [this](int variant) { LetGo(variant); }));
        }
        Keep(_presses, TellNumbers(fields, &PointerEventsHandler::OnMouseClick,
                                   [this](int field) { OnBlurredTextClick(field); }));
    }
    InteractiveTextVariantsState GetDefaultState() override {
        return {.Variants = std::vector<int>(_interactiveFields.size(), -1)};
    }
    bool IsValid(const InteractiveTextVariantsState& state) const override {
        for (std::size_t i = 0; i < _interactiveFields.size(); ++i)
            if (state.Variants[i] < -1 || state.Variants[i] >= std::ssize(VariantsOf(i))) return false;
        return true;
    }
    void UpdateState(const InteractiveTextVariantsState& state) override {
        _currentIndex = -1;
        for (std::size_t i = 0; i < _interactiveFields.size(); ++i) {
            const InteractiveTextVariant& field = _interactiveFields[i];
            field.VariantsParent->SetLocalScale(OwnSize(*field.VariantsParent) * 0);
            Tween::Fade(field.BlurImage, state.Variants[i] == -1 ? _blurs[i] : 0, 0);
            Swell(i, false, 0);
            Write(i, state.Variants[i]);
            SetLitByPointer(i, state.Variants[i] == -1);
        }
        for (const auto& [variant, place] : _ownPlaces) variant->SetLocalPosition(place);
    }
    bool CheckWin() override { return NextWrong() == -1; }

    // A field, and then its right variant.
    std::vector<SceneObject*> GetHintObject() override {
        if (_currentIndex != -1 && !IsRight(_currentIndex))
            return {VariantsOf(_currentIndex)[_interactiveFields[_currentIndex].WinIndex]};
        if (_currentIndex != -1) Play(ShowVariants(-1));
        if (CheckWin()) return {};
        return {&ObjectWith(*_interactiveFields[NextWrong()].BlurImage)};
    }

    void OnBlurredTextClick(int field) {
        if (!IsActiveStage()) return;
        PlayIfSet(_clickOnBlurredPartAudio);
        Play(ShowVariants(field == _currentIndex ? -1 : field));
    }
    void OnVariantClick(int variant) {
        if (!IsActiveStage() || _currentIndex == -1) return;
        PlayIfSet(_clickOnTextVariantAudio);
        Play(Choose(_currentIndex, variant));
    }

private:
    static constexpr float TWEEN_TIME = 0.3f;

    const std::vector<SceneObject*>& VariantsOf(std::size_t field) const {
        return _interactiveFields[field].VariantsParent->Children();
    }
    bool IsRight(std::size_t field) const { return _state.Variants[field] == _interactiveFields[field].WinIndex; }
    int NextWrong() const {
        for (std::size_t i = 0; i < _interactiveFields.size(); ++i)
            if (!IsRight(i)) return static_cast<int>(i);
        return -1;
    }
    void Write(std::size_t index, int variant) const {
        const InteractiveTextVariant& field = _interactiveFields[index];
        const auto& [unread, color] = _unread[index];
        const Ref<Text>& text = Appear(field.TextField);
        text->SetText(variant == -1 ? unread : Ref(VariantsOf(index)[variant]->GetInChildren<Text>())->GetText());
        text->SetColor(variant == -1 ? color : variant == field.WinIndex ? _correctAnswerColor : _wrongAnswerColor);
    }

    // Only what hasn't been filled yet lights up.
    void SetLitByPointer(std::size_t field, bool isLit) const {
        auto* pointer = ObjectWith(*_interactiveFields[field].BlurImage).Get<PointerEnterHandler>();
        if (!pointer) return;
        if (!isLit && _lights[field]) _lights[field]->SetActive(false);
        pointer->SetFocusObject(isLit ? _lights[field] : nullptr);
    }

    void Lead(int variant) {
        if (!IsActiveStage() || _currentIndex == -1) return;
        SceneObject& led = *VariantsOf(_currentIndex)[variant];
        _ownPlaces.try_emplace(&led, led.LocalPosition());
        _led = led;
        led.SetPosition(Input::Get().Position());
    }
    void LetGo(int variant) {
        if (!_led) return;
        SceneObject& led = *std::exchange(_led, nullptr);
        Tween::MoveLocal(led, _ownPlaces.at(&led), TWEEN_TIME).TiedTo(Object());
        if (_currentIndex == -1) return;
        const auto hits = Pointer::Get().AllHitsAt(Input::Get().Position());
        const SceneObject* field = &ObjectWith(*_interactiveFields[_currentIndex].BlurImage);
        if (std::find(hits.begin(), hits.end(), field) != hits.end()) OnVariantClick(variant);
    }

    // The field that is asked for is seen to be it.
    Tween Swell(std::size_t index, bool isAskedFor, float seconds) {
        SceneObject& field = ObjectWith(*_interactiveFields[index].BlurImage);
        return Tween::Scale(field, OwnSize(field) * (isAskedFor ? 1.2f : 1), seconds).TiedTo(Object());
    }

    // They grow out of their field, and back into it.
    Routine ShowVariants(int next) {
        const int former = std::exchange(_currentIndex, next);
        Tween last;
        if (former != -1) last = Grow(former, false);
        if (next != -1) last = Grow(next, true);
        co_await last;
    }
    Tween Grow(int index, bool isOpened) {
        SceneObject& variants = *_interactiveFields[index].VariantsParent;
        const Vec3 field = PlaceOn(ObjectWith(*_interactiveFields[index].BlurImage), variants).position;
        if (isOpened) Appear(variants);
        Swell(index, isOpened, TWEEN_TIME);
        variants.SetLocalPosition(isOpened ? field : _homes[index]);
        variants.SetLocalScale(OwnSize(variants) * (isOpened ? 0 : 1));
        Tween::MoveLocal(variants, isOpened ? _homes[index] : field, TWEEN_TIME).TiedTo(Object());
        return Tween::Scale(variants, OwnSize(variants) * (isOpened ? 1 : 0), TWEEN_TIME).TiedTo(Object());
    }

    Routine Choose(int index, int variant) {
        const InteractiveTextVariant& field = _interactiveFields[index];
        const int former = std::exchange(_state.Variants[index], variant);
        RaiseStateUpdateEvent();
        if (variant != field.WinIndex) RunSteps(_wrongAnswerSteps);
        const RoutineHandle closing = StartRoutine(ShowVariants(-1));
        if (former == -1) {
            Tween::Fade(field.BlurImage, 0, TWEEN_TIME).TiedTo(Object());
            SetLitByPointer(index, false);
        }
        if (variant != former) {
            co_await Tween::Fade(field.TextField, 0, TWEEN_TIME / 2).TiedTo(Object());
            Write(index, variant);
            Tween::Fade(field.TextField, 0, 0);
            co_await Tween::Fade(field.TextField, 1, TWEEN_TIME / 2).TiedTo(Object());
        }
        co_await closing;
    }

    List<InteractiveTextVariant> _interactiveFields;
    Color _correctAnswerColor, _wrongAnswerColor;
    StepList _wrongAnswerSteps;
    Asset<AudioClip> _clickOnBlurredPartAudio, _clickOnTextVariantAudio;

    int _currentIndex = -1;                   // whose variants are shown
    Ref<SceneObject> _led;                    // the one that is dragged just now
    std::map<SceneObject*, Vec3> _ownPlaces;  // of variants that were dragged: they may still fly
    List<Vec3> _homes;
    List<float> _blurs;                                  // how dense they are
    std::vector<std::pair<std::string, Color>> _unread;  // what is seen below them at the start
    List<Ref<SceneObject>> _lights;                      // of the fields, under the pointer
    List<Subscription> _presses;
};

REGISTER_COMPONENT(InteractiveTextVariants);

}  // namespace Interactive::TextVariants
