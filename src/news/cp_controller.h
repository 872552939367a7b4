#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "news/cp_bundle_loader.h"

#include <functional>
#include <map>

// Pages of news that are shown at certain moments: a list says which, and at which starts of the game. They are made
// ready in the background as soon as the player has agreed to that; whoever asks for one that isn't there goes on.
class CPController final : public StaticInstance<CPController>, public IGameSystem {
    BOOST_DESCRIBE_CLASS(CPController, (StaticInstance<CPController>), (HidePromo), (),
                         (_promoInstancesRoot, _pageLook))

public:
    static constexpr float RETRY_AFTER_FAIL_DELAY = 60;

    bool TryShowPromo(const std::string& placement, std::function<void()> onClose = {});
    void HidePromo();
    bool IsShowing() const { return _shown != nullptr; }
    bool IsUpdateComplete() const { return _isUpdateComplete; }
    bool HasServer() const { return _loader.HasServer(); }

    void SetLoader(CPBundleLoader loader) { _loader = std::move(loader); }  // before the services have started

    void Initialize() override;

private:
    Routine Update();
    Routine Prepare(AdData promo, bool& isReady);

    Ref<SceneObject> _promoInstancesRoot;
    Ref<SceneObject> _pageLook;  // a window with a close button, whatever is in it

    CPBundleLoader _loader;
    std::map<std::string, Ref<SceneObject>> _templates;
    std::map<std::string, Ref<ATemplateView>> _promos;  // by their moments, hidden
    int _start = 0;                                     // of the game on this device, the first one is 1
    Ref<SceneObject> _shown;
    std::function<void()> _onClose;
    bool _isUpdateComplete = false;
};
