#include "frontend/logo/gdpr_view.h"

#include "engine/ports/ports.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "services/gdpr_handler.h"

void GdprView::OnCreated() {
    _acceptButton->OnClick.Add(this, &GdprView::AcceptClick);
    if (_termsOfUseButton) _termsOfUseButton->OnClick.Add(this, &GdprView::TermsOfUseClick);
    if (_privacyPolicyButton) _privacyPolicyButton->OnClick.Add(this, &GdprView::PrivacyPolicyClick);
}

void GdprView::OnEnabled() {
    if (GdprHandler::IsAccept()) Object().SetActive(false);
}

Routine GdprView::Process() {
    if (GdprHandler::IsAccept()) co_return;
    Object().SetActive(true);
    co_await Until(&GdprHandler::IsAccept);
}

void GdprView::AcceptClick() {
    GdprHandler::SetAccept();
    Object().SetActive(false);
}

void GdprView::TermsOfUseClick() { Ports::Get().links->Open(_termsOfUse); }
void GdprView::PrivacyPolicyClick() { Ports::Get().links->Open(_privacyPolicy); }

REGISTER_COMPONENT(GdprView);
