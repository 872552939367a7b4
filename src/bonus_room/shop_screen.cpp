#include "bonus_room/shop_screen.h"

#include "bonus_room/ask_to_keep.h"
#include "bonus_room/shop_windows.h"
#include "core/desktop.h"
#include "core/file_save_system.h"
#include "core/localization.h"
#include "core/player_currency_controller.h"
#include "core/player_info.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "engine/assets/folders.h"
#include "engine/base/report.h"
#include "engine/content/scenes.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "interface/interface_controller.h"
#include "interface/interface_of_place.h"
#include "interface/person.h"
#include "interface/show_lot_preview_window.h"

namespace {

std::string ShopText(const std::string& key) { return LocalizationController::GetLocalizedString("Shop", key); }

// A lot without a card shows what it is.
Asset<Sprite> CardOf(const ShopLotData& lot) {
    if (lot.Card) return lot.Card;
    const std::string picture = lot.Type == LotContentType::Soundtrack ? "art/shop/record_1" : lot.Object;
    return Assets::Get().Exists(picture) ? Assets::Get().Load<Sprite>(picture) : nullptr;
}

}  // namespace

// ---- a lot

void ShopScreenLotView::OnCreated() {
    if (_btnBuy) _btnBuy->OnClick.Add(this, &ShopScreenLotView::Buy);
    _btnDownload->OnClick.Add(this, &ShopScreenLotView::Download);
    _btnPreview->OnClick.Add(this, &ShopScreenLotView::Preview);
}

std::string ShopScreenLotView::LotName() const { return _txtName->GetText(); }

void ShopScreenLotView::Initialize(const ShopLotData& lot, const std::string& lotName, bool isOwned,
                                   bool isEnoughCurrency) {
    _lotId = lot.Id;
    _txtName->SetText(lotName);
    const bool isRemarkedOn = LocalizationController::CheckLocalizedString("Shop", lot.Id, false);
    if (_txtRemark) _txtRemark->SetText(isRemarkedOn ? ShopText(lot.Id) : "");
    if (_txtPrice) _txtPrice->SetText(std::to_string(lot.Price));
    if (_imgCard) _imgCard->SetSprite(CardOf(lot));
    if (_btnBuy) _btnBuy->Object().SetActive(!isOwned);
    if (_panelPrice) _panelPrice->SetActive(!isOwned);
    _btnDownload->Object().SetActive(isOwned);
    if (_imgNotEnoughCurrency) _imgNotEnoughCurrency->SetActive(!isOwned && !isEnoughCurrency);
    _imgButtonIcon->SetSprite(lot.Type == LotContentType::Soundtrack ? _sprPlay : _sprLoupe);
}

void ShopScreenLotView::SetPreviewAudioBtnIcon(bool isPlay) {
    _imgButtonIcon->SetSprite(isPlay ? _sprPlay : _sprPause);
}

void ShopScreenLotView::OnPrePooled() {
    OnBuyClick.Clear();
    OnDownloadClick.Clear();
    OnPreviewClick.Clear();
}

// ---- coming in

void ShopScreen::OnCreated() {
    _provider.emplace();
    _music.emplace(*this);
    _btnWallpapers->OnClick.Add(this, &ShopScreen::OpenWallpapers);
    _btnSoundtracks->OnClick.Add(this, &ShopScreen::OpenSoundtracks);
    _btnClose->OnClick.Add(this, &ShopScreen::Close);
    _btnCoinsInfo->OnClick.Add(this, &ShopScreen::OpenCoinsInfo);
    if (_btnScreensavers) {
        _btnScreensavers->OnClick.Add(this, &ShopScreen::OpenScreensavers);
        _btnScreensavers->Object().SetActive(false);
    }
    if (_btnKeeper) _btnKeeper->OnClick.Add(this, &ShopScreen::Ring);
    _coinsInfoWindow->OnHide.Add(this, &ShopScreen::OnWindowHidden);
    PlayerCurrencyController::OnValueChanged.Add(this, &ShopScreen::ShowCoins);
    ShowCoins(PlayerCurrencyController::Count());
    const ShopLotData* const gift = _provider->GetLotData(FREE_LOT_ID);
    _freeLotView->Object().SetActive(gift != nullptr);
    if (!gift) return Report::Warning("Free lot data not found!");
    _freeLotView->Initialize(*gift, ShopText("Free"), true, true);
    _freeLotView->OnPreviewClick.Add(this, &ShopScreen::Preview);
    _freeLotView->OnDownloadClick.Add(this, &ShopScreen::Download);
}

void ShopScreen::Say(const std::string& line, const std::string& face) {
    if (_slate) _slate->SetText(ShopText("slate_" + line));
    if (!_keeper) return;
    _keeper->ShowFace(face);
    _keeper->Nod();
}

void ShopScreen::Ring() {
    constexpr int Answers = 4;
    Say("rung_" + std::to_string(_timesRung++ % Answers + 1), "calm");
}

void ShopScreen::ShowCoins(int coins) {
    if (_txtCurrencyCounter) _txtCurrencyCounter->SetText(std::to_string(coins));
}

// ---- looking about

void ShopScreen::SetInReach(bool isInReach) {
    if (_canvasGroup) _canvasGroup->SetBlocksRaycasts(isInReach);
}

void ShopScreen::OpenLots(LotContentType type, const std::string& name) {
    _music->Stop();
    SetInReach(false);
    std::vector<std::string> lots = _provider->GetLots(type);
    std::erase(lots, FREE_LOT_ID);
    const auto fill = [this, lots, name](int i, AItemsListWindowItemView& entry) {
        auto& view = static_cast<ShopScreenLotView&>(entry);
        Fill(view, lots[i], name + std::to_string(i + 1));
        view.OnBuyClick.Add(this, &ShopScreen::Buy);
        view.OnPreviewClick.Add(this, &ShopScreen::Preview);
        view.OnDownloadClick.Add(this, &ShopScreen::Download);
    };
    _lotsWindow->Show({static_cast<int>(lots.size()), fill, [this] {
                           _music->Stop();
                           SetInReach(true);
                       }});
}

// What isn't there can't be sold.
void ShopScreen::Fill(ShopScreenLotView& view, const std::string& lotId, const std::string& name) {
    const ShopLotData& lot = *_provider->GetLotData(lotId);
    view.Initialize(lot, name, _provider->IsOwned(lotId), PlayerCurrencyController::Count() >= lot.Price);
    view.Object().SetActive(Assets::Get().Exists(lot.Object));
}

void ShopScreen::OpenCoinsInfo() {
    _music->Stop();
    SetInReach(false);
    _coinsInfoWindow->Show();
}

void ShopScreen::Preview(ShopScreenLotView& view) {
    const ShopLotData& lot = *_provider->GetLotData(view.LotId());
    if (lot.Type != LotContentType::Soundtrack) return _previewWindow->Show(CardOf(lot), lot.Object, view.LotName());
    const Ref<ShopScreenLotView> pressed = view;
    const auto onStop = [pressed, id = lot.Id] {
        if (pressed && pressed->LotId() == id) pressed->SetPreviewAudioBtnIcon(true);
    };
    if (_music->TryPlayPreview(Assets::Get().Load<AudioClip>(lot.Object), onStop)) view.SetPreviewAudioBtnIcon(false);
}

// ---- buying

void ShopScreen::Buy(ShopScreenLotView& view) {
    _music->Stop();
    Ask("Are you sure you want to make a purchase?", [this, id = view.LotId()] {
        if (!_provider->TryBuyLot(id)) {
            Say("too_few", "worried");
            return Tell("Not enough currency");
        }
        Say("sold", "glad");
        AudioSystem::PlayEffectSound(Assets::Get().Load<AudioClip>("sound/coins"));
        _lotsWindow->Refresh();  // what else can be paid for has changed, too
    });
}

void ShopScreen::Ask(const char* question, std::function<void()> onYes) {
    if (_messageWindow)
        return _messageWindow->Open(ShopText(question), false, [this, onYes = std::move(onYes)] {
            _messageWindow->Close();
            onYes();
        });
    const auto answer = [self = Ref<ShopScreen>(this), onYes = std::move(onYes)] {
        InterfaceController::CloseMessageWindow();
        if (self) onYes();
    };
    InterfaceController::OpenMessageWindow(ShopText(question), false, answer,
                                           [] { InterfaceController::CloseMessageWindow(); });
}

void ShopScreen::Tell(const char* key) {
    if (_messageWindow)
        _messageWindow->Open(ShopText(key), true);
    else
        InterfaceController::OpenMessageWindow(ShopText(key), true);
}

// ---- taking it home

void ShopScreen::Download(ShopScreenLotView& view) {
    _music->Stop();
    const bool isScreensaver = _provider->GetLotData(view.LotId())->Type == LotContentType::Screensaver;
    Ask(view.LotId() == FREE_LOT_ID ? "Are you sure you want to download a gift?"
        : isScreensaver             ? "Are you sure you want to set this screensaver to your computer?"
                                    : "Are you sure you want to download this to your computer?",
        [this, id = view.LotId(), name = view.LotName()] { Deliver(id, name); });
}

void ShopScreen::Deliver(const std::string& lotId, const std::string& name) {
    const ShopLotData& lot = *_provider->GetLotData(lotId);
    if (lot.Type == LotContentType::Screensaver) {
        DesktopScreenSaver::Set((Folders::Content() / lot.ScreenSaverPath).string(), true, 1);
        return Tell("Completed!");
    }
    const auto tell = [self = Ref<ShopScreen>(this)](bool isSaved) {
        TellOnceNothingIsAsked([self, isSaved] {
            if (!self) return;
            if (isSaved) self->Say("saved", "glad");
            self->Tell(isSaved ? "File saved!" : "Error during saving process");
        });
    };
    if (lot.Type == LotContentType::Soundtrack)
        FileSaveSystem::SaveAudioToDirectory(Assets::Get().Load<AudioClip>(lot.Object), name, tell);
    else
        FileSaveSystem::SaveAssetToDirectory(lot.Object, name, tell);
}

// ---- going

void ShopScreen::Close() {
    const PlayerInfo& player = *PlayerInfo::Instance;
    const std::string hub = Scenes::Exists("Office") ? "Office" : "BonusRoom";
    const std::string back = player.IsStoryMode ? player.GetCurrentScene() : hub;
    if (SceneTransition::SwitchToScene(back, {}, true) && player.IsStoryMode) ShowInterfaceOf(back);
}

void ShopScreen::OnDestroyed() { _music.reset(); }

REGISTER_COMPONENT(ShopScreenLotView);
REGISTER_COMPONENT(ShopScreen);
