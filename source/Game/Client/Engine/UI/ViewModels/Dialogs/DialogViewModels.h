/*
 * Binds simple dialogs to their models: consent to the privacy policy, the choice of an input
 * scheme, and a list to pick an element from. The view models keep no state of their own; they
 * read from the model and pass each click on to it. None of them closes its screen here, so what
 * follows a click is up to the model.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/UI/Models/Dialogs/Dialogs.h"

namespace Game::Client::Engine::UI::ViewModels::Dialogs {

using namespace Client::UI::Models::Dialogs;
using Client::App::FeedbackLincCode;
using Client::App::InputScheme;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;
using Core::Client::UI::ViewModelCollection;

class PrivacyPolicyViewModel : public ViewModelBase<PrivacyPolicyModel> {
    CLASS(PrivacyPolicyViewModel, ViewModelBase<PrivacyPolicyModel>,
          Screen<"prefabs_screens_privacypolicyscreen">)
    METHOD(AcceptPrivacyPolicyClickHandler) { Model->SendPrivacyPolicyAcceptRequest(); }
    // Opens a document through the same call as the terms of use; only the code differs. Neither
    // counts as accepting.
    METHOD(PrivacyPolicyClickHandler) { Model->ShareFeedback(FeedbackLincCode::PrivacyPolicy); }
    METHOD(TermsOfUseClickHandler) { Model->ShareFeedback(FeedbackLincCode::TermsOfUse); }
};

class SelectInputSchemeViewModel : public ViewModelBase<SelectInputSchemeModel> {
    // The three flags and the three handlers are pairs by scheme. A handler doesn't check its
    // flag, so the view has to offer only what is available.
    CLASS(SelectInputSchemeViewModel, ViewModelBase<SelectInputSchemeModel>, Screen<"screens/inputscheme">)
    COMPUTED(IsTouchscreenSchemeAvailable, bool) { return Has(InputScheme::Touchscreen); }
    COMPUTED(IsKeyboardAndMouseSchemeAvailable, bool) { return Has(InputScheme::MouseAndKeyboard); }
    COMPUTED(IsControllerSchemeAvailable, bool) { return Has(InputScheme::Controller); }
    METHOD(SelectTouchscreenHandler) { Model->SelectInputScheme(InputScheme::Touchscreen); }
    METHOD(SelectMouseAndKeyboardHandler) { Model->SelectInputScheme(InputScheme::MouseAndKeyboard); }
    METHOD(SelectControllerHandler) { Model->SelectInputScheme(InputScheme::Controller); }

private:
    bool Has(InputScheme scheme) const {
        // Taken once, so that find and end() speak of the same list. An empty list makes all three
        // flags false.
        const auto& schemes = Model->AvailableSchemes();
        return std::ranges::find(schemes, scheme) != schemes.end();
    }
};

class ElementViewModel : public ViewModelBase<ElementModel> {
    CLASS(ElementViewModel, ViewModelBase<ElementModel>)
    COMPUTED(Name, std::string) { return Model->Name(); }
    // The element's own model takes the choice; the selector isn't told from here.
    METHOD(ClickHandler) { Model->Select(); }
};

class ElementSelectorViewModel : public ViewModelBase<ElementSelectorModel> {
    CLASS(ElementSelectorViewModel, ViewModelBase<ElementSelectorModel>, Screen<"screens/elementselector">)
    PROPERTY(Elements, ViewModelCollection<ElementViewModel, &ElementSelectorModel::Elements>);
    METHOD(RefreshButtonClickHandler) { Model->Refresh(); }
};

} // namespace Game::Client::Engine::UI::ViewModels::Dialogs
