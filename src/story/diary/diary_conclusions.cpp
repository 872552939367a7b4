#include "story/diary/diary_conclusions.h"

#include "core/saving/saver_adapter.h"
#include "core/sound/audio_system.h"
#include "engine/base/clock.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "interface/bbt_controller.h"
#include "interface/interface_controller.h"
#include "story/diary/diary_manager.h"
#include "story/time_to_see.h"

#include <algorithm>

// ---- an answer

void DiaryInteractive::Show(bool isChosen) {
    IsCompleted = isChosen;
    if (_correctImage) _correctImage->SetActive(isChosen && _isCorrect);
    if (_incorrectImage) _incorrectImage->SetActive(isChosen && !_isCorrect);
}

void DiaryInteractive::OnPointerDown(const PointerEvent&) {
    if (IsCompleted || !SetManager || !SetManager->IsSeen()) return;
    SaverAdapter::SetBool(SetKey, true);
    SaverAdapter::Save();
    Show(true);
    if (BbtController* bubble = InterfaceController::Bbt()) bubble->HideBbt();  // with the rest of what it said before
    AudioSystem::PlayEffectSound(_isCorrect ? CommonSounds::clk_collect : CommonSounds::wrong_apply);
    if (_isCorrect)
        SetManager->CheckState();
    else
        InterfaceController::ShowBbtRequest("bbt_folder_conclusions_wrong", DiaryLines::Texts, false,
                                            [] {});  // and the next line waits until it is read
    DiaryManager::Instance->ShowConclusionBbt(_isCorrect);
}

// ---- their page

void DiaryInteractivePage::OnEnabled() {
    DiaryPage::OnEnabled();
    _openedAt = Clock::Get().Now();
    for (std::size_t i = 0; i < _setInteractives.size(); ++i) {
        _setInteractives[i]->SetManager = this;
        _setInteractives[i]->SetKey = _pageKey + "_" + std::to_string(i);
    }
    CheckState();
}

bool DiaryInteractivePage::IsSeen() const { return Clock::Get().Now() - _openedAt > TimeToSee; }

void DiaryInteractivePage::CheckState() {
    for (const auto& answer : _setInteractives) answer->Show(SaverAdapter::GetBool(answer->SetKey));
    const bool isSolved =
        std::ranges::all_of(_setInteractives, [](const auto& a) { return a->IsCompleted || !a->IsCorrect(); });
    if (_setConclusions) _setConclusions->SetActive(isSolved);
    if (!isSolved) return;
    for (const auto& answer : _setInteractives) answer->Show(true);
    DiaryManager::Instance->UnlockExit();
}

std::vector<SceneObject*> DiaryInteractivePage::GetHintObject() {
    std::vector<SceneObject*> left;
    for (const auto& answer : _setInteractives)
        if (answer->IsCorrect() && !answer->IsCompleted) left.push_back(&answer->Object());
    if (left.empty()) return DiaryPage::GetHintObject();
    DiaryManager::Instance->ShowHintBbt();
    return left;
}

REGISTER_COMPONENT(DiaryInteractive);
REGISTER_COMPONENT(DiaryInteractivePage);
