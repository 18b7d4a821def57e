#pragma once
#include "base/forms/UGuiForm.h"
#include "maintenance/help/FeedbackPanel.h"

// The ways to the maker: what the product can do, whom to ask, and where it is repaired.
class SupportForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;

private:
    std::unique_ptr<FeedbackPanel> m_FeedbackPanel;
};
