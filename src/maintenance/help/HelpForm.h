#pragma once
#include "base/forms/UGuiForm.h"
#include "maintenance/help/HelpItem.h"
#include "piloting/gallery/PreviewPanel.h"

class RowList;

// Short films that show how things are done. All of them play small; pressing one opens it full size.
class HelpForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;

private:
    void ShowFilms(const std::vector<QString>& urls);

    std::unique_ptr<PreviewPanel> m_PreviewPanel;
    RowList* m_Parent = nullptr;
    std::vector<std::unique_ptr<HelpItem>> m_HelpItems;
};
