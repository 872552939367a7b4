#include "services/gdpr_handler.h"

#include "core/saving/saver_adapter.h"
#include "engine/base/report.h"

namespace {

const std::string TERMS_ACCEPTED_KEY = "TermsAccepted";  // that it is there counts, not its value

}  // namespace

bool GdprHandler::IsAccept() { return SaverAdapter::CommonHasKey(TERMS_ACCEPTED_KEY); }

void GdprHandler::SetAccept() {
    if (IsAccept()) return;
    SaverAdapter::CommonSetBool(TERMS_ACCEPTED_KEY, true);
    OnAccept();
    if (!SaverAdapter::CommonSave()) Report::Error("The consent couldn't be saved and will be asked for again");
}
