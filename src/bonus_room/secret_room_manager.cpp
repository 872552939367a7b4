#include "bonus_room/secret_room_manager.h"

#include "bonus_room/ask_to_keep.h"
#include "bonus_room/bonus_room_controller.h"
#include "core/drag_drop_help_methods.h"
#include "core/localization.h"
#include "core/saving/saver_adapter.h"
#include "core/sound/audio_system.h"
#include "engine/animation/tween.h"
#include "engine/drawing/draw_order.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/graphic.h"
#include "interface/cursor_manager.h"

namespace {

constexpr float NearEnough = 50, PictureFadeSeconds = 0.4f;

}  // namespace

// ---- life

void SecretRoomManager::OnCreated() {
    _resetButton->OnClick.Add(this, &SecretRoomManager::Reset);
    _saveButton->OnClick.Add(this, &SecretRoomManager::OnSaveButtonClick);
    for (const SceneObject* piece : _puzzles->Children()) _places.push_back(piece->LocalPosition());
}

void SecretRoomManager::OnEnabled() {
    _isDragging = false;
    Load();
    if (auto room = BonusRoomController::Instance) room->Exit().OnClick.Add(this, &SecretRoomManager::OnButtonExit);
}

// The buttons may lie over the whole room.
void SecretRoomManager::OnDisabled() {
    if (_resetAndSaveObject) _resetAndSaveObject->SetActive(false);
}

// What is held then lies where it is let go.
void SecretRoomManager::OnButtonExit() {
    ClickToDropPuzzle();
    BonusRoomController::Instance->Exit().OnClick.Remove(this, &SecretRoomManager::OnButtonExit);
}

// ---- what is found and placed

void SecretRoomManager::Load() {
    _save.emplace("SecretRoom", NumberOfPuzzles());
    for (int i = 0; i < NumberOfPuzzles(); ++i) Show(i);
    CheckPuzzleCompletion();
}

void SecretRoomManager::Show(int piece) const {
    SceneObject& picture = *_puzzles->Children()[piece];
    picture.SetLocalPosition(_places[piece]);
    picture.SetActive((*_save)[piece] == FoundList::Seen);
    const SceneObject& icon = *_icons->Children()[piece];
    for (int look = 0; look < std::ssize(icon.Children()); ++look)
        icon.Children()[look]->SetActive(look == (*_save)[piece]);
}

void SecretRoomManager::SetState(int piece, FoundList::State state) {
    _save->Set(piece, state);
    _save->Keep();
    SaverAdapter::Save();
}

bool SecretRoomManager::IsWhole() const {
    for (int i = 0; i < NumberOfPuzzles(); ++i)
        if ((*_save)[i] != FoundList::Seen) return false;
    return true;
}

void SecretRoomManager::CheckPuzzleCompletion() {
    if (IsWhole()) FadeButtons(true);
}

void SecretRoomManager::FadeButtons(bool toShow) {
    _lock = InputLock::Get().Take(this);
    const Ref<CanvasGroup> group = _resetAndSaveObject->Get<CanvasGroup>();
    group->SetAlpha(toShow ? 0 : 1);
    _resetAndSaveObject->SetActive(true);
    Tween::Fade(group, toShow ? 1 : 0, PictureFadeSeconds).Ease(Ease::Linear).OnComplete([this, toShow] {
        if (!toShow) _resetAndSaveObject->SetActive(false);
        _lock.Release();
    });
}

void SecretRoomManager::Reset() {
    FadeButtons(false);
    for (int i = 0; i < NumberOfPuzzles(); ++i) {
        if ((*_save)[i] != FoundList::Seen) continue;
        SetState(i, FoundList::Found);
        Show(i);
    }
}

// ---- a piece on its way

void SecretRoomManager::OnPointerDown(const PointerEvent& event) {
    for (SceneObject* icon : _icons->Children())
        if (event.hit && event.hit->IsWithin(*icon)) return ClickPuzzle(icon);
}

void SecretRoomManager::ClickPuzzle(SceneObject* clickedPuzzle) {
    const int piece = clickedPuzzle->SiblingIndex();
    if (!_isDragging && (*_save)[piece] == FoundList::Found) StartRoutine(Drag(piece));
}

Routine SecretRoomManager::Drag(int piece) {
    constexpr int Above = 5;
    _isDragging = true;
    SceneObject& picture = *_puzzles->Children()[piece];
    const OnTop onTop(picture);  // on a canvas; what lies on none has its order
    for (Graphic* image : picture.GetAllInChildren<Graphic>())
        image->SetRaycastTarget(false);  // the way out is pressed
    const Ref<SpriteRenderer> look = picture.GetInChildren<SpriteRenderer>();
    if (look) look->SetSortingOrder(look->SortingOrder() + Above);
    _icons->Children()[piece]->Children()[FoundList::Found]->SetActive(false);
    const auto follow = [&picture](DRAGTYPE) { picture.SetPosition(DragDropHelpMethods::GetPointerPosition()); };
    follow({});
    picture.SetActive(true);
    RoutineHandle drag =
        StartRoutine(DragDropHelpMethods::DragCoroutine(follow, [this](DRAGTYPE) { ClickToDropPuzzle(); }));
    DragDropHelpMethods::GoWithMouse();
    for (; _isDragging; co_await NextFrame())  // over the interface the pointer is seen in its place
        picture.SetActive(!CursorManager::Instance || !CursorManager::Instance->IsOverInterface);
    drag.Stop();
    if (look) look->SetSortingOrder(look->SortingOrder() - Above);

    const bool isPlaced = IsNearItsPlace(piece);
    if (isPlaced) SetState(piece, FoundList::Seen);
    Show(piece);
    if (!isPlaced) co_return;
    if (const auto& sound = IsWhole() ? _wholeSound : _placedSound) AudioSystem::PlayEffectSound(sound);
    CheckPuzzleCompletion();
}

bool SecretRoomManager::IsNearItsPlace(int piece) const {
    const Vec2 way = _puzzles->Children()[piece]->LocalPosition() - _places[piece];
    return _puzzles->ToWorld().Direction(way).Length() < NearEnough;
}

// ---- the whole picture, to be taken along

void SecretRoomManager::OnSaveButtonClick() {
    AskToKeep("bonus_room_secret_room_wallpaper_question", "picture",
              [picture = _wallpaper](FileSaveSystem::Told then) {
                  const std::string name =
                      LocalizationController::GetLocalizedString("BonusRoom", "bonus_wallpaper_file_name");
                  FileSaveSystem::SaveAssetToDirectory(picture, name, std::move(then));
              });
}

REGISTER_COMPONENT(SecretRoomManager);
