#pragma once

#include "core/task_queue.h"
#include "engine/animation/tween.h"
#include "engine/assets/assets.h"
#include "engine/base/event.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class BigNotesBackscreenController;
class Button;
class CanvasGroup;
class CharactersContainer;
class Image;
class Text;
class UiRect;

// The screen on which people talk: the place behind them, darkened, the people, and below them what is said.
class DialogueView final : public Component {
    BOOST_DESCRIBE_CLASS(DialogueView, (Component), (), (),
                         (_charactersContainer, _charactersPanel, _backgroundImg, _backgroundDimmerImg,
                          _notesBackScreen, _canvasGroup, _dialoguePanel, _skipButton, _continueButton, _menuButton,
                          _npcText, _characterPortraitImg, _answersRoot, _answerButton, _panelHideOffset))

public:
    Event<int> OnNextNodeRequested;
    Event<> OnSkipClicked;

    void Initialize();
    TaskManualExecutor::Executors GetViewTasksExecutors();
    TaskManualExecutor::Executors GetNodeTransitionExecutors();

    void SetVisible(bool isVisible);
    void ForceHide();
    void SetDialogPanelVisible(bool isVisible);
    void SetSkipButtonState(bool isActive);
    BigNotesBackscreenController* NotesBackScreen() const { return _notesBackScreen.Get(); }

protected:
    void OnUpdate() override;

private:
    void SkipClicked() { OnSkipClicked(); }
    void SetCatchingPointer(bool isCatching);
    void SetGoingOn(bool isGoingOn);
    void SetAnswering(bool isAnswering);
    void HoldAnswers(int nextNode);
    void Clear();
    void SetMenuButtonOpen(bool isOpen);

    Ref<CharactersContainer> _charactersContainer;
    Ref<CanvasGroup> _charactersPanel;
    Ref<Image> _backgroundImg, _backgroundDimmerImg;
    Ref<BigNotesBackscreenController> _notesBackScreen;
    Ref<CanvasGroup> _canvasGroup, _dialoguePanel;
    Ref<Button> _skipButton, _continueButton;
    Ref<Button> _menuButton;  // shut while people talk; the interface's own unless another one is named
    Ref<Text> _npcText;
    Ref<Image> _characterPortraitImg;
    Ref<SceneObject> _answersRoot, _answerButton;
    float _panelHideOffset = -40;

    bool _isBusyPlayer = false;  // has pressed something since the talk began
    Tween _visibility, _panelSlide, _glance;
    Asset<Sprite> _usualBackground;
    Color _usualBackgroundColor, _usualDimmerColor;
};
