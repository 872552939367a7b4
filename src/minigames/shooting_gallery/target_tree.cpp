#include "minigames/shooting_gallery/target_tree.h"

#include "engine/reflection/register.h"
#include "kits/places.h"
#include "kits/presses.h"

// ---- the state

void MgMarksmanshipMultipleWaysStage::Init() {
    _presses = TellNumbers(_targets, &MgMarksmenshipTarget::OnMouseClick, [this](int target) { Press(target); });
    _correctParentTargetsCount = GetSolvedState().CorrectTargetsCount;
}

MgMarksmanshipMultipleWaysState MgMarksmanshipMultipleWaysStage::GetSolvedState() const {
    State state;
    for (int i = 0; i < static_cast<int>(_targets.size()); ++i)
        if (_targets[i]->IsCorrect()) state.TargetIndexes.push_back(i);
    state.CorrectTargetsCount = static_cast<int>(state.TargetIndexes.size());
    return state;
}

// One way from the root on, or what a skip leaves behind.
bool MgMarksmanshipMultipleWaysStage::IsValid(const State& state) const {
    if (const State solved = GetSolvedState(); state.TargetIndexes == solved.TargetIndexes)
        return state.CorrectTargetsCount == solved.CorrectTargetsCount;
    std::vector<int> open = {0};
    int correct = 0;
    for (const int target : state.TargetIndexes) {
        if (IndexOf(open, target) == -1) return false;
        correct += _targets[target]->IsCorrect();
        open = ChildrenOf(target);
    }
    return correct == state.CorrectTargetsCount;
}

void MgMarksmanshipMultipleWaysStage::UpdateState(const State& state) {
    for (int i = 0; i < static_cast<int>(_targets.size()); ++i) ShowChildren(i, false);
    for (const int target : state.TargetIndexes) ShowChildren(target, true);
    _targets.front()->Object().SetActive(true);
    RefreshTargets(0);
}

// ---- the tree

std::vector<int> MgMarksmanshipMultipleWaysStage::ChildrenOf(int target) const {
    std::vector<int> children;
    for (const auto& child : _targets[target]->GetChildTargets()) children.push_back(IndexOf(_targets, child.Get()));
    return children;
}

void MgMarksmanshipMultipleWaysStage::ShowChildren(int target, bool areShown) {
    for (const auto& child : _targets[target]->GetChildTargets()) child->Object().SetActive(areShown);
}

std::vector<int> MgMarksmanshipMultipleWaysStage::FindTargets() const {
    return _state.TargetIndexes.empty() ? std::vector<int>{0} : ChildrenOf(_state.TargetIndexes.back());
}

void MgMarksmanshipMultipleWaysStage::ShowTargets(const std::vector<int>& targets, float) {
    for (int i = 0; i < static_cast<int>(_targets.size()); ++i) {
        const bool isOpen = IndexOf(targets, i) != -1;
        _targets[i]->SetRayCastTargetState(isOpen);
        const bool isPassedOver = !isOpen && IndexOf(_state.TargetIndexes, i) == -1;
        _targets[i]->Tint(isPassedOver ? _passedOverColor : Color());
    }
}

// ---- shooting

Routine MgMarksmanshipMultipleWaysStage::GoTo(int target) {
    RunSteps(_onClickSteps);
    _state.TargetIndexes.push_back(target);
    _state.CorrectTargetsCount += _targets[target]->IsCorrect();
    RaiseStateUpdateEvent();
    ShowChildren(target, true);
    if (IsLost()) co_await RunSteps(_wrongClickSteps);
}

Routine MgMarksmanshipMultipleWaysStage::Skip(bool) {
    ChangeTo(GetSolvedState());
    co_await Seconds(1);
    Complete();
}

REGISTER_COMPONENT(MgMarksmanshipMultipleWaysStage);
