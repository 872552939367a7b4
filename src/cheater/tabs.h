#pragma once

#include "cheater/bot.h"
#include "cheater/buttons.h"
#include "cheater/panel.h"
#include "engine/base/list.h"

#include <map>

// The pages of the panel.
namespace Cheater {

class CheaterTabsPageDefault final : public ACheaterTabsPageBase {
    BOOST_DESCRIBE_CLASS(CheaterTabsPageDefault, (ACheaterTabsPageBase), (), (), ())
};

class CheaterTabsPageScenes final : public ACheaterTabsPageBase {
    BOOST_DESCRIBE_CLASS(CheaterTabsPageScenes, (ACheaterTabsPageBase), (), (), (_cellSize))
    Vec2 _cellSize{180, 120};
};

class CheaterTabsPageItems final : public ACheaterTabsPageBase {
    BOOST_DESCRIBE_CLASS(CheaterTabsPageItems, (ACheaterTabsPageBase), (), (),
                         (_cellSize, _inventoryColor, _multiInventoryColor, _complexInventoryColor))
    Vec2 _cellSize{180, 120};
    Color _inventoryColor, _multiInventoryColor{0.96f, 0.89f, 0.55f, 1}, _complexInventoryColor{0.72f, 0.85f, 0.34f, 1};
};

class CheaterTabsPageCheckPoints final : public ACheaterTabsPageBase {
    BOOST_DESCRIBE_CLASS(CheaterTabsPageCheckPoints, (ACheaterTabsPageBase), (), (), (_cellSize))
    Vec2 _cellSize{60, 50};
};

class CheaterTabsEventPage final : public ACheaterTabsPageBase {
    BOOST_DESCRIBE_CLASS(CheaterTabsEventPage, (ACheaterTabsPageBase), (Pause), (),
                         (_singleOption, _scrollViewContent, _eventButtonsRoot, _buttonPrefab, _events, _table,
                          _eventSetters, _info, _startSceneName, _waiting, _mustReturn))

public:
    bool Pause = false;

private:
    Ref<Toggle> _singleOption;
    Ref<SceneObject> _scrollViewContent, _eventButtonsRoot;
    Ref<CheaterEventButtonSetter> _buttonPrefab;
    Asset<EventMap> _events;
    ColorTable _table;
    List<Ref<CheaterEventButtonSetter>> _eventSetters;
    SceneInfo _info;
    std::string _startSceneName;
    bool _waiting = false, _mustReturn = false;
};

class CheaterTabsBlockedScenes final : public ACheaterTabsPageBase {
    BOOST_DESCRIBE_CLASS(CheaterTabsBlockedScenes, (ACheaterTabsPageBase), (), (), ())
};

class CheaterTabsPageHotkeys final : public ACheaterTabsPageBase {
    BOOST_DESCRIBE_CLASS(CheaterTabsPageHotkeys, (ACheaterTabsPageBase), (), (), (_buttons))
    std::map<std::string, Ref<Button>> _buttons;  // by their keys: "F1", "Space", "Alt+Enter"
};

class CheaterTabsPageBotSettings final : public ACheaterTabsPageBase {
    BOOST_DESCRIBE_CLASS(CheaterTabsPageBotSettings, (ACheaterTabsPageBase), (), (), ())
};

class CheaterTabsPageCoins final : public ACheaterTabsPageBase {
    BOOST_DESCRIBE_CLASS(CheaterTabsPageCoins, (ACheaterTabsPageBase), (), (), ())
};

class CheaterTabsPageCrossPromo final : public ACheaterTabsPageBase {
    BOOST_DESCRIBE_CLASS(CheaterTabsPageCrossPromo, (ACheaterTabsPageBase), (), (),
                         (crossPromoButtonPrefab, crossPromoButtonsContainer))
    Ref<CrossPromoCheatButton> crossPromoButtonPrefab;
    Ref<SceneObject> crossPromoButtonsContainer;
};

class CheaterTabsPageEnergy final : public ACheaterTabsPageBase {
    BOOST_DESCRIBE_CLASS(CheaterTabsPageEnergy, (ACheaterTabsPageBase), (), (), ())
};

class CheaterTabsPageOptions final : public ACheaterTabsPageBase {
    BOOST_DESCRIBE_CLASS(CheaterTabsPageOptions, (ACheaterTabsPageBase), (), (), ())
};

class IconsTabsPageIosAlternativeIcons final : public ACheaterTabsPageBase {
    BOOST_DESCRIBE_CLASS(IconsTabsPageIosAlternativeIcons, (ACheaterTabsPageBase), (), (), ())
};

namespace Tabs {

class CheaterTabsPageSave final : public ACheaterTabsPageBase {
    BOOST_DESCRIBE_CLASS(CheaterTabsPageSave, (ACheaterTabsPageBase), (), (),
                         (_saveCurrentProgressButton, _resetCurrentLevelProgressButton, _resetProfileButton,
                          _resetAllSavesButton, _quickSavePrefab, _quickSavesParent, _quickSaveViews))
    Ref<Button> _saveCurrentProgressButton, _resetCurrentLevelProgressButton, _resetProfileButton, _resetAllSavesButton;
    Ref<QuickSaveView> _quickSavePrefab;
    Ref<SceneObject> _quickSavesParent;
    List<Ref<QuickSaveView>> _quickSaveViews;
};

}  // namespace Tabs

}  // namespace Cheater
