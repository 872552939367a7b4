#include "interface/achievements_view_controller.h"

#include "core/editions.h"
#include "core/localization.h"
#include "core/player_info.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "engine/base/clock.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/draw_order.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "interface/dialogue_events.h"
#include "interface/game_task_controller.h"
#include "interface/gives_way.h"
#include "interface/interface_controller.h"
#include "interface/open_paper.h"
#include "interface/show_tutorial_handler.h"
#include "interface/tutorial_canvas.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace {

constexpr float AwardSpeed = 600, StandSeconds = 2, SeenSeconds = 1;

bool IsInGame() { return SceneKind::IsGame(SceneTransition::CurrentSceneName()); }

bool IsFind(const AchievementDataSlot* data) { return dynamic_cast<const CollectibleData*>(data); }

// What was earned elsewhere has nothing to do on a board or in a search.
bool BelongsElsewhere(const std::string& scene) {
    const std::string present = SceneTransition::CurrentSceneName();
    return SceneKind::IsBoard(present) && scene != present;
}

// In a game the first award, which is explained, would lie over the board.
bool MustWait(const AchievementDataSlot* data) {
    if (!IsInGame()) return false;
    TutorialCanvas* const tutorials = InterfaceController::Tutorials();
    return dynamic_cast<const AchievementData*>(data) && tutorials && PlayerInfo::IsStory() &&
           !tutorials->IsTutorialRead("AchievementsTutorial");
}

// What has earned an award may still go on, and end with a line.
bool IsAnythingElseTold() {
    return DialogueEvents::IsDialogueActive() || InterfaceController::IsQuiet() || TutorialCanvas::IsTipShown() ||
           InterfaceController::IsMessageWindowOpen() || SceneTransition::IsPlayGoingOn();
}

}  // namespace

// ---- one message

void AchievementsViewSlot::Init() {
    _startXposition = Object().LocalPosition().x;
    _width = Object().Need<UiRect>().Size().x;
    Object().SetActive(false);
}

void AchievementsViewSlot::Show(const std::shared_ptr<const AchievementDataSlot>& data) {
    _isShown = true;
    _shownSince = Clock::Get().Now();
    _scene = SceneTransition::CurrentSceneName();
    _closeUp = PresentCloseUp();
    AudioSystem::PlayEffectSound(CommonSounds::achievement_show);
    if (data) Write(*data);
    Object().SetActive(true);
    StartRoutine(Display());
}

void AchievementsViewSlot::Write(const AchievementDataSlot& data) {
    const auto text = [](const char* table, const std::string& id) {
        return LocalizationController::GetLocalizedString(table, id);
    };
    if (const auto* award = dynamic_cast<const AchievementData*>(&data)) {
        _mode = BONUSROOMMODE::ACHIEVEMENTS;
        _icon->SetSprite(award->Icon());
        _name->SetText(text("Achievements", award->Name()));
        _description->SetText(text("Achievements", award->Description()));
    } else if (const auto* find = dynamic_cast<const CollectibleData*>(&data)) {
        _mode = BONUSROOMMODE::COLLECTIBLES;
        _icon->SetSprite(find->CollectibleIcon());
        _name->SetText(text("Collectibles", find->LocalizationKey()));
        const bool hasMap = PlayerInfo::CurrentLevelMode() != LevelMode::expedition;
        _description->SetText(text("Interface", hasMap ? "NewCollectible" : "NewCollectible_no_map") +
                              find->CollectiblesCountForPanel());
    }
}

Routine AchievementsViewSlot::Display() {
    TutorialCanvas* tutorials = InterfaceController::Tutorials();
    const bool isRoom = SceneKind::IsRoom(SceneTransition::CurrentSceneName());
    if (_mode == BONUSROOMMODE::ACHIEVEMENTS && tutorials && isRoom)
        _tutorial = tutorials->CheckForTutorial("Achievement");
    SetOpen(false);  // a press that it slides under is meant for what lies below, now as when it leaves
    co_await Slide(_startXposition + _width);
    _standsSince = Clock::Get().Now();
    SetOpen(true);
    constexpr float Patience = 8;  // for a moment in which the first one can be explained
    float waited = 0;
    for (float timer = 0; timer < StandSeconds; co_await NextFrame()) {
        const bool isOverCloseUp = PresentCloseUp() && PresentCloseUp() != _closeUp;
        const bool isOverPaper = OpenPaper::HasComeSince(0);
        if (isOverCloseUp || isOverPaper) _tutorial.clear();  // the next award can be explained as well
        if (!_tutorial.empty() && !IsAnythingElseTold()) AskForTutorial();
        const bool isToBeExplained = !_tutorial.empty() && (waited += Clock::Get().Delta()) < Patience;
        if (!_isPause && !_waitingForTutorial && !isToBeExplained) timer += Clock::Get().Delta();
        const bool isInTheWay = isOverCloseUp || isOverPaper || DialogueEvents::IsDialogueActive();
        if (IsOutOfPlace() || (isInTheWay && timer >= SeenSeconds)) break;
    }
    AudioSystem::PlayEffectSound(CommonSounds::achievement_hide);
    SetOpen(false);
    co_await Slide(_startXposition);
    HideImmediately();
}

// Among the finds themselves nobody needs to be told of one.
bool AchievementsViewSlot::IsOutOfPlace() const {
    return BelongsElsewhere(_scene) || (_mode == BONUSROOMMODE::COLLECTIBLES && BonusRoomDoor::IsHere());
}

Routine AchievementsViewSlot::Slide(float toX) {
    const float way = toX > Object().LocalPosition().x ? 1 : -1;
    for (Vec3 place = Object().LocalPosition(); (toX - place.x) * way > 0 && !IsOutOfPlace(); co_await NextFrame()) {
        place.x += way * AwardSpeed * Clock::Get().Delta();
        place.x = way > 0 ? std::min(place.x, toX) : std::max(place.x, toX);
        Object().SetLocalPosition(place);
        const float shown = (place.x - _startXposition) / _width;
        const float haste = SceneKind::IsSearch(_scene) ? 9 : 3;  // buttons lie there, and the list on a phone
        if (auto* group = Object().Get<CanvasGroup>()) group->SetAlpha(std::pow(shown, haste));
    }
}

void AchievementsViewSlot::SetOpen(bool isOpen) {
    if (auto* group = Object().Get<CanvasGroup>()) group->SetBlocksRaycasts(isOpen);
}

void AchievementsViewSlot::AskForTutorial() {
    _waitingForTutorial = true;
    ShowTutorialHandler::OnDone.Add(this, &AchievementsViewSlot::OnTutorialDone);
    InterfaceController::AddRequest(std::exchange(_tutorial, {}));
}

void AchievementsViewSlot::OnTutorialDone(const std::string& name) {
    if (!name.starts_with("AchievementsTutorial")) return;
    ShowTutorialHandler::OnDone.Remove(this, &AchievementsViewSlot::OnTutorialDone);
    _waitingForTutorial = false;
}

void AchievementsViewSlot::HideImmediately() {
    ShowTutorialHandler::OnDone.Remove(this, &AchievementsViewSlot::OnTutorialDone);
    const Vec3 place = Object().LocalPosition();
    Object().SetLocalPosition({_startXposition, place.y, place.z});
    _isShown = _isPause = _waitingForTutorial = false;
    _tutorial.clear();
    _mode = BONUSROOMMODE::DEFAULT;
    Object().SetActive(false);
}

// Whoever waits above something for it to go doesn't hold it up.
void AchievementsViewSlot::OnPointerEnter(const PointerEvent& event) {
    _isPause = NeededPart(Box::Around(event.position, {1, 1}), Object()) == 0;
}

void AchievementsViewSlot::OnPointerDown(const PointerEvent&) {
    _isPause = false;  // it needn't stay where it has led to
    TutorialCanvas::FindOut("AchievementsTutorial");
    BonusRoomDoor::Open(_mode);
}

// Whoever presses while something is said has read that, and who is where it leads means what stands there. Whoever
// plays means a piece that it lies on. So does anybody else whose hand was on its way before they could see it.
bool AchievementsViewSlot::TakesHit(Vec2 place) const {
    const bool isPlaying = SceneKind::IsGame(SceneTransition::CurrentSceneName());
    const bool isSeen = Clock::Get().Now() - _standsSince >= SeenSeconds;
    return !InterfaceController::IsLineToBeRead() && !BonusRoomDoor::IsHere(_mode) &&
           ((isSeen && !isPlaying) || !IsMeantForWhatLiesBelow(place));
}

// ---- all of them

void AchievementsViewController::Init() {
    _usualPlace = Object().LocalPosition();
    for (const auto& slot : _slots) slot->Init();
}

void AchievementsViewController::OnEnabled() {
    DialogueEvents::OnDialogueStart.Add(this, &AchievementsViewController::OnTalkBegan);
    DialogueEvents::OnDialogueFinish.Add(this, &AchievementsViewController::OnTalkEnded);
    GameTaskController::IsHeldBack.Add(this, &AchievementsViewController::HoldTaskBack);
}

void AchievementsViewController::OnDisabled() {
    DialogueEvents::OnDialogueStart.Remove(this, &AchievementsViewController::OnTalkBegan);
    DialogueEvents::OnDialogueFinish.Remove(this, &AchievementsViewController::OnTalkEnded);
    GameTaskController::IsHeldBack.Remove(this, &AchievementsViewController::HoldTaskBack);
}

void AchievementsViewController::SetTalking(bool isTalking) {
    _isTalking = isTalking;
    UpdateInput();
}

void AchievementsViewController::SetSearching(bool isSearching) {
    _isSearching = isSearching;
    UpdateInput();
}

void AchievementsViewController::UpdateInput() { _canvasGroup->SetBlocksRaycasts(!_isTalking && !_isSearching); }

void AchievementsViewController::ShowAchievement(const std::shared_ptr<const AchievementDataSlot>& data) {
    if (EditionManager::CurrentEdition() == EditionType::StandardEdition) return;
    if (_queue.empty()) _pressesSince = 0;
    _queue.push_back({data, SceneTransition::CurrentSceneName(), PresentCloseUp(), Clock::Get().Now()});
    if (!_distribution.IsRunning()) _distribution = StartRoutine(Distribute());
}

// A find that couldn't be told for long would only puzzle, first of all in the next place. The keepsake room has it.
bool AchievementsViewController::IsOldNews(const Earned& earned) {
    constexpr double Fresh = 6, FreshWhereItWas = 60;
    const std::string present = SceneTransition::CurrentSceneName();
    if (!IsFind(earned.data.get())) return false;
    if (BonusRoomDoor::IsHere()) return true;
    return SceneKind::IsRoom(present) &&
           Clock::Get().Now() - earned.time > (present == earned.scene ? FreshWhereItWas : Fresh);
}

// Who plays or looks closely at something sees nothing lie over it that was earned before. Of a find nothing more comes
// that could be told first.
bool AchievementsViewController::IsHeldUp(const Earned& earned) const {
    constexpr int Hurry = 2;
    const Ref<ZoneControllerBase> closeUp = PresentCloseUp();
    if (BelongsElsewhere(earned.scene) || (closeUp && closeUp != earned.closeUp) || IsCovered() ||
        OpenPaper::HasComeSince(0))
        return true;
    const bool isFind = IsFind(earned.data.get());
    if (!isFind && InterfaceController::ArePiecesCounted()) return true;
    if (_pressesSince < Hurry && !isFind) return IsAnythingElseTold();
    const bool isQuietWanted = InterfaceController::KeepQuiet().use_count() > 1;  // by somebody else
    const GameTaskController* task = InterfaceController::GameTask();
    return isQuietWanted || (task && task->IsSeen()) || DialogueEvents::IsDialogueActive() ||
           TutorialCanvas::IsTipShown() || SceneTransition::IsLoadingInProgress();
}

// Films and windows lie above the interface.
bool AchievementsViewController::IsCovered() const {
    const SceneObject* hit = Pointer::Get().HitAt(Object().Need<UiRect>().WorldBox().Middle());
    const auto& order = DrawOrder::Get().BackToFront();
    return hit && !hit->IsWithin(Object()) &&
           std::find(order.begin(), order.end(), hit) > std::find(order.begin(), order.end(), &Object());
}

void AchievementsViewController::HoldTaskBack(bool& isHeldBack) { isHeldBack |= IsAnyShown(); }

bool AchievementsViewController::IsAnyShown() const {
    return std::any_of(_slots.begin(), _slots.end(), [](const auto& slot) { return slot->IsShown(); });
}

// Usually beside the buttons. In a game, a search or a close-up something may lie there, too: then where least of it is
// covered. Nothing of a search is: there it waits until some place is free.
bool AchievementsViewController::FindPlace() {
    Object().SetLocalPosition(_usualPlace);
    const std::string present = SceneTransition::CurrentSceneName();
    const bool isInRoom = SceneKind::IsRoom(present) && !PresentCloseUp();
    if (isInRoom || InterfaceController::ArePiecesCounted()) return true;  // which happens further right
    constexpr int Steps = 8;
    const Box usual = Object().Need<UiRect>().WorldBox();
    const float way = View::Current().World().max.x - usual.max.x;
    float least = std::numeric_limits<float>::max();
    Vec2 best;
    for (int step = 0; step <= Steps; ++step) {
        const Vec2 aside{way * step / Steps, 0};
        const float covered = NeededPart({usual.min + aside, usual.max + aside}, Object());
        if (covered < least) {
            least = covered;
            best = aside;
        }
    }
    Object().SetPosition(Object().Position() + Vec3(best));
    return least == 0 || !SceneKind::IsSearch(present);
}

Routine AchievementsViewController::Distribute() {
    constexpr float AMoment = 0.3f, ASecond = 1;
    float rest = 0;
    for (std::size_t i = 0; !_queue.empty() && !_slots.empty(); i = (i + 1) % _slots.size()) {
        if (Input::Get().WasPressed()) ++_pressesSince;
        std::erase_if(_queue, IsOldNews);
        const auto next = std::ranges::find_if(
            _queue, [this](const Earned& earned) { return !MustWait(earned.data.get()) && !IsHeldUp(earned); });
        rest = next == _queue.end() ? 0 : rest + Clock::Get().Delta();
        const bool isDue = rest >= AMoment && !_slots[i]->IsShown();
        if (isDue && (IsAnyShown() || FindPlace())) {
            const auto data = next->data;
            _queue.erase(next);
            _slots[i]->Show(data);
        } else if (isDue) {
            rest = AMoment - ASecond;  // until it looks again
        }
        co_await NextFrame();
    }
}

void AchievementsViewController::OnPointerDown(const PointerEvent& event) {
    const auto shown = std::find_if(_slots.begin(), _slots.end(), [](const auto& slot) { return slot->IsShown(); });
    if (shown != _slots.end()) (*shown)->OnPointerDown(event);
}

void AchievementsViewController::HideImmediately() {
    _queue.clear();
    for (const auto& slot : _slots) slot->HideImmediately();
}

REGISTER_COMPONENT(AchievementsViewSlot);
REGISTER_COMPONENT(AchievementsViewController);
