#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <map>
#include <string>

class ATemplateView;

// Has the pages that are ready, by their moments, and shows one at a time.
class CPShower final : public Component {
    BOOST_DESCRIBE_CLASS(CPShower, (Component), (HidePromo, SendEndCrossPromoVideoReport), (), ())

public:
    void AddPromo(const std::string& placement, ATemplateView& view);
    bool TryShowPromo(const std::string& placement, std::function<void()> onClose);
    void HidePromo();
    bool IsShowing() const { return bool(_shown); }
    void SendEndCrossPromoVideoReport();  // for pages with a film

private:
    std::map<std::string, Ref<ATemplateView>> _promoGameObjects;
    Ref<ATemplateView> _shown;
};
