#pragma once

#include "engine/base/geometry.h"
#include "story/dialogues/dialogue_tasks.h"

class CharactersContainer;
class Image;
class Text;

// Carry out what happens on the stage of a talk. Most are done at once; `Load` shows what they leave behind.
template <class Data>
class ADialogueTaskExecutor : public ATypedTaskExecutor<Data> {
public:
    void Execute(const ATaskData& data, std::function<void()> onComplete) override {
        const Data& task = static_cast<const Data&>(data);
        Execute(task, [&task, onComplete = std::move(onComplete)] {
            task.WasExecuted = true;
            if (onComplete) onComplete();
            task.OnExecuted();
        });
    }

protected:
    void Execute(const Data& data, std::function<void()> onComplete) override {
        this->Load(data);
        onComplete();
    }
};

// ---- round the people

class TaskEnableEventObjectExecutor final : public ADialogueTaskExecutor<TaskEnableEventObjectData> {
public:
    static bool HasBegun(const TaskEnableEventObjectData& data);  // ever, in the present place

private:
    void Load(const TaskEnableEventObjectData& data) override;
};

class TaskSetBackgroundExecutor final : public ADialogueTaskExecutor<TaskSetBackgroundData> {
public:
    TaskSetBackgroundExecutor(Image& background, Image& dimmer);

private:
    void Load(const TaskSetBackgroundData& data) override;
    Image &_background, &_dimmer;
    const Color _usualBackground, _usualDimmer;
};

// ---- what is said: only now, and never again when the talk goes on later

class TaskSetTextLineExecutor final : public ADialogueTaskExecutor<TaskSetTextLineData> {
public:
    TaskSetTextLineExecutor(Text& speech, Image& portrait) : _speech(speech), _portrait(portrait) {}

private:
    void Execute(const TaskSetTextLineData& data, std::function<void()> onComplete) override;
    void Load(const TaskSetTextLineData&) override {}
    Text& _speech;
    Image& _portrait;
};

class TaskPlayVoiceExecutor final : public ADialogueTaskExecutor<TaskPlayVoiceData> {
    void Execute(const TaskPlayVoiceData& data, std::function<void()> onComplete) override;
    void Load(const TaskPlayVoiceData&) override {}
};

// ---- people

template <class Data>
class CharacterTaskExecutor : public ADialogueTaskExecutor<Data> {
public:
    explicit CharacterTaskExecutor(CharactersContainer& characters) : _characters(characters) {}

protected:
    CharactersContainer& _characters;
};

class TaskCharacterAddExecutor final : public CharacterTaskExecutor<TaskCharacterAddData> {
    using CharacterTaskExecutor::CharacterTaskExecutor;
    void Execute(const TaskCharacterAddData& data, std::function<void()> onComplete) override;
    void Load(const TaskCharacterAddData& data) override;
};

class TaskCharacterRemoveExecutor final : public CharacterTaskExecutor<TaskCharacterRemoveData> {
    using CharacterTaskExecutor::CharacterTaskExecutor;
    void Execute(const TaskCharacterRemoveData& data, std::function<void()> onComplete) override;
    void Load(const TaskCharacterRemoveData& data) override;
};

class TaskCharacterSetActiveExecutor final : public CharacterTaskExecutor<TaskCharacterSetActiveData> {
    using CharacterTaskExecutor::CharacterTaskExecutor;
    void Load(const TaskCharacterSetActiveData& data) override;
};

class TaskCharacterPlayAnimationExecutor final : public CharacterTaskExecutor<TaskCharacterPlayAnimationData> {
    using CharacterTaskExecutor::CharacterTaskExecutor;
    void Execute(const TaskCharacterPlayAnimationData& data, std::function<void()> onComplete) override;
    void Load(const TaskCharacterPlayAnimationData& data) override;
};
