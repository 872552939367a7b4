#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "news/cp_bundle_loader.h"

#include <functional>
#include <map>

class CPShower;

// Pages of news that are shown at certain moments: a list says which, and at which starts of the game. They are made
// ready in the background as soon as the player has agreed to that; whoever asks for one that isn't there goes on.
// Beside it stand a CPBundleLoader and a CPShower.
class CPController final : public StaticInstance<CPController>, public IGameSystem {
    BOOST_DESCRIBE_CLASS(CPController, (StaticInstance<CPController>), (HidePromo), (),
                         (_promoInstancesRoot, _pageLook))

public:
    static constexpr float RETRY_AFTER_FAIL_DELAY = 60;

    bool TryShowPromo(const std::string& placement, std::function<void()> onClose = {});
    void HidePromo();
    bool IsShowing() const;
    bool IsUpdateComplete() const { return _isUpdateComplete; }
    bool MayHaveNews(const std::string& placement) const;  // at this start of the game
    bool NeedsNetwork() const { return _loader->HasServer(); }

    void Initialize() override;

private:
    Routine Update();
    Routine LoadTemplate(const AdData& promo);
    Routine Prepare(AdData promo, bool& isReady);

    Ref<SceneObject> _promoInstancesRoot;
    Ref<SceneObject> _pageLook;  // a window with a close button, whatever is in it; none: prefabs/news/page

    Ref<CPBundleLoader> _loader;
    Ref<CPShower> _shower;
    std::map<std::string, AdData> _promos;  // by their moments
    std::map<std::string, Ref<SceneObject>> _templates;
    int _start = 0;  // of the game on this device, the first one is 1
    bool _isUpdateComplete = false;
};
