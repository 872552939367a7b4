#include "story/dialogues/transition_executors.h"

#include "core/sound/audio_system.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/ui_rect.h"
#include "interface/interface_controller.h"
#include "inventory/inventory.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/actions/on_drop_event.h"
#include "scenes/effects/option_effects.h"
#include "story/dialogue_manager.h"
#include "story/dialogues/characters_container.h"
#include "story/dialogues/dialogue_notes.h"
#include "story/dialogues/dialogue_view.h"
#include "story/time_to_see.h"

#include <algorithm>

namespace {

const SceneObject* Pattern(const std::string& prefab) { return prefab.empty() ? nullptr : Prefabs::Get().Find(prefab); }

Asset<Sprite> PictureOf(const InventoryObjectData* item) {
    const auto* simple = dynamic_cast<const DefaultInventoryObjectData*>(item);
    return simple ? simple->ItemSprite() : nullptr;
}

}  // namespace

// ---- by listening

void ContinueButton::Show(std::function<void()> onClick) {
    _click = _button.OnClick.Listen([this, onClick = std::move(onClick)] {
        const auto goOn = onClick;
        Hide();
        goOn();
    });
    _button.Object().SetActive(true);
}

void ContinueButton::Hide() {
    _click.End();
    _button.Object().SetActive(false);
}

void NodeTransitionCommonExecutor::Execute(const NodeTransitionCommonData& data, std::function<void()>) {
    _continueButton.Show([this, next = data.NextNodeIndex] { _onNextNode(next); });
}

void NodeTransitionCommonTimerExecutor::Execute(const NodeTransitionCommonTimerData& data, std::function<void()>) {
    const auto goOn = [this, next = data.NextNodeIndex] {
        Hide();
        _onNextNode(next);
    };
    _continueButton.Show(goOn);
    _timer = Executor::Host(WaitFor(data.AutoContinueAfterTime, goOn));
}

Routine NodeTransitionCommonTimerExecutor::WaitFor(float seconds, std::function<void()> goOn) {
    co_await Seconds(seconds);
    goOn();
}

void NodeTransitionCommonTimerExecutor::Hide() {
    _timer.Stop();
    _continueButton.Hide();
}

// ---- by answering

void NodeTransitionAnswerExecutor::Execute(const NodeTransitionAnswerData& data, std::function<void()>) {
    for (int i = 0; i < std::ssize(data.Answers); ++i)
        if (data.Answers[i] && data.Answers[i]->CheckDependencies()) AddButton(i, *data.Answers[i]);
    if (_buttons.empty()) {
        Report::Note("Skipped answers node, cause no answers available");
        return _onNextNode(data.SkipToNextNodeIndex);
    }
    FitButtons();
    if (_buttons.size() == 1) _glance = Executor::Host(GoOnByAnyPress());
    if (data.ActivateTutorial) DialogueManager::ActivateTutorial(DialogueManager::TutorialType::AnswersTutorial);
}

// Where there is nothing to choose, the press that turns all pages turns this one, too, once it can have been read.
Routine NodeTransitionAnswerExecutor::GoOnByAnyPress() {
    co_await Seconds(TimeToSee);
    _continueButton.Show(_giveLast);
}

void NodeTransitionAnswerExecutor::AddButton(int index, const AAnswer& answer) {
    SceneObject& object = Instantiate(_pattern, &_root);
    object.SetName("Answer" + std::to_string(_buttons.size()));
    object.SetActive(true);
    _buttons.emplace_back(object);
    if (auto* text = object.GetInChildren<Text>()) text->SetLocalizedText(answer.Text);
    _giveLast = [this, index, &answer] { OnAnswerClick(index, answer); };
    if (auto* button = object.Get<Button>()) _clicks.push_back(button->OnClick.Listen(_giveLast));
}

// Many are smaller, or the first ones would lie above the screen.
void NodeTransitionAnswerExecutor::FitButtons() {
    constexpr float Smallest = 0.4f;
    const auto* column = _root.Get<VerticalLayout>();
    const auto* canvas = _root.GetInParents<Canvas>();
    if (!column || !canvas) return;
    _root.SetLocalScale(_usualScale);
    const float each = UiRect::BoxOf(*_buttons.front()).Size().y + column->Spacing(),
                height = _root.ToWorld().BoundsOf({{0, 0}, {0, each * static_cast<float>(_buttons.size())}}).Size().y,
                top = canvas->Object().ToWorld().BoundsOf(UiRect::BoxOf(canvas->Object())).max.y;
    _root.SetLocalScale(_usualScale * std::clamp((top - _root.Position().y) / height, Smallest, 1.0f));
}

void NodeTransitionAnswerExecutor::OnAnswerClick(int index, const AAnswer& answer) {
    Report::Note("Selected answer " + std::to_string(index));
    RemoveButtons();
    answer.FinishAnswer();
    _onNextNode(answer.NextDialogueNode);
}

void NodeTransitionAnswerExecutor::RemoveButtons() {
    _glance.Stop();
    if (_buttons.size() == 1) _continueButton.Hide();
    _clicks.clear();
    for (const auto& button : std::exchange(_buttons, {}))
        if (button) World::Get().Destroy(*button);
}

std::vector<SceneObject*> NodeTransitionAnswerExecutor::GetTutorialTargets() const {
    std::vector<SceneObject*> targets;
    for (const auto& button : _buttons) targets.push_back(button.Get());
    return targets;
}

// ---- by taking, giving and reading

template <class Data>
static constexpr auto TipOn =
    std::is_same_v<Data, NodeTransitionGetEventData> ? DialogueManager::TutorialType::GetEventTutorial
                                                     : DialogueManager::TutorialType::UseEventTutorial;

// Most see by themselves what a hand wants, and whoever is at it needs no word.
static Routine ExplainLater(DialogueManager::TutorialType tutorial) {
    constexpr float Hesitation = 5;
    for (float rest = 0; rest < Hesitation; co_await NextFrame()) {
        const bool isAtIt = Input::Get().IsHeld() || Input::Get().WasReleased() || InputLock::Get().IsHeld();
        rest = isAtIt ? 0 : rest + Clock::Get().Delta();
    }
    DialogueManager::ActivateTutorial(tutorial);
}

template <class Data>
void HandingExecutor<Data>::Execute(const Data& data, std::function<void()>) {
    if (IsDone(data)) return this->_onNextNode(data.NextNodeIndex);
    _data = &data;
    _object = Place(data);
    if (!_object) {
        Forget();
        return this->_onNextNode(data.NextNodeIndex);
    }
    _view.SetDialogPanelVisible(false);
    InterfaceController::ShowPanelWithButtonsRequest("inventoryPanel", {"hint"}, SetButtonMode::Override, true);
    if constexpr (requires { data.ActivateTutorial; })
        if (data.ActivateTutorial) _tip = Executor::Host(ExplainLater(TipOn<Data>));
}

// What was taken or given finds its end by itself.
template <class Data>
void HandingExecutor<Data>::Complete() {
    const Data* const data = _data;
    Forget();
    if constexpr (requires { data->ActivateTutorial; }) DialogueManager::FindOut(TipOn<Data>);
    _view.SetDialogPanelVisible(true);
    if (!data) return Report::Error("Strange behaviour, data should not be null!");
    if (data->NextNodeIndex != -1) InterfaceController::SetInterfaceVisibleRequest(false);
    this->_onNextNode(data->NextNodeIndex);
}

template <class Data>
void HandingExecutor<Data>::FinalizeAfterQueueCompleted(const ATaskData&) {
    if (_object) World::Get().Destroy(*_object);
    _view.SetDialogPanelVisible(true);  // for the next talk
    Forget();
}

template <class Data>
void HandingExecutor<Data>::Forget() {
    _completion.End();
    _tip.Stop();
    _object = nullptr;
    _data = nullptr;
}

template <class Data>
std::vector<SceneObject*> HandingExecutor<Data>::GetTutorialTargets() const {
    return _object ? std::vector{_object.Get()} : std::vector<SceneObject*>{};
}

template class HandingExecutor<NodeTransitionGetEventData>;
template class HandingExecutor<NodeTransitionUseEventData>;
template class HandingExecutor<NodeTransitionReadNoteData>;

// What the player already carries was taken before the talk was broken off.
bool NodeTransitionGetEventExecutor::IsDone(const NodeTransitionGetEventData& data) const {
    const auto inventory = Inventory::Instance;
    if (!inventory || !data.InventoryObjectData) return false;
    const std::string& item = data.InventoryObjectData->FileName();
    return data.InventoryObjectData->Type() == INVENTORYITEMTYPE::MULTI
               ? inventory->IsMultiInvIconIndexInInventory(item, data.MultiInventoryIndex)
               : inventory->FindObjectInInventory(item) != nullptr;
}

SceneObject* NodeTransitionGetEventExecutor::Place(const NodeTransitionGetEventData& data) {
    AudioSystem::PlayEffectSound(CommonSounds::gives_object);
    const auto& [person, hand] = data.AttachToBoneData;
    const SceneObject* own = Pattern(data.CustomGetEventPrefab);
    OnClickEvent* const click =
        own ? _characters.AddCharacterGetEventCustom(person, hand, *own)
            : _characters.AddCharacterGetEventCommon(person, hand, data.InventoryObjectData, data.MultiInventoryIndex,
                                                     data.EventSprite, data.Size);
    if (!click) return nullptr;
    _completion = click->OnClickEventComplete.Listen([this] { Complete(); });
    _object = click->Object();
    WaitForHand(data);
    _beckoning = Executor::Host(Beckon(_object));
    return _object.Get();
}

// Nobody speaks meanwhile: whoever presses on, as between two lines, is shown what there is to be done.
Routine NodeTransitionGetEventExecutor::Beckon(Ref<SceneObject> thing) {
    for (; thing; co_await NextFrame()) {
        const auto* group = thing->Get<CanvasGroup>();
        if (!Input::Get().WasPressed() || (group && !group->BlocksRaycasts())) continue;
        const SceneObject* pressed = Pointer::Get().Hovered();
        if (!pressed || !pressed->IsWithin(*thing)) Tween::PunchScale(thing, {0.35f, 0.35f, 0}, 0.5f);
    }
}

// It can't be taken before it is held out.
void NodeTransitionGetEventExecutor::WaitForHand(const NodeTransitionGetEventData& data) {
    for (const ADialogueTaskData* task : data.Tasks) {
        const auto* gesture = dynamic_cast<const TaskCharacterPlayAnimationData*>(task);
        if (!gesture || gesture->CharacterId != data.AttachToBoneData.CharacterId) continue;
        if (gesture->IsLooped || gesture->WasExecuted) return;
        SetOpen(false);
        _gesture = gesture->OnExecuted.Listen([this] {
            _gesture.End();
            SetOpen(true);
        });
        return;
    }
}

void NodeTransitionGetEventExecutor::SetOpen(bool isOpen) const {
    if (auto* group = _object ? _object->Get<CanvasGroup>() : nullptr) group->SetBlocksRaycasts(isOpen);
    if (auto* sparkles = _object ? _object->Get<GetEventParticles>() : nullptr) sparkles->UpdateState();
}

void NodeTransitionGetEventExecutor::Forget() {
    _gesture.End();
    _beckoning.Stop();
    HandingExecutor::Forget();
}

// An object made for this talk may know by itself what it takes.
Asset<InventoryObjectData> NodeTransitionUseEventExecutor::ItemFor(const NodeTransitionUseEventData& data) {
    const SceneObject* own = Pattern(data.CustomUseEventPrefab);
    const auto* drop = own ? own->Get<OnDropEvent>() : nullptr;
    return drop && drop->InvObj() ? drop->InvObj() : data.InventoryObjectData;
}

// What the player doesn't carry any more was given before the talk was broken off, or before it began.
bool NodeTransitionUseEventExecutor::IsDone(const NodeTransitionUseEventData& data) const {
    const Asset<InventoryObjectData> item = ItemFor(data);
    if (!item) Report::Error("a talk waits for something to be given, but doesn't say what");
    return Inventory::Instance && !(item && Inventory::Instance->FindObjectInInventory(item->FileName()));
}

SceneObject* NodeTransitionUseEventExecutor::Place(const NodeTransitionUseEventData& data) {
    const auto& [person, hand] = data.AttachToBoneData;
    const SceneObject* own = Pattern(data.CustomUseEventPrefab);
    OnDropEvent* const drop =
        person.empty() ? PlaceBesideAll(data)
        : own          ? _characters.AddCharacterUseEventCustom(person, hand, *own)
                       : _characters.AddCharacterUseEventCommon(person, hand, data.InventoryObjectData, data.Size);
    if (!drop) return nullptr;
    drop->SetInvObj(ItemFor(data));
    drop->SetIsInZoneOrDialogue(true);
    auto* const click = drop->Object().Get<OnClickEvent>();
    if (click && !data.OnClickBbtKey.empty()) {
        StepList& steps = click->ActionSteps();
        const auto isBubble = [](const ActionStep& step) { return step.Steptype == STEPTYPE::SHOWBBT; };
        auto bubble = std::find_if(steps.begin(), steps.end(), isBubble);
        if (bubble == steps.end()) bubble = steps.insert(steps.begin(), ActionStep{.Steptype = STEPTYPE::SHOWBBT});
        bubble->String1 = data.OnClickBbtKey;
    }
    _completion = drop->OnDropSuccess.Listen([this, &data] {
        if (!data.AttachToBoneData.CharacterId.empty())
            _characters.TakeAway(data.AttachToBoneData.CharacterId, data.AttachToBoneData.BoneIndex,
                                 PictureOf(ItemFor(data).get()));
        Complete();
    });
    return &drop->Object();
}

OnDropEvent* NodeTransitionUseEventExecutor::PlaceBesideAll(const NodeTransitionUseEventData& data) const {
    Report::Note("Requested to add custom use event, but character was not specified. Spawned at transform");
    OnDropEvent* drop = nullptr;
    if (const SceneObject* own = Pattern(data.CustomUseEventPrefab)) {
        SceneObject& object = Instantiate(*own, &_characters.Object());
        _characters.DestroyAfterDeactivate(object);
        drop = object.Get<OnDropEvent>();
    } else {
        drop = _characters.CreateUseEvent(data.InventoryObjectData, data.Size, _characters.Object());
    }
    if (!drop) return nullptr;
    drop->Object().SetPosition({});
    drop->Object().SetActive(true);
    return drop;
}

SceneObject* NodeTransitionReadNoteExecutor::Place(const NodeTransitionReadNoteData& data) {
    const auto& [person, hand] = data.AttachToBoneData;
    const SceneObject* pattern = Pattern(data.NotePrefab);
    auto* const note = pattern ? _characters.AddCharacterNote(person, hand, *pattern) : nullptr;
    if (!note) {
        Report::Error("Character " + person + " has no assigned notes root!");
        return nullptr;
    }
    if (!dynamic_cast<const DialogueBigUniversalNoteController*>(note->BigNote().Get())) {  // and nobody could read it
        World::Get().Destroy(note->Object());
        return nullptr;
    }
    _completion = note->OnClose.Listen([this, note = Ref<SceneObject>(note->Object())] {
        if (note) World::Get().Destroy(*note);
        Complete();
    });
    return &note->Object();
}

SceneObject* NodeTransitionReadNoteExecutor::GetHintTarget() const {
    const auto* note = _object ? _object->Get<DialogueSmallUniversalNoteController>() : nullptr;
    const auto big = note ? note->BigNote() : nullptr;
    return big && big->Object().IsActiveInHierarchy() ? &big->Object() : _object.Get();
}
