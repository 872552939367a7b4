#include "frontend/logo/gdpr_view.h"

#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "services/gdpr_handler.h"

void GdprView::OnCreated() { _acceptButton->OnClick.Add(this, &GdprView::AcceptClick); }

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

REGISTER_COMPONENT(GdprView);
