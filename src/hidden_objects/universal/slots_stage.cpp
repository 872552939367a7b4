#include "hidden_objects/universal/slots_stage.h"

#include "engine/reflection/register.h"
#include "hidden_objects/pages/ho_pages_base.h"
#include "hidden_objects/universal/universal_ho_controller.h"

#include <algorithm>

using Substage = UniversalHOStageSlotsSubstageClassic;

// ---- a part of a line

EventTasksState Substage::FreshState() const {
    return {{}, std::vector<bool>(EventTasks::GetAllEventsList(_additionalEvents, _tasks).size())};
}

void Substage::SetSerializedState(const std::string& serializedState) {
    const EventTasksState fresh = FreshState();
    _state = fresh;
    FromJson(serializedState, _state);
    KeepLengths(fresh, _state);
}

void Substage::InitSubstage(UniversalHOStageSlots& stage, UniversalHOStageSlotsLine& line) {
    _stageSlots = stage;
    _substagesLine = line;
    _winEffectsList.Prepare();
    _eventTasks.Init(*this, _state, EventTasks::GetAllEventsList(_additionalEvents, _tasks), _tasks);
    if (IsWin()) LoadWinEffects();
}

bool Substage::IsPlayed() const {
    return _stageSlots->Controller().GetCurrentStage() == _stageSlots.Get() &&
           _substagesLine->GetCurrentSubstage() == this;
}

void Substage::OnEventDone() { _stageSlots->OnEventDone(); }
void Substage::OnEventShown() { _stageSlots->UpdateLockedTaskIndication(); }
void Substage::CheckWin() { _substagesLine->CheckIsCurrentSubstageWin(); }

void Substage::WinStageBase(bool isLast, std::function<void()> functionEnd) {
    _eventTasks.LockAll();
    UniversalHOController& scene = _stageSlots->Controller();
    scene.StartRoutine(ShowHOWinSequence(scene, _isCloseNotesAndZZOnWin || isLast, _isCloseNotesAndZZOnWin,
                                         _winEffectsList, std::move(functionEnd)));
}

// ---- its slot

std::string Substage::Name() const { return _substagesLine->LineName() + "_" + _substageName + "_"; }

void Substage::AddToPanel(std::vector<LabelsInCustomPanelInfo>& slots) const {
    if (_panelMode != PanelModeEnum::TaskSlot) return;
    const std::string text =
        "tsk_" + _stageSlots->Controller().HOName() + "_" + _stageSlots->StageName() + "_" + Name();
    slots.push_back({_eventTasks.InPanel(Name(), text), _panelSlot});
}

void Substage::PanelUpdate(const StagePanel& panel) const {
    if (_panelMode != PanelModeEnum::TaskSlot) return;
    _eventTasks.UpdateCounts(panel, Name());
    _eventTasks.UpdateLocks(panel, Name());
}

void Substage::HideWhatIsElsewhere(const HOPagesBase* pages) const {
    _eventTasks.HideWhatIsElsewhere(_stageSlots->Controller(), pages);
}

// ---- a line

Substage* UniversalHOStageSlotsLine::GetCurrentSubstage() const {
    const bool isOne = _currentSubstage >= 0 && _currentSubstage < static_cast<int>(_substages.size());
    return isOne ? _substages[_currentSubstage].Get() : nullptr;
}

void UniversalHOStageSlotsLine::Init(UniversalHOStageSlots& stage) {
    _stageSlots = stage;
    for (const auto& substage : _substages) substage->InitSubstage(stage, *this);
}

void UniversalHOStageSlotsLine::StartSubstages() {
    if (GetCurrentSubstage() && GetCurrentSubstage()->IsWin()) GetCurrentSubstage()->LoadWinEffects();
    _currentSubstage = 0;
    while (GetCurrentSubstage() && GetCurrentSubstage()->IsWin()) ++_currentSubstage;
    if (Substage* substage = GetCurrentSubstage()) substage->StartSubstage();
}

void UniversalHOStageSlotsLine::CheckIsCurrentSubstageWin() {
    if (!_isLeavingSubstage && GetCurrentSubstage() && GetCurrentSubstage()->IsWin()) GoToNextSubtage();
}

void UniversalHOStageSlotsLine::GoToNextSubtage() {
    _isLeavingSubstage = true;
    _leavingSubstage = InputLock::Get().Take(this);
    GetCurrentSubstage()->WinStageBase(GetCurrentSubstage() == _substages.back().Get(), [this] {
        _isLeavingSubstage = false;
        _leavingSubstage.Release();
        ++_currentSubstage;
        if (Substage* next = GetCurrentSubstage()) {
            next->StartSubstage();
            _stageSlots->UpdateLockedTaskIndication();
        } else {
            _stageSlots->Controller().CheckIsCurrentStageWin();
        }
    });
}

void UniversalHOStageSlotsLine::OnDisabled() {
    _leavingSubstage.Release();
    _isLeavingSubstage = false;
}

// ---- all lines: their states

void UniversalHOStageSlots::ForgetWhatIsMissing() {
    std::erase(_substagesLines, nullptr);
    for (const auto& line : _substagesLines) line->ForgetWhatIsMissing();
}

template <class Text>
SlotsStageState UniversalHOStageSlots::Collect(Text text) const {
    SlotsStageState state;
    for (const auto& line : _substagesLines) {
        auto& texts = state.SubstagesStates.emplace_back();
        for (const auto& substage : line->Substages()) texts.push_back(text(*substage));
    }
    return state;
}

SlotsStageState UniversalHOStageSlots::GetDefaultState() const {
    return Collect([](const Substage& substage) { return substage.GetDefaultState(); });
}

std::string UniversalHOStageSlots::GetSerializedCurrentState() const {
    return ToJson(Collect([](const Substage& substage) { return substage.GetCurrentState(); }));
}

void UniversalHOStageSlots::SetSerializedState(const std::string& serializedState) {
    AUniversalHOStage::SetSerializedState(serializedState);
    for (std::size_t i = 0; i < _substagesLines.size(); ++i)
        for (std::size_t j = 0; j < _substagesLines[i]->Substages().size(); ++j)
            _substagesLines[i]->Substages()[j]->SetSerializedState(_state.SubstagesStates[i][j]);
}

// ---- their life

// The panel gives the slots back to their parent, and would destroy what has none.
void UniversalHOStageSlots::InitStage() {
    if (_customPanelObject) {
        _customPanelObject->SetActive(false);
        if (!_customPanelObject->Parent()) _customPanelObject->SetParent(&Object(), Keep::LocalPlace);
    }
    _panel.InitAtEdge(*_hOController, _renamedPanelTitleKey);
    for (const auto& line : _substagesLines) line->Init(*this);
}

void UniversalHOStageSlots::StartStage() {
    for (const auto& line : _substagesLines) line->StartSubstages();
    _panel.Show(StagePanel::Kind::Words);
    if (_customPanelObject) {
        std::vector<LabelsInCustomPanelInfo> slots;
        for (const auto& line : _substagesLines)
            for (const auto& substage : line->Substages()) substage->AddToPanel(slots);
        _panel.LoadCustom(*_customPanelObject, slots);
    }
    UpdateLockedTaskIndication();
    for (const auto& line : _substagesLines)
        if (const Substage* substage = line->GetCurrentSubstage()) substage->EndWhatWasBrokenOff();
}

void UniversalHOStageSlots::WinStage(Callback functionEnd) {
    _panel.Leave();
    functionEnd();
}

bool UniversalHOStageSlots::IsWin() const {
    return std::all_of(_substagesLines.begin(), _substagesLines.end(),
                       [](const auto& line) { return line->CheckIsLineWin(); });
}

void UniversalHOStageSlots::OnEventDone() {
    OnEventComplete();
    _hOController->SaveCurrentStage();
}

void UniversalHOStageSlots::UpdateLockedTaskIndication() {
    for (const auto& line : _substagesLines)
        if (const Substage* substage = line->GetCurrentSubstage()) substage->HideWhatIsElsewhere(_pageComponent.Get());
    for (const auto& line : _substagesLines)
        for (const auto& substage : line->Substages()) substage->PanelUpdate(_panel);
}

UniversalHOHintAction UniversalHOStageSlots::GetHintAction() {
    EventTasks::Events events;
    for (const auto& line : _substagesLines) {
        const Substage* substage = line->GetCurrentSubstage();
        if (!substage) continue;
        const EventTasks::Events wanted = substage->Wanted();
        events.insert(events.end(), wanted.begin(), wanted.end());
    }
    return HintAtEvents(events, *_hOController, _pageComponent.Get(), true);
}

REGISTER_COMPONENT(UniversalHOStageSlotsSubstageClassic);
REGISTER_COMPONENT(UniversalHOStageSlotsLine);
REGISTER_COMPONENT(UniversalHOStageSlots);
