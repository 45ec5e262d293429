#pragma once

#include <QString>

/// The rules for what a player types, checked before the server is asked. The server applies some of them,
/// too.
namespace OlvexApp::ValidateHelper {

inline constexpr int USERNAME_MIN = 3;
inline constexpr int USERNAME_MAX = 20;
inline constexpr int EMAIL_MIN = 5;
inline constexpr int EMAIL_MAX = 50;
inline constexpr int VERIFY_CODE_LENGTH = 5;

/// A one-time code. `code` receives the number that was read, also when it is no valid code, and 0 when the
/// text is no number.
bool VerifyCode(const QString& text, int& code);
bool VerifyCode(int code);

/// The code printed on a card.
bool RedeemCode(const QString& text);

bool Username(const QString& text);

/// An e-mail address, blanks around it allowed.
bool EmailRgx(const QString& text);

/// A stricter check that knows only Latin addresses.
bool Email(const QString& text);

}
