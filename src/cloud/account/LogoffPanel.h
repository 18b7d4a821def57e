#pragma once
#include "cloud/account/TipLine.h"
#include "cloud/account/VerificationCode.h"
#include "engine/ui/FormLogic.h"

// Deletes an account for good. Whoever gets the codes of an account may do that, logged in or not.
class LogoffPanel : public Panel {
public:
    LogoffPanel(FormLogic& form, Widget& root);

    void Initialize();  // empties it

private:
    void OnAccountInputFieldEndEdit(const QString& account);
    void OnConfirmButtonClickEvent();
    void OnLogoffResponse(const WebResponsePacketBase& e);
    void OnRequestFailure();

    InputField* m_AccountInputField;
    Button* m_ConfirmButton;
    TipLine m_Tips;
    QString m_AccountFault;  // why it can't be deleted; none: it can
    VerificationCode m_VerificationCode;
    CloudRequests m_Requests{[this] { OnRequestFailure(); }};
};
