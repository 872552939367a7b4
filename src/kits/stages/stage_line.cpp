#include "kits/stages/stage_line.h"

#include "core/sound/audio_system.h"
#include "core/time_manager.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/input/input.h"
#include "engine/input/unanswered_presses.h"
#include "engine/objects/attempt.h"
#include "engine/objects/empty_lists.h"
#include "engine/objects/scene_object.h"
#include "engine/physics/collider.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "interface/mg_panel_controller.h"
#include "kits/drawn_board.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "kits/stages/asks_for_win.h"
#include "kits/stages/fades_in.h"
#include "kits/stages/of_the_moment.h"
#include "kits/wishes.h"
#include "scenes/zone_controller_base.h"

#include <algorithm>

void IStageLineOwner::OnStageFailed(StageLine& line) { line.Reset(); }

void IStageLineOwner::OnStageEnded(StageLine& line) { line.GoToNextStage(); }

// Calls the step, unless the line has been broken off in the meantime. If it fails, the player may at least leave.
std::function<void()> StageLine::Then(void (StageLine::*step)()) {
    return [this, host = Ref<const Component>(_host), step, run = _run] {
        if (!host || _run != run) return;
        if (!Attempt(&_host, "leading through its stages", [&] { (this->*step)(); })) _inputLock.Release();
    };
}

// ---- the start

void StageLine::Init(const std::vector<Ref<AMgStageControllerBase>>& stages, bool keepsAllStates) {
    if (!_stages.empty()) return;
    _keepsAllStates = keepsAllStates;
    for (const auto& stage : stages)
        if (stage) _stages.push_back(stage);
    if (_stages.size() < stages.size()) Report::Error(_host.Object().Path() + " lists stages that aren't there");
    if (_stages.empty()) Report::Error(_host.Object().Path() + " has no stages");
    for (const auto& stage : _stages) Attempt(stage.Get(), "being prepared", [&] { stage->Init(); });
    for (const Text* words : _host.Object().GetAllInChildren<Text>(Search::WithInactive)) LeavePresses(words->Object());
}

bool StageLine::SetState(MgStagedState saved, bool isWon) {
    saved.GrowTo(Last() + 1);
    if (!saved.Fits(Last() + 1)) return false;
    _isWon = isWon;
    _state = std::move(saved);
    return true;
}

void StageLine::SetDefaultState(bool ofAll) {
    _isWon = false;
    for (int i = Last(); i >= 0; --i) _stages[i]->UndoSteps();
    _state.Initialize(Last() + 1);
    for (int i = 0; i <= (ofAll ? Last() : 0); ++i) _state.SerializeStageState(i, DefaultStateOf(*_stages[i]));
    _owner.SaveStages();
}

// What a reset takes back in one stage it takes back here in all that have been played.
void StageLine::StartAgain() {
    const int reached = _state.CurrentStageIndex;
    SetDefaultState();
    for (int i = reached; i >= 0; --i)
        if (_stages[i]->HasState()) Attempt(_stages[i].Get(), "being reset", [&] { _stages[i]->OnStartAgain(); });
}

void StageLine::StoreDefaultStateOfCurrent() {
    _state.SerializeCurrentStageState(DefaultStateOf(Current()));
    _owner.SaveStages();
}

std::string StageLine::DefaultStateOf(AMgStageControllerBase& stage) {
    std::string state;
    Attempt(&stage, "beginning anew", [&] { state = stage.GetSerializedDefaultState(); });
    return state;
}

void StageLine::Show(AMgStageControllerBase& stage, const std::string& state) {
    Attempt(&stage, "showing its state", [&] { stage.SetSerializedState(state); });
}

static void CollectSwitchedOff(const SceneObject& parent, std::vector<Ref<SceneObject>>& all) {
    for (SceneObject* child : parent.Children())
        if (child->IsActive())
            CollectSwitchedOff(*child, all);
        else
            all.push_back(child);
}

// A board that lies beside the present one is seen before its turn, and the scene may have it solved. What waits for
// that turn switched off goes on waiting, or it might cover the present one. Only of several looks one is always seen.
void StageLine::ShowBeforeItsTurn(AMgStageControllerBase& stage) {
    std::vector<Ref<SceneObject>> waiting;
    CollectSwitchedOff(_host.Object(), waiting);
    Show(stage, DefaultStateOf(stage));
    const auto isWaiting = [&waiting](const SceneObject* object) {
        return std::ranges::any_of(waiting, [object](const auto& one) { return one.Get() == object; });
    };
    const auto hasGone = [&](const SceneObject* look) { return !look->IsActive() && !isWaiting(look); };
    for (const auto& object : waiting)
        if (object && object->IsActive() && std::ranges::none_of(object->Parent()->Children(), hasGone))
            object->SetActive(false);
}

// It may have waited switched off, itself or with its board. What a stage shows and does first comes to nothing there,
// even if one of its begin tasks switches the board on.
void StageLine::SwitchOnCurrent() {
    SceneObject* object = &Current().Object();
    const bool isWithin = object->IsWithin(_host.Object());
    for (; object && object != &_host.Object(); object = isWithin ? object->Parent() : nullptr) {
        if (!object->IsActive()) _waited.push_back(object);
        object->SetActive(true);
    }
}

// A board that has faded, or waits to fade in, may lie where the present one does. There nobody sees its walls.
static void PutAwayIfUnseen(const AMgStageControllerBase& stage, const AMgStageControllerBase& present) {
    const auto* group = stage.Object().Get<CanvasGroup>();
    if (!group || group->Alpha() > 0 || present.Object().IsWithin(stage.Object())) return;
    if (stage.Object().GetInChildren<Collider2D>()) stage.Object().SetActive(false);
}

// Who begins anew finds later boards waiting again, or they would lie over the first one.
void StageLine::LetLaterOnesWait() {
    if (_state.CurrentStageIndex > 0) return;
    for (const auto& object : std::exchange(_waited, {}))
        if (object && !Current().Object().IsWithin(*object)) object->SetActive(false);
}

// Those behind the player look finished, the others as if nobody had been there.
void StageLine::Show() {
    LetLaterOnesWait();
    for (int i = Last(); i > _state.CurrentStageIndex; --i) {
        AMgStageControllerBase& later = *_stages[i];
        later.InitBeginTasks();  // it may fade in only then
        const auto* group = later.Object().Get<CanvasGroup>();
        if (later.Object().IsActiveInHierarchy() && (!group || group->Alpha() > 0)) ShowBeforeItsTurn(later);
        if (auto* fadesIn = dynamic_cast<IMgFadesIn*>(&later)) fadesIn->WaitUnseen();
    }
    SwitchOnCurrent();
    for (int i = _keepsAllStates ? 0 : _state.CurrentStageIndex; i <= _state.CurrentStageIndex; ++i)
        if (const std::string& state = _state.GetSerializedStageState(i); !state.empty())
            Show(*_stages[i], state);
        else
            Report::Error("Tried to load stage " + std::to_string(i) + ", but state is invalid!");
    for (int i = 0; i <= Last(); ++i)
        if (i < _state.CurrentStageIndex) {
            _stages[i]->LoadSteps();
            _stages[i]->SkipFarewell();
        } else {
            _stages[i]->InitBeginTasks();
        }
    for (const auto& stage : _stages) PutAwayIfUnseen(*stage, Current());
    if (Current().Object().IsActiveInHierarchy() || !_host.Object().IsActiveInHierarchy()) return;
    SwitchOnCurrent();
    Show(Current(), _state.GetSerializedCurrentStageState());
}

void StageLine::ShowAsWon() {
    _isWon = true;
    ListenNoMore();
    Current().LoadSteps();
    Current().SkipFarewell();
}

void StageLine::Begin(std::function<void()> then) {
    _isWon = false;
    _whenBegun = std::move(then);
    Listen();
    _owner.OnStageIsNext(*this);
    Current().BeginStage(Then(&StageLine::AfterBeginTasksOnLoad));
}

void StageLine::Listen() {
    AMgStageControllerBase& stage = Current();
    ListenToState();
    _listening.push_back(stage.OnStageCompleted.Listen([this] { CheckWin(); }));
    _listening.push_back(stage.OnStageFailed.Listen([this] { _owner.OnStageFailed(*this); }));
    _listening.push_back(stage.OnSkipEnded.Listen([this] { EndSkip(); }));
    _listening.push_back(TimeManager::OnTimeScaleChanged.Listen([&stage](float scale) {
        if (scale == 0) stage.PutBack();
    }));
    // While the close-up shrinks, a piece touches what it never would.
    if (auto* closeUp = stage.Object().GetInParents<ZoneControllerBase>(Search::WithInactive))
        _listening.push_back(closeUp->OnPreClose().Listen([&stage] { stage.PutBack(); }));
}

void StageLine::AfterBeginTasksOnLoad() {
    GoOnOrSkip();
    TellBegun();
}

void StageLine::TellBegun() {
    if (const auto then = std::exchange(_whenBegun, {})) then();
}

void StageLine::ListenToState() {
    _listening.clear();
    _listening.push_back(Current().OnStateUpdate.Listen([this](const std::string& state) {
        _state.SerializeCurrentStageState(state);
        _owner.SaveStages();
    }));
}

void StageLine::ListenNoMore() {
    if (Current().StaysOpen())
        ListenToState();
    else
        _listening.clear();
}

// A skip that was broken off goes on: with the stage in which it was, or with the next one if that belongs
// to the chain. If it had solved that stage already, only the end is missing.
void StageLine::GoOnOrSkip() {
    if (_state.SkippingStageIndex == -1) {
        _inputLock.Release();
        return !Current().CheckWin() && Current().IsFoundLost() ? Current().FailAgain() : LetPlay();
    }
    if (_state.SkippingStageIndex != _state.CurrentStageIndex) {
        if (!Current().IsSkippableInChain) return EndSkip();
        _state.SkippingStageIndex = _state.CurrentStageIndex;
        _owner.SaveStages();
    }
    Lock();
    IsOver() ? EndCurrent() : SkipCurrent(true);
}

// ---- play

// It is solved, and nothing more is asked of the player.
bool StageLine::IsOver() const { return !dynamic_cast<IMgAsksForWin*>(&Current()) && Current().CheckWin(); }

void StageLine::LetPlay() {
    _inputLock.Release();
    if (!IsOver()) return Current().StartRun();
    TellIfNothingIsAsked();
    CheckWin();
}

// Where a scene has left out what is to be done, all of it is done already.
void StageLine::TellIfNothingIsAsked() const {
    AMgStageControllerBase& stage = Current();
    const std::string lacks = EmptyListsOf(stage, [](const Component&) { return false; });
    if (!lacks.empty() && DefaultStateOf(stage) == _state.GetSerializedCurrentStageState())
        Report::Warning(stage.Object().Path() + " is solved before it is played" + lacks);
}

void StageLine::TakeUpPress() const {
    constexpr float AMoment = 1.5f;  // pieces may shine at a success before the next move
    if (_stages.empty() || dynamic_cast<IMgOfTheMoment*>(&Current())) return;
    const bool hearsDuringMoves = dynamic_cast<IMgKeepsWishes*>(&Current());
    if (hearsDuringMoves ? !Current().IsUnderWay() : !Current().IsActiveStage()) return;
    // Its pieces may also lie beside it, though not in another stage. The reset waits for a move's end, too.
    UnansweredPresses::Get().TakeUpEach(AMoment, [this](const SceneObject& hit) {
        const auto holdsIt = [&hit](const auto& stage) { return hit.IsWithin(stage->Object()); };
        return hit.IsWithin(Current().Object()) || hit.GetInParents<MGPanelController>() ||
               (hit.IsWithin(_host.Object()) && std::ranges::none_of(_stages, holdsIt));
    });
}

void StageLine::CheckWin() {
    if (!Current().CheckWin()) return;
    Lock();
    EndCurrent();
}

void StageLine::EndCurrent() {
    ListenNoMore();
    if (_state.CurrentStageIndex == Last()) _owner.OnLastStageSolved();
    const auto next = Then(&StageLine::TellEnd);
    Current().EndStage(next);
}

void StageLine::TellEnd() {
    TellBegun();  // a skip may have come before that
    _owner.OnStageEnded(*this);
}

void StageLine::GoToNextStage() {
    if (_state.CurrentStageIndex == Last()) {
        _state.SkippingStageIndex = -1;
        _isWon = true;
        _owner.SaveStages();
        _inputLock.Release();
        return _owner.OnStagesWon(*this);
    }
    const AMgStageControllerBase& former = Current();
    ++_state.CurrentStageIndex;
    PutAwayIfUnseen(former, Current());
    StoreDefaultStateOfCurrent();
    _owner.OnStageIsNext(*this);
    SwitchOnCurrent();
    Show(Current(), _state.GetSerializedCurrentStageState());
    Listen();
    Current().BeginStage(Then(&StageLine::AfterBeginTasks));
    if (_keepsAllStates) return;
    for (int i = 0; i < _state.CurrentStageIndex; ++i) _state.ClearStageState(i);
    _owner.SaveStages();
}

void StageLine::AfterBeginTasks() {
    if (_state.SkippingStageIndex == -1 || !Current().IsSkippableInChain) return EndSkip();
    _state.SkippingStageIndex = _state.CurrentStageIndex;
    SkipCurrent(true);
}

// ---- skip and reset

// A loss may be told late, when the player has already pressed one of the two.
bool StageLine::MayBreakIn() const { return Current().IsUnderWay() && !InputLock::Get().IsHeldBy(this); }

// What a move still waited for ends with that, and it may win or lose the stage there and then: then that counts.
bool StageLine::BreakIn() {
    if (!MayBreakIn()) return false;
    AMgStageControllerBase& stage = Current();
    stage.Interrupt();
    return &stage == &Current() && MayBreakIn();
}

void StageLine::WhenAtRest(std::function<void()> next) { _host.StartRoutine(WaitForRest(std::move(next))); }

// What is pressed meanwhile has a reset to wait for, too.
Routine StageLine::WaitForRest(std::function<void()> next) {
    const AMgStageControllerBase& stage = Current();
    for (; stage.IsBusy(); co_await NextFrame()) UnansweredPresses::Get().Excuse(Clock::Get().Delta());
    if (stage.IsUnderWay()) next();
}

void StageLine::Skip() {
    if (!BreakIn()) return;
    _state.SkippingStageIndex = _state.CurrentStageIndex;
    _owner.SaveStages();
    Lock();
    WhenAtRest([this] { SkipCurrent(false); });
}

// What the present stage does at its end is all that is seen of it.
void StageLine::SkipAll(const std::function<void()>& showWin) {
    if (!BreakIn()) return;
    Lock();
    WhenAtRest([this, showWin] {
        AMgStageControllerBase& present = Current();
        _state.CurrentStageIndex = Last();
        Listen();
        Attempt(&_host, "showing all as won", showWin);
        _listening.clear();
        present.EndStage(Then(&StageLine::TellEnd));
    });
}

void StageLine::SkipCurrent(bool isChained) { _host.StartRoutine(PlaySkip(isChained)); }

// Tweens and steps may solve and end the stage some time after its skip. If nothing does, it counts as won all the
// same.
Routine StageLine::PlaySkip(bool isChained) {
    const int index = _state.CurrentStageIndex;
    AMgStageControllerBase& stage = Current();
    const auto isOver = [&] { return _state.SkippingStageIndex != index || !stage.IsUnderWay(); };
    try {
        co_await stage.Skip(isChained);
        constexpr float Patience = 5, LongestEnd = 15;
        for (float waited = 0; waited < (stage.CheckWin() ? LongestEnd : Patience); waited += Clock::Get().Delta()) {
            if (isOver() || !InputLock::Get().IsHeldBy(this)) co_return;
            co_await NextFrame();
        }
        // A board has several lists to be written in, and needs only one.
        const auto counts = [](const Component& part) { return !dynamic_cast<const DrawnBoard*>(&part); };
        Report::Error(stage.Object().Path() + " isn't solved by its skip" + EmptyListsOf(stage, counts));
    } catch (...) {
        ReportFailure(&stage, "being skipped");
    }
    if (!isOver()) EndCurrent();
}

void StageLine::EndSkip() {
    _state.SkippingStageIndex = -1;
    _owner.SaveStages();
    LetPlay();
}

void StageLine::Reset() {
    if (!BreakIn()) return;
    // A reset in the very frame in which a move ends overtakes the presses that wait for that. They meant this board.
    if (Input::Get().WasReleased()) UnansweredPresses::Get().Forget();
    if (const auto& sound = Current().OverrideResetSfx())
        PlayIfSet(sound);
    else
        AudioSystem::PlayEffectSound(CommonSounds::reset_mg);
    Lock();
    WhenAtRest([this] { Hide(); });
}

void StageLine::Hide() { SetVisible(false, &StageLine::ShowReset); }

void StageLine::ShowReset() {
    Attempt(&Current(), "being reset", [this] {
        Current().UndoSteps();
        Current().OnReset();
    });
    StoreDefaultStateOfCurrent();
    Show(Current(), _state.GetSerializedCurrentStageState());
    SetVisible(true, &StageLine::LetPlay);
}

// A stage may take its time, but what fails on the way drops the call that it owes.
static Routine GoOnIfDropped(std::shared_ptr<bool> hasCalled, std::function<void()> go) {
    co_await Until([&hasCalled] { return *hasCalled || hasCalled.use_count() == 1; });
    if (!*hasCalled) go();
}

void StageLine::SetVisible(bool isVisible, void (StageLine::*next)()) {
    const std::function<void()> go = Then(next);
    const auto hasCalled = std::make_shared<bool>(false);
    Attempt(&Current(), "being reset", [&] {
        Current().SetVisibleForReset(isVisible, [hasCalled, go] {
            if (!std::exchange(*hasCalled, true)) go();
        });
    });
    if (!*hasCalled) _host.StartRoutine(GoOnIfDropped(hasCalled, go));
}

void StageLine::BreakOff() {
    ++_run;
    _whenBegun = {};
    _inputLock.Release();
    _listening.clear();
    for (const auto& stage : _stages)
        if (stage) stage->OnManagerDisabled();
}
