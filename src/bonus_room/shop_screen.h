#pragma once

#include "bonus_room/shop_lots.h"
#include "bonus_room/shop_music.h"
#include "engine/base/event.h"
#include "interface/items_list_window.h"

#include <optional>

class Button;
class CanvasGroup;
class Image;
class Person;
class ShopCoinsInfoWindow;
class ShopMessageWindow;
class ShowLotPreviewWindow;
class Text;

// Something to buy, as it lies in the shop.
class ShopScreenLotView final : public AItemsListWindowItemView {
    BOOST_DESCRIBE_CLASS(ShopScreenLotView, (AItemsListWindowItemView), (), (),
                         (_txtName, _txtRemark, _txtPrice, _panelPrice, _btnPreview, _btnBuy, _btnDownload, _imgCard,
                          _imgButtonIcon, _imgNotEnoughCurrency, _sprLoupe, _sprPlay, _sprPause))

public:
    Event<ShopScreenLotView&> OnBuyClick, OnDownloadClick, OnPreviewClick;

    const std::string& LotId() const { return _lotId; }
    std::string LotName() const;

    void Initialize(const ShopLotData& lot, const std::string& lotName, bool isOwned, bool isEnoughCurrency);
    void SetPreviewAudioBtnIcon(bool isPlay);
    void OnPrePooled() override;

protected:
    void OnCreated() override;

private:
    void Buy() { OnBuyClick(*this); }
    void Download() { OnDownloadClick(*this); }
    void Preview() { OnPreviewClick(*this); }

    Ref<Text> _txtName, _txtRemark, _txtPrice;  // what the keeper thinks of it is the remark
    Ref<SceneObject> _panelPrice;
    Ref<Button> _btnPreview, _btnBuy, _btnDownload;
    Ref<Image> _imgCard, _imgButtonIcon;
    Ref<SceneObject> _imgNotEnoughCurrency;
    Asset<Sprite> _sprLoupe, _sprPlay, _sprPause;

    std::string _lotId;
};

// The chandlery's back room. Pictures and music are sold there, for coins that were earned in play; what is bought can
// be saved among the player's own as often as they like. The cat minds the shop, and a slate speaks for her. The way
// out leads back to where the player came from, the keepsake room or the map.
class ShopScreen final : public Component {
    BOOST_DESCRIBE_CLASS(ShopScreen, (Component), (), (),
                         (_canvasGroup, _btnWallpapers, _btnSoundtracks, _btnScreensavers, _btnClose, _btnCoinsInfo,
                          _lotsWindow, _txtCurrencyCounter, _freeLotView, _messageWindow, _previewWindow,
                          _coinsInfoWindow, _keeper, _btnKeeper, _slate))

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    static constexpr char FREE_LOT_ID[] = "free";

    void Say(const std::string& line, const std::string& face);
    void Ring();

    void OpenWallpapers() { OpenLots(LotContentType::Wallpaper, "Wallpaper "); }
    void OpenSoundtracks() { OpenLots(LotContentType::Soundtrack, "Soundtrack "); }
    void OpenScreensavers() { OpenLots(LotContentType::Screensaver, "Screensaver "); }
    void OpenLots(LotContentType type, const std::string& name);
    void Fill(ShopScreenLotView& view, const std::string& lotId, const std::string& name);
    void OpenCoinsInfo();
    void SetInReach(bool isInReach);  // what lies behind a window
    void OnWindowHidden() { SetInReach(true); }
    void ShowCoins(int coins);

    void Preview(ShopScreenLotView& view);
    void Buy(ShopScreenLotView& view);
    void Ask(const char* question, std::function<void()> onYes);
    void Tell(const char* key);
    void Download(ShopScreenLotView& view);
    void Deliver(const std::string& lotId, const std::string& name);
    void Close();

    Ref<CanvasGroup> _canvasGroup;  // the shop without its windows
    Ref<Button> _btnWallpapers, _btnSoundtracks, _btnClose, _btnCoinsInfo;
    Ref<Button> _btnScreensavers;  // which nobody here can use yet
    Ref<ItemsListWindow> _lotsWindow;
    Ref<ShopScreenLotView> _freeLotView;
    Ref<ShowLotPreviewWindow> _previewWindow;
    Ref<ShopCoinsInfoWindow> _coinsInfoWindow;

    // Each of these may be left out.
    Ref<Text> _txtCurrencyCounter;
    Ref<ShopMessageWindow> _messageWindow;  // or the interface asks and tells
    Ref<Person> _keeper;
    Ref<Button> _btnKeeper;  // and her bell
    Ref<Text> _slate;

    std::optional<ShopSoftCurrencyController> _provider;
    std::optional<ShopMusicPreview> _music;
    int _timesRung = 0;
};
