#pragma once

#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/routines/routine.h"
#include "story/dialogues/dialogue_transitions.h"

class Button;
class CharactersContainer;
class DialogueSmallUniversalNoteController;
class DialogueView;
class OnClickEvent;
class OnDropEvent;

// Show the player how to leave a line, and report where that leads: the number of the next line, or -1.
using NextNodeCallback = std::function<void(int nextNodeIndex)>;

class IDialogueNodeTransitionExecutor {
public:
    virtual void OnNodeSkipped() = 0;
    virtual SceneObject* GetHintTarget() const = 0;
    virtual std::vector<SceneObject*> GetTutorialTargets() const = 0;

protected:
    ~IDialogueNodeTransitionExecutor() = default;
};

template <class Data>
class ADialogueNodeTransitionExecutor : public ATypedTaskExecutor<Data>, public IDialogueNodeTransitionExecutor {
public:
    explicit ADialogueNodeTransitionExecutor(NextNodeCallback onNextNode) : _onNextNode(std::move(onNextNode)) {}
    void OnNodeSkipped() override {}

protected:
    void Load(const Data&) override {}
    const NextNodeCallback _onNextNode;
};

// ---- by listening

// The button with which the player goes on, wherever on the screen they press.
class ContinueButton {
public:
    explicit ContinueButton(Button& button) : _button(button) {}
    void Show(std::function<void()> onClick);  // which hides it first
    void Hide();

private:
    Button& _button;
    Subscription _click;
};

class NodeTransitionCommonExecutor final : public ADialogueNodeTransitionExecutor<NodeTransitionCommonData> {
public:
    NodeTransitionCommonExecutor(Button& continueButton, NextNodeCallback onNextNode)
        : ADialogueNodeTransitionExecutor(std::move(onNextNode)), _continueButton(continueButton) {}
    void OnNodeSkipped() override { _continueButton.Hide(); }
    void FinalizeAfterQueueCompleted(const ATaskData&) override { _continueButton.Hide(); }
    SceneObject* GetHintTarget() const override { return nullptr; }
    std::vector<SceneObject*> GetTutorialTargets() const override { return {}; }

private:
    void Execute(const NodeTransitionCommonData& data, std::function<void()> onComplete) override;
    ContinueButton _continueButton;
};

class NodeTransitionCommonTimerExecutor final : public ADialogueNodeTransitionExecutor<NodeTransitionCommonTimerData> {
public:
    NodeTransitionCommonTimerExecutor(Button& continueButton, NextNodeCallback onNextNode)
        : ADialogueNodeTransitionExecutor(std::move(onNextNode)), _continueButton(continueButton) {}
    void OnNodeSkipped() override { Hide(); }
    void FinalizeAfterQueueCompleted(const ATaskData&) override { Hide(); }
    SceneObject* GetHintTarget() const override { return nullptr; }
    std::vector<SceneObject*> GetTutorialTargets() const override { return {}; }

private:
    void Execute(const NodeTransitionCommonTimerData& data, std::function<void()> onComplete) override;
    void Hide();
    static Routine WaitFor(float seconds, std::function<void()> goOn);
    ContinueButton _continueButton;
    RoutineHandle _timer;
};

// ---- by answering

class NodeTransitionAnswerExecutor final : public ADialogueNodeTransitionExecutor<NodeTransitionAnswerData> {
public:
    NodeTransitionAnswerExecutor(SceneObject& answersRoot, const SceneObject& answerButton, Button& continueButton,
                                 NextNodeCallback onNextNode)
        : ADialogueNodeTransitionExecutor(std::move(onNextNode)),
          _root(answersRoot),
          _usualScale(answersRoot.LocalScale()),
          _pattern(answerButton),
          _continueButton(continueButton) {}
    void FinalizeAfterQueueCompleted(const ATaskData&) override { RemoveButtons(); }
    SceneObject* GetHintTarget() const override { return nullptr; }
    std::vector<SceneObject*> GetTutorialTargets() const override;

private:
    void Execute(const NodeTransitionAnswerData& data, std::function<void()> onComplete) override;
    void AddButton(int index, const AAnswer& answer);
    void FitButtons();
    Routine GoOnByAnyPress();
    void OnAnswerClick(int index, const AAnswer& answer);
    void RemoveButtons();

    SceneObject& _root;
    const Vec3 _usualScale;
    const SceneObject& _pattern;
    ContinueButton _continueButton;
    RoutineHandle _glance;
    std::function<void()> _giveLast;  // the answer added last, and perhaps the only one
    List<Ref<SceneObject>> _buttons;
    List<Subscription> _clicks;
};

// ---- by taking, giving and reading

// Meanwhile what is said makes way for the things that the player carries. What can't be placed holds nobody up.
template <class Data>
class HandingExecutor : public ADialogueNodeTransitionExecutor<Data> {
public:
    HandingExecutor(DialogueView& view, CharactersContainer& characters, NextNodeCallback onNextNode)
        : ADialogueNodeTransitionExecutor<Data>(std::move(onNextNode)), _view(view), _characters(characters) {}
    void FinalizeAfterQueueCompleted(const ATaskData&) override;
    SceneObject* GetHintTarget() const override { return _object.Get(); }
    std::vector<SceneObject*> GetTutorialTargets() const override;

protected:
    void Execute(const Data& data, std::function<void()> onComplete) override;
    virtual bool IsDone(const Data&) const { return false; }  // already, before the talk was broken off
    virtual SceneObject* Place(const Data& data) = 0;         // on the stage; none where that isn't possible
    virtual void Forget();
    void Complete();

    DialogueView& _view;
    CharactersContainer& _characters;
    const Data* _data = nullptr;  // while its object is there
    Ref<SceneObject> _object;
    Subscription _completion;
    RoutineHandle _tip;
};

class NodeTransitionGetEventExecutor final : public HandingExecutor<NodeTransitionGetEventData> {
    using HandingExecutor::HandingExecutor;
    bool IsDone(const NodeTransitionGetEventData& data) const override;
    SceneObject* Place(const NodeTransitionGetEventData& data) override;
    void Forget() override;
    void WaitForHand(const NodeTransitionGetEventData& data);
    void SetOpen(bool isOpen) const;
    static Routine Beckon(Ref<SceneObject> thing);
    Subscription _gesture;
    RoutineHandle _beckoning;
};

class NodeTransitionUseEventExecutor final : public HandingExecutor<NodeTransitionUseEventData> {
    using HandingExecutor::HandingExecutor;
    bool IsDone(const NodeTransitionUseEventData& data) const override;
    SceneObject* Place(const NodeTransitionUseEventData& data) override;
    OnDropEvent* PlaceBesideAll(const NodeTransitionUseEventData& data) const;
    static Asset<InventoryObjectData> ItemFor(const NodeTransitionUseEventData& data);
};

class NodeTransitionReadNoteExecutor final : public HandingExecutor<NodeTransitionReadNoteData> {
public:
    using HandingExecutor::HandingExecutor;
    SceneObject* GetHintTarget() const override;

private:
    SceneObject* Place(const NodeTransitionReadNoteData& data) override;
};
