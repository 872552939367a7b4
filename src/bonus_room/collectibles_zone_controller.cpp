#include "bonus_room/collectibles_zone_controller.h"

#include "bonus_room/bonus_room_controller.h"
#include "bonus_room/collectibles_mechanics.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"

namespace {

constexpr float TWEEN_TIME = 0.5f;

}  // namespace

void CollectiblesZoneController::Init() {
    _canvasGroup = Object().Get<CanvasGroup>();
    _canvasGroup->SetAlpha(0);
}

void CollectiblesZoneController::Open(const std::string& name, const std::string& description,
                                      const Asset<Sprite>& picture, CollectiblesMechanicsBase& collectibleToHide) {
    _nameText->SetText(name);
    _descriptionText->SetText(description);
    _image->SetSprite(picture);
    _image->SetNativeSize();
    OpenCustomPrefab(collectibleToHide);
}

void CollectiblesZoneController::OpenCustomPrefab(CollectiblesMechanicsBase& collectibleToHide) {
    _collectibleInRoom = collectibleToHide;
    Object().SetActive(true);
    ChangeZoneState(true);
}

void CollectiblesZoneController::Close() { ChangeZoneState(false); }

void CollectiblesZoneController::ChangeZoneState(bool toOpen) {
    _lock = InputLock::Get().Take(this);
    if (_collectibleInRoom) {
        _collectibleInRoom->SetCustomVfxActive(!toOpen);
        Tween::Fade(_collectibleInRoom->Look(), toOpen ? 0 : 1, TWEEN_TIME);
    }
    Tween::Fade(_canvasGroup, toOpen ? 1 : 0, TWEEN_TIME).TiedTo(Object()).OnComplete([this, toOpen] {
        HasChanged(toOpen);
    });
}

void CollectiblesZoneController::HasChanged(bool isOpen) {
    Object().SetActive(isOpen);
    BonusRoomController::openZone = isOpen ? this : nullptr;
    _lock.Release();
}

REGISTER_COMPONENT(CollectiblesZoneController);
