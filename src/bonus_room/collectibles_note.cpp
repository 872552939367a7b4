#include "bonus_room/collectibles_note.h"

#include "bonus_room/bonus_room_controller.h"
#include "bonus_room/bonus_room_interface_controller.h"
#include "bonus_room/collectibles_mechanics.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"

void CollectiblesNoteController::Init() {
    _canvasGroup = CanvasGroup::Of(Object());
    _look = _canvasGroup;
    if (auto* picture = Object().Get<SpriteRenderer>()) _look = picture;
    _collectiblesMechanicsBase = Object().Get<CollectiblesMechanicsBase>();
    if (_bigNote) _bigNote->Init();
    _wasInited = true;
}

void CollectiblesNoteController::ChangeSmallNoteState(bool toShow, std::function<void()> onComplete) {
    if (_collectiblesMechanicsBase) _collectiblesMechanicsBase->SetCustomVfxActive(toShow);
    SmallUniversalNoteController::ChangeSmallNoteState(toShow, std::move(onComplete));
}

void CollectiblesBigNoteController::Init() {
    BigUniversalNoteController::Init();
    _noteType = NoteType::OnLocation;
}

BigNotesBackscreenController* CollectiblesBigNoteController::GetInterfaceBackScreen() const {
    const auto room = BonusRoomInterfaceController::Instance;
    return room ? room->CollectiblesNotesBackScreen() : nullptr;
}

void CollectiblesBigNoteController::ChangeBigNoteState(bool toOpen, std::function<void()> onComplete) {
    const auto* find = _smallNote ? _smallNote->Object().Get<CollectiblesMechanicsBase>() : nullptr;
    if (toOpen && find && _text) _text->SetLocalizedText({"Collectibles", find->Description()});
    BigUniversalNoteController::ChangeBigNoteState(toOpen, std::move(onComplete));
    BonusRoomController::openNote = toOpen ? this : nullptr;
}

REGISTER_COMPONENT(CollectiblesNoteController);
REGISTER_COMPONENT(CollectiblesBigNoteController);
