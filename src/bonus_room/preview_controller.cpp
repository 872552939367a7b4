#include "bonus_room/preview_controller.h"

#include "core/localization.h"
#include "core/mini_back_storage.h"
#include "core/saving/saver_adapter.h"
#include "engine/animation/tween.h"
#include "engine/base/clock.h"
#include "engine/drawing/texture.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"

#include <boost/describe/enum_to_string.hpp>

#include <algorithm>
#include <utility>

std::string PreViewController::PageKey() const {
    return std::string("bonusroom_") + boost::describe::enum_to_string(_id, "") + "_page";
}

// Who hasn't leafed yet finds something to play, if there is anything, and not only its shade.
int PreViewController::FirstPage() const {
    if (!IsPageKept()) return 0;
    if (SaverAdapter::CommonPlayerHasKey(PageKey())) return SaverAdapter::CommonPlayerGetInt(PageKey());
    const auto available = std::ranges::find(_pages, true, &Page::isAvailable);
    return available == _pages.end() ? 0 : static_cast<int>(available - _pages.begin());
}

void PreViewController::OnEnabled() {
    if (!_withoutPicture) _withoutPicture = _back->GetSprite();
    _leftButton->OnClick.Add(this, &PreViewController::ShowFormer);
    _selectButton->OnClick.Add(this, &PreViewController::SelectPage);
    _rightButton->OnClick.Add(this, &PreViewController::ShowNext);
    _pages = FindPages();
    _page = FirstPage();
    Spin(0);
    _isHeld = false;
    StartRoutine(TurnWhileHeld());
}

void PreViewController::OnDisabled() {
    _leftButton->OnClick.Remove(this, &PreViewController::ShowFormer);
    _selectButton->OnClick.Remove(this, &PreViewController::SelectPage);
    _rightButton->OnClick.Remove(this, &PreViewController::ShowNext);
}

void PreViewController::TurnPicture(const Color& from, const Color& to, float seconds) const {
    _back->SetColor(from);
    Tween::Tint(_back, to, seconds);
}

void PreViewController::Turn(int side) {
    if (!std::exchange(_isHeld, false)) Spin(side);
    KeepPage();
}

void PreViewController::KeepPage() const {
    if (!IsPageKept()) return;
    SaverAdapter::CommonPlayerSetInt(PageKey(), _page);
    SaverAdapter::Save();
}

Routine PreViewController::TurnWhileHeld() {
    constexpr float Patience = 0.5f, Pause = 0.14f;
    constexpr int Singly = 8, Bundle = 5;
    const auto isHeld = [](const Ref<Button>& arrow) { return arrow->GetState() == Selectable::State::Pressed; };
    float wait = Patience;
    for (int turned = 0;; co_await NextFrame()) {
        const int side = isHeld(_rightButton) - isHeld(_leftButton);
        if (side == 0) {
            if (std::exchange(_isHeld, false)) KeepPage();  // let go beside it, or at the last page
            wait = Patience;
            turned = 0;
        } else if ((wait -= Clock::Get().Delta()) <= 0) {
            _isHeld = true;
            Spin(side * (turned++ < Singly ? 1 : Bundle));
            wait = Pause;
        }
    }
}

void PreViewController::Spin(int side) {
    const int count = static_cast<int>(_pages.size());
    if (count == 0) return;
    _page = std::clamp(_page + side, 0, count - 1);
    _leftButton->Object().SetActive(count > 1);
    _rightButton->Object().SetActive(count > 1);
    _leftButton->SetInteractable(_page > 0);
    _rightButton->SetInteractable(_page < count - 1);

    const Page& page = _pages[_page];
    Asset<Sprite> picture = page.picture;
    if (!picture && MiniBackStorage::HasMiniBackImage(page.name))
        picture = MiniBackStorage::Instance->GetMiniBackImage(page.name);
    if (!picture) picture = _withoutPicture;
    if (!page.isAvailable && picture) picture = Sprite::Make(picture->texture->Grey());
    _back->SetSprite(picture);
    const std::string number = std::to_string(_page + 1) + "/" + std::to_string(count) + "\n";
    _selectButtonText->SetText((count > 1 ? number : "") + Action());
    OnPageShown(page);
}

std::string PreViewController::Action() const { return LocalizationController::GetLocalizedString("Menu", "Play"); }
