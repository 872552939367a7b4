#include "interface/tutorial_canvas.h"

#include "core/helpers.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/settings.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "interface/big_notes_backscreen_controller.h"
#include "interface/interface_controller.h"
#include "interface/tutorial_controller.h"

#include <algorithm>

namespace {

const std::string SeenKey = "SeenTutorials", OnlySpecialKey = "IsDefaultTutorialsSkipped",
                  NoneKey = "IsTutorialsSkipped";

// What comes with which panel.
const std::vector<std::pair<std::string, std::vector<std::string>>> Occasions = {
    {"ho", {"HOTaskListTutorial", "HOhintTutorial"}},
    {"mg", {"MGinfoTutorial", "MGSkipResetTutorial"}},
    {"inventoryPanel", {"HintTutorial"}},
    {"Achievement", {"AchievementsTutorial"}},
};

}  // namespace

void TutorialCanvas::Init() {
    InputLock::Get().SetShield(
        &Object());  // a tutorial may come in the middle of steps, which then wait for its answer
    _seenTutorials = SaverAdapter::GetInt(SeenKey, static_cast<int>(_seenTutorials), _levelForSave);
    _isDefaultTutorialsSkipped = SaverAdapter::GetBool(OnlySpecialKey, _isDefaultTutorialsSkipped, _levelForSave);
    _isTutorialsSkipped = SaverAdapter::GetBool(NoneKey, _isTutorialsSkipped, _levelForSave);
    CheckTutorialOption();
    SceneTransition::OnSceneLoadBegun.Add(this, &TutorialCanvas::OnSceneLoadBegun);
    if (!Settings::Instance) return;
    Settings::Instance->OnGameModeSettingsChanged.Add(this, &TutorialCanvas::CheckTutorialOption);
    Settings::Instance->OnOptionsChanged.Add(this, &TutorialCanvas::CheckTutorialOption);
}

void TutorialCanvas::CheckTutorialOption() { _isTutorialDisabled = !Settings::IsOn(BOOLOPTIONS::TUTORIAL); }

void TutorialCanvas::Reset() {
    _seenTutorials = 0;
    _isDefaultTutorialsSkipped = _isTutorialsSkipped = _isTutorialBlocked = _isTutorialDisabled = false;
    _lastTip.reset();
    EndTips();
    if (Settings::Instance) {
        Settings::Instance->OnGameModeSettingsChanged.Remove(this, &TutorialCanvas::CheckTutorialOption);
        Settings::Instance->OnOptionsChanged.Remove(this, &TutorialCanvas::CheckTutorialOption);
    }
    TransformExtensions::DestroyChildren(Object());
}

// ---- which there are

TutorialController* TutorialCanvas::FindTutorial(const std::string& name) const {
    for (const Ref<SceneObject>& pattern : _container.Data())
        if (pattern && pattern->Name().starts_with(name)) return pattern->Get<TutorialController>();
    return nullptr;
}

TutorialHandler::Targets TutorialCanvas::FindTargets(const TutorialTarget& target) const {
    for (const auto& handler : _handlers)
        if (handler && handler->Type() == target.Type()) return handler->AddTarget(target);
    return {};
}

UIRequests TutorialCanvas::CheckForTutorial(const std::string& name) {
    UIRequests requests;
    if (!PlayerInfo::IsStory()) return requests;
    for (const auto& [occasion, tutorials] : Occasions) {
        if (!name.starts_with(occasion)) continue;
        for (const std::string& tutorial : tutorials)
            if (const auto* pattern = FindTutorial(tutorial); pattern && !IsTutorialRead(pattern->Object()))
                requests.push_back(std::make_shared<UIRequestGO>("ShowTutorial", pattern->Object()));
    }
    return requests;
}

void TutorialCanvas::ExpectTips(const std::string& panel) {
    _tipsFor = panel;
    _rest = 0;
}

// Whoever looks around, reads or is at work needs no help. What there is to know of a panel comes when they rest.
void TutorialCanvas::OnUpdate() {
    const float quietMoment = _tipsFor == Place ? 30 : 10;  // there is more to see in a place
    if (IsTipShown()) _lastTip = Clock::Get().RealNow();
    const auto* notes = InterfaceController::NotesBackScreen();
    const bool isBusy = Input::Get().WasPressed() || Input::Get().IsHeld() || InputLock::Get().IsHeld() ||
                        IsTipShown() || (notes && notes->Object().IsActive()) ||
                        InterfaceController::IsRequestPerforming() || InterfaceController::IsQuiet();
    _rest = isBusy ? 0 : _rest + Clock::Get().Delta();
    if (_rest < quietMoment) return;
    _rest = 0;
    if (_tipsFor == Place && InterfaceController::GetActivePanel() != Place) return;
    UIRequests tips = CheckForTutorial(_tipsFor);
    if (tips.empty() || IsTooSoon(*dynamic_cast<UIRequestGO&>(*tips.front()).GOparam)) return;
    tips.resize(1);
    InterfaceController::AddRequest(tips);
}

bool TutorialCanvas::IsTooSoon(const SceneObject& tutorial) const {
    constexpr double BetweenTips = 60;
    const auto* controller = tutorial.Get<TutorialController>();
    return controller && controller->CanWait && _lastTip && Clock::Get().RealNow() - *_lastTip < BetweenTips;
}

void TutorialCanvas::FindOut(const std::string& tutorialName) {
    TutorialCanvas* tutorials = InterfaceController::Tutorials();
    const TutorialController* tutorial = tutorials ? tutorials->FindTutorial(tutorialName) : nullptr;
    if (tutorial) tutorials->MarkAsRead(tutorial->Object());
}

bool TutorialCanvas::IsTipShown() {
    const TutorialCanvas* tutorials = InterfaceController::Tutorials();
    return tutorials && !tutorials->Object().Children().empty();
}

// ---- which have been seen

unsigned TutorialCanvas::BitOf(const SceneObject& tutorial) const {
    const auto& all = _container.Data();
    const auto pattern = std::find_if(all.begin(), all.end(), [&](const Ref<SceneObject>& one) {
        return one && tutorial.Name().starts_with(one->Name());
    });
    const auto index = pattern - all.begin();
    return pattern == all.end() || index >= 32 ? 0 : 1u << index;
}

bool TutorialCanvas::IsTutorialRead(const std::string& tutorialName) {
    const TutorialController* tutorial = FindTutorial(tutorialName);
    return !tutorial || IsTutorialRead(tutorial->Object());
}

bool TutorialCanvas::IsTutorialRead(const SceneObject& tutorial) {
    const auto* controller = tutorial.Get<TutorialController>();
    if (!controller) {
        Report::Warning(tutorial.Name() + " has no TutorialController component");
        return false;
    }
    if (_isTutorialBlocked) return true;
    const bool isUnwanted =
        _isTutorialsSkipped || _isTutorialDisabled || (_isDefaultTutorialsSkipped && !controller->IsSpecial);
    if (isUnwanted) MarkAsRead(tutorial);
    return isUnwanted || (_seenTutorials & BitOf(tutorial));
}

void TutorialCanvas::MarkAsRead(const SceneObject& tutorial) {
    const unsigned seen = _seenTutorials | BitOf(tutorial);
    if (seen == _seenTutorials) return;
    _seenTutorials = seen;
    SaverAdapter::SetInt(SeenKey, static_cast<int>(seen), _levelForSave);
    SaverAdapter::Save();
}

void TutorialCanvas::SkipAll() {
    _isTutorialsSkipped = true;
    SaverAdapter::SetBool(NoneKey, true, _levelForSave);
    SaverAdapter::Save();
}

void TutorialCanvas::OnlySpecial() {
    _isDefaultTutorialsSkipped = true;
    SaverAdapter::SetBool(OnlySpecialKey, true, _levelForSave);
    SaverAdapter::Save();
}

REGISTER_COMPONENT(TutorialCanvas);
