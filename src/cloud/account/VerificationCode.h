#pragma once
#include "cloud/account/AccountRules.h"
#include "cloud/http/CloudRequests.h"
#include "engine/frame/Tween.h"

class Button;
class InputField;
class Label;
class TipLine;
class Widget;

// A one-time code that proves that an account belongs to the user. The cloud sends it there, the user types it in, and
// the cloud checks it. What the user then does with the account has to go with the session in which that happened.
class VerificationCode {
public:
    // What differs between the screens that ask for a code.
    struct Purpose {
        std::function<WebRequestPacketBase(const QString& account)> send;
        std::function<WebRequestPacketBase(const QString& account, const QString& code)> check;
        bool mayAskAgainAtOnce = false;  // when the cloud has refused to send one
        std::function<QString(const QString& account)> accountFault = AccountRules::AccountFault;
    };

    VerificationCode(const Widget& root, TipLine& tips, Purpose purpose);
    ~VerificationCode() { m_CountDownTween.Kill(); }

    void Reset(const QString& account = {});
    void SetAccount(const QString& account);  // another one needs a code of its own
    const QString& AccountNumber() const { return m_AccountNumber; }
    const QString& VerifyCode() const { return m_VerifyCode; }
    const QString& Session() const { return m_VerifyCodeSessid; }

    QString Fault() const;  // what is missing, as a text for the user
    // Runs `use` as soon as the cloud has accepted the code. `button` waits for that.
    void Use(Button* button, std::function<void()> use);

private:
    void OnSendVerificationCodeButtonClickEvent();
    void OnCodeSent(const WebResponsePacketBase& e);
    void OnSendFailure();
    void StartCountDown();
    void EndCountDown();

    void OnVerificationCodeInputFieldEndEdit(const QString& code);
    void Check();
    void OnCodeChecked(const WebResponsePacketBase& e);
    void OnCheckFailure();
    void StopWaiting();

    const Purpose m_Purpose;
    TipLine& m_Tips;
    InputField* m_VerificationCodeInputField;
    Button* m_SendVerificationCodeButton;
    Label* m_SendVerificationCodeText;

    QString m_AccountNumber;
    QString m_VerifyCode;
    QString m_VerifyCodeSessid;  // empty until a code was sent
    bool m_IsAccepted = false;
    Tween m_CountDownTween;  // until another code may be sent

    Button* m_WaitingButton = nullptr;
    std::function<void()> m_Use;
    CloudRequests m_Sending{[this] { OnSendFailure(); }};
    CloudRequests m_Checking{[this] { OnCheckFailure(); }};
};
