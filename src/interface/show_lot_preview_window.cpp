#include "interface/show_lot_preview_window.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "interface/closable.h"

void ShowLotPreviewWindow::OnCreated() {
    if (_btnClose) _btnClose->OnClick.Add(this, &ShowLotPreviewWindow::Hide);
    PressedByBackKey::AddTo(_btnClose);
}

void ShowLotPreviewWindow::Hide() { Fade(false); }

void ShowLotPreviewWindow::Show(const Asset<Sprite>& card, const std::string& picture, const std::string& title) {
    _imgPreivew->SetSprite(card);
    _txtHeader->SetText(title);
    Fade(true);
    _loading.Stop();
    _loading = StartRoutine(LoadLarge(picture));
}

Routine ShowLotPreviewWindow::LoadLarge(std::string picture) {
    const Loading<Sprite> large = Assets::Get().LoadInBackground<Sprite>(picture);
    const auto isDone = [&large] { return large.IsDone(); };
    co_await Until(isDone);
    if (const Asset<Sprite> sprite = large.Result()) _imgPreivew->SetSprite(sprite);
}

REGISTER_COMPONENT(ShowLotPreviewWindow);
