#pragma once
#include "cloud/http/WebRequestPacket.h"

// Registering and logging in with a code. The answer that announces the code brings a session; the check of the code
// and the login have to go `Within` it. The answer to a login brings the session of the user.
struct GetPhoneStatusResponse : WebResponsePacket<10002> {};
inline auto GetPhoneStatusRequest(const QString& phoneNumber) {
    return GetFrom<GetPhoneStatusResponse>("/sign/game/getPhoneStatus?phone=" + phoneNumber);
}

struct GetVerifyCodeWhenRegisterOrLoginResponse : WebResponsePacket<10004> {};
inline auto GetVerifyCodeWhenRegisterOrLoginRequest(const QString& phoneNumber) {
    return GetFrom<GetVerifyCodeWhenRegisterOrLoginResponse>("/sign/game?phone=" + phoneNumber);
}

struct GetVerifyCodeStatusWhenRegisterOrLoginResponse : WebResponsePacket<10006> {};
inline auto GetVerifyCodeStatusWhenRegisterOrLoginRequest(const QString& phoneNumber, const QString& verifyCode) {
    return GetFrom<GetVerifyCodeStatusWhenRegisterOrLoginResponse>("/sign/game/verifyCode?account=" + phoneNumber +
                                                                   "&code=" + verifyCode);
}

struct VerifyCodeLoginResponse : WebResponsePacket<10008> {};
inline auto VerifyCodeLoginRequest(const QString& phoneNumber, const QString& verifyCode) {
    return PostForm<VerifyCodeLoginResponse>("/sign/game/reg", {{"account", phoneNumber}, {"code", verifyCode}});
}

struct PasswordLoginResponse : WebResponsePacket<10016> {};
inline auto PasswordLoginRequest(const QString& phoneNumber, const QString& password) {
    return PostForm<PasswordLoginResponse>("/sign/game/login", {{"phone", phoneNumber}, {"password", password}});
}

// A new password. The session works as above.
struct GetVerifyCodeWhenResetPasswordResponse : WebResponsePacket<10010> {};
inline auto GetVerifyCodeWhenResetPasswordRequest(const QString& phoneNumber) {
    return GetFrom<GetVerifyCodeWhenResetPasswordResponse>("/sign/game/getpasswd?phone=" + phoneNumber);
}

struct GetVerifyCodeStatusWhenResetPasswordResponse : WebResponsePacket<10012> {};
inline auto GetVerifyCodeStatusWhenResetPasswordRequest(const QString& phoneNumber, const QString& verifyCode) {
    return GetFrom<GetVerifyCodeStatusWhenResetPasswordResponse>("/sign/game/verifyPassCode?account=" + phoneNumber +
                                                                 "&passcode=" + verifyCode);
}

struct ResetPasswordResponse : WebResponsePacket<10014> {};
inline auto ResetPasswordRequest(const QString& password) {
    return PostForm<ResetPasswordResponse>("/sign/game/setPasswd", {{"password", password}});
}

// The life of a login.
struct UserLogoutResponse : WebResponsePacket<10018> {};
inline auto UserLogoutRequest() { return GetFrom<UserLogoutResponse>("/sign/game/loginout"); }

struct GetUserLoginStatusResponse : WebResponsePacket<10020> {};
inline auto GetUserLoginStatusRequest() { return GetFrom<GetUserLoginStatusResponse>("/sign/game/isLogin"); }

// Deleting an account. The session works as above.
struct GetAccountStatusWhenLogoffResponse : WebResponsePacket<10046> {};
inline auto GetAccountStatusWhenLogoffRequest(const QString& account) {
    return GetFrom<GetAccountStatusWhenLogoffResponse>("/sign/game/getPhoneStatusForLogoff?phone=" + account);
}

struct GetVerifyCodeWhenLogoffResponse : WebResponsePacket<10048> {};
inline auto GetVerifyCodeWhenLogoffRequest(const QString& account) {
    return GetFrom<GetVerifyCodeWhenLogoffResponse>("/signForLogoff/game?phone=" + account);
}

struct GetVerifyCodeStatusWhenLogoffResponse : WebResponsePacket<10050> {};
inline auto GetVerifyCodeStatusWhenLogoffRequest(const QString& account, const QString& verifyCode) {
    return GetFrom<GetVerifyCodeStatusWhenLogoffResponse>("/sign/game/verifyCodeForLogoff?account=" + account +
                                                          "&code=" + verifyCode);
}

struct LogoffResponse : WebResponsePacket<10052> {};
inline auto LogoffRequest() { return GetFrom<LogoffResponse>("/sign/game/logoff"); }
