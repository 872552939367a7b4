#include "story/dialogues/task_executors.h"

#include "core/localization.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "engine/objects/scene_object.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "scenes/actions/on_enable_event.h"
#include "scenes/location_controller.h"
#include "story/dialogues/characters_container.h"

// ---- round the people

static std::string BegunKey(const TaskEnableEventObjectData& data) {
    return SceneTransition::CurrentSceneName() + "_begun_" + data.ObjectName;
}

// Whoever was away in the middle of the talk hears its end while the close-up in which it began is shut.
void TaskEnableEventObjectExecutor::Load(const TaskEnableEventObjectData& data) {
    if (data.ObjectName.empty() || !LocationController::Current) return;
    SceneObject* object = LocationController::Current->GetObject(data.ObjectName);
    if (!object || object->IsActive()) return;  // skipping a line asks for it twice
    auto* event = object->Get<OnEnableEvent>();
    if (event && HasSaveAction(event->ActionSteps())) SaverAdapter::SetBool(BegunKey(data), true);
    event ? event->SwitchOn() : object->SetActive(true);
}

bool TaskEnableEventObjectExecutor::HasBegun(const TaskEnableEventObjectData& data) {
    return SaverAdapter::HasKey(BegunKey(data));
}

TaskSetBackgroundExecutor::TaskSetBackgroundExecutor(Image& background, Image& dimmer)
    : _background(background),
      _dimmer(dimmer),
      _usualBackground(background.GetColor()),
      _usualDimmer(dimmer.GetColor()) {}

void TaskSetBackgroundExecutor::Load(const TaskSetBackgroundData& data) {
    _background.SetSprite(data.Sprite);
    _background.SetColor(data.Sprite ? Color{1, 1, 1, 1} : _usualBackground);
    _dimmer.SetColor(data.NeedDarken ? _usualDimmer : Color{0, 0, 0, 0});
}

// ---- what is said

void TaskSetTextLineExecutor::Execute(const TaskSetTextLineData& data, std::function<void()> onComplete) {
    const std::string name = data.LocalizedCharacterName.IsEmpty()
                                 ? data.CharacterName
                                 : LocalizationController::GetLocalizedString(data.LocalizedCharacterName);
    const std::string line =
        data.SpeechLine.IsEmpty() ? "" : LocalizationController::GetLocalizedString(data.SpeechLine);
    _speech.SetText(name.empty() ? line : name + ": " + line);
    _portrait.SetSprite(data.Portrait);
    _portrait.Object().SetActive(data.Portrait != nullptr);
    onComplete();
}

void TaskPlayVoiceExecutor::Execute(const TaskPlayVoiceData& data, std::function<void()> onComplete) {
    AudioSystem::PlayVoice(data.Voice, true);
    onComplete();
}

// ---- people

void TaskCharacterAddExecutor::Execute(const TaskCharacterAddData& data, std::function<void()> onComplete) {
    _characters.AddCharacter(data.CharacterId, data.PositionX, true);
    onComplete();
}

void TaskCharacterAddExecutor::Load(const TaskCharacterAddData& data) {
    _characters.AddCharacter(data.CharacterId, data.PositionX, false);
}

void TaskCharacterRemoveExecutor::Execute(const TaskCharacterRemoveData& data, std::function<void()> onComplete) {
    _characters.RemoveCharacter(data.CharacterId, true);
    onComplete();
}

void TaskCharacterRemoveExecutor::Load(const TaskCharacterRemoveData& data) {
    _characters.RemoveCharacter(data.CharacterId, false);
}

void TaskCharacterSetActiveExecutor::Load(const TaskCharacterSetActiveData& data) {
    _characters.SetCharacterActive(data.CharacterId);
}

void TaskCharacterPlayAnimationExecutor::Execute(const TaskCharacterPlayAnimationData& data,
                                                 std::function<void()> onComplete) {
    if (!data.IsLooped && !data.NeedSkipWaitEnd)
        return _characters.PlayCharacterAnimation(data.CharacterId, data.AnimationName, std::move(onComplete), false);
    Load(data);
    onComplete();
}

void TaskCharacterPlayAnimationExecutor::Load(const TaskCharacterPlayAnimationData& data) {
    _characters.PlayCharacterAnimation(data.CharacterId, data.AnimationName, {}, data.IsLooped);
}
