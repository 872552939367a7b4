#include "story/dialogues/dialogue_view.h"

#include "engine/input/input.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "interface/big_notes_backscreen_controller.h"
#include "interface/interface_controller.h"
#include "kits/acting.h"
#include "story/dialogues/characters_container.h"
#include "story/dialogues/task_executors.h"
#include "story/dialogues/transition_executors.h"
#include "story/time_to_see.h"

namespace {

constexpr float FadeTime = 0.25f, SlideTime = 0.25f;
constexpr float GlanceTime = 0.2f;  // until somebody who looks on has seen what can be answered
constexpr Color Dimmed{0, 0, 0, 0.6f}, Clear{0, 0, 0, 0};

}  // namespace

void DialogueView::Initialize() {
    if (_notesBackScreen) _notesBackScreen->Init();
    _skipButton->OnClick.Add(this, &DialogueView::SkipClicked);
    Object().SetActive(false);
    SetCatchingPointer(false);
    OnNextNodeRequested.Add(this, &DialogueView::HoldAnswers);
    _canvasGroup->SetAlpha(0);
    _charactersPanel->SetAlpha(0);
    _usualBackground = _backgroundImg->GetSprite();
    _usualBackgroundColor = _backgroundImg->GetColor();
    _usualDimmerColor = _backgroundDimmerImg->GetColor();
}

TaskManualExecutor::Executors DialogueView::GetViewTasksExecutors() {
    CharactersContainer& characters = *_charactersContainer;
    return {std::make_shared<TaskSetBackgroundExecutor>(*_backgroundImg, *_backgroundDimmerImg),
            std::make_shared<TaskSetTextLineExecutor>(*_npcText, *_characterPortraitImg),
            std::make_shared<TaskCharacterAddExecutor>(characters),
            std::make_shared<TaskCharacterRemoveExecutor>(characters),
            std::make_shared<TaskCharacterSetActiveExecutor>(characters),
            std::make_shared<TaskCharacterPlayAnimationExecutor>(characters),
            std::make_shared<TaskPlayVoiceExecutor>()};
}

TaskManualExecutor::Executors DialogueView::GetNodeTransitionExecutors() {
    const auto onNextNode = [this](int nextNodeIndex) { OnNextNodeRequested(nextNodeIndex); };
    CharactersContainer& characters = *_charactersContainer;
    return {std::make_shared<NodeTransitionCommonExecutor>(*_continueButton, onNextNode),
            std::make_shared<NodeTransitionCommonTimerExecutor>(*_continueButton, onNextNode),
            std::make_shared<NodeTransitionAnswerExecutor>(*_answersRoot, *_answerButton, *_continueButton, onNextNode),
            std::make_shared<NodeTransitionGetEventExecutor>(*this, characters, onNextNode),
            std::make_shared<NodeTransitionUseEventExecutor>(*this, characters, onNextNode),
            std::make_shared<NodeTransitionReadNoteExecutor>(*this, characters, onNextNode)};
}

// ---- coming and going

void DialogueView::SetVisible(bool isVisible) {
    _visibility.Kill();
    SetCatchingPointer(isVisible);
    const float alpha = isVisible ? 1 : 0;
    Sequence fading;
    fading.Append(Tween::Fade(_canvasGroup, alpha, FadeTime)).Join(Tween::Fade(_charactersPanel, alpha, FadeTime));
    if (isVisible) {
        _charactersContainer->Clear();  // of a talk that has only just ended
        _backgroundDimmerImg->SetColor(Dimmed);
        Object().SetActive(true);
        for (SceneObject* part : {&_backgroundImg->Object(), &_backgroundDimmerImg->Object(), &_dialoguePanel->Object(),
                                  &_npcText->Object(), &_skipButton->Object(), _answersRoot.Get()})
            Appear(*part);
        _npcText->SetText("");  // of a talk before
        _characterPortraitImg->Object().SetActive(false);
        SetGoingOn(false);
        SetAnswering(false);
        _glance.Kill();
        _isBusyPlayer = false;
        fading.Callback([this] { SetGoingOn(true); });
        fading.Interval(GlanceTime).Callback([this] { SetAnswering(!_isBusyPlayer); });
        fading.Interval(TimeToSee - GlanceTime).Callback([this] { SetAnswering(true); });
    } else {
        fading.OnComplete([this] {
            Clear();
            _backgroundImg->SetSprite(_usualBackground);
            _backgroundImg->SetColor(_usualBackgroundColor);
            _backgroundDimmerImg->SetColor(_usualDimmerColor);
        });
    }
    _visibility = fading;
    SetMenuButtonOpen(!isVisible);
}

void DialogueView::ForceHide() {
    _visibility.Kill();
    SetCatchingPointer(false);
    _canvasGroup->SetAlpha(0);
    _charactersPanel->SetAlpha(0);
    SetDialogPanelVisible(true);  // it may have made room for something that was handed over
    _panelSlide.Complete();
    Clear();
    _backgroundImg->SetSprite(nullptr);
    _backgroundImg->SetColor(::Clear);
    _backgroundDimmerImg->SetColor(::Clear);
    SetMenuButtonOpen(true);
}

void DialogueView::Clear() {
    Object().SetActive(false);
    _charactersContainer->Clear();
}

void DialogueView::SetCatchingPointer(bool isCatching) {
    _canvasGroup->SetBlocksRaycasts(isCatching);
    _charactersPanel->SetBlocksRaycasts(isCatching);
}

void DialogueView::SetGoingOn(bool isGoingOn) {
    CanvasGroup::Of(_continueButton->Object()).SetBlocksRaycasts(isGoingOn);
}

// Else whoever still presses things in the place answers what they haven't read.
void DialogueView::SetAnswering(bool isAnswering) { CanvasGroup::Of(*_answersRoot).SetBlocksRaycasts(isAnswering); }

void DialogueView::HoldAnswers(int) {
    SetAnswering(false);
    _glance.Kill();
    _glance = Sequence().Interval(TimeToSee).Callback([this] { SetAnswering(true); });
}

void DialogueView::OnUpdate() { _isBusyPlayer |= Input::Get().WasPressed(); }

void DialogueView::SetMenuButtonOpen(bool isOpen) {
    const SceneObject* menu = InterfaceController::SettingsButton();
    if (!_menuButton && menu) _menuButton = menu->Get<Button>();
    if (_menuButton) _menuButton->SetInteractable(isOpen);
}

// ---- while people talk

void DialogueView::SetDialogPanelVisible(bool isVisible) {
    _panelSlide.Kill();
    _dialoguePanel->SetBlocksRaycasts(isVisible);
    const Ref<UiRect> panel = _dialoguePanel->Object().Get<UiRect>();
    const float y = isVisible ? panel->Size().y : _panelHideOffset;
    _panelSlide = Tween::MoveAnchored(panel, {panel->AnchoredPosition().x, y}, SlideTime);
}

void DialogueView::SetSkipButtonState(bool isActive) { _skipButton->SetInteractable(isActive); }

REGISTER_COMPONENT(DialogueView);
